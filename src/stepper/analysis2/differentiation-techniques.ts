import { C } from '../kit/colours';
import { no, oneOf, stepper, yes } from '../kit/model';
import { printed } from '../kit/num';
import { paper, unitPoint } from '../kit/paper';
import { boxAxes, boxX, boxY, curve, range, type Scale, scale } from '../kit/plot';
import { type Art, dot, line, type Point, path, text } from '../kit/svg';

/** The technique cards on differentiation in several variables: one worked example each. */

/** A section's tangent at t, `reach` to either side and no further than the plot box, with its point. */
function tangentAt(f: Scale, slope: number, t: number, reach: number, max: number, x: Scale, y: Scale): Art {
  const v = f(t);
  const ends = slope ? [-v / slope, (max - v) / slope] : [-reach, reach];
  const from = Math.max(-reach, Math.min(...ends));
  const to = Math.min(reach, Math.max(...ends));
  return [
    line(x(t + from), y(v + slope * from), x(t + to), y(v + slope * to), C.gold, 1.8),
    dot(x(t), y(v), C.red, 4.2),
  ];
}

const quartic: Scale = (x) => x ** 4 + 2 * x ** 2 + 1;

const ex12a = stepper({
  lab: 'x0',
  vals: [0, 0.5, 1, 1.5, 2],
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const x = boxX(0, 2.2);
    const y = boxY(28);
    return [
      boxAxes('x', ''),
      text(62, 42, 'f(x,1)', C.axis),
      path(curve(quartic, 0, 2.06, 100, x, y), C.blue, 1.9),
      tangentAt(quartic, 4 * x0 ** 3 + 4 * x0, x0, 0.45, 28, x, y),
      text(62, 66, '切线斜率 = f_x', C.gold),
      text(34, 20, 'y 固定为 1：整条曲线里 y 只是常数'),
    ];
  },
  cells: (x0) => [
    ['f_x =<br>4x^3+4x', (4 * x0 ** 3 + 4 * x0).toFixed(3)],
    ['f_y =<br>2x^2+4y^3', (2 * x0 ** 2 + 4).toFixed(3)],
    ['f(x0,1)', quartic(x0).toFixed(3)],
  ],
  note:
    '$f=x^4+2x^2y+y^4$。对 $x$ 求偏导，$y$ 就是常数：$y^4$ 求完是 0，$2x^2y$ 求完是 $4xy$。对 $y$ 求，反过来。' +
    '$f_x(0,1)$ 是先求导，再代点。也可以先代 $y=1$，再对 $x$ 求导，因为 $y$ 本来就不动；先把 $x=0$ 代进去就全完了，剩下常数，求导只能得 0。分段函数在接缝处，要回到定义求。',
});

const alongParabola = (k: number) => (2 * k) / (1 + k * k);

const ex12b = stepper({
  lab: 'k',
  vals: [0.5, 1, 2, 3, 5],
  i0: 1,
  fmt: (k) => k.toFixed(1),
  fig: (k) => {
    const x = scale(0, 1, 104, 148);
    const y = scale(0, 1, 104, 54);
    return [
      line(30, 104, 328, 104, C.axis, 1.2),
      line(104, 36, 104, 172, C.axis, 1.2),
      path(
        range(0, 110).map((j): Point => [x(k * (j / 55 - 1) ** 2), y(j / 55 - 1)]),
        C.blue,
        1.8,
      ),
      [0.25, 0.5, 0.75].map((v) => dot(x(k * v * v), y(v), '#8FB8E0', 2.6)),
      dot(x(k), y(1), C.red, 4),
      text(12, 20, 'f = 2xy^2/(x^2+y^4)，沿抛物线 x = k y^2 逼近'),
      text(12, 190, '沿线极限 = 2k/(1+k^2)，随 k 变 —— 不连续', C.red),
    ];
  },
  cells: (k) => [
    [`抛物线 x = ${k}y^2`, `极限 ${alongParabola(k).toFixed(4)}`, 14],
    ['偏导 f_x(0,0)、f_y(0,0)', '都是 0', 14],
    no('判定', '不可微（更不连续）'),
  ],
  note:
    '原点处规定 $f=0$。两条坐标轴上 $f$ 一直是 0，所以两个偏导数都是 0。换成抛物线走向原点，极限随 $k$ 变，函数连连续都谈不上，当然不可微。' +
    '函数连续时，要否定可微，看 $\\frac{f(x,y)-f(0,0)-f_xx-f_yy}{\\rho}$，找一条路，让它不趋于 0。',
});

const TREE = {
  zu: [170, 48, 110, 92],
  zv: [170, 48, 232, 92],
  ux: [110, 92, 70, 138],
  uy: [110, 92, 150, 138],
  vx: [232, 92, 212, 138],
  vy: [232, 92, 292, 138],
} as const;
type Edge = keyof typeof TREE;

const ROUTES: readonly {
  name: string;
  says: string;
  lit: readonly Edge[];
  cells: readonly (readonly [string, string])[];
  note: string;
}[] = [
  {
    name: 'z_x',
    says: '求 z_x：两条路径相加',
    lit: ['zu', 'zv', 'ux', 'vx'],
    cells: [
      ['路径 1：<br>z->u->x', 'f1'],
      ['路径 2：<br>z->v->x', 'f2'],
      ['z_x', 'f1 + f2'],
    ],
    note: '从 $z$ 走到 $x$ 有两条路，就有两项相加：$z_x=f_1+f_2$。到 $y$ 也有两条路，先数一数，再看每条路上有没有负号。$f_1$、$f_2$ 是对第一个、第二个位置的偏导数。',
  },
  {
    name: 'z_y',
    says: '求 z_y：两条路径相减',
    lit: ['zu', 'zv', 'uy', 'vy'],
    cells: [
      ['路径 1：<br>z->u->y', 'f1'],
      ['路径 2：<br>z->v->y', '- f2'],
      ['z_y', 'f1 - f2'],
    ],
    note: '负号来自 $v_y=-1$。一条路是一项，路上的导数相乘；每条路都走完，再相加。这里的「减」，是加上一个负的。',
  },
  {
    name: 'dz',
    says: '全微分：两条路径各自带着 dx、dy',
    lit: ['zu', 'zv', 'ux', 'uy', 'vx', 'vy'],
    cells: [
      ['dz 的 dx 部分', '(f1+f2) dx'],
      ['dz 的 dy 部分', '(f1-f2) dy'],
      ['dz', 'f1 du<br>+ f2 dv'],
    ],
    note: '一阶全微分的形式不变：不管 $u$、$v$ 是自变量，还是 $x$、$y$ 的函数，都有 $dz=f_1du+f_2dv$。再代入 $du=dx+dy$，$dv=dx-dy$，两个偏导数一次读出。',
  },
  {
    name: 'z_xx',
    says: '二阶 z_xx：四条边一起走两次',
    lit: ['zu', 'zv', 'ux', 'vx'],
    cells: [
      ['z_xx 的路径数', '4 条'],
      ['展开', 'f11 + 2f12 + f22'],
      ['易错', '漏掉 f12 的 2 倍'],
    ],
    note: '$f_1$ 和 $f_2$ 自己也是 $u$、$v$ 的函数，对 $x$ 再求一次，每个又有两条路，一共四项。二阶偏导数连续时 $f_{12}=f_{21}$，合成 $z_{xx}=f_{11}+2f_{12}+f_{22}$。',
  },
];

const ex12c = stepper({
  lab: '看哪条',
  vals: [0, 1, 2, 3],
  fmt: oneOf(...ROUTES.map(({ name }) => name)),
  fig: (stop) => {
    const { lit, says } = ROUTES[stop]!;
    const node = (x: number, y: number, name: string, fill: string): Art => [
      dot(x, y, fill, 14.5, { stroke: '#FFFFFF', width: 1.2 }),
      text(x, y + 4, name, '#FFFFFF', 'middle'),
    ];
    return [
      (Object.keys(TREE) as Edge[]).map((edge) => {
        const [x1, y1, x2, y2] = TREE[edge];
        const colour = edge.startsWith('z') ? C.blue : C.gold;
        return lit.includes(edge) ? line(x1, y1, x2, y2, colour, 2.4) : line(x1, y1, x2, y2, C.blueWash, 1.4);
      }),
      node(170, 48, 'z', C.blueInk),
      node(110, 92, 'u', C.blueInk),
      node(232, 92, 'v', C.blueInk),
      [70, 150, 212, 292].map((x, k) => node(x, 138, k % 2 ? 'y' : 'x', '#855C00')),
      text(170, 20, 'u = x+y，v = x-y：z 到 x 有两条路', C.slate, 'middle'),
      text(170, 182, says, C.blueInk, 'middle'),
    ];
  },
  cells: (stop) => ROUTES[stop]!.cells.map(([label, value]) => [label, value, 14]),
  note: (stop) => ROUTES[stop]!.note,
});

const root: Scale = (x) => ((x + 1) / (x - 1)) ** 0.25;
const byLogarithms: Scale = (x) => (root(x) / 4) * (1 / (x + 1) - 1 / (x - 1));
const byQuotient: Scale = (x) => 0.25 * ((x + 1) / (x - 1)) ** -0.75 * (-2 / (x - 1) ** 2);

const ex12d = stepper({
  lab: 'x0',
  vals: [3, 4, 5, 6, 8],
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const x = boxX(2.4, 10);
    const y = scale(1, 1.3, 158, 40);
    return [
      boxAxes('x', 'z'),
      path(curve(root, 2.4, 10, 100, x, y), C.blue, 1.9),
      line(
        x(x0 - 0.6),
        y(root(x0) - 0.6 * byLogarithms(x0)),
        x(x0 + 1.2),
        y(root(x0) + 1.2 * byLogarithms(x0)),
        C.gold,
        1.8,
      ),
      dot(x(x0), y(root(x0)), C.red, 4.2),
      text(306, 60, '切线斜率 = dz/dx', C.gold, 'end'),
      text(46, 162, '1', C.axis, 'end'),
      text(34, 20, 'z = ((x+1)/(x-1))^(1/4)：先取对数再微分'),
    ];
  },
  cells: (x0) => [
    ['z', root(x0).toFixed(4)],
    ['对数法 dz/dx', byLogarithms(x0).toFixed(4)],
    ['直接法 dz/dx', byQuotient(x0).toFixed(4)],
  ],
  note:
    '$z=\\sqrt[4]{\\frac{x+y}{x-y}}$，图里 $y=1$。取对数，乘除变加减，根号变系数：$\\ln z=\\frac14[\\ln(x+y)-\\ln(x-y)]$，要求 $x+y$ 和 $x-y$ 都是正数。两边一起微分，左边是 $\\frac{dz}z$。' +
    '一阶微分的形式不变，所以两种算法得同一个数。二阶就不行了，$d^2z$ 要老老实实地算 $d(dz)$。',
});

const upperHalf: Scale = (x) => 3 * Math.sqrt(Math.max(0.75 - x ** 2 / 4, 0.0004));
const slopeByRule: Scale = (x) => x && (-9 * x) / (4 * upperHalf(x));

const ex12e = stepper({
  lab: 'x0',
  vals: [0, 0.5, 1, 1.3, 1.6],
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const x = boxX(-1.8, 1.8);
    const y = boxY(3);
    return [
      boxAxes('x', ''),
      text(62, 42, 'z (上半叶)', C.axis),
      path(curve(upperHalf, -1.75, 1.75, 100, x, y), C.blue, 1.9),
      tangentAt(upperHalf, slopeByRule(x0), x0, 0.45, 3, x, y),
      text(179, 132, '切线斜率 = z_x', C.gold, 'middle'),
      text(34, 20, 'x^2/4 + y^2/4 + z^2/9 = 1，y 固定为 1'),
    ];
  },
  cells: (x0) => [
    ['z', upperHalf(x0).toFixed(4)],
    ['公式法 z_x =<br>-c^2x/(a^2z)', slopeByRule(x0).toFixed(4)],
    yes('两边求偏导', '同值（一致）'),
  ],
  note:
    '方程两边对 $x$ 求偏导，$y$ 不动，$z$ 跟着 $x$ 动：$\\frac{2x}{a^2}+\\frac{2z}{c^2}z_x=0$，解出 $z_x=-\\frac{c^2x}{a^2z}$，这里 $a=2$，$c=3$，$z\\neq0$。' +
    '用公式 $-\\frac{F_x}{F_z}$ 时，求 $F_x$ 要把 $z$ 也当常数。两种做法都对，混在一起就错。',
});

const ex12f = stepper({
  lab: 'x0',
  vals: [0, 0.5, 1, 1.5, 2],
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    // One scale for both directions, so that the normal stands upright on the tangent.
    const x = scale(0, 1, 190, 212);
    const y = scale(0, 1, 162, 140);
    const z0 = x0 * x0 + 1;
    const length = Math.hypot(2 * x0, 2, 1);
    const along = 1.1 / Math.hypot(1, 2 * x0);
    const [px, py] = [x(x0), y(z0)];
    const end: Point = [px + (46 * 2 * x0) / length, py + 46 / length];
    return [
      line(56, 162, 300, 162, C.axis, 1.2),
      line(190, 170, 190, 36, C.axis, 1.2),
      text(300, 177, 'x', C.axis, 'end'),
      text(130, 46, 'z (y=1 截面)', C.axis, 'end'),
      path(
        curve((t) => t * t + 1, -2.1, 2.1, 100, x, y),
        C.blue,
        1.9,
      ),
      line(x(x0 - along), y(z0 - 2 * x0 * along), x(x0 + along), y(z0 + 2 * x0 * along), C.gold, 2),
      line(px, py, ...end, C.red, 2),
      dot(px, py, C.red, 4.2),
      text(end[0] + 6, end[1] - 2, 'n', C.red),
      text(34, 20, 'z = x^2 + y^2，点在 (x0, 1, z0)'),
    ];
  },
  cells: (x0) => [
    ['法向量 n = (2x0, 2y0, -1)', `(${(2 * x0).toFixed(1)}, 2, -1)`, 14],
    ['切平面', `z = ${(x0 * x0 + 1).toFixed(2)} + ${(2 * x0).toFixed(1)}(x-x0) + 2(y-1)`, 12],
    ['切线斜率（截面）', (2 * x0).toFixed(2)],
  ],
  note:
    '写成 $F=x^2+y^2-z=0$，法向量就是 $\\nabla F=(2x,2y,-1)$，切平面上的点满足 $n\\cdot(r-r_0)=0$。先写出 $\\nabla F$，再把切点代进去，次序别反。' +
    '图是 $y=1$ 的截面，所以只看得到法向量的两个分量。求曲线的切线：参数方程就求导，两张曲面的交线就把两个法向量叉乘。',
});

const STATIONARY = [
  [0, 0],
  [3, 0],
  [0, 3],
  [1, 1],
] as const;

/** The second derivatives of xy(3 − x − y) at a stationary point. */
const secondDerivatives = (stop: number) => {
  const [x, y] = STATIONARY[stop]!;
  const [a, b, c] = [-2 * y || 0, 3 - 2 * x - 2 * y, -2 * x || 0];
  return { a, b, c, det: a * c - b * b };
};

/** The level curves of Au² + 2Buw + Cw²: ellipses or the branches of hyperbolas. */
function levelCurves(stop: number): Art {
  const { a, b, c, det } = secondDerivatives(stop);
  const mean = (a + c) / 2;
  const half = Math.sqrt(Math.max(mean ** 2 - det, 0));
  const [large, small] = [mean + half, mean - half];
  const norm = Math.hypot(b, large - a) || 1;
  const [ex, ey] = [b / norm, (large - a) / norm];
  const at = (u: number, w: number): Point => [170 + (u * ex - w * ey) * 50, 102 - (u * ey + w * ex) * 50];
  const [ru, rw] = [1 / Math.sqrt(Math.abs(large)), 1 / Math.sqrt(Math.abs(small))];
  const inView = (p: Point) => (p[1] >= 30 && p[1] <= 174 && p[0] > 6 && p[0] < 334 ? p : null);
  return [0.6, 1, 1.45].map((s, k) => {
    const curves =
      det > 0
        ? path(
            range(0, 80).map((t) =>
              at(ru * s * Math.cos((t * Math.PI) / 40), rw * s * Math.sin((t * Math.PI) / 40)),
            ),
            C.blue,
            1.5,
          )
        : [1, -1].map((side) => {
            const branch = (point: (t: number) => Point) =>
              path(
                range(-50, 50).map((t) => inView(point(t / 20))),
                C.red,
                1.4,
              );
            return [
              branch((t) => at(side * ru * s * Math.cosh(t), rw * s * Math.sinh(t))),
              branch((t) => at(ru * s * Math.sinh(t), side * rw * s * Math.cosh(t))),
            ];
          });
    return [`<g opacity="${(0.9 - 0.22 * k).toFixed(2)}">`, curves, '</g>'];
  });
}

const ex12g = stepper({
  lab: '驻点',
  vals: [0, 1, 2, 3],
  i0: 3,
  fmt: (stop) => `(${STATIONARY[stop]})`,
  fig: (stop) => {
    const isExtremum = secondDerivatives(stop).det > 0;
    return [
      line(24, 102, 316, 102, C.blueWash),
      line(170, 30, 170, 174, C.blueWash),
      levelCurves(stop),
      dot(170, 102, C.gold, 4.4),
      text(34, 20, `f = xy(3-x-y) 在驻点 (${STATIONARY[stop]}) 附近的等高线`),
      isExtremum
        ? text(34, 190, '闭合椭圆：局部极大', C.blueInk)
        : text(34, 190, '双曲线交叉：鞍点（不是极值）', C.red),
    ];
  },
  cells: (stop) => {
    const { a, b, c, det } = secondDerivatives(stop);
    return [
      ['A, B, C', `${a} / ${b} / ${c}`, 15],
      ['AC - B^2', det],
      det > 0 ? yes('判定', '极大') : no('判定', '鞍点'),
    ];
  },
  note:
    '$AC-B^2>0$ 时是极值：$A>0$ 极小，$A<0$ 极大。$AC-B^2<0$ 时是鞍点，沿着两条特别的路走，一条往上，一条往下。等于 0，这个判别法说不出结果。' +
    '所以驻点只是候选人。带着约束求极值，要换 Lagrange 乘数法，例如 $L=xy+2xz+2yz-\\lambda(xyz-a)$。',
});

/** How fast x² − xy + y² changes at (1, 1): its gradient there is (1, 1). */
const rate = (degrees: number) => {
  const [x, y] = unitPoint(degrees);
  return x + y;
};
/** The contour x² − xy + y² = c, an ellipse along the diagonal. */
const contour = (c: number) => (t: number) => {
  const [u, v] = [Math.sqrt(c) * Math.cos(t), Math.sqrt(c / 3) * Math.sin(t)] as const;
  return [u - v, u + v] as const;
};
const WORDS: Record<number, string> = { 45: '升得最快', 135: '不升不降', 225: '降得最快', 315: '不升不降' };

const ex12h = stepper({
  lab: '朝哪儿走',
  vals: [0, 45, 90, 135, 180, 225, 270, 315],
  fmt: (degrees) => `${degrees}°`,
  fig: (degrees) => {
    const g = paper([-0.5, 2.5], [0.1, 1.9], {
      equal: true,
      axes: '',
      title: '等高线上的一点 P，红箭头是梯度',
    });
    for (const c of [0.4, 1, 1.9, 3.1])
      g.trace(contour(c), [-1.5, 1.5], 'guide', { width: c === 1 ? 2 : 1.2 });
    const [x, y] = unitPoint(degrees, 0.7);
    g.arrow([1, 1], [1.5, 1.5], 'red', { width: 3 });
    g.arrow([1, 1], [1 + x, 1 + y], 'orange');
    g.dot([1, 1], 'ink', { name: 'P', toward: 200 });
    return g;
  },
  cells: (degrees) => [
    ['变化率', printed(rate(degrees))],
    ['和梯度的夹角', `${Math.min(Math.abs(degrees - 45), 405 - degrees)}°`],
    [WORDS[degrees] ? '这个方向' : '升还是降', WORDS[degrees] ?? (rate(degrees) > 0 ? '在升' : '在降')],
  ],
  note: '变化率是 $\\sqrt2\\cos\\varphi$，$\\varphi$ 是和梯度的夹角：顺着梯度最陡，反过来降得最快，沿着等高线走就是平的。',
});

export const differentiationTechniques = { ex12a, ex12b, ex12c, ex12d, ex12e, ex12f, ex12g, ex12h };
