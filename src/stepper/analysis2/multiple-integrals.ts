import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, foot, head, range, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { type Art, arrow, dot, line, path, poly, rect, text } from '../kit/svg';

/** Multiple integrals: sums over a grid, slices, magnification, regions without end. */

/** The mean of f over the m × m points ((i + shift) / m, (j + shift) / m) of the unit square. */
const gridMean = (f: (x: number, y: number) => number, m: number, shift: number): number =>
  range(0, m - 1).reduce(
    (sum, i) => sum + range(0, m - 1).reduce((row, j) => row + f((i + shift) / m, (j + shift) / m), 0),
    0,
  ) /
  m ** 2;

/** Rises in x and in y, so a cell has its lowest value at its lower left corner. */
const dish = (x: number, y: number) => x ** 2 + y ** 2 + 1;

const db = stepper({
  lab: '网格',
  vals: [2, 4, 8, 16, 32],
  i0: 1,
  fmt: (m) => `${m}×${m}`,
  fig: (m) => {
    const y = scale(1.4, 2, 158, 48);
    const bar = (x: number, value: number, colour: string, name: string): Art => [
      value > 1.4 && rect(x - 14, y(value), 28, 158 - y(value), colour, { opacity: 0.55 }),
      text(x, 174, name, colour, 'middle'),
    ];
    return [
      axes(80, 262, 158, 30),
      bar(96, gridMean(dish, m, 0), C.red, '下和'),
      bar(158, 5 / 3, C.axis, '真值'),
      bar(220, gridMean(dish, m, 1), C.blue, '上和'),
      text(74, y(1.95), '上和在上', C.blueInk, 'end'),
      head(`网格 ${m} × ${m} = ${m ** 2} 块　f = x² + y² + 1`, 24, 18, 'start'),
    ];
  },
  cells: (m) => {
    const [lower, upper] = [gridMean(dish, m, 0), gridMean(dish, m, 1)];
    return [
      ['下和', lower.toFixed(4)],
      ['上和', upper.toFixed(4)],
      ['差', (upper - lower).toFixed(4)],
    ];
  },
  note:
    '每个小方块里取最小的值，加出下和；取最大的值，加出上和。真值 $\\frac53\\approx1.6667$ 始终夹在中间。网格越细，两边越靠拢：差趋于 0，就是可积，' +
    '挤出来的那个数就是 $D$ 上的二重积分。这里的差正好是 $\\frac2m$，分得细一倍，差就少一半。',
});

/** Row by row, how many cells of an m × m grid lie in the quarter disc, and how many meet it. */
const quarterRows = (m: number) =>
  range(0, m - 1).map((j) => ({
    inside: Math.floor(Math.sqrt(m ** 2 - (j + 1) ** 2)),
    touching: Math.ceil(Math.sqrt(m ** 2 - j ** 2)),
  }));

const area13 = stepper({
  lab: 'm',
  vals: [4, 8, 16, 32],
  i0: 1,
  fig: (m) => {
    const cell = 136 / m;
    return [
      quarterRows(m).map(({ inside, touching }, j) => {
        const y = 166 - cell * (j + 1);
        return [
          rect(102 + cell * inside, y, cell * (touching - inside), cell, '#F6DFA4'),
          inside > 0 && rect(102, y, cell * inside, cell, '#A9CBEF'),
        ];
      }),
      range(0, m).map((k) => [
        line(102 + cell * k, 30, 102 + cell * k, 166, '#FFFFFF', 0.7),
        line(102, 30 + cell * k, 238, 30 + cell * k, '#FFFFFF', 0.7),
      ]),
      path(
        range(0, 40).map((k) => polar(102, 166, 136, (k * Math.PI) / 80)),
        C.red,
        1.8,
      ),
      text(24, 20, '蓝：整格在里面　金：骑在圆弧上', C.blueInk),
      text(24, 186, `单位正方形切成 ${m} × ${m} 格，圆弧半径 1`),
    ];
  },
  cells: (m) => {
    const share = (part: 'inside' | 'touching') =>
      (quarterRows(m).reduce((sum, row) => sum + row[part], 0) / m ** 2).toFixed(4);
    return [
      ['蓝格的面积', share('inside')],
      ['π/4', (Math.PI / 4).toFixed(4)],
      ['蓝格加金格', share('touching')],
    ];
  },
  note:
    '蓝格子铺不满，加上金格子又盖过了头，真正的面积夹在中间。金格子盖住的正是<b>边界</b>：它们的总面积能压到任意小，两边才会凑到同一个数。' +
    '边界要是怎么也压不掉一块面积，这个图形就没有面积可说。',
});

const ad = stepper({
  lab: 'c',
  vals: [0.2, 0.4, 0.6, 0.8, 1],
  i0: 1,
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const cut = 86 + 200 * c;
    return [
      rect(86, 46, 200 * c, 104, 'rgba(74,144,226,0.16)', { stroke: C.blue, width: 1.4 }),
      rect(cut, 46, 286 - cut, 104, 'rgba(224,161,0,0.16)', { stroke: C.gold, width: 1.4 }),
      line(cut, 38, cut, 158, C.red, 1.4, '4 3'),
      text(86 + 100 * c, 34, 'D₁', C.blueInk, 'middle'),
      text(cut + 6, 34, 'D₂', C.gold),
      text(24, 174, `D = [0,1] × [0,1]　f = x + y　切在 x = ${c}`),
      text(24, 190, '∫∫(D₁) + ∫∫(D₂) 恒等于 1.0000'),
    ];
  },
  cells: (c) => {
    const left = (c ** 2 + c) / 2;
    return [
      ['D₁ 上的积分', left.toFixed(4)],
      ['D₂ 上的积分', (1 - left).toFixed(4)],
      ['两块相加', '1.0000'],
    ];
  },
  note:
    '$f=x+y$ 在整个正方形上积出 1。沿 $x=c$ 切一刀，左边是 $\\frac{c^2+c}2$，右边是剩下的。刀往哪儿挪，两块相加<b>永远是 1</b>。' +
    '这叫区域可加。一块难积的大区域可以拆成几块好积的，凭的就是它。',
});

const [dr, turn, from] = [0.12, 0.5, 0.55];

const jcb = stepper({
  lab: 'r',
  vals: [0.25, 0.5, 0.75, 1, 1.25],
  i0: 2,
  fmt: (r) => r.toFixed(2),
  fig: (r) => {
    const at = (radius: number, angle: number) => polar(118, 162, 76 * radius, angle);
    const along = (radius: number) => range(0, 20).map((k) => at(radius, from + (turn * k) / 20));
    const [x, y] = at(r + dr, from + turn);
    return [
      line(118, 162, 236, 162, C.cross, 1.2),
      line(118, 162, 118, 44, C.cross, 1.2),
      poly([...along(r), ...along(r + dr).reverse()], 'rgba(74,144,226,0.3)', { stroke: C.blue, width: 1.5 }),
      line(...at(r, from), ...at(r + dr, from), C.red, 2.4),
      dot(118, 162, C.grey, 3),
      text(110, 166, '原点', C.grey, 'end'),
      text(x + 2, y - 7, `r = ${r}`, C.blueInk),
      head('Δr = 0.12，Δθ = 0.5（红色那截就是 Δr）', 24, 18, 'start'),
      text(24, 188, '这块的真实面积 ≈ r · Δr · Δθ', C.red),
    ];
  },
  cells: (r) => {
    const area = (((r + dr) ** 2 - r ** 2) * turn) / 2;
    return [
      ['真实面积', area.toFixed(5)],
      ['r Δr Δθ', (r * dr * turn).toFixed(5)],
      ['放大率', (area / (dr * turn)).toFixed(3)],
    ];
  },
  note:
    '$(u,v)$ 平面上面积为 $\\Delta u\\Delta v$ 的小长方形，到了 $(x,y)$ 平面上成了一块弯的四边形，面积约为 $|J|\\Delta u\\Delta v$。' +
    '极坐标 $x=r\\cos\\theta$，$y=r\\sin\\theta$ 的 $J=r$，<b>放大率随位置变</b>：靠近原点小，离得远就大。$dx\\,dy=r\\,dr\\,d\\theta$ 里的 $r$ 不是口诀，是面积比。',
});

const ip3 = stepper({
  lab: 'p',
  vals: [0.5, 0.8, 1, 1.2, 1.5],
  i0: 2,
  fmt: (p) => p.toFixed(1),
  fig: (p) => {
    const x = scale(1, 5, 64, 300);
    const y = scale(0, 7, 150, 50);
    const colour = p > 1 ? C.blue : C.red;
    const ring = curve((r) => 2 * Math.PI * r ** (1 - 2 * p), 1, 5, 60, x, y);
    return [
      poly([...ring, [300, 150], [64, 150]], p > 1 ? C.blueWash : '#FBEDEC'),
      axes(64, 308, 150, 36),
      path(ring, colour, 2),
      text(304, 34, p > 1 ? '尾面积有限，收敛' : '尾面积无限，发散', colour, 'end'),
      text(24, 170, `r ：1 → 5　被积函数 1/r^(2p)　p = ${p}`),
      text(24, 187, '曲线高 = 半径 r 这一圈上的值 2π r^(1-2p)'),
    ];
  },
  cells: (p) => [
    ['p', p.toFixed(1)],
    p > 1 ? ['积分值', (Math.PI / (p - 1)).toFixed(3)] : ['积分值', '∞', 14],
    p > 1 ? yes('判定', '收敛') : no('判定', '发散'),
  ],
  note:
    '单位圆外 $\\frac1{r^{2p}}$ 的积分，先绕一圈、再往外走，等于 $2\\pi\\int_1^{+\\infty}r^{1-2p}\\,dr$。<b>$p>1$ 收敛，$p\\leqslant1$ 发散</b>；' +
    '收敛时正好是 $\\frac\\pi{p-1}$。$p=1$ 在边上：$\\frac1{r^2}$ 降得刚好不够快，圈长里的 $r$ 又补回一半。',
});

const fub13 = stepper({
  lab: 'n',
  vals: [2, 4, 8, 16],
  i0: 1,
  fig: (n) => [
    rect(96, 44, 156, 112, C.back, { stroke: C.axis, width: 1.4 }),
    range(1, n - 1).map((k) => [
      line(96 + (156 * k) / n, 44, 96 + (156 * k) / n, 156, C.blue),
      line(96, 44 + (112 * k) / n, 252, 44 + (112 * k) / n, C.red, 1, '4 3'),
    ]),
    text(262, 88, '先对 y 积', C.blue),
    text(262, 116, '先对 x 积', C.red),
    foot(`n = ${n}　f = x² + y`, 158),
  ],
  cells: (n) => {
    const sum = gridMean((x, y) => x ** 2 + y, n, 0.5).toFixed(4);
    return [
      ['先 x 后 y 的和', sum],
      ['先 y 后 x 的和', sum],
      ['精确值', (1 / 3 + 1 / 2).toFixed(4)],
    ];
  },
  note:
    '蓝线竖着切，红线横着切，切法不同，总量一样。$f$ 在闭矩形上连续时，<b>本来就允许换序</b>，Fubini 定理只是把它写成公式：二重积分变成两次单积分。' +
    '所以先看区域：竖线一次穿完，先对 $y$ 积；横线一次穿完，先对 $x$ 积，挑省事的。区域无界或函数无界时，换序还要另加条件。',
});

const forms = [
  ['dx∧dy', 'xy 面（法向 +z）', '+1', C.blue, '#EDF4FC', 'dx ∧ dy ：沿边界走成逆时针，面积为正'],
  ['dy∧dx', 'xy 面（法向 +z）', '-1', C.red, '#FBEDEC', 'dy ∧ dx ：沿边界走成顺时针，符号为负'],
  ['dz∧dx', 'xz 面（法向 +y）', '+1', C.green, '#EAF5EE', 'dz ∧ dx ：投到 xz 面，从 +y 侧看逆时针，为正'],
  ['dz∧dy', 'yz 面（法向 +x）', '-1', '#7A5EA8', '#F2EEF8', 'dz ∧ dy ：投到 yz 面，从 +x 侧看顺时针，为负'],
] as const;

/** The first factor's edge is walked first, the second's after it. */
const walks: readonly Art[] = [
  [
    arrow(100, 146, 224, 146, C.blue),
    arrow(224, 146, 224, 62, C.blue),
    text(162, 162, 'dx', C.blue, 'middle'),
    text(232, 108, 'dy', C.blue),
  ],
  [
    arrow(100, 146, 100, 62, C.red),
    arrow(100, 62, 224, 62, C.red),
    text(92, 108, 'dy', C.red, 'end'),
    text(162, 54, 'dx', C.red, 'middle'),
  ],
];

const fm13 = stepper({
  lab: '次序',
  vals: [0, 1, 2, 3],
  fmt: (k) => forms[k]![0],
  fig: (k) => {
    const [, , sign, colour, wash, title] = forms[k]!;
    const flat = k < 2;
    return [
      flat
        ? rect(100, 62, 124, 84, wash, { stroke: colour, width: 1.4 })
        : rect(90, 52, 126, 88, wash, { stroke: colour, width: 1.4 }),
      walks[k] ?? [text(224, 100, 'dz', colour), text(153, 156, k === 2 ? 'dx' : 'dy', colour, 'middle')],
      text(flat ? 232 : 224, flat ? 58 : 48, sign[0]!, colour, 'start', 16),
      head(title, 24, 22, 'start'),
      flat
        ? text(24, 184, '投影到 xy 面，同一个方块，次序一换绕行方向就反过来', C.faint)
        : [
            text(24, 174, '换投影面等于换一对坐标：', C.faint),
            text(24, 189, '法向指向哪个轴，就投到与它垂直的面', C.faint),
          ],
    ];
  },
  cells: (k) => [
    ['次序', forms[k]![0], 13],
    ['符号', forms[k]![2]],
    ['投影到', forms[k]![1], 12],
  ],
  note:
    '$dx\\wedge dy$ 不是普通的乘法，它记的是<b>有向面积</b>：先走 $dx$，再走 $dy$，是逆时针；次序一换，绕行方向就反了，所以 $dy\\wedge dx=-dx\\wedge dy$。' +
    '换成 $x$ 和 $z$，方块就投到 $xz$ 面上，正负由法向指着哪一侧来定。',
});

const jac13 = stepper({
  lab: 'det',
  vals: [1, 1.4, 1.8, 2.2],
  i0: 1,
  fmt: (d) => d.toFixed(1),
  fig: (d) => {
    const top = 152 - 46 * d;
    return [
      rect(72, 106, 46, 46, 'none', { stroke: C.grey, width: 1.3, dash: '4 3' }),
      text(95, 98, '单位正方形', C.grey, 'middle'),
      text(95, 170, '面积 1', C.grey, 'middle'),
      arrow(138, 129, 182, 129, C.grey, 1.6),
      poly([[202, 152], [248, 152], [268, top], [222, top]], '#EDF4FC', { stroke: C.blue, width: 1.6 }), // biome-ignore format: the corners in one line
      text(274, top + 10, '像', C.blueInk),
      text(225, 170, `面积 ${d.toFixed(1)}`, C.blueInk, 'middle'),
      head('线性替换：正方形 → 平行四边形'),
    ];
  },
  cells: (d) => [
    ['|det J|', d.toFixed(3)],
    ['面积倍数', d.toFixed(3)],
    ['换元时', '乘 |det J|', 13],
  ],
  note: '换元时不能只换字母，还要乘上雅可比行列式 —— 它就是“一个小块被拉成多大”。小块越小越接近平的，所以积分里写成 |det J| du dv 是精确的。',
});

export const multipleIntegrals = { db, area13, ad, jcb, ip3, fub13, fm13, jac13 };
