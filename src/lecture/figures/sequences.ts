import { C } from '../../stepper/kit/colours';
import { axis, range, scale } from '../../stepper/kit/plot';
import { type Art, dot, line, path, rect } from '../../stepper/kit/svg';
import { figure, WASH } from './figure';
import { label } from './label';

const level = (y: number, name: string, colour: string, dash = '5 4'): Art => [
  line(20, y, 276, y, colour, 1.3, dash),
  label(282, y + 4.5, name, colour),
];
/** The index after which the statement holds, and the terms beyond it. */
const after = (x: number, base: number): Art => [
  line(x, 20, x, base, C.guide, 1, '3 3'),
  label(x, base + 16, 'N', C.ink, { at: 'middle' }),
];

const COUNT = 16;
const at = scale(1, COUNT, 30, 268);

export function epsn() {
  const [a, eps, base] = [84, 28, 154];
  const terms = [-13, 54, -45, 17, 43, -20, 16, -18, 9, 15, -12, 6, -9, 7, -4, 5];
  return figure(
    186,
    '带子从 $a-\\varepsilon$ 到 $a+\\varepsilon$。第 $N$ 项以后，点全在带里；漏在外面的只有前面几个。带子再窄，$N$ 往右挪就是了。',
    rect(20, a - eps, 256, 2 * eps, WASH.gold),
    level(a - eps, 'a + ε', C.gold),
    level(a, 'a', C.gold, ''),
    level(a + eps, 'a − ε', C.gold),
    axis(14, base, 290, base),
    after(at(5), base),
    terms.map((d, i) => dot(at(i + 1), a - d, Math.abs(d) < eps ? C.blue : C.red)),
    label(284, base + 16, 'n', C.ink),
  );
}

export function order() {
  const [a, b, base] = [118, 58, 156];
  const middle = (a + b) / 2;
  const falling = range(0, COUNT - 1).map((k) => a - 78 * 0.75 ** k);
  const rising = range(0, COUNT - 1).map((k) => b + 64 * 0.72 ** k);
  return figure(
    186,
    '在两个极限的正中间画一条线。第 $N$ 项以后，$x_n$ 都在线下，$y_n$ 都在线上，所以 $x_n<y_n$。前几项谁高谁低，不管。',
    level(b, 'b', C.red),
    level(middle, '(a+b)/2', C.gold),
    level(a, 'a', C.blue),
    axis(14, base, 290, base),
    after(at(4), base),
    falling.map((y, i) => dot(at(i + 1), y, C.blue)),
    rising.map((y, i) => dot(at(i + 1), y, C.red)),
    label(at(1) + 8, falling[0]! - 4, 'x_n', C.blue),
    label(at(1) + 8, rising[0]! + 14, 'y_n', C.red),
    label(284, base + 16, 'n', C.ink),
  );
}

export function mono() {
  const [top, sup, base] = [24, 54, 144];
  const terms = range(0, COUNT - 1).map((k) => sup + 84 * 0.68 ** k);
  const below = sup + 24;
  return figure(
    168,
    '$M$ 是随便一块天花板，$\\beta$ 是最低的那块。比 $\\beta$ 矮一点的线，总有一项越过去；数列只升不降，后面的项就都夹在这条线和 $\\beta$ 之间。',
    rect(20, sup, 256, below - sup, WASH.gold),
    level(top, 'M', C.guide),
    level(sup, 'β = sup', C.gold, ''),
    level(below, 'β − ε', C.gold),
    axis(14, base, 290, base),
    after(at(5), base),
    terms.map((y, i) => dot(at(i + 1), y, y < below ? C.green : C.blue)),
    label(284, base + 16, 'n', C.ink),
  );
}

export function euler() {
  const y = scale(0, 1, 146, 30);
  const place = scale(1, 12, 42, 270);
  let sum = 0;
  const terms = range(1, 12).map((n) => {
    sum += 1 / n;
    return y(sum - Math.log(n));
  });
  return figure(
    180,
    '$b_n=1+\\frac12+\\cdots+\\frac1n-\\ln n$ 一路往下走，却总比 0 大。只降不升又有底，就必定奔向一个数：$\\gamma\\approx0.5772$。',
    level(y(0.5772), 'γ', C.gold),
    axis(14, y(0), 290, y(0)),
    label(298, y(0) + 4.5, '0', C.ink),
    terms.map((height, i) => [
      line(place(i + 1), height, place(i + 1), y(0), WASH.blue, 4),
      dot(place(i + 1), height, C.blue),
    ]),
    label(place(1) + 8, terms[0]! + 3, 'b_1 = 1', C.blue),
    label(place(10), terms[9]! - 10, 'b_{10} ≈ 0.626', C.blue, { at: 'middle' }),
    [1, 4, 7, 10].map((n) => label(place(n), y(0) + 16, String(n), C.ink, { at: 'middle', size: 11 })),
  );
}

export function subseq() {
  const chosen = [2, 4, 5, 7];
  const box = (x: number, y: number, w: number, on: boolean) =>
    rect(x - w / 2, y, w, 28, on ? WASH.blue : '#FFFFFF', {
      stroke: on ? C.blue : C.grid,
      width: 1.2,
      round: 7,
    });
  const above = (n: number) => 40.5 + 37 * (n - 1);
  const below = (k: number) => 53 + 78 * k;
  return figure(
    176,
    '从左往右挑，不回头，可以跳过：第 3 项就没挑。挑出 x₂，x₄，x₅，x₇，排成新的一列。第 k 个被挑中的，原来至少排在第 k 位：nₖ ≥ k。',
    chosen.map((n, k) => line(above(n), 48, below(k), 100, C.blue, 1.6)),
    range(1, 8).map((n) => [
      box(above(n), 20, 32, chosen.includes(n)),
      label(above(n), 38, `x_${n}`, chosen.includes(n) ? C.blueInk : C.guide, {
        at: 'middle',
        ground: chosen.includes(n) ? WASH.blue : '#FFFFFF',
      }),
    ]),
    chosen.map((n, k) => [
      box(below(k), 100, 60, true),
      label(below(k), 118, `x_${n}`, C.blueInk, { at: 'middle', ground: WASH.blue }),
      label(below(k), 148, `n_${k + 1} = ${n}`, C.ink, { at: 'middle' }),
    ]),
  );
}

export function nest() {
  const point = 178;
  const ends = [
    [40, 300],
    [80, 262],
    [114, 234],
    [141, 212],
  ] as const;
  return figure(
    186,
    '每个区间都装在上一个里面，长度趋于 0。左端点只往右走，右端点只往左走，夹到最后，只剩一个公共点 $\\xi$。',
    ends.map(([a, b], i) => {
      const y = 34 + 32 * i;
      return [
        line(a, y, b, y, C.blue, 3),
        line(a, y - 6, a, y + 6, C.blue, 2),
        line(b, y - 6, b, y + 6, C.blue, 2),
        label(a - 7, y + 4.5, `a_${i + 1}`, C.blueInk, { at: 'end' }),
        label(b + 7, y + 4.5, `b_${i + 1}`, C.blueInk),
      ];
    }),
    line(point, 18, point, 156, C.gold, 1.6, '5 4'),
    dot(point, 156, C.gold, 4),
    label(point, 176, 'ξ', C.gold, { at: 'middle', size: 14 }),
  );
}

export function sup() {
  const [base, beta, bound, left] = [76, 196, 272, 146];
  const members = [1, 2, 3, 4, 5, 6, 8, 11, 16].map((k) => beta - 160 / k);
  const mark = (x: number, colour: string) => line(x, base - 16, x, base + 16, colour, 1.8);
  return figure(
    158,
    '$\\beta$ 和它右边的数都是上界，$\\beta$ 是其中最小的。只往左退一点，就有 $S$ 的元素漏到外面，不再是上界。',
    rect(beta, base - 10, 126, 20, WASH.gold),
    axis(14, base, 328, base),
    mark(beta, C.gold),
    mark(bound, C.guide),
    mark(left, C.red),
    members.map((x) => dot(x, base, x > left ? C.red : C.blue, 4)),
    label(78, base - 24, 'S 的元素', C.blueInk, { at: 'middle' }),
    label(beta, base - 24, 'β = sup S', C.gold, { at: 'middle' }),
    label(bound, base - 24, 'M', C.ink, { at: 'middle' }),
    label(left, base + 33, '不是上界', C.red, { at: 'middle' }),
    label(bound - 10, base + 33, '都是上界', C.gold, { at: 'middle' }),
  );
}

export function pi() {
  const ring = (cx: number, n: number, length: string): Art => {
    const [cy, r] = [62, 50];
    const corners = range(0, n).map((k): [number, number] => {
      const a = (2 * Math.PI * k) / n - Math.PI / 2;
      return [cx + r * Math.cos(a), cy + r * Math.sin(a)];
    });
    return [
      dot(cx, cy, '#FFFFFF', r, { stroke: C.gold, width: 1.4 }),
      path(corners, C.blue, 2),
      label(cx, 134, `n = ${n}`, C.ink, { at: 'middle' }),
      label(cx, 154, length, C.blueInk, { at: 'middle' }),
    ];
  };
  return figure(
    168,
    '圆的半径是 1，$L=n\\sin\\frac{180^\\circ}n$ 是正 $n$ 边形周长的一半。边越多，$L$ 越大，却总不到圆周的一半 $\\pi\\approx3.142$。',
    ring(58, 3, 'L ≈ 2.598'),
    ring(170, 6, 'L = 3'),
    ring(282, 12, 'L ≈ 3.106'),
  );
}
