import {
  type Area,
  BLUE,
  BLUE_PALE,
  type Color,
  fitBox,
  GEO_RAD,
  GREEN_TEXT,
  markAngle,
  nameAngle,
  ORANGE_TEXT,
  type PageHandle,
  type Point,
  PURPLE_PALE,
  PURPLE_TEXT,
  page,
  parallelMark,
  type Side,
  sketch,
  snapTo,
  trace,
  unitPoint,
} from '../runtime';

/** Both lines reach past every place where the third can cut them. */
const [LEFT, RIGHT] = [0.3, 9.8];
const [UPPER, LOWER] = [5.9, 2.7];
const CROSSING = 4.4;

interface Angle {
  name: string;
  /** At which line, and between which directions. */
  line: 'upper' | 'lower';
  from: 'left' | 'right';
  to: 'up' | 'down';
  color: Color;
  ink: Color;
}
const ANGLES: Record<string, Angle[]> = {
  corresponding: [
    { name: '∠1', line: 'upper', from: 'right', to: 'up', color: 'blue', ink: BLUE },
    { name: '∠2', line: 'lower', from: 'right', to: 'up', color: 'orange', ink: ORANGE_TEXT },
  ],
  alternate: [
    { name: '∠3', line: 'upper', from: 'right', to: 'down', color: 'green', ink: GREEN_TEXT },
    { name: '∠4', line: 'lower', from: 'left', to: 'up', color: 'green', ink: GREEN_TEXT },
  ],
  sameSide: [
    { name: '∠5', line: 'upper', from: 'right', to: 'down', color: 'purple', ink: PURPLE_TEXT },
    { name: '∠6', line: 'lower', from: 'right', to: 'up', color: 'purple', ink: PURPLE_TEXT },
  ],
};

/** Two parallel lines cut by a third, with a pair of angles and, under them, the letter that they form. */
function drawLines(
  area: Area,
  th: number,
  pair: Angle[],
  handle: PageHandle,
  { letter, filled }: { letter?: 'Z' | 'U'; filled?: boolean },
): void {
  const L = fitBox(area, [0.3, 1.2, 9.8, 7.9], { pad: 44 });
  const [c, s] = unitPoint(th);
  const at = (x: number, y: number): Point => [L.X(x), L.Y(y)];
  const second = CROSSING - ((UPPER - LOWER) * c) / s;
  const [p1, p2] = [at(CROSSING, UPPER), at(second, LOWER)];
  const top: Point = [CROSSING + 1.9 * c, UPPER + 1.9 * s];
  const bottom = at(second - 1.5 * c, LOWER - 1.5 * s);

  if (letter) {
    const end = letter === 'Z' ? LEFT + 0.2 : RIGHT - 0.2;
    const way = [at(RIGHT - 0.2, UPPER), p1, p2, at(end, LOWER)];
    trace(way, letter === 'Z' ? BLUE_PALE : PURPLE_PALE, 20);
  }
  const figure = sketch(area);
  for (const y of [UPPER, LOWER]) {
    figure.line(at(LEFT, y), at(RIGHT, y));
    parallelMark(at(RIGHT - 1, y), at(RIGHT - 0.6, y), 2);
  }
  figure.line(at(...top), bottom);

  const sides = pair.map((angle) => {
    const vertex = angle.line === 'upper' ? p1 : p2;
    const along: Point = [angle.from === 'right' ? vertex[0] + 100 : vertex[0] - 100, vertex[1]];
    const turn = angle.to === 'up' ? 100 : -100;
    return [vertex, along, [vertex[0] + turn * c, vertex[1] - turn * s]] as [Point, Point, Point];
  });
  pair.forEach(({ color }, i) => {
    markAngle(figure, ...sides[i], 74, color, filled);
  });
  figure.dot(p1);
  figure.dot(p2);
  pair.forEach(({ name, ink }, i) => {
    nameAngle(figure, ...sides[i], 74, name, { color: ink });
  });
  handle.at(L, ...top);
}

export default page({
  title: '相交线、平行线 · 三线八角',
  init: { th: 65 },
  readings: [
    [
      ['r-eq', '∠1 与 ∠2', () => '相等', 'emphasis'],
      ['r-1', '∠1', ({ th }) => `${th}°`],
      ['r-2', '∠2', ({ th }) => `${th}°`],
    ],
    [
      ['r-3', ({ step }) => (step ? '∠5' : '∠3'), ({ th }) => `${180 - th}°`],
      ['r-4', ({ step }) => (step ? '∠6' : '∠4'), ({ th, step }) => `${step ? th : 180 - th}°`],
      [
        ['r-sum', 'r-s-name'],
        ({ step }) => (step ? '∠5 + ∠6' : '∠3 与 ∠4'),
        ({ step }) => (step ? '180°' : '相等'),
        'emphasis',
      ],
    ],
  ],
  handles: {
    截线: [
      'observe',
      (x, y) => ({ th: snapTo(Math.atan2(y - UPPER, x - CROSSING) / GEO_RAD, 1, 45, 135) }),
      { axis: 'xy' },
    ],
  },
  views: [
    {
      label: '同位角',
      about: ['同位角、内错角、同旁内角'],
      steps: [
        [
          '拖手柄，看两个同位角',
          {},
          ({ th }) => [
            '同位角相等：∠1 = ∠2',
            `∠1 和 ∠2 都在截线右边，都在各自那条平行线的上面，位置相同，是同位角。现在都是 ${th}°。`,
            '两直线平行，同位角相等；反过来，同位角相等，两直线平行。',
          ],
        ],
        [
          '截线怎么歪，两角一起变',
          {},
          ({ th }) => [
            '截线怎么歪，两个角一起变',
            `拖手柄，∠1 变几度，∠2 也变几度，一度不差：现在都是 ${th}°。`,
            '要判断两条直线平不平行，最常用的办法：找一对同位角，看它们相不相等。',
          ],
        ],
      ],
      notes: '拖截线上方的手柄改变截线；∠1、∠2 在各自那条线的同一侧、截线同旁。',
      draw({ th, step }, { area, h }) {
        drawLines(area, th, ANGLES.corresponding, h.截线, { filled: step === 1 });
      },
    },
    {
      label: '内错角 · 同旁内角',
      steps: [
        ['Z 形的两个角相等', {}, inside],
        ['U 形的两个角加起来 180°', {}, inside],
      ],
      notes: [
        '∠3 和 ∠4 都在两线之间，分居截线两侧；沿着 Z 走一遍就是这两个角。',
        '∠5 和 ∠6 都在两线之间、都在截线右侧；沿着 U 走一遍就是这两个角。',
      ],
      draw({ th, step }, { area, h }) {
        const alternate = step === 0;
        drawLines(area, th, alternate ? ANGLES.alternate : ANGLES.sameSide, h.截线, {
          letter: alternate ? 'Z' : 'U',
        });
      },
    },
  ],
});

function inside({ th, step }: { th: number; step: number }): Side {
  const rest = 180 - th;
  const sides: Side[] = [
    [
      '内错角相等：∠3 = ∠4',
      `两个角都在两线之间，一个在截线右边，一个在左边，像反写的字母 Z 的两个拐角。现在都是 ${rest}°。`,
      '两直线平行，内错角相等。∠3 的对顶角和 ∠4 是同位角，所以 ∠3 = ∠4。',
    ],
    [
      '同旁内角互补：∠5 + ∠6 = 180°',
      `两个角都在两线之间，又在截线同一边，像放倒的字母 U 的两个拐角。${rest}° + ${th}° = 180°。`,
      '两直线平行，同旁内角互补。反过来，量出 65° 和 115° 这样一对，就知道两直线平行。',
    ],
  ];
  return sides[step];
}
