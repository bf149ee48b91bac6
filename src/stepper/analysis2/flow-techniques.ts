import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { sign } from '../kit/num';
import { boxAxes, boxX, boxY, crossAxes, curve, range, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { type Art, arrow, dot, ellipse, line, type Point, path, poly, text } from '../kit/svg';

/** The technique cards on line and surface integrals: one worked example each. */

const root3 = Math.sqrt(3);

const ex14a = stepper({
  lab: 't',
  vals: [0, 0.5, 1, 1.5, 2, 2.5, 3],
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const x = boxX(-25, 4);
    const y = boxY(25);
    const spiral = (from: number, to: number) =>
      range(0, 110).map((k): Point => {
        const s = from + ((to - from) * k) / 110;
        return [x(Math.exp(s) * Math.cos(s)), y(Math.exp(s))];
      });
    return [
      boxAxes('x', 'z'),
      path(spiral(0, 3.2), C.blue, 1.8),
      dot(...spiral(t, t)[0]!, C.gold, 4),
      path(spiral(t, t + 0.18), C.red, 3.2),
      text(24, 20, '螺旋线 x = e^t cos t，y = e^t sin t，z = e^t'),
      text(24, 190, '红线：一小段弧，长度 = sqrt3 e^t dt（与方向无关）', C.red),
    ];
  },
  cells: (t) => [
    ['t', t.toFixed(1)],
    ['ds/dt = √3 e^t', (root3 * Math.exp(t)).toFixed(3)],
    ['已走 √3(e^t-1)', (root3 * (Math.exp(t) - 1)).toFixed(3)],
  ],
  note:
    '$ds=\\sqrt{\\dot x^2+\\dot y^2+\\dot z^2}\\,dt$ 是弧长元，没有方向，所以上下限总是<b>从小到大</b>。同样的 $dt$，越往外走出的路越长。' +
    '把 $ds$ 直接写成 $dt$，或者漏掉一个平方，后面每一步都跟着错。',
});

const ex14b = stepper({
  lab: 'R',
  vals: [0.5, 1, 1.5, 2, 2.5],
  i0: 1,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const x = boxX(0, 2.6);
    const y = boxY(6.5);
    const label = `放大率 ${Math.sqrt(1 + 4 * r ** 2).toFixed(2)}`;
    return [
      boxAxes('r', 'z'),
      path(
        curve((t) => t ** 2, 0, 2.5, 90, x, y),
        C.blue,
        1.8,
      ),
      line(x(r), y(r ** 2), x(r), 158, C.red, 1, '3 3'),
      line(56, 158, x(r), 158, C.red, 3),
      dot(x(r), y(r ** 2), C.red, 4.2),
      text(x(r) - 9, y(r ** 2) - (r < 1 ? 22 : 5), label, C.red, x(r) > 140 ? 'end' : 'start'),
      text(24, 20, 'z = x^2 + y^2 在圆盘 r <= R 上：先投影，再乘放大率'),
      text(24, 190, 'dS = sqrt(1+4r^2) dx dy：越靠外，斜面越陡', C.blueInk),
    ];
  },
  cells: (r) => [
    ['R', r.toFixed(1)],
    ['面积 S', ((Math.PI / 6) * ((1 + 4 * r ** 2) ** 1.5 - 1)).toFixed(4)],
    ['边缘放大率', Math.sqrt(1 + 4 * r ** 2).toFixed(3)],
  ],
  note:
    '$\\sqrt{1+z_x^2+z_y^2}$ 是斜面比它的影子大几倍。把它在圆盘上积起来，得 $S=\\frac\\pi6\\left[(1+4R^2)^{\\frac32}-1\\right]$。' +
    '前提是影子上每一点，上面<b>只有曲面的一层</b>；曲面折了回来，就先拆成几片。',
});

const components = [
  ['x^2', 'x', 210, C.red],
  ['y^2', 'y', 330, C.blueInk],
  ['z^2', 'z', 90, C.gold],
] as const;

const ex14c = stepper({
  lab: '分量',
  vals: [0, 1, 2],
  fmt: (k) => components[k]![0],
  // Seen along (1, 1, 1): the circle in the plane x + y + z = 0 is the outline, and the axes stand 120° apart.
  fig: (chosen) => [
    dot(170, 100, 'rgba(74,144,226,0.10)', 58, { stroke: C.blue, width: 2.2 }),
    components.map(([, name, degrees, colour], k) => {
      const at = (r: number) => polar(170, 100, r, (degrees * Math.PI) / 180);
      // Their names stand outside the circle; above it there is no room.
      const [x, y] = at(name === 'z' ? 59 : 72);
      return [
        arrow(170, 100, ...at(47), k === chosen ? colour : '#BFD8F2', k === chosen ? 2.4 : 1.4),
        text(
          x + (name === 'z' ? 12 : 0),
          y + (name === 'z' ? 14 : 4),
          name,
          k === chosen ? colour : C.axis,
          'middle',
        ),
      ];
    }),
    text(24, 22, '球面 x^2+y^2+z^2 = a^2 对三个方向完全轮换对称'),
    text(236, 92, '圆：x+y+z = 0', C.blueInk),
    text(24, 186, '三条积分相等：∫x^2 ds = ∫y^2 ds = ∫z^2 ds', components[chosen]![3]),
  ],
  cells: (k) => {
    const sum = 2 * Math.PI * 2 ** 3;
    return [
      [`取 ${components[k]![0]} 的积分`, (sum / 3).toFixed(4)],
      ['三分之一', (sum / 3).toFixed(4)],
      ['总和 2πa^3', sum.toFixed(4)],
    ];
  },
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

/** A computed zero may fall a hair below 0, and a minus sign before it would mislead. */
const plain = (v: number) => (sign(v) ? v : 0).toFixed(4);

const ex14d = stepper({
  lab: '终点 t',
  vals: range(2, 5).map((eighths) => (eighths * Math.PI) / 4),
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (end) => {
    const at = (t: number) => polar(170, 110, 68, t);
    const arcTo = (t: number) => range(0, 60).map((k) => at((t * k) / 60));
    const [x, y] = at(end);
    const beyond = end > 3;
    const name = `t = ${end.toFixed(2)}（终点）`;
    return [
      line(82, 110, 258, 110, C.blueWash),
      path(arcTo(Math.PI), '#BFD8F2', 1.2),
      path(arcTo(end), C.blue, 2.6),
      dot(x, y, C.red, 4.2),
      beyond
        ? text(x + 10, y + 17, name, C.red)
        : text(end > 2 ? x - 8 : x + 8, y - 7, name, C.red, end > 2 ? 'end' : 'start'),
      text(238, 126, '起点 t=0', C.slate, 'middle'),
      text(24, 20, '半圆 x = cos t，y = sin t；定向 = t 从起点走到终点'),
      text(24, 190, 'dx = -sin t dt，dy = cos t dt：换参数，微分一起换', C.blueInk),
    ];
  },
  cells: (t) => [
    ['终点 t', t.toFixed(3)],
    ['积分 I', plain(swept(t))],
    ['反向走（上限互换）', plain(-swept(t))],
  ],
  note:
    '积的是 $y^2\\,dx+x^2\\,dy$。$x,y$ 换成参数，$dx,dy$ 要<b>一起换</b>。下限是起点，上限是终点，不管哪个大；上下限对调，整个变号。' +
    '闭曲线说「正向」，是走的时候区域始终在左手边。',
});

const [o, ax, ay, az]: Point[] = [[110, 140], [246, 140], [150, 112], [110, 44]]; // biome-ignore format: one line
const faces = [
  {
    name: '底面 z=0',
    normal: '外法向朝下',
    cos: '-1',
    sign: '-',
    corners: [o, ax, ay],
    to: [0, 32],
    colour: C.red,
  },
  {
    name: '前面 y=0',
    normal: '外法向朝 -y',
    cos: '0',
    sign: '0',
    corners: [o, ax, az],
    to: [-32, 22],
    colour: C.grey,
  },
  {
    name: '侧面 x=0',
    normal: '外法向朝 -x',
    cos: '0',
    sign: '0',
    corners: [o, ay, az],
    to: [-52, 0],
    colour: C.grey,
  },
  {
    name: '斜面',
    normal: '外法向朝上',
    cos: '+',
    sign: '+',
    corners: [ax, ay, az],
    to: [44, -30],
    colour: C.blueInk,
  },
] as const;

const ex14e = stepper({
  lab: '看哪片',
  vals: [0, 1, 2, 3],
  fmt: oneOf('底面', '前面', '侧面', '斜面'),
  fig: (k) => {
    const { name, normal, cos, corners, to, colour } = faces[k]!;
    const middle = (axis: 0 | 1) => corners.reduce((sum, corner) => sum + corner![axis], 0) / 3;
    const [x, y] = [middle(0), middle(1)];
    const edge = (p?: Point, q?: Point, hidden = false) =>
      line(...p!, ...q!, hidden ? C.hidden : C.blue, 1.4, hidden ? '4 3' : undefined);
    return [
      poly(corners as readonly Point[], colour, { opacity: 0.24 }),
      [edge(o, ax), edge(ax, az), edge(az, o), edge(o, ay, true), edge(ax, ay, true), edge(az, ay, true)],
      arrow(x, y, x + to[0], y + to[1], colour, 2.2),
      dot(x, y, colour, 3),
      text(254, 144, 'x', C.axis),
      text(150, 127, 'y', C.axis, 'middle'),
      text(106, 42, 'z', C.axis, 'end'),
      text(24, 20, '四面体表面：四片各算一次，每片用自己的外法向'),
      text(24, 190, `${name}，${normal}，cos γ = ${cos}`, colour),
    ];
  },
  cells: (k) => [
    ['片', faces[k]!.name, 13],
    ['cos γ', faces[k]!.cos],
    ['该片符号', faces[k]!.sign === '0' ? '不进 dxdy 项' : faces[k]!.sign, 13],
  ],
  note:
    '$dx\\,dy$ 项看的是投到 $xy$ 面上的影子：法向往上偏，取正；往下偏，取负；竖着的面没有影子，是 0。$\\gamma$ 是法向和 $z$ 轴正向的夹角。' +
    '封闭曲面要<b>拆成一片一片</b>，同一块影子被盖住几次，就按各片的符号算几次。',
});

const ring = (x: number, y: number, rx: number, ry: number, from: number, to: number): Point[] =>
  range(0, 40).map((k) => {
    const t = from + ((to - from) * k) / 40;
    return [x + rx * Math.cos(t), y - ry * Math.sin(t)];
  });
const blueWash = 'rgba(74,144,226,0.12)';

const lowered = [
  {
    label: '面 -> 体',
    says: '闭曲面取外法向：通量 = 体内散度之和',
    how: '不会做面就换成三重；不会做三重换成面',
    draw: [
      ellipse(150, 102, 62, 50, blueWash, { stroke: C.blue, width: 1.6 }),
      ellipse(150, 102, 62, 18, 'none', { stroke: '#BFD8F2', width: 1.1 }),
      range(0, 7).map((k) => {
        const [[x, y], [u, v]] = [1, 1.24].map((s) => ring(150, 102, 62 * s, 50 * s, 0, 2 * Math.PI)[5 * k]!) as [Point, Point]; // biome-ignore format: one line
        return arrow(x, y, u, v, C.red, 1.5, [5, 0.5]);
      }),
    ],
    cells: [
      ['左边', '$\\iint_S\\boldsymbol F\\cdot\\boldsymbol n\\,dS$'],
      ['右边', '$\\iiint\\operatorname{div}\\boldsymbol F\\,dV$'],
      ['要求', '闭曲面，外法向'],
    ],
    note:
      '封闭曲面上的通量不好算，就算里面散度的三重积分。$\\boldsymbol F=(x^3,y^3,z^3)$ 的散度是 $3(x^2+y^2+z^2)$，在球里换球面坐标，一步就完。' +
      '<b>闭曲面，降到体</b>；曲面里面有坏点，先挖掉。',
  },
  {
    label: '线 -> 面',
    says: 'Stokes：边界 L 定住，中间挑哪张面都行',
    how: '右手法则：L 的方向转进曲面法向，反了差一个负号',
    draw: [
      poly(
        [...ring(150, 130, 72, 76, 0, Math.PI), ...ring(150, 130, 72, 20, Math.PI, 2 * Math.PI)],
        'rgba(224,161,0,0.18)',
      ),
      path(ring(150, 130, 72, 76, 0, Math.PI), C.gold, 1.4),
      ellipse(150, 130, 72, 20, 'none', { stroke: C.blue, width: 2.2 }),
      arrow(144, 150, 164, 150, C.red, 2, [9, 0.5]),
      arrow(150, 54, 150, 34, C.red, 1.6, [7, 0.5]),
      text(160, 46, 'n', C.red),
      text(72, 144, 'L', C.blueInk, 'end'),
    ],
    cells: [
      ['左边', '$\\oint_L\\boldsymbol F\\cdot d\\boldsymbol r$'],
      ['右边', '$\\iint_\\Sigma\\operatorname{rot}\\boldsymbol F\\cdot\\boldsymbol n\\,dS$'],
      ['要求', '右手匹配'],
    ],
    note:
      '$\\Sigma$ 是任何一张以 $L$ 为边界的曲面，所以挑最省事的，多半是一块平面。旋度写成三阶行列式，不容易漏项。右手四指顺着 $L$，拇指指的就是法向。' +
      '<b>闭曲线，换成面</b>。',
  },
  {
    label: '补的片',
    says: '不闭就补一块（与 Green 的补线同理）',
    how: '补完两边相减：补片上的通量记得扣掉',
    draw: [
      poly([...ring(150, 84, 62, 70, Math.PI, 2 * Math.PI), ...ring(150, 84, 62, 16, 0, Math.PI)], blueWash),
      path(ring(150, 84, 62, 70, Math.PI, 2 * Math.PI), C.blue, 1.6),
      ellipse(150, 84, 62, 16, 'rgba(192,80,77,0.16)', { stroke: C.red, width: 2 }),
      arrow(150, 84, 150, 46, C.red, 1.6, [7, 0.5]),
      text(160, 56, 'n', C.red),
    ],
    cells: [
      ['不闭怎么办', '补一块平面片'],
      ['补片方向', '取外法向'],
      ['结果', '总值 - 补片值'],
    ],
    note:
      '碗没有盖，Gauss 公式用不上。盖上一块平面，用公式算出总的通量，再<b>减掉盖子上的</b>，剩下的就是碗面的。' +
      '盖子的法向也要朝外，取反了，减就成了加。',
  },
] satisfies {
  label: string;
  says: string;
  how: string;
  draw: Art;
  cells: [string, string][];
  note: string;
}[];

const ex14f = stepper({
  lab: '情形',
  vals: [0, 1, 2],
  fmt: (k) => String(k + 1),
  fig: (k) => {
    const { draw, label, says, how } = lowered[k]!;
    return [draw, text(244, 80, label, C.red), text(24, 20, says), text(24, 188, how, C.blueInk)];
  },
  cells: (k) => lowered[k]!.cells.map(([name, value]) => [name, value, 12] as const),
  note: (k) => lowered[k]!.note,
});

const work = (Math.E * Math.sin(1) - 1).toFixed(4);

const toCorner = (corner: boolean): Art => {
  const x = scale(-0.4, 1.4, 92, 248);
  const y = scale(-0.4, 1.4, 172, 34);
  return [
    crossAxes(x(0), y(0), [92, 248], [34, 172]),
    path([[x(0), y(0)], ...(corner ? [[x(1), y(0)] as const] : []), [x(1), y(1)]], C.blue, 2),
    dot(x(0), y(0), C.blueInk),
    dot(x(1), y(1), C.gold, 4),
    text(x(1) + 7, y(1) - 4, '(1,1)', C.gold),
  ];
};

const ways = ['折线：(0,0)->(1,0)->(1,1)', '直线：y = x', '绕原点的闭曲线（有洞）'];

const ex14g = stepper({
  lab: '路径',
  vals: [0, 1, 2],
  fmt: oneOf('折线', '直线', '绕洞'),
  fig: (k) => [
    k < 2
      ? [text(24, 20, '场 P = e^x sin y - y，Q = e^x cos y - x：P_y = Q_x'), toCorner(k === 0)]
      : [
          text(24, 20, '场 P = -y/(x^2+y^2)，Q = x/(x^2+y^2)：P_y = Q_x'),
          crossAxes(170, 102, [86, 254], [28, 176]),
          dot(170, 102, 'none', 68, { stroke: C.red, width: 2 }),
          arrow(238, 103, 238, 97, C.red, 2, [10, 0.5]),
          dot(170, 102, C.red, 5),
          text(174, 118, '洞（奇点）', C.red),
        ],
    text(24, 190, ways[k]!, k < 2 ? C.blueInk : C.red),
  ],
  cells: (k) =>
    k < 2
      ? [
          ['这条路积分', work],
          ['换条路积分', work],
          ['势函数 u', 'e^x sin y - xy', 12],
        ]
      : [
          ['绕原点一圈', `2 pi = ${(2 * Math.PI).toFixed(4)}`, 12],
          ['不绕原点', '0'],
          ['原因', '原点是有洞的奇点', 12],
        ],
  note: (k) =>
    k < 2
      ? '三条都满足，积分才与路径无关：$P_y=Q_x$，区域单连通，$P$ 和 $Q$ 有连续的偏导数。这时有势函数 $u=e^x\\sin y-xy$，走哪条路都是 $u(1,1)-u(0,0)=e\\sin1-1$。'
      : '这个场在原点没有定义，挖掉原点，区域就不再单连通。闭曲线绕原点逆时针一圈得 $2\\pi$，不绕它的得 0。<b>只看 $P_y=Q_x$</b>，会把 $2\\pi$ 错写成 0。',
});

export const flowTechniques = { ex14a, ex14b, ex14c, ex14d, ex14e, ex14f, ex14g };
