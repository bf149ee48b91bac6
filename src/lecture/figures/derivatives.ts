import { C } from '../../stepper/kit/colours';
import { axis, curve, same, scale } from '../../stepper/kit/plot';
import { type Art, dot, line, path, rect } from '../../stepper/kit/svg';
import { figure, WASH } from './figure';
import { label } from './label';

/** A piece of the line of a slope through a point; the slope counts downwards, as the picture does. */
const tangent = (x: number, y: number, slope: number, half: number, colour: string) => {
  const dx = half / Math.hypot(1, slope);
  return line(x - dx, y - slope * dx, x + dx, y + slope * dx, colour, 2.4);
};
const middle = { at: 'middle' } as const;

export function antideriv() {
  const wave = (x: number) => 92 - 20 * Math.sin((x - 34) / 38);
  const slope = (x: number) => (-20 / 38) * Math.cos((x - 34) / 38);
  const shifts = [-40, 0, 40];
  const names = ['F + 1', 'F', 'F − 1'];
  return figure(
    180,
    '整条曲线上移或下移，每个 $x$ 处都还是一样陡，求导得到的就是同一个 $f$。不定积分末尾的 $+C$，说的是移多少都行。',
    [142, 236].map((x) => line(x, 14, x, 166, C.guide, 1, '3 3')),
    shifts.map((shift, i) => [
      path(
        curve((x) => wave(x) + shift, 20, 284, 80),
        i === 1 ? C.blue : C.guide,
        2.2,
      ),
      [142, 236].map((x) => [
        tangent(x, wave(x) + shift, slope(x), 24, C.orange),
        dot(x, wave(x) + shift, C.orange),
      ]),
      label(290, wave(284) + shift + 4, names[i]!, C.blueInk),
    ]),
  );
}

export function lhop() {
  const [x, y] = [scale(0, 1, 40, 280), scale(0, 1, 146, 30)];
  return figure(
    170,
    '$x$ 趋于 0 时，$g=x$ 和 $f=x^2$ 一起趋于 0。红条占整条的几成，就是 $\\frac fg$：0.8，0.5，0.2，也趋于 0，因为 $f$ 落得更快。谁落得快，看导数：$\\frac{f^{\\prime}}{g^{\\prime}}=2x$。',
    [0.8, 0.5, 0.2].map((t) => [
      rect(x(t) - 10, y(t), 20, y(0) - y(t), WASH.blue),
      rect(x(t) - 10, y(t * t), 20, y(0) - y(t * t), C.red, { opacity: 0.75 }),
    ]),
    axis(30, y(0), 316, y(0)),
    path(curve(same, 0, 1, 1, x, y), C.blue, 2.2),
    path(
      curve((t) => t * t, 0, 1, 60, x, y),
      C.red,
      2.2,
    ),
    [0.8, 0.5, 0.2].map((t) => label(x(t) - 6, y(t) - 12, String(t), C.ink, middle)),
    label(287, 28, 'g = x', C.blueInk),
    label(287, 52, 'f = x^2', C.red),
    label(x(0), y(0) + 16, '0', C.ink, middle),
  );
}

export function maxjudge() {
  const hill = (x: number) => 44 + ((x - 88) / 64) ** 2 * 74;
  const step = (x: number) => 82 - 40 * ((x - 252) / 64) ** 3;
  const row = (cx: number, marks: string[], verdict: string, colour: string): Art => [
    marks.map((mark, i) =>
      label(cx + 44 * (i - 1), 146, mark, mark === '0' ? C.gold : mark === '+' ? C.green : C.red, {
        at: 'middle',
        size: 15,
      }),
    ),
    label(cx, 168, verdict, colour, middle),
  ];
  return figure(
    176,
    '两处的导数都是 0。左边的导数由正变负，先升后降，是极大；右边的导数只在那一瞬间是 0，前后都是正的，曲线一直在升。',
    line(170, 20, 170, 166, C.grid, 1),
    path(curve(hill, 24, 152, 60), C.blue, 2.2),
    tangent(44, hill(44), (2 * 74 * -44) / 64 ** 2, 20, C.green),
    tangent(88, hill(88), 0, 22, C.gold),
    tangent(132, hill(132), (2 * 74 * 44) / 64 ** 2, 20, C.red),
    path(curve(step, 188, 316, 60), C.blue, 2.2),
    tangent(208, step(208), (-120 * 44 ** 2) / 64 ** 3, 20, C.green),
    tangent(252, step(252), 0, 22, C.gold),
    tangent(296, step(296), (-120 * 44 ** 2) / 64 ** 3, 20, C.green),
    row(88, ['+', '0', '−'], '极大值', C.green),
    row(252, ['+', '0', '+'], '不是极值', C.red),
  );
}

export function fermat() {
  const [x0, top, base] = [170, 48, 146];
  const f = (x: number) => top + ((x - x0) / 100) ** 2 * 76;
  const chord = (x: number, colour: string): Art => [
    line(x, f(x), x0, top, colour, 1.8, '6 4'),
    dot(x, f(x), colour, 4),
  ];
  return figure(
    176,
    '从左边的点连到峰顶，线不会往下；从峰顶连到右边的点，线不会往上。峰顶处可导，两边的点滑向它，得到的就是同一条切线：它不升也不降，斜率只能是 0。',
    axis(24, base, 320, base),
    line(x0, top, x0, base, C.guide, 1, '3 3'),
    path(curve(f, 62, 278, 60), C.blue, 2.2),
    [88, 124].map((x) => chord(x, C.green)),
    [252, 216].map((x) => chord(x, C.red)),
    line(x0 - 66, top, x0 + 66, top, C.gold, 2.4),
    dot(x0, top, C.gold, 5),
    label(x0, top - 14, '切线斜率 = 0', C.gold, middle),
    label(92, 78, '斜率 ≥ 0', C.green, { at: 'end' }),
    label(248, 78, '斜率 ≤ 0', C.red),
    label(x0, base + 18, 'x_0', C.ink, middle),
  );
}

export function rolle() {
  const [a, b, height, base] = [30, 198, 88, 152];
  const f = (x: number) => height - 40 * Math.sin((2 * Math.PI * (x - a)) / (b - a));
  const [first, second] = [a + (b - a) / 4, a + (3 * (b - a)) / 4];
  const ends = (left: number, right: number): Art => [
    axis(left - 14, base, right + 18, base),
    line(left, height, right, height, C.guide, 1.2, '5 4'),
    [left, right].map((x) => line(x, height, x, base, C.guide, 1, '3 3')),
    label(left, base + 17, 'a', C.ink, middle),
    label(right, base + 17, 'b', C.ink, middle),
  ];
  return figure(
    178,
    '两端一样高，曲线上去了就得下来，下去了就得上来，掉头的地方切线是平的。右边有个尖角，那里不可导，就找不到平的切线。',
    ends(a, b),
    path(curve(f, a, b, 80), C.blue, 2.4),
    [first, second].map((x) => [tangent(x, f(x), 0, 28, C.gold), dot(x, f(x), C.gold, 4.5)]),
    [a, b].map((x) => dot(x, height, C.blue, 4)),
    label(first, f(first) - 10, 'ξ', C.gold, { at: 'middle', size: 14 }),
    label(second, f(second) - 10, 'ξ', C.gold, { at: 'middle', size: 14 }),
    ends(244, 314),
    path(
      [
        [244, height],
        [279, 48],
        [314, height],
      ],
      C.red,
      2.4,
    ),
    [244, 314].map((x) => dot(x, height, C.red, 4)),
    label(279, 36, '尖角', C.red, middle),
  );
}

export function taylor() {
  const [x, y] = [scale(-0.5, 6.5, 14, 326), scale(-1, 1, 124, 58)];
  const terms = [1, 3, 5, 7];
  const value = (degree: number) => (t: number) => {
    let sum = 0;
    let term = t;
    for (let k = 1; k <= degree; k += 2) {
      sum += term;
      term *= (-t * t) / ((k + 1) * (k + 2));
    }
    return sum;
  };
  const colours = [C.guide, C.green, C.orange, C.red];
  const LEAVES = 2;
  const drawn = terms.map((degree, i): Art => {
    const f = value(degree);
    let end = 0;
    while (Math.abs(f(end)) < LEAVES) end += 0.01;
    const up = f(end) > 0;
    return [
      path(curve(f, -0.5, end, 90, x, y), colours[i]!, 2),
      label(x(end), up ? 18 : 172, `${degree} 次`, colours[i]!, middle),
    ];
  });
  return figure(
    180,
    '四个多项式在 0 处都贴着 $\\sin x$，次数越高，跟得越远。次数定了，走得够远总会甩开；甩开多少，由余项说了算。',
    axis(10, y(0), 332, y(0)),
    line(x(0), y(-1.6), x(0), y(1.6), C.guide, 1.2),
    drawn,
    path(curve(Math.sin, -0.5, 6.5, 120, x, y), C.blueInk, 3),
    label(x(0) - 4, y(0) + 15, '0', C.ink, { at: 'end' }),
    label(x(5), y(-1) + 15, 'sin x', C.blueInk),
  );
}

export function newton() {
  const [x, y] = [scale(1.2, 4.1, 24, 310), scale(0, 14, 146, 30)];
  const f = (t: number) => t * t - 2;
  const stops = [4];
  for (let k = 0; k < 2; k++) stops.push(stops[k]! - f(stops[k]!) / (2 * stops[k]!));
  return figure(
    176,
    '求 $\\sqrt2$，就是找 $f(x)=x^2-2$ 的零点。从 4 出发，沿切线滑到横轴，得 2.25；再作切线，得 1.569；再来一次是 1.422，只比 $\\sqrt2$ 大 0.008。',
    axis(10, y(0), 332, y(0)),
    path(curve(f, 1.25, 4.1, 60, x, y), C.blue, 2.2),
    stops.map((stop, k) => [
      line(x(stop), y(f(stop)), x(stop), y(0), C.guide, 1.2, '3 3'),
      k < 2 && line(x(stop), y(f(stop)), x(stops[k + 1]!), y(0), C.red, 1.8),
      dot(x(stop), y(f(stop)), C.red, 3.6),
      label(x(stop) - (k === 2 ? 4 : 0), y(0) + 18, `x_${k}`, C.red, k === 2 ? {} : middle),
    ]),
    dot(x(Math.SQRT2), y(0), C.gold, 5),
    label(x(Math.SQRT2) + 4, y(0) + 18, '√2', C.gold, { at: 'end' }),
    label(x(3.1), y(10.6), 'y = f(x)', C.blueInk, { at: 'end' }),
  );
}
