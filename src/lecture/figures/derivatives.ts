import type { Colour } from '../../stepper/kit/colours';
import { paper } from '../../stepper/kit/paper';
import { range } from '../../stepper/kit/plot';
import type { Point } from '../../stepper/kit/svg';
import { still } from './figure';

export const antideriv = still(
  '整条曲线上移或下移，每个 $x$ 处都还是一样陡，求导得到的就是同一个 $f$。不定积分末尾的 $+C$，说的是移多少都行。',
  () => {
    const g = paper([-0.4, 6.6], [-3.2, 3.2], { axes: '' });
    for (const x of [2.8, 5.3]) g.upright(x);
    for (const [shift, name] of [[2, 'F + 1'], [0, 'F'], [-2, 'F − 1']] as const) {
      const F = (x: number) => Math.sin(x) + shift;
      g.curve(F, shift ? 'guide' : 'blue', { name, toward: 0 });
      for (const x of [2.8, 5.3]) {
        g.tangent([x, F(x)], Math.cos(x));
        g.dot([x, F(x)], 'orange');
      }
    } // biome-ignore format: three curves
  },
);

export const lhop = still(
  '$x$ 趋于 0 时，$g=x$ 和 $f=x^2$ 一起趋于 0。红条占整条的几成，就是 $\\frac fg$：0.8，0.5，0.2，也趋于 0，因为 $f$ 落得更快。谁落得快，看导数：$\\frac{f^{\\prime}}{g^{\\prime}}=2x$。',
  () => {
    const g = paper([0, 1.06], [0, 1], { axes: 'x', ticksX: [0, 0.2, 0.5, 0.8] });
    for (const x of [0.2, 0.5, 0.8]) {
      g.rect([x - 0.04, 0], [x + 0.04, x], 'blue', 0.2);
      g.rect([x - 0.04, 0], [x + 0.04, x * x], 'red', 0.75);
    }
    g.curve((x) => x, 'blue', { x: [0, 1] });
    g.curve((x) => x * x, 'red', { x: [0, 1] });
    g.name([0.37, 0.37], 'g = x', 135, 'blue');
    g.name([0.65, 0.65 ** 2], 'f = x²', -90, 'red', 14);
  },
);

/** What the derivative's signs say, below a curve whose tangents show them. */
const verdict = (
  f: (x: number) => number,
  slope: (x: number) => number,
  part: readonly [number, number],
  foot: readonly [string, Colour],
) => {
  const g = paper([-1, 1], [-1.7, 1.1], { axes: '', part, foot });
  g.curve(f, 'blue');
  for (const x of [-0.7, 0, 0.7]) {
    const rises = Math.sign(slope(x));
    const colour = rises > 0 ? 'green' : rises ? 'red' : 'gold';
    g.tangent([x, f(x)], slope(x), colour, { reach: 20 });
    g.name([x, -1.7], rises > 0 ? '+' : rises ? '−' : '0', 90, colour);
  }
};

export const maxjudge = still(
  '两处的导数都是 0。左边的导数由正变负，先升后降，是极大；右边的导数只在那一瞬间是 0，前后都是正的，曲线一直在升。',
  () => {
    verdict(
      (x) => 0.9 - 1.3 * x * x,
      (x) => -2.6 * x,
      [0, 0.5],
      ['极大值', 'green'],
    );
    verdict(
      (x) => x ** 3,
      (x) => 3 * x * x,
      [0.5, 1],
      ['不是极值', 'red'],
    );
  },
);

export const fermat = still(
  '从左边的点连到峰顶，线不会往下；从峰顶连到右边的点，线不会往上。两边的点都滑向峰顶，得到的是同一条切线：它不升也不降，斜率只能是 0。',
  () => {
    const f = (x: number) => 2 - 1.6 * x * x;
    const g = paper([-1.3, 1.3], [0, 2.3], { axes: 'x', ticksX: [[0, 'x₀']] });
    g.curve(f);
    g.drop([0, 2], 'x');
    for (const x of [-0.82, -0.46, 0.46, 0.82]) {
      g.line([x, f(x)], [0, 2], x < 0 ? 'green' : 'red', { width: 1.8, dash: true });
      g.dot([x, f(x)], x < 0 ? 'green' : 'red');
    }
    g.name([-0.82, f(0.82)], '斜率 ≥ 0', 180, 'green');
    g.name([0.82, f(0.82)], '斜率 ≤ 0', 0, 'red');
    g.tangent([0, 2], 0, 'gold', { reach: 66 });
    g.dot([0, 2], 'gold', { r: 5, name: '切线斜率 = 0', toward: 90 });
  },
);

export const rolle = still(
  '两端一样高，曲线上去了就得下来，下去了就得上来，掉头的地方切线是平的。右边有个尖角，那里不可导，就找不到平的切线。',
  () => {
    const ticksX = [[0, 'a'], [1, 'b']] as const; // biome-ignore format: two ends
    const [smooth, bent] = ([[0, 0.62], [0.62, 1]] as const).map((part) => {
      const g = paper([0, 1], [0, 3], { axes: 'x', ticksX, part });
      g.line([0, 1.6], [1, 1.6], 'guide', { dash: true });
      for (const x of [0, 1]) g.drop([x, 1.6], 'x');
      return g;
    }); // biome-ignore format: two halves
    smooth!.curve((x) => 1.6 + Math.sin(2 * Math.PI * x));
    for (const [x, y] of [[0.25, 2.6], [0.75, 0.6]] as const) {
      smooth!.tangent([x, y], 0, 'gold');
      smooth!.dot([x, y], 'gold', { r: 4.5, name: 'ξ', toward: 90 });
    } // biome-ignore format: two points
    smooth!.dots([[0, 1.6], [1, 1.6]], 'blue'); // biome-ignore format: two ends
    bent!.path([[0, 1.6], [0.5, 2.6], [1, 1.6]], 'red', { width: 2.4 }); // biome-ignore format: three points
    bent!.dots([[0, 1.6], [1, 1.6]], 'red'); // biome-ignore format: two ends
    bent!.name([0.5, 2.6], '尖角', 90, 'red');
  },
);

export const taylor = still(
  '四个多项式在 0 处都贴着 $\\sin x$，次数越高，跟得越远。次数定了，走得够远总会甩开；甩开多少，由余项说了算。',
  () => {
    const g = paper([-0.5, 6.5], [-2, 2], { ticksX: [0] });
    for (const [degree, colour] of [[1, 'gold'], [3, 'green'], [5, 'orange'], [7, 'red']] as const) {
      const polynomial = (x: number) => {
        let [sum, term] = [0, x];
        for (let k = 1; k <= degree; k += 2) {
          sum += term;
          term *= (-x * x) / ((k + 1) * (k + 2));
        }
        return sum;
      };
      g.curve(polynomial, colour, { name: `${degree} 次`, toward: 0 });
    } // biome-ignore format: four polynomials
    g.curve(Math.sin, 'blueInk', { width: 3, name: 'sin x', toward: -90 });
  },
);

export const newton = still(
  '求 $\\sqrt2$，就是找 $f(x)=x^2-2$ 的零点。从 4 出发，沿切线滑到横轴，得 2.25；再作切线，得 1.569；再来一次是 1.422，只比 $\\sqrt2$ 大 0.008。',
  () => {
    const f = (x: number) => x * x - 2;
    const stops = [4];
    for (const k of range(0, 1)) stops.push(stops[k]! - f(stops[k]!) / (2 * stops[k]!));
    const g = paper([0.9, 4.2], [0, 14.5], { axes: 'x' });
    g.curve(f, 'blue', { name: 'y = f(x)', toward: 180 });
    for (const [k, x] of stops.entries()) {
      const P: Point = [x, f(x)];
      g.drop(P, 'x');
      if (stops[k + 1]) g.line(P, [stops[k + 1]!, 0], 'red', { width: 1.8 });
      g.dot(P, 'red');
      g.tick('x', x, `x${'₀₁₂'[k]}`, 'red');
    }
    g.dot([Math.SQRT2, 0], 'gold', { r: 5, name: '√2', toward: 135 });
  },
);
