import { barChart } from '../kit/charts';
import { no, stepper, yes } from '../kit/model';
import { paper, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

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

const db = stepper('网格', [2, 4, 8, 16, 32], {
  i0: 1,
  fmt: (m) => `${m}×${m}`,
  fig: (m) =>
    barChart([gridMean(dish, m, 0), 5 / 3, gridMean(dish, m, 1)], {
      title: `网格 ${m} × ${m} = ${m * m} 块　f = x² + y² + 1`,
      foot: ['上和在真值之上', 'blue'],
      labels: ['下和', '真值', '上和'],
      colour: (_, k) => (['red', 'guide', 'blue'] as const)[k]!,
      format: (value) => value.toFixed(3),
      top: 2.3,
    }),
  cells: (m) => {
    const [lower, upper] = [gridMean(dish, m, 0), gridMean(dish, m, 1)];
    return [
      ['下和', lower.toFixed(4)],
      ['上和', upper.toFixed(4)],
      ['差', (upper - lower).toFixed(4)],
    ];
  },
  ask: '每个小方块里取最小的值，乘上方块的面积，加出下和；取最大的值，加出上和。$f$ 在正方形上的二重积分夹在中间。往右拖，看第三格。',
  note:
    '每个小方块里取最小的值，乘上方块的面积，加出下和；取最大的值，加出上和。真值 $\\frac53\\approx1.6667$ 始终夹在中间。网格越细，两边越靠拢：差趋于 0，就是可积，' +
    '挤出来的那个数就是 $f$ 在正方形上的二重积分。' +
    '切成 $m\\times m$ 块，差正好是 $\\frac2m$，分得细一倍，差就少一半。',
});

/** Row by row, how many cells of an m × m grid lie in the quarter disc, and how many meet it. */
const quarterRows = (m: number) =>
  range(0, m - 1).map((j) => ({
    inside: Math.floor(Math.sqrt(m ** 2 - (j + 1) ** 2)),
    touching: Math.ceil(Math.sqrt(m ** 2 - j ** 2)),
  }));

const area13 = stepper('m', [4, 8, 16, 32], {
  i0: 1,
  fig: (m) => {
    const g = sketch([0, 1], [0, 1], {
      legend: { blue: '整格在里面', gold: '骑在圆弧上' },
      foot: `单位正方形切成 ${m} × ${m} 格，圆弧半径 1`,
    });
    for (const [j, { inside, touching }] of quarterRows(m).entries()) {
      g.rect([0, j / m], [inside / m, (j + 1) / m], 'blue', 0.45);
      g.rect([inside / m, j / m], [touching / m, (j + 1) / m], 'gold', 0.4);
    }
    for (const k of range(1, m - 1)) g.line([k / m, 0], [k / m, 1], 'white', { width: 0.7 });
    g.outline([[0, 0], [1, 0], [1, 1], [0, 1]], 'guide', { width: 1 }); // biome-ignore format: one line
    g.trace((t) => [Math.cos(t), Math.sin(t)], [0, Math.PI / 2], 'red');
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
    '蓝格子铺不满，加上金格子又盖过了头，真正的面积夹在中间。金格子盖住的，正是<b>边界</b>弯的那一段：它们的总面积能压到任意小，两边才会凑到同一个数。' +
    '边界要是怎么也压不掉一块面积，这个图形就没有面积可说。',
});

const FIFTHS = [0, 0.2, 0.4, 0.6, 0.8];

/** A square cut in two; each tile is as deep in colour as f is large there. */
const ad = stepper('c', [0.2, 0.4, 0.6, 0.8, 1], {
  i0: 1,
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const g = paper([0, 1], [0, 1], {
      title: `D = [0,1] × [0,1]　f = x + y　切在 x = ${c}`,
      ticksX: [0, 1],
      ticksY: [1],
      foot: ['∫∫(D₁) + ∫∫(D₂) 恒等于 1.0000', '颜色越深，f 越大'],
      equal: true,
    });
    for (const x of FIFTHS)
      for (const y of FIFTHS) {
        const corners: Point[] = [[x, y], [x + 0.2, y], [x + 0.2, y + 0.2], [x, y + 0.2]]; // biome-ignore format: four corners
        g.fill(corners, x < c ? 'blue' : 'gold', 0.08 + 0.3 * (x + y));
      }
    g.line([c, -0.05], [c, 1.05], 'red', { dash: true });
    g.center([[c / 2, 0.5]], 'D₁', 'blue');
    if (c < 1) g.center([[(1 + c) / 2, 0.5]], 'D₂', 'gold');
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
    '这叫区域可加。一块难积的大区域可以拆成几块好积的，二重积分可以化成累次积分，凭的都是它。',
});

const [dr, turn, from] = [0.12, 0.5, 0.55];

const jcb = stepper('r', [0.25, 0.5, 0.75, 1, 1.25], {
  i0: 2,
  fmt: (r) => r.toFixed(2),
  fig: (r) => {
    const g = paper([0, 1.6], [0, 1.25], {
      equal: true,
      title: 'Δr = 0.12，Δθ = 0.5（红色那截就是 Δr）',
      foot: ['这块的真实面积 ≈ r · Δr · Δθ', 'red'],
    });
    const at = (radius: number, angle: number): Point => [radius * Math.cos(angle), radius * Math.sin(angle)];
    const arc = (radius: number) => range(0, 20).map((k) => at(radius, from + (turn * k) / 20));
    for (const angle of [from, from + turn]) g.line([0, 0], at(r, angle), 'guide', { dash: true, width: 1 });
    g.dot([0, 0], 'grey', { name: '原点', toward: -135 });
    g.path(
      range(0, 10).map((k) => at(r, (from * k) / 10)),
      'guide',
      { dash: true, width: 1 },
    );
    g.tick('x', r, `r = ${r}`, 'blue');
    g.outline([...arc(r), ...arc(r + dr).reverse()], 'blue', { fill: 'shade' });
    g.line(at(r, from), at(r + dr, from), 'red', { width: 2.6, name: r > 0.3 && 'Δr', toward: -20 });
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

const ip3 = stepper('p', [0.5, 0.8, 1, 1.2, 1.5], {
  i0: 2,
  fmt: (p) => p.toFixed(1),
  fig: (p) => {
    const colour = p > 1 ? 'blue' : 'red';
    const ring = (r: number) => 2 * Math.PI * r ** (1 - 2 * p);
    const g = paper([0, 5], [0, 7], {
      title: [p > 1 ? '尾面积有限，收敛' : '尾面积无限，发散', colour],
      foot: [`r：1 → 5　被积函数 1/r^{2p}　p = ${p}`, '曲线高 = 半径 r 这一圈上的值 2π r^{1−2p}'],
      ticksX: [0, 1, 5],
      names: ['r', ''],
    });
    g.under(ring, [1, 5], colour);
    g.curve(ring, colour, { x: [1, 5] });
  },
  cells: (p) => [
    ['p', p.toFixed(1)],
    p > 1 ? ['积分值', (Math.PI / (p - 1)).toFixed(3)] : ['积分值', '∞', 14],
    p > 1 ? yes('判定', '收敛') : no('判定', '发散'),
  ],
  ask: '单位圆外 $\\frac1{r^{2p}}$ 的积分，先绕一圈、再往外走。一档一档往右拖，看尾巴的面积有没有尽头。',
  note:
    '单位圆外 $\\frac1{r^{2p}}$ 的积分，先绕一圈、再往外走，等于 $2\\pi\\int_1^{+\\infty}r^{1-2p}\\,dr$。' +
    '<b>$p>1$ 收敛，$p\\leqslant1$ 发散</b>；收敛时正好是 $\\frac\\pi{p-1}$。$p=1$ 在边上，$\\frac1{r^2}$ 降得刚好不够快：乘上圈长里的 $r$，只剩 $\\frac1r$，积出来是 $\\ln r$，没有头。',
});

const fub13 = stepper('n', [2, 4, 8, 16], {
  i0: 1,
  fig: (n) => {
    const g = paper([0, 1], [0, 1], {
      legend: { blue: '竖着切，先对 y 积', red: '横着切，先对 x 积' },
      ticksX: [0, 1],
      ticksY: [1],
      equal: true,
      aside: ['f = x² + y', `n = ${n}`],
    });
    g.fill([[0, 0], [1, 0], [1, 1], [0, 1]], 'blue', 0.08); // biome-ignore format: one line
    for (const k of range(1, n - 1)) {
      g.line([k / n, 0], [k / n, 1], 'blue', { width: 1 });
      g.line([0, k / n], [1, k / n], 'red', { width: 1, dash: true });
    }
  },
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
  ['dx∧dy', 'xy 面（法向 +z）', '+1', 'blue', 'dx ∧ dy：沿边界走成逆时针，面积为正', 'dx', 'dy'],
  ['dy∧dx', 'xy 面（法向 +z）', '−1', 'red', 'dy ∧ dx：沿边界走成顺时针，符号为负', 'dx', 'dy'],
  ['dz∧dx', 'xz 面（法向 +y）', '+1', 'green', 'dz ∧ dx：投到 xz 面，从 +y 侧看逆时针，为正', 'dz', 'dx'],
  ['dz∧dy', 'yz 面（法向 +x）', '−1', 'purple', 'dz ∧ dy：投到 yz 面，从 +x 侧看顺时针，为负', 'dy', 'dz'],
] as const;

const fm13 = stepper('次序', [0, 1, 2, 3], {
  fmt: (k) => forms[k]![0],
  // Seen from the side that the normal points to, the axes stand as usual: the first one to the right.
  fig: (k) => {
    const [, , sign, colour, title, across, up] = forms[k]!;
    const corner: Point = sign === '+1' ? [1, 0] : [0, 1];
    const g = sketch([-0.5, 1.5], [-0.1, 1.1], {
      title: [title, colour],
      foot:
        k < 2
          ? '投影到 xy 面，同一个方块，次序一换绕行方向就反过来'
          : ['换投影面等于换一对坐标：', '法向指向哪个轴，就投到与它垂直的面'],
    });
    g.fill([[0, 0], [1, 0], [1, 1], [0, 1]], colour, 0.12); // biome-ignore format: one line
    g.arrow([0, 0], corner, colour, { name: sign === '+1' ? across : up, toward: sign === '+1' ? -90 : 180 });
    g.arrow(corner, [1, 1], colour, { name: sign === '+1' ? up : across, toward: sign === '+1' ? 0 : 90 });
    g.center([[0.5, 0.5]], sign === '+1' ? '+' : '−', colour);
  },
  cells: (k) => [
    ['次序', forms[k]![0], 13],
    ['符号', forms[k]![2]],
    ['投影到', forms[k]![1], 12],
  ],
  ask: '箭头先走一条边，再走另一条边。换一档，看它往哪边绕。',
  note:
    '$dx\\wedge dy$ 不是普通的乘法，它记的是<b>有向面积</b>：先走 $dx$，再走 $dy$，是逆时针；次序一换，绕行方向就反了，所以 $dy\\wedge dx=-dx\\wedge dy$。' +
    '换成别的两个字母，方块就投到那两根轴所在的面上，正负由法向指着哪一侧来定。',
});

const jac13 = stepper('det', [1, 1.4, 1.8, 2.2], {
  i0: 1,
  fmt: (d) => d.toFixed(1),
  fig: (d) => {
    const g = sketch([0, 4], [-0.4, 2.3], { title: '线性替换：正方形 → 平行四边形' });
    g.outline([[0, 0], [1, 0], [1, 1], [0, 1]], 'grey', { fill: 'back', dash: true }); // biome-ignore format: one line
    g.arrow([1.3, 0.5], [2, 0.5], 'grey');
    g.outline([[2.4, 0], [3.4, 0], [3.8, d], [2.8, d]], 'blue', { fill: 'face' }); // biome-ignore format: one line
    g.name([0.5, 0], '面积 1', -90, 'grey');
    g.name([0.5, 1], '单位正方形', 90, 'grey');
    g.name([3.8, d], '像', 0, 'blue');
    g.name([2.9, 0], `面积 ${d.toFixed(1)}`, -90, 'blue');
  },
  cells: (d) => [
    ['|det J|', d.toFixed(3)],
    ['面积倍数', d.toFixed(3)],
    ['换元时', '乘 |det J|', 13],
  ],
  note: '换元时不能只换字母，还要乘上雅可比行列式 —— 它就是“一个小块被拉成多大”。小块越小越接近平的，所以积分里写成 $|\\det J|\\,du\\,dv$ 是精确的。',
});

export const multipleIntegrals = { db, area13, ad, jcb, ip3, fub13, fm13, jac13 };
