import { type Area, equals, fmt, num, type Point, page, paper, type Side, snapTo } from '../runtime';

const squared = (area: Area) => paper(area, [-6.5, 6.5], [-4.6, 4.6], { step: 2, equal: true });

/** Handles stop just inside the paper. */
const REACH = 4.4;

/** Where a line is held to turn it: at x = 2, or before, where it is too steep to stay on the paper. */
function grip(k: number, b: number): Point {
  const height = snapTo(2 * k + b, 0, -REACH, REACH);
  return [k ? (height - b) / k : 2, height];
}

export default page({
  title: '一次函数与反比例函数',
  init: { k: 1, b: -1, k2: 2, a: 0.5, p: 1, q: -2 },
  readings: {
    'rd-line': [
      ['r-k', 'k', ({ k }) => fmt(k, 2), 'emphasis'],
      ['r-b', 'b', ({ b }) => fmt(b, 2)],
      ['r-x', '交 x 轴于', ({ k, b }) => (k ? fmt(-b / k, 2) : '—')],
    ],
    'rd-hyp': [
      ['r-hk', 'k', ({ k2 }) => fmt(k2, 2), 'emphasis'],
      ['r-q', '象限', ({ k2 }) => (k2 > 0 ? '一、三' : '二、四')],
      ['r-m', '每个象限内 x 增大，y', ({ k2 }) => (k2 > 0 ? '减小' : '增大')],
    ],
    'rd-parabola': [
      ['r-a', 'a', ({ a }) => num(a), 'emphasis'],
      ['r-axis', '对称轴 x', ({ p }) => num(p)],
      ['r-end', ({ a }) => (a > 0 ? '最小值' : '最大值'), ({ q }) => num(q)],
    ],
  },
  handles: {
    b: ['observe', 'b', [-3.5, 3.5], 0.1, { axis: 'y' }],
    k: [
      'observe',
      (x, y, { b }) => ({
        k: snapTo((y - b) / (Math.abs(y) < REACH ? 2 : snapTo(x, 0, 0.5, 2)), 0.1, -3, 3),
      }),
      { axis: 'y' },
    ],
    比例系数: [
      'observe',
      // k is never 0: at the axis it keeps its sign.
      (_, y, { k2 }) => ({ k2: snapTo(y, 0.25, -4.5, 4.5) || Math.sign(k2) / 4 }),
      { axis: 'y' },
    ],
    // No arrows: the other handle stands where they would be.
    顶点: ['subject', (x, y) => ({ p: snapTo(x, 0.5, -3, 3), q: snapTo(y, 0.5, -2.5, 2.5) })],
    开口: [
      'observe',
      (_, y, { a, q }) => ({ a: snapTo(y - q, 0.25, -2, 2) || Math.sign(a) / 4 }),
      { axis: 'y' },
    ],
  },
  views: [
    {
      label: '一次函数 y = kx + b',
      about: ['一次函数', '正比例函数'],
      steps: [
        ['拖 (0, b) 上下平移', { k: 1, b: -1 }, lineSide],
        ['拖「改 k」的点：k 变小变负', { k: -2, b: 1 }, lineSide],
        ['k 收到 0 会怎样', { k: 0, b: 1.5 }, lineSide],
      ],
      notes: '示意图。拖 (0, b)，直线上下平移；拖「改 k」的点，直线绕 (0, b) 转。',
      draw({ k, b }, { area, h }) {
        const g = squared(area);
        g.straight(k, b);
        h.b.ride(g, (height) => [0, height]);
        h.k.at(g, ...grip(k, b));
        const crossing = -b / k;
        if (Math.abs(crossing) <= 6.5) {
          g.dot([crossing, 0], 'blue');
          g.name([crossing, 0], `(${fmt(crossing, 2)}, 0)`, k > 0 ? 315 : 225, 'blue');
        }
        g.name([0, b], `(0, ${fmt(b, 1)})`, 180, 'orange');
        g.name(grip(k, b), '改 k', 0, 'orange');
      },
    },
    {
      label: '反比例函数 y = k/x',
      steps: [
        ['拖 (1, k) 上下移动', { k2: 2 }, hyperbola],
        ['k 变成负数，看图象跳象限', { k2: -3 }, hyperbola],
      ],
      notes: '示意图。上下拖 (1, k) 改 k；k 不能是 0。',
      draw({ k2: k }, { area, h }) {
        const g = squared(area);
        g.curve((x) => k / x);
        g.name([1, k], `(1, ${fmt(k, 2)})`, 0, 'orange');
        h.比例系数.at(g, 1, k);
      },
    },
    {
      label: '二次函数',
      about: ['抛物线'],
      title: '二次函数',
      dragged: ['', 'a 的正负，决定开口朝哪边', ''],
      steps: [
        ['拖顶点，抛物线跟着平移', { a: 0.5, p: 1, q: -2 }, parabola],
        ['a 变成负数，开口换了方向', { a: -1, p: 0, q: 2 }, parabola],
        ['和 x 轴有几个交点', { a: 0.5, p: 1, q: -2 }, parabola],
      ],
      notes: '拖蓝点，抛物线平移；上下拖「改 a」的点，开口变大、变小、换方向。',
      draw({ a, p, q, step }, { area, h }) {
        const g = squared(area);
        g.line([p, -4.6], [p, 4.6], 'guide', { dash: true });
        g.curve((x) => a * (x - p) ** 2 + q);
        if (step === 2) for (const x of rootsOf({ a, p, q })) g.dot([x, 0], 'green');
        h.顶点.at(g, p, q);
        h.开口.at(g, p + 1, a + q);
        g.name([p, q], `(${num(p)}, ${num(q)})`, 225, 'blue');
        g.name([p + 1, a + q], '改 a', 0, 'orange');
      },
    },
  ],
});

function lineSide({ k, b, step }: { k: number; b: number; step: number }): Side {
  const [slope, height] = [fmt(k, 2), fmt(b, 2)];
  if (step === 0) {
    return [
      `y = ${slope}x ${b < 0 ? '−' : '+'} ${fmt(Math.abs(b), 2)}`,
      `b 是 ${height}，直线就从 (0, ${height}) 穿过 y 轴。只改 b，直线上下平移，k 不变，倾斜程度也不变。`,
    ];
  }
  if (k === 0) {
    return [
      step === 1 ? 'k = 0：水平线' : `k = 0，y = ${height}`,
      `x 取什么数，y 都一样。这时已经不是一次函数，图象${b === 0 ? '就是 x 轴' : '是平行于 x 轴的直线'}。`,
    ];
  }
  return [
    k > 0 ? 'k > 0：从左到右上升' : 'k < 0：从左到右下降',
    `x 每增加 1，y 就${k > 0 ? '增加' : '减少'} ${fmt(Math.abs(k), 2)}。|k| 越大，直线越陡。b 是直线和 y 轴交点的纵坐标，现在是 ${height}。`,
  ];
}

function hyperbola({ k2: k, step }: { k2: number; step: number }): Side {
  if (step === 0) {
    return [
      `y = ${fmt(k, 2)} / x`,
      `(1, ${fmt(k, 2)}) 在图上，(−1, ${fmt(-k, 2)}) 也在：双曲线的两支关于原点对称。两支越来越靠近两条坐标轴，却碰不到。`,
    ];
  }
  const [quadrants, change] = k > 0 ? ['一、三', '减小'] : ['二、四', '增大'];
  return [
    `k ${k > 0 ? '> 0' : '< 0'}：图象在${quadrants}象限`,
    `x 和 y 的积是 ${fmt(k, 2)}，两个数总是${k > 0 ? '同号' : '异号'}。在每个象限里，x 增大，y ${change}。k 一变号，图象就跳到另外两个象限。`,
  ];
}

interface Parabola {
  a: number;
  /** The vertex. */
  p: number;
  q: number;
}

/** Where it meets the x axis. */
function rootsOf({ a, p, q }: Parabola): number[] {
  const half = Math.sqrt(-q / a);
  if (!q) return [p];
  return half > 0 ? [p - half, p + half] : [];
}

/** "0.5(x − 1)² − 2", "−x²" */
function parabolaText({ a, p, q }: Parabola): string {
  const shifted = (value: number) => `${value < 0 ? '−' : '+'} ${num(Math.abs(value))}`;
  const factor = a === 1 ? '' : a === -1 ? '−' : num(a);
  return `${factor}${p ? `(x ${shifted(-p)})` : 'x'}²${q ? ` ${shifted(q)}` : ''}`;
}

function parabola({ step, ...state }: Parabola & { step: number }): Side {
  const { a, p, q } = state;
  if (step === 0) {
    return [
      `y = ${parabolaText(state)}`,
      `平移时 a 不变，开口大小也不变。对称轴过顶点，是直线 x = ${num(p)}。`,
      '抛物线 y = a(x − h)² + k 的顶点是 (h, k)，对称轴是直线 x = h。',
    ];
  }
  if (step === 1) {
    return [
      a > 0 ? 'a > 0：开口向上' : 'a < 0：开口向下',
      `顶点是最${a > 0 ? '低' : '高'}点，y 在这里最${a > 0 ? '小' : '大'}，是 ${num(q)}。`,
      '|a| 越大，开口越小；a 一变号，开口就换方向。',
    ];
  }
  const roots = rootsOf(state);
  const found = roots.map((x) => `x ${equals(x)}`).join('，');
  return [
    roots.length ? `和 x 轴有 ${roots.length} 个交点` : '和 x 轴没有交点',
    roots.length
      ? `在交点处 y = 0，所以交点的横坐标就是方程 y = 0 的根：${found}。`
      : `抛物线整个在 x 轴${a > 0 ? '上' : '下'}方，y 不会是 0，方程 ${parabolaText(state)} = 0 没有实数根。`,
    '图象和 x 轴交点的横坐标，就是对应的一元二次方程的实数根。',
  ];
}
