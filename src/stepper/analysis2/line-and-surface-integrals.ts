import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { curve, foot, range, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { type Art, arrow, dot, ellipse, line, path, rect, text } from '../kit/svg';

/** Line and surface integrals: length, work, flow, and what boundary and inside know of each other. */

const total = (n: number, part: (k: number) => number) =>
  range(0, n - 1).reduce((sum, k) => sum + part(k), 0);

/** The length of the polyline through n + 1 points of y = x² over [0, 1]. */
const inscribed = (n: number) => total(n, (k) => Math.hypot(1 / n, (2 * k + 1) / n ** 2));
const arcLength = 1.47894;

const dsl = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16, 32],
  i0: 2,
  fig: (n) => {
    const x = scale(0, 1, 66, 296);
    const y = scale(0, 1.05, 150, 50);
    const parabola = (parts: number) => curve((t) => t ** 2, 0, 1, parts, x, y);
    return [
      line(60, 150, 312, 150, C.axis, 1.2),
      line(66, 155, 66, 36, C.axis, 1.2),
      path(parabola(40), C.axis, 3),
      path(parabola(n), C.blue, 2),
      n < 32 && parabola(n).map(([px, py]) => dot(px, py, C.blue, 2.4)),
      text(76, 26, `蓝线是 ${n} 段折线，灰线是曲线本身`, C.blueInk),
      foot('y = x²，x ：0 → 1', 152),
    ];
  },
  cells: (n) => [
    ['折线长', inscribed(n).toFixed(4)],
    ['真弧长', arcLength.toFixed(4)],
    ['还差', (arcLength - inscribed(n)).toFixed(4)],
  ],
  note:
    '折线长 $\\sum\\sqrt{\\Delta x^2+\\Delta y^2}$ 只看怎么分段，分得越细越贴近弧长。每小段再乘上那里的密度 $f$，加起来取极限，就是第一类曲线积分 $\\int_Lf\\,ds$。' +
    '<b>这类积分没有方向</b>：倒着走一遍，长度还是长度，值不变。',
});

const wk = stepper({
  lab: 'θ',
  vals: range(1, 6).map((quarters) => (quarters * Math.PI) / 2),
  i0: 3,
  fmt: (angle) => angle.toFixed(2),
  fig: (angle) => {
    const at = (t: number) => polar(170, 104, 62, t);
    const walked = Math.min(angle, 2 * Math.PI);
    return [
      dot(170, 104, 'none', 62, { stroke: '#C7D8E8', width: 1.4 }),
      path(
        range(0, 36).map((k) => at((walked * k) / 36)),
        C.blue,
        2.2,
      ),
      range(0, 3).map((k) => {
        const t = (k * Math.PI) / 2;
        const [x, y] = at(t);
        return arrow(x, y, x - 18 * Math.sin(t), y - 18 * Math.cos(t), C.ochre, 2, [7, 0.45]);
      }),
      dot(...at(0), C.blue),
      text(24, 22, '蓝线 = 走过的弧　黄箭头 = 场 F = (-y, x)', C.blueInk),
      text(24, 188, `走过的角 = ${angle.toFixed(2)}　累计做功 = 同一个数`, C.faint),
    ];
  },
  cells: (angle) => [
    ['走过的角', angle.toFixed(3)],
    ['累计功', angle.toFixed(3)],
    ['绕满一圈', '6.283'],
  ],
  note:
    '$\\boldsymbol F=(-y,x)$ 处处沿着圆的切线，大小是 1，所以走过角 $\\theta$，功就是 $\\int_0^\\theta dt=\\theta$，一圈 $2\\pi$。人回到了起点，功没有回到 0：这个场<b>不保守</b>。' +
    '换成沿半径朝外的 $(x,y)$，力和路处处垂直，转几圈都是 0。倒着走，切线的方向余弦变号，功也变号。',
});

const gr = stepper({
  lab: 'm',
  vals: [2, 4, 8, 16, 32],
  i0: 1,
  fig: (m) => [
    rect(99, 32, 142, 142, 'rgba(74,144,226,0.08)'),
    range(1, m - 1).map((k) => {
      const step = (142 * k) / m;
      return [line(99 + step, 32, 99 + step, 174, '#C3D7EC'), line(99, 32 + step, 241, 32 + step, '#C3D7EC')];
    }),
    rect(99, 32, 142, 142, 'none', { stroke: C.red, width: 1.8 }),
    arrow(150, 174, 186, 174, C.red, 1.8),
    arrow(190, 32, 154, 32, C.red, 1.8),
    text(24, 20, `红线是边界，里面切成 ${m} × ${m} 个小格`, C.red),
    text(252, 92, 'P = -y³', C.slate),
    text(252, 110, 'Q = x³', C.slate),
    text(24, 191, '边界环量 2.0000，内部 Q_x - P_y = 3x² + 3y²', C.faint),
  ],
  cells: (m) => {
    const square = (k: number) => 3 * ((k + 0.5) / m) ** 2;
    const inside = total(m, (i) => total(m, (j) => square(i) + square(j))) / m ** 2;
    return [
      ['边界环量', '2.0000'],
      ['内部小格和', inside.toFixed(4)],
      ['差', Math.abs(2 - inside).toFixed(4)],
    ];
  },
  note:
    '把 $D$ 切成小格，每格绕一圈的环量约为 $(Q_x-P_y)\\Delta\\sigma$。相邻两格的公共边一来一回，正好抵消，只剩最外面一圈，所以<b>内部和</b>趋于<b>边界环量</b>。' +
    '这就是 Green 公式 $\\oint_{\\partial D}P\\,dx+Q\\,dy=\\iint_D(Q_x-P_y)\\,dx\\,dy$；Gauss 公式和 Stokes 公式是它在别的维数里的样子。',
});

/** The flow of (x³, xy²) out of the square of side h about (0.5, 0.5), side by side. */
const outflow = (h: number) => {
  const [low, high] = [0.5 - h / 2, 0.5 + h / 2];
  return (high ** 3 - low ** 3) * h + 0.5 * (high ** 2 - low ** 2) * h;
};

const dvg = stepper({
  lab: 'h',
  vals: [0.4, 0.2, 0.1, 0.05, 0.025],
  i0: 1,
  fig: (h) => {
    const r = 48 * h;
    const [near, far] = [r + 6, r + 22];
    return [
      rect(170 - r, 104 - r, 2 * r, 2 * r, 'rgba(74,144,226,0.14)', { stroke: C.blue, width: 1.4 }),
      arrow(170 + near, 104, 170 + far + 4, 104, C.red, 2, [7, 0.45]),
      arrow(170, 104 - near, 170, 104 - far, C.red, 2, [7, 0.45]),
      arrow(170 - far, 104, 170 - near, 104, C.blue, 2, [7, 0.45]),
      arrow(170, 104 + far, 170, 104 + near, C.blue, 2, [7, 0.45]),
      dot(170, 104, C.red, 2.6),
      text(24, 24, 'F = (x³, x y²)', C.blueInk),
      text(170, 104 - r - 30, '流出 > 流入 就是有源', C.red, 'middle'),
      text(170, 104 + r + 40, `小方块边长 h = ${h}，中心 (0.5, 0.5)`, C.slate, 'middle'),
    ];
  },
  cells: (h) => {
    const density = outflow(h) / h ** 2;
    return [
      ['净通量 / h²', density.toFixed(4)],
      ['div =<br>3x² + 2xy', '1.2500'],
      ['误差', Math.abs(density - 1.25).toFixed(4)],
    ];
  },
  note:
    '$\\operatorname{div}\\boldsymbol F=3x^2+2xy$，在 $(0.5,0.5)$ 处是 1.25。四条边上流出的减去流入的，再除以 $h^2$，方块越小越接近它：<b>散度是通量的面密度</b>。' +
    '同样，旋度是<b>环量的面密度</b>。把密度在整块区域上积起来，就是 Gauss 公式和 Stokes 公式。',
});

/** The work of (2x, 2y) along (t, t^k), each step with the force at its middle. */
const alongPower = (k: number) =>
  total(400, (j) => {
    const [a, b] = [j / 400, (j + 1) / 400];
    return (a + b) * (b - a) + (a ** k + b ** k) * (b ** k - a ** k);
  });

const pot14 = stepper({
  lab: 'k',
  vals: [0.5, 1, 2, 3],
  i0: 2,
  fig: (k) => {
    const x = scale(0, 1, 96, 268);
    const y = scale(0, 1, 150, 56);
    return [
      rect(86, 46, 192, 114, C.back),
      path([[x(0), y(0)], [x(1), y(0)], [x(1), y(1)]], C.red, 2), // biome-ignore format: the corners in one line
      path(
        curve((t) => t ** k, 0, 1, 60, x, y),
        C.ochre,
        2.6,
      ),
      line(x(0), y(0), x(1), y(1), C.blue, k === 1 ? 1.2 : 2),
      dot(x(0), y(0), C.blueInk),
      dot(x(1), y(1), C.blueInk),
      text(84, 164, 'A', C.blueInk, 'end'),
      text(280, 50, 'B', C.blueInk),
      text(24, 24, `蓝 = 直线　红 = 折线　金 = y = x^${k}`),
      text(24, 186, '三条路都从 A 走到 B，值是不是一样？', C.faint),
    ];
  },
  cells: (k) => [
    ['直线', '2.000'],
    ['折线', '2.000'],
    [`曲线 y=x^${k}`, alongPower(k).toFixed(3)],
  ],
  note:
    '积的是 $2x\\,dx+2y\\,dy$，它是 $U=x^2+y^2$ 的全微分，所以三条路都得 $U(1,1)-U(0,0)=2$：<b>只记两端，不管怎么走</b>。在单连通区域上，$Q_x=P_y$ 就保证有这样的 $U$。' +
    '丢了「单连通」就不行：$\\frac{x\\,dy-y\\,dx}{x^2+y^2}$ 也满足 $Q_x=P_y$，绕原点一圈却是 $2\\pi$。',
});

const exa14 = stepper({
  lab: 'r',
  vals: [0.4, 0.7, 1],
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => [
    [0.4, 0.7, 1].map((q) =>
      dot(170, 102, 'none', 56 * q, {
        stroke: q === r ? C.blue : '#D6E3F1',
        width: q === r ? 1.9 : 1.2,
      }),
    ),
    range(0, 7).map((k) => {
      const t = (k * Math.PI) / 4;
      return arrow(...polar(170, 102, 56 * r, t), ...polar(170, 102, 70 * r + 4, t), C.red, 1.5, [5, 0.5]);
    }),
    text(24, 16, `蓝圈 = 当前等值线 U = ${(r ** 2).toFixed(2)}`, C.blueInk),
    text(24, 191, '红箭头 = grad U，处处垂直等值线', C.red),
  ],
  cells: (r) => [
    ['U = x²+y²', (r ** 2).toFixed(4)],
    ['绕一圈 ∮', '0.0000'],
    ['Q_x = P_y', '成立', 13, C.blueInk],
  ],
  note:
    '$P\\,dx+Q\\,dy$ 正好是某个 $U$ 的全微分时，绕<b>任何</b>闭曲线一圈都是 0：走回起点，$U$ 也回到原来的值。反过来，绕每条闭曲线都是 0，这个 $U$ 就存在。' +
    '求 $U$ 可以沿折线积：$U(x,y)=\\int_{x_0}^xP(t,y_0)\\,dt+\\int_{y_0}^yQ(x,t)\\,dt$，折线要留在区域里。',
});

/** The half axes of the rim. */
const [wide, deep] = [1.2, 0.85];

/**
 * The area of the cap of height h over the rim, half an ellipsoid. Its point at the height hu in the direction t is
 * (wide √(1-u²) cos t, deep √(1-u²) sin t, hu), and in steps of t and u the sum has no steep end at the rim.
 */
const capArea = (h: number) => {
  const [turns, levels] = [24, 100];
  const cells = total(turns, (i) => {
    const t = (2 * Math.PI * (i + 0.5)) / turns;
    const wall = h * Math.hypot(deep * Math.cos(t), wide * Math.sin(t));
    return total(levels, (k) => {
      const u = (k + 0.5) / levels;
      return Math.hypot(wall * Math.sqrt(1 - u ** 2), wide * deep * u);
    });
  });
  return (2 * Math.PI * cells) / (turns * levels);
};

const stk14 = stepper({
  lab: 'h',
  vals: [0, 0.3, 0.6, 0.9, 1.2],
  i0: 2,
  fmt: (h) => h.toFixed(1),
  fig: (h) => [
    [0.86, 0.7, 0.52, 0.32, 0.12].map((s) =>
      ellipse(170, 144 - 62 * h * Math.sqrt(1 - s ** 2), 104 * s, 29 * s, 'none', {
        stroke: s > 0.6 ? '#6FA5D8' : '#A9C9E8',
        width: 1.2,
      }),
    ),
    ellipse(170, 144, 104, 29, 'none', { stroke: C.blueInk, width: 2 }),
    line(170, 144, 170, 144 - 62 * h, C.green, 1, '3 3'),
    dot(170, 144 - 62 * h, C.green),
    text(24, 20, '同一个边界 ∂S，曲面 S 越鼓越高'),
    text(316, 40, `h = ${h.toFixed(1)}`, C.green, 'end'),
    text(316, 190, '蓝圈 = 边界 ∂S', C.blueInk, 'end'),
  ],
  cells: (h) => [
    ['鼓起高度 h', h.toFixed(1)],
    ['曲面面积', capArea(h).toFixed(3)],
    ['沿边界环量', (Math.PI * wide * deep).toFixed(3)],
  ],
  note:
    '曲面从平平的一片鼓成一顶帽子，面积一路变大，绕同一条边界的环量却始终不动（3.204）。Stokes 公式说的就是这件事：环量由边界决定，以它为边界的曲面可以随便挑，' +
    '只要场在曲面上处处有定义、偏导数连续。所以挑最平的那片来算。',
});

const facing = ['朝上（+z）', '朝下（−z）', '朝 +y', '朝 −y'];
const purple = '#7A5EA8';

const upOrDown = (down: boolean): Art => {
  const colour = down ? C.red : C.blueInk;
  const tip = down ? 152 : 46;
  return [
    ellipse(168, 100, 76, 23.4, '#EDF4FC', { stroke: C.blueInk, width: 2 }),
    line(84, 100, 252, 100, C.axis, 1, '4 3'),
    arrow(168, 100, 168, tip, colour),
    text(176, down ? 148 : 58, '法向 n', colour),
    text(24, 22, '圆盘 (xy 面内)，法向可以朝上，也可以朝下'),
    down
      ? text(24, 186, '法向朝下（与 z 轴反向）：定向为负，积分为 -', C.red)
      : text(24, 186, '法向朝上（与 z 轴同向）：定向为正，积分为 +', C.blueInk),
  ];
};

const leftOrRight = (left: boolean): Art => [
  rect(102, 56, 132, 92, '#FBEDEC', { stroke: C.red, width: 1.6 }),
  line(102, 102, 234, 102, C.axis, 1, '4 3'),
  text(110, 72, '竖直曲面 y = 常数', C.red),
  left
    ? [arrow(102, 102, 62, 102, purple), text(56, 92, 'n 朝 -y', purple, 'middle')]
    : [arrow(234, 102, 274, 102, C.green), text(280, 92, 'n 朝 +y', C.green, 'middle')],
  text(24, 22, '把曲面立起来：法向只能在 +y 或 -y 里选一个'),
  left
    ? text(24, 186, '法向朝 -y：同一个曲面，积分立刻变号，为 -', purple)
    : text(24, 186, '法向朝 +y：投到 xz 面，从 +y 侧看逆时针，积分为 +', C.green),
];

const ori14 = stepper({
  lab: '法向',
  vals: [0, 1, 2, 3],
  fmt: oneOf('朝上', '朝下', '朝 +y', '朝 -y'),
  fig: (k) => (k < 2 ? upOrDown(k === 1) : leftOrRight(k === 3)),
  cells: (k) => [
    ['法向', facing[k]!, 12],
    ['投影面', k < 2 ? 'xy 面' : 'xz 面', 12],
    ['面积分符号', k % 2 ? '−' : '+'],
  ],
  note: '曲面本身没有方向，得人给它规定：法向怎么指，就算哪种定向。换一个法向，同一个曲面上的积分立刻变号 —— 所以第二类面积分必须写明"朝哪边"。',
});

export const lineAndSurfaceIntegrals = { dsl, wk, gr, dvg, pot14, exa14, stk14, ori14 };
