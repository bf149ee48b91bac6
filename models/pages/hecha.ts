import {
  type Area,
  arc,
  type Color,
  clamp,
  directionOf,
  equals,
  GEO_RAD,
  geoRing,
  INK,
  type Maps,
  nameAngle,
  num,
  type Point,
  page,
  type Side,
  type Sketch,
  sketch,
  snapTo,
  tx,
  unitPoint,
  wordColor,
} from '../runtime';

/** The fixed directions: P in the first view, A in the second. */
const P = 50;
const A = 40;

const cos = (degrees: number) => Math.cos(degrees * GEO_RAD);
const sin = (degrees: number) => Math.sin(degrees * GEO_RAD);

const read = (value: number) => num(value, 3);
const is = (value: number) => equals(value, 3);
const difference = (a: number, b: number) => cos(a) * cos(b) + sin(a) * sin(b);
const sum = (a: number, b: number) => cos(a) * cos(b) - sin(a) * sin(b);

const O: Point = [0, 0];

const at = (direction: number, distance: number): Point => [
  distance * cos(direction),
  distance * sin(direction),
];

/** The unit circle with its axes; `radius` and `angle` draw on it in directions. */
function circle(area: Area, title: string, beside = false) {
  const r = Math.min((area.w - 170) / (beside ? 3.5 : 2.6), (area.h - 150) / 2.45);
  const [cx, cy] = [area.x + (beside ? 0.33 : 0.44) * area.w, area.y + 0.54 * area.h];
  const L: Maps = { X: (x) => cx + r * x, Y: (y) => cy - r * y };
  const g = sketch(area, L);
  tx(area.x + 24, area.y + 46, title, 'start', 'name');
  g.line([-1.2, 0], [1.24, 0], 'guide', { width: 3 });
  // So high that the name of a point on the circle passes below the axis's own.
  const top = 1 + 104 / r;
  g.line([0, -1.2], [0, top + 0.04], 'guide', { width: 3 });
  g.name([1.2, 0], 'x', 270, 'guide', 22);
  g.name([0, top], 'y', 0, 'guide');
  g.circle(O, 1, 'ink', { width: 3 });
  g.dot(O, 'guide', { r: 8 });
  return {
    g,
    radius(direction: number, color: Color) {
      g.line(O, unitPoint(direction), color, { width: 5 });
      g.dot(unitPoint(direction), color, { r: 12 });
    },
    /** The name of a point that is dragged along the circle: always straight outwards, beyond the halo at its largest. */
    outside(direction: number, name: string) {
      g.center([at(direction, 1 + 62 / r)], name, 'orange');
    },
    /** The angle between two directions, its name where there is room, or centred on one of `places`. */
    angle(from: number, to: number, size: number, name: string, color: Color = 'ink', ...places: Point[]) {
      if (from === to) return;
      arc(cx, cy, size * r, from, to, INK, 4);
      geoRing(g.S, [cx, cy], size * r, from, to - from);
      if (places.length) g.center(places, name, color);
      else nameAngle(g, O, unitPoint(from), unitPoint(to), size * r, name, { color, beside: to - from < 30 });
    },
  };
}

/** A product in the columns beside the circle: its name, its size and its colour. */
type Part = readonly [name: string, size: number, color: Color];

/** Beside the circle: two products end to end reach as high as the whole. */
function layOut(g: Sketch, [name, whole]: readonly [string, number], [first, second]: readonly [Part, Part]) {
  const [left, middle, right] = [1.48, 1.69, 1.9];
  const half = 0.075;
  const height = first[1];
  g.line([left - 0.1, 0], [right + 0.1, 0], 'guide', { width: 3 });
  g.line([left, whole], [right, whole], 'guide', { width: 3, dash: true });
  g.line([middle, height], [right, height], 'guide', { width: 3, dash: true });
  const column = (x: number, from: number, to: number, color: Color) => {
    const corners: Point[] = [
      [x - half, from],
      [x + half, from],
      [x + half, to],
      [x - half, to],
    ];
    g.fill(corners, color, 1);
    g.outline(corners, color, { width: 4 });
  };
  column(left, 0, whole, 'orange');
  column(middle, 0, height, first[2]);
  column(right, height, whole, second[2]);
  // The formula in the columns' colours, where none of them reaches.
  const words = [
    [name, 'orange'],
    [`= ${first[0]}`, first[2]],
    [second[0], second[2]],
  ] as const;
  words.forEach(([text, color], i) => {
    tx(g.X(right + half) + 18, g.Y(0) - 152 + 56 * i, text, 'start', 'name', wordColor(color), 34);
  });
}

export default page({
  title: '两角和与差 · 单位圆上的旋转',
  init: { be: 110, ga: 55, th: 30 },
  readings: [
    [
      ['r-a1', '左边', ({ be }) => read(cos(P - be)), 'emphasis', 'orange'],
      ['r-a2', '右边', ({ be }) => read(difference(P, be))],
      ['r-a3', '弦 PQ', ({ be }) => read(2 * Math.abs(sin((P - be) / 2)))],
    ],
    [
      ['r-b1', '左边', ({ ga }) => read(cos(A + ga)), 'emphasis', 'orange'],
      ['r-b2', '右边', ({ ga }) => read(sum(A, ga))],
      ['r-b3', 'sin(α+β)', ({ ga }) => read(sin(A + ga))],
    ],
    [
      ['r-c1', 'sin 2θ', ({ th }) => read(sin(2 * th)), 'emphasis'],
      ['r-c2', '右边', ({ th }) => read(2 * sin(th) * cos(th))],
      ['r-c3', 'cos 2θ', ({ th }) => read(cos(2 * th))],
    ],
  ],
  handles: {
    Q: ['observe', (x, y) => ({ be: snapTo(directionOf(x, y), 5, 0, 180) })],
    B: ['observe', (x, y) => ({ ga: snapTo(directionOf(x, y), 5, A, A + 120) - A })],
    Q2: ['observe', (x, y) => ({ th: snapTo(directionOf(x, y), 5, 30, 150) / 2 })],
  },
  views: [
    {
      label: '差角',
      about: ['两角和与差'],
      dragged: ['', 'β 怎么变，两边都相等'],
      steps: [
        [
          '拖 Q 点：改变 β，看弦 PQ 与读数',
          { be: 110 },
          [
            'cos(α − β) = cos α cos β <wbr>+ sin α sin β',
            '弦 PQ 只看圆心角 α − β：PQ² = 2 − 2cos(α − β)。再用 P、Q 的坐标算一遍 PQ²，两个式子相等，公式就出来了。',
            '同一条弦算两遍：一遍用圆心角，一遍用坐标。两个点一起转，弦长不变，所以对任意角都成立。',
          ],
        ],
        ['β = 140°：α − β = −90°，cos 还是相等的', { be: 140 }, differenceNow],
      ],
      notes: `α = ${P}° 固定；拖橙色点 Q 沿圆走（一次 5°，0° 到 180°），弦 PQ 与读数跟着变。`,
      draw({ be }, { area, h }) {
        const { g, radius, outside, angle } = circle(area, 'cos(α − β) = cos α cos β + sin α sin β', true);
        const [p, q] = [unitPoint(P), unitPoint(be)];
        radius(P, 'blue');
        radius(be, 'orange');
        g.line(p, q, 'orange', { width: 5 });
        // cos(α−β) in the circle itself: what OQ measures along OP.
        const share = cos(P - be);
        const foot: Point = [share * p[0], share * p[1]];
        g.line(q, foot, 'guide', { width: 4, dash: true });
        g.line(O, foot, 'orange', { width: 18 });
        h.Q.at(g, ...q);
        g.name(p, 'P', P, 'blue', 20);
        outside(be, 'Q');
        angle(0, P, 0.17, 'α', 'blue', at(P / 2, 0.29));
        angle(0, be, 0.41, 'β', 'orange', at(20, 0.53));
        // Its name stands between OP and the chord, and hardly moves while Q goes on; a narrow angle has it across OP.
        const half = (be - P) / 2;
        const aside = clamp(half, -22, 22);
        const inside = at(P + aside, cos(half) / cos(half - aside) - 0.14);
        const place = Math.abs(half) < 15 ? at(P - 14 * Math.sign(half), 0.68) : inside;
        angle(Math.min(P, be), Math.max(P, be), 0.49, 'α−β', 'ink', place);
        layOut(
          g,
          ['cos(α−β)', cos(P - be)],
          [
            ['cos α cos β', cos(P) * cos(be), 'blue'],
            ['+ sin α sin β', sin(P) * sin(be), 'green'],
          ],
        );
      },
    },
    {
      label: '和角',
      about: ['两角和'],
      dragged: ['', 'α + β 一超过 90°，cos 就变成负数'],
      steps: [
        [
          '拖 B 点：从 OA 再转 β，读 α+β',
          { ga: 55 },
          [
            'cos(α + β) = cos α cos β <wbr>− sin α sin β',
            '把差角公式里的 β 换成 −β：α + β = α − (−β)，cos(−β) = cos β，sin(−β) = −sin β，中间的加号就成了减号。',
            'sin(α + β) = sin α cos β + cos α sin β，sin(α − β) = sin α cos β − cos α sin β。',
          ],
        ],
        ['β = 50°：α+β = 90°，cos 90° = 0', { ga: 50 }, sumNow],
      ],
      notes: `α = ${A}° 固定；拖橙色点 B 沿圆走，OB 就是 OA 再逆时针转 β 后的位置（0° 到 120°，一次 5°）。`,
      draw({ ga }, { area, h }) {
        const { g, radius, outside, angle } = circle(area, 'cos(α + β) = cos α cos β − sin α sin β', true);
        radius(A, 'blue');
        radius(A + ga, 'orange');
        h.B.at(g, ...unitPoint(A + ga));
        g.name(unitPoint(A), 'A', A, 'blue', 20);
        outside(A + ga, 'B');
        angle(0, A, 0.22, 'α', 'blue');
        // The narrower the angle, the farther out there is room.
        angle(A, A + ga, 0.34, 'β', 'orange', at(A + ga / 2, clamp(0.07 / sin(ga / 2), 0.47, 0.8)));
        layOut(
          g,
          ['cos(α+β)', cos(A + ga)],
          [
            ['cos α cos β', cos(A) * cos(ga), 'blue'],
            ['− sin α sin β', -sin(A) * sin(ga), 'green'],
          ],
        );
      },
    },
    {
      label: '倍角',
      about: ['半角的正弦、余弦和正切', '半角公式'],
      dragged: ['', 'θ 怎么变，两边都相等'],
      steps: [
        [
          '拖 Q 点：圆心角 2θ 是 P 的两倍',
          { th: 30 },
          [
            'sin 2θ = 2 sin θ cos θ',
            '和角公式里让两个角相等：sin(θ + θ) = sin θ cos θ + cos θ sin θ。图上 P 的角是 θ，Q 的角是 2θ。',
            'cos 2θ = cos²θ − sin²θ = 2cos²θ − 1 = 1 − 2sin²θ。',
          ],
        ],
        ['θ = 35°：sin 70° = 2 sin 35° cos 35°', { th: 35 }, doubleNow],
      ],
      notes:
        '拖橙色点 Q 沿圆走（一次 5°），它的圆心角是 2θ，蓝色点 P 的圆心角始终是它的一半 θ（15° 到 75°）。',
      draw({ th }, { area, h }) {
        const { g, radius, outside, angle } = circle(area, 'sin 2θ = 2 sin θ cos θ', true);
        const [x, y] = unitPoint(2 * th);
        // As high as Q is the first column.
        g.line([x, y], [1.38, y], 'guide', { width: 3, dash: true });
        g.line([x, y], [x, 0], 'orange', { width: 3, dash: true });
        radius(th, 'blue');
        radius(2 * th, 'orange');
        h.Q2.at(g, x, y);
        g.name(unitPoint(th), 'P', th, 'blue', 20);
        outside(2 * th, 'Q');
        // Both names beside the line from Q down to the axis.
        angle(0, th, 0.4, 'θ', 'blue', at(0.5 * th, 0.53), at(0.5 * th, 0.62));
        angle(th, 2 * th, 0.5, 'θ', 'orange', ...[1.5, 1.3, 1.7].map((turn) => at(turn * th, 0.63)));
        const half = sin(th) * cos(th);
        layOut(
          g,
          ['sin 2θ', y],
          [
            ['sin θ cos θ', half, 'blue'],
            ['+ sin θ cos θ', half, 'green'],
          ],
        );
      },
    },
  ],
});

function differenceNow({ be }: { be: number }): Side {
  const value = is(cos(P - be));
  return [
    `当 β = ${be}° 时，两边都${value.replace('=', '等于').replace('≈', '约等于')}`,
    `α = ${P}°，α − β = ${num(P - be, 0)}°。cos(α − β) ${value}，cos α cos β + sin α sin β 也 ${value}。`,
    'α、β 是任意角，公式都成立：点转到哪儿，sin 和 cos 自己带着正负号，不用另外分情况。',
  ];
}

function sumNow({ ga }: { ga: number }): Side {
  const [left, right] = [sin(A + ga), sin(A) * cos(ga) + cos(A) * sin(ga)];
  return [
    `当 β = ${ga}° 时，α + β = ${num(A + ga, 0)}°：cos ${is(cos(A + ga))}，公式右边 ${is(sum(A, ga))}`,
    `正弦也一样：sin(α + β) ${is(left)}，sin α cos β + cos α sin β ${is(right)}，两边相等。`,
    '对任意角都成立：把 β 拖到 0°、30°、90°，左边和右边的读数总是一样。',
  ];
}

function doubleNow({ th }: { th: number }): Side {
  return [
    `当 θ = ${th}° 时：sin ${num(2 * th, 0)}° ${is(sin(2 * th))}，2 sinθ cosθ ${is(2 * sin(th) * cos(th))}`,
    `余弦也可以只用 sin θ 算：cos 2θ ${is(cos(2 * th))}，1 − 2sin²${th}° ${is(1 - 2 * sin(th) ** 2)}。`,
    '倍角是两角和的特例。反过来用，可以把 sin²θ、cos²θ 换成 cos 2θ，次数就降了。',
  ];
}
