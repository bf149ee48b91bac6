/** The point (θ, sin θ, cos θ) in space: its helix, and its shadows on a wall and on the floor. */
import {
  type Area,
  type Color,
  colorOf,
  FAINT,
  GEO_RAD,
  GUIDE,
  geoDir,
  type Point,
  seg,
  sketch,
  trace,
} from '../../runtime';

interface Turn {
  yaw: number;
  pitch: number;
}

const FULL = 2 * Math.PI;
const SAMPLES = Array.from({ length: 181 }, (_, i) => (FULL * i) / 180);

/** A view of space: X along the θ axis, Y up along sin, Z along cos, all in stage pixels. */
function spaceView(area: Area, { yaw, pitch }: Turn) {
  const k = Math.round(Math.min(0.25 * area.w, 0.28 * area.h));
  const length = Math.round(0.76 * area.w);
  const unit = length / FULL;
  const middle: Point = [Math.round(area.x + 0.26 * area.w) + length / 2, Math.round(area.y + 0.54 * area.h)];
  const [a, b] = [yaw * GEO_RAD, pitch * GEO_RAD];

  const turned = (X: number, Y: number, Z: number): Point => {
    const dx = X - length / 2;
    const depth = dx * Math.sin(a) + Z * Math.cos(a);
    return [dx * Math.cos(a) - Z * Math.sin(a), depth * Math.sin(b) - Y * Math.cos(b)];
  };
  const curvePoint = (t: number) => [unit * t, k * Math.sin(t), k * Math.cos(t)] as const;

  // Steeply turned, the figure would leave the stage: it then shrinks about its middle.
  const outline = [
    turned(length + 52, 0, 0),
    turned(0, k + 70, 0),
    turned(0, 0, 1.6 * k),
    ...SAMPLES.filter((_, i) => i % 15 === 0).flatMap((t) => {
      const [X, Y, Z] = curvePoint(t);
      return [turned(X, Y, Z), turned(0, Y, Z)];
    }),
  ];
  const room = (x: number, y: number) => {
    const wide = x > 0 ? area.x + 1.08 * area.w - middle[0] : middle[0] - area.x - 30;
    const high = y > 0 ? area.h - middle[1] - 90 : middle[1] - 40;
    return Math.min(wide / Math.abs(x), high / Math.abs(y));
  };
  const scale = Math.min(1, ...outline.map(([x, y]) => room(x, y)));

  const at = (X: number, Y: number, Z: number): Point => {
    const [x, y] = turned(X, Y, Z);
    return [middle[0] + x * scale, middle[1] + y * scale];
  };
  return {
    k,
    unit,
    length,
    at,
    curve: (t: number) => at(...curvePoint(t)),
    wall: (t: number) => at(unit * t, k * Math.sin(t), 0),
    floor: (t: number) => at(unit * t, 0, k * Math.cos(t)),
  };
}

/** The place on the stage of each angle in degrees. */
export const helixPoint = (area: Area, turn: Turn) => {
  const { curve } = spaceView(area, turn);
  return (degrees: number) => curve(degrees * GEO_RAD);
};

export function drawHelix(area: Area, turn: Turn, degrees: number, shadows: boolean): void {
  const { at, k, unit, length, curve, wall, floor } = spaceView(area, turn);
  const g = sketch({ ...area, w: 1.08 * area.w });
  const th = degrees * GEO_RAD;
  const [O, P, W, F] = [at(0, 0, 0), curve(th), wall(th), floor(th)];

  if (th) for (const shadow of [W, F]) seg(...P, ...shadow, FAINT, 3, '10 8');

  const axis = (from: Point, to: Point, text: string, color: Color = 'ink') => {
    g.arrow(from, to, 'guide', { width: 3 });
    g.name(to, text, geoDir(from, to), color);
  };
  axis(at(-24, 0, 0), at(length + 18, 0, 0), 'θ');
  axis(O, at(0, k + 30, 0), 'sin', 'blue');
  axis(O, at(0, 0, 1.28 * k), 'cos', 'green');
  ['π/2', 'π', '3π/2', '2π'].forEach((text, i) => {
    const [x, y] = at((unit * (i + 1) * FULL) / 4, 0, 0);
    seg(x, y - 8, x, y + 8, GUIDE, 3);
    g.name([x, y], text, -90);
  });

  trace(
    SAMPLES.map((t) => at(0, k * Math.sin(t), k * Math.cos(t))),
    FAINT,
  );
  /** A curve whole and faint, and solid as far as P has come. */
  const drawn = (way: (t: number) => Point, color: Color, opacity: number, width: number, whole = false) => {
    g.path(SAMPLES.map(way), color, { opacity });
    const done = whole ? SAMPLES : SAMPLES.filter((t) => t <= th + 1e-9);
    if (done.length > 1) trace(done.map(way), colorOf(color), width);
  };
  drawn(floor, 'green', 0.28, 6, shadows);
  drawn(wall, 'blue', 0.28, 6, shadows);
  drawn(curve, 'orange', 0.22, 7);

  if (shadows) {
    g.name(wall(FULL / 4), 'y = sin x（墙上的影子）', 45, 'blue', 30);
    g.name(floor(0.31 * FULL), 'y = cos x（地上的影子）', -90, 'green', 30);
  }
  g.name(P, 'P', 135, 'ink', 34);
  if (th) {
    g.dot(F, 'green');
    g.dot(W, 'blue');
    if (Math.abs(Math.sin(th)) > 0.06) g.name(W, 'sin θ', 60, 'blue');
    if (Math.abs(Math.cos(th)) > 0.06) g.name(F, 'cos θ', 240, 'green');
  }
}
