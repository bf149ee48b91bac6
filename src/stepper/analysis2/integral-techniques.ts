import { no, stepper, yes } from '../kit/model';
import { radians } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The technique cards on multiple integrals: one worked example each. */

const ex13a = stepper('扫描 y', [-0.9, -0.5, 0, 0.5, 1, 1.5, 1.9], {
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (at) => {
    const g = paper([0, 4.4], [-1.3, 2.3], {
      title: 'D：y² = x 与 y = x − 2 围成；黄线是水平扫描线',
      foot: ['Y 型一次穿完：y 从 −1 到 2，x 从 y² 到 y + 2', 'blue'],
      ticksX: [4],
      ticksY: [-1, 2],
      names: ['x', 'y'],
    });
    for (const y of range(1, 7).map((k) => -1 + (3 * k) / 8))
      g.line([y ** 2, y], [y + 2, y], 'hidden', { width: 1 });
    g.trace((y) => [y ** 2, y], [-1.3, 2.3], 'blue');
    g.name([1.4, 1.18], 'y² = x', 110, 'blue');
    g.line([0.7, -1.3], [4.3, 2.3], 'red');
    g.name([3.4, 1.4], 'y = x − 2', -30, 'red');
    g.level(at, 'gold', { dash: false, width: 1.8 });
    g.dot([at ** 2, at], 'gold');
    g.dot([at + 2, at], 'red');
  },
  cells: (y) => [
    ['扫描 y', y.toFixed(1)],
    ['左界 x = y²', (y ** 2).toFixed(3)],
    ['右界 x = y + 2', (y + 2).toFixed(2)],
  ],
  ask: '横线从左边的金点进去，从右边的红点出来。上下拖一遍，看两个点各在哪条边上。',
  note: '横着扫，$-1\\leqslant y\\leqslant2$，$y^2\\leqslant x\\leqslant y+2$，一段写完。竖着扫，左边一截上下都是抛物线 $y=\\pm\\sqrt x$，右边一截下面换成了直线 $y=x-2$，要分两段。<b>两个方向都积得出，就挑一段写得完的。</b>',
});

const ex13b = stepper('扫描方向', ['先 x 后 y', '先 y 后 x'], {
  fig: (upright) => {
    const g = paper([0, 1.3], [0, 1.1], {
      foot: upright
        ? ['竖线：先对 y 积（sin x² 原样，外层是 dx 就好积）', 'gold']
        : ['横线：先对 x 积（sin x² 积不出来）', 'red'],
      ticksX: [0, 1],
      ticksY: [1],
      names: ['x', 'y'],
    });
    g.outline([[0, 0], [1, 0], [1, 1]], 'blue', { fill: 'face' }); // biome-ignore format: one line
    for (const t of range(1, 5).map((k) => k / 6))
      upright ? g.line([t, 0], [t, t], 'gold') : g.line([t, t], [1, t], 'red');
    g.along([0, 0], [1, 1], 'y = x', 135, 'blue');
    g.along([1, 0], [1, 1], 'x = 1', 0, 'blue');
  },
  cells: (upright) =>
    upright
      ? [
          ['先 y 后 x', '$\\int_0^1dx\\int_0^x$<br>$\\sin x^2\\,dy$', 13],
          ['内层限', 'y 从 0 到 x', 13],
          yes('结果', '$\\frac{1-\\cos1}2$<br>≈ 0.2298', 13),
        ]
      : [
          ['先 x 后 y', '$\\int_0^1dy\\int_y^1$<br>$\\sin x^2\\,dx$', 13],
          ['内层限', 'x 从 y 到 1', 13],
          no('能不能积', '不能（sin x² 无初等原函数）', 12),
        ],
  note: (upright) =>
    upright
      ? '换了次序，区域还是那个三角形，值不变：$\\int_0^1dx\\int_0^x\\sin x^2\\,dy=\\int_0^1x\\sin x^2\\,dx=\\frac{1-\\cos1}2\\approx0.2298$。最常见的错是<b>上下限没有重新找</b>，只把 $dx$ 和 $dy$ 对调。'
      : '$\\int_0^1dy\\int_y^1\\sin x^2\\,dx$ 的里层要 $\\sin x^2$ 的原函数，它不是初等函数，这一步就卡住了。别硬算，换次序：<b>把区域重画一遍</b>，让 $y$ 在里层，$x$ 在外层，上下限从图上重新读。',
});

/** In the last column, the directions in the picture of the axes whose planes cut: z, y, x. */
const shares = [
  [1, '整体（1 份）', []],
  [2, '关于一个坐标面（2 份）', [90]],
  [4, '关于两个坐标面（4 份）', [90, 330]],
  [8, '关于三个坐标面（8 份）', [90, 330, 210]],
] as const;
const cosine = (degrees: number) => Math.cos(radians(degrees));
const ball = (4 * Math.PI) / 3;

const ex13c = stepper('份数', [0, 1, 2, 3], {
  i0: 3,
  fmt: (k) => `${shares[k]![0]} 份`,
  // Seen along (1, 1, 1): a coordinate plane cuts the ball in a circle, of which half is in front.
  fig: (k) => {
    const [n, name, planes] = shares[k]!;
    const g = sketch([-1.2, 1.2], [-1.1, 1.1], {
      title: '球 x² + y² + z² ≤ R²：对三个坐标面都对称',
      foot: [`${name}：算一份，再乘 ${n}`, 'gold'],
    });
    const cut = (axis: number) => (t: number) =>
      1 / Math.hypot(1, Math.SQRT2 * Math.min(0, cosine(t - axis)));
    const part = range(0, 119).map((j) =>
      unitPoint(3 * j, Math.min(1, ...planes.map((axis) => cut(axis)(3 * j)))),
    );
    g.circle([0, 0], 1, 'blue', { fill: 'back' });
    g.fill(part, 'gold', 0.45);
    for (const axis of planes) g.trace((t) => unitPoint(t, cut(axis)(t)), [axis + 90, axis + 270], 'gold');
  },
  cells: (k) => {
    const n = shares[k]![0];
    return [
      ['分成几份', `${n} 份`],
      ['一份的体积', (ball / n).toFixed(4)],
      [`总体积 ×${n}`, ball.toFixed(4)],
    ];
  },
  note:
    '$z$ 换成 $-z$，被积函数变号的，上下两半正好抵消，积分是 0；不变的，算一半再乘 2。<b>区域和被积函数都要对称</b>：$z$ 在整个球上积出 0，在 $z\\geqslant0$ 的半个球上就不是 0。' +
    '只查了函数、没查区域，最容易丢分。',
});

const ex13d = stepper('h', [0.6, 1, 1.5, 2, 3, 4], {
  i0: 1,
  fmt: (h) => h.toFixed(1),
  fig: (h) => {
    const g = paper([0, 2.4], [0, 4.4], {
      title: 'r² ≤ z ≤ h（沿轴切开的剖面）',
      foot: '柱面：r dr dθ dz　球面：r² sin φ dr dφ dθ',
      names: ['r', 'z'],
    });
    g.under(
      (r) => r ** 2,
      [0, Math.sqrt(h)],
      'gold',
      () => h,
    );
    g.curve((r) => r ** 2, 'blue', { name: 'z = r²', toward: 0 });
    g.level(h, 'gold', { name: `z = ${h}`, toward: 90 });
  },
  cells: (h) => [
    ['h', h.toFixed(1)],
    ['体积 πh²/2', ((Math.PI * h ** 2) / 2).toFixed(4)],
    ['体积元（柱面）', 'r dr dθ dz', 13],
  ],
  note:
    '这块立体绕 $z$ 轴转出来，用柱面坐标省事：$\\theta$ 转一圈，剩下的就是这个剖面。换成球面坐标，先定从原点出发的射线：$\\varphi$ 从 $z$ 轴量起，$\\theta$ 绕 $z$ 轴转，最后才是沿射线走多远：这个 $r$ 从原点量，横轴的 $r$ 从 $z$ 轴量。' +
    '常见的错是把 <b>$\\varphi$ 和 $\\theta$ 写反</b>。',
});

/** About a point of the x axis, as wide as a and as high as 1. */
const ellipseOf = (x: number, a: number) =>
  range(0, 59)
    .map((k) => unitPoint(6 * k))
    .map(([u, v]): Point => [x + a * u, v]);

const ex13e = stepper('a', [1, 1.5, 2, 2.5, 3], {
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = sketch([-3.2, 6.4], [-1.5, 1.5], {
      title: '椭圆 x²/a² + y² ≤ 1　— x = au，y = v →　单位圆',
      foot: ['|J| = a：面积被放大了 a 倍，别忘了乘', 'blue'],
    });
    for (const [x, reach] of [
      [0, 3.2],
      [5, 1.4],
    ] as const) {
      g.line([x - reach, 0], [x + reach, 0], 'cross', { width: 1.2 });
      g.line([x, -1.4], [x, 1.4], 'cross', { width: 1.2 });
    }
    g.fill(ellipseOf(0, a), 'blue');
    g.fill(ellipseOf(5, 1), 'gold');
    g.ellipse([0, 0], a, 1, 'blue');
    g.circle([5, 0], 1, 'gold');
    g.name([0, -1.4], `a = ${a}`, -90, 'blue');
    g.name([5, -1.4], 'u² + v² ≤ 1', -90, 'gold');
  },
  cells: (a) => [
    ['a', a.toFixed(1)],
    ['|J| = a', a.toFixed(1)],
    ['椭圆面积 πa', (Math.PI * a).toFixed(4)],
  ],
  ask: '两个图一起看：拖动 $a$，哪一个在变，哪一个没有动？',
  note:
    '$x=au$，$y=v$：右边的单位圆横着拉 $a$ 倍，就是左边的椭圆，所以 $dx\\,dy=a\\,du\\,dv$。<b>漏乘 $|J|$</b> 是头一个错；面积不会是负的，所以取绝对值。' +
    '反过来用 $x,y$ 表示 $u,v$ 更方便时，先算那个行列式，再取倒数。',
});

const truncated = (rho: number) => 2 * Math.PI * (1 - 1 / rho);

const ex13f = stepper('ρ', [1.5, 2, 3, 4, 6, 9], {
  i0: 2,
  fmt: (rho) => rho.toFixed(1),
  fig: (rho) => {
    const g = paper([0, 9.2], [0, 7.2], {
      title: '在圆环 1 ≤ r ≤ ρ 上算，再令 ρ → ∞',
      foot: ['p = 1.5 > 1：截断值一路上爬，但有上限', 'blue'],
      ticksX: [1, 9],
      names: ['ρ', 'I'],
    });
    g.level(2 * Math.PI, 'gold', { name: '2π ≈ 6.283', toward: 90 });
    g.curve(truncated, 'blue', { x: [1, 9] });
    g.drop([rho, truncated(rho)], 'x', 'red');
    g.dot([rho, truncated(rho)], 'red');
  },
  cells: (rho) => [
    ['截断半径 ρ', rho.toFixed(1)],
    ['积分值 I(ρ)', truncated(rho).toFixed(4)],
    ['极限 2π', (2 * Math.PI).toFixed(4)],
  ],
  ask: '红点的高，是积到 $\\rho$ 为止的量。往右拖，看它离金色虚线还差多少。',
  note:
    '积的是 $(x^2+y^2)^{-\\frac32}$：先在圆环 $1\\leqslant r\\leqslant\\rho$ 上用极坐标算，再让 $\\rho\\to+\\infty$。一般地，$p>1$ 时 $\\iint_{r\\geqslant a}\\frac{dx\\,dy}{(x^2+y^2)^p}=\\frac{2\\pi a^{2-2p}}{2p-2}$，$p\\leqslant1$ 时发散。' +
    '<b>极限存在，才叫收敛</b>。坏点在区域里面时，把它连同周围一小块一起挖掉，再让洞缩小。',
});

export const integralTechniques = { ex13a, ex13b, ex13c, ex13d, ex13e, ex13f };
