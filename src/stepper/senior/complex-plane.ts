import { stepper } from '../kit/model';
import { equals, printed } from '../kit/num';
import { paper, type Sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';
import { numberSets } from './complex-numbers';

/** Complex numbers as points and arrows of the plane. */

/** Two arrows, and the sides that they repeat opposite. */
function parallelogram(g: Sketch, z1: Point, z2: Point): void {
  const sum: Point = [z1[0] + z2[0], z1[1] + z2[1]];
  g.line(z1, sum, 'red', { width: 1.2, dash: true });
  g.line(z2, sum, 'blue', { width: 1.2, dash: true });
  g.arrow([0, 0], z1);
  g.arrow([0, 0], z2, 'red');
  g.name(z1, 'z₁', 0, 'blue');
  g.name(z2, 'z₂', 180, 'red');
}

const Z = [[1.4, 2.2], [-1.8, 1.2], [0.6, 2.4]] as const; // biome-ignore format: a table

/** Number systems, then a point with its coordinates and its distance. */
const a6complex = stepper('情形', ['数系扩张', '复平面点', '模与辐角', '加法'], {
  i0: 1,
  fig: (stop) => {
    if (stop === 0) return numberSets(4, undefined, ['自然 ℕ', '整数 ℤ', '有理 ℚ', '实数 ℝ', '复数 ℂ']);
    const z = Z[stop - 1]!;
    const written = `${printed(z[0])} + ${z[1]}i`;
    const g = paper([-5, 5], [-0.4, 2.6], {
      names: ['实轴', '虚轴'],
      equal: true,
      foot: [`z = ${written}，模 |z| ${equals(Math.hypot(...z), 2)}`, 'blue'],
    });
    g.name([0, 0], 'O', -45);
    if (stop === 3) parallelogram(g, [1.4, 0.8], [-0.8, 1.6]);
    else g.drop(z, 'xy', 'ochre');
    if (stop === 2) g.angle([0, 0], [1, 0], z, 20, 'ochre', { name: 'θ' });
    g.arrow([0, 0], z, 'blue', { name: stop === 2 && 'ρ' });
    g.dot(z, 'red', { name: stop === 3 ? 'z = z₁ + z₂' : 'z', toward: z[0] < 0 ? 135 : 45 });
  },
  size: [340, 196],
  caption: (stop) =>
    stop === 0
      ? '数系是一层层套起来的：ℕ ⊂ ℤ ⊂ ℚ ⊂ ℝ，最外面再加进虚单位 i 得到 ℂ'
      : '复数就是平面上的点：横坐标是实部，纵坐标是虚部；它同时也是一个从原点出发的向量',
  cells: (stop) => [
    ['看什么', ['嵌套的数集', '点 (a,b)', '长度 ρ 与角 θ', '平行四边形'][stop]!, 13],
    ['要点', ['引入 i，负数才能开方', '实部横、虚部纵', 'ρ=√(a²+b²)', '实部虚部分别相加'][stop]!, 13],
  ],
  note: [
    '$x^2+1=0$ 在实数里没有解，添一个 i，规定 $i^2=-1$，就有解了。原来的实数都还在，虚部是 0。',
    '实数都在横轴上，复数铺满整个平面。同一个 z 有三种看法：点 (a, b)、从原点出发的箭头、长度配上角度。算加减用前两种，算乘除用第三种。',
    '只说长度和角度，也定得出这个点，算乘除就用它们。<b>虚数不分大小</b>：只有它们的模能比。',
    '坐标分别相加，或者拉平行四边形，到的是同一点：(1.4 + 0.8i) + (−0.8 + 1.6i) = 0.6 + 2.4i。',
  ],
});

/** Products turn, sums complete a parallelogram. */
const a6pol = stepper('运算', ['乘 i', '模与圆', '单位圆描迹', '加法'], {
  fig: (stop) => {
    const title = ['乘 i = 逆时针转 90°：z → iz', '模 1.43 固定，辐角一转描出圆', '欧拉公式：e^{iθ} 描出单位圆', '加法 = 平行四边形对角线'][stop]!;
    const [low, high] = [[-0.3, 1.8], [-1.5, 1.5], [-1.1, 1.1], [0, 2.5]][stop]!;
    const g = paper([-3, 3], [low!, high!], { title, equal: true });
    if (stop === 3) {
      parallelogram(g, [1.2, 0.8], [0.4, 1.6]);
      g.arrow([0, 0], [1.6, 2.4], 'ochre', { width: 2.2 });
      g.name([1.6, 2.4], 'z₁+z₂', 0, 'ochre');
      return;
    }
    const z: Point = [[1.6, 1.1], [1.3, 0.6], unitPoint(63)][stop]! as Point;
    const iz: Point = [-z[1], z[0]];
    if (stop) g.circle([0, 0], Math.hypot(...z), stop === 1 ? 'guide' : 'ochre', { width: 1.4, dash: stop === 2 });
    g.angle([0, 0], stop ? [1, 0] : z, stop ? z : iz, stop === 1 ? 38 : 22, 'ochre', { name: stop ? 'θ' : '90°' });
    g.arrow([0, 0], z);
    g.name(z, stop === 2 ? 'cosθ + i sinθ' : 'z', 20, 'blue');
    if (stop === 0) {
      g.arrow([0, 0], iz, 'red');
      g.name(iz, 'iz', 160, 'red');
    }
  }, // biome-ignore format: tables
  caption: [
    '乘以 i 不是“变大变小”，而是把整条向量原地逆转 90 度 —— 这就是虚单位的几何身份',
    '一个复数另一种说法：长度 ρ（模）+ 方向 θ（辐角），与极坐标一模一样',
    '把乘法的“转 + 缩”说到极致，就是欧拉公式：指数函数在复平面上走出一个圆',
    '复数加法与向量加法是同一条规则：实部加实部、虚部加虚部，图上就是拉平行四边形',
  ],
  cells: (stop) => [
    ['几何动作', ['逆时针转 90°', '半径固定', '描出整圆', '拉平行四边形'][stop]!, 13],
    ['代数结果', ['z→iz', '|z| 不变', '$e^{i\\theta}$', '实虚分别加'][stop]!, 13],
  ],
  note: [
    '相乘时，<b>长度相乘，角度相加</b>。i 的长度是 1，角度是 90°，所以乘 i 只转不缩。',
    '长度不变，只改角度，点就走在一个圆上。乘以长度 2、角度 30° 的数，转 30°，还要拉长一倍，就走到圆外去了。',
    '单位圆上的点，长度都是 1。乘上它，只转不缩，转过的角就是 θ。',
    '加法没有乘法那么巧：<b>长度不能直接加</b>，要拉平行四边形。',
  ],
});

/** A pole with a pennant: it shows turning, growing and turning over. */
const FLAG: readonly Point[] = [[1, 0.5], [1, 2.5], [2.5, 2], [1, 1.5]]; // biome-ignore format: four points

/** What is done to each point, in words and in coordinates. */
const MOVES: readonly (readonly [name: string, to: (p: Point) => Point, turned: string, grown: string])[] = [
  ['加 −3 + i', ([x, y]) => [x - 3, y + 1], '没有转', '一样大'],
  ['乘 i', ([x, y]) => [-y, x], '90°', '一样大'],
  ['乘 1 + i', ([x, y]) => [x - y, x + y], '45°', '√2 倍'],
  ['取共轭', ([x, y]) => [x, -y], '上下翻面', '一样大'],
];

/** What adding, multiplying and conjugating do to a whole figure. */
const moves = stepper('动作', range(0, 3), {
  fmt: (stop) => MOVES[stop]![0],
  fig: (stop) => {
    const g = paper([-5, 5], [-2.7, 5], { names: ['实轴', '虚轴'], equal: true });
    const flag = (points: readonly Point[], colour: 'blue' | 'red') => {
      g.fill(points.slice(1), colour, 0.4);
      g.path([...points, points[1]!], colour);
    };
    flag(FLAG, 'blue');
    flag(FLAG.map(MOVES[stop]![1]), 'red');
  },
  size: [340, 224],
  cells: (stop) => [
    ['方向', MOVES[stop]![2], 14],
    ['大小', MOVES[stop]![3], 14],
  ],
  note: [
    '每个点都往左 3、往上 1，整面旗平移过去。',
    '每个点都绕原点转 90°，整面旗跟着转。',
    '1 + i 的长度是 $\\sqrt2$，角度是 45°：旗子绕原点转 45°，同时放大，<b>离原点也远了</b>。',
    '实部不动，虚部变号，整面旗翻到实轴的另一边。',
  ],
});

export const complexPlane = { a6complex, a6pol, moves };
