import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { equals } from '../kit/num';
import type { Spot } from '../kit/paper';
import { range } from '../kit/plot';
import { regular, type Space, type SpaceOptions, space } from '../kit/space';

/** Volumes: stacks of slices, and what one formula has to do with the next. */

/** Room for a solid that stands on a base of radius 1. */
const room = (height: number, options: SpaceOptions = {}): Space =>
  space([-1, 1], [-1, 1], [0, height], { ahead: true, ...options });
/** A regular base, turned so that no edge hides the height. */
const polygon = (n: number, z = 0, r = 1) => regular(n, r, [0, 0, z], [200, 20, 30, 15][n - 3]);
/** The dashed height of a solid. */
const height = (g: Space, h: number, x = 0) => g.line([x, 0], [x, 0, h], 'ochre', { dash: true, width: 1.4, name: 'h', toward: 0 }); // biome-ignore format: one line
/** A ball of radius 1 about the origin. */
function ball(options: SpaceOptions): Space {
  const g = space([-1, 1], [0, 0], [-1, 1], { ahead: true, ...options });
  g.circle([0, 0], 1, 'blue', { width: 1.6, fill: 'face' });
  return g;
}

/** The four formulas that a pupil has to know. */
const g4vol = stepper('立体', ['柱', '锥', '台', '球'], {
  fig: (stop) => {
    const title = ['V = S 底 × h', 'V = ⅓ S 底 × h', 'V = ⅓ h(S 上 + S 下 + √(S 上 S 下))', 'V = 4/3 πR³'][
      stop
    ]!;
    if (stop === 3) {
      const g = ball({ title });
      g.ring([0, 0], 1, 'guide', { dash: true, width: 1.2 });
      g.line([0, 0], [Math.SQRT1_2, 0, Math.SQRT1_2], 'ochre');
      g.name([Math.SQRT1_2, 0, Math.SQRT1_2], 'R', 45, 'ochre');
      g.dot([0, 0]);
      return;
    }
    const g = room(1.7, { title });
    const h = [1.6, 1.7, 1.4][stop]!;
    g.round([0, 0], 1, h, [1, 0, 0.5][stop]);
    height(g, h);
  },
  caption: [
    '柱体：无数张相同的底面叠起来，所以只乘一次高',
    '锥体：同底同高的柱能装三个它，所以三分之一',
    '台体：上下底不等，公式多了两个面积的平均项',
    '球体：取一个半径 R，体积就是 4/3 πR³',
  ],
  cells: (stop) => [
    [
      '体积公式',
      [
        '$V=S_{底}\\cdot h$',
        '$V=\\frac13 S_{底}\\cdot h$',
        '$V=\\frac13 h(S_{上}+S_{下}+\\sqrt{S_{上}S_{下}})$',
        '$V=\\frac43\\pi R^3$',
      ][stop]!,
      stop === 2 ? 11 : 13,
    ],
    ['共同点', '都是「底面积 × 高」的变体', 12],
  ],
  note: [
    '柱的每一层都和底面一样大。高总是垂直量的，斜着的柱也一样，<b>不是顺着侧棱量</b>。',
    '锥越往上，每一层越小。高从顶点垂直量到底面，<b>不是顺着侧面量</b>。',
    '一个台体公式管三样：上底和下底一样大，括号里是 3 个 S，得柱；上底缩成一点，只剩 1 个 S，得锥；夹在中间就是台。',
    '把半球切成薄片，每片当成一个矮柱，都是底面积 × 高，再加起来。半球、圆柱、圆锥都取半径 R、高 R，<b>体积是 2 : 3 : 1</b>。',
  ],
});

const SIDES = [3, 4, 5, 6];

/** The height is what counts, not the edge. */
const g5prism = stepper('底面边数', SIDES, {
  i0: 1,
  fmt: (n) => `${n} 边形`,
  fig: (n, stop) => {
    const g = room(1.6, { title: `正 ${n} 棱柱：V = S底·h，侧棱 ⊥ 底面` });
    const h = [0.8, 1.1, 1.35, 1.6][stop]!;
    g.solid(polygon(n), polygon(n, h));
    height(g, h);
  },
  caption: '正棱柱：底面是正多边形，侧棱垂直于底面；体积只认底面积和垂直高度',
  cells: (n) => [
    ['底面', `正 ${n} 边形`, 15],
    ['体积', 'V = S底·h', 14],
  ],
  note:
    '棱柱有两个平行又全等的底面，侧棱都一样长；直棱柱、正棱柱是其中特别的。公式里的 h 是两个底面的<b>垂直距离</b>。侧棱垂直于底面时，侧棱就是高；推斜了，侧棱还是那么长，高却矮了。' +
    '侧棱长 10、和底面成 30° 的斜棱柱，高只有 5，拿 10 去乘，体积就多算了一倍。',
});

/** A third of the prism, wherever the apex stands. */
const g5pyr = stepper('高', [0, 1], {
  fmt: (stop) => `h${stop + 1}`,
  fig: (stop) => {
    const g = space([-1, 2], [-1, 1], [0, 1.7], {
      ahead: true,
      title: '棱锥：V = ⅓ S底·h —— 同底同高的柱能装三个它',
    });
    const h = 1.5 + 0.2 * stop;
    const base = polygon(SIDES[stop]!);
    if (stop) {
      const aside: Spot = [1.8, 0, h];
      // Its fourth edge would lie on the third.
      for (const k of [0, 2, 3]) g.line(base[k]!, aside, 'guide', { dash: true, width: 1 });
      g.arrow([0.15, 0, h], [1.65, 0, h], 'red', { width: 1.4 });
      g.dot(aside, 'red');
    }
    g.solid(base, [[0, 0, h]]);
    if (stop) g.line([0, 0], [0, 0, h], 'ochre', { dash: true, width: 1.4 });
    height(g, h, 1.8 * stop);
    g.dot([0, 0, h], 'red');
  },
  caption: ['锥的体积，是同底同高的柱的三分之一', '锥的体积是柱的三分之一，与“顶在哪儿”无关，只看底面积和高'],
  cells: () => [
    ['体积', 'V = ⅓S底·h', 14],
    ['关键', '高是顶点到底面的距离', 12],
  ],
  note: (stop) =>
    !stop
      ? '一个三棱柱能切成三个三棱锥，两两之间找得到相等的底和相等的高，所以三个体积一样，各占三分之一。三棱锥还可以换一个面当底，挑高好求的那个。'
      : '换成方的底，公式不变。把顶点平行于底面挪开，锥歪了，底面积和高都没变，体积也不变，<b>哪怕垂足落到底面外头</b>。',
});

const RATIOS = [0.55, 0.65, 0.72, 0.45];
/** The stop that asks what becomes of it. */
const SMALLEST = 3;

/** A pyramid without its tip. */
const g5frus = stepper('上底比', range(0, 3), {
  fmt: (stop) => String(RATIOS[stop]),
  fig: (stop) => {
    const k = RATIOS[stop]!;
    const g = room(1.4, {
      title: `棱台：上底边长缩到 ${k.toFixed(2)} 倍`,
      foot: ['V = ⅓h(S上+S下+√(S上S下))', SMALLEST === stop ? '' : '—— 上底缩到 0 就是锥，缩到 1 就是柱'],
    });
    g.solid(polygon(SIDES[stop]!), polygon(SIDES[stop]!, 1.4, k));
  },
  size: [340, 200],
  caption: (stop) => `台体是“截掉锥尖”的产物${stop === SMALLEST ? '' : '，它同时包含柱与锥两个极端'}`,
  cells: (stop) => [
    ['体积', '⅓h(S₁+S₂+√(S₁S₂))', 12],
    stop === SMALLEST
      ? ['上底面积', `下底的 ${(RATIOS[stop]! ** 2).toFixed(4)} 倍`, 13]
      : ['退化', 'S上=0 为锥，S上=S下 为柱', 12],
  ],
  note: (stop) =>
    '把侧棱往上延长，会交于一点，补上锥尖就是完整的棱锥：大锥减小锥，就得台的体积。边长缩到 k 倍，<b>面积缩到 k² 倍</b>，别把 k 当成面积的比。' +
    (stop === SMALLEST ? '' : '三个公式记这一个就行。'),
});

/** Solids of revolution and the flat figures that sweep them out. */
const g5cyl = stepper('类型', ['圆柱', '圆锥', '圆台'], {
  fig: (stop) => {
    const title = ['圆柱：矩形绕一边旋转一周', '圆锥：直角三角形绕一条直角边旋转', '圆台：直角梯形绕垂直腰旋转'][stop]!;
    const g = room(1.7, { title });
    const [h, upper] = [[1.4, 1.7, 1.35][stop]!, [1, 0, 0.55][stop]!];
    g.fill([[0, 0], [1, 0], [upper, 0, h], [0, 0, h]], 'orange', 0.4);
    g.round([0, 0], 1, h, upper);
    g.line([0, 0, -0.15], [0, 0, h + 0.15], 'ochre', { dash: true, width: 1.4 });
  }, // biome-ignore format: corners
  caption: (stop) => `${['圆柱', '圆锥', '圆台'][stop]}是旋转体：平面图形绕轴转一圈，扫出来的就是它`,
  cells: (stop) => [
    ['母图形', ['矩形绕一边', '直角三角形绕直角边', '直角梯形绕直腰'][stop]!, 12],
    ['体积', ['πr²h', '⅓πr²h', '⅓πh(r₁²+r₁r₂+r₂²)'][stop]!, 12],
  ],
  note: (stop) =>
    `橙色的平面图形绕金色的轴转一圈，就扫出这个立体。底面积换成 $\\pi r^2$，体积公式和${['棱柱', '棱锥', '棱台'][stop]}的一样。<b>先看绕哪条边转</b>：` +
    [
      '边长是 3 和 4 的矩形，绕 4 转，半径是 3，体积 36π；绕 3 转，半径是 4，体积 48π。',
      '两条直角边是 3 和 4 的三角形，绕 4 转，半径是 3，体积 12π；绕 3 转，半径是 4，体积 16π。',
      '绕直腰转才是圆台；绕下底转，扫出来的是一个圆柱接一个圆锥。',
    ][stop],
});

const LEVELS = [0, 0.25, 0.5, 0.75, 1];
/** A part of a length: 0, 0.5R, R. */
const part = (k: number, of: string) => (k ? `${k === 1 ? '' : k}${of}` : '0');

/** A ball in slices, and one of them on its way from the centre to the top. */
const g5ball = stepper('切法', range(0, 2), {
  fmt: (stop) => `第${stop + 1}种`,
  fig: () => {
    const g = ball({
      title: '球：V = 4/3 πR³，S = 4πR²',
      foot: '把球切成薄片，每片的面积随高度按 π(R²−h²) 缩小',
    });
    for (const z of [-0.7, -0.35, 0, 0.35, 0.7])
      g.ring([0, 0, z], Math.sqrt(1 - z * z), 'ochre', { width: 1.2 });
    g.line([0, 0], [Math.SQRT1_2, 0, Math.SQRT1_2], 'blue');
    g.name([Math.SQRT1_2, 0, Math.SQRT1_2], 'R', 45, 'blue');
  },
  size: [340, 200],
  caption: '球的体积不是背来的：切薄片、累加、再取极限，就是 4/3 πR³',
  cells: () => [
    ['体积', '4/3 πR³', 15],
    ['表面积', '4πR²', 15],
  ],
  note:
    '离球心 h 的地方切一刀，截面是圆，半径是 $\\sqrt{R^2-h^2}$。把薄片一张张加起来，切得越薄越准，极限是 $\\frac43\\pi R^3$。' +
    '刚好装下这个球的圆柱，体积是 $2\\pi R^3$，球占它的 $\\frac23$。表面积正好是四个大圆。<b>半径变成 2 倍，表面积是 4 倍，体积是 8 倍。</b>',
});

const ballcut = stepper('切口离球心', LEVELS, {
  fmt: (d) => part(d, 'R'),
  fig: (d) => {
    const g = ball({
      title: 'r² = R² − d²',
      legend: { red: 'd 离球心', orange: 'r 切口半径', blue: 'R 球半径' },
    });
    const r = Math.sqrt(1 - d * d);
    for (const z of LEVELS) g.ring([0, 0, z], Math.sqrt(1 - z * z), 'guide', { width: 1, dash: true });
    if (r) g.ring([0, 0, d], r, 'orange', { width: 2.4 });
    g.line([0, 0], [0, 0, d], 'red');
    g.line([0, 0, d], [r, 0, d], 'orange');
    g.line([0, 0], [r, 0, d], 'blue');
    g.dot([0, 0]);
  },
  size: [340, 200],
  caption: '平行的平面一刀一刀切球，切口都是圆',
  cells: (d) => [
    ['离球心 d', part(d, 'R')],
    ['切口面积', d < 1 ? `${d ? 1 - d * d : ''}πR²` : '0'],
  ],
  note: (d) =>
    d
      ? d < 1
        ? '球心、切口的圆心和切口上一点，连成直角三角形，所以 $r=\\sqrt{R^2-d^2}$。<b>球的半径变成 2 倍，表面积是 4 倍，体积是 8 倍。</b>'
        : 'd = R，切口缩成一点：平面和球相切，碰到的只有这一点。'
      : '切口过球心，它的半径就是球的半径 R，叫大圆。往上移一移，看它怎样变。',
});

const CUTS = [0.1, 0.3, 0.5, 0.7];

/** What lies above a plane that cuts a ball. */
const g5cap = stepper('截面位置', range(0, 3), {
  i0: 1,
  fmt: (stop) => `d=${CUTS[stop]!.toFixed(1)}R`,
  fig: (stop) => {
    const d = CUTS[stop]!;
    const g = ball({
      title: `球缺（截面以上那一块）：高 h = ${(1 + d).toFixed(1)}R`,
      foot: 'V = πh²(R − h/3)，截面圆半径 r² = h(2R−h)',
    });
    const r = Math.sqrt(1 - d * d);
    const over = (share: number) => Math.asin(-d) + (Math.PI + 2 * Math.asin(d)) * share;
    const above = range(0, 40).map((k): Spot => [Math.cos(over(k / 40)), 0, Math.sin(over(k / 40))]);
    const front = range(0, 20).map(
      (k): Spot => [-r * Math.cos((Math.PI * k) / 20), -r * Math.sin((Math.PI * k) / 20), -d],
    );
    g.fill([...above, ...front], 'blue', 0.28);
    g.ring([0, 0, -d], r, 'red', { width: 1.6 });
    g.line([1.25, 0, 1], [1.25, 0, -d], 'ochre', { width: 1.4, name: 'h', toward: 0 });
    for (const z of [1, -d]) g.line([1.17, 0, z], [1.33, 0, z], 'ochre', { width: 1.4 });
    g.dot([0, 0], 'ink', { name: 'O' });
  },
  size: [340, 200],
  caption: '用一个平面把球切开，切下来的那块就是球缺，它鼓着的那层球面是球冠；高 h 决定它多“厚”',
  cells: (stop) => [
    ['球冠高 h', `${(1 + CUTS[stop]!).toFixed(1)}R`],
    ['体积', 'πh²(R−h/3)', 13],
    ['球冠面积', `${(2 + 2 * CUTS[stop]!).toFixed(1)}πR²`],
  ],
  note:
    '红圆在球心下面，离球心 d，把球切成两块，蓝色的一块高 h = R + d。h 从 0 涨到 2R，体积从 0 涨到整个球：h = 2R 时，$\\pi(2R)^2\\left(R-\\frac{2R}3\\right)=\\frac43\\pi R^3$，对得上。' +
    '截面半径从 $r^2=h(2R-h)$ 算。<b>h 从截面量到球面最高处</b>，不是从球心量起：切在球心下面，h 就比 R 大。',
});

/** From a cone through frustums to the cylinder. */
const g5taper = stepper('上底半径', [0, 0.2, 0.4, 0.6, 0.8, 1], {
  fmt: (k) => part(k, 'r'),
  fig: (k) => {
    const g = room(1.6, { title: 'V = ⅓h(S上 + S下 + √(S上S下))' });
    for (const x of [-1, 1]) g.line([x, 0], [x, 0, 1.6], 'guide', { dash: true, width: 1.2 });
    g.ring([0, 0, 1.6], 1, 'guide', { dash: true, width: 1.2 });
    g.round([0, 0], 1, 1.6, k);
    height(g, 1.6);
  },
  caption: '下底半径 r 和高 h 不变，只有上底在变',
  cells: (k) => [
    ['现在是', k ? (k < 1 ? '圆台' : '圆柱') : '圆锥'],
    ['占圆柱的', `${((100 * (1 + k + k * k)) / 3).toFixed(0)}%`],
  ],
  note: (k) =>
    k
      ? '从锥到柱，一直是同一个公式：上底缩成一点，括号里只剩 1 份下底；和下底一样大，括号里是 3 份。'
      : '上底缩成一点，台就成了锥。虚线是同底同高的圆柱。',
});

/** Equal slices at every height make equal volumes, leaning or not. */
const g5zuy = stepper('截线高度', ['低', '中', '高'], {
  i0: 1,
  fig: (stop) => {
    const title = '每个高度截出的两个面积都相等 ⇒ 两个立体体积相等';
    const g = space([-1, 4.5], [-1, 1], [0, 2], { ahead: true, title });
    const cut = [3, 5, 8][stop]!;
    /** Twelve coins, the upper ones pushed aside. */
    const pile = (x: number, lean: number, colour: Colour) => {
      for (const k of range(0, 11))
        g.ellipse([x + lean * k, 0, k / 6], 1, 0.3, k === cut ? colour : 'guide', { width: 1.4, fill: k === cut ? 'shade' : 'back' });
    };
    pile(0, 0, 'blue');
    pile(2.6, 0.09, 'red');
    g.line([-1.3, 0, cut / 6], [4.8, 0, cut / 6], 'ochre', { dash: true, width: 1.4 });
  }, // biome-ignore format: one coin
  caption: '祖暅原理：用“一堆薄片”比体积 —— 每层截面积相同，叠起来就一样多',
  cells: () => [
    ['判据', '每层截面积相等', 14],
    ['结论', '体积相等', 14],
  ],
  note:
    '一摞硬币推歪了，还是那么多硬币。祖暅原理：两个立体夹在两个平行平面之间，<b>每一个</b>平行于它们的平面截出的两个面积都相等，体积就相等。只有一两层相等，不算数。' +
    '比体积变成了比面积，截面的形状可以不同。西方把它叫卡瓦列里原理。',
});

/** One formula from three sections. */
const g5prismoid = stepper('上下底比', [0.4, 0.55, 0.7, 0.85], {
  i0: 1,
  fmt: (k) => k.toFixed(2),
  fig: (k) => {
    const middle = (1 + k) / 2;
    const area = (side: number) => equals(side * side, 3);
    const aside = [`S上 ${area(k)}`, `中截面 S₀ ${area(middle)}`, 'S下 = 1'];
    const foot = [`上底缩小比例 ${k.toFixed(2)}`, '—— 这个公式把柱、锥、台、球全部包进来'];
    const g = room(1.4, { title: '拟柱体：V = h/6 · (S上 + 4S₀ + S下)', foot, aside });
    g.fill(polygon(4, 0.7, middle), 'ochre', 0.4);
    g.solid(polygon(4), polygon(4, 1.4, k));
    g.outline(polygon(4, 0.7, middle), 'ochre', { dash: true, width: 1.4 });
  }, // biome-ignore format: one line
  size: [340, 200],
  caption: '拟柱体公式是“万能体积公式”：只要顶点都在上下两个平行平面内，辛普森式的平均照样成立',
  cells: () => [
    ['公式', 'V=h/6(S₁+4S₀+S₂)', 12],
    ['涵盖', '柱、锥、台、球', 14],
  ],
  note:
    '量三个截面：上底、下底、正中间。中间的算 4 份，上下各算 1 份，平均一下再乘高。拿锥试：上底 0，中截面是下底的 $\\frac14$，$\\frac h6\\left(0+4\\cdot\\frac S4+S\\right)=\\frac13Sh$，对了。' +
    '球也行：上下都是 0，中间是大圆，$\\frac{2R}6\\cdot4\\pi R^2=\\frac43\\pi R^3$。中截面要在正中量，<b>不是上下底面积的平均</b>。' +
    '侧面是曲面的，有的行，像球，有的不行。',
});

export const volumes = {
  g4vol,
  g5prism,
  g5pyr,
  g5frus,
  g5cyl,
  g5ball,
  ballcut,
  g5cap,
  g5taper,
  g5zuy,
  g5prismoid,
};
