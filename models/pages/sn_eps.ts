import { num, page, paper } from '../runtime';

const TERMS = 40;
const a = (n: number) => 1 + (-1) ** n / n;

/** The last term that is not inside the band; one on its edge is outside. */
const lastOutside = (eps: number) => Math.max(1, Math.floor(1 / eps + 1e-9));

function say({ eps }: { eps: number }) {
  const N = lastOutside(eps);
  return [
    `ε = ${num(eps)}：只要 n > ${N}，所有 aₙ 都落在 (1−ε, 1+ε) 内`,
    `竖虚线左边的橙点都在带外（压在边上的也算），后面每一项都有 |aₙ − 1| = 1/n < ε。带子宽 2ε = ${num(2 * eps)}，带外的项数是 ${N}。`,
    '对每个 ε > 0，不管多小，都有正整数 N，使 n > N 时 |aₙ − a| < ε，就说 aₙ 的极限是 a。N 跟着 ε 变。',
  ] as const;
}

export default page({
  title: '数列极限 · ε-N 定义',
  opening: 'ε = 0.2：画一条带子，从第 6 项起全在带内',
  init: { eps: 0.2 },
  readings: [
    [
      ['r-eps', 'ε', ({ eps }) => num(eps), 'orange'],
      ['r-n', 'N', ({ eps }) => lastOutside(eps), 'emphasis'],
      ['r-out', '第 N 项后在带外', () => 0],
    ],
  ],
  views: [
    {
      dragged: 'ε 再小，从某一项起也全在带内',
      steps: [
        ['ε = 0.4：带子很宽，从第 3 项起全在带内', { eps: 0.4 }, say],
        ['ε = 0.2：带子收窄，N 变成 5', { eps: 0.2 }, say],
        ['ε = 0.1：N 变成 10，前面 10 项在带外', { eps: 0.1 }, say],
      ],
      notes: [
        'aₙ = 1 + (−1)ⁿ/n 在 1 的上下来回摆，n 越大，摆得越小。',
        '给定 ε，画一条宽 2ε 的带子：留在外面的，只有最前面的有限个点。',
        'ε 越小，带子越窄，全部进带就越晚：N 跟着变大。',
      ],
      slider: ['eps', [0.05, 0.6], 0.05, '拖橙点改 ε', [0.1, 0.2, 0.4, 0.6]],
      draw({ eps }, { area, point }) {
        const N = lastOutside(eps);
        const g = paper(area, [0, 41], [0, 1.8], {
          step: [10, 0.5],
          title: 'aₙ = 1 + (−1)ⁿ / n',
          names: ['n', 'aₙ'],
        });
        const edges = [1 - eps, 1 + eps];
        g.under(
          () => edges[1],
          [0, 41],
          'orange',
          () => edges[0],
        );
        for (const y of edges) g.line([0, y], [41, y], 'orange', { width: 3, dash: true });
        g.line([0, 1], [41, 1], 'blue', { width: 3 });
        g.line([N + 0.5, 0], [N + 0.5, 1.8], 'guide', { width: 3, dash: true });
        for (let n = 1; n <= TERMS; n++) {
          g.dot([n, a(n)], n > N ? 'blue' : 'orange', { r: n > N ? 8 : 11 });
        }
        point.ride(g, (half) => [39.5, 1 + half]);
        g.name([35, edges[1]], '1 + ε', 90, 'orange');
        g.name([35, edges[0]], '1 − ε', 270, 'orange');
        g.name([N + 0.5, 1.72], `n > N = ${N}`, 0, 'ink');
      },
    },
  ],
});
