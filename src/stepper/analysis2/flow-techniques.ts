import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { equals, radians } from '../kit/num';
import { paper, type Sketch, sketch, unitCircle, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import { space } from '../kit/space';
import type { Point } from '../kit/svg';

/** The technique cards on line and surface integrals: one worked example each. */

const root3 = Math.sqrt(3);

const ex14a = stepper('t', [0, 0.5, 1, 1.5, 2, 2.5, 3], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = paper([-25, 4], [-2, 8], {
      equal: true,
      title: ['螺旋线 x = eᵗ cos t，y = eᵗ sin t，z = eᵗ', '从上往下看'],
      foot: ['红线：一小段弧，长度 = √3 eᵗ dt（与方向无关）', 'red'],
      names: ['x', 'y'],
    });
    const spiral = (s: number): Point => [Math.exp(s) * Math.cos(s), Math.exp(s) * Math.sin(s)];
    g.trace(spiral, [-4, 3.2]);
    g.trace(spiral, [t, t + 0.18], 'red', { width: 4 });
    g.dot(spiral(t), 'orange', { r: 3 });
  },
  cells: (t) => [
    ['t', t.toFixed(1)],
    ['ds/dt = √3 eᵗ', (root3 * Math.exp(t)).toFixed(3)],
    ['已走弧长 √3(eᵗ−1)', (root3 * (Math.exp(t) - 1)).toFixed(3)],
  ],
  ask: '$ds=\\sqrt{\\dot x^2+\\dot y^2+\\dot z^2}\\,dt$ 是弧长元，红段就是它，从左到右拖一遍。',
  note:
    '$ds=\\sqrt{\\dot x^2+\\dot y^2+\\dot z^2}\\,dt$ 是弧长元，没有方向，所以上下限总是<b>从小到大</b>。同样的 $dt$，越往外走出的路越长。' +
    '把 $ds$ 直接写成 $dt$，或者漏掉一个平方，后面每一步都跟着错。',
});

const ex14b = stepper('R', [0.5, 1, 1.5, 2, 2.5], {
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const g = paper([0, 2.9], [0, 6.5], {
      title: 'z = x² + y² 在圆盘 r ≤ R 上：先投影，再乘放大率',
      foot: ['dS = √(1 + 4r²) dx dy：越靠外，斜面越陡', 'blue'],
      names: ['r', 'z'],
    });
    g.curve((t) => t ** 2, 'blue');
    g.line([0, 0], [r, 0], 'red', { width: 4 });
    g.drop([r, r ** 2], 'x', 'red');
    g.dot([r, r ** 2], 'red', {
      name: `放大率 ${Math.sqrt(1 + 4 * r ** 2).toFixed(2)}`,
      toward: r < 1 ? 60 : 120,
    });
    g.tick('x', r, 'R');
  },
  cells: (r) => [
    ['R', r.toFixed(1)],
    [
      '面积 $S=\\frac\\pi6$<br>$[(1+4R^2)^{1.5}$<br>$-1]$',
      ((Math.PI / 6) * ((1 + 4 * r ** 2) ** 1.5 - 1)).toFixed(4),
    ],
    ['边缘放大率', Math.sqrt(1 + 4 * r ** 2).toFixed(3)],
  ],
  note:
    '$\\sqrt{1+z_x^2+z_y^2}$ 是斜面和它的影子的面积比。把它在圆盘上积起来，得 $S=\\frac\\pi6\\left[(1+4R^2)^{\\frac32}-1\\right]$。' +
    '前提是影子上每一点，上面<b>只有曲面的一层</b>；曲面折了回来，就先拆成几片。',
});

const components = [
  ['x²', 'x', 210, 'red'],
  ['y²', 'y', 330, 'blue'],
  ['z²', 'z', 90, 'gold'],
] as const;

const ex14c = stepper('分量', [0, 1, 2], {
  fmt: (k) => components[k]![0],
  // Seen along (1, 1, 1): the circle in the plane x + y + z = 0 is the outline, and the axes stand 120° apart.
  fig: (chosen) => {
    const g = sketch([-1.3, 1.3], [-1, 1.2], {
      title: ['球面 x² + y² + z² = a² 对三个方向完全轮换对称', '蓝圆：它被平面 x + y + z = 0 截出的一圈'],
      foot: [
        ['三条积分相等：∫x² ds = ∫y² ds = ∫z² ds', components[chosen]![3]],
        ['= 1/3 ∫(x² + y² + z²) ds', components[chosen]![3]],
      ],
    });
    g.circle([0, 0], 1, 'blue', { fill: 'back' });
    for (const [k, [, name, degrees, colour]] of components.entries()) {
      const its = k === chosen ? colour : 'hidden';
      g.arrow([0, 0], unitPoint(degrees, 0.82), its);
      g.name(unitPoint(degrees, 0.82), name, degrees, k === chosen ? colour : 'guide');
    }
  },
  cells: (k) => {
    const sum = 2 * Math.PI * 2 ** 3;
    return [
      [`取 ${components[k]![0]} 的积分`, (sum / 3).toFixed(4)],
      ['三分之一', (sum / 3).toFixed(4)],
      ['总和 2πa³', sum.toFixed(4)],
    ];
  },
  ask: '图中 $a=2$。想象把图转三分之一圈，看三根轴换到了哪里。',
  note:
    '把 $x,y,z$ 轮换一遍，圆还是那个圆，所以三个积分相等。它们的和好算：圆上 $x^2+y^2+z^2=a^2$ 是常数，乘上周长 $2\\pi a$，再除以 3。图中 $a=2$。' +
    '对称要看<b>积分走的那条曲线</b>：球面对称还不够，赤道 $z=0$ 上 $\\int z^2\\,ds$ 就是 0。',
});

/** The line integral of y² dx + x² dy along the unit circle, from angle 0. */
const swept = (end: number) => {
  const h = end / 200;
  return range(0, 199).reduce((sum, q) => {
    const t = (q + 0.5) * h;
    return sum + (Math.cos(t) ** 3 - Math.sin(t) ** 3) * h;
  }, 0);
};

// biome-ignore lint/suspicious/noApproximativeNumericConstant: the first stop lies a hair before π/2
const ex14d = stepper('终点 t', [1.5707963, 2.3561945, 3.1415927, 3.9269908], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (end) => {
    const g = paper([-1.5, 1.8], [-1.1, 1.1], {
      title: '圆 x = cos t，y = sin t；定向 = t 从起点走到终点',
      foot: ['dx = −sin t dt，dy = cos t dt：换参数，微分一起换', 'blue'],
      equal: true,
    });
    const way = (t: number): Point => [Math.cos(t), Math.sin(t)];
    g.trace(way, [0, 2 * Math.PI], 'hidden', { width: 1.2 });
    g.trace(way, [0, end], 'blue', { width: 3 });
    g.dot([1, 0], 'ink', { name: '起点 t = 0', toward: -45 });
    g.dot(way(end), 'red', { name: `t ${equals(end, 2)}（终点）`, toward: (end * 180) / Math.PI });
  },
  cells: (t) => [
    ['终点 t', t.toFixed(3)],
    ['积分 I', swept(t).toFixed(4)],
    ['反向走（上下限互换）', (-swept(t)).toFixed(4)],
  ],
  note:
    '积的是 $y^2\\,dx+x^2\\,dy$。$x,y$ 换成参数，$dx,dy$ 要<b>一起换</b>。下限是起点，上限是终点，不管哪个大；上下限对调，整个变号。' +
    '闭曲线说「正向」，是走的时候区域始终在左手边。',
});

const [o, ax, ay, az] = [[0, 0, 0], [1, 0, 0], [0, 0.6, 0], [0, 0, 1]] as const; // biome-ignore format: one line
const faces = [
  {
    name: '底面 z=0',
    normal: '外法向朝下',
    cos: '−1',
    sign: '−',
    corners: [o, ax, ay],
    to: [0, 0, -0.35],
    colour: 'red',
  },
  {
    name: '前面 y=0',
    normal: '外法向朝 −y',
    cos: '0',
    sign: '0',
    corners: [o, ax, az],
    to: [0, -0.7, 0],
    colour: 'grey',
  },
  {
    name: '侧面 x=0',
    normal: '外法向朝 −x',
    cos: '0',
    sign: '0',
    corners: [o, ay, az],
    to: [-0.5, 0, 0],
    colour: 'grey',
  },
  {
    name: '斜面',
    normal: '外法向朝上',
    cos: '+',
    sign: '+',
    corners: [ax, ay, az],
    to: [0.25, 0.4, 0.25],
    colour: 'blue',
  },
] as const;

const ex14e = stepper('看哪片', ['底面', '前面', '侧面', '斜面'], {
  fig: (k) => {
    const { name, normal, cos, corners, to, colour } = faces[k]!;
    const g = space([0, 1], [0, 0], [-0.2, 1], {
      title: '四面体表面：四片各算一次，每片用自己的外法向',
      foot: [`${name}，${normal}，cos γ ${cos === '+' ? '> 0' : `= ${cos}`}`, colour],
    });
    const middle = ([0, 1, 2] as const).map((axis) => corners.reduce((sum, p) => sum + p[axis], 0) / 3);
    const [x = 0, y = 0, z = 0] = middle;
    g.fill(corners, colour, 0.28);
    g.solid([o, ax, ay], [az]);
    g.arrow([x, y, z], [x + to[0], y + to[1], z + to[2]], colour, { width: 2.4 });
    g.dot([x, y, z], colour, { r: 3 });
    g.name(ax, 'x', 0, 'guide');
    g.name(ay, 'y', 90, 'guide');
    g.name(az, 'z', 180, 'guide');
  },
  cells: (k) => [
    ['片', faces[k]!.name, 13],
    ['cos γ', faces[k]!.cos],
    ['该片符号', faces[k]!.sign === '0' ? '不进 dxdy 项' : faces[k]!.sign, 13],
  ],
  ask: '一片一片看：外法向往上偏、往下偏，还是平着指？',
  note:
    '$dx\\,dy$ 项看的是投到 $xy$ 面上的影子：法向往上偏，取正；往下偏，取负；竖着的面没有影子，是 0。$\\gamma$ 是法向和 $z$ 轴正向的夹角。' +
    '封闭曲面要<b>拆成一片一片</b>，同一块影子被盖住几次，就按各片的符号算几次。',
});

/** Half of a ball's outline, over or under its rim, with what it closes in. */
const half = (g: Sketch, up: 1 | -1, colour: Colour) => {
  const dome = range(0, 30).map((k) => unitPoint(6 * up * k));
  g.fill([...dome, ...range(0, 30).map((k): Point => [-Math.cos(radians(6 * k)), -0.28 * up * Math.sin(radians(6 * k))])], colour); // biome-ignore format: one line
  g.path(dome, colour);
};

const turned = [
  {
    says: '闭曲面取外法向：通量 = 体内散度之和',
    how: '不会做面就换成三重；不会做三重换成面',
    draw: (g) => {
      g.circle([0, 0], 1, 'blue', { fill: 'face' });
      g.ellipse([0, 0], 1, 0.28, 'hidden', { width: 1.2 });
      for (const k of range(0, 7)) g.arrow(unitPoint(45 * k), unitPoint(45 * k, 1.3), 'red', { width: 1.6 });
      g.name([1.5, 0.5], '面 → 体', 0, 'red');
    },
    cells: [
      ['左边', '$\\iint_S\\boldsymbol F\\cdot\\boldsymbol n\\,dS$'],
      ['右边', '$\\iiint_\\Omega\\operatorname{div}\\boldsymbol F\\,dV$'],
      ['要求', '闭曲面 + 外法向'],
    ],
    note:
      '封闭曲面上的通量不好算，就算里面散度的三重积分。$\\boldsymbol F=(x^3,y^3,z^3)$ 的散度是 $3(x^2+y^2+z^2)$，在球里换球面坐标，一步就完。' +
      '<b>闭曲面，换成体</b>；曲面里面有坏点，先挖掉。',
  },
  {
    says: 'Stokes：边界 L 定住，中间挑哪张面都行',
    how: '右手法则：L 的方向转进曲面法向，反了差一个负号',
    draw: (g) => {
      half(g, 1, 'gold');
      g.ellipse([0, 0], 1, 0.28, 'blue', { width: 2.6 });
      g.arrow([-0.1, -0.28], [0.15, -0.28], 'red');
      g.arrow([0, 1], [0, 1.4], 'red');
      g.name([0, 1.2], 'n', 0, 'red');
      g.name([-1, 0], 'L', 180, 'blue');
      g.name([1.1, 0.3], '线 → 面', 0, 'red');
    },
    cells: [
      ['左边', '$\\oint_L\\boldsymbol F\\cdot d\\boldsymbol r$'],
      ['右边', '$\\iint_\\Sigma\\operatorname{rot}\\boldsymbol F\\cdot\\boldsymbol n\\,dS$'],
      ['要求', 'L 与法向右手匹配'],
    ],
    note:
      '$\\Sigma$ 是任何一张以 $L$ 为边界、上面没有坏点的曲面，所以挑最省事的，多半是一块平面。旋度写成三阶行列式，不容易漏项。右手四指顺着 $L$，拇指指的就是法向。' +
      '<b>闭曲线，换成面</b>。',
  },
  {
    says: '不闭就补一块（与 Green 的补线同理）',
    how: '补完两边相减：补片上的通量记得扣掉',
    draw: (g) => {
      half(g, -1, 'blue');
      g.ellipse([0, 0], 1, 0.28, 'red', { fill: 'face' });
      g.arrow([0, 0], [0, 0.6], 'red');
      g.name([0, 0.5], 'n', 0, 'red');
      g.name([1, 0], '补的片', 0, 'red');
    },
    cells: [
      ['不闭怎么办', '补一块平面片'],
      ['补片方向', '取外法向'],
      ['结果', '原式 = 补后总值 − 补片值'],
    ],
    note:
      '碗没有盖，Gauss 公式用不上。盖上一块平面，用公式算出总的通量，再<b>减掉盖子上的</b>，剩下的就是碗面的。' +
      '盖子的法向也要朝外，取反了，减就成了加。',
  },
] satisfies {
  says: string;
  how: string;
  draw: (g: Sketch) => void;
  cells: [string, string][];
  note: string;
}[];

const ex14f = stepper('情形', [0, 1, 2], {
  fmt: (k) => String(k + 1),
  fig: (k) => {
    const { draw, says, how } = turned[k]!;
    const g = sketch([-2, 2], k === 2 ? [-1.1, 0.7] : k ? [-0.4, 1.4] : [-1.3, 1.3], {
      title: says,
      foot: how,
    });
    draw(g);
  },
  cells: (k) => turned[k]!.cells.map(([name, value]) => [name, value, 12] as const),
  note: (k) => turned[k]!.note,
});

const work = (Math.E * Math.sin(1) - 1).toFixed(4);

const ex14g = stepper('路径', ['折线', '直线', '绕洞'], {
  fig: (k) => {
    if (k === 2) {
      const g = unitCircle({
        title: '场 P = −y/(x² + y²)，Q = x/(x² + y²)：P_y = Q_x',
        aside: [['○ 洞（奇点）', 'red']],
        foot: ['绕原点的闭曲线（有洞）', 'red'],
      });
      g.circle([0, 0], 1, 'red');
      g.arrow([1, 0], [1, 0.12], 'red');
      g.dot([0, 0], 'red', { open: true, r: 5 });
      return;
    }
    const g = paper([-0.4, 1.6], [-0.2, 1.2], {
      title: '场 P = eˣ sin y − y，Q = eˣ cos y − x：P_y = Q_x',
      foot: [k ? '直线：y = x' : '折线：(0,0)→(1,0)→(1,1)', 'blue'],
      equal: true,
    });
    g.path(k ? [[0, 0], [1, 1]] : [[0, 0], [1, 0], [1, 1]], 'blue', { width: 2.6 }); // biome-ignore format: one line
    g.dot([0, 0], 'blue');
    g.dot([1, 1], 'orange', { name: '(1, 1)' });
  },
  cells: (k) =>
    k < 2
      ? [
          ['这条路积分', work],
          ['换条路积分', work],
          ['势函数 u', 'eˣ sin y − xy', 12],
        ]
      : [
          ['绕原点一圈', `2π<br>≈ ${(2 * Math.PI).toFixed(4)}`, 14],
          ['不绕原点', '0'],
          ['原因', '原点是有洞的奇点', 12],
        ],
  ask: '先记下第一格的数，再换路线。',
  note: (k) =>
    k < 2
      ? '三条都满足，积分就与路径无关：$P_y=Q_x$，区域单连通，$P$ 和 $Q$ 有连续的偏导数。这时有势函数 $u=e^x\\sin y-xy$，走哪条路都是 $u(1,1)-u(0,0)=e\\sin1-1$。'
      : '这个场在原点没有定义，挖掉原点，区域就不再单连通。闭曲线绕原点逆时针一圈得 $2\\pi$，不绕它的得 0。<b>只看 $P_y=Q_x$</b>，会把 $2\\pi$ 错写成 0。',
});

export const flowTechniques = { ex14a, ex14b, ex14c, ex14d, ex14e, ex14f, ex14g };
