import { C } from '../kit/colours';
import { type Cell, no, stepper, yes } from '../kit/model';
import { axes, crossAxes, curve, foot, head, range, scale } from '../kit/plot';
import { dot, line, type Point, path, rect, text } from '../kit/svg';

/** The lectures on point sets, limits and continuity in several variables. */

const bl = stepper({
  lab: 'δ',
  vals: [0.15, 0.3, 0.4, 0.5, 0.6, 0.8],
  i0: 4,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const isInside = delta <= 0.5;
    const colour = isInside ? C.blue : C.red;
    return [
      dot(170, 96, C.back, 76, { stroke: C.axis, width: 1.2, dash: '4 3' }),
      text(12, 20, 'D ：|x| < 1（开圆盘）'),
      dot(208, 96, isInside ? 'rgba(74,144,226,0.18)' : 'rgba(192,80,77,0.18)', 76 * delta, {
        stroke: colour,
        width: 1.6,
      }),
      line(208, 150, 246, 150, C.gold, 1.6, '4 3'),
      text(250, 154, '到边界 0.5', C.gold),
      dot(208, 96, colour),
      text(delta < 0.2 ? 194 : 199, 92, 'a', colour, 'end'),
      text(
        170,
        190,
        `δ = ${delta.toFixed(2)}　${isInside ? '整团都在 D 里' : '球已经探出边界'}`,
        colour,
        'middle',
      ),
    ];
  },
  cells: (delta) => [
    ['δ', delta.toFixed(2)],
    ['a 到边界', '0.5000'],
    delta <= 0.5
      ? yes('整团在里面？', delta < 0.5 ? '是（δ 留有余量）' : '是（正好够）')
      : no('整团在里面？', '否（碰到边界）'),
  ],
  note:
    '开集的定义就是这句话：$D$ 里的<b>每一个</b>点 $a$，都有一个半径 $\\delta>0$，使 $O(a,\\delta)\\subset D$。不必找最大的 $\\delta$，够用就行。' +
    '点离边界越近，能用的半径越小，可总是正数。',
});

/** How many balls of radius r cover [0, 1], end points included. */
const ballsNeeded = (r: number) => Math.floor(1 / (2 * r)) + 1;

const cv = stepper({
  lab: 'r',
  vals: [0.5, 0.25, 0.125, 0.0625, 0.03125],
  i0: 1,
  fig: (r) => {
    const x = scale(0, 1, 56, 306);
    const k = ballsNeeded(r);
    const arches = range(0, k - 1).map((j) => {
      const centre = (j + 0.5) / k;
      const [from, to] = [Math.max(0, centre - r), Math.min(1, centre + r)];
      const arch = (t: number): Point => {
        const rise = 2 * t * (1 - t) * (24 + 104 * r);
        return [(1 - t) ** 2 * x(from) + 2 * t * (1 - t) * x(centre) + t ** 2 * x(to), 126 - rise];
      };
      return path(
        range(0, 24).map((i) => arch(i / 24)),
        C.blue,
        1.6,
      );
    });
    return [
      line(56, 126, 306, 126, C.axis, 3),
      arches,
      dot(56, 126, C.blue),
      dot(306, 126, C.blue),
      text(56, 144, '0', C.axis, 'middle'),
      text(306, 144, '1', C.axis, 'middle'),
      head(`半径 r = ${r} 的开球，一共 ${k} 个就把 [0, 1] 盖住了`, 170, 30),
      text(170, 176, '两个端点（0 和 1）也在集合里，一样要盖住', C.faint, 'middle'),
    ];
  },
  cells: (r) => [['球半径 r', r], ['用几个球盖完', ballsNeeded(r)], yes('够不够', '有限，且盖满')],
  note:
    '紧集要求：任给一族盖住它的开集，都挑得出<b>有限</b>个，照样盖满。这里 $r$ 越小，球越多，可每个 $r$ 都只用有限个。' +
    '换成开区间 $(0,1)$ 就不行：用 $\\left(\\frac1j,1\\right)$（$j=2,3,4,\\cdots$）去盖，挑出有限个，最左边总有一截露在外面。',
});

const alongLine = (k: number) => k / (1 + k * k);

const pt2 = stepper({
  lab: 'k',
  vals: [0.5, 1, 2, 3, 5],
  i0: 2,
  fig: (k) => {
    const x = scale(0, 1, 170, 256);
    const y = scale(0, 1, 118, 32);
    const inView = ([px, py]: Point) => (py >= 30 && py <= 174 ? ([px, py] as const) : null);
    return [
      crossAxes(170, 118, [78, 262], [30, 174]),
      path(curve((t) => k * t, -0.78, 0.78, 320, x, y).map(inView), C.blue, 2),
      path(
        curve((t) => t * t, -0.78, 0.78, 80, x, y),
        C.gold,
        1.8,
        '5 4',
      ),
      dot(170, 118, C.red),
      text(178, 134, '原点', C.red),
      text(332, 24, `y = ${k}x → ${alongLine(k).toFixed(3)}`, C.blue, 'end'),
      text(92, 60, 'y = x² → 0', C.gold, 'end'),
    ];
  },
  cells: (k) => [[`沿 y = ${k}x`, alongLine(k).toFixed(3)], ['沿 y = x²', '0.000'], no('连续吗', '不连续')],
  note:
    '$f(x,y)=\\frac{xy}{x^2+y^2}$，原点处规定为 0。沿 $y=kx$ 走向原点，极限是 $\\frac k{1+k^2}$，<b>随 $k$ 变</b>；沿 $y=x^2$ 走，极限是 0。' +
    '两条路走出两个数，极限就不存在，在原点也就不连续。',
});

const ec = stepper({
  lab: 'a',
  vals: [1, 0.5, 0.25, 0.1, 0.05, 0.02],
  i0: 2,
  fig: (a) => {
    const delta = 0.01;
    const x = (t: number) => (a < 1 ? scale(a, 1, 58, 300)(t) : 58);
    const y = (v: number) => scale(0, 12, 158, 46)(Math.min(v, 12));
    const from = Math.max(a, 1 / 12);
    const graph = (shift: number) =>
      range(0, 70).map((j): Point => {
        const t = Math.min(from + ((1 - from) * j) / 70 + shift, 1);
        return [x(t), y(1 / t)];
      });
    return [
      axes(58, 308, 158, 34),
      path(graph(0), C.blue, 2),
      path(graph(delta), C.red, 1.4, '4 3'),
      line(58, y(1 / a), 58, y(1 / (a + delta)), C.gold, 4),
      text(70, Math.max(y(1 / a) - 8, 36), `左端相差不到 ${(delta / a ** 2).toFixed(2)}`, C.gold),
      foot(`x ：${a} → 1　f = 1/x　δ = 0.01`, 160),
    ];
  },
  cells: (a) => [
    ['区域', `(${a}, 1)`, 13],
    ['差不超过（δ=0.01）', (0.01 / a ** 2).toFixed(3)],
    yes('一致连续？', '是'),
  ],
  note:
    '$f=\\frac1x$ 在每个 $[\\varepsilon,1]$ 上都一致连续：紧集白送。把左端往 0 挪，同样的 $\\delta=0.01$，左端的差是 $\\frac\\delta{a(a+\\delta)}$，比 $\\frac\\delta{a^2}$ 小一点，却越来越大。' +
    '真到了 $(0,1)$，没有一个 $\\delta$ 够用，一致连续就丢了。所以「紧」不是装饰：有界、取到最值、一致连续，都靠它。（$a=1$ 时，区间里已经没有点。）',
});

const cn = stepper({
  lab: 'w',
  vals: [0.5, 0.25, 0.1, 0.03, 0],
  i0: 1,
  fmt: (w) => w.toFixed(2),
  fig: (w) => [
    w > 0 && rect(104, 96 - 46 * w, 132, 92 * w, '#CFE4F8'),
    dot(104, 96, '#CFE4F8', 42),
    dot(236, 96, '#CFE4F8', 42),
    dot(92, 96, C.blue),
    text(92, 86, 'A', C.blue, 'middle'),
    dot(248, 96, C.blue),
    text(248, 86, 'B', C.blue, 'middle'),
    w > 0
      ? text(170, 172, '中间连着一条通道 → 一整块，连通', C.green, 'middle')
      : text(170, 172, '通道宽度为 0 → 断成两块，不连通', C.red, 'middle'),
  ],
  cells: (w) => {
    const cell = (label: string, good: string, bad: string): Cell =>
      w > 0 ? yes(label, good) : no(label, bad);
    return [['通道宽', w.toFixed(2)], cell('A→B 有路？', '有', '没有'), cell('连通？', '连通', '不连通')];
  },
  note:
    '通道不管多窄，只要还有宽度，就能在集合里用一条折线把两点连起来，这叫<b>道路连通</b>。一个开集要是不连通，就能拆成两个不相交的非空开集。' +
    '连续函数扯不断连通的集合；集合又紧又连通，函数的值就恰好填满闭区间 $[m,M]$。',
});

/** The terms of a bounded sequence, all inside [0.04, 0.96]. */
const term = (k: number) => 0.5 + 0.46 * Math.sin(2.399963 * k);

/** [0, 1] and the halves kept: each time the one that holds more of the first 400 terms. */
function halvings(times: number): [a: number, b: number][] {
  const kept: [number, number][] = [[0, 1]];
  for (let cut = 0; cut < times; cut++) {
    const [a, b] = kept[cut]!;
    const m = (a + b) / 2;
    const count = (from: number, to: number) =>
      range(1, 400).filter((k) => term(k) >= from && term(k) < to).length;
    kept.push(count(m, b) > count(a, m) ? [m, b] : [a, m]);
  }
  return kept;
}

const bw11 = stepper({
  lab: 'd',
  vals: [1, 2, 3, 4, 5],
  i0: 1,
  fig: (d) => {
    const x = scale(0, 1, 64, 300);
    const below = 42 + 15 * d + 7;
    return [
      head('每次二分只留"人最多"的那半，永不空'),
      halvings(d).map(([a, b], t) => [
        rect(
          x(a),
          42 + 15 * t,
          Math.max(x(b) - x(a), 1.2),
          7,
          t ? C.blue : C.grey,
          t ? {} : { opacity: 0.5 },
        ),
        text(58, 50 + 15 * t, t ? `第${t}次` : '原区间', C.slate, 'end'),
      ]),
      text(64, below + 14, '0', C.axis, 'middle'),
      text(300, below + 14, '1', C.axis, 'middle'),
      text(64, below + 34, `第 ${d} 次后：长度 = 1/${2 ** d} = ${(1 / 2 ** d).toFixed(4)}`, C.faint),
    ];
  },
  cells: (d) => [
    ['二分次数', d],
    ['区间长度', (1 / 2 ** d).toFixed(4)],
    ['区间起点', halvings(d)[d]![0].toFixed(4)],
  ],
  note:
    '有界的数列跑不出 $[0,1]$。切一刀，两半里至少有一半装着无穷多项，留下它，再切。区间的长度趋于 0，里面却从来不空，抓住的那个公共点就是<b>聚点</b>，有一个子列收敛于它。' +
    '在 $\\mathbf R^n$ 里，把线段换成方框，每个坐标都切，道理一样。只要有界就够了；想让极限也留在集合里，集合还得是<b>闭</b>的。两样都有，就是紧集。',
});

export const pointSets = { bl, cv, pt2, ec, cn, bw11 };
