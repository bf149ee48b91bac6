/** The nine basic elementary functions: how each one looks, and what it is like. */
import { type Area, type Color, GUIDE, nw, type Portrait, paper, type Sketch } from '../../runtime';

const { PI } = Math;

interface Exhibit {
  hint: string;
  note: string;
  portrait: Portrait;
  /** The base a can be dragged. */
  base?: true;
  draw(area: Area, a: number): Sketch;
}

export const power = (a: number) => (x: number) => a ** x;
export const logarithm = (a: number) => (x: number) => (x > 0 ? Math.log(x) / Math.log(a) : Number.NaN);

export const BASE_NOTE = '拖 x 轴上的橙点改 a，从 0.35 到 3.2。底数不能是 1，所以拖到 1 附近会跳过去。';

const rising = (where: string) => `在 ${where} ${nw('上递增')}`;
const falling = (where: string) => `在 ${where} ${nw('上递减')}`;
const byBase = (where: string) => `a > 1 时${rising(where)}；<br>0 < a < 1 时${falling(where)}`;

const ODD = '奇函数，图象关于原点对称';
const EVEN = '偶函数，图象关于 y 轴对称';
const NEITHER = '不是奇函数，也不是偶函数';
const WAVE_RANGE = '[−1, 1]，最大 1，最小 −1';

/** A wave over two periods. */
function wave(area: Area, f: (x: number) => number): Sketch {
  const g = paper(area, [-2.2 * PI, 2.2 * PI], [-1.5, 1.5], { labels: 'pi', step: [PI, 1] });
  g.curve(f, 'blue', { x: [-2 * PI, 2 * PI] });
  return g;
}

/** The inverse of a wave's half: it begins and ends in a point. */
function arc(area: Area, f: (x: number) => number, heights: readonly [number, number]): Sketch {
  const g = paper(area, [-1.35, 1.35], heights, { step: 1 });
  g.curve(f, 'blue', { x: [-1, 1] });
  for (const x of [-1, 1]) g.dot([x, f(x)], 'blue', { r: 11 });
  return g;
}

const POWERS: readonly [f: (x: number) => number, color: Color, name: string, at: number, toward: number][] =
  [
    [(x) => x, 'var(--cat-3-line)', 'y = x', -1.6, 135],
    [(x) => x * x, 'var(--cat-1-line)', 'y = x²', -1.4, 200],
    [(x) => x ** 3, 'var(--cat-2-line)', 'y = x³', -1.25, 0],
    [Math.sqrt, 'var(--cat-4-line)', 'y = x^{1/2}', 2, 90],
    [(x) => 1 / x, 'var(--cat-6-line)', 'y = x^{−1}', 2, 90],
  ];

export const GALLERY: readonly Exhibit[] = [
  {
    hint: '五条曲线都过 (1, 1)',
    note: 'α 取 1、2、3、1/2、−1，画出五条。框外的部分没有画。',
    portrait: [
      '幂函数',
      'y = x<sup>α</sup>',
      [
        ['共同点', '图象都过 (1, 1)'],
        ['α > 0', `过 (0, 0) 和 (1, 1)，${rising('(0, +∞)')}`],
        ['α < 0', `${falling('(0, +∞)')}；往上越来越靠近 y 轴，往右越来越靠近 x 轴`],
        ['定义域', '随 α 不同：y = x² 是 R，y = x^{1/2} 是 [0, +∞)'],
        ['奇偶性', '随 α 不同：y = x² 是偶函数，y = x³ 是奇函数'],
      ],
    ],
    draw(area) {
      const g = paper(area, [-2.4, 2.4], [-2.4, 2.4], { step: 1, equal: true });
      for (const [f, color] of POWERS) g.curve(f, color);
      g.dot([1, 1], 'orange', { r: 12 });
      g.name([1, 1], '(1, 1)', 180, 'orange');
      for (const [f, color, name, x, toward] of POWERS) g.name([x, f(x)], name, toward, color);
      return g;
    },
  },
  {
    hint: '拖 x 轴上的 a，看它升还是降',
    note: BASE_NOTE,
    portrait: [
      '指数函数',
      'y = a<sup>x</sup>',
      [
        ['定义域', 'R'],
        ['值域', '(0, +∞)'],
        ['单调性', byBase('R')],
        ['奇偶性', NEITHER],
        ['定点', '过 (0, 1)'],
        ['渐近线', 'x 轴（y = 0）'],
      ],
    ],
    base: true,
    draw(area, a) {
      const g = paper(area, [-3.2, 4.2], [-2.4, 4.4], { step: 1, equal: true });
      g.curve(power(a));
      g.dot([0, 1], 'blue', { r: 11 });
      // They change sides with the curve, and don't pass each other then.
      const side = a > 1 ? 1 : -1;
      g.name([0, 1], '(0, 1)', 90 + 45 * side, 'blue');
      const x = a > 1 ? -2.2 : -1.3;
      g.name([x, power(a)(x)], 'y = a^x', 90 * side, 'blue');
      return g;
    },
  },
  {
    hint: '拖 x 轴上的 a，看它升还是降',
    note: BASE_NOTE,
    portrait: [
      '对数函数',
      'y = log<sub>a</sub> x',
      [
        ['定义域', '(0, +∞)'],
        ['值域', 'R'],
        ['单调性', byBase('(0, +∞)')],
        ['奇偶性', NEITHER],
        ['定点', '过 (1, 0)'],
        ['渐近线', 'y 轴（x = 0）'],
      ],
    ],
    base: true,
    draw(area, a) {
      const g = paper(area, [-2.4, 4.4], [-3.2, 4.2], { step: 1, equal: true });
      g.curve(logarithm(a));
      g.dot([1, 0], 'blue', { r: 11 });
      const side = a > 1 ? 1 : -1;
      g.pin([1, 0], '(1, 0)', [-18 * side, -40], 'blue');
      g.name([a ** side, side], 'y = logₐ x', -60 * side, 'blue');
      return g;
    },
  },
  {
    hint: '看 sin x 的波浪，周期 2π',
    note: '横轴按 π 的倍数标；横轴和纵轴的单位长不一样。',
    portrait: [
      '正弦函数',
      'y = sin x',
      [
        ['定义域', 'R'],
        ['值域', WAVE_RANGE],
        ['周期', '2π'],
        ['奇偶性', ODD],
        ['单调性', `${rising('[−π/2 + 2kπ, π/2 + 2kπ]')}；<br>${falling('[π/2 + 2kπ, 3π/2 + 2kπ]')}，k ∈ Z`],
      ],
    ],
    draw(area) {
      const g = wave(area, Math.sin);
      g.dot([PI / 2, 1], 'blue', { r: 11 });
      g.name([PI / 2, 1], '(π/2, 1)', 90, 'blue');
      g.name([-1.5 * PI, 1], 'y = sin x', 90, 'blue');
      return g;
    },
  },
  {
    hint: '看 cos x：图象关于 y 轴对称',
    note: '横轴按 π 的倍数标；横轴和纵轴的单位长不一样。',
    portrait: [
      '余弦函数',
      'y = cos x',
      [
        ['定义域', 'R'],
        ['值域', WAVE_RANGE],
        ['周期', '2π'],
        ['奇偶性', EVEN],
        ['单调性', `${rising('[−π + 2kπ, 2kπ]')}；<br>${falling('[2kπ, π + 2kπ]')}，k ∈ Z`],
      ],
    ],
    draw(area) {
      const g = wave(area, Math.cos);
      g.dot([0, 1], 'blue', { r: 11 });
      g.name([0, 1], '(0, 1)', 45, 'blue');
      g.name([-2 * PI, 1], 'y = cos x', 60, 'blue');
      return g;
    },
  },
  {
    hint: '看 tan x：每一支都往上升',
    note: '虚线是渐近线 x = −π/2 和 x = π/2。每一支往上、往下都没有尽头。',
    portrait: [
      '正切函数',
      'y = tan x',
      [
        ['定义域', '{x ∣ x ≠ π/2 + kπ，k ∈ Z}'],
        ['值域', 'R'],
        ['周期', 'π'],
        ['奇偶性', ODD],
        ['单调性', rising('(−π/2 + kπ, π/2 + kπ)')],
      ],
    ],
    draw(area) {
      const [low, high] = [-3.4, 3.4];
      const g = paper(area, [-1.7 * PI, 1.7 * PI], [low, high], { labels: 'pi', step: [PI / 2, 1] });
      // Not as a guide: the numbers of the axis stand beside these lines.
      for (const x of [-PI / 2, PI / 2]) g.line([x, low], [x, high], GUIDE, { width: 4, dash: true });
      g.curve(Math.tan, 'blue', { x: [-1.5 * PI, 1.5 * PI] });
      g.name([PI / 2, 3], 'x = π/2', 0);
      g.name([-PI / 2, 3], 'x = −π/2', 0);
      g.name([PI - Math.atan(2), -2], 'y = tan x', 0, 'blue');
      return g;
    },
  },
  {
    hint: '看 arcsin x：x 从 −1 到 1',
    note: 'x 只能取 [−1, 1] 里的数；横轴和纵轴的单位长不一样。',
    portrait: [
      '反正弦函数',
      'y = arcsin x',
      [
        ['定义域', '[−1, 1]'],
        ['值域', '[−π/2, π/2]'],
        ['奇偶性', ODD],
        ['单调性', rising('[−1, 1]')],
      ],
    ],
    draw(area) {
      const g = arc(area, Math.asin, [-2.1, 2.1]);
      g.name([1, PI / 2], '(1, π/2)', 90, 'blue');
      g.name([-1, -PI / 2], '(−1, −π/2)', 270, 'blue');
      g.name([0.6, Math.asin(0.6)], 'y = arcsin x', 135, 'blue');
      return g;
    },
  },
  {
    hint: '看 arccos x：从 π 一路降到 0',
    note: 'x 只能取 [−1, 1] 里的数；横轴和纵轴的单位长不一样。',
    portrait: [
      '反余弦函数',
      'y = arccos x',
      [
        ['定义域', '[−1, 1]'],
        ['值域', '[0, π]'],
        ['奇偶性', NEITHER],
        ['单调性', falling('[−1, 1]')],
      ],
    ],
    draw(area) {
      const g = arc(area, Math.acos, [-0.6, 4.2]);
      g.name([-1, PI], '(−1, π)', 90, 'blue');
      g.name([1, 0], '(1, 0)', 45, 'blue');
      g.name([0.4, Math.acos(0.4)], 'y = arccos x', 45, 'blue');
      return g;
    },
  },
  {
    hint: '看 arctan x：始终夹在两条虚线之间',
    note: '虚线是渐近线 y = −π/2 和 y = π/2。曲线越来越靠近它们，却碰不到。',
    portrait: [
      '反正切函数',
      'y = arctan x',
      [
        ['定义域', 'R'],
        ['值域', '(−π/2, π/2)'],
        ['奇偶性', ODD],
        ['单调性', rising('R')],
        ['渐近线', 'y = π/2 和 y = −π/2'],
      ],
    ],
    draw(area) {
      const [left, right] = [-4.2, 4.2];
      const g = paper(area, [left, right], [-2.2, 2.2], { step: 1, equal: true });
      for (const y of [-PI / 2, PI / 2]) g.line([left, y], [right, y], 'guide', { width: 4, dash: true });
      g.curve(Math.atan);
      g.name([-3, PI / 2], 'y = π/2', 90);
      g.name([3, -PI / 2], 'y = −π/2', 270);
      g.name([2.4, Math.atan(2.4)], 'y = arctan x', 270, 'blue');
      return g;
    },
  },
];
