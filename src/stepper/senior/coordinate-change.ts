import { stepper } from '../kit/model';
import { equals } from '../kit/num';
import { type PaperOptions, paper, type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The curve stays where it is, the axes move: old ones dashed, new ones blue. */

function frames(h: number, options: PaperOptions): Sketch {
  const g = paper([-1, 9], [-0.8, 4.6], { axes: '', equal: true, ...options });
  g.level(0, 'gold', { width: 1.4 });
  g.upright(0, 'gold', { width: 1.4 });
  g.arrow([-1, h], [9, h], 'blue', { width: 1.6 });
  g.arrow([h, -0.8], [h, 4.6], 'blue', { width: 1.6 });
  g.name([0, 0], 'O', -135, 'gold');
  if (h) g.name([h, h], 'O′', -30, 'blue');
  return g;
}

/** What is added to a letter in a formula: nothing, or a sign and a number. */
const plus = (n: number) => (n === 0 ? '' : n > 0 ? ` + ${n}` : ` − ${-n}`);
const squared = (letter: string, shift: number) => (shift ? `(${letter}${plus(shift)})²` : `${letter}²`);

const p5trans = stepper('平移量', range(0, 3), {
  i0: 1,
  fmt: (h) => `(${h},${h})`,
  fig: (h) => {
    const g = frames(h, {
      title: [
        `新系原点 O′ = (${h}, ${h})　同一条曲线，方程${h ? '变了' : '还没变'}`,
        `${squared('x′', h - 3)} + ${squared('y′', h - 3)} = 2.25`,
      ],
    });
    g.circle([3, 3], 1.5, 'ink');
    g.dot([3, 3], 'red');
  },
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

const p6shift = stepper('平移量 h', range(0, 3), {
  i0: 1,
  fmt: (h) => `(${h},${h})`,
  fig: (h) => {
    const now = `新 (${4 - h}, ${1 - h})`;
    const g = frames(h, {
      title: [`平移 (h, k) = (${h}, ${h})：曲线不动，坐标轴${h ? '搬走' : '还没搬'}`, '旧方程里把 x 换成 x′+h、y 换成 y′+k，才是新方程'],
      aside: [['旧 (4, 1)', 'gold'], [now, 'blue']],
    });
    g.curve((x) => (x - 4) ** 2 + 1, 'ink');
    g.dot([4, 1], 'red');
  }, // biome-ignore format: a list
  caption: '平移坐标轴不改图形，只改“坐标读数”：同一个顶点，在两套坐标里的数字差一个 (h,k)',
  cells: (h) => [
    ['新原点', `(${h}, ${h})`],
    ['代入', 'x = x′+h，y = y′+k', 13],
  ],
  note: (h) =>
    `抛物线在旧系里是 $y=(x-4)^2+1$，代入 x = x′${plus(h) || ' + 0'}、y = y′${plus(h) || ' + 0'}，得 $y'=${squaredTeX(h - 4)}${plus(1 - h).replace('−', '-')}$。` +
    '化简带 xy 项的二次方程时，椭圆和双曲线有中心，先移轴去掉一次项，再转轴去掉 xy 项，算得最少；<b>抛物线没有中心，要先转</b>。',
});
function squaredTeX(shift: number): string {
  return squared("x'", shift).replace('−', '-').replace('²', '^2');
}

const p6rot = stepper('转角', [15, 30, 45, 60, 75], {
  i0: 2,
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    const [x, y] = turned(angle);
    const P = [1.6, 1.1] as const;
    const g = sketch([-2, 2.2], [-1.5, 1.9], {
      title: [`转 ${angle}°：同一个 P，两套坐标读两个数`, `x′ = x cosθ + y sinθ ${equals(x, 2)}　y′ ${equals(y, 2)}`],
      aside: [['旧 (1.60, 1.10)', 'gold']],
    });
    g.level(0, 'gold', { width: 1.4 });
    g.upright(0, 'gold', { width: 1.4 });
    g.line(unitPoint(angle, -1.5), unitPoint(angle, 2), 'blue');
    g.line(unitPoint(angle + 90, -1.5), unitPoint(angle + 90, 1.8), 'blue');
    g.name(unitPoint(angle, 2), 'x′', angle, 'blue');
    g.name(unitPoint(angle + 90, 1.8), 'y′', angle + 90, 'blue');
    g.angle([0, 0], [1, 0], unitPoint(angle), 24, 'ochre');
    g.line(P, unitPoint(angle, x), 'red', { width: 1.4, dash: true });
    g.line(P, unitPoint(angle + 90, y), 'red', { width: 1.4, dash: true });
    g.dot(P, 'red', { name: 'P', toward: 0 });
  }, // biome-ignore format: a list of words
  caption: '旋转公式有两组，符号不同：轴转了 θ，点在新系里的读数就按 θ 顺时针“回退”一次',
  cells: (angle) => [
    ['转角 θ', `${angle}°`],
    ['求角', 'cot2θ=(A−C)/B', 13],
  ],
  note: (angle) =>
    "P 没动，从它向两条新轴作垂线，读出来就是新坐标：$x'=x\\cos\\theta+y\\sin\\theta$，$y'=-x\\sin\\theta+y\\cos\\theta$。改方程要反过来，用 $x=x'\\cos\\theta-y'\\sin\\theta$，$y=x'\\sin\\theta+y'\\cos\\theta$；把 θ 换成 −θ，一套就变成另一套。" +
    '<b>记混了就试一个点</b>：θ = 90° 时，旧 (1, 0) 该读成 (0, −1)。' +
    (angle < 45 ? '' : '转对了角，xy 项就没了：$xy=1$ 里 A = C，cot 2θ = 0，θ = 45°。'),
});
/** The new coordinates of the point that was (1.6, 1.1). */
function turned(angle: number): Point {
  const [cos, sin] = unitPoint(angle);
  return [1.6 * cos + 1.1 * sin, 1.1 * cos - 1.6 * sin];
}

export const coordinateChange = { p5trans, p6shift, p6rot };
