import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { degrees, equals, fixed, radians } from '../kit/num';
import { type PaperOptions, paper, type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import { dot, line } from '../kit/svg';

/** A point by its distance from the pole and its direction. */

/** Rings and rays about a pole; names may stand on them. */
function net(options: PaperOptions): Sketch {
  const g = sketch([-2, 2.2], [-1.5, 1.5], options);
  for (const k of range(0, 11)) g.add(line(...g.at([0, 0]), ...g.at(unitPoint(30 * k, 1.5)), C.grid));
  const unit = g.X(1) - g.X(0);
  for (const r of [0.5, 1, 1.5]) g.add(dot(...g.at([0, 0]), 'none', r * unit, { stroke: C.grid, width: 1 }));
  return g;
}

const x8pol = stepper<readonly [number, number]>('取点', [[0.55, 30], [1.05, 105], [1.35, 205], [0.82, 300]], {
  fmt: ([r, angle]) => `(${r}, ${angle}°)`,
  fig: ([r, angle]) => {
    const g = net({ aside: [['(ρ, θ) =', 'red'], [`(${r}, ${angle}°)`, 'red']] });
    g.line([0, 0], [1.7, 0], 'grey', { width: 1.6 });
    g.name([1.7, 0], '极轴', 0, 'grey');
    g.angle([0, 0], [1, 0], unitPoint(angle), 20, 'ochre');
    g.line([0, 0], unitPoint(angle, r), 'blue', { width: 2.2 });
    g.dot([0, 0], 'grey', { r: 3 });
    g.dot(unitPoint(angle, r), 'red', { r: 4.4 });
  }, // biome-ignore format: a list of words
  caption: '极坐标只认两件事：离极点多远（ρ）、从极轴转了多少（θ）',
  cells: ([r, angle]) => [
    ['ρ', r],
    ['θ', `${angle}°`],
  ],
  note: ([r, angle]) =>
    `先从极轴逆时针转 ${angle}°，再朝那个方向走 ${r}。直角坐标一个点一个名字，这里却有无数个：转到 ${angle + 360}° 再走 ${r}，还是它；` +
    `转到 ${angle + 180}°、倒着走，记作 (−${r}, ${angle + 180}°)，也是它。<b>比两个点之前，先把 ρ 化成正的，再把 θ 化到同一圈里</b>。极点更特别：ρ = 0，θ 写多少都行。`,
}); // biome-ignore format: a list of points

const x8pc = stepper<readonly [number, number]>('取点', [[0.95, 40], [1.25, 120], [0.72, 255]], {
  fmt: ([r, angle]) => `(${r}, ${angle}°)`,
  fig: ([r, angle]) => {
    const [x, y] = unitPoint(angle, r);
    const g = paper([-1.1, 1.1], [-0.9, 1.2], {
      equal: true,
      aside: [
        [`x = ρ cos θ ${equals(x, 2)}`, 'gold'],
        [`y = ρ sin θ ${equals(y, 2)}`, 'red'],
      ],
      foot: [`ρ² = x² + y² ${equals(r * r, 2)}`, 'blue'],
    });
    g.line([0, 0], [x, 0], 'gold', { width: 3 });
    g.line([0, 0], [0, y], 'red', { width: 3 });
    g.drop([x, y], 'x', 'gold');
    g.drop([x, y], 'y', 'red');
    g.line([0, 0], [x, y], 'blue', { width: 2.2 });
    g.angle([0, 0], [1, 0], [x, y], 16, 'ochre');
    g.dot([x, y], 'blue', { r: 4.2, name: 'P', toward: angle });
  },
  caption: '互化只有两条：投影出 x、y，反解出 ρ、θ',
  cells: ([r, angle]) => [
    ['x = ρcosθ', fixed(r * Math.cos(radians(angle)), 2)],
    ['y = ρsinθ', fixed(r * Math.sin(radians(angle)), 2)],
  ],
  note: [
      'P 在第一象限，来回都顺：$\\rho=\\sqrt{x^2+y^2}$，$\\tan\\theta=\\frac yx$，计算器给的角就能用。方程里有 $x^2+y^2$，就换成 $\\rho^2$，常常一下子变短。',
      'x 是负的。倒过来求 θ，计算器由 tan θ ≈ −1.73 给出 −60°，那是第四象限。<b>先看 x、y 的正负定象限</b>，再加 180°，得 120°。',
      'x、y 都是负的，$\\frac yx$ 却是正的，计算器给 75°，正好指向对面。加 180° 才是 255°。只看 tan，第三象限的点全会跑到第一象限去。',
    ],
}); // biome-ignore format: a list of points

const CURVES = [
  { equation: 'ρ = 1.2', shape: '以极点为心的圆' },
  { equation: 'ρ cos θ = 0.9', also: '  即 ρ = 0.9 sec θ', shape: '不过极点的直线' },
  { equation: 'ρ = 0.12 θ', also: '  （等速螺线）', shape: '等速螺线' },
];

const x8poleq = stepper('曲线', ['圆 ρ=1.2', '直线 ρ=a secθ', '螺线 ρ=a θ'], {
  i0: 2,
  fig: (stop) => {
    const foot = ['红线长 ρ', '红线长 ρ，黄线长 0.9', '从极点出发，转了两圈'][stop];
    const { equation, also = '' } = CURVES[stop]!;
    const g = net({ title: equation + also, foot });
    if (stop === 0) g.circle([0, 0], 1.2);
    if (stop === 1) {
      g.line([0.9, -1.5], [0.9, 1.5], 'blue', { width: 2.2 });
      g.line([0, 0], [0.9, 0], 'ochre', { width: 2.4 });
    }
    if (stop === 2) g.trace((t) => unitPoint(degrees(t), 0.12 * t), [0, 4 * Math.PI], 'blue', { width: 2.2 });
    else {
      const P = unitPoint(35, stop ? 0.9 / Math.cos(radians(35)) : 1.2);
      g.line([0, 0], P, 'red', { width: 1.8 });
      g.dot(P, 'red');
    }
    g.dot([0, 0], 'grey', { r: 3 });
  },
  caption: '同一个极点：ρ 是常数画圆，θ 是常数（ρ ≥ 0）画射线，ρ 与 θ 同增就是螺线',
  cells: (stop) => [
    ['方程', CURVES[stop]!.equation, 12],
    ['形状', CURVES[stop]!.shape, 12],
  ],
  note: [
    '方程里连 θ 都不用写。直角坐标里它是 $x^2+y^2=1.44$。<b>圆心不在极点就没这么短</b>：$\\rho=2\\cos\\theta$ 也是圆，圆心在 (1, 0)。',
    'ρ cos θ 就是 x，所以它是竖线 x = 0.9。方向越靠近 90°，要走得越远才碰到这条线。写成 $\\rho=\\dfrac{0.9}{\\cos\\theta}$ 也行。',
    '每多转一圈，ρ 都加 $0.12\\times2\\pi\\approx0.75$，所以圈和圈一样宽，像一盘蚊香。<b>θ 要用弧度</b>，写成度，圈会大上几十倍。',
  ],
});

const spiral = (t: number) => 26 + 20 * t;

const p5polar = stepper('θ', [0, 0.6, 1.2, 1.8, 2.4, 3, 3.6], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const at = (turn: number) => unitPoint(degrees(turn), spiral(turn));
    const title = `ρ = ${spiral(t).toFixed(1)}　（ρ = 26 + 20θ 等速螺线）`;
    const aside = [[`θ = ${t.toFixed(1)}`, 'red']] as const;
    const g = paper([-110, 110], [-50, 70], { equal: true, title, aside });
    g.trace(at, [0, 3.6], 'gold', { width: 1.8, dash: true });
    if (t) g.angle([0, 0], [1, 0], at(t), 18, 'red');
    g.line([0, 0], at(t), 'blue', { width: 2.2 });
    g.dot(at(t), 'blue');
  },
  caption: '极坐标用一个长度 ρ 和一个角 θ 定位：θ 每转一圈，ρ 都长大同样一截，就画出一条螺线',
  cells: (t) => [
    ['θ', t.toFixed(1)],
    ['ρ', spiral(t).toFixed(1)],
    ['直角坐标', `(${(spiral(t) * Math.cos(t)).toFixed(1)}, ${(spiral(t) * Math.sin(t)).toFixed(1)})`, 13],
  ],
  note: (t) =>
    (t ? '红弧是转过的角，蓝线是走出去的长度，两个数就定住一点。' : '还没有转，先看蓝线走出去多长。') +
    (t > 3 ? '滑块每格 θ 加 0.6，ρ 都加 12，加得一样多，所以叫等速螺线。' : '') +
    'θ 是弧度：3.0 还不到半圈，半圈是 3.14。换成直角坐标，用 x = ρ cos θ、y = ρ sin θ 和 ρ² = x² + y²：<b>式子里有 x² + y²，就想到换成 ρ</b>。',
});

export const polarCoordinates = { x8pol, x8pc, x8poleq, p5polar };
