import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { degrees } from '../kit/num';
import { type Sketch, unitCircle, unitPoint } from '../kit/paper';
import type { Point } from '../kit/svg';

/** Trigonometric formulas, each read off the unit circle. */

const O: Point = [0, 0];
const RIGHT: Point = [1, 0];
const TOP = 1.3;

/** The radius to an angle, and the name of its end. */
function ray(g: Sketch, angle: number, name: string, colour: Colour): Point {
  const end = unitPoint(degrees(angle));
  g.line(O, end, colour);
  g.dot(end, colour, { name, toward: degrees(angle) });
  return end;
}

/** The definition: a point's height, its distance to the side, and their ratio. */
const a7basic = stepper('角', [0.5, 0.9, 1.3, 1.9], {
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const g = unitCircle({
      top: TOP,
      title: `sinα ≈ ${Math.sin(a).toFixed(3)}，cosα ≈ ${Math.cos(a).toFixed(3)}，tanα ≈ ${Math.tan(a).toFixed(2)}`,
      aside: [['红：sinα', 'red'], ['金：cosα', 'ochre'], ['绿：tanα', 'green'], Math.abs(Math.tan(a)) > TOP && '绿线没画完'], // biome-ignore format: one line
    });
    const end: Point = [1, Math.tan(a)];
    g.line(O, end, 'guide', { dash: true });
    g.line(RIGHT, end, 'green', { width: 2.6 });
    const [x, y] = ray(g, a, 'P', 'blue');
    g.line([x, y], [x, 0], 'red', { width: 2.6 });
    g.line(O, [x, 0], 'ochre', { width: 3 });
    g.angle(O, RIGHT, [x, y], 16, 'guide', { name: 'α' });
  },
  size: [340, 180],
  caption: '三个三角函数就是单位圆上那一点的三条线段：纵坐标是 sin、横坐标是 cos、切线上是 tan',
  cells: (a) => [
    ['sin / cos', `${Math.sin(a).toFixed(3)} / ${Math.cos(a).toFixed(3)}`, 15],
    ['tan', Math.tan(a).toFixed(2)],
  ],
  note: (a) =>
    a > Math.PI / 2
      ? 'α 过了直角，金线伸到左边，余弦变负，正切也跟着变负。红线还在 x 轴上面，正弦还是正的。再转 90°，两个坐标就对调，只差一个负号：诱导公式就是这样来的。'
      : `tan 也是 P 的纵坐标除以横坐标。角用弧度写，${a.toFixed(2)} 约是 ${Math.round((a * 180) / Math.PI)}°。P 离原点总是 1，用勾股定理写出来，就是 $\\sin^2\\alpha+\\cos^2\\alpha=1$。`,
});

const MIRRORED = ['α', 'π−α', 'π+α', '2π−α'];

/** Four angles whose points mirror each other. */
const a7ind = stepper('四对称', MIRRORED, {
  fig: (stop) => {
    const g = unitCircle({ title: '四个点关于 x 轴、y 轴、原点两两对称' });
    for (const [k, angle] of [49, 131, 229, 311].entries()) {
      const [x, y] = unitPoint(angle);
      g.drop([x, y], 'x', 'ochre');
      g.dot([x, y], k === stop ? 'red' : 'blue', { name: MIRRORED[k]!, toward: angle });
    }
  },
  size: [340, 180],
  caption: '五组诱导公式其实是四张“对称照”：翻 x 轴、翻 y 轴、过原点、转一圈',
  cells: (stop) => [
    ['sin', ['sinα', 'sinα', '−sinα', '−sinα'][stop]!],
    ['cos', ['cosα', '−cosα', '−cosα', 'cosα'][stop]!],
  ],
  note: [
    '公式不用背：往右拖，看红点翻到哪里。',
    '正弦看高低，余弦看左右：拿红点和 α 那个点比。',
    '穿过原点，两个坐标都变号，正切不变。',
    '翻过 x 轴是 2π−α，也是 −α：cos 不变，sin 变号。口诀里的「符号看象限」，说的就是这四个点。',
  ],
});

const BETA = 0.55;

/** α, then β more. */
const a7sum = stepper('α', [0.5, 0.7, 0.9, 1.1], {
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const g = unitCircle({
      title: `α = ${a.toFixed(2)}，β = ${BETA.toFixed(2)}，α+β = ${(a + BETA).toFixed(2)}`,
      foot: 'cos(α+β) = cosαcosβ − sinαsinβ',
    });
    const first = ray(g, a, 'P₁', 'blue');
    const second = ray(g, a + BETA, 'P₂', 'red');
    g.angle(O, RIGHT, first, 34, 'blue', { name: 'α' });
    g.angle(O, first, second, 34, 'ochre', { width: 2.2, name: 'β' });
  },
  size: [340, 198],
  caption: '和角公式是“在单位圆上再转一段 β”：转完的坐标用两段旋转的乘积展开，就得到公式',
  cells: (a) => [
    ['cos(α+β)', Math.cos(a + BETA).toFixed(3)],
    ['展开式', 'cosαcosβ−sinαsinβ', 12],
  ],
  note: (a) =>
    '先转 α 到 P₁，再接着转 β 到 P₂，P₂ 的横坐标就是 cos(α+β)。换条路也能到 P₂：顺着 OP₁ 走 cosβ，再垂直拐弯走 sinβ。两段路的横坐标是 $\\cos\\alpha\\cos\\beta$ 和 $-\\sin\\alpha\\sin\\beta$，加起来就是公式；读纵坐标，就得 sin(α+β)，两个相除是 tan(α+β)。' +
    `<b>别写成 cosα + cosβ</b>：那是 ${(Math.cos(a) + Math.cos(BETA)).toFixed(3)}，余弦到不了。`,
});

/** β = α in the formula for sums. */
const a7dbl = stepper('α', [0.35, 0.5, 0.62, 0.75], {
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const g = unitCircle({
      title: `α = ${a.toFixed(2)}，2α = ${(2 * a).toFixed(2)}`,
      foot: ['sin2α = 2sinαcosα', 'cos2α = cos²α − sin²α = 1 − 2sin²α'],
    });
    g.angle(O, RIGHT, ray(g, a, 'α', 'blue'), 28, 'blue');
    g.angle(O, RIGHT, ray(g, 2 * a, '2α', 'red'), 36, 'red');
  },
  size: [340, 212],
  caption: '倍角公式就是和角公式里把两个角取成一样：β 换成 α',
  cells: (a) => [
    ['sin2α', Math.sin(2 * a).toFixed(3)],
    ['cos2α', Math.cos(2 * a).toFixed(3)],
  ],
  note: (a) =>
    a > 0.6
      ? '红点不到蓝点的两倍高：$2\\sin\\alpha$ 还要乘公式里那个 cosα。锐角越大，cosα 越小，打的折扣就越大。'
      : '$\\cos2\\alpha=\\cos^2\\alpha-\\sin^2\\alpha$ 还能用 $\\sin^2\\alpha+\\cos^2\\alpha=1$ 换掉一个平方：只想留正弦，写 $1-2\\sin^2\\alpha$；只想留余弦，写 $2\\cos^2\\alpha-1$。',
});

/** The formula for 2α, solved for α. */
const a7half = stepper('α', [0.5, 0.8, 1.1, 1.4], {
  i0: 1,
  fmt: (a) => a.toFixed(2),
  fig: (a) => {
    const g = unitCircle({
      title: `α = ${a.toFixed(2)}，半角 α/2 = ${(a / 2).toFixed(2)}`,
      foot: 'cos α = 1 − 2sin²(α/2)：半角公式带 ±，正负看象限',
    });
    g.angle(O, RIGHT, ray(g, a, 'α', 'blue'), 28, 'blue');
    g.angle(O, RIGHT, ray(g, a / 2, 'α/2', 'red'), 36, 'red');
  },
  size: [340, 198],
  caption: '半角是把倍角公式倒过来解：由 cos2θ 反推 cosθ，于是必然出现 ± —— 正负交给象限判断',
  cells: (a) => [
    ['$\\pm\\sqrt{\\frac{1+\\cos\\alpha}2}$', `±${Math.sqrt((1 + Math.cos(a)) / 2).toFixed(3)}`],
    ['符号', '由 α/2 所在象限定', 12],
  ],
  note: (a) =>
    a > 1
      ? '不开平方，留着 $\\cos^2x=\\frac{1+\\cos2x}2$，就是降幂公式：次数减半，角加倍，以后求积分常用。'
      : '从 $\\cos\\alpha=2\\cos^2\\frac\\alpha2-1$ 里解出 $\\cos\\frac\\alpha2$，要开平方，正负号就丢了。图上的 α/2 在第一象限，取正号。',
});

export const angleFormulas = { a7basic, a7ind, a7sum, a7dbl, a7half };
