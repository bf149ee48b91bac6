import { C } from './colours';
import { range } from './plot';
import { type Art, ellipse, line, type Point, path, poly, text } from './svg';

/** A point of space in the picture: x to the right, y into the depth, z up. The plane α is 3 wide and 2 deep. */
export const inSpace = (x: number, y: number, z = 0): Point => [
  44 + 60 * x + 34 * y,
  150 + 6 * x - 30 * y - 52 * z,
];
export const alpha = (): string =>
  poly([inSpace(0, 0), inSpace(3, 0), inSpace(3, 2), inSpace(0, 2)], C.face, { stroke: C.axis, width: 1.3 });

/** The same seen flatter, which leaves room for a second plane above the first and two lines over it. */
export const inRoom = (x: number, y: number, z = 0): Point => [
  46 + 66 * x + 30 * y,
  170 + 4 * x - 20 * y - 62 * z,
];
/** A horizontal plane of that view at a height, named at its front corner. */
export const storey = (z: number, name: string): Art => [
  poly([inRoom(0, 0, z), inRoom(3, 0, z), inRoom(3, 2, z), inRoom(0, 2, z)], z ? C.back : C.face, {
    stroke: C.axis,
    width: 1.3,
    opacity: 0.85,
  }),
  text(75, inRoom(0, 0, z)[1] - 1, name, C.blueInk),
];

/** The mark of a right angle at a corner of the picture, between the directions to two points. */
export function square(corner: Point, a: Point, b: Point, size = 9): string {
  const toward = ([x, y]: Point): Point => {
    const length = Math.hypot(x - corner[0], y - corner[1]);
    return [((x - corner[0]) * size) / length, ((y - corner[1]) * size) / length];
  };
  const [p, q] = [toward(a), toward(b)];
  const from = (dx: number, dy: number): Point => [corner[0] + dx, corner[1] + dy];
  return path([from(...p), from(p[0] + q[0], p[1] + q[1]), from(...q)], C.ochre, 1.2);
}

/** Points of an ellipse from one angle to another, in turns; the half below its centre is from 0 to 0.5. */
const sweep = (x: number, y: number, rx: number, ry: number, from: number, to: number): Point[] =>
  range(0, 40).map((k) => {
    const t = 2 * Math.PI * (from + ((to - from) * k) / 40);
    return [x + rx * Math.cos(t), y + ry * Math.sin(t)];
  });

/** A cylinder, a frustum of a cone, or a cone (without an upper radius); `lean` moves the top aside. */
export function round(x: number, base: number, top: number, r: number, upper = r, lean = 0): Art {
  const flat = 0.26;
  const front = sweep(x, base, r, r * flat, 0, 0.5);
  const [left, right]: Point[] = [[x + lean - upper, top], [x + lean + upper, top]]; // biome-ignore format: one line
  return [
    poly([...front, left!, right!], C.face),
    path(sweep(x, base, r, r * flat, 0.5, 1), C.hidden, 1.2, '4 3'),
    path([right!, ...front, left!], C.blue, 1.6),
    upper > 0 && ellipse(x + lean, top, upper, upper * flat, C.back, { stroke: C.blue, width: 1.6 }),
  ];
}

/** A prism, a frustum (with a smaller top) or a pyramid (with one point on top); edges behind are dashed. */
export function edged(base: readonly Point[], top: readonly Point[]): Art {
  const n = base.length;
  const [below, above] = [(k: number) => base[k % n]!, (k: number) => top[k % top.length]!];
  const middle = base.reduce((sum, [, y]) => sum + y, 0) / n;
  const behind = (k: number) => (below(k)[1] + below(k + 1)[1]) / 2 < middle;
  const edge = (from: Point, to: Point, hidden: boolean) =>
    hidden ? line(...from, ...to, C.hidden, 1.2, '4 3') : line(...from, ...to, C.blue, 1.6);
  const sides = range(0, n - 1);
  const drawn = (hidden: boolean): Art =>
    sides.map((k) => [
      behind(k) === hidden && edge(below(k), below(k + 1), hidden),
      (behind(k) && behind(k + n - 1)) === hidden && edge(below(k), above(k), hidden),
    ]);
  return [
    sides.map((k) => !behind(k) && poly([below(k), below(k + 1), above(k + 1), above(k)], C.face)),
    drawn(true),
    top.length > 1 && poly(top, C.back, { stroke: C.blue, width: 1.6 }),
    drawn(false),
  ];
}
