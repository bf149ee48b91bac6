import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, range, rule, scale } from '../kit/plot';
import { beside, dot, ellipse, line, type Point, path, poly, rect, text } from '../kit/svg';

/** What a figure of a conic is good for: each stop reads something else off it. */

const x9cello = stepper({
  lab: '读哪儿',
  vals: range(0, 2),
  fmt: oneOf('a、b、c 三角形', '顶点与范围', '离心率'),
  fig: (stop) => {
    const [x, y, a] = [170, 120, 104];
    const b = [66, 54, 38][stop]!;
    const c = Math.sqrt(a * a - b * b);
    const curve = [
      ellipse(x, y, a, b, '#F4F9FE', { stroke: C.blue, width: 2 }),
      crossAxes(x, y, [36, 306], [50, 190]),
    ];
    if (stop === 0)
      return [
        rule('a² = b² + c²：半长轴、半短轴、半焦距', '图上那个直角三角形就是这三条边'),
        curve,
        poly([[x, y], [x + c, y], [x, y - b]], '#FBE9E8', { stroke: C.red, width: 1.8 }),
        dot(x - c, y, C.red, 3),
        dot(x + c, y, C.red, 3),
        text(x - c, y + 16, 'F₁', C.red, 'middle'),
        text(x + c, y + 16, 'F₂', C.red, 'middle'),
        text(x + c / 2, y + 16, 'c', C.red, 'middle'),
        text(x - 6, y - b / 2 + 4, 'b', C.red, 'end'),
        text(x + c / 2 + 6, y - b / 2 - 2, 'a', C.red),
      ]; // biome-ignore format: a list of points
    if (stop === 1)
      return [
        rule('范围：|x| ≤ a、|y| ≤ b', '四个顶点 + 关于两轴对称 + 关于原点中心对称'),
        curve,
        rect(x - a, y - b, 2 * a, 2 * b, 'none', { stroke: C.ochre, dash: '4 3' }),
        [[x - a, y], [x + a, y], [x, y - b], [x, y + b]].map(([px, py]) => dot(px!, py!, C.red)),
        text(x - a - 6, y - 4, '(−a,0)', C.red, 'end'),
        text(x + a + 6, y - 4, '(a,0)', C.red),
        text(x + 6, y - b - 5, '(0,b)', C.red),
        text(x + 6, y + b + 15, '(0,−b)', C.red),
      ]; // biome-ignore format: a list of points
    return [
      rule('离心率 e = c / a：越接近 1 越扁', 'e = 0 是圆，e → 1 快压成一条线段'),
      ellipse(x, y, a, 66, 'none', { stroke: C.axis, width: 1.4, dash: '4 3' }),
      curve,
      line(x, y, x + a, y, C.ochre, 2),
      line(x, y, x + c, y, C.red, 3.4),
      dot(x + c, y, C.red),
      text(x + c / 2, y + 16, 'c', C.red, 'middle'),
      text(x + a + 6, y - 4, 'a', C.ochre),
      text(x + 6, y - 44, 'e = 0.77'),
      text(x + 6, y - 20, `e = ${(c / a).toFixed(2)}`, C.blueInk),
    ];
  },
  size: [340, 196],
  caption: '椭圆：a、b、c 一个三角形，|x|≤a 一个框',
  cells: (stop) => [
    ['关系', ['a² = b² + c²', '|x| ≤ a，|y| ≤ b', 'e = c/a ∈ (0,1)'][stop]!, 13],
    ['看图', ['长轴 2a、短轴 2b、焦距 2c', '四个顶点对称', 'e 越大越扁'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '短轴端点到两个焦点一样远，加起来是 2a，所以每段正好是 a：斜边是 a，不是 b。$\\frac{x^2}{25}+\\frac{y^2}{9}=1$ 里 $c^2=25-9$，$c=4$。<b>双曲线才是 $c^2=a^2+b^2$</b>。',
      '$\\frac{x^2}{a^2}$ 和 $\\frac{y^2}{b^2}$ 都不是负数，加起来才 1，所以各自不超过 1：曲线出不了这个框。求椭圆上 x 的最大值，不用解方程，就是 a。',
      '两个椭圆的 a 一样长，焦点离中心越远，就越扁。e 是个比值，只管形状：<b>放大十倍，e 不变</b>。',
    ][stop]!,
});

const x9cparb = stepper({
  lab: '读哪儿',
  vals: range(0, 2),
  fmt: oneOf('定义', '通径', '焦点弦'),
  fig: (stop) => {
    /** The parabola v² = 2pu, u to the right of the vertex and v above it. */
    const [V, p]: [Point, number] = [[140, 120], 45];
    const at = (v: number): Point => [V[0] + v ** 2 / (2 * p), V[1] - v];
    const F: Point = [V[0] + p / 2, V[1]];
    const directrix = V[0] - p / 2;
    const toDirectrix = (v: number, colour: string) => line(...at(v), directrix, V[1] - v, colour, 1.8);
    return [
      line(70, V[1], 300, V[1], C.cross, 1.2),
      line(directrix, 52, directrix, 190, C.ochre, 1.4, '4 3'),
      text(directrix - 6, 64, '准线', C.ochre, 'end'),
      path(range(-68, 68).map(at), C.blue, 2),
      stop === 0 && [
        rule('定义：|PF| 恒等于 P 到准线的距离', '两条绿线一样长 —— 这就是它的方程由来'),
        line(...at(56), ...F, C.green, 1.8),
        toDirectrix(56, C.green),
        dot(...at(56), C.green),
        beside(...at(56), 'P', 'below-right', C.green),
      ],
      stop === 1 && [
        rule('过焦点垂直于对称轴的弦叫通径', 'p 定了，开口大小和通径长度一起定'),
        line(...at(p), ...at(-p), C.red, 2),
        text(F[0] + 8, 104, '通径 = 2p', C.red),
      ],
      stop === 2 && [
        rule('过焦点的弦：两端到准线的距离之和', '用“到焦点 = 到准线”直接加，比联立快得多'),
        line(...at(66), ...at((-p * p) / 66), C.green, 2),
        toDirectrix(66, C.red),
        toDirectrix((-p * p) / 66, C.red),
        dot(...at(66), C.green),
        dot(...at((-p * p) / 66), C.green),
        text(214, 96, '|AB| = x₁ + x₂ + p', C.red),
        beside(...at(66), 'A', 'below-right', C.green),
        beside(...at((-p * p) / 66), 'B', 'below-left', C.green),
      ],
      dot(...F, C.red),
      beside(...F, 'F', 'below-right', C.red),
    ];
  },
  size: [340, 196],
  caption: '抛物线只有一个参数 p：焦点、准线、通径由它定',
  cells: (stop) => [
    ['要点', ['|PF| = 到准线距离', '过焦点垂直于轴，长 2p', '长 = x₁ + x₂ + p'][stop]!, 13],
    ['用途', ['最快写出方程', '判开口大小', '避免联立'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '焦点在 $(\\frac p2,0)$，准线是 $x=-\\frac p2$，顶点正在中间。P 的横坐标是 x，它到焦点的距离就是 $x+\\frac p2$，<b>不用开根号</b>。',
      '在 $y^2=2px$ 里代入 $x=\\frac p2$，得 $y=\\pm p$，所以通径长 2p。$y^2=8x$：$2p=8$，焦点在 $(2,0)$，不在 $(4,0)$。',
      '两端到焦点的距离，换成两条红线：$(x_1+\\frac p2)+(x_2+\\frac p2)=x_1+x_2+p$。<b>弦要过焦点才行</b>，不过焦点的弦还得联立。',
    ][stop]!,
});

const x9cshif = stepper({
  lab: '看什么',
  vals: range(0, 2),
  fmt: oneOf('坐标关系', '曲线不动', '两种化简'),
  fig: (stop) => {
    /** Old coordinates; the new origin lies at (3, 2). */
    const [x, y] = [scale(0, 1, 90, 114), scale(0, 1, 164, 140)];
    const [h, k] = [3, 2];
    return [
      stop === 1 && ellipse(x(h), y(k), 46, 26, '#F4F9FE', { stroke: C.blue, width: 2 }),
      stop === 2 && dot(x(h), y(k), '#F4F9FE', 48, { stroke: C.blue, width: 2 }),
      crossAxes(x(0), y(0), [36, 304], [52, 190]),
      line(104, y(k), 304, y(k), C.blue),
      line(x(h), 52, x(h), 190, C.blue),
      path([[x(0), y(0)], [x(0), y(k)], [x(h), y(k)]], C.ochre, 1.8, '4 3'),
      text(x(0) - 6, y(k / 2) + 4, 'k', C.ochre, 'end'),
      text(x(0.6), y(k) - 6, 'h', C.ochre, 'middle'),
      beside(x(0), y(0), 'O', 'below-left'),
      dot(x(h), y(k), C.ochre, 3),
      beside(x(h), y(k), 'O′', 'below-right', C.blueInk),
      stop === 0 && [
        rule('新坐标 = 旧坐标 − 新原点', 'x′ = x − h，y′ = y − k：原点挪了，数的零点也挪'),
        line(x(7), y(4), x(7), y(0), C.red, 1.2, '3 3'),
        line(x(h), y(k), x(7), y(k), C.red, 2.4),
        dot(x(7), y(4), C.red),
        beside(x(7), y(4), 'P', 'above-right', C.red),
        text(x(5), y(k) - 6, 'x′', C.red, 'middle'),
        text(x(7), y(0) + 16, 'x = h + x′', C.red, 'middle'),
      ],
      stop === 1 && rule('曲线不动，只换坐标系，方程就变简单', '新系里没了一次项，中心正好落在新原点上'),
      stop === 2 && [
        rule('化简两条路：配方找中心，或待定 h、k 消一次项', '两种方法的答案必须一样，可以互相验算'),
        text(222, 84, 'x′² + y′² = 4', C.blueInk),
      ],
    ];
  },
  size: [340, 196],
  caption: '移轴＝把零点挪到中心，曲线一点没动',
  cells: (stop) => [
    ['要点', ['x′ = x − h，y′ = y − k', '只换尺子，不动图形', '配方 或 待定 h、k'][stop]!, 13],
    ['效果', ['原点挪到 (h,k)', '方程里一次项消失', '中心落在新原点'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '图上新原点在 (3, 2)，P 原来是 (7, 4)，从新原点数过去就只剩 (4, 2)：<b>减去新原点，不是加上</b>。要写回旧坐标，才用加。',
      '椭圆还在原地，是量它的尺子挪了。中心在新原点，左右、上下都对称，换成 −x′、−y′ 方程不变，所以留不下一次项。',
      '圆 $x^2+y^2-6x-4y+9=0$ 配方，得 $(x-3)^2+(y-2)^2=4$，新原点取 (3, 2)。另一条路：代入 $x=x\'+h$，$y=y\'+k$，一次项是 $(2h-6)x\'+(2k-4)y\'$，令它们为 0，也得 (3, 2)。',
    ][stop]!,
}); // biome-ignore format: a list of points

export const conicReadings = { x9cello, x9cparb, x9cshif };
