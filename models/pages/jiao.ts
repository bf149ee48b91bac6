import {
  BLUE,
  BLUE_PALE,
  type Color,
  directionOf,
  fit,
  GUIDE,
  geoAt,
  geoRight,
  markAngle,
  ORANGE,
  ORANGE_PALE,
  ORANGE_TEXT,
  type PageHandle,
  type Point,
  page,
  type Side,
  scene,
  sector,
  sketch,
  snapTo,
  svg,
  unitPoint,
} from '../runtime';

const O: Point = [5.2, 2.2];
const SIDE = 5;

/** An angle of 90° or 180° that OB divides into α and the rest. */
function drawDivided(full: 90 | 180, a: number, step: number, B: PageHandle): void {
  const L = fit(svg, full === 90 ? [4.7, 1.6, 10.7, 7.8] : [-0.2, 1.6, 10.6, 7.8], {
    pad: 60,
    area: { w: 0.6 },
  });
  const o: Point = [L.X(O[0]), L.Y(O[1])];
  const at = (direction: number, r = SIDE) => geoAt(o, r * L.unit, direction);
  const [pA, pB, pC] = [at(0), at(a), at(full)];
  const s = sketch(L.area);

  sector(...o, SIDE * L.unit, 0, a, BLUE_PALE);
  sector(...o, SIDE * L.unit, a, full, ORANGE_PALE);
  // How much each piece has of the whole, and where an angle becomes obtuse.
  if (step) {
    markAngle(s, o, pA, pB, SIDE * L.unit, BLUE);
    markAngle(s, o, pB, pC, SIDE * L.unit, ORANGE);
  }
  if (step && full === 180) {
    s.line(o, at(90, 1.1 * SIDE), GUIDE, { width: 4, dash: true });
    s.name(at(90, 1.1 * SIDE), '90°', 90, GUIDE);
  }
  s.line(o, pA);
  s.line(o, pC);
  s.line(o, pB, BLUE);
  if (full === 90) geoRight(scene, o, [1, 0], [0, -1], 0.42 * L.unit, 'bd-ink bd-thin', s.S);
  markAngle(s, o, pA, pB, 1.7 * L.unit, BLUE);
  markAngle(s, o, pB, pC, 3 * L.unit, ORANGE);

  s.name(pB, 'B', a);
  s.name(o, 'O', 225);
  s.name(pA, 'A', 315);
  s.name(pC, 'C', full === 90 ? 45 : 225);
  // A narrow angle has room for its size farther out only.
  const size = (from: number, to: number, nearest: number, color: Color) => {
    const places = Array.from({ length: 12 }, (_, i) => at((from + to) / 2, nearest + 0.2 * i));
    s.center(places, `${to - from}°`, color);
  };
  size(0, a, 2.25, BLUE);
  size(a, full, 3.55, ORANGE_TEXT);
  const [x, y] = unitPoint(a);
  B.at(L, O[0] + SIDE * x, O[1] + SIDE * y);
}

function complement({ a1: a, step }: { a1: number; step: number }): Side {
  const sides: Side[] = [
    [
      '∠α + 余角 = 90°',
      `∠α 是 ${a}°，余角就是 ${90 - a}°。B 拖到哪儿，另一块都跟着变，两块正好填满这个直角。`,
      '两个角的和是 90°，这两个角互为余角。同角或等角的余角相等。',
    ],
    [
      '直角被分成两块',
      `一块涨几度，另一块就落几度：现在是 ${a}° 和 ${90 - a}°，合起来还是 90°。`,
      '余角说的是两个角凑成直角，不是某个固定的角：∠α 换一个数，它的余角也换一个数。',
    ],
  ];
  return sides[step];
}

function supplement({ a2: a, step }: { a2: number; step: number }): Side {
  const rest = 180 - a;
  const kinds: [string, string] =
    a > 90
      ? ['钝角的补角是锐角', `∠α 是 ${a}°，超过了 90°，没有余角了。补角照样有，是 ${rest}°，一个锐角。`]
      : a < 90
        ? ['锐角的补角是钝角', `∠α 是 ${a}°，补角是 ${rest}°，一个钝角。它还有余角，是 ${90 - a}°。`]
        : ['直角的补角还是直角', '∠α 正好是 90°，已经没有余角了。补角也是 90°，还是直角。'];
  const sides: Side[] = [
    [
      '∠α + 补角 = 180°',
      `OB 转到 180°，就和 OA 连成一条直线。现在转了 ${a}°，补角就是剩下的 ${rest}°。`,
      '两个角的和是 180°，这两个角互为补角。同角或等角的补角相等。',
    ],
    [...kinds, '小于 90° 的角才有余角；小于 180° 的角都有补角。'],
  ];
  return sides[step];
}

const chosen = ({ view, a1, a2 }: { view: number; a1: number; a2: number }) => (view ? a2 : a1);

export default page({
  title: '角 · 余角与补角',
  init: { a1: 35, a2: 120 },
  readings: [
    [
      ['r-a', '∠α', (s) => `${chosen(s)}°`, 'blue'],
      ['r-b', ({ view }) => (view ? '补角' : '余角'), (s) => `${(s.view ? 180 : 90) - chosen(s)}°`, 'orange'],
      [
        'r-sum',
        ({ view }) => (view ? '∠α + 补角' : '∠α + 余角'),
        ({ view }) => (view ? '180°' : '90°'),
        'emphasis',
      ],
    ],
  ],
  handles: {
    B: [
      'observe',
      (x, y, { view }) => {
        const direction = directionOf(x - O[0], y - O[1]);
        return view === 0 ? { a1: snapTo(direction, 1, 8, 82) } : { a2: snapTo(direction, 1, 12, 168) };
      },
      { axis: 'xy' },
    ],
  },
  views: [
    {
      label: '余角',
      steps: [
        ['拖 B，两块合起来还是 90°', {}, complement],
        ['一块涨，另一块就落', {}, complement],
      ],
      notes: '拖 B 点转动终边；两块合起来始终是一个直角。',
      draw({ a1, step }, { h }) {
        drawDivided(90, a1, step, h.B);
      },
    },
    {
      label: '补角',
      about: ['互补'],
      steps: [
        ['拖 B，两块合起来是 180°', {}, supplement],
        ['钝角的补角变锐角', { a2: 120 }, supplement],
      ],
      dragged: ['', '两块合起来总是 180°'],
      notes: '拖 B 点转动终边；两块合起来始终是一个平角。',
      draw({ a2, step }, { h }) {
        drawDivided(180, a2, step, h.B);
      },
    },
  ],
});
