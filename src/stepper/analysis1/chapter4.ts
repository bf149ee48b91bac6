import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { legend, range, type Scale, scale } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** The lectures of chapter 4: the tangent as a curve seen from near, rates that multiply, Leibniz' rows. */

/** x² near 1, through a glass. */
const zoom = stepper({
  lab: '放大',
  vals: [1, 2, 5, 10, 50],
  fmt: (k) => `${k} 倍`,
  fig: (k) => {
    const w = 1 / k;
    const [x, y] = [scale(1 - w, 1 + w, 62, 278), scale(1 - 3 * w, 1 + 3.2 * w, 170, 34)];
    const square: Scale = (t) => t * t;
    const end = 1 + 0.8 * w;
    return [
      rect(62, 26, 216, 146, '#fff', { stroke: C.grid }),
      path(
        range(0, 80)
          .map((j) => 1 - w + (w * j) / 40)
          .map((t) => (y(square(t)) > 28 ? [x(t), y(square(t))] : null)),
        C.blue,
        2.4,
      ),
      line(x(1 - w), y(1 - 2 * w), x(1 + w), y(1 + 2 * w), C.ochre, 2, '6 3'),
      line(x(1), y(1), x(end), y(1), C.axis, 1.2),
      line(x(end), y(1), x(end), y(2 * end - 1), C.ochre, 3),
      line(x(end), y(2 * end - 1), x(end), y(square(end)), C.red, 3),
      dot(x(1), y(1), C.blueInk),
      text(x(1 + 0.4 * w), y(1) + 15, 'dx', C.axis, 'middle'),
      legend(72, 46, [
        [C.blue, 'y = x²'],
        [C.ochre, '切线'],
      ]),
    ];
  },
  caption: '对着 (1, 1) 放大；竖着的黄段是 dy，红段是漏掉的',
  cells: (k) => {
    const dx = 0.8 / k;
    return [
      ['dx', dx.toFixed(3)],
      ['dy = 2dx', (2 * dx).toFixed(3)],
      ['漏掉的', (dx * dx).toFixed(6), 15],
    ];
  },
  note:
    '放大以后，曲线看上去和切线一样直。dx 缩到十分之一，dy 也缩到十分之一，漏掉的却缩到<b>百分之一</b>：在画面里，它越放大越看不见。' +
    '这就是可微。换成尖角，放大多少倍还是尖角。',
});

/** u = x² and y = u³ near x = 1: what one step of x comes to, drawn as if that step were always as long. */
const rates = stepper({
  lab: 'Δx',
  vals: [0.2, 0.1, 0.05, 0.01],
  fig: (dx) => {
    const u = (1 + dx) ** 2;
    const unit = 25 / dx;
    const steps = [
      [44, 'Δx', dx, C.blue],
      [96, 'Δu', u - 1, C.ochre],
      [148, 'Δy', u ** 3 - 1, C.green],
    ] as const;
    return steps.map(([y, name, step, colour]) => [
      rect(50, y, unit * step, 16, colour, { round: 3, opacity: 0.85 }),
      text(42, y + 13, name, colour, 'end'),
      text(50, y - 6, step.toFixed(4), colour),
    ]);
  },
  caption: 'u = x²，y = u³，从 x = 1 出发；每次都把 Δx 画成一样长',
  cells: (dx) => {
    const u = (1 + dx) ** 2;
    return [
      ['Δu / Δx', ((u - 1) / dx).toFixed(3), 15],
      ['Δy / Δu', ((u ** 3 - 1) / (u - 1)).toFixed(3), 15],
      ['Δy / Δx', ((u ** 3 - 1) / dx).toFixed(3), 15],
    ];
  },
  note:
    '前两格相乘，正好是第三格，一点误差也没有：中间的 Δu 约掉了。让 Δx 趋于 0，三格各趋于一个导数，<b>倍数还是相乘</b>。' +
    '中间那格趋于的，是 $u^3$ 在 u = 1 处的导数；x 从别处出发，u 也就在别处。',
});

const choose = (n: number, k: number): number => (k ? (choose(n, k - 1) * (n - k + 1)) / k : 1);
const PRIMES = ['', '′', '″', '⁽³⁾', '⁽⁴⁾', '⁽⁵⁾'];

/** The rows of coefficients, each the sum of the two above it. */
const leib = stepper({
  lab: 'n',
  vals: range(1, 5),
  i0: 1,
  fig: (n) => {
    const x = (row: number, k: number) => 170 + 44 * (k - row / 2);
    const y = (row: number) => 30 + 27 * row;
    return [
      rect(x(n, 0) - 18, y(n) - 15, 44 * n + 36, 21, C.gold, { opacity: 0.25, round: 6 }),
      range(0, n).map((row) =>
        range(0, row).map((k) =>
          text(x(row, k), y(row), choose(row, k), row === n ? C.gold : C.slate, 'middle'),
        ),
      ),
      range(0, n - 1).map((k) => [
        line(x(n - 1, k) - 6, y(n - 1) + 4, x(n, k) + 6, y(n) - 12, C.tick),
        line(x(n - 1, k) + 6, y(n - 1) + 4, x(n, k + 1) - 6, y(n) - 12, C.tick),
      ]),
    ];
  },
  caption: (n) =>
    range(0, n)
      .map((k) => `${choose(n, k) > 1 ? choose(n, k) : ''}u${PRIMES[n - k]}v${PRIMES[k]}`)
      .join(' + '),
  cells: (n) => [
    ['求几次导', n],
    ['共几项', n + 1],
    ['最大的系数', choose(n, Math.floor(n / 2))],
  ],
  note:
    '再求一次导，每一项都分成两项：这次轮到 u，或者轮到 v。相邻两项各送来一份，合在一起，所以下一行的数是<b>肩上两数相加</b>。' +
    '图下那一行里，u 和 v 求导的次数加起来都是 n。',
});

export const chapter4 = { zoom, rates, leib };
