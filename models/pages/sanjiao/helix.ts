/** The point (θ, sin θ, cos θ) in space: its helix, and its shadows on a wall and on the floor. */
import {
  type Area,
  arrowhead,
  BLUE,
  dotXY,
  GEO_RAD,
  GREEN,
  GUIDE,
  geoDir,
  geoUnit,
  ORANGE,
  type Point,
  seg,
  trace,
  tx,
  WHITE,
} from '../../runtime';

export interface Turn {
  yaw: number;
  pitch: number;
}

const FULL = 2 * Math.PI;
const SAMPLES = Array.from({ length: 181 }, (_, i) => (FULL * i) / 180);
export const GUIDE_LIGHT = '#a9bdd6';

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
    ...SAMPLES.filter((_, i) => i % 15 === 0).map((t) => turned(...curvePoint(t))),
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

/** The place on the stage for an angle in degrees. */
export const helixPoint = (area: Area, turn: Turn, degrees: number) =>
  spaceView(area, turn).curve(degrees * GEO_RAD);

/** The angle, a multiple of 5°, whose point on the helix lies nearest to a place on the stage. */
export function helixDegrees(area: Area, turn: Turn, x: number, y: number): number {
  const { curve } = spaceView(area, turn);
  const distance = (degrees: number) => {
    const [px, py] = curve(degrees * GEO_RAD);
    return (px - x) ** 2 + (py - y) ** 2;
  };
  const candidates = Array.from({ length: 73 }, (_, i) => 5 * i);
  return candidates.reduce((best, degrees) => (distance(degrees) < distance(best) ? degrees : best));
}

export function drawHelix(area: Area, turn: Turn, degrees: number, shadows: boolean): void {
  const space = spaceView(area, turn);
  const { at, k, unit, length } = space;
  const th = degrees * GEO_RAD;
  const moved = th > 0.005;
  const [O, P, W, F] = [at(0, 0, 0), space.curve(th), space.wall(th), space.floor(th)];
  const xd = geoUnit(O, at(1, 0, 0));
  const yd = geoUnit(O, at(0, 1, 0));
  /** A place `along` the θ axis and `up` the sin axis from a point, as they lie on the screen. */
  const from = ([x, y]: Point, along: number, up: number): Point => [
    x + along * xd[0] + up * yd[0],
    y + along * xd[1] + up * yd[1],
  ];

  if (moved) {
    seg(...P, ...W, GUIDE_LIGHT, 3, '10 8');
    seg(...P, ...F, GUIDE_LIGHT, 3, '10 8');
  }

  const axis = (start: Point, end: Point, name: string, place: Point, color?: string) => {
    seg(...start, ...end, GUIDE, 3);
    arrowhead(...from(end, 0, 0), geoDir(start, end));
    tx(...place, name, 'middle', 'name', color);
  };
  const tip = at(length + 18, 0, 0);
  axis(at(-24, 0, 0), tip, 'θ', [tip[0] + 34 * xd[0], tip[1] + 34 * xd[1] + 8]);
  axis(O, at(0, k + 30, 0), 'sin', from(at(0, k + 54, 0), 0, 8), BLUE);
  const cos = at(0, 0, 1.46 * k);
  axis(O, at(0, 0, 1.28 * k), 'cos', [cos[0], cos[1] + 10], GREEN);
  for (const [t, name] of [
    [FULL / 4, 'π/2'],
    [FULL / 2, 'π'],
    [(3 * FULL) / 4, '3π/2'],
    [FULL, '2π'],
  ] as const) {
    const [x, y] = at(unit * t, 0, 0);
    seg(x, y - 8, x, y + 8, GUIDE, 3);
    tx(x, y + 44, name, 'middle', 'value', undefined, 28);
  }

  trace(
    SAMPLES.map((t) => at(0, k * Math.sin(t), k * Math.cos(t))),
    '#b9cbe0',
    4,
  );
  /** A curve whole and faint, and solid as far as P has come. */
  const drawn = (curve: (t: number) => Point, color: string, faint: number, width: number) => {
    trace(SAMPLES.map(curve), color, 5, undefined, faint);
    const done = SAMPLES.filter((t) => t <= th + 1e-9);
    if (done.length > 1) trace(done.map(curve), color, width);
  };
  drawn(space.floor, GREEN, 0.28, 6);
  drawn(space.wall, BLUE, 0.28, 6);
  if (shadows) {
    trace(SAMPLES.map(space.floor), GREEN, 6);
    trace(SAMPLES.map(space.wall), BLUE, 6);
  }
  drawn(space.curve, ORANGE, 0.22, 7);

  if (shadows) {
    tx(...from(space.wall(FULL / 4), 30, 64), 'y = sin x（墙上的影子）', 'start', 'label', BLUE, 28);
    tx(...from(space.floor(0.31 * FULL), 0, -132), 'y = cos x（地上的影子）', 'middle', 'label', GREEN, 28);
  }
  if (moved) {
    dotXY(...F, 9, GREEN, WHITE, 3);
    dotXY(...W, 9, BLUE, WHITE, 3);
    const [s, c] = [Math.sin(th), Math.cos(th)];
    if (Math.abs(s) > 0.06) tx(...from(W, 16, s >= 0 ? 20 : -34), 'sin θ', 'start', 'label', BLUE);
    if (Math.abs(c) > 0.06) tx(...from(F, -16, 14), 'cos θ', 'end', 'label', GREEN);
  }
  dotXY(...P, 12, ORANGE);
  tx(...from(P, -30, 26), 'P', 'end', 'name');
}
