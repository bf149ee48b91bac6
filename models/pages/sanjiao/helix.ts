/** The point (θ, sin θ, cos θ) in space: its helix, and its shadows on a wall and on the floor. */
import {
  type Area,
  arrowhead,
  BLUE,
  dotXY,
  FAINT,
  GEO_RAD,
  GREEN,
  GUIDE,
  geoDir,
  geoName,
  geoPin,
  geoReserve,
  geoSeg,
  geoSpace,
  ORANGE,
  type Point,
  scene,
  seg,
  trace,
  WHITE,
} from '../../runtime';

export interface Turn {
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

  if (moved) {
    seg(...P, ...W, FAINT, 3, '10 8');
    seg(...P, ...F, FAINT, 3, '10 8');
  }

  // Names come last: turned any way, they find places clear of the curves and of P's handle.
  const S = geoSpace({ ...area, w: 1.08 * area.w, h: area.h - 60 });
  const names: (() => void)[] = [];
  const name = (at: Point, text: string, toward: number, gap: number, color?: string) =>
    names.push(() => geoName(scene, S, at, text, toward, gap, { color }));
  const pin = (at: Point, text: string, offset: Point, color: string) =>
    names.push(() => geoPin(scene, S, at, text, offset, { color, over: true }));

  const axis = (start: Point, end: Point, text: string, color?: string) => {
    seg(...start, ...end, GUIDE, 3);
    geoSeg(S, start, end);
    arrowhead(...end, geoDir(start, end));
    name(end, text, geoDir(start, end), 14, color);
  };
  ['π/2', 'π', '3π/2', '2π'].forEach((text, i) => {
    const [x, y] = at((unit * (i + 1) * FULL) / 4, 0, 0);
    seg(x, y - 8, x, y + 8, GUIDE, 3);
    name([x, y], text, -90, 16);
  });
  axis(at(-24, 0, 0), at(length + 18, 0, 0), 'θ');
  axis(O, at(0, k + 30, 0), 'sin', BLUE);
  axis(O, at(0, 0, 1.28 * k), 'cos', GREEN);

  trace(
    SAMPLES.map((t) => at(0, k * Math.sin(t), k * Math.cos(t))),
    FAINT,
    4,
  );
  /** A curve whole and faint, and solid as far as P has come. */
  const drawn = (curve: (t: number) => Point, color: string, faint: number, width: number, whole = false) => {
    const points = SAMPLES.map(curve);
    // Names need no finer line than this.
    S.curves.push(points.filter((_, i) => i % 6 === 0));
    trace(points, color, 5, undefined, faint);
    const done = whole ? points : points.filter((_, i) => SAMPLES[i] <= th + 1e-9);
    if (done.length > 1) trace(done, color, width);
  };
  drawn(space.floor, GREEN, 0.28, 6, shadows);
  drawn(space.wall, BLUE, 0.28, 6, shadows);
  drawn(space.curve, ORANGE, 0.22, 7);

  if (shadows) {
    name(space.wall(FULL / 4), 'y = sin x（墙上的影子）', 45, 30, BLUE);
    name(space.floor(0.31 * FULL), 'y = cos x（地上的影子）', -90, 30, GREEN);
  }
  geoReserve(S, P, 24);
  dotXY(...P, 12, ORANGE);
  name(P, 'P', 135, 34);
  if (moved) {
    dotXY(...F, 9, GREEN, WHITE, 3);
    dotXY(...W, 9, BLUE, WHITE, 3);
    geoReserve(S, F, 9);
    geoReserve(S, W, 9);
    if (Math.abs(Math.sin(th)) > 0.06) pin(W, 'sin θ', [8, -42], BLUE);
    if (Math.abs(Math.cos(th)) > 0.06) pin(F, 'cos θ', [-8, 30], GREEN);
  }
  for (const place of names) place();
}
