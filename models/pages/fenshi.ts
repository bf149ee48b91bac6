import { type Area, bracketed, equals, num, page, paper, snapTo } from '../runtime';

const fraction = (x: number) => (x + 1) / (x - 1);
const squared = (area: Area) => paper(area, [-3.4, 6.2], [-6.2, 6.2], { step: [1, 2] });
const at = (x: number, y: number) => `P (${num(x)}, ${num(y)})`;

/** x in half steps, on the finger's side of 1, where the denominator is 0. */
function beside1(x: number, hi: number): number {
  const half = snapTo(x, 0.5, -3, hi);
  if (half !== 1) return half;
  return x < 1 ? 0.5 : 1.5;
}

export default page({
  title: '分式 · 分母不为零与约分',
  init: { x: 3 },
  readings: [
    [
      ['r-x', 'x', ({ x }) => num(x), 'emphasis'],
      ['r-d', '分母 x − 1', ({ x }) => num(x - 1)],
      [
        'r-v',
        ({ view }) => (view ? '约分后 x + 1' : '分式的值'),
        ({ x, view }) => num(view ? x + 1 : fraction(x)),
      ],
    ],
  ],
  handles: {
    P: ['subject', (x, _, { view }) => ({ x: beside1(x, view ? 5 : 5.5) })],
  },
  views: [
    {
      label: '分母不为 0 · 有意义',
      about: ['分式'],
      steps: [
        [
          '拖 P 沿曲线走，看分母',
          { x: 3 },
          ({ x }) => [
            '分母 x − 1 ≠ 0，分式才有意义',
            `x 只要不是 1，都算得出一个值，P 就在双曲线上。现在分子除以分母是 ${num(x + 1)} ÷ ${bracketed(x - 1)} ${equals(fraction(x))}。`,
            '分母 ≠ 0，分式有意义；分子 = 0 而且分母 ≠ 0，分式的值是 0。',
          ],
        ],
        [
          'x = 1 时分母为 0，无意义',
          { x: 0.5 },
          ({ x }) => [
            x === 0.5 ? 'x = 1：分母为 0，分式无意义' : `x = ${num(x)}：分母是 ${num(x - 1)}，分式有意义`,
            '虚线上 x = 1，分母 x − 1 是 0，除不了，分式没有值。图象在这里断成两支，P 只能跳过去。',
            '问何时有意义，解「分母 ≠ 0」。问何时值为 0，解「分子 = 0」，再去掉让分母为 0 的。',
          ],
        ],
      ],
      notes: '曲线是 y = (x + 1)/(x − 1) 的图象。拖蓝点 P，一次半格；上面读 x、分母和分式的值。',
      draw({ x }, { area, h }) {
        const g = squared(area);
        g.line([1, -6], [1, 6], 'orange', { width: 4, dash: true });
        g.curve(fraction);
        h.P.at(g, x, fraction(x));
        g.name([x, fraction(x)], at(x, fraction(x)), x > 1 ? 45 : 225);
        g.name([1, -5], 'x = 1：分母 = 0，无意义', 0, 'orange');
      },
    },
    {
      label: '约分 · 挖去一点',
      about: ['分式的基本性质', '分式的乘除法', '通分'],
      steps: [
        [
          '分子分解，约去 x − 1',
          { x: 3 },
          ({ x }) => [
            '(x² − 1)/(x − 1) 约分为 x + 1',
            `分子是 (x + 1)(x − 1)，和分母约去公因式 x − 1，剩下 x + 1。现在分子除以分母是 ${num(x * x - 1)} ÷ ${bracketed(x - 1)} = ${num(x + 1)}。`,
            '分式的基本性质：分子、分母同乘或同除以一个不等于 0 的整式，分式的值不变。',
          ],
        ],
        [
          'x = 1：空心点挖掉',
          { x: 0.5 },
          [
            '约分后，x = 1 仍要挖去',
            '约分前的分母是 x − 1，x 不能取 1。所以直线上的 (1, 2) 一直是空心的，约完分也补不上。',
            '约分不改变分式的值。字母能取哪些数，看约分前的分母，不会因为约分多出一个。',
          ],
        ],
      ],
      notes: 'y = (x² − 1)/(x − 1) 的图象：直线 y = x + 1 挖去 (1, 2)。拖 P，一次半格。',
      draw({ x }, { area, h }) {
        const g = squared(area);
        g.straight(1, 1);
        g.dot([1, 2], 'orange', { r: 11, open: true });
        h.P.at(g, x, x + 1);
        g.name([x, x + 1], at(x, x + 1), 135);
        g.name([1.6, 1.3], '空心 (1, 2)：x = 1 不在范围内', 0, 'orange');
        g.name([4.3, 5.3], 'y = x + 1', 315, 'blue');
      },
    },
  ],
});
