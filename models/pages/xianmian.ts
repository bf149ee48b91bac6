import {
  type Area,
  bracketed,
  equals,
  GEO_RAD,
  geoAt,
  geoMix,
  geoRight,
  geoUnit,
  markAngle,
  num,
  nw,
  page,
  type Side,
  scene,
  space,
} from '../runtime';

/** P stands this high above the plane. */
const HEIGHT = 3;

const slant = (t: number) => Math.hypot(t, HEIGHT);
const angle = (t: number) => Math.atan2(HEIGHT, t) / GEO_RAD;

const PA = Math.sqrt(10);
const PB = (b: number) => Math.sqrt(10 + b * b);

/** The plane α, its front edge at the height `front`, with P above its foot O. */
function plane(area: Area, title: string) {
  const { g, P: at } = space(area, title, [
    [-1.7, -1.4, 0],
    [5, 2.8, 3.7],
  ]);
  const corners = [at(-1.3, -1.2, 0), at(4.6, -1.2, 0), at(4.6, 2.4, 0), at(-1.3, 2.4, 0)];
  g.fill(corners, 'blue', 0.6);
  g.outline(corners, 'blue', { width: 3 });
  g.name(corners[2], '平面 α', 330, 'blue');
  return { g, at, O: at(0, 0, 0), P: at(0, 0, HEIGHT), front: corners[0][1] };
}

export default page({
  title: '直线和平面 · 线面角与三垂线',
  init: { t: 3, b: 2.5 },
  readings: [
    [
      ['r-oq', 'OQ', ({ t }) => num(t)],
      ['r-th', '线面角 θ', ({ t }) => `${num(angle(t), 1)}°`, 'emphasis'],
    ],
    [
      ['r-ab', 'AB', ({ b }) => num(Math.abs(b))],
      ['r-pb', 'PB', ({ b }) => num(PB(b)), 'emphasis'],
    ],
  ],
  handles: {
    Q: ['observe', 't', [0.5, 4.5], 0.5],
    B: ['observe', 'b', [-1, 4], 0.5],
  },
  views: [
    {
      label: '线面角',
      steps: [
        ['拖点 Q：看射影 OQ 与线面角 θ 的变化', { t: 3 }, projected],
        ['把 Q 拖近 O：射影变短，线面角变大', { t: 1 }, steeper],
      ],
      notes: '左右拖橙点 Q，一次 0.5，OQ 从 0.5 到 4.5。PO 垂直于平面，OQ 是 PQ 的射影。',
      draw({ t }, { area, h }) {
        const { g, at, O, P, front } = plane(area, '斜线 PQ 和它在平面 α 上的射影 OQ');
        const Q = at(t, 0, 0);
        geoRight(scene, O, [1, 0], [0, -1], 22, 'bd-ink', g.S);
        const r = Math.min(140, 0.6 * (Q[0] - O[0]));
        markAngle(g, Q, P, O, r, 'orange', true);
        // Each point of PQ falls straight down on its projection.
        for (const share of [0.2, 0.4, 0.6, 0.8]) {
          const [x, y] = geoMix(P, Q, share);
          if (Q[0] - x > r) g.arrow([x, y], [x, O[1] - 6], 'guide', { width: 3, dash: true });
        }
        g.line(P, O, 'ink', { width: 5 });
        g.line(O, Q, 'orange', { width: 14 });
        g.line(Q, P, 'green', { width: 8 });
        g.dot(O);
        g.dot(P, 'blue', { r: 13 });
        h.Q.ride(g, (value) => at(value, 0, 0));
        g.name(P, 'P', 90, 'blue');
        g.name(O, 'O', 225);
        g.name(Q, 'Q', 0, 'orange', 32);
        // A wide angle has room for its name, a narrow one beside it.
        if (r > 90) g.center([geoAt(Q, 0.68 * r, 180 - angle(t) / 2)], 'θ', 'orange');
        else g.name(Q, 'θ', 75, 'orange');
        g.along(O, P, '3', 180);
        g.name([(O[0] + Q[0]) / 2, front], `OQ = ${num(t)}`, 270, 'orange', 8);
        g.along(P, geoMix(P, Q, 0.5), `PQ ${equals(slant(t))}`, 45, 'green');
      },
    },
    {
      label: '三垂线',
      steps: [
        ['拖点 B 沿直线 l 移动：看 PB 的变化', { b: 2.5 }, perpendicular],
        ['把 B 拖到 A：PB = PA，最短', { b: 0 }, shortest],
      ],
      notes:
        '沿直线 l 左右拖橙点 B，一次 0.5，从 A 左边 1 到右边 4。PA 和 l 垂直于 A，PB 连着 P 和 l 上的 B。',
      draw({ b }, { area, h }) {
        const { g, at, O, P } = plane(area, 'PO ⊥ α，OA ⊥ l');
        const [A, B, end] = [at(0, 1, 0), at(b, 1, 0), at(4.4, 1, 0)];
        g.line(at(-1.2, 1, 0), end, 'ink', { width: 5 });
        if (b) g.line(A, B, 'orange', { width: 9 });
        g.line(P, O, 'ink', { width: 4 });
        g.line(O, A, 'orange', { width: 5 });
        if (b) g.line(P, B, 'blue', { width: 6, dash: true });
        g.line(P, A, 'green', { width: 8 });
        geoRight(scene, A, [1, 0], geoUnit(A, P), 24, 'bd-aux bd-cat-3', g.S);
        g.dot(O);
        g.dot(A, 'green', { r: 11 });
        g.dot(P, 'blue', { r: 13 });
        h.B.ride(g, (value) => at(value, 1, 0));
        g.name(P, 'P', 90, 'blue');
        g.name(O, 'O', 225);
        g.name(A, 'A', 300, 'green');
        g.name(B, 'B', 300, 'orange', 32);
        g.name(at(-1.2, 1, 0), 'l', 180);
        g.along(O, P, '3', 180);
        // Side by side over PB, wherever that goes.
        g.name(P, `PA ${equals(PA)}`, 60, 'green');
        if (b) g.name(P, `PB ${equals(PB(b))}`, 30, 'blue');
      },
    },
  ],
});

function projected({ t }: { t: number }): Side {
  return [
    `OQ = ${num(t)}、PO = 3：线面角 θ ${equals(angle(t), 1)}°`,
    `PO ⊥ α，P 的射影是 O，斜线 PQ 的射影是 OQ。PQ 和 OQ 夹的锐角，就是 PQ 和 α 所成的角：tan θ = PO ÷ OQ = 3 ÷ ${num(t)}。`,
    '线面角是斜线和它的射影夹的锐角。sin θ = PO/PQ，cos θ = OQ/PQ。',
  ];
}

function steeper({ t }: { t: number }): Side {
  return [
    `OQ = ${num(t)}、PO = 3：θ ${equals(angle(t), 1)}°`,
    'Q 离 O 越近，射影越短，PQ 越陡，θ 越接近 90°；越远，θ 越接近 0°。PO 不变：P 到 α 的距离一直是 3。',
    '线面角是斜线和它的射影夹的锐角，sin θ = PO/PQ。',
  ];
}

function perpendicular({ b }: { b: number }): Side {
  return [
    `PA = √10 ≈ 3.16，${nw(`PB = √(10 + ${bracketed(b)}²)`)} ${equals(PB(b))}`,
    `PO ⊥ α，射影 OA ⊥ l，所以斜线 PA ⊥ l。${b ? `直角三角形 PAB 里，PB² = PA² + AB² = 10 + ${num(b * b)}` : 'B 现在就在垂足 A，往哪边离开，PB 都变长'}：到 l 上各点，PA 最短。`,
    '三垂线定理：平面内的一条直线，垂直于斜线的射影，就垂直于这条斜线。',
  ];
}

function shortest({ b }: { b: number }): Side {
  const law = 'PO ⊥ α，OA ⊥ l ⇒ PA ⊥ l。从一点到直线的线段里，垂线段最短。';
  if (b) {
    return [
      `B 离开 A：PB ${equals(PB(b))} > PA ${equals(PA)}`,
      'PB 是直角三角形 PAB 的斜边，比直角边 PA 长。B 离 A 越远，PB 越长。',
      law,
    ];
  }
  return [
    `B 与 A 重合：PB = PA ${equals(PA)}，最短`,
    'B 到了垂足 A，PB 就是垂线段 PA。B 往哪边离开，PB 都变长，所以 P 到 l 的距离是 PA 的长。',
    law,
  ];
}
