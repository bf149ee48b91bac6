import { equals, num, page, paper } from '../runtime';

const term = (n: number) => 1 + 1 / n;
const isHole = (x: number) => Math.abs(x - 1) < 1e-9;

export default page({
  title: '极限 · 数列与函数的趋近',
  init: { n: 5, x: 0.8 },
  readings: [
    [
      ['r-n', '项数 n', ({ n }) => n],
      ['r-an', 'aₙ', ({ n }) => num(term(n), 4), 'emphasis', 'orange'],
      ['r-df', '与 1 的差', ({ n }) => num(1 / n, 4)],
    ],
    [
      ['r-x', 'x', ({ x }) => num(x)],
      ['r-fx', 'f(x)', ({ x }) => (isHole(x) ? '无定义' : num(x + 1, 3)), 'emphasis'],
      ['r-df2', '与 2 的差', ({ x }) => (isHole(x) ? '—' : num(Math.abs(x - 1), 3))],
    ],
  ],
  views: [
    {
      label: '数列极限',
      steps: [
        ['拖橙点改 n：看 aₙ 一点点靠近 1', { n: 2 }, sequence],
        ['把 n 拖到 10：a₁₀ = 1.1，只差 0.1', { n: 10 }, sequence],
      ],
      notes: '拖下面的橙点改 n：数列 aₙ = 1 + 1/n 的点越来越靠近虚线 y = 1。',
      slider: ['n', [1, 10], 1, '拖橙点改项数 n', [1, 2, 4, 6, 8, 10]],
      draw({ n }, { area, point }) {
        const title = '数列 aₙ = 1 + 1/n 的前 10 项';
        const g = paper(area, [0, 10.6], [0, 2.1], { step: [1, 0.5], title, names: ['n', 'aₙ'] });
        g.line([0, 1], [10.4, 1], 'green', { width: 4, dash: true });
        g.line([n, 1], [n, term(n)], 'orange', { width: 6 });
        for (let i = 1; i <= 10; i++) if (i !== n) g.dot([i, term(i)], 'blue', { r: 8 });
        point.ride(g, term);
        g.name([n, term(n)], `a${n} ${equals(term(n), 3)}`, n < 9 ? 45 : 135, 'orange');
        g.name([9.6, 1], 'y = 1', 270, 'green');
      },
    },
    {
      label: '函数极限',
      about: ['函数的极限', '两个重要极限', '函数的连续性', '连续函数'],
      steps: [
        ['拖橙点让 x 靠近 1，看 f(x) 靠近 2', { x: 0.8 }, hole],
        ['把 x 拖到 1.2：f(1.2) = 2.2，也靠近 2', { x: 1.2 }, hole],
      ],
      notes: '拖下面的橙点，让 x 靠近 1：f(x) = (x² − 1)/(x − 1) 的值越来越靠近 2。',
      slider: ['x', [0.2, 2.8], 0.1, '拖橙点让 x 靠近 1', [0.5, 1, 1.5, 2, 2.5]],
      draw({ x }, { area, point }) {
        const title = 'f(x) = (x² − 1)/(x − 1) = x + 1（x ≠ 1）';
        const g = paper(area, [-1.5, 4.5], [-0.5, 4.2], { step: 1, title, equal: true });
        g.straight(1, 1);
        if (!isHole(x)) {
          g.line([x, 0], [x, x + 1], 'orange', { width: 4, dash: true });
          g.line([x, x + 1], [0, x + 1], 'green', { width: 4, dash: true });
        }
        g.dot([1, 2], 'blue', { r: 12, open: true });
        if (!isHole(x)) {
          g.dot([x, x + 1], 'blue', { r: 11 });
          g.dot([0, x + 1], 'green', { r: 11 });
        }
        // On the axis it never covers the hole that x comes close to.
        point.ride(g, (value) => [value, 0]);
        g.name([1, 2], 'x = 1 处无定义', 330, 'blue');
      },
    },
  ],
});

function sequence({ n }: { n: number }) {
  return [
    `aₙ ${equals(term(n), 4)}：与 1 还差 ${num(1 / n, 4)}`,
    'aₙ = (n + 1)/n = 1 + 1/n。n 越大，1/n 越小，点越贴近虚线 y = 1；n 无限增大，aₙ 要多近有多近，却总不等于 1。',
    'n 无限增大时，aₙ 无限接近一个常数 A，A 就是数列的极限，记作 lim aₙ = A。这里 lim (1 + 1/n) = 1。',
  ] as const;
}

function hole({ x }: { x: number }) {
  return [
    isHole(x)
      ? 'x = 1：f(1) 没有定义'
      : `x = ${num(x)}：f(x) = ${num(x + 1, 3)}，与 2 相差 ${num(Math.abs(x - 1), 3)}`,
    'x² − 1 = (x − 1)(x + 1)，x ≠ 1 时约去 x − 1，f(x) = x + 1。x 从哪边靠近 1，f(x) 都靠近 2；x = 1 不在定义域里，图上是空心点。',
    'x 无限接近 x₀（x ≠ x₀）时，f(x) 无限接近 A，记作 lim f(x) = A。f 在 x₀ 有没有定义，不影响极限。',
  ] as const;
}
