/** What must be equal for two triangles to be congruent. */
import {
  fitBox,
  fmt,
  GEO_RAD,
  type HandleSpec,
  markAngle,
  nameAngle,
  type Point,
  type Reading,
  type Side,
  type State,
  sketch,
  type View,
} from '../../runtime';

interface Tried {
  c: number;
}

/** The given triangle: BC, ∠B and ∠C; the other one has the same BC and ∠B, and C as it is dragged. */
const GIVEN = { side: 5, b: 60, c: 50 };
const APART = 6;

/** A where the two rays from B and C meet. */
function apexOf(c: number): [number, number] {
  const { side, b } = GIVEN;
  const r = (side * Math.sin(c * GEO_RAD)) / Math.sin((b + c) * GEO_RAD);
  return [r * Math.cos(b * GEO_RAD), r * Math.sin(b * GEO_RAD)];
}

/** AB and AC. */
const sidesOf = (c: number): [number, number] => {
  const [x, y] = apexOf(c);
  return [Math.hypot(x, y), Math.hypot(GIVEN.side - x, y)];
};

const RULES = [
  '只有一条边、一个角对应相等，两个三角形不一定全等。',
  '角边角公理：两角和它们的夹边对应相等的两个三角形全等。',
  '边角边公理：两边和它们的夹角对应相等的两个三角形全等。',
  '边边边公理：三边对应相等的两个三角形全等。',
];
const REASONS = [
  '∠C′ 正好也是 50°，这一下才重合。再拖一点，又不重合了。',
  'BC、∠B、∠C 都相等：从 B′、C′ 出发的两条射线只交于一点，A′ 没有别处可去。',
  '∠B 和夹它的两边 AB、BC 都相等：A′ 在射线上离 B′ 多远定了，位置就定了。',
  '三条边对应相等，角不用再量：三边定了，三角形的形状就定了。',
];

function compared({ step, c }: State<Tried>): Side {
  if (c === GIVEN.c) return ['△ABC ≌ △A′B′C′', REASONS[step], RULES[step]];
  const [[own], [other]] = [sidesOf(GIVEN.c), sidesOf(c)];
  const differs =
    step < 2 ? `∠C′ 是 ${c}°，∠C 是 ${GIVEN.c}°` : `A′B′ 约 ${fmt(other, 1)}，AB 约 ${fmt(own, 1)}`;
  return ['不全等', `B′C′ = BC，∠B′ = ∠B，可 ${differs}，两个三角形叠不到一起。`, RULES[step]];
}

export const readings: readonly Reading<Tried>[] = [
  ['r-c1', '∠C', () => `${GIVEN.c}°`, 'blue'],
  ['r-c2', '∠C′', ({ c }) => `${c}°`, 'emphasis'],
  ['r-s1', 'AB', () => fmt(sidesOf(GIVEN.c)[0], 1), 'blue'],
  ['r-s2', 'A′B′', ({ c }) => fmt(sidesOf(c)[0], 1)],
];

export const apex: HandleSpec<Tried> = ['observe', 'c', [30, 64], 2];

export const view: View<Tried, 'A′'> = {
  label: '全等三角形',
  about: ['公理', '直角三角形全等'],
  title: '三角形',
  dragged: [
    '',
    '∠C′ = ∠C 时，两个三角形全等',
    'A′B′ = AB 时，两个三角形全等',
    '三条边对应相等时，两个三角形全等',
  ],
  steps: [
    ['拖 A′：一边一角相等，够不够', { c: 40 }, compared],
    ['再添 ∠C′ = ∠C：角边角', { c: GIVEN.c }, compared],
    ['换成 A′B′ = AB：边角边', { c: GIVEN.c }, compared],
    ['三条边对应相等：边边边', { c: GIVEN.c }, compared],
  ],
  notes: '蓝色的部分，两个三角形一直相等；拖 A′ 沿射线滑动。',
  draw({ c, step }, { area, h }) {
    const g = sketch(area, fitBox(area, [-0.4, -0.4, APART + 5.4, 4.9], { pad: 44 }));
    const isSame = c === GIVEN.c;
    [GIVEN.c, c].forEach((angle, i) => {
      const mark = i ? '′' : '';
      const place = ([x, y]: Point): Point => [x + i * APART, y];
      const [A, B, C] = [place(apexOf(angle)), place([0, 0]), place([GIVEN.side, 0])];
      if (isSame) g.fill([A, B, C], 'green', 0.14);
      if (i) g.line(B, place(apexOf(64)), 'guide', { dash: true });
      const third = isSame ? 'green' : 'orange';
      g.line(B, C, 'blue');
      g.line(A, B, step > 1 ? third : 'ink');
      g.line(A, C, step > 2 ? third : 'ink');
      if (step < 3) markAngle(g, B, C, A, 56, 'blue');
      if (step < 2) {
        markAngle(g, C, A, B, 56, third);
        nameAngle(g, C, A, B, 62, `${angle}°`, { color: third });
      }
      g.name(B, `B${mark}`, 225);
      g.name(C, `C${mark}`, 315);
      g.name(A, `A${mark}`, 90);
      if (!i) for (const p of [A, B, C]) g.dot(p);
    });
    h['A′'].ride(g, (value) => [apexOf(value)[0] + APART, apexOf(value)[1]]);
  },
};
