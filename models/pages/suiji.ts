import { barChart, equals, fmt, num, page, paper } from '../runtime';

const WAYS = [1, 4, 6, 4, 1];

/** How likely 0 … 4 successes in four trials are, and which number is most likely: two may be, the first comes first. */
function binomial(p: number) {
  const chances = WAYS.map((ways, k) => ways * p ** k * (1 - p) ** (4 - k));
  const highest = Math.max(...chances);
  const most = chances.flatMap((chance, k) => (chance > highest - 1e-9 ? [k] : []));
  return { chances, highest, most, mean: 4 * p, variance: 4 * p * (1 - p) };
}

const density = (sigma: number) => (x: number) =>
  Math.exp(-(x * x) / (2 * sigma * sigma)) / (sigma * Math.sqrt(2 * Math.PI));
const peak = (sigma: number) => num(density(sigma)(0));

export default page({
  title: '随机变量及其分布 · 分布列与正态分布',
  init: { p: 0.5, sigma: 1 },
  readings: [
    [
      ['r-p', '成功概率 p', ({ p }) => num(p)],
      ['r-ex', 'E(X)', ({ p }) => num(binomial(p).mean), 'emphasis'],
      ['r-dx', 'D(X)', ({ p }) => num(binomial(p).variance)],
    ],
    [
      ['r-sd', '标准差 σ', ({ sigma }) => num(sigma), 'emphasis'],
      ['r-pk', '峰值', ({ sigma }) => peak(sigma)],
      ['r-3s', '±3σ 内', () => '99.7%'],
    ],
  ],
  views: [
    {
      label: '二项分布',
      steps: [
        ['拖橙点改 p：看分布列与期望、方差', { p: 0.5 }, counted],
        ['把 p 调到 0.8：最高柱移到 k = 3 附近', { p: 0.8 }, counted],
      ],
      notes: '拖下面的橙点改 p：4 次独立重复试验，成功次数 X 的分布跟着变，看 E(X) 和 D(X)。',
      slider: ['p', [0.1, 0.9], 0.05, '拖橙点改每次成功的概率 p', [0.1, 0.3, 0.5, 0.7, 0.9]],
      draw({ p }, { area }) {
        barChart(area, binomial(p).chances, {
          top: 0.7,
          step: 0.1,
          format: (chance) => fmt(chance, 3),
          title: 'X ~ B(4, p)：4 次试验中成功的次数',
          names: ['k', 'P'],
        });
      },
    },
    {
      label: '正态分布',
      steps: [
        ['拖橙点改 σ：σ 越大曲线越矮胖', { sigma: 1 }, spread],
        ['把 σ 拉到 2：曲线变矮，数据更分散', { sigma: 2 }, spread],
      ],
      notes: '拖下面的橙点改 σ，μ 总是 0：看曲线多宽，±σ、±3σ 之间各占多少。',
      slider: ['sigma', [0.4, 2], 0.1, '拖橙点改标准差 σ', [0.5, 1, 1.5, 2]],
      draw({ sigma }, { area, point }) {
        const title = `正态分布 N(0, σ²)：关于 y 轴对称，σ = ${num(sigma)}`;
        const g = paper(area, [-6.4, 6.4], [0, 1.04], { step: [1, 0.2], title });
        const f = density(sigma);
        g.under(f, [-3 * sigma, 3 * sigma], 'green');
        g.under(f, [-sigma, sigma], 'yellow');
        g.curve(f);
        for (const x of [-sigma, sigma]) g.line([x, 0], [x, f(x)], 'green', { width: 4, dash: true });
        for (const x of [-3, 3]) {
          g.line([x * sigma, 0], [x * sigma, 0.1], 'green', { width: 4, dash: true });
          g.name([x * sigma, 0.1], `${x > 0 ? '+' : '−'}3σ`, 90, 'green');
        }
        point.ride(g, (deviation) => [0, density(deviation)(0)]);
        g.name([0, f(0)], `峰值 ≈ ${peak(sigma)}`, 45, 'orange');
        g.name([-sigma, f(sigma)], '−σ', 135, 'green');
        g.name([sigma, f(sigma)], '+σ', 45, 'green');
      },
    },
  ],
});

function counted({ p }: { p: number }) {
  const { highest, most, mean, variance } = binomial(p);
  return [
    `p = ${num(p)}：E(X) = ${num(mean)}，D(X) = ${num(variance)}`,
    `平均成功次数 4 × ${num(p)} = ${num(mean)}。<br>方差 4 × ${num(p)} × ${num(1 - p)} = ${num(variance)}。<br>最大概率 ${equals(highest, 3)[0]} ${fmt(highest, 3)}，在 k = ${most.join(', ')}。`,
    'X ~ B(n, p)：P(X = k) = C(n,k)pᵏ(1 − p)ⁿ⁻ᵏ，E(X) = np，D(X) = np(1 − p)。',
  ] as const;
}

function spread({ sigma }: { sigma: number }) {
  return [
    `σ = ${num(sigma)}：曲线峰值约 ${peak(sigma)}，3σ 区间覆盖约 99.7%`,
    'σ 小，数据挤在 0 旁边，曲线又高又瘦；σ 大，数据散开，曲线又矮又宽。总面积总是 1，黄色的 ±σ 之间总占约 68.3%。',
    'N(μ, σ²) 关于 x = μ 对称。X 落在 μ ± σ、μ ± 2σ、μ ± 3σ 内的概率约是 68.3%、95.4%、99.7%。',
  ] as const;
}
