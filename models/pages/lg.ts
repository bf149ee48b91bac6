import { type Area, equals, num, page, paper } from '../runtime';

const power = (x: number) => 10 ** x;

function curve(area: Area, from: number, title?: string) {
  const g = paper(area, [from, 1.05], [0, 11], { step: [0.5, 2], title });
  g.curve(power);
  return g;
}

const point = (x: number) => `10^{${num(x)}} ${equals(power(x), 3)}`;

export default page({
  title: '常用对数 · 十的指数',
  init: { x: 0.3 },
  readings: [
    [
      ['r-n', 'N', ({ x }) => num(power(x), 3)],
      ['r-lg', 'lg N', ({ x }) => num(x), 'emphasis'],
    ],
    [
      ['r-n2', 'N', ({ step }) => (step ? '6' : '2 × 3 = 6')],
      ['r-lg2', 'lg N', ({ step }) => (step ? '0.7781' : '0.301 + 0.477'), 'emphasis'],
    ],
  ],
  handles: {
    P: ['subject', 'x', [-1, 1], 0.05],
  },
  views: [
    {
      label: 'lg N 是指数',
      steps: [
        [
          '拖 P：看 N 和 lg N 读数',
          { x: 0.3 },
          ({ x }) => [
            '10^y = N ⟺ y = lg N',
            `10² = 100，10¹ = 10，10⁰ = 1，所以 lg 100 = 2，lg 10 = 1，lg 1 = 0。P 这里 ${point(x)}，lg N 就是 10 的这个指数。`,
            '以 10 为底的对数叫作常用对数，N 的常用对数写作 lg N。N 必须是正数。',
          ],
        ],
        [
          '拖到 N ≈ 2：lg 2 ≈ 0.301',
          { x: 0.48 },
          ({ x }) => [
            'lg 2 ≈ 0.3010，lg 3 ≈ 0.4771',
            `指数是小数，也能得到 2 和 3：10^{0.301} ≈ 2，10^{0.477} ≈ 3。P 这里 ${point(x)}。`,
            '常用对数表里查得到：lg 2 ≈ 0.3010，lg 3 ≈ 0.4771，lg 5 ≈ 0.6990。',
          ],
        ],
      ],
      notes: '曲线是 y = 10ˣ。拖蓝点 P，x 从 −1 到 1，一次 0.05；上面读 N 和 lg N。',
      draw({ x }, { area, h }) {
        const g = curve(area, -1.1);
        // From the number to its exponent.
        const N = power(x);
        g.arrow([0, N], [x, N], 'guide', { width: 4 });
        g.arrow([x, N], [x, 0], 'orange', { width: 6 });
        if (Math.abs(x) >= 0.15) g.name([x / 2, N], 'N', x > 0 ? 90 : 270);
        // Under its number on the axis, where neither curve nor P comes.
        g.name([x, 0], `lg N = ${num(x)}`, 270, 'orange');
        h.P.ride(g, power);
        g.name([x, N], point(x), 90);
      },
    },
    {
      label: 'lg 6 = lg 2 + lg 3',
      steps: [
        [
          'lg 2 与 lg 3：两个指数相加',
          {},
          [
            'lg(MN) = lg M + lg N',
            '2 是 10 的 0.301 次方，3 是 10 的 0.477 次方（近似值）。2 乘 3，指数相加：0.301 + 0.477 = 0.778，这就是 lg 6 的近似值。',
            'M、N 都是正数时，积的对数等于两个对数的和。',
          ],
        ],
        [
          'lg 6 = lg 2 + lg 3 ≈ 0.7781',
          {},
          [
            'lg 6 = lg 2 + lg 3 ≈ 0.7781',
            '10^{0.7781} ≈ 6 = 2 × 3。对数把乘法换成了加法：表里查到 lg 2 和 lg 3，一加就有 lg 6。',
            'M、N 都是正数时，还有 lg(M/N) = lg M − lg N，lg Mⁿ = n·lg M。',
          ],
        ],
      ],
      notes: '曲线 y = 10ˣ 上，高是 N 的点，横坐标就是 lg N。',
      draw({ step }, { area }) {
        const sum = step ? 'lg 6 = lg 2 + lg 3 ≈ 0.7781' : 'lg 2 + lg 3 ≈ 0.301 + 0.477';
        const g = curve(area, -0.3, sum);
        // Each logarithm is a length; laid end to end at the height 6, they reach the curve.
        g.arrow([0, 2], [0.301, 2], 'blue');
        g.arrow([0, 3], [0.4771, 3], 'green');
        g.dot([0.301, 2], 'blue');
        g.dot([0.4771, 3], 'green');
        g.name([0.301, 2], 'lg 2 ≈ 0.301', 315, 'blue');
        g.name([0.4771, 3], 'lg 3 ≈ 0.477', 0, 'green');
        if (step === 0) return;
        g.arrow([0, 6], [0.301, 6], 'blue');
        g.arrow([0.301, 6], [0.7781, 6], 'green');
        g.along([0, 6], [0.301, 6], 'lg 2', 90, 'blue');
        g.along([0.301, 6], [0.7781, 6], 'lg 3', 90, 'green');
        g.drop([0.7781, 6], 'x');
        g.dot([0.7781, 6], 'orange', { r: 11 });
        g.name([0.7781, 6], 'lg 6 ≈ 0.778', 135, 'orange');
        g.name([0.7781, 6], '6 = 2 × 3', 315, 'orange');
      },
    },
  ],
});
