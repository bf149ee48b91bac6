import { type Area, equals, num, type Paper, type Point, page, paper } from '../runtime';

const f = (x: number) => x ** 3 - 3 * x;
const slope = (x: number) => 3 * x * x - 3;
const TOP: Point = [-1, 2];
const BOTTOM: Point = [1, -2];

function monotony(a: number) {
  const k = slope(a);
  if (Math.abs(k) < 1e-9) return { word: a < 0 ? '极大值' : '极小值', color: 'purple' } as const;
  return k > 0 ? ({ word: '递增', color: 'green' } as const) : ({ word: '递减', color: 'red' } as const);
}

function rank(x: number): string {
  if (x === 2 || Math.abs(x + 1) < 1e-9) return '取到最大值 2';
  if (x === -2 || Math.abs(x - 1) < 1e-9) return '取到最小值 −2';
  return '区间内部点';
}

export default page({
  title: '导数的应用 · 单调与最值',
  init: { a: 0 },
  readings: [
    [
      ['r-a', 'a', ({ a }) => num(a)],
      ['r-fp', 'f′(a)', ({ a }) => num(slope(a))],
      ['r-mono', '单调性', ({ a }) => monotony(a).word, 'emphasis'],
    ],
    [
      ['r-a2', 'x', ({ a }) => num(a)],
      ['r-fa', 'f(x)', ({ a }) => num(f(a))],
      ['r-st', '状态', ({ a }) => rank(a), 'emphasis'],
    ],
  ],
  views: [
    {
      label: '单调性与极值',
      steps: [
        ['拖橙点改 a：正斜率递增、负斜率递减', { a: 0 }, rising],
        ['把 a 拖到 2：f′(2) = 9 > 0，函数递增', { a: 2 }, rising],
      ],
      notes: '拖下面的橙点移动切点：切线斜率为正，函数递增；为负，递减；为 0 的两处都是极值。',
      slider: ['a', [-2, 2], 0.05, '拖橙点改切点横坐标 a', [-2, -1, 0, 1, 2]],
      draw({ a }, { area, point }) {
        const g = cubic(area, 'f(x) = x³ − 3x，f′(x) = 3x² − 3');
        g.straight(slope(a), f(a) - slope(a) * a, monotony(a).color);
        g.dot(TOP, 'green');
        g.dot(BOTTOM, 'green');
        point.ride(g, f);
        g.name(TOP, '极大', 135, 'green');
        g.name(BOTTOM, '极小', 315, 'green');
      },
    },
    {
      label: '闭区间上的最值',
      about: ['最大值与最小值的应用'],
      steps: [
        ['拖橙点找闭区间上的最大值和最小值', { a: -1 }, extreme],
        ['把 x 拖到 1：f(1) = −2 是最小值', { a: 1 }, extreme],
      ],
      notes: '拖下面的橙点，比较 [−2, 2] 上各处的函数值：最大和最小在极值点或端点取到。',
      slider: ['a', [-2, 2], 0.05, '拖橙点改 x 的位置', [-2, -1, 0, 1, 2]],
      draw({ a }, { area, point }) {
        const g = cubic(area, '闭区间 [−2, 2] 上的最值：比较极值和端点', 2);
        g.drop([a, f(a)], 'x');
        g.dot([-2, -2], 'blue');
        g.dot([2, 2], 'blue');
        g.dot(TOP, 'green');
        g.dot(BOTTOM, 'green');
        point.ride(g, f);
        g.name([-2, -2], '−2', 225, 'blue');
        g.name([2, 2], '2', 45, 'blue');
      },
    },
  ],
});

function cubic(area: Area, title: string, end = 2.08): Paper {
  const g = paper(area, [-4, 4], [-2.6, 2.6], { step: 1, title, equal: true });
  g.curve(f, 'blue', { x: [-end, end] });
  return g;
}

function rising({ a }: { a: number }) {
  const { word } = monotony(a);
  return [
    `a = ${num(a)}：f′(a) ${equals(slope(a))}，函数在该点${slope(a) ? '附近' : '有'}${word}`,
    'f′(x) = 3(x + 1)(x − 1)：x < −1 时为正，−1 < x < 1 时为负，x > 1 时又为正。函数先增、后减、再增，x = −1 处有极大值 2，x = 1 处有极小值 −2。',
    '在一个区间上，f′(x) > 0，f 递增；f′(x) < 0，f 递减。f′(x₀) = 0 且两侧变号，x₀ 处就是极值。',
  ] as const;
}

function extreme({ a }: { a: number }) {
  return [
    `x = ${num(a)}：f(x) ${equals(f(a))}，${rank(a)}`,
    '端点：f(−2) = −2，f(2) = 2。极值：f(−1) = 2，f(1) = −2。四个数一比，最大值 2 在 x = −1、x = 2 取到，最小值 −2 在 x = 1、x = −2 取到。',
    '闭区间上的连续函数：求出区间内的所有极值，和两个端点的值比较，最大的是最大值，最小的是最小值。',
  ] as const;
}
