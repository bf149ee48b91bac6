/** Which three lengths close to a triangle. */
import { fitBox, geoMix, num, type Point, type Reading, type Side, sketch, type View } from '../../runtime';

interface Third {
  ab: number;
}

/** Two sides that stay, the third is tried. */
const [BC, CA] = [5, 3];

/** The longest side, and the other two together. */
function longest(ab: number): [number, number] {
  const most = Math.max(ab, BC, CA);
  return [most, ab + BC + CA - most];
}

function closing({ ab }: Third): Side {
  const [most, rest] = longest(ab);
  const rule = '三角形两边的和大于第三边，两边的差小于第三边。';
  if (rest > most) return ['围得成三角形', '最长的一边比另两边的和短，两头接得上。', rule];
  const why =
    rest === most
      ? '最长的一边和另两边的和一样长，放平了正好对齐，围不出三角形。'
      : '最长的一边比另两边的和长，放平了也接不上。';
  return ['围不成三角形', why, rule];
}

export const readings: readonly Reading<Third>[] = [
  ['r-len', 'AB', ({ ab }) => num(ab), 'emphasis'],
  ['r-long', '最长的一边', ({ ab }) => num(longest(ab)[0])],
  ['r-two', '另两边的和', ({ ab }) => num(longest(ab)[1])],
];

export const view: View<Third> = {
  label: '三边的关系',
  about: ['三边关系', '两边之和大于第三边', '两边之差小于第三边'],
  title: '三角形',
  dragged: ['', 'AB 在 2 和 8 之间，才围得成', 'AB 在 2 和 8 之间，才围得成'],
  steps: [
    ['拖橙点改 AB，看围不围得成', { ab: 4 }, closing],
    ['AB 太短，两头接不上', { ab: 1 }, closing],
    ['AB 太长，也接不上', { ab: 9 }, closing],
  ],
  notes: 'BC = 5，CA = 3 不变，只改 AB。',
  slider: ['ab', [1, 9], 0.5, '拖橙点改 AB 的长', [1, 2, 5, 8, 9]],
  draw({ ab }, { area }) {
    const g = sketch(area, fitBox(area, [-0.2, -0.4, 9.2, 3.2], { pad: 40 }));
    const [B, C]: Point[] = [
      [0, 0],
      [BC, 0],
    ];
    const [most, rest] = longest(ab);
    const x = (ab * ab + BC * BC - CA * CA) / (2 * BC);
    const isClosed = rest > most;
    // Laid flat, a long AB lies above the other two, a short one above BC, and CA comes to meet it.
    const flat = isClosed ? 0 : 0.4;
    const isLong = ab > BC;
    const level = isLong ? 0 : flat;
    const A: Point = isClosed ? [x, Math.sqrt(ab * ab - x * x)] : [ab, flat];
    const other: Point = isClosed ? A : [isLong ? BC + CA : BC - CA, level];
    if (isClosed) g.fill([A, B, C], 'green', 0.14);
    g.line(B, C, 'blue');
    g.line([0, flat], A, 'orange');
    g.line([BC, level], other, 'blue');
    for (const p of [B, C]) g.dot(p);
    g.dot(A, 'orange');
    if (!isClosed) g.dot(other, 'blue');
    g.name(B, 'B', 225);
    g.name(C, 'C', 300);
    if (isClosed) g.name(A, 'A', 90);
    const [up, back] = isClosed
      ? [Math.atan2(A[1], A[0]), Math.atan2(A[1], A[0] - BC)]
      : [0, isLong ? 0 : Math.PI];
    g.along(B, C, num(BC), 270, 'blue');
    const beside = (p: Point, q: Point, angle: number): Point => {
      const [x, y] = geoMix(p, q, 0.5);
      return [x + 0.34 * Math.cos(angle), y + 0.34 * Math.sin(angle)];
    };
    g.pin(beside([0, flat], A, up + Math.PI / 2), num(ab), [0, 0], 'orange');
    g.pin(beside([BC, level], other, back - Math.PI / 2), num(CA), [0, 0], 'blue');
  },
};
