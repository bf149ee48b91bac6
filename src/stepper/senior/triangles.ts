import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import { sketch, unitPoint } from '../kit/paper';

const DIAMETER = 10;
/** The side BC is fixed, so the angle at A is the same wherever A stands on the arc. */
const ANGLE_A = 40;

/** The side that an angle looks at, measured between two points of the circle. */
function side(angle: number): number {
  const [x, y] = unitPoint(2 * angle);
  return (Math.hypot(1 - x, y) * DIAMETER) / 2;
}
const ratio = (angle: number) => (side(angle) / Math.sin(radians(angle))).toFixed(2);

/** The corner A slides along the circle: b and the angle at B change, b : sin B does not. */
const tsine = stepper('角 B', [30, 60, 90, 120], {
  fmt: (angle) => `${angle}°`,
  fig: (angle) => {
    // An angle on the circle is half of the arc that it looks at.
    const atA = 270 + ANGLE_A + 2 * angle;
    const [a, b, c] = [unitPoint(atA), unitPoint(270 - ANGLE_A), unitPoint(270 + ANGLE_A)];
    const g = sketch([-1, 1], [-1, 1], {
      aside: [
        ['红边 b 对着角 B', 'red'],
        `圆的直径 ${DIAMETER}`,
        [`a ÷ sin A = ${ratio(ANGLE_A)}`, 'blue'],
        [`c ÷ sin C = ${ratio(180 - ANGLE_A - angle)}`, 'blue'],
      ],
    });
    g.circle([0, 0], 1, 'guide', { fill: 'back' });
    g.outline([a, b, c], 'blue');
    g.line(a, c, 'red', { width: 3 });
    g.angle(b, c, a, 16, 'red');
    g.dot([0, 0], 'ink', { r: 2.6 });
    g.dot(a, 'orange', { name: 'A', toward: atA });
    g.name(b, 'B', 270 - ANGLE_A);
    g.name(c, 'C', 270 + ANGLE_A);
  },
  cells: (angle) => [
    ['b', side(angle).toFixed(2)],
    ['sin B', Math.sin(radians(angle)).toFixed(3)],
    ['b ÷ sin B', ratio(angle)],
  ],
  note: [
    '这一站 $b=5$，$\\sin30^\\circ=0.5$，<b>相除得 10</b>。记住这个 10，往右拖。',
    '角 B 是第一站的 2 倍，$b$ 却只有约 1.73 倍；$\\sin B$ 也一样，所以<b>相除还是 10</b>。',
    '$b$ 经过圆心，就是直径，$\\sin90^\\circ=1$，相除得 10。<b>每一站得到的都是直径。</b>',
    '$b$ 缩回来了，和 60° 那一站一样长，因为 $\\sin120^\\circ=\\sin60^\\circ$。<b>只知道 $b$ 多长，分不出 B 是 60° 还是 120°。</b>',
  ],
});

export const triangles = { tsine };
