import { equals, num, page, paper } from '../runtime';

/** How far the figure follows the curve. */
const END = 20;

interface Tail {
  p: number;
  /** The upper limit. */
  T: number;
}

/** The area from 1 to T. */
const part = ({ p, T }: Tail) => (Math.abs(p - 1) < 1e-9 ? Math.log(T) : (T ** (1 - p) - 1) / (1 - p));

/** "∫₁²⁰" */
const integral = (T: number) => `∫₁${[...String(T)].map((digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(digit)]).join('')}`;

function say({ p, T }: Tail) {
  const growth = p === 1 ? 'ln T' : `T^{${num(1 - p)}}`;
  return [
    `p = ${num(p)}：<br>${integral(T)} x⁻ᵖ dx ${equals(part({ p, T }), 3)}`,
    p > 1
      ? `收敛。p = ${num(p)} 大于 1，尾巴降得够快：整块面积只到 1/(p − 1) ${equals(1 / (p - 1), 3)}，右边再添多少也超不过它。`
      : `发散。p = ${num(p)} 不大于 1，曲线降得太慢：积到 T，面积跟着 ${growth} 涨，T 越大越大，没有上限。`,
    '∫₁^∞ x^{−p} dx 当且仅当 p > 1 时收敛，值是 1/(p−1)。它叫 p 积分，后面的比较判别法都拿它当尺子。',
  ] as const;
}

export default page({
  title: '反常积分 · 尾巴到底收不收敛',
  init: { p: 1.5, T: END },
  readings: [
    [
      ['r-p', '指数 p', ({ p }) => num(p)],
      ['r-i', ({ T }) => `${integral(T)} x⁻ᵖ dx`, (s) => num(part(s), 3), 'emphasis', 'orange'],
    ],
  ],
  handles: { T: ['observe', 'T', [2, END], 1, { axis: 'x' }] },
  views: [
    {
      dragged: 'p > 1，面积有上限；p ≤ 1，没有上限',
      steps: [
        ['p = 1.5：到 20 才积到 1.55，再往外也就 2', { p: 1.5, T: END }, say],
        ['p = 1：变成 ln T，T 翻倍面积就加一截', { p: 1, T: END }, say],
        ['p = 0.5：越拖越平，面积没有上限', { p: 0.5, T: END }, say],
      ],
      notes: [
        '∫₁^∞ x^{−p} dx：沿曲线一直往右，面积有限还是无限，只看 p 和 1 谁大。',
        'p > 1，曲线降得快，尾巴虽长，面积也有限；p = 1 是分界，面积按对数涨，没有上限。',
        'p < 1 时曲线降得更慢，往右延伸，面积涨得更快，也没有上限：这都叫发散。',
      ],
      slider: ['p', [0.5, 2.5], 0.05, '拖橙点改指数 p', [0.5, 1, 1.5, 2, 2.5]],
      draw({ p, T }, { area, h }) {
        const f = (x: number) => x ** -p;
        const g = paper(area, [0, END + 0.8], [0, 1.1], {
          step: [2, 0.5],
          grid: false,
          title: 'f(x) = x^{−p}，x 从 1 画到 20',
        });
        g.under(f, [1, T]);
        g.drop([1, 1], 'x');
        g.curve(f, 'orange', { x: [1, END] });
        g.line([T, 0], [T, 0.5], 'orange', { width: 4 });
        h.T.ride(g, (x) => [x, 0.5]);
        g.name([1, 1], 'x = 1', 30);
        // Over the curve's tail, where nothing moves.
        g.name([7, 0.8], `T = ${T}：面积 ${equals(part({ p, T }), 3)}`, 0, 'orange', 0);
      },
    },
  ],
});
