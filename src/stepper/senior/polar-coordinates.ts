import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { crossAxes, range, title } from '../kit/plot';
import { polar } from '../kit/shapes';
import { arc, beside, dot, line, type Point, path, text } from '../kit/svg';

/** A point by its distance from the pole and its direction. */

/** Rings and rays about a pole. */
const net = (x: number, y: number, rings: readonly number[], reach: number) => [
  range(0, 11).map((k) => line(x, y, ...polar(x, y, reach, radians(30 * k)), '#E3EAF3')),
  rings.map((r) => dot(x, y, 'none', r, { stroke: '#D5E0EC', width: 1 })),
];

const x8pol = stepper<readonly [number, number]>({
  lab: '取点',
  vals: [[0.55, 30], [1.05, 105], [1.35, 205], [0.82, 300]],
  fmt: ([r, angle]) => `(${r}, ${angle}°)`,
  fig: ([r, angle]) => {
    const O: Point = [120, 90];
    const P = polar(...O, 54 * r, radians(angle));
    return [
      net(...O, [27, 54, 81], 84),
      line(...O, 210, O[1], C.grey, 1.6),
      text(216, O[1] + 4, '极轴', C.grey),
      arc(...O, 20, 0, angle, C.ochre, 2),
      line(...O, ...P, C.blue, 2.2),
      dot(...O, C.grey, 3),
      dot(...P, C.red, 4.4),
      text(216, 30, '(ρ, θ) =', C.red),
      text(216, 48, `(${r}, ${angle}°)`, C.red),
    ];
  },
  caption: '极坐标只认两件事：离极点多远（ρ）、从极轴转了多少（θ）',
  cells: ([r, angle]) => [
    ['ρ', r],
    ['θ', `${angle}°`],
  ],
  note: ([r, angle]) =>
    `先从极轴逆时针转 ${angle}°，再朝那个方向走 ${r}。直角坐标一个点一个名字，这里却有无数个：转到 ${angle + 360}° 再走 ${r}，还是它；` +
    `转到 ${angle + 180}°、倒着走，记作 (−${r}, ${angle + 180}°)，也是它。<b>比两个点之前，先把 θ 化到同一圈里</b>。极点更特别：ρ = 0，θ 写多少都行。`,
}); // biome-ignore format: a list of points

const x8pc = stepper<readonly [number, number]>({
  lab: '取点',
  vals: [[0.95, 40], [1.25, 120], [0.72, 255]],
  fmt: ([r, angle]) => `(${r}, ${angle}°)`,
  fig: ([r, angle]) => {
    const O: Point = [110, 104];
    const P = polar(...O, 62 * r, radians(angle));
    const [x, y] = [r * Math.cos(radians(angle)), r * Math.sin(radians(angle))];
    return [
      crossAxes(...O, [30, 190], [24, 172]),
      line(...O, P[0], O[1], C.gold, 3),
      line(...O, O[0], P[1], C.red, 3),
      line(...P, P[0], O[1], C.gold, 1.4, '3 3'),
      line(...P, O[0], P[1], C.red, 1.4, '3 3'),
      line(...O, ...P, C.blue, 2.2),
      arc(...O, 16, 0, angle, C.ochre, 1.6),
      dot(...P, C.blue, 4.2),
      beside(...P, 'P', angle > 180 ? 'below-left' : angle > 90 ? 'above-left' : 'above-right', C.blue),
      text(204, 70, `x = ρ cos θ = ${x.toFixed(2)}`, C.gold),
      text(204, 94, `y = ρ sin θ = ${y.toFixed(2)}`, C.red),
      text(204, 118, `x² + y² = ${(r * r).toFixed(2)}`, C.blue),
    ];
  },
  caption: '互化只有两条：投影出 x、y，反解出 ρ、θ',
  cells: ([r, angle]) => [
    ['x = ρcosθ', (r * Math.cos(radians(angle))).toFixed(2)],
    ['y = ρsinθ', (r * Math.sin(radians(angle))).toFixed(2)],
  ],
  note: (_, stop) =>
    [
      'P 在第一象限，来回都顺：$\\rho=\\sqrt{x^2+y^2}$，$\\tan\\theta=\\frac yx$，计算器给的角就能用。方程里有 $x^2+y^2$，就换成 $\\rho^2$，常常一下子变短。',
      'x 是负的。倒过来求 θ，计算器由 tan θ = −1.73 给出 −60°，那是第四象限。<b>先看 x、y 的正负定象限</b>，再加 180°，得 120°。',
      'x、y 都是负的，$\\frac yx$ 却是正的，计算器给 75°，正好指向对面。加 180° 才是 255°。只看 tan，第三象限的点全会跑到第一象限去。',
    ][stop]!,
}); // biome-ignore format: a list of points

const CURVES = [
  { equation: 'ρ = 1.2', shape: '以极点为心的圆' },
  { equation: 'ρ cos θ = 0.9', shape: '不过极点的直线' },
  { equation: 'ρ = 0.12 θ', shape: '等速螺线' },
];

const x8poleq = stepper({
  lab: '曲线',
  vals: range(0, 2),
  i0: 2,
  fmt: oneOf('圆 ρ=1.2', '直线 ρ=a secθ', '螺线 ρ=a θ'),
  fig: (stop) => {
    const O: Point = [130, 96];
    const P = polar(...O, 50 * (stop ? 0.9 / Math.cos(0.6) : 1.2), 0.6);
    return [
      title(CURVES[stop]!.equation),
      net(...O, [30, 60], 76),
      stop === 0 && dot(...O, 'none', 60, { stroke: C.blue, width: 2.2 }),
      stop === 1 && [line(O[0] + 45, 30, O[0] + 45, 172, C.blue, 2.2), line(...O, O[0] + 45, O[1], C.ochre, 2.4), text(O[0] + 64, O[1] + 16, '0.9', C.ochre)],
      stop < 2 && [line(...O, ...P, C.red, 1.8), dot(...P, C.red), text(P[0] + 6, P[1] - 6, 'ρ', C.red)],
      stop === 2 && path(range(0, 320).map((k) => polar(...O, (50 * 0.12 * k * Math.PI) / 80, (k * Math.PI) / 80)), C.blue, 2.2),
      dot(...O, C.grey, 3),
    ];
  }, // biome-ignore format: a list of curves
  caption: '同一个极点：ρ 是常数画圆，θ 是常数画射线，ρ 与 θ 同增就是螺线',
  cells: (stop) => [
    ['方程', CURVES[stop]!.equation, 12],
    ['形状', CURVES[stop]!.shape, 12],
  ],
  note: (stop) =>
    [
      '转到哪个方向，离极点都是 1.2，所以是圆，方程里连 θ 都不用写。直角坐标里它是 $x^2+y^2=1.44$。<b>圆心不在极点就没这么短</b>：$\\rho=2\\cos\\theta$ 也是圆，圆心在 (1, 0)。',
      'ρ cos θ 就是 x，所以它是竖线 x = 0.9。方向越靠近 90°，要走得越远才碰到这条线。写成 $\\rho=\\dfrac{0.9}{\\cos\\theta}$ 也行。',
      '每多转一圈，ρ 都加 $0.12\\times2\\pi\\approx0.75$，所以圈和圈一样宽，像一盘蚊香。<b>θ 要用弧度</b>，写成度，圈会大上几十倍。',
    ][stop]!,
});

const spiral = (t: number) => 26 + 20 * t;

const p5polar = stepper({
  lab: 'θ',
  vals: [0, 0.6, 1.2, 1.8, 2.4, 3, 3.6],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const O: Point = [150, 106];
    const P = polar(...O, spiral(t), t);
    return [
      title(`ρ = ${spiral(t).toFixed(1)}`),
      crossAxes(...O, [40, 300], [32, 174]),
      path(range(0, 60).map((k) => polar(...O, spiral(0.06 * k), 0.06 * k)), C.gold, 1.8, '5 3'),
      arc(...O, 18, 0, (t * 180) / Math.PI, C.red, 1.8),
      line(...O, ...P, C.blue, 2.2),
      dot(...P, C.blue),
      text(232, 98, `θ = ${t.toFixed(1)}`, C.red),
      text(232, 134, 'ρ = 26 + 20θ', C.gold),
    ];
  }, // biome-ignore format: a list
  caption: '极坐标用一个长度 ρ 和一个角 θ 定位：θ 每多转一点，ρ 就多长同样一截，画出来是螺线',
  cells: (t) => [
    ['θ', t.toFixed(1)],
    ['ρ', spiral(t).toFixed(1)],
    ['直角坐标', `(${(spiral(t) * Math.cos(t)).toFixed(1)}, ${(spiral(t) * Math.sin(t)).toFixed(1)})`, 13],
  ],
  note:
    '红弧是转过的角，蓝线是走出去的长度，两个数就定住一点。滑块每格 θ 加 0.6，ρ 都加 12，加得一样多，所以叫等速螺线。' +
    'θ 是弧度：3.0 还不到半圈，半圈是 3.14。换成直角坐标，用 x = ρ cos θ、y = ρ sin θ；<b>这条螺线用 x、y 写，几乎写不出来</b>。',
});

export const polarCoordinates = { x8pol, x8pc, x8poleq, p5polar };
