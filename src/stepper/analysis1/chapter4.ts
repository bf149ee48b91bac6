import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** The lectures of chapter 4: the tangent as a curve seen from near, rates that multiply, Leibniz' rows. */

/** x² near 1, through a glass. */
const zoom = stepper('放大', [1, 2, 5, 10, 50], {
  fmt: (k) => `${k} 倍`,
  fig: (k) => {
    const w = 1 / k;
    const end = 1 + 0.8 * w;
    const g = paper([1 - w, 1 + w], [1 - 3 * w, 1 + 3.2 * w], {
      axes: '',
      legend: { blue: 'y = x²', ochre: '切线' },
    });
    g.curve((t) => t * t, 'blue', { width: 2.4 });
    g.straight(2, -1, 'ochre', { dash: true });
    g.line([1, 1], [end, 1], 'guide', { width: 1.2, name: 'dx', toward: -90 });
    g.line([end, 1], [end, 2 * end - 1], 'ochre', { width: 3, name: 'dy', toward: 0 });
    g.line([end, 2 * end - 1], [end, end * end], 'red', { width: 3 });
    g.dot([1, 1], 'blueInk');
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
    '放大以后，曲线看上去和切线一样直。dx 缩到十分之一，dy 也缩到十分之一，漏掉的<b>缩得更快</b>，缩到百分之一：在画面里，它越放大越看不见。' +
    '这就是可微。换成尖角，放大多少倍还是尖角。',
});

/** u = x² and y = u³ near x = 1: what one step of x comes to, drawn as if that step were always as long. */
const rates = stepper('Δx', [0.2, 0.1, 0.05, 0.01], {
  fig: (dx) => {
    const u = (1 + dx) ** 2;
    const g = paper([-0.6, 12], [0, 3], { axes: '' });
    for (const [y, name, step, colour] of [
      [2, 'Δx', dx, 'blue'],
      [1, 'Δu', u - 1, 'ochre'],
      [0, 'Δy', u ** 3 - 1, 'green'],
    ] as const) {
      g.rect([0, y + 0.25], [step / dx, y + 0.75], colour, 0.85);
      g.name([0, y + 0.5], name, 180, colour);
      g.name([step / dx, y + 0.5], step.toFixed(4), 0, colour);
    }
  },
  caption: 'u = x²，y = u³，从 x = 1 出发；每次都把 Δx 画成一样长',
  cells: (dx) => {
    const u = (1 + dx) ** 2;
    return [
      ['Δu ÷ Δx', ((u - 1) / dx).toFixed(3), 15],
      ['Δy ÷ Δu', ((u ** 3 - 1) / (u - 1)).toFixed(3), 15],
      ['Δy ÷ Δx', ((u ** 3 - 1) / dx).toFixed(3), 15],
    ];
  },
  ask: '三格都是「后面的走了前面的几倍」：x 到 u，u 到 y，x 到 y。',
  note:
    '前两格相乘就是第三格，末位对不上只是四舍五入：中间的 Δu 约掉了。让 Δx 趋于 0，三格各趋于一个导数，<b>倍数还是相乘</b>。' +
    '中间那格趋于的，是 $u^3$ 在 u = 1 处的导数；x 从 2 出发，就该取在 u = 4 处。',
});

const choose = (n: number, k: number): number => (k ? (choose(n, k - 1) * (n - k + 1)) / k : 1);
const PRIMES = ['', '′', '″', '⁽³⁾', '⁽⁴⁾', '⁽⁵⁾'];

/** The rows of coefficients, each the sum of the two above it. */
const leib = stepper('n', range(1, 5), {
  i0: 1,
  fig: (n) => {
    const g = board(6, 6, { gap: 22 });
    const at = (row: number, k: number) => [2.5 + k - row / 2, row] as const;
    for (const row of range(0, n))
      for (const k of range(0, row)) {
        const isLast = row === n;
        g.tile(at(row, k), choose(row, k), isLast ? 'gold' : 'ink', { bare: !isLast, h: 0.75 });
        if (isLast && k) g.link(at(row - 1, k - 1), at(row, k), 'guide', { plain: true });
        if (isLast && k < row) g.link(at(row - 1, k), at(row, k), 'guide', { plain: true });
      }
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
  note: (n) =>
    '再求一次导，每一项都分成两项：这次轮到 u，或者轮到 v。' +
    (n !== 2
      ? '相邻两项各送来一份，合在一起，所以下一行中间的数是<b>肩上两数相加</b>。' +
        '图下那一行里，u 和 v 求导的次数加起来都是 n。'
      : ''),
});

export const chapter4 = { zoom, rates, leib };
