import { barChart } from '../kit/charts';
import { namesOf, stepper } from '../kit/model';
import { printed } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** What a random number may be, and how probable each value is. */

/** C(n, k); 0 where there is nothing to choose. */
function choose(n: number, k: number): number {
  if (k < 0 || k > n) return 0;
  return range(1, k).reduce((product, j) => (product * (n - k + j)) / j, 1);
}
const sum = (list: readonly number[]) => list.reduce((total, v) => total + v, 0);
const mean = (ps: readonly number[]) => sum(ps.map((p, k) => k * p));

/** The chance of k reds among n balls drawn from 3 red and 2 white ones. */
const reds = (n: number) => range(0, n).map((k) => (choose(3, k) * choose(2, n - k)) / choose(5, n));

const pdist = stepper('取球数 n', [1, 2, 3, 4], {
  i0: 1,
  fig: (n) => barChart(reds(n), { labels: range(0, n), top: 0.6, format: (p) => p.toFixed(2) }),
  caption: (n) => `袋中 3 红 2 白，任取 ${n} 个，X = 红球个数`,
  cells: (n) => [
    ['取值', `${Math.max(0, n - 2)} ～ ${Math.min(n, 3)}`],
    ['$\\sum p_k$', sum(reds(n)).toFixed(3)],
    ['E(X)', mean(reds(n)).toFixed(3)],
  ],
  note: (n) =>
    `${reds(n)
      .map((p, k) => `$P\\{X=${k}\\}=${p.toFixed(3)}$`)
      .join('，')}。分母 $C_5^{${n}}$ 是全部取法，分子是红球的取法乘白球的取法。` +
    `每根柱子都不低于 0，加起来正好是 1：<b>和不是 1，就是漏了、重了或者算错了</b>。E(X) 是平均取到几个红的。${
      n > 2 ? `白球只有 2 个，取 ${n} 个，至少有 ${n - 2} 个是红的，所以前面的柱子是 0。` : ''
    }${n > 3 ? `红球只有 3 个，${n} 个红的取不到，最后一根也是 0。` : ''}`,
});

const pexp = stepper('p', [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9], {
  i0: 4,
  fmt: (p) => p.toFixed(1),
  fig: (p) => {
    const g = paper([-0.6, 1.6], [-0.3, 0.9], { axes: 'x', ticksX: [0, 1] });
    for (const [value, share] of [1 - p, p].entries()) {
      g.rect([value - 0.2, 0], [value + 0.2, share], 'blue', 0.6);
      g.name([value, share], share.toFixed(1), 90, 'blue', 3);
    }
    g.fill([[p, 0], [p - 0.05, -0.12], [p + 0.05, -0.12]], 'ochre', 1);
    g.name([p, -0.12], `重心 E(X)=${p.toFixed(1)}`, -90, 'ochre', 4);
  }, // biome-ignore format: a list of points
  cells: (p) => [
    ['E(X)', p.toFixed(2)],
    ['D(X)=p(1-p)', (p * (1 - p)).toFixed(3)],
    ['√D(X)', Math.sqrt(p * (1 - p)).toFixed(3)],
  ],
  note: (p) =>
    `两点分布，$P\\{X=1\\}=${p.toFixed(1)}$。把柱子当成砝码，支在 ${p.toFixed(1)} 处才平：这就是期望${p > 0.1 ? '，p 越大，它越往右' : ''}。X 只会取 0 或 1，<b>期望不必是它取得到的数</b>，` +
    `它是重复很多次以后的平均。${
      p === 0.5
        ? '方差 $p(1-p)$ 在这里最大，是 0.25，往两头都变小：两种结果一样可能，最难猜。'
        : '方差量的是各次结果在它两边散得多开。'
    }`,
});

/** Four of ten balls are red: with and without putting back what was drawn. */
const withReturn = (n: number) => range(0, n).map((k) => choose(n, k) * 0.4 ** k * 0.6 ** (n - k));
const withoutReturn = (n: number) =>
  range(0, n).map((k) => (choose(4, k) * choose(6, n - k)) / choose(10, n));

const pbin = stepper('n', [2, 3, 4, 5, 6], {
  i0: 2,
  fig: (n) => {
    const g = paper([-0.5, n + 0.5], [0, 0.54], {
      axes: 'x',
      ticksX: range(0, n),
      legend: { blue: `二项 B(${n}, 0.4)　有放回`, orange: '超几何　不放回' },
    });
    for (const [k, p] of withReturn(n).entries()) g.rect([k - 0.4, 0], [k, p], 'blue', 0.6);
    for (const [k, p] of withoutReturn(n).entries()) g.rect([k, 0], [k + 0.4, p], 'orange', 0.6);
  },
  caption: (n) => `10 个球里 4 红 6 白，取 ${n} 个`,
  cells: (n) => {
    const kept = withoutReturn(n);
    const apart = withReturn(n).map((p, k) => Math.abs(p - kept[k]!));
    const most = Math.max(...apart);
    return [
      ['n（取几次）', n],
      ['最大差处', `k=${apart.indexOf(most)}，差 ${most.toFixed(3)}`, 13],
      ['结论', n <= 2 ? '两式接近' : '已分得开', 13],
    ];
  },
  note: (n) =>
    `同一个问题「恰好 k 个红的」，问两遍。取一个放回一个，每次都是 0.4，得 $C_{${n}}^k0.4^k0.6^{${n}-k}$；` +
    `取出来不放回，袋子一次次在变，得 $\\dfrac{C_4^kC_6^{${n}-k}}{C_{10}^{${n}}}$。${n > 2 ? '取得少，两种柱子几乎一样高；抽走的越多，袋子变得越厉害，就分开了。' : ''}${n > 4 ? '红球一共 4 个，不放回就取不出更多，4 的右边没有橙柱。' : ''}<b>做题先问：拿出来的，放不放回去</b>。`,
});

const pnorm = stepper('σ', [0.5, 1, 1.5, 2], {
  i0: 1,
  fmt: (sigma) => sigma.toFixed(1),
  fig: (sigma) => {
    const bell = (t: number) => Math.exp(-((t / sigma) ** 2) / 2) / (sigma * Math.sqrt(2 * Math.PI));
    const g = paper([-5.8, 5.8], [0, 0.85], { axes: 'x', ticksX: [[0, 'μ']] });
    g.under(bell, [-sigma, sigma]);
    g.curve(bell);
    for (const [side, name, toward] of [[-sigma, 'μ−σ', -135], [sigma, 'μ+σ', -45]] as const) {
      g.drop([side, bell(side)], 'x', 'gold');
      g.name([side, 0], name, toward, 'gold', 5);
    }
    g.name([0, bell(0)], `峰高 ${bell(0).toFixed(2)}`, 90, 'blue');
  }, // biome-ignore format: both sides
  caption: (sigma) => `σ = ${sigma}：阴影${sigma === 1 ? '从 μ−σ 到 μ+σ' : '面积恒为 0.683'}`,
  cells: (sigma) => [
    ['σ', sigma.toFixed(1)],
    ['峰高 1/(σ√2π)', (1 / (sigma * Math.sqrt(2 * Math.PI))).toFixed(3)],
    ['μ±σ', '68.3%'],
  ],
  ask: '阴影占全部面积的 68.3%。拖动 σ：峰高了，还是矮了？这个百分数跟着变吗？',
  note:
    'σ 变成两倍，曲线就宽一倍、矮一半：底下的总面积永远是 1。所以 μ 左右各一个 σ，不管胖瘦，都占 68.3%；两个 σ 占 95.4%，三个 σ 占 99.7%，这叫 3σ 原则。' +
    '零件长 $N(50,0.1^2)$，量到 50.5，离 μ 有 5 个 σ，多半是机器出了毛病。<b>$N(50,0.01)$ 里写的是方差，σ 是 0.1</b>。',
});

const LISTS = [
  { name: '两点分布', xs: [0, 1], ps: [0.4, 0.6] },
  { name: '均匀分布', xs: [1, 2, 3, 4], ps: [0.25, 0.25, 0.25, 0.25] },
  { name: '二项分布', xs: [0, 1, 2, 3], ps: [0.125, 0.375, 0.375, 0.125] },
] as const;

const x9bdist = stepper('分布', namesOf(LISTS), {
  i0: 2,
  fig: (row) => {
    const { name, xs, ps } = LISTS[row]!;
    barChart(ps, {
      labels: xs,
      top: 0.6,
      format: printed,
      title: [name, [`Σ p = ${sum(ps).toFixed(3)}`, 'red']],
    });
  },
  caption: '分布列就是把“取值”和“概率”一对一对齐排好，加起来必须等于 1',
  cells: (row) => [
    ['取值个数', LISTS[row]!.xs.length],
    ['概率和', '1.000'],
  ],
  note: [
    '每个概率都不是负的，加起来是 1。只有两种结果时，知道一个就知道另一个：$P(X=1)=0.6$，剩下的 0.4 归 0。每个值乘它的概率，再加起来，叫均值，也叫期望：$0\\times0.4+1\\times0.6=0.6$。',
    '四个值一样可能，各占四分之一。均值是 $\\frac{1+2+3+4}4=2.5$。<b>概率都一样，就可以把取值直接平均</b>；别的表要先乘上各自的概率。',
    '硬币抛三次，数正面：正好一次有三种抛法，所以是 $\\frac38$，不是 $\\frac14$。均值是 $0\\times\\frac18+1\\times\\frac38+2\\times\\frac38+3\\times\\frac18=1.5$；各个值和 1.5 的差，平方以后再按概率平均，叫方差，是 0.75。',
  ],
});

export const distributions = { pdist, pexp, pbin, pnorm, x9bdist };
