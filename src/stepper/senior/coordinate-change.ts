import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import { range, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { arc, arrow, beside, dot, line, type Point, path, type Side, text } from '../kit/svg';

/** The curve stays where it is, the axes move: old ones dashed, new ones blue. */

const [X, Y] = [scale(0, 1, 70, 98), scale(0, 1, 156, 128)];
const frames = (h: number, side: Side) => [
  line(40, Y(0), 312, Y(0), C.gold, 1.4, '4 3'),
  line(X(0), 30, X(0), 176, C.gold, 1.4, '4 3'),
  arrow(40, Y(h), 312, Y(h), C.blue, 1.6),
  arrow(X(h), 176, X(h), 30, C.blue, 1.6),
  text(X(0) - 6, Y(0) + 15, 'O', C.gold, 'end'),
  h > 0 && beside(X(h), Y(h), 'O′', side, C.blue),
];
/** What is added to a letter in a formula: nothing, or a sign and a number. */
const plus = (n: number) => (n === 0 ? '' : n > 0 ? ` + ${n}` : ` − ${-n}`);
const squared = (letter: string, shift: number) => (shift ? `(${letter}${plus(shift)})²` : `${letter}²`);

const p5trans = stepper({
  lab: '平移量',
  vals: range(0, 3),
  i0: 1,
  fmt: (h) => `(${h},${h})`,
  fig: (h) => [
    frames(h, 'below-left'),
    dot(X(3), Y(3), 'none', 42, { stroke: C.slate, width: 2.2 }),
    dot(X(3), Y(3), C.red),
    text(334, 118, `新系原点 O′ = (${h}, ${h})`, C.blue, 'end'),
    text(334, 146, `${squared('x′', h - 3)} + ${squared('y′', h - 3)} = 2.25`, C.blueInk, 'end'),
  ],
  caption: '坐标轴平移 (h,k)：曲线不动、坐标系动 —— 每个点的 x、y 各自减掉 h、k',
  cells: (h) => [
    ['新原点 O′', `(${h}, ${h})`],
    ['代入规则', 'x → x′+h，y → y′+k', 13],
  ],
  note: (h) =>
    (h === 3
      ? '新原点落在圆心上，方程最短，一次项全没了：移轴图的就是这个。'
      : `圆没动，圆心原来读 (3, 3)，从新原点数过去是 (${3 - h}, ${3 - h})。`) +
    '求点的新坐标是减：x′ = x − h；改方程是把 x 换成 x′ + h，是加。<b>两句话说的是同一件事</b>。要是题目说「把图形移过去」，动的是圆，方程里就该是 x − h。',
});

const p6shift = stepper({
  lab: '平移量 h',
  vals: range(0, 3),
  i0: 1,
  fmt: (h) => `(${h},${h})`,
  fig: (h) => [
    text(312, 20, `平移 (h, k) = (${h}, ${h})`, C.blueInk, 'end'),
    frames(h, 'below-right'),
    path(range(-18, 18).map((k): Point => [X(4 + k / 10), Y(1 + (k / 10) ** 2)]), C.slate, 2.2),
    dot(X(4), Y(1), C.red),
    text(X(4) + 8, Y(1) + 15, `旧 (4, 1)`, C.gold),
    text(214, 118, `新 (${4 - h}, ${1 - h})`.replaceAll('-', '−'), C.blue),
  ], // biome-ignore format: a list
  caption: '平移坐标轴不改图形，只改“坐标读数”：同一个顶点，在两套坐标里的数字差一个 (h,k)',
  cells: (h) => [
    ['新原点', `(${h}, ${h})`],
    ['代入', 'x = x′+h，y = y′+k', 13],
  ],
  note: (h) =>
    `抛物线在旧系里是 $y=(x-4)^2+1$，代入 x = x′${plus(h) || ' + 0'}、y = y′${plus(h) || ' + 0'}，得 $y'=${squaredTeX(h - 4)}${plus(1 - h).replace('−', '-')}$。` +
    '化简二次方程时，椭圆和双曲线有中心，先移轴去掉一次项，再转轴去掉 xy 项，算得最少；<b>抛物线没有中心，要先转</b>。',
});
function squaredTeX(shift: number): string {
  return squared("x'", shift).replace('−', '-').replace('²', '^2');
}

const p6rot = stepper({
  lab: '转角',
  vals: [15, 30, 45, 60, 75],
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const O: Point = [112, 104];
    const t = radians(angle);
    const P: Point = [O[0] + 1.6 * 46, O[1] - 1.1 * 46];
    const [x, y] = turned(angle);
    const [onX, onY] = [polar(...O, 46 * x, t), polar(...O, 46 * y, t + Math.PI / 2)];
    const along = (turn: number) => [...polar(...O, -68, turn), ...polar(...O, 86, turn)] as const;
    const tip = polar(...O, 90, t);
    return [
      line(20, O[1], 216, O[1], C.gold, 1.4, '4 3'),
      line(O[0], 12, O[0], 174, C.gold, 1.4, '4 3'),
      line(...along(t), C.blue, 1.8),
      line(...polar(...O, -68, t + Math.PI / 2), ...polar(...O, 82, t + Math.PI / 2), C.blue, 1.8),
      text(tip[0] + 4, tip[1] + (angle === 30 ? 10 : 4), 'x′', C.blue),
      arc(...O, 24, 0, angle, C.ochre, 1.8),
      line(...P, ...onX, C.red, 1.4, '3 3'),
      line(...P, ...onY, C.red, 1.4, '3 3'),
      dot(...P, C.red),
      text(P[0] + 8, P[1] - 2, 'P', C.red),
      text(336, 122, '旧 (1.60, 1.10)', C.gold, 'end'),
      text(336, 142, `x′ = ${x.toFixed(2)}`, C.blue, 'end'),
      text(336, 160, `y′ = ${y.toFixed(2)}`, C.blue, 'end'),
    ];
  },
  caption: '旋转公式有两组，符号不同：轴转了 θ，点在新系里的读数就按 θ 顺时针“回退”一次',
  cells: (angle) => [
    ['转角 θ', `${angle}°`],
    ['求角', 'cot2θ=(A−C)/B', 13],
  ],
  note:
    "P 没动，从它向两条新轴作垂线，读出来就是新坐标：$x'=x\\cos\\theta+y\\sin\\theta$，$y'=-x\\sin\\theta+y\\cos\\theta$。改方程要反过来，用 $x=x'\\cos\\theta-y'\\sin\\theta$，$y=x'\\sin\\theta+y'\\cos\\theta$。" +
    '<b>记混了就试一个点</b>：θ = 90° 时，旧 (1, 0) 该读成 (0, −1)。转对了角，xy 项就没了：$xy=1$ 里 A = C，cot 2θ = 0，θ = 45°。',
});
/** The new coordinates of the point that was (1.6, 1.1). */
function turned(angle: number): Point {
  const t = radians(angle);
  return [1.6 * Math.cos(t) + 1.1 * Math.sin(t), 1.1 * Math.cos(t) - 1.6 * Math.sin(t)];
}

export const coordinateChange = { p5trans, p6shift, p6rot };
