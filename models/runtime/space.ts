/** Figures in space, seen obliquely. */
import { geoBounds } from './geometry';
import { type Area, fitBox, type Projection, proj3 } from './layout';
import { type Sketch, sketch } from './sketch';
import { type Point3, tx } from './strokes';

const MARGIN = { title: 84, side: 70, bottom: 60 };

/** A sketch in stage pixels, and the view `P` that shows these points of space as large as the area allows. */
export function space(area: Area, title: string, points: readonly Point3[]): { g: Sketch; P: Projection } {
  const room = { ...area, y: area.y + MARGIN.title, h: area.h - MARGIN.title };
  const flat = proj3(0, 0, 1);
  const [left, top, right, bottom] = geoBounds(points.map((point) => flat(...point)));
  const inner = {
    x: room.x + MARGIN.side,
    y: room.y,
    w: room.w - 2 * MARGIN.side,
    h: room.h - MARGIN.bottom,
  };
  const L = fitBox(inner, [left, -bottom, right, -top], { pad: 0 });
  tx(area.x + 24, area.y + 42, title, 'start', 'name');
  return { g: sketch(room), P: proj3(L.X(0), L.Y(0), L.unit) };
}

/** The axes from the origin up to these values. */
export function axes3(g: Sketch, P: Projection, [x, y, z]: Point3): void {
  const O = P(0, 0, 0);
  for (const [name, tip, toward] of [
    ['x', P(x, 0, 0), 0],
    ['y', P(0, y, 0), 330],
    ['z', P(0, 0, z), 180],
  ] as const) {
    g.arrow(O, tip, 'guide', { width: 3 });
    g.name(tip, name, toward, 'guide', 8);
  }
}
