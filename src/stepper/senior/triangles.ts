import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import { type Art, arc, dot, line, type Point, poly, text } from '../kit/svg';

const O: Point = [104, 98];
const RADIUS = 70;
const DIAMETER = 10;
/** The side BC is fixed, so the angle at A is the same wherever A stands on the arc. */
const ANGLE_A = 40;
const onCircle = (degrees: number): Point => [
  O[0] + RADIUS * Math.cos(radians(degrees)),
  O[1] - RADIUS * Math.sin(radians(degrees)),
];
const END_B = onCircle(270 - ANGLE_A);
const END_C = onCircle(270 + ANGLE_A);

/** A name just outside the circle. */
function corner([x, y]: Point, name: string): Art {
  const k = (RADIUS + 12) / RADIUS;
  return text(O[0] + (x - O[0]) * k, O[1] + (y - O[1]) * k + 4, name, C.slate, 'middle');
}

const distance = ([x1, y1]: Point, [x2, y2]: Point) => Math.hypot(x2 - x1, y2 - y1);
/** The side that an angle looks at, measured in the drawing. */
const side = (angle: number) => (distance(onCircle(0), onCircle(2 * angle)) * DIAMETER) / (2 * RADIUS);
const ratio = (angle: number) => (side(angle) / Math.sin(radians(angle))).toFixed(2);

/** The corner A slides along the circle: b and the angle at B change, b : sin B does not. */
const tsine = stepper({
  lab: '角 B',
  vals: [30, 60, 90, 120],
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    // An angle on the circle is half of the arc that it looks at.
    const a = onCircle(270 + ANGLE_A + 2 * angle);
    return [
      dot(...O, C.back, RADIUS, { stroke: C.axis, width: 1.4 }),
      poly([a, END_B, END_C], 'none', { stroke: C.blue, width: 1.8 }),
      line(...a, ...END_C, C.red, 3),
      arc(...END_B, 16, 0, angle, C.red, 2.2),
      dot(...O, C.slate, 2.6),
      dot(...a, C.orange, 4.5),
      corner(a, 'A'),
      corner(END_B, 'B'),
      corner(END_C, 'C'),
      text(204, 58, '红边 b 对着角 B', C.red),
      text(204, 80, `圆的直径 ${DIAMETER}`, C.slate),
      text(204, 110, `a ÷ sin A = ${ratio(ANGLE_A)}`, C.blueInk),
      text(204, 130, `c ÷ sin C = ${ratio(180 - ANGLE_A - angle)}`, C.blueInk),
    ];
  },
  cells: (angle) => [
    ['b', side(angle).toFixed(2)],
    ['sin B', Math.sin(radians(angle)).toFixed(3)],
    ['b ÷ sin B', ratio(angle)],
  ],
  note: (_, stop) =>
    [
      '这一站 $b=5$，$\\sin30^\\circ=0.5$，<b>相除得 10</b>。记住这个 10，往右拖。',
      '角 B 是原来的 2 倍，$b$ 却只有 1.73 倍；$\\sin B$ 也是 1.73 倍，所以<b>相除还是 10</b>。',
      '$b$ 经过圆心，就是直径，$\\sin90^\\circ=1$，相除得 10。<b>每一站得到的都是直径。</b>',
      '$b$ 缩回来了，和 60° 那一站一样长，因为 $\\sin120^\\circ=\\sin60^\\circ$。<b>只知道 $b$ 多长，分不出 B 是 60° 还是 120°。</b>',
    ][stop]!,
});

export const triangles = { tsine };
