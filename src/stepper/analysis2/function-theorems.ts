import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { factorial } from '../kit/num';
import { axes, curve, foot, graph, head, range, type Scale, scale } from '../kit/plot';
import { dot, line, type Point, path, poly, text } from '../kit/svg';

/** The quick cards on sequences and series of functions: one theorem each. */

/** A family of curves: the current one strong, the others pale. */
const among = (members: readonly number[], current: number, draw: (n: number) => Point[]) => [
  members.map((n) => n !== current && path(draw(n), '#B4CFEE', 1.2)),
  path(draw(current), C.blue, 2),
];

const binomial = (n: number, k: number) => range(1, k).reduce((c, i) => (c * (n - i + 1)) / i, 1);
const corner = (x: number) => Math.abs(2 * x - 1);
const bernstein = (n: number) => {
  const weights = range(0, n).map((k) => corner(k / n) * binomial(n, k));
  return (x: number) => weights.reduce((sum, weight, k) => sum + weight * x ** k * (1 - x) ** (n - k), 0);
};

const ber10 = stepper({
  lab: 'n',
  vals: [1, 2, 4, 6, 10, 14, 20],
  i0: 3,
  fig: (n) => {
    const x = scale(0, 1, 56, 306);
    const y = scale(0, 1, 172, 36);
    return [
      axes(56, 310, 172, 28),
      path(curve(corner, 0, 1, 40, x, y), C.grey, 1.4, '5 4'),
      path(curve(bernstein(n), 0, 1, 120, x, y), C.blue, 2),
      head('灰虚线 f=|2x-1|，蓝线 B(n)'),
      foot(`n = ${n}　x 从 0 到 1`, 171),
    ];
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
  note: 'B(n) 就是“在 n+1 个等分点上采样、按二项权重重心平均”。n 越大采样越密，蓝线整条贴住灰虚线；尖点处永远要圆过去一点 —— 逼近一致，但可以很慢。',
});

const dini10 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32, 64],
  i0: 3,
  fig: (n) => {
    const x = scale(0, 1, 56, 306);
    const y = scale(0, 1.05, 170, 30);
    return [
      axes(56, 310, 170, 28),
      [2, 4, 8, 16, 32, 64, 200].map((m) =>
        path(
          curve((t) => t ** m, 0, 1, 60, x, y),
          m <= 8 ? '#B9D4F4' : m <= 32 ? '#8DB8EC' : '#5B9BE5',
        ),
      ),
      line(306, 170, 306, y(1), C.red, 1.4, '5 4'),
      dot(306, y(1), C.red),
      head('f(n) = x^n，n = 2 … 200'),
      text(60, 50, 'x=1 处永远是 1', C.red),
      foot(`x 从 0 到 1　当前 n = ${n}`, 170),
    ];
  },
  cells: (n) => [['n', n], ['最大偏差', '1.000'], no('极限函数连续性', '在 x=1 断开')],
  note:
    '每条曲线都连续，$n$ 变大时处处只降不升；可右端那条竖线一直留着 1 的落差，极限函数在那里断开。极限不连续，就绝不可能一致收敛。' +
    '所以 Dini 定理除了单调，还要极限连续。',
});

const hump = (n: number) => (x: number) => (n * x) / (1 + (n * x) ** 2);

const pt10 = stepper({
  lab: 'n',
  vals: [1, 2, 3, 5, 8, 12],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 3, 58, 302);
    const y = scale(0, 0.62, 164, 30);
    return [
      axes(58, 308, 164, 28),
      among([1, 2, 3, 5, 8, 12, 24], n, (m) => curve(hump(m), 0, 3, 90, x, y)),
      line(58, y(0.5), 306, y(0.5), C.red, 1.2, '5 4'),
      dot(x(1 / n), y(0.5), C.red),
      head('f(n)=nx/(1+n^2x^2)，n = 1 … 24'),
      text(24, 186, `峰值固定在 0.5，位置 x = 1/n 往左跑，当前 n = ${n}`, C.faint),
    ];
  },
  cells: (n) => [
    ['n', n],
    ['峰值位置 1/n', (1 / n).toFixed(3)],
    ['峰值高度', '0.500'],
  ],
  note: '任意固定的 x 上，n 越大，值越靠近 0 —— 逐点确实收敛。可那个 0.5 高的驼峰始终在，只是往左挪；管最大偏差的上确界永远是 0.5，这就是“逐点而不一致”。',
});

const flattening = (n: number) => (x: number) => x / (1 + n * x ** 2);

const sup10 = stepper({
  lab: 'n',
  vals: [1, 2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 4, 58, 302);
    const y = scale(0, 0.52, 164, 30);
    const top = 0.5 / Math.sqrt(n);
    return [
      axes(58, 308, 164, 28),
      among([1, 2, 4, 8, 16, 32, 64], n, (m) => curve(flattening(m), 0, 4, 90, x, y)),
      line(58, y(top), 302, y(top), C.red, 1.2, '6 4'),
      head('f(n)=x/(1+nx^2)，红虚线 = 当前 n 的上确界'),
      text(40, 186, `x 从 0 到 4　当前 n = ${n}　sup = ${top.toFixed(3)}`, C.faint),
    ];
  },
  cells: (n) => [['n', n], ['sup |f(n)|', (0.5 / Math.sqrt(n)).toFixed(4)], yes('极限函数', '恒为 0')],
  note: '一致收敛看的就是这条红虚线（上确界）能不能压到 0，而不是逐点看。红虚线一路塌下来，说明偏差整体在缩小 —— 这就叫一致。',
});

const rising = (n: number, x: number) => x / (1 + n * x);

const cchf10 = stepper({
  lab: 'N',
  vals: [1, 2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const gap: Scale = (t) => Math.abs(rising(n, t) - rising(n + 3, t));
    const x = scale(0, 1, 58, 302);
    const y = scale(0, 0.3, 164, 32);
    const profile = curve(gap, 0, 1, 120, x, y);
    return [
      poly([...profile, [302, 164], [58, 164]], C.blueWash),
      axes(58, 308, 164, 28),
      path(profile, C.blue, 2),
      line(58, y(gap(1)), 302, y(gap(1)), C.red, 1.2, '6 4'),
      text(64, y(gap(1)) + (n === 1 ? 16 : -6), '最高处 = 最大缝宽', C.red),
      head('缝宽 |f(N)-f(N+3)| 的剖面'),
      foot(`x 从 0 到 1　N = ${n}，N+3 = ${n + 3}`, 166),
    ];
  },
  cells: (n) => [
    ['N', n],
    ['最大缝宽 sup|fN-fM|', (1 / (1 + n) - 1 / (4 + n)).toFixed(4)],
    yes('随 N 增大', '缝越来越窄'),
  ],
  note:
    '函数列的 Cauchy 准则根本不提“极限函数是谁”，只要求两条曲线之间那条缝能整条压到很窄。图里只画了隔 3 条的一对；定理要的是第 N 条以后<b>任意两条</b>。' +
    '都压得窄，就一定有极限函数，并且一致收敛。',
});

const taylor = (n: number) => (x: number) =>
  range(0, (n - 1) / 2).reduce((sum, j) => sum + ((-1) ** j * x ** (2 * j + 1)) / factorial(2 * j + 1), 0);

const tay10 = stepper({
  lab: 'n',
  vals: [1, 3, 5, 7, 9],
  i0: 2,
  fig: (n) => {
    const x = scale(-Math.PI, Math.PI, 58, 302);
    const y = scale(-1, 1, 174, 26);
    const plot = (f: Scale) => graph(f, -Math.PI, Math.PI, x, y, 24, 176);
    return [
      line(58, 100, 308, 100, C.axis, 1.2),
      path(plot(Math.sin), C.grey, 1.6, '5 4'),
      path(plot(taylor(n)), C.blue, 2),
      head('灰虚线 sin x，蓝线 Taylor 部分和'),
      text(40, 190, `x 从 -π 到 π　n = ${n} 次　两端差得最明显`, C.faint),
    ];
  },
  cells: (n) => {
    const gaps = curve((t) => Math.abs(taylor(n)(t) - Math.sin(t)), -Math.PI, Math.PI, 200);
    return [
      ['阶数 n', n],
      ['区间内最大余项', Math.max(...gaps.map(([, gap]) => gap)).toFixed(3)],
      yes('展开点附近', '几乎重合'),
    ];
  },
  note: '多项式在展开点附近贴得极紧，越往外跑误差越大 —— 而且不是均匀变大，是像扇面一样甩开。Taylor 余项公式管的正是这条甩开的尾巴有多长。',
});

export const functionTheorems = { ber10, dini10, pt10, sup10, cchf10, tay10 };
