import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { degrees } from '../kit/num';
import { crossAxes, range, title } from '../kit/plot';
import { polar } from '../kit/shapes';
import { arc, arrow, dot, line, type Point, rect, text } from '../kit/svg';

/** Complex numbers as points and arrows of the plane. */

const O: Point = [150, 104];
/** The end of the arrow for a + bi, with so many units of the picture to 1. */
const place = (a: number, b: number, unit: number, [x, y] = O): Point => [x + unit * a, y - unit * b];

const SETS = [
  ['复数 ℂ', 24, 20, 292, 150], ['实数 ℝ', 38, 32, 230, 120], ['有理 ℚ', 54, 44, 176, 90],
  ['整数 ℤ', 70, 56, 124, 60], ['自然 ℕ', 86, 66, 72, 32],
] as const; // biome-ignore format: a table

const Z = [[1.4, 2.2], [-1.8, 1.2], [0.6, 2.4]] as const; // biome-ignore format: a table

/** Number systems, then a point with its coordinates and its distance. */
const a6complex = stepper({
  lab: '情形',
  vals: range(0, 3),
  i0: 1,
  fmt: oneOf('数系扩张', '复平面点', '模与辐角', '加法'),
  fig: (stop) => {
    if (stop === 0)
      return SETS.map(([name, x, y, w, h], k) => [
        rect(x, y, w, h, k ? C.face : '#FCEFEF', { stroke: k ? C.axis : C.red, round: 8 }),
        text(x + w - 8, y + h - 6, name, k ? C.blueInk : C.red, 'end'),
      ]);
    const [a, b] = Z[stop - 1]!;
    const [x, y] = place(a, b, 30);
    return [
      crossAxes(...O, [40, 300], [24, 168]),
      line(x, y, x, O[1], C.ochre, 1, '3 3'),
      line(x, y, O[0], y, C.ochre, 1, '3 3'),
      arrow(...O, x, y, C.blue, 2),
      dot(x, y, C.red, 3.8),
      text(x + (a < 0 ? -7 : 7), y - 4, 'z', C.red, a < 0 ? 'end' : 'start'),
      text(O[0] + 5, O[1] + 15, 'O'),
      text(300, O[1] + 15, '实轴', C.slate, 'end'),
      text(O[0] - 6, 160, '虚轴', C.slate, 'end'),
      text(24, 188, `z = ${a} + ${b}i，模 |z| = ${Math.hypot(a, b).toFixed(2)}`, C.blueInk),
    ];
  },
  size: [340, 196],
  caption: (stop) =>
    stop === 0
      ? '数系是一层层套起来的：ℕ ⊂ ℤ ⊂ ℚ ⊂ ℝ，最外面再加进虚单位 i 得到 ℂ'
      : '复数就是平面上的点：横坐标是实部，纵坐标是虚部；它同时也是一个从原点出发的向量',
  cells: (stop) => [
    ['看什么', ['嵌套的数集', '点 (a,b)', '长度 ρ 与角 θ', '平行四边形'][stop]!, 13],
    ['要点', ['引入 i 才能开负数方', '实部横、虚部纵', 'ρ=√(a²+b²)', '实部虚部分别相加'][stop]!, 13],
  ],
  note:
    '$x^2+1=0$ 在实数里没有解，添一个 i，规定 $i^2=-1$，就有解了。实数都在横轴上，复数铺满整个平面。' +
    '同一个 z 有三种看法：点 (a, b)、从原点出发的箭头、长度配上角度。算加减用前两种，算乘除用第三种。' +
    '<b>复数不分大小</b>：只有它们的模能比。',
});

/** Products turn, sums complete a parallelogram. */
const a6pol = stepper({
  lab: '运算',
  vals: range(0, 3),
  fmt: oneOf('乘 i', '模与圆', '单位圆描迹', '加法'),
  fig: (stop) => {
    const axes = crossAxes(...O, [40, 300], [32, 176]);
    const name = ([x, y]: Point, label: string, colour: string) =>
      text(x + (x < O[0] ? -7 : 7), y, label, colour, x < O[0] ? 'end' : 'start');
    if (stop === 0) {
      const [z, iz] = [place(1.6, 1.1, 40), place(-1.1, 1.6, 40)];
      const angle = degrees(Math.atan2(1.1, 1.6));
      return [
        title('乘 i = 逆时针转 90°：z → iz'),
        axes,
        arc(...O, 30, angle, angle + 90, C.ochre, 2),
        arrow(...O, ...z, C.blue),
        arrow(...O, ...iz, C.red),
        name(z, 'z', C.blue),
        name(iz, 'iz', C.red),
      ];
    }
    if (stop === 1) {
      const z = place(1.3, 0.6, 44);
      const size = Math.hypot(1.3, 0.6);
      return [
        title(`模 ${size.toFixed(2)} 固定，辐角一转描出圆`),
        axes,
        dot(...O, 'none', 44 * size, { stroke: C.axis, width: 1.2 }),
        arc(...O, 22, 0, degrees(Math.atan2(0.6, 1.3)), C.ochre, 1.6),
        text(184, 102, 'θ', C.ochre),
        arrow(...O, ...z, C.blue),
        name(z, 'z', C.blue),
      ];
    }
    if (stop === 2) {
      const z = polar(...O, 60, 1.1);
      return [
        title('欧拉公式：e^{iθ} 描出单位圆'),
        axes,
        dot(...O, 'none', 60, { stroke: C.ochre, width: 1.6, dash: '4 3' }),
        arc(...O, 20, 0, degrees(1.1), C.ochre, 1.6),
        text(173, 95, 'θ', C.ochre),
        line(...O, ...z, C.blue, 2),
        dot(...z, C.red),
        name(z, 'cosθ + i sinθ', C.red),
      ];
    }
    const [z1, z2, sum] = [place(1.2, 0.8, 30), place(0.4, 1.6, 30), place(1.6, 2.4, 30)];
    return [
      title('加法 = 平行四边形对角线'),
      axes,
      line(...z1, ...sum, C.red, 1.2, '4 3'),
      line(...z2, ...sum, C.blue, 1.2, '4 3'),
      arrow(...O, ...z1, C.blue),
      arrow(...O, ...z2, C.red),
      arrow(...O, ...sum, C.ochre, 2.2),
      name(z1, 'z₁', C.blue),
      text(146, z2[1] + 4, 'z₂', C.red, 'end'),
      name(sum, 'z₁+z₂', C.ochre),
    ];
  },
  caption: (stop) =>
    [
      '乘以 i 不是“变大变小”，而是把整条向量原地逆转 90 度 —— 这就是虚单位的几何身份',
      '一个复数另一种说法：长度 ρ（模）+ 方向 θ（辐角），与极坐标一模一样',
      '把乘法的“转 + 缩”说到极致，就是欧拉公式：指数函数在复平面上走出一个圆',
      '复数加法与向量加法是同一条规则：实部加实部、虚部加虚部，图上就是拉平行四边形',
    ][stop]!,
  cells: (stop) => [
    ['几何动作', ['逆时针转 90°', '半径固定', '描出整圆', '拉平行四边形'][stop]!, 13],
    ['代数结果', ['z→iz', '|z| 不变', '$e^{i\\theta}$', '实虚分别加'][stop]!, 13],
  ],
  note:
    '相乘时，<b>长度相乘，角度相加</b>。i 的长度是 1，角度是 90°，所以乘 i 只转不缩；连乘两次转 180°，正好是 $i^2=-1$。' +
    '乘以长度 2、角度 30° 的数，就是转 30° 再拉长一倍。转动和缩放合成了一次乘法。加法没有这么巧：长度不能直接加，要拉平行四边形。',
});

export const complexPlane = { a6complex, a6pol };
