import { C } from './colours';
import { type Point, path } from './svg';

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
