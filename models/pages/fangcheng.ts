import { equals, fmt, type Point, page, paper, type Side, snapTo } from '../runtime';

/** Whole numbers as they are, others with two decimals. */
const num = (value: number) => fmt(value, Math.abs(value - Math.round(value)) < 0.005 ? 0 : 2);

/** The equation x² + bx + c = 0 without its missing terms. */
function equation(b: number, c: number): string {
  const term = (value: number, letter: string) =>
    Math.abs(value) > 0.001 ? ` ${value > 0 ? '+' : '−'} ${num(Math.abs(value))}${letter}` : '';
  return `x²${term(b, 'x')}${term(c, '')} = 0`;
}

const tenth = (value: number, lo: number, hi: number) => snapTo(value, 0.1, snapTo(lo, 0.1), snapTo(hi, 0.1));

const delta = ({ b, c }: { b: number; c: number }) => b * b - 4 * c;
const touches = (D: number) => Math.abs(D) <= 0.0001;

/** The roots from left to right, twice the same where the curve only touches the axis. */
function rootsOf(equation: { b: number; c: number }): number[] {
  const D = delta(equation);
  if (D < 0 && !touches(D)) return [];
  const half = touches(D) ? 0 : Math.sqrt(D) / 2;
  return [-equation.b / 2 - half, -equation.b / 2 + half];
}

const root = (equation: { b: number; c: number }, i: number) =>
  rootsOf(equation).length ? num(rootsOf(equation)[i]) : '无';

export default page({
  title: '一元二次方程 · 判别式与根',
  init: { b: -3, c: 2, r1: 1, r2: 2 },
  readings: {
    'rd-d': [
      ['r-d', 'Δ', (s) => num(delta(s)), 'emphasis'],
      ['r-r1', 'x₁', (s) => root(s, 0), 'orange'],
      ['r-r2', 'x₂', (s) => root(s, 1), 'orange'],
    ],
    'rd-v': [
      ['r-s', 'x₁ + x₂', ({ r1, r2 }) => num(r1 + r2), 'emphasis'],
      ['r-p', 'x₁·x₂', ({ r1, r2 }) => num(r1 * r2)],
      ['r-d2', 'Δ', ({ r1, r2 }) => num((r1 - r2) ** 2)],
    ],
  },
  handles: {
    顶点: [
      'subject',
      (x, y) => {
        // On the x axis the two roots are one: c is then exact, and has two decimals.
        const even = snapTo(-2 * x, 0.2, -3.6, 3.6);
        if (Math.abs(y) < 0.1) return { b: even, c: even ** 2 / 4 };
        const b = snapTo(-2 * x, 0, -4.2, 4.2);
        return { b: tenth(b, -4.2, 4.2), c: tenth(snapTo(y, 0, -5, 8.4) + (b * b) / 4, -4.5, 3.5) };
      },
      // The curve between two near roots stays visible.
      { ring: true },
    ],
    // A root that meets the other takes it along: the two are one until it turns back.
    x1: ['observe', (x, _, { r2 }) => ({ r1: tenth(x, -5, 5), r2: Math.max(r2, tenth(x, -5, 5)) })],
    x2: ['observe', (x, _, { r1 }) => ({ r1: Math.min(r1, tenth(x, -5, 5)), r2: tenth(x, -5, 5) })],
  },
  views: [
    {
      label: '判别式 · 几个根',
      steps: [
        ['拖顶点，看 Δ 的符号', { b: -3, c: 2 }, crossings],
        ['让顶点落到 x 轴上', { b: 2, c: 1 }, crossings],
        ['把抛物线抬起来', { b: 0, c: 1 }, crossings],
      ],
      notes: '示意图，方程是 x² + bx + c = 0。拖蓝圈里的顶点：上下只改 c；左右挪，b、c 都变。',
      draw({ b, c }, { area, h }) {
        const g = paper(area, [-5.2, 5.2], [-5.4, 9], { step: [1, 2] });
        const [vx, vy] = [-b / 2, c - (b * b) / 4];
        // Where the vertex lies tells how many roots there are.
        const half = (y: number): Point[] => [
          [-5, 0],
          [5, 0],
          [5, y],
          [-5, y],
        ];
        g.fill(half(8), 'red', 0.35);
        g.fill(half(-4), 'green', 0.6);
        const besides = (y: number): Point[] => [-3.2, 3.2].map((x) => [x, y]);
        g.center([...besides(3), ...besides(1.4)], '顶点在上：没有实根', 'red');
        g.center(besides(-3), '顶点在下：两个根', 'green');
        g.curve((x) => x * x + b * x + c);
        g.drop([vx, vy], 'x');
        g.dot([vx, vy], 'blue');
        h.顶点.at(g, vx, vy);
        const roots = rootsOf({ b, c });
        roots.forEach((x, i) => {
          g.dot([x, 0], 'orange');
          g.name([x, 0], `x${'₁₂'[i]} ${equals(x)[0]} ${num(x)}`, i ? 315 : 225, 'orange');
        });
      },
    },
    {
      label: '两根 · 和与积',
      about: ['根与系数的关系', '韦达定理'],
      dragged: '拖两个根，看它们的和与积',
      steps: [
        ['两个根是 1 和 2', { r1: 1, r2: 2 }, coefficients],
        ['两根合成一个（重根）', { r1: 3, r2: 3 }, coefficients],
        ['一正一负：−2 和 5', { r1: -2, r2: 5 }, signs],
      ],
      notes: '示意图。拖 x² + bx + c = 0 的两个根，总有 x₁ + x₂ = −b，x₁·x₂ = c。',
      draw({ r1, r2 }, { area, h }) {
        const g = paper(area, [-5.2, 5.2], [-7, 9], { step: [1, 2] });
        const middle = (r1 + r2) / 2;
        const curve = (x: number) => (x - r1) * (x - r2);
        g.line([middle, Math.max(-7, curve(middle))], [middle, 9], 'guide', { width: 3, dash: true });
        g.curve(curve);
        h.x1.at(g, r1, 0);
        h.x2.at(g, r2, 0);
        g.name([r1, 0], `x₁ = ${num(r1)}`, 225, 'orange');
        g.name([r2, 0], `x₂ = ${num(r2)}`, 315, 'orange');
        if (r2 - r1 > 0.3) g.pin([middle - 0.85, 9], `中点 = −b/2 = ${fmt(middle, 2)}`, [1, -22]);
      },
    },
  ],
});

interface Roots {
  r1: number;
  r2: number;
}

const both = ({ r1, r2 }: Roots) => `和 = ${num(r1 + r2)}，积 = ${num(r1 * r2)}`;

/** What is 0 at a root: (x − 2), (x + 5), or x itself. */
const factor = (r: number) => (r ? `(x ${r < 0 ? '+' : '−'} ${num(Math.abs(r))})` : 'x');

function coefficients(roots: Roots): Side {
  const { r1, r2 } = roots;
  if (r1 === r2)
    return [`两根重合：${both(roots)}`, `x₁ = x₂ = ${num(r1)}，左边是完全平方：${factor(r1)}² = 0，Δ = 0。`];
  return [
    both(roots),
    `两根定，方程就定：${equation(-r1 - r2, r1 * r2)}，即 ${(r2 ? [r1, r2] : [r2, r1]).map(factor).join('')} = 0。和变号是 b，积就是 c。`,
  ];
}

/** How often the curve meets the axis. */
function crossings(state: { b: number; c: number }): Side {
  const D = delta(state);
  const written = `方程 ${equation(state.b, state.c)}`;
  if (touches(D)) {
    return [
      'Δ = 0，两个相等的根',
      `${written}：顶点正好落在 x 轴上，抛物线碰一下就回头。这是两个相等的实数根，x₁ = x₂ = −b/2 = ${num(-state.b / 2)}。`,
    ];
  }
  if (D > 0) {
    return [
      `Δ = ${num(D)} > 0，两个根`,
      `${written}：顶点在 x 轴下面，抛物线和 x 轴交于两点，横坐标就是 x₁ 和 x₂。`,
    ];
  }
  return [
    `Δ = ${num(D)} < 0，没有实根`,
    `${written}：整条抛物线都在 x 轴上面，碰不到它。和 x 轴有几个交点，看 Δ 的符号就知道。`,
  ];
}

/** What sum and product tell about the signs of the roots. */
function signs({ r1, r2 }: Roots): Side {
  const [sum, product] = [r1 + r2, r1 * r2];
  const told = `积 = ${num(product)}`;
  if (product === 0) return [`有根是 0：${told}`, `积是 0，至少有一个根是 0；另一个根就等于和 ${num(sum)}。`];
  if (product > 0) {
    const sign = sum > 0 ? '正' : '负';
    return [
      `两根同号：${told}`,
      `积是正数，两根同号；和是${sign}数，所以两个都是${sign}数。Δ ≥ 0 时，不解方程也能估出符号。`,
    ];
  }
  const larger =
    sum === 0 ? '和是 0，两根互为相反数' : `和是${sum > 0 ? '正数，正' : '负数，负'}根的绝对值大`;
  return [`一正一负：${told}`, `积是负数，两根一正一负；${larger}。不解方程，也能先估出根的符号。`];
}
