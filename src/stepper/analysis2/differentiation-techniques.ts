import { tree } from '../kit/charts';
import { namesOf, no, stepper, yes } from '../kit/model';
import { printed } from '../kit/num';
import { paper, unitPoint } from '../kit/paper';

/** The technique cards on differentiation in several variables: one worked example each. */

type Fn = (x: number) => number;

const quartic: Fn = (x) => x ** 4 + 2 * x ** 2 + 1;

const ex12a = stepper('x₀', [0, 0.5, 1, 1.5, 2], {
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const g = paper([0, 2.3], [0, 28], {
      ticksX: [0, 1, 2],
      ticksY: [10, 20],
      names: ['x', 'f(x, 1)'],
      title: 'y 固定为 1：整条曲线里 y 只是常数',
      foot: ['切线斜率 = f_x', 'gold'],
    });
    g.curve(quartic, 'blue');
    g.tangent([x0, quartic(x0)], 4 * x0 ** 3 + 4 * x0, 'gold', { reach: 36 });
    g.dot([x0, quartic(x0)], 'red');
  },
  cells: (x0) => [
    ['$f_x=4x^3$<br>$+4x$', (4 * x0 ** 3 + 4 * x0).toFixed(3)],
    ['$f_y=2x^2$<br>$+4y^3$', (2 * x0 ** 2 + 4).toFixed(3)],
    ['$f(x_0,1)$', quartic(x0).toFixed(3)],
  ],
  ask: '图上只剩 $x$ 在动。先在纸上代 $x=1$，再把 $x_0$ 拖到 1 核对。',
  note:
    '$f=x^4+2x^2y+y^4$。对 $x$ 求偏导，$y$ 就是常数：$y^4$ 求完是 0，$2x^2y$ 求完是 $4xy$。对 $y$ 求，反过来。' +
    '$f_x(1,1)=8$，是先求导，再代点。也可以先代 $y=1$，再对 $x$ 求导，因为 $y$ 本来就不动；先把 $x=1$ 代进去就全完了，剩下的没有 $x$，求导只能得 0。分段函数在接缝处，要回到定义求。',
});

const alongParabola = (k: number) => (2 * k) / (1 + k * k);

const ex12b = stepper('k', [0.5, 1, 2, 3, 5], {
  i0: 1,
  fmt: (k) => k.toFixed(1),
  fig: (k) => {
    const g = paper([-1, 5.3], [-1.15, 1.15], {
      names: ['x', 'y'],
      title: 'f = 2xy²/(x² + y⁴)，沿抛物线 x = ky² 逼近',
      foot: ['沿线极限 = 2k/(1 + k²)，随 k 变 —— 不连续', 'red'],
    });
    g.trace((y) => [k * y * y, y], [-1, 1], 'blue', { name: `x = ${k}y²`, toward: 90 });
    for (const y of [0.95, 0.7, 0.45]) g.dot([k * y * y, y], 'orange', { r: 1.5 + 3 * y });
    g.dot([0, 0], 'ink', { open: true });
  },
  cells: (k) => [
    [`抛物线 $x=${k}y^2$`, `极限 ${alongParabola(k).toFixed(4)}`, 14],
    ['偏导 $f_x(0,0)$、$f_y(0,0)$', '都是 0', 14],
    no('判定', '不连续，更不可微'),
  ],
  ask: '两条坐标轴上，$f$ 一直是 0。换成蓝色的抛物线，读第一格，再拖 $k$。',
  note:
    '原点处规定 $f=0$。求偏导数时别的变量不动，只看一个变量的差商有没有极限；两条坐标轴上 $f$ 一直是 0，所以两个偏导数都是 0。换成抛物线走向原点，极限是 $\\frac{2k}{1+k^2}$，随 $k$ 变，函数连连续都谈不上，当然不可微。' +
    '函数连续时，要否定可微，看 $\\frac{f(x,y)-f(0,0)-f_xx-f_yy}{\\rho}$，找一条路，让它不趋于 0。',
});

/** The branches from z over u and v to x and y, where the tree draws them. */
const WAYS = {
  zu: [[0, 1.5], [1, 0.5]],
  zv: [[0, 1.5], [1, 2.5]],
  ux: [[1, 0.5], [2, 0]],
  uy: [[1, 0.5], [2, 1]],
  vx: [[1, 2.5], [2, 2]],
  vy: [[1, 2.5], [2, 3]],
} as const; // biome-ignore format: one branch a line

const ROUTES: readonly {
  name: string;
  says: string;
  lit: readonly (keyof typeof WAYS)[];
  cells: readonly (readonly [string, string])[];
  note: string;
}[] = [
  {
    name: 'z_x',
    says: '求 z_x：两条路径相加',
    lit: ['zu', 'zv', 'ux', 'vx'],
    cells: [
      ['路径 1：z→u→x', '$f_1$'],
      ['路径 2：z→v→x', '$f_2$'],
      ['$z_x$', '$f_1+f_2$'],
    ],
    note: '从 $z$ 走到 $x$ 有两条路，就有两项相加：$z_x=f_1+f_2$。到 $y$ 也有两条路，经过 $v$ 的那条带负号：$z_y=f_1-f_2$。$f_1$、$f_2$ 是对第一个、第二个位置的偏导数。',
  },
  {
    name: 'z_y',
    says: '求 z_y：两条路径相减',
    lit: ['zu', 'zv', 'uy', 'vy'],
    cells: [
      ['路径 1：z→u→y', '$f_1$'],
      ['路径 2：z→v→y', '$-f_2$'],
      ['$z_y$', '$f_1-f_2$'],
    ],
    note: '负号来自 $v_y=-1$。一条路是一项，路上的导数相乘；每条路都走完，再相加。这里的「减」，是加上一个负的。',
  },
  {
    name: 'dz',
    says: '全微分：两条路径各自带着 dx、dy',
    lit: ['zu', 'zv', 'ux', 'uy', 'vx', 'vy'],
    cells: [
      ['dz 的 dx 部分', '$(f_1+f_2)$<br>$dx$'],
      ['dz 的 dy 部分', '$(f_1-f_2)$<br>$dy$'],
      ['$dz$', '$f_1du$<br>$+f_2dv$'],
    ],
    note: '一阶全微分的形式不变：不管 $u$、$v$ 是自变量，还是 $x$、$y$ 的函数，都有 $dz=f_1du+f_2dv$。再代入 $du=dx+dy$，$dv=dx-dy$，两个偏导数一次读出。',
  },
  {
    name: 'z_xx',
    says: '二阶 z_{xx}：四条边一起走两次',
    lit: ['zu', 'zv', 'ux', 'vx'],
    cells: [
      ['$z_{xx}$ 的路径数', '4 条'],
      ['展开', '$f_{11}+2f_{12}$<br>$+f_{22}$'],
      ['易错', '漏掉 $f_{12}$ 的 2 倍'],
    ],
    note: '$f_1$ 和 $f_2$ 自己也是 $u$、$v$ 的函数，对 $x$ 再求一次，每个又有两条路；这里 $u_x$、$v_x$ 是常数，一共就四项。二阶偏导数连续时 $f_{12}=f_{21}$，合成 $z_{xx}=f_{11}+2f_{12}+f_{22}$。漏项很常见：$w=f(x^2+y^2+z^2,\\ xyz)$ 到 $x$ 也有两条路。',
  },
];

const ex12c = stepper('看哪条', namesOf(ROUTES), {
  fig: (stop) => {
    const { lit, says } = ROUTES[stop]!;
    const ends = ['x', 'y'] as const;
    const g = tree([['z', ['u', ...ends], ['v', ...ends]]], {
      title: 'u = x + y，v = x − y：z 到 x 有两条路',
      foot: says,
    });
    for (const way of lit) {
      const [from, to] = WAYS[way];
      g.link(from, to, 'orange', { plain: true, width: 3.4 });
    }
  },
  cells: (stop) => ROUTES[stop]!.cells.map(([label, value]) => [label, value, 14]),
  ask: '从 $z$ 走到 $x$ 有两条路，就有两项相加。到 $y$ 也有两条路，先数一数，再看每条路上有没有负号。',
  note: (stop) => ROUTES[stop]!.note,
});

const root: Fn = (x) => ((x + 1) / (x - 1)) ** 0.25;
const byLogarithms: Fn = (x) => (root(x) / 4) * (1 / (x + 1) - 1 / (x - 1));
const byQuotient: Fn = (x) => 0.25 * ((x + 1) / (x - 1)) ** -0.75 * (-2 / (x - 1) ** 2);

const ex12d = stepper('x₀', [3, 4, 5, 6, 8], {
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const g = paper([2, 10], [1, 1.33], {
      ticksX: [3, 6, 9],
      ticksY: [1, 1.2],
      names: ['x', 'z'],
      title: 'z = ((x + 1)/(x − 1))^{1/4}：先取对数再微分',
      foot: ['切线斜率 = dz/dx', 'gold'],
    });
    g.curve(root, 'blue', { x: [2.3, 10] });
    g.tangent([x0, root(x0)], byLogarithms(x0), 'gold', { reach: 36 });
    g.dot([x0, root(x0)], 'red');
  },
  cells: (x0) => [
    ['z', root(x0).toFixed(4)],
    ['对数法 dz/dx', byLogarithms(x0).toFixed(4)],
    ['直接法 dz/dx', byQuotient(x0).toFixed(4)],
  ],
  ask: '图里 $y=1$，切线画在 $x_0$ 处。往右拖，比一比后两格。',
  note:
    '$z=\\sqrt[4]{\\frac{x+y}{x-y}}$，图里 $y=1$。取对数，乘除变加减，根号变系数：$\\ln z=\\frac14[\\ln(x+y)-\\ln(x-y)]$，要求 $x+y$ 和 $x-y$ 都是正数。两边一起微分，左边是 $\\frac{dz}z$。' +
    '两种算法求的是同一个斜率，得数一样。一阶微分的形式不变，二阶就不行了，$d^2z$ 要老老实实地算 $d(dz)$。',
});

const upperHalf: Fn = (x) => 3 * Math.sqrt(Math.max(0.75 - x ** 2 / 4, 0.0004));
const slopeByRule: Fn = (x) => x && (-9 * x) / (4 * upperHalf(x));

const ex12e = stepper('x₀', [0, 0.5, 1, 1.3, 1.6], {
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const g = paper([-1.8, 1.8], [0, 3], {
      ticksX: [-1, 0, 1],
      ticksY: [1, 2],
      names: ['x', 'z（上半叶）'],
      title: 'x²/4 + y²/4 + z²/9 = 1，y 固定为 1',
      foot: ['切线斜率 = z_x', 'gold'],
    });
    g.curve(upperHalf, 'blue', { x: [-1.732, 1.732] });
    g.tangent([x0, upperHalf(x0)], slopeByRule(x0), 'gold', { reach: 36 });
    g.dot([x0, upperHalf(x0)], 'red');
  },
  cells: (x0) => [
    ['z', upperHalf(x0).toFixed(4)],
    ['公式法 $z_x=-\\frac{c^2x}{a^2z}$', slopeByRule(x0).toFixed(4)],
    yes('两边求偏导', '同值（一致）'),
  ],
  ask: '把 $x_0$ 往右拖，切点沿椭球面的截线往下滑。看第二格的分母。',
  note:
    '方程两边对 $x$ 求偏导，$y$ 不动，$z$ 跟着 $x$ 动：$\\frac x2+\\frac{2z}9z_x=0$，解出 $z_x=-\\frac{9x}{4z}$，也就是 $-\\frac{c^2x}{a^2z}$，$a=2$，$c=3$，$z\\neq0$。' +
    '用公式 $-\\frac{F_x}{F_z}$ 时，求 $F_x$ 要把 $z$ 也当常数。两种做法都对，混在一起就错。',
});

const ex12f = stepper('x₀', [0, 0.5, 1, 1.5, 2], {
  i0: 2,
  fmt: (x0) => x0.toFixed(1),
  fig: (x0) => {
    const z0 = x0 * x0 + 1;
    const length = Math.hypot(2 * x0, 2, 1);
    const g = paper([-5, 7], [0, 6], {
      equal: true,
      names: ['x', 'z（y=1 截面）'],
      title: 'z = x² + y²，点在 (x₀, 1, z₀)',
    });
    g.curve((x) => x * x + 1, 'blue', { x: [-1.2, 2.2] });
    g.tangent([x0, z0], 2 * x0, 'gold', { reach: 30 });
    g.arrow([x0, z0], [x0 + (4 * x0) / length, z0 - 2 / length], 'red');
    g.name([x0 + (4 * x0) / length, z0 - 2 / length], 'n', 0, 'red');
    g.dot([x0, z0], 'red');
  },
  cells: (x0) => [
    ['法向量 $n=(2x_0,$<br>$2y_0,-1)$', `(${(2 * x0).toFixed(1)}, 2, -1)`, 14],
    ['切平面', `z = ${(x0 * x0 + 1).toFixed(2)}<br>+ ${(2 * x0).toFixed(1)}(x−x₀)<br>+ 2(y−1)`, 12],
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

const ex12g = stepper('驻点', [0, 1, 2, 3], {
  i0: 3,
  fmt: (stop) => `(${STATIONARY[stop]})`,
  fig: (stop) => {
    const { a, b, c, det } = secondDerivatives(stop);
    const colour = det > 0 ? 'blue' : 'red';
    const g = paper([-2.4, 2.4], [-1.45, 1.45], {
      equal: true,
      title: `f = xy(3 − x − y) 在驻点 (${STATIONARY[stop]}) 附近的等高线`,
      foot: [det > 0 ? '闭合椭圆：局部极大' : '双曲线交叉：鞍点（不是极值）', colour],
    });
    // Where Ax² + 2Bxy + Cy² is s or −s, in each direction.
    const far = (s: number) => (degrees: number) => {
      const [x, y] = unitPoint(degrees);
      const r = Math.sqrt(s / Math.abs(a * x * x + 2 * b * x * y + c * y * y));
      return unitPoint(degrees, r < 9 ? r : Number.NaN);
    };
    for (const s of [0.36, 1, 2.1]) g.trace(far(s), [0, 360], colour, { width: 1.4 });
    g.dot([0, 0], 'gold');
  },
  cells: (stop) => {
    const { a, b, c, det } = secondDerivatives(stop);
    return [
      ['A, B, C', `${a} / ${b} / ${c}`, 13],
      ['$AC-B^2$', det],
      det > 0 ? yes('判定', '极大') : no('判定', '鞍点'),
    ];
  },
  note:
    '三个二阶偏导数依次记作 $A$、$B$、$C$。$AC-B^2>0$ 时是极值：$A>0$ 极小，$A<0$ 极大。$AC-B^2<0$ 时是鞍点，沿着两条特别的路走，一条往上，一条往下。等于 0，这个判别法说不出结果。' +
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

const ex12h = stepper('朝哪儿走', [0, 45, 90, 135, 180, 225, 270, 315], {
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
  },
  cells: (degrees) => [
    ['变化率', printed(rate(degrees))],
    ['和梯度的夹角', `${Math.min(Math.abs(degrees - 45), 405 - degrees)}°`],
    [WORDS[degrees] ? '这个方向' : '升还是降', WORDS[degrees] ?? (rate(degrees) > 0 ? '在升' : '在降')],
  ],
  ask: '绕 $P$ 转一圈。每转一档，读第一格，也读第二格的角。',
  note: '变化率是 $\\sqrt2\\cos\\varphi$，$\\varphi$ 是和梯度的夹角：顺着梯度最陡，反过来降得最快，沿着等高线走就是平的。',
});

export const differentiationTechniques = { ex12a, ex12b, ex12c, ex12d, ex12e, ex12f, ex12g, ex12h };
