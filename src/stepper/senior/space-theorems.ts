import type { Words } from '../kit/frame';
import { stepper } from '../kit/model';
import { type Spot, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import { regular, type SpaceOptions, space } from '../kit/space';

/** What holds for lines and planes in space, each stop a theorem or a case. */

/** The room over the plane α. */
function over(height: number, options: SpaceOptions) {
  const g = space([0, 3], [0, 2], [0, height], options);
  g.plane('α');
  return g;
}
/** An upright plane through a level line from x = 0.2 to 2.8, up to a height. */
const wall = (height: number): Spot[] => [[0.2, 1], [2.8, 1], [2.8, 1, height], [0.2, 1, height]]; // biome-ignore format: corners

const x9caxi = stepper('公理', range(0, 2), {
  fmt: (stop) => `公理 ${stop + 1}`,
  fig: (stop) => {
    const title = [
      ['公理 1：A、B ∈ α ⇒ 直线 AB ⊂ α', '两点落在面上，它们连成的整条直线也落在面上'],
      ['公理 2：不共线的三点定唯一平面', 'A、B、C 不在一条直线上，过它们的面只有一个'],
      ['公理 3：两平面有公共点 ⇒ 交于唯一一条直线', '两平面“铰”在这条交线 l 上，公共点全在 l 上'],
    ][stop]!;
    const g = over(stop === 2 ? 1.2 : 0, { title });
    if (stop === 2) {
      g.face(wall(1.2), 'green');
      g.center([[2.6, 1, 1]], 'β', 'green');
      g.line([0.2, 1], [2.8, 1], 'red', { width: 2.6 });
      g.dot([1.5, 1], 'red', { name: 'P', toward: -90 });
      g.name([2.8, 1], 'l', 0, 'red');
      return;
    }
    const [a, b, c]: Spot[] = [[0.7, 0.7], [2.4, 0.5], [1.3, 1.6]]; // biome-ignore format: points
    if (stop) g.face([a!, b!, c!]);
    else g.line([0.275, 0.75], [2.825, 0.45], 'blue');
    g.dot(a!, 'red', { name: 'A', toward: 135 });
    g.dot(b!, 'red', { name: 'B' });
    if (stop) g.dot(c!, 'red', { name: 'C', toward: 0 });
  },
  size: [340, 196],
  caption: '三公理：线在面内、定面、定交线 —— 立体的全部地基',
  cells: (stop) => [
    ['管什么', ['直线在面内', '定一个平面', '定一条交线'][stop]!, 13],
    ['用途', ['证点、线在面内', '证共面、作截面', '证共线、找截面交线'][stop]!, 13],
  ],
  note: [
    '把直尺的两头按在桌面上，整条边都贴着桌面；有一处翘起来，桌面就不平。要证一条直线在面内，<b>只用找它的两个点</b>。证明里每走一步，都写上用了哪条公理。',
    '三个点排成一条直线就不行了：绕着那条线，面还能转。门靠两个合页还转得动，加上门锁这第三点，就固定了。',
    '两张面碰到一点 P，就一定碰出过 P 的整条线，不会只碰一个角：面没有边，纸才有。证三点共线，<b>说明它们都同时在两个不重合的平面上</b>就行。',
  ],
});

const x9cpar2 = stepper('看哪条', ['判定', '性质 1', '性质 2'], {
  fig: (stop) => {
    const title = [
      ['判定：β 内有两条相交直线都平行 α ⇒ α ∥ β', '一条不够（转一圈就歪了），必须两条且相交'],
      ['性质 1：第三个面截两个平行面，两条交线平行', '两红线一定平行 —— “面面平行 ⇒ 线线平行”的出口'],
      ['性质 2：夹在两平行面之间的平行线段相等', '所以 AB = CD，长度可以直接搬过去用'],
    ][stop]!;
    const g = over(1.2, { title });
    g.plane('β', 1.2);
    if (stop === 0) {
      g.line([0.5, 0.7, 1.2], [2.6, 1.3, 1.2], 'blue', { name: 'm' });
      g.line([1.1, 1.7, 1.2], [2, 0.3, 1.2], 'blue', { name: 'n' });
    }
    if (stop === 1) {
      g.face([[1.5, 0, -0.15], [1.5, 2, -0.15], [1.5, 2, 1.35], [1.5, 0, 1.35]], 'green');
      for (const z of [0, 1.2]) g.line([1.5, 0, z], [1.5, 2, z], 'red', { width: 2.4 });
      g.name([1.5, 2, 0.6], 'γ', 0, 'green');
    }
    for (const [k, [low, high]] of stop === 2 ? ['AB', 'CD'].entries() : []) {
      const [from, to]: Spot[] = [[0.7 + k, 0.5], [1.1 + k, 0.9, 1.2]];
      g.line(from!, to!, 'ochre', { width: 2.2 });
      g.dot(from!, 'ochre', { name: low, toward: 180 });
      g.dot(to!, 'ochre', { name: high, toward: 0 });
    }
  }, // biome-ignore format: corners
  size: [340, 196],
  caption: '面面平行：判定看两条相交线，性质出两条平行线',
  cells: (stop) => [
    ['入口', ['两条相交线都平行', '第三个面去截', '夹在中间的平行线段'][stop]!, 13],
    ['出口', ['面面平行', '两条交线平行', '两线段相等'][stop]!, 13],
  ],
  note: [
    '只有 m ∥ α 时，β 还能绕着 m 转，歪着也行；n 一加进来，就转不动了。<b>两条都平行、但彼此不相交，还是不够</b>：斜面里一排水平线，条条都平行地面。',
    '两条红线都在 γ 里，又分别在两个碰不到一起的面上，所以永远不相交，只能平行。α、β 里随便各挑一条线，却不一定平行，<b>要同一个 γ 截出来的才算</b>。',
    '连 AC 和 BD，它们是同一个面截出的两条交线，平行；AB 又平行 CD，所以 ABDC 是平行四边形，AB = CD。两条线段不平行，就不一定一样长：斜的比直的长。',
  ],
});

const x9par4 = stepper('内容', ['公理 4（传递）', '等角定理'], {
  fig: (angles) => {
    if (!angles) {
      const title = ['a∥b，b∥c ⇒ a∥c（平行可以“传递”）', '证明平行靠“同一平面内不相交”，不是靠眼睛看'];
      const g = space([-0.4, 5.2], [0, 1.6], [0, 1.3], { title });
      const end = (x: number): Spot[] => [[x, 0, 1.3], [x, 1.6, 1.3], [x, 0.8, 0]];
      g.solid(end(0), end(5), 'guide');
      for (const [k, from] of end(0).entries()) {
        g.line(from, end(5)[k]!, 'blue', { width: 2.6 });
        g.name(from, 'abc'[k]!, 180, 'blue');
      }
      for (const between of [[2.5, 0.8, 1.3], [2.5, 0.4, 0.65]] as const) g.center([between], '∥', 'ochre');
      return;
    }
    const g = sketch([0, 7.4], [0, 2], { title: ['两组平行线所成的角相等', '把角搬到一起比，大小不会变'] });
    for (const [x, size, colour] of [[2.1, 2, 'blue'], [5.8, 1.4, 'red']] as const) {
      for (const up of [0.5, -0.5]) g.line([x - size, 1 - up * size], [x + size, 1 + up * size], colour);
      g.angle([x, 1], [x + 2, 0], [x + 2, 2], 26, 'ochre', { name: 'θ' });
    }
  }, // biome-ignore format: lists of corners and crosses
  caption: '公理 4 与等角定理：判定平行、搬运角度的两件工具',
  cells: (angles) => [
    ['说的是', angles ? '两组平行线的夹角相等' : '三条平行线的传递', 12],
    ['用处', angles ? '异面直线所成角可以平移后量' : '证明平行、迁平行线', 12],
  ],
  note: (angles) =>
    angles
      ? '红叉的两条线分别平行于蓝叉的两条线，夹角就一样大。只看角的两条边，要多说一句：<b>相等或者互补</b>；方向都相同，或者都相反，就相等。有了它，两条异面直线的角可以挪到一点去量，挪到哪一点都一样。'
      : '三条线不必在同一个平面里：三棱柱的三条侧棱，两两平行，却撑出三个面。所以证明里，平行可以一条传一条。换成垂直，a ⊥ b，b ⊥ c，a 和 c 呢？拿墙角的三条线试一次，再拿黑板的左边、上边、右边试一次。',
});

const x9lp = stepper('关系', ['在面内', '相交', '平行'], {
  fig: (stop) => {
    const title = (
      [['线在面内：无数个公共点', 'blue'], ['线面相交：只有一个公共点', 'red'], ['线面平行：没有公共点', 'ochre']] as const
    )[stop]!;
    const foot = stop === 2 && '整条线都在面外，方向与面内某线一致';
    const g = space([0, 3], [0, 2], [-0.4, 1.2], { title, foot });
    g.plane('α');
    if (stop === 1) {
      g.line([1.5, 1], [1.65, 1, -0.42], 'blue', { dash: true });
      g.line([1.5, 1], [1.1, 1, 1.1], 'blue', { width: 2.2 });
      g.dot([1.5, 1], 'red', { name: 'A', toward: 0 });
      return;
    }
    const height = stop ? 1 : 0;
    g.line([0.4, 1, height], [2.7, 1, height], 'blue', { width: 2.2, name: 'a', toward: 90 });
    if (stop) g.line([0.4, 1], [2.7, 1], 'guide', { dash: true });
  }, // biome-ignore format: a list of titles
  size: [340, 186],
  caption: '线面关系只按“公共点个数”分类，别的说法都是推论',
  cells: (stop) => [
    ['公共点', ['无数个', '1 个', '0 个'][stop]!],
    ['判定', ['线在面内', '找出交点', '面内找平行线'][stop]!, 12],
  ],
  note: [
    '整条线都躺在面里，线上的每一点都是公共点。<b>这也算一种关系</b>，分类时别漏。后面的定理，都是在这几种关系之间转换。',
    '虚的那段被面挡住了。只知道有一个公共点还不够，线也可能躺在面里；<b>另有一点不在面里，才是相交</b>。「直线在平面外」包括两种：相交的和平行的。题目说「在平面外」，别只想到平行。',
    'a 在面外，面里又有一条和它同方向的线（虚线），a 就碰不到这个面。反过来，a ∥ α 时，<b>α 里的线不是条条都和 a 平行</b>，还有好多和它异面。三站看完：公共点是 0 个、1 个或无数个，没有正好 2 个的，有两个就整条都在面里。',
  ],
});

const x9lpar = stepper('定理', ['判定定理', '性质定理'], {
  fig: (property) => {
    const g = over(1.35, {
      title: property
        ? ['性质：过该线作面，交线与它平行', 'a ∥ α ⇒ a ∥ l']
        : ['判定：面内一条线 ∥ 面外一条线', 'a ∥ b ⇒ a ∥ α'],
    });
    if (property) {
      g.face(wall(1.35), 'guide');
      g.center([[2.6, 1, 1.15], [0.4, 1, 1.15]], 'β', 'grey');
    }
    g.line([0.4, 1, 1], [2.5, 1, 1], 'blue', { width: 2.2 });
    g.line([0.4, 1], [2.5, 1], 'ochre', { width: 2.2 });
    g.along([0.4, 1, 1], [2.5, 1, 1], property ? 'a' : 'a（面外）', -90, 'blue');
    g.along([0.4, 1], [2.5, 1], property ? 'l' : 'b（在 α 内）', -90, 'ochre');
  }, // biome-ignore format: two places
  size: [340, 186],
  caption: '判定进（找面内平行线）、性质出（作辅助面取交线）',
  cells: (property) => [
    ['方向', property ? '由面到线' : '由线到面'],
    ['做法', property ? '过该线作辅助面' : '面内找一条平行线', 12],
  ],
  note: (property) =>
    property
      ? '已知 a ∥ α，想要一条和 a 平行的线，就过 a 立一个和 α 相交的面 β，交线 l 就是。<b>不能说「a 平行 α 里的任意一条线」</b>，只有和 a 同在一个面里的才平行。'
      : '三个条件都要写：a 在面外、b 在面内、a ∥ b。漏了「a 在面外」，a 可能就躺在 α 里。找 b 的常用办法：中点连中点，用中位线；或者凑一个平行四边形。',
});

/** The lower edge in front, and another edge of the cube. */
const LINES: readonly { title: Words; other: readonly [Spot, Spot] }[] = [
  { title: ['相交：共面，且只有一个公共点', 'red'], other: [[1, 0], [1, 0, 1]] },
  { title: ['平行：共面，没有公共点（同一方向）', 'blue'], other: [[0, 1, 1], [1, 1, 1]] },
  { title: ['异面：不共面，也没有公共点', 'ochre'], other: [[1, 0, 1], [1, 1, 1]] },
]; // biome-ignore format: a table

const x9ll = stepper('关系', ['相交', '平行', '异面'], {
  fig: (stop) => {
    const { title, other } = LINES[stop]!;
    const g = space([0, 1], [0, 1], [0, 1], { title });
    g.solid(regular(4, Math.SQRT1_2, [0.5, 0.5], 45), regular(4, Math.SQRT1_2, [0.5, 0.5, 1], 45));
    g.line([0, 0], [1, 0], 'red', { width: 3 });
    g.line(...other, 'red', { width: 3 });
    if (stop === 0) g.dot([1, 0], 'red', { r: 4.4 });
  },
  caption: '正方体里最直观：同一条棱去比，三种关系一眼分开',
  cells: (stop) => [
    ['是否共面', stop === 2 ? '不共面' : '共面'],
    ['公共点', stop ? '0 个' : '1 个'],
  ],
  note: [
    '看两条线，问两句：共不共面？有没有公共点？这两条棱在一个顶点碰上，同在前面那张正方形里。相交的两条线总能铺进一个平面，所以证相交，先证共面。',
    '一条在前，一条在后，方向一样，能铺进一个斜着的面里。平面几何里「不相交就平行」，<b>到了空间就不够了</b>，还要共面。',
    '一条向右，一条向里，一低一高，永远碰不到，也没有哪个面装得下两条。正方体的 12 条棱里，和底下这条棱异面的有 4 条。要量它们的角，把一条平移过去和另一条相交。',
  ],
});

export const spaceTheorems = { x9caxi, x9cpar2, x9par4, x9lp, x9lpar, x9ll };
