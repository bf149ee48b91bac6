import { no, stepper, yes } from '../kit/model';
import { equals, factorial } from '../kit/num';
import { paper, type Sketch } from '../kit/paper';
import { curve, range } from '../kit/plot';

/** The quick cards on sequences and series of functions: one theorem each. */

type Fn = (x: number) => number;

/** A family of curves: the current one strong, the others pale. */
function among(g: Sketch, members: readonly number[], current: number, f: (n: number) => Fn): void {
  for (const n of members) g.curve(f(n), 'hidden', { width: 1.2 });
  g.curve(f(current), 'blue', { width: 2.4 });
}

const binomial = (n: number, k: number) => range(1, k).reduce((c, i) => (c * (n - i + 1)) / i, 1);
const corner = (x: number) => Math.abs(2 * x - 1);
const bernstein = (n: number) => {
  const weights = range(0, n).map((k) => corner(k / n) * binomial(n, k));
  return (x: number) => weights.reduce((sum, weight, k) => sum + weight * x ** k * (1 - x) ** (n - k), 0);
};

const ber10 = stepper('n', [1, 2, 4, 6, 10, 14, 20], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 1], [0, 1.05], {
      ticksX: [0, 0.5, 1],
      ticksY: [1],
      title: '灰虚线 f = |2x − 1|，蓝线 B(n)',
      foot: `n = ${n}　x 从 0 到 1`,
    });
    g.path([[0, 1], [0.5, 0], [1, 1]], 'grey', { dash: true }); // biome-ignore format: three points
    g.curve(bernstein(n), 'blue');
  },
  cells: (n) => {
    const near = bernstein(n);
    const gaps = range(0, 200).map((t) => Math.abs(near(t / 200) - corner(t / 200)));
    const worst = Math.max(...gaps);
    return [
      ['n', n],
      ['最大偏差', worst.toFixed(4)],
      ['偏差最大处 x', (gaps.indexOf(worst) / 200).toFixed(2)],
    ];
  },
  ask: '次数越高，蓝线用到的点越多。往右拖，读最大偏差。',
  note:
    'B(n) 就是“在 n+1 个等分点上采样、按二项权重重心平均”。n 越大采样越密，蓝线整条贴住灰虚线；尖点处永远要圆过去一点 —— 逼近一致，但可以很慢。' +
    '算 $x$ 处的高度时，$\\frac kn$ 处的值占 $\\binom nkx^k(1-x)^{n-k}$。',
});

const dini10 = stepper('n', [2, 4, 8, 16, 32, 64], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 1.05], [0, 1.1], {
      ticksX: [0, 1],
      title: 'fₙ = xⁿ，n = 2 … 200',
      foot: `x 从 0 到 1　当前 n = ${n}`,
    });
    among(g, [2, 4, 8, 16, 32, 64, 200], n, (m) => (x) => (x > 1 ? Number.NaN : x ** m));
    g.line([1, 0], [1, 1], 'red', { width: 1.4, dash: true });
    g.dot([1, 1], 'red');
    g.name([1, 1], 'x = 1 处永远是 1', 180, 'red');
  },
  cells: (n) => [['n', n], ['最大偏差', '1.000'], no('极限函数连续性', '在 x=1 断开')],
  ask: '每条曲线都连续，$n$ 变大时处处只降不升。横轴上方还剩多高？一直往右看。',
  note:
    '每条曲线都连续，$n$ 变大时处处只降不升；可右端那条竖线一直留着 1 的落差，极限函数在那里断开。每条都连续，极限不连续，就绝不可能一致收敛。' +
    '所以 Dini 定理要的是“极限连续 + 单调”。',
});

const hump = (n: number) => (x: number) => (n * x) / (1 + (n * x) ** 2);

const pt10 = stepper('n', [1, 2, 3, 5, 8, 12], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 3], [0, 0.62], {
      ticksX: [0, 1, 2, 3],
      title: 'fₙ = nx/(1 + n²x²)，n = 1 … 24',
      foot: `峰值固定在 0.5，位置 x = 1/n 往左跑，当前 n = ${n}`,
    });
    among(g, [1, 2, 3, 5, 8, 12, 24], n, hump);
    g.level(0.5, 'red', { name: '0.5' });
    g.dot([1 / n, 0.5], 'red');
  },
  cells: (n) => [
    ['n', n],
    ['峰值位置 1/n', (1 / n).toFixed(3)],
    ['峰值高度', '0.500'],
  ],
  ask: '在横轴上挑一个位置，比如 0.5，用手指按住，再往右拖。',
  note: '任意固定的 x 上，n 一大就趋于 0 —— 逐点确实收敛。可那个 0.5 高的驼峰始终在，只是往左挪；管最大偏差的上确界永远是 0.5，这就是“逐点而不一致”。',
});

const flattening = (n: number) => (x: number) => x / (1 + n * x ** 2);

const sup10 = stepper('n', [1, 2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 4], [0, 0.58], {
      ticksX: [0, 2, 4],
      title: 'fₙ = x/(1 + nx²)，红虚线 = 当前 n 的上确界',
      foot: `x 从 0 到 4　当前 n = ${n}　sup ${equals(0.5 / Math.sqrt(n), 3)}`,
    });
    among(g, [1, 2, 4, 8, 16, 32, 64], n, flattening);
    g.level(0.5 / Math.sqrt(n), 'red');
  },
  cells: (n) => [['n', n], ['sup |f(n)|', (0.5 / Math.sqrt(n)).toFixed(4)], yes('极限函数', '恒为 0')],
  note: '一致收敛看的就是这条红虚线（上确界）能不能压到 0，而不是逐点看。红虚线一路塌下来，说明偏差整体在缩小 —— 这就叫一致。',
});

const rising = (n: number, x: number) => x / (1 + n * x);

const cchf10 = stepper('N', [1, 2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const gap: Fn = (t) => Math.abs(rising(n, t) - rising(n + 3, t));
    const g = paper([0, 1], [0, 0.36], {
      ticksX: [0, 0.5, 1],
      title: '缝宽 |f(N) − f(N+3)| 的剖面，fₙ = x/(1 + nx)',
      foot: `x 从 0 到 1　N = ${n}，N+3 = ${n + 3}`,
    });
    g.under(gap, [0, 1]);
    g.level(gap(1), 'red', { name: '最高处 = 最大缝宽' });
    g.curve(gap, 'blue');
  },
  cells: (n) => [
    ['N', n],
    ['最大缝宽 sup|fN−fM|', (1 / (1 + n) - 1 / (4 + n)).toFixed(4)],
    yes('随 N 增大', '缝越来越窄'),
  ],
  note:
    '函数列的 Cauchy 准则根本不提“极限函数是谁”，只要求两条曲线之间那条缝能整条压到很窄。缝能压窄，就一定有极限函数（一致收敛）。' +
    '图里只画了隔 3 条的一对；定理要的是第 N 条以后<b>任意两条</b>。',
});

const taylor = (n: number) => (x: number) =>
  range(0, (n - 1) / 2).reduce((sum, j) => sum + ((-1) ** j * x ** (2 * j + 1)) / factorial(2 * j + 1), 0);

const tay10 = stepper('n', [1, 3, 5, 7, 9], {
  i0: 2,
  fig: (n) => {
    const g = paper([-Math.PI, Math.PI], [-1.5, 1.5], {
      ticksX: [[-Math.PI, '−π'], [Math.PI, 'π']], // biome-ignore format: two ticks
      title: '灰虚线 sin x，蓝线 Taylor 部分和',
      foot: `x 从 −π 到 π　n = ${n} 次　两端差得最明显`,
    });
    g.curve(Math.sin, 'grey', { dash: true });
    g.curve(taylor(n), 'blue');
  },
  cells: (n) => {
    const gaps = curve((t) => Math.abs(taylor(n)(t) - Math.sin(t)), -Math.PI, Math.PI, 200);
    return [
      ['阶数 n', n],
      ['区间内最大余项', Math.max(...gaps.map(([, gap]) => gap)).toFixed(3)],
      yes('展开点附近', '几乎重合'),
    ];
  },
  ask: '往右拖，看蓝线在哪儿离开灰虚线。',
  note:
    '多项式在展开点附近贴得极紧，越往外跑误差越大 —— 而且不是均匀变大，是像扇面一样甩开。Taylor 余项公式管的正是这条甩开的尾巴有多长。' +
    '$x$ 定了，它随次数趋于 0。',
});

export const functionTheorems = { ber10, dini10, pt10, sup10, cchf10, tay10 };
