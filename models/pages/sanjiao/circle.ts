/** A point on the unit circle: its angle, its height and how far right it stands. */
import { type Area, ORANGE, paper, type Sketch, sector, unitPoint } from '../../runtime';

/** The angle at O, the circle, and P with its radius; `size` is the angle's radius. */
export function drawTurn(g: Sketch, degrees: number, size: number): void {
  const P = unitPoint(degrees);
  const r = size * (g.X(1) - g.X(0));
  if (degrees) sector(g.X(0), g.Y(0), r, 0, degrees, '#fe752d24', ORANGE, 4);
  g.circle([0, 0], 1);
  g.line([0, 0], P, 'orange');
  g.name(P, 'P', degrees, 'ink', 30);
}

/** `measured` brings the two lengths to the fore. */
export function drawCircle(area: Area, degrees: number, measured: boolean): Sketch {
  const g = paper(area, [-1.5, 1.5], [-1.4, 1.3], { step: [1, 2], grid: false, equal: true });
  // Beside their places on the upright axis runs the circle.
  g.name([0, 1], '1', 120, 'guide');
  g.name([0, -1], '−1', 240, 'guide');
  const [c, s] = unitPoint(degrees);
  drawTurn(g, degrees, 0.33);
  const width = measured ? 18 : 7;
  g.line([0, 0], [c, 0], 'green', { width });
  g.line([c, 0], [c, s], 'blue', { width });
  // In a wide angle it stays near the start of the arc, while P goes on; a narrow one has it over OP.
  const [x, y] = unitPoint(degrees > 10 ? Math.min(degrees / 2, 25) : degrees + 7);
  if (degrees) g.pin([0.42 * x, 0.42 * y], 'θ', [0, 0], 'orange');
  // Each keeps its side all the way round, and OP passes under it.
  if (Math.abs(s) > 0.06) g.name([c, s / 2], 'sin θ', 0, 'blue');
  if (Math.abs(c) > 0.12) g.name([c / 2, 0], 'cos θ', 270, 'green');
  return g;
}
