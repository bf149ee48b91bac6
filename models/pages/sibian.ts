import {
  type Area,
  angleAt,
  BLUE,
  dotXY,
  equals,
  fitBox,
  fmt,
  geoLen,
  geoMix,
  geoTicks,
  INK,
  markAngle,
  ORANGE,
  type PageHandle,
  type Point,
  page,
  parallelMark,
  type Side,
  type State,
  scene,
  sketch,
  snapTo,
  toStage,
  WHITE,
} from '../runtime';

interface Vertex {
  ax: number;
  ay: number;
}

const B: Point = [2.4, 2.2];
const C: Point = [8.8, 2.2];

/** The parallelogram on the stage; names wait until its inner lines are drawn. */
function drawSides(area: Area, { ax, ay }: Vertex, handle: PageHandle) {
  const L = fitBox(area, [1.4, 1.4, 11.8, 7.4], { pad: 44 });
  const at = toStage(L);
  const corners = [[ax, ay], B, C, [ax + C[0] - B[0], ay]] as Point[];
  const [a, b, c, d] = corners.map(at);
  const s = sketch(area);
  s.outline([a, b, c, d]);
  handle.at(L, ax, ay);
  const name = () => {
    [a, b, c, d].forEach((p, i) => {
      dotXY(...p, 8, WHITE, INK, 4);
      s.name(p, 'ABCD'[i], [135, 225, 315, 45][i]);
    });
  };
  return { L, s, a, b, c, d, name };
}

/** The lengths and the angle at A that the page tells. */
function sizes({ ax, ay }: Vertex) {
  const A: Point = [ax, ay];
  const D: Point = [ax + C[0] - B[0], ay];
  return {
    AB: geoLen(A, B),
    AD: geoLen(A, D),
    AO: geoLen(A, C) / 2,
    BO: geoLen(B, D) / 2,
    angle: angleAt(A, D, B).sweep,
  };
}

const long = (length: number) => fmt(length, 1);
/** "= 6.4", "≈ 4.5" */
const about = (value: number, digits = 1) => `${equals(value, digits)[0]} ${fmt(value, digits)}`;

export default page({
  title: '四边形 · 平行四边形',
  init: { ax: 4, ay: 6.4 },
  readings: [
    [
      ['r-ab', 'AB', (s) => long(sizes(s).AB)],
      ['r-ad', 'AD', (s) => long(sizes(s).AD)],
      ['r-ang', '∠A', (s) => `${fmt(sizes(s).angle)}°`, 'emphasis'],
    ],
    [
      ['r-ao', 'AO', (s) => long(sizes(s).AO), 'emphasis'],
      ['r-bo', 'BO', (s) => long(sizes(s).BO)],
    ],
  ],
  handles: {
    A: [
      'observe',
      (x, y) => ({ ax: snapTo(x, 0.2, 1.8, 5.2), ay: snapTo(y, 0.2, 4.6, 6.8) }),
      { axis: 'xy' },
    ],
  },
  views: [
    {
      label: '边和角',
      steps: [
        ['拖 A，看四条边和四个角', {}, parallel],
        ['一组对边平行且相等就够', {}, parallel],
      ],
      notes: '拖 A 点改变形状；两条边的刻度一样多，说明对边相等。',
      draw(state, { area, h }) {
        const { s, a, b, c, d, name } = drawSides(area, state, h.A);
        // One pair of sides is enough for the second step.
        const only = state.step === 1;
        const sides = [
          { from: a, to: b, marks: 1, role: 'subject', arrows: 0.74 },
          { from: d, to: c, marks: 1, role: 'subject', arrows: 0.26 },
          { from: a, to: d, marks: 2, role: 'cat-3', arrows: 0.72 },
          { from: b, to: c, marks: 2, role: 'cat-3', arrows: 0.72 },
        ];
        for (const { from, to, marks, role, arrows } of only ? sides.slice(0, 2) : sides) {
          if (only) s.line(from, to, BLUE, { width: 9 });
          geoTicks(scene, from, to, marks, `bd-main bd-${role}`);
          parallelMark(from, to, marks, arrows);
        }
        if (!only) {
          // Outside the handle's arrows.
          const r = Math.max(72, Math.min(90, 0.28 * geoLen(a, b)));
          markAngle(s, a, d, b, r, BLUE);
          markAngle(s, c, b, d, r, BLUE);
        }
        name();
      },
    },
    {
      label: '对角线',
      about: ['中心对称图形'],
      steps: [
        ['两条对角线交于 O', {}, diagonals],
        ['O 是两条对角线的中点', {}, diagonals],
      ],
      notes: '拖 A 点改变形状；O 始终是两条对角线的中点。',
      draw(state, { area, h }) {
        const { s, a, b, c, d, name } = drawSides(area, state, h.A);
        const o = geoMix(a, c, 0.5);
        // The second step's rule: four triangles of equal area.
        if (state.step) {
          s.fill([o, a, b], 'blue', 0.5);
          s.fill([o, c, d], 'blue', 0.5);
          s.fill([o, b, c], 'orange', 0.5);
          s.fill([o, d, a], 'orange', 0.5);
        }
        s.line(a, c, ORANGE, { width: 5, dash: true });
        s.line(b, d, ORANGE, { width: 5, dash: true });
        for (const end of [a, c]) geoTicks(scene, o, end, 1, 'bd-main bd-cat-3');
        for (const end of [b, d]) geoTicks(scene, o, end, 2, 'bd-main bd-subject');
        s.dot(o, ORANGE, { r: 11 });
        s.name(o, 'O', 90);
        name();
      },
    },
  ],
});

function parallel(state: State<Vertex>): Side {
  const { AB, AD, angle } = sizes(state);
  const sides: Side[] = [
    [
      '对边平行且相等，对角相等',
      `A 一拖，AB 和四个角都会变，对着的总是一样：AB = DC ${about(AB)}，AD = BC ${about(AD)}，∠A = ∠C ${about(angle, 0)}°。`,
      '平行四边形的性质：对边平行，对边相等，对角相等。',
    ],
    [
      '一组对边平行且相等就够',
      `AB 和 DC 平行，AB = DC ${about(AB)}：把 AB 平着推过去，正好盖住 DC，所以 AD 和 BC 也只能平行。`,
      '判定：一组对边平行且相等的四边形是平行四边形。',
    ],
  ];
  return sides[state.step];
}

function diagonals(state: State<Vertex>): Side {
  const { AO, BO } = sizes(state);
  const sides: Side[] = [
    [
      '对角线互相平分',
      `O 把 AC 分成一样长的两段：AO = OC ${about(AO)}；也把 BD 分成一样长的两段：BO = OD ${about(BO)}。`,
      '平行四边形的对角线互相平分。求线段的长、证明中点，常常用它。',
    ],
    [
      'O 是中点，不是任意一点',
      `A 拖到哪儿，O 都跟到两条对角线的正中间。现在 AO ${about(AO)}，整条 AC 就是它的 2 倍。`,
      '推论：两条对角线把平行四边形分成四个三角形，面积都相等。',
    ],
  ];
  return sides[state.step];
}
