import type { Colour } from '../kit/colours';
import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { apart, equals } from '../kit/num';
import { paper, sketch, unitCircle, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import { regular, space } from '../kit/space';
import type { Point } from '../kit/svg';

/** Line and surface integrals: length, work, flow, and what boundary and inside know of each other. */

const total = (n: number, part: (k: number) => number) =>
  range(0, n - 1).reduce((sum, k) => sum + part(k), 0);

/** The length of the polyline through n + 1 points of y = x² over [0, 1]. */
const inscribed = (n: number) => total(n, (k) => Math.hypot(1 / n, (2 * k + 1) / n ** 2));
const arcLength = 1.47894;

const dsl = stepper('n', [2, 4, 8, 16, 32], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 1], [0, 1.05], {
      title: `蓝线是 ${n} 段折线，灰线是曲线本身`,
      foot: 'y = x²，x：0 → 1',
      ticksX: [0, 1],
      ticksY: [1],
    });
    const corners = range(0, n).map((k): Point => [k / n, (k / n) ** 2]);
    g.curve((x) => x ** 2, 'guide', { width: 4 });
    g.path(corners, 'blue');
    if (n < 32) g.dots(corners, 'blue', { r: 2.6 });
  },
  cells: (n) => [
    ['折线长', inscribed(n).toFixed(4)],
    ['真弧长', arcLength.toFixed(4)],
    ['还差', apart(arcLength, inscribed(n), 4)],
  ],
  note:
    '第一类曲线积分，就是“每小段乘函数值再相加”的极限。折线长 $\\sum\\sqrt{\\Delta x^2+\\Delta y^2}$ 只看怎么分段，分得越细越贴近弧长；每小段再乘上那里的密度 $f$，就得到 $\\int_Lf\\,ds$。' +
    '<b>这类积分没有方向</b>：倒着走一遍，长度还是长度，值不变。',
});

const TURNS = range(1, 6).map((quarters) => (quarters * Math.PI) / 2);
const wk = stepper('θ', TURNS, {
  i0: 3,
  fmt: (angle) => angle.toFixed(2),
  fig: (angle) => {
    const g = unitCircle({
      title: '蓝线 = 走过的弧　黄箭头 = 场 F = (−y, x)',
      foot: `走过的角 ${equals(angle, 2)}　累计做功 = 同一个数`,
    });
    g.trace((t) => [Math.cos(t), Math.sin(t)], [0, Math.min(angle, 2 * Math.PI)], 'blue', { width: 3 });
    for (const [x, y] of range(0, 7).map((k) => unitPoint(45 * k)))
      g.arrow([x, y], [x - 0.35 * y, y + 0.35 * x], 'ochre', { width: 1.6 });
    g.dot([Math.cos(angle), Math.sin(angle)], 'orange');
  },
  cells: (angle) => [
    ['走过的角', angle.toFixed(3)],
    ['累计功', angle.toFixed(3)],
    ['绕满一圈', '6.283'],
  ],
  ask: '在单位圆上，$\\boldsymbol F=(-y,x)$ 处处沿着切线，大小是 1。看累计功跟着什么变。',
  note:
    '在单位圆上，$\\boldsymbol F=(-y,x)$ 处处沿着切线，大小是 1。所以走过角 $\\theta$，功就是 $\\int_0^\\theta dt=\\theta$，一圈 $2\\pi$。走满一圈，人回到起点，功没有回到 0：这个场<b>不保守</b>。' +
    '换成沿半径朝外的 $(x,y)$，力和路处处垂直，转几圈都是 0。倒着走，切线的方向余弦变号，功也变号。',
});

const gr = stepper('m', [2, 4, 8, 16, 32], {
  i0: 1,
  fig: (m) => {
    const g = sketch([0, 1], [0, 1], {
      title: [`红线是边界，里面切成 ${m} × ${m} 个小格`, 'red'],
      foot: ['P = −y³，Q = x³：边界环量 2.0000', '内部 Q_x − P_y = 3x² + 3y²'],
    });
    g.fill([[0, 0], [1, 0], [1, 1], [0, 1]], 'blue', 0.08); // biome-ignore format: one line
    for (const k of range(1, m - 1)) {
      g.line([k / m, 0], [k / m, 1], 'hidden', { width: 1 });
      g.line([0, k / m], [1, k / m], 'hidden', { width: 1 });
    }
    g.outline([[0, 0], [1, 0], [1, 1], [0, 1]], 'red'); // biome-ignore format: one line
    g.arrow([0.4, 0], [0.6, 0], 'red');
    g.arrow([0.6, 1], [0.4, 1], 'red');
    g.name([0, 0], '(0, 0)', 180);
    g.name([1, 1], '(1, 1)', 0);
  },
  cells: (m) => {
    const square = (k: number) => 3 * ((k + 0.5) / m) ** 2;
    const inside = total(m, (i) => total(m, (j) => square(i) + square(j))) / m ** 2;
    return [
      ['边界环量', '2.0000'],
      ['内部小格和', inside.toFixed(4)],
      ['差', apart(2, inside, 4)],
    ];
  },
  note:
    '把红线围住的 $D$ 切成小格，每格绕一圈的环量约为 $(Q_x-P_y)\\Delta\\sigma$。相邻两格的公共边一来一回，正好抵消，只剩最外面一圈，所以<b>内部和</b>趋于<b>边界环量</b>。' +
    '这就是 Green 公式 $\\oint_{\\partial D}P\\,dx+Q\\,dy=\\iint_D(Q_x-P_y)\\,dx\\,dy$；Gauss 公式和 Stokes 公式是它在别的维数里的样子。',
});

/** The flow of (x³, xy²) out of the square of side h about (0.5, 0.5), side by side. */
const outflow = (h: number) => {
  const [low, high] = [0.5 - h / 2, 0.5 + h / 2];
  return (high ** 3 - low ** 3) * h + 0.5 * (high ** 2 - low ** 2) * h;
};

const dvg = stepper('h', [0.4, 0.2, 0.1, 0.05, 0.025], {
  i0: 1,
  fig: (h) => {
    const g = sketch([-0.2, 1.2], [0.05, 0.95], {
      title: 'F = (x³, xy²)',
      legend: { red: '流出', blue: '流入' },
      foot: [`小方块边长 h = ${h}，中心 (0.5, 0.5)`, '流出 > 流入 就是有源'],
    });
    const [low, high] = [0.5 - h / 2, 0.5 + h / 2];
    const flow = (speed: number) => ({ width: 1 + 10 * speed });
    const [near, far] = [h / 2 + 0.03, h / 2 + 0.2];
    g.rect([low, low], [high, high], 'blue');
    g.arrow([0.5 + near, 0.5], [0.5 + far, 0.5], 'red', flow(high ** 3));
    g.arrow([0.5, 0.5 + near], [0.5, 0.5 + far], 'red', flow(high ** 2 / 2));
    g.arrow([0.5 - far, 0.5], [0.5 - near, 0.5], 'blue', flow(low ** 3));
    g.arrow([0.5, 0.5 - far], [0.5, 0.5 - near], 'blue', flow(low ** 2 / 2));
  },
  cells: (h) => {
    const density = outflow(h) / h ** 2;
    return [
      ['净通量/h²', density.toFixed(4)],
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

const pot14 = stepper('k', [0.5, 1, 2, 3], {
  i0: 2,
  fig: (k) => {
    const g = paper([-0.2, 1.2], [0, 1], {
      title: `蓝 = 直线　红 = 折线　金 = y = x^{${k}}`,
      axes: '',
      foot: '三条路都从 A 走到 B，值是不是一样？',
    });
    g.path([[0, 0], [1, 0], [1, 1]], 'red'); // biome-ignore format: one line
    g.curve((x) => x ** k, 'ochre', { x: [0, 1], width: 4 });
    g.line([0, 0], [1, 1], 'blue');
    g.dot([0, 0], 'ink', { name: 'A', toward: 180 });
    g.dot([1, 1], 'ink', { name: 'B', toward: 0 });
  },
  cells: (k) => [
    ['直线', '2.000'],
    ['折线', '2.000'],
    [`曲线 $y=x^{${k}}$`, alongPower(k).toFixed(3)],
  ],
  ask: '积的是 $2x\\,dx+2y\\,dy$。拖动 $k$，换一条金色的路。',
  note:
    '积的是 $2x\\,dx+2y\\,dy$，它是 $U=x^2+y^2$ 的全微分，所以三条路都得 $U(1,1)-U(0,0)=2$：<b>只记两端，不管怎么走</b>。在单连通区域上，$Q_x$、$P_y$ 连续并且相等，就保证有这样的 $U$。' +
    '丢了「单连通」就不行：$\\frac{x\\,dy-y\\,dx}{x^2+y^2}$ 也满足 $Q_x=P_y$，绕原点一圈却是 $2\\pi$。',
});

const exa14 = stepper('r', [0.4, 0.7, 1], {
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const g = sketch([-1.4, 1.4], [-1.4, 1.4], {
      title: `蓝圈 = 当前等值线 U = ${(r ** 2).toFixed(2)}`,
      foot: '红箭头 = grad U，处处垂直等值线',
    });
    for (const q of [0.4, 0.7, 1]) g.circle([0, 0], q, q === r ? 'blue' : 'cross');
    for (const angle of range(0, 7).map((k) => 45 * k))
      g.arrow(unitPoint(angle, r), unitPoint(angle, r + 0.36), 'red', { width: 1.6 });
  },
  cells: (r) => [
    ['U = x²+y²', (r ** 2).toFixed(4)],
    ['绕一圈 ∮', '0.0000'],
    ['$Q_x=P_y$', '成立', 13, C.blueInk],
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

const stk14 = stepper('h', [0, 0.3, 0.6, 0.9, 1.2], {
  i0: 2,
  fmt: (h) => h.toFixed(1),
  fig: (h) => {
    const g = space([-wide, wide], [-deep, deep], [0, 1.2], {
      ahead: true,
      title: '同一个边界 ∂S，曲面 S 越鼓越高',
      aside: [[`h = ${h.toFixed(1)}`, 'green']],
      foot: [`蓝圈 = 边界 ∂S：椭圆，半轴 ${wide} 和 ${deep}`, 'blue'],
    });
    const ring = (s: number, colour: Colour, width: number) =>
      g.trace(
        (t) => [wide * s * Math.cos(t), deep * s * Math.sin(t), h * Math.sqrt(1 - s ** 2)],
        [0, 2 * Math.PI],
        colour,
        { width },
      );
    for (const s of [0.9, 0.75, 0.55, 0.3]) ring(s, 'hidden', 1.2);
    ring(1, 'blue', 2.4);
    g.line([0, 0], [0, 0, h], 'green', { dash: true, width: 1 });
    g.dot([0, 0, h], 'green');
  },
  cells: (h) => [
    ['鼓起高度 h', h.toFixed(1)],
    ['曲面面积', capArea(h).toFixed(3)],
    ['沿边界环量', (Math.PI * wide * deep).toFixed(3)],
  ],
  ask: '场是 $\\boldsymbol F=(0,x,0)$。让这一片鼓起来，看后两格。',
  note:
    '场是 $\\boldsymbol F=(0,x,0)$。曲面从平平的一片鼓成一顶帽子，面积一路变大，绕同一条边界的环量却始终不动（3.204）。Stokes 公式说的就是这件事：环量由边界决定，以它为边界的曲面可以随便挑，' +
    '只要场在曲面上处处有定义、偏导数连续。所以挑最平的那片来算。',
});

const facing = ['朝上（+z）', '朝下（−z）', '朝 +y', '朝 −y'];
/** What stands below the figure, and the tip of the normal: here y runs to the right, and x to the front. */
const normals = [
  ['法向朝上（与 z 轴同向）：定向为正，积分取 +', 'blue', 0, 0, 1],
  ['法向朝下（与 z 轴反向）：定向为负，积分取 −', 'red', 0, 0, -1],
  ['法向朝 +y：投到 xz 面，从 +y 侧看逆时针，积分取 +', 'green', 1, 0, 0],
  ['法向朝 −y：同一个曲面，积分立刻变号，取 −', 'purple', -1, 0, 0],
] as const;

const ori14 = stepper('法向', ['朝上', '朝下', '朝 +y', '朝 −y'], {
  fig: (k) => {
    const [says, colour, x, y, z] = normals[k]!;
    const g = space([-1, 1], [-1, 1], [-1, 1], {
      title:
        k < 2 ? '圆盘（xy 面内），法向可以朝上，也可以朝下' : '把曲面立起来：法向只能在 +y 或 −y 里选一个',
      foot: [says, colour],
    });
    for (const [tip, axis, toward] of [[[-1.5, 0, -0.9], 'y', 0], [[-2.2, 0, -0.2], 'z', 90]] as const) {
      g.arrow([-2.2, 0, -0.9], tip, 'guide', { width: 1.2 });
      g.name(tip, axis, toward, 'guide', 4);
    } // biome-ignore format: both axes
    if (k < 2) {
      g.fill(regular(40), 'blue', 0.14);
      g.ring([0, 0], 1);
    } else {
      g.face([[0, -1, -0.8], [0, 1, -0.8], [0, 1, 0.8], [0, -1, 0.8]]); // biome-ignore format: one line
      g.name([0, -1, 0.8], '竖直曲面 y = 常数', 90, 'blue');
    }
    g.arrow([0, 0], [x, y, z], colour, { width: 2.6 });
    g.name([x, y, z], x ? `n ${facing[k]}` : '法向 n', x ? 90 : 0, colour);
  },
  cells: (k) => [
    ['法向', facing[k]!, 12],
    ['投影面', k < 2 ? 'xy 面' : 'xz 面', 12],
    ['面积分符号', k % 2 ? '−' : '+'],
  ],
  ask: '一档一档换，先看法向指着哪边，再读最后一格。',
  note: '曲面本身没有方向，得人给它规定：法向怎么指，就算哪种定向。换一个法向，同一个曲面上的积分立刻变号 —— 所以第二类面积分必须写明"朝哪边"。',
});

export const lineAndSurfaceIntegrals = { dsl, wk, gr, dvg, pot14, exa14, stk14, ori14 };
