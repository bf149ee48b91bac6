import { type Color, equals, GREEN, num, type Paper, page, paper, RED, type Side } from '../runtime';

/** The first term is 1 in both sequences; the fourth one is dragged. */
const arithmetic = (n: number, d: number) => 1 + (n - 1) * d;
const geometric = (n: number, q: number) => q ** (n - 1);

const sum8 = (d: number) => (8 * (1 + arithmetic(8, d))) / 2;
const sum6 = (q: number) => (q === 1 ? 6 : (q ** 6 - 1) / (q - 1));

const NAMES = ['n', 'aₙ'] as const;

function terms(g: Paper, count: number, term: (n: number) => number, falls = false): void {
  g.curve(term, 'orange', { dash: true, width: 4, x: [0.3, count + 0.7] });
  for (let n = 1; n <= count; n++) if (n !== 4) g.dot([n, term(n)], 'blue', { r: 11 });
  g.drop([4, term(4)]);
  const fourth = term(4);
  g.name([4, fourth], 'P', 135, 'orange');
  const text = `第 4 项 ${equals(fourth)}`;
  // Where terms fall below the axis, only the room above them all is free at every drag.
  if (falls) g.pin([2.9, 9], text, [1, 0], 'orange');
  else g.name([4, fourth], text, fourth < 1.3 ? 45 : 315, 'orange');
}

export default page({
  title: '数列 · 等差与等比',
  init: { d: 0.5, q: 1.5 },
  readings: [
    [
      ['r-da', '公差 d', ({ d }) => num(d)],
      ['r-a8', 'a₈', ({ d }) => num(arithmetic(8, d)), 'emphasis'],
    ],
    [
      ['r-q', '公比 q', ({ q }) => num(q)],
      ['r-a6', 'a₆', ({ q }) => num(geometric(6, q)), 'emphasis'],
    ],
  ],
  handles: {
    公差: ['observe', 'd', [-1, 1.5], 0.25, { axis: 'y' }],
    公比: ['observe', 'q', [0.5, 1.8], 0.05, { axis: 'y' }],
    q: ['observe', 'q', [0.5, 1.4], 0.05, { axis: 'y' }],
  },
  views: [
    {
      label: '等差数列',
      dragged: ['', '每往后一项，都加上 d'],
      steps: [
        [
          '拖 P 点（第 4 项）上下动：改变公差 d',
          { d: 0.5 },
          [
            'aₙ = a₁ + (n − 1)d',
            '从第 2 项起，每一项减去前一项，都是 d。横着数 n，竖着量 aₙ，这些点排在直线 y = a₁ + (x − 1)d 上，d 就是斜率。',
            '等差数列的通项：aₙ = a₁ + (n − 1)d。中间每一项，都是前后两项的平均数。',
          ],
        ],
        ['d = 1：每项多 1，a₈ = 8', { d: 1 }, arithmeticSum],
      ],
      notes: 'a₁ = 1 固定。上下拖橙点（第 4 项）改 d，从 −1 到 1.5，一次 0.25；别的项跟着动。',
      draw({ d }, { area, h }) {
        const g = paper(area, [0, 9], [-6, 12], { step: [1, 2], names: NAMES, title: 'aₙ = a₁ + (n − 1)d' });
        // Each term stands as high as the one before it, and the same step more, or less.
        const bar = (n: number, from: number, to: number, color: Color) =>
          g.fill(
            [
              [n - 0.32, from],
              [n + 0.32, from],
              [n + 0.32, to],
              [n - 0.32, to],
            ],
            color,
            0.9,
          );
        bar(1, 0, 1, 'blue');
        for (let n = 2; n <= 8; n++) {
          const [before, now] = [arithmetic(n - 1, d), arithmetic(n, d)];
          bar(n, 0, before, 'blue');
          bar(n, before, now, d > 0 ? GREEN : RED);
        }
        terms(g, 8, (n) => arithmetic(n, d), true);
        if (d)
          g.along(
            [8.32, arithmetic(7, d)],
            [8.32, arithmetic(8, d)],
            `d = ${num(d)}`,
            0,
            d > 0 ? 'green' : 'red',
          );
        h.公差.ride(g, (value) => [4, arithmetic(4, value)]);
      },
    },
    {
      label: '等比数列',
      about: ['公比', '等比中项'],
      dragged: ['', '每往后一项，都乘上 q'],
      steps: [
        [
          '拖 P 点（第 4 项）上下动：改变公比 q',
          { q: 1.5 },
          ({ q }) => [
            'aₙ = a₁ · q^{(n−1)}',
            `从第 2 项起，每一项除以前一项，都是 q = ${num(q)}。这些点排在曲线 y = q^{x−1} 上：q > 1 时上升；0 < q < 1 时下降，越来越靠近 x 轴。`,
            '等比数列的通项：aₙ = a₁ · q^{(n−1)}。中间每一项的平方，等于前后两项的积。',
          ],
        ],
        ['q = 0.8：越来越小，趋近 0', { q: 0.8 }, geometricSum],
      ],
      notes: [1.8, 1.4].map(
        (most) => `a₁ = 1 固定。上下拖橙点（第 4 项）改 q，从 0.5 到 ${most}，一次 0.05；曲线变陡或变平。`,
      ),
      draw({ q, step }, { area, h }) {
        // Falling terms are seen from closer up, where rising ones soon leave the paper.
        const [top, by] = step ? [6, 1] : [20, 5];
        const title = 'aₙ = a₁ · q^{(n−1)}';
        const g = paper(area, [0, 6], [0, top], { step: [1, by], names: NAMES, title });
        terms(g, 6, (n) => geometric(n, q));
        (step ? h.q : h.公比).ride(g, (value) => [4, geometric(4, value)]);
      },
    },
  ],
});

function arithmeticSum({ d }: { d: number }): Side {
  const last = arithmetic(8, d);
  return [
    `前 8 项和 S₈ = 8 × (a₁ + a₈) ÷ 2 = ${num(sum8(d))}`,
    `倒过来再写一遍，上下相加：每一对都是 a₁ + a₈ = ${num(1 + last)}，共 8 对，和的一半就是 S₈。现在 d = ${num(d)}，a₈ = ${num(last)}。`,
    'Sₙ = n(a₁ + aₙ) ÷ 2 = n·a₁ + n(n − 1)d ÷ 2。',
  ];
}

function geometricSum({ q }: { q: number }): Side {
  const rule = 'q ≠ 1 时 Sₙ = a₁(qⁿ − 1) ÷ (q − 1)；q = 1 时 Sₙ = n·a₁。';
  if (q === 1) {
    return [
      '前 6 项和 S₆ = 6a₁ = 6',
      'q = 1 时每一项都是 1，6 项加起来就是 6。这时 q − 1 = 0，不能拿来除。',
      rule,
    ];
  }
  return [
    `前 6 项和 S₆ = a₁(q⁶ − 1) ÷ (q − 1) <wbr>${equals(sum6(q))}`,
    `S₆ = 1 + q + … + q⁵，qS₆ = q + … + q⁶。相减，中间全消掉：(q − 1)S₆ = q⁶ − 1。现在 q = ${num(q)}，a₆ ${equals(geometric(6, q))}。`,
    rule,
  ];
}
