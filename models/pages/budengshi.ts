import {
  type Area,
  BLUE,
  BLUE_WASH,
  bow,
  bracketed,
  dot,
  dotXY,
  type FigureLayout,
  fitBox,
  GUIDE,
  multiples,
  num,
  numberLine,
  ORANGE,
  type Point,
  page,
  type Side,
  scene,
  seg,
  snapTo,
  svgEl,
  trace,
  tx,
  WHITE,
} from '../runtime';

const SIGNS = ['>', '≥', '<', '≤'];
const WHOLE = multiples([-10, 10], 1);
const EVEN = multiples([-10, 10], 2);

const SOLUTION: Side[] = [
  [
    'x > a：a 右边所有的点',
    'a 右边每个点都满足 x > a，a 自己不满足：a > a 不成立，所以画空心。',
    '大于往右，小于往左。没有等号画空心，有等号画实心。',
  ],
  [
    'x ≥ a：a 和 a 右边所有的点',
    '多了等号，a 自己也满足，空心圈就涂成实心点。',
    '≥ 和 > 只差一个点，就是边界 a：射线要连端点一起算。',
  ],
  [
    'x < a：a 左边所有的点',
    '不等号掉头，射线也掉头往左。< 不含边界，还是空心。',
    '先找边界，再看不等号朝哪边，最后看有没有等号：空心还是实心。',
  ],
  [
    'x ≤ a：a 和 a 左边所有的点',
    '边界算进来，画实心点；小于往左，射线往左画。',
    '这样的解集在数轴上总是一条射线，端点有时算、有时不算。',
  ],
];

const moved = ({ b }: { b: number }): Side[] => [
  [
    'x + b > 0 ⟺ x > −b',
    '两边同时减去 b，左边的 b 没了，右边多出 −b：边界就在 −b。',
    '移项就是两边都加上这一项的相反数：它变了号，不等号方向不变。',
  ],
  [
    b ? '边界跑到对面了' : 'b 和边界都在 0',
    'b 往右拖，−b 就往左跑。两个点离 0 总是一样远，不在 0 上就分在两边。',
    'b 和 −b 互为相反数：一个动，另一个照镜子一样跟着动。',
  ],
  [
    b ? `b = ${num(b)} 时，边界是 ${num(-b)}` : 'b = 0 时，边界就是 0',
    b
      ? `x + ${bracketed(b)} > 0 就是 x > ${num(-b)}。b 拖回 0，边界就回到原点。`
      : 'b = 0 时，x + 0 > 0 就是 x > 0：边界在原点，射线往右。',
    '变的只有符号：左边的 +b 到右边是 −b，左边的 −b 到右边是 +b。',
  ],
];

const whole = (x: number) => snapTo(x, 1, -9, 9);

/** A whole number that is not `other`: on the same place it goes one further from 0, at the end one back. */
function apart(x: number, other: number): number {
  const n = whole(x);
  if (n !== other) return n;
  const outwards = n < 0 ? -1 : 1;
  return Math.abs(n + outwards) > 9 ? n - outwards : n + outwards;
}

const lay = (area: Area) => fitBox(area, [-11.2, -8.4, 11.2, 6.2], { pad: 74 });
const say = (x: number, y: number, text: string) => tx(x, y, text, undefined, 'value');

/** The solutions on one side of x, with a hollow or solid end. */
function ray(L: FigureLayout, x: number, y: number, direction: 1 | -1, solid: boolean): void {
  const from = L.X(x);
  const to = L.X(direction * 10.5);
  const back = to - direction * 24;
  svgEl(scene, 'rect', {
    x: Math.min(from, to),
    y: y - 26,
    width: Math.abs(to - from),
    height: 52,
    fill: BLUE_WASH,
  });
  numberLine(L, -10.4, 10.5, y, { ticks: WHOLE, numbers: EVEN });
  seg(from, y, to, y, BLUE, 7);
  trace(
    [
      [back, y - 15],
      [to, y],
      [back, y + 15],
    ],
    BLUE,
    7,
  );
  if (solid) dot(from, y, 'bd-dot-subject', 13);
  else dotXY(from, y, 13, WHITE, BLUE, 5);
}

/** The way of a number to its mirror image. */
const way = (from: Point, pull: Point, to: Point) => bow(from, pull, to, GUIDE, 2.5, '9 7');

export default page({
  title: '不等式 · 解集与方向',
  init: { a: 2, sign: 0, b: 3, p: 5, q: 2 },
  readings: [
    [
      ['r-set', '解集', ({ a, sign }) => `x ${SIGNS[sign]} ${num(a)}`, 'emphasis'],
      ['r-a', '边界 a', ({ a }) => num(a)],
    ],
    [
      ['r-b', 'b', ({ b }) => num(b), 'emphasis'],
      ['r-nb', '边界 −b', ({ b }) => num(-b)],
    ],
    [
      ['r-pq', 'p、q', ({ p, q }) => `${num(Math.max(p, q))} > ${num(Math.min(p, q))}`, 'emphasis'],
      ['r-npq', '翻转后', ({ p, q }) => `${num(-Math.max(p, q))} < ${num(-Math.min(p, q))}`],
    ],
  ],
  handles: {
    // A ring leaves the end visible: hollow or solid is the point of the figure.
    a: ['subject', (x) => ({ a: whole(x) }), { ring: true }],
    b: ['observe', (x) => ({ b: whole(x) })],
    p: ['subject', (x, _, s) => ({ p: apart(x, s.q) }), { ring: true }],
    q: ['observe', (x, _, s) => ({ q: apart(x, s.p) }), { ring: true }],
  },
  views: [
    {
      label: '解集 · 射线',
      dragged: 'a 拖到哪，边界就到哪',
      steps: [
        ['x > 2：从 2 出发往右', { sign: 0, a: 2 }, SOLUTION[0]],
        ['x ≥ 2：边界算不算？', { sign: 1, a: 2 }, SOLUTION[1]],
        ['x < 2：方向反过来', { sign: 2, a: 2 }, SOLUTION[2]],
        ['x ≤ 2：实心 + 往左', { sign: 3, a: 2 }, SOLUTION[3]],
      ],
      notes: '数轴只是示意。拖蓝圈改边界 a，一次一格；每一步一种不等号。',
      draw({ a, sign }, { area, h }) {
        const L = lay(area);
        const y = L.Y(0);
        const direction = sign < 2 ? 1 : -1;
        const solid = sign % 2 === 1;
        const set = `x ${SIGNS[sign]} ${num(a)}`;
        ray(L, a, y, direction, solid);
        seg(L.X(a), y - 172, L.X(a), y - 44, GUIDE, 2, '6 8');
        say(L.X(a), y - 185, `边界 a = ${num(a)}`);
        say(L.X(4.5 * direction), y + 120, set);
        say(L.X(4.5 * direction), y + 185, solid ? '实心：a 也在解集里' : '空心：a 不在解集里');
        h.a.at(L, a, 0);
      },
    },
    {
      label: '移项 · 找边界',
      about: ['一元一次不等式和它的解法'],
      dragged: 'x + b > 0，就是 x > −b',
      steps: [
        ['x + 3 > 0 的解集', { b: 3 }, (s) => moved(s)[0]!],
        ['b 变成 −2 呢', { b: -2 }, (s) => moved(s)[1]!],
        ['b = 0：边界在原点', { b: 0 }, (s) => moved(s)[2]!],
      ],
      notes: '拖橙点改 b，一次一格；边界 −b 在 0 的对面跟着走。',
      draw({ b }, { area, h }) {
        const L = lay(area);
        const y = L.Y(0);
        ray(L, -b, y, 1, false);
        // Near 0 the boundary's label stands in the way of the arc's foot.
        const foot = Math.abs(L.X(b) - L.X(-b)) < 200 ? 108 : 20;
        way([L.X(b), y - foot], [L.X(0), y - 250], [L.X(-b), y - 108]);
        dot(L.X(b), y, 'bd-dot-observe', 13);
        say(L.X(b), y + 120, `b = ${num(b)}`);
        say(L.X(-b), y - 64, `边界 −b = ${num(-b)}`);
        say(L.X(0), y - 246, '搬到对面，变号');
        // Below the ray, where neither label passes.
        say(L.X(4.5), y + 205, `x > ${num(-b)}`);
        h.b.at(L, b, 0);
      },
    },
    {
      label: '乘 −1 · 掉头',
      about: ['不等式和它的性质', '不等式的性质', '不等式两边'],
      dragged: '同乘 −1，大的反而小',
      steps: [
        ['5 > 2，乘 −1 后', { p: 5, q: 2 }, mirrored],
        ['一正一负：3 > −4', { p: 3, q: -4 }, mirrored],
        ['两个负数：−1 > −6', { p: -1, q: -6 }, mirrored],
      ],
      notes: '拖上面一排的两个点，右边的总叫 p，左边的叫 q；下面一排是它们乘 −1 以后的位置。',
      draw({ p, q }, { area, h }) {
        const L = lay(area);
        const top = L.Y(0);
        const bottom = top + 268;
        const middle = (top + bottom) / 2;
        const [hi, lo] = [Math.max(p, q), Math.min(p, q)];
        way([L.X(hi), top + 18], [L.X(0), middle - 30], [L.X(-hi), bottom - 20]);
        way([L.X(lo), top + 18], [L.X(0), middle + 30], [L.X(-lo), bottom - 20]);
        numberLine(L, -10.4, 10.5, top, { ticks: WHOLE, numbers: EVEN });
        numberLine(L, -10.4, 10.5, bottom, { numbers: EVEN });
        dot(L.X(p), top, 'bd-dot-subject', 13);
        dot(L.X(q), top, 'bd-dot-observe', 13);
        dotXY(L.X(-p), bottom, 13, WHITE, BLUE, 5);
        dotXY(L.X(-q), bottom, 13, WHITE, ORANGE, 5);

        // Close together, the two names push each other aside.
        const aside = Math.max(0, 225 - L.X(hi) + L.X(lo)) / 2;
        const pair = (right: number, rightText: string, left: number, leftText: string, y: number) => {
          say(L.X(right) + aside, y, rightText);
          say(L.X(left) - aside, y, leftText);
        };
        pair(hi, `p = ${num(hi)}`, lo, `q = ${num(lo)}`, top - 52);
        pair(-lo, `−q = ${num(-lo)}`, -hi, `−p = ${num(-hi)}`, bottom + 120);
        // All ways meet over 0.
        say(L.X(6), middle + 8, '关于 0 翻过去');
        h.p.at(L, p, 0);
        h.q.at(L, q, 0);
      },
    },
  ],
});

function mirrored({ p, q, step }: { p: number; q: number; step: number }): Side {
  const [hi, lo] = [Math.max(p, q), Math.min(p, q)];
  const sides: Side[] = [
    [
      'p > q ⟹ −p < −q',
      `现在 p = ${num(hi)}，q = ${num(lo)}，p 在 q 右边。乘 −1 以后都关于 0 翻过去，${num(-hi)} 反而在 ${num(-lo)} 左边。`,
      '两边同乘 −1，不等号必须掉头：整条数轴绕 0 对折，左右次序全反了。',
    ],
    [
      '乘 −1 掉头；同乘一个正数，方向不变',
      `图上乘的是 −1，左右对调。换成两边都乘 2：${num(2 * hi)} > ${num(2 * lo)}，所有点按同样的倍数拉开，谁在右边还是谁在右边，除以 3 也一样。`,
      '乘或除以正数，方向不变；乘或除以负数，方向掉头。',
    ],
    [
      '最容易丢分的一步',
      '−2x > 6，两边除以 −2，得 x < −3，不是 x > −3。边界 −3 是 6 ÷ (−2) 算出来的。',
      '未知数前面是负数，最后除过去那一步，不等号要掉头。',
    ],
  ];
  return sides[step];
}
