/** A ray that a pupil draws out of a point: the page judges it by its angle to the normal. */
import './ray.css';
import { svgEl, svgPoint } from '../runtime/figure';
import { GEO_RAD, geoLen } from '../runtime/geometry';
import { clamp, type Point } from '../runtime/layout';
import { capture } from '../runtime/zoom';

export interface Ray {
  from: Point;
  to: Point;
  /** Whole degrees between the ray and the normal, 0 to 180. */
  angle: number;
  /** 1 clockwise of the normal as seen, −1 on the other side, 0 on the normal's line. */
  side: -1 | 0 | 1;
  /** Whether it starts at the point of incidence. */
  onPoint: boolean;
}

interface RayOptions {
  onMove?: (ray: Ray) => void;
  /** null for a stroke that is too short. */
  onDone?: (ray: Ray | null) => void;
  /** This close to the normal, in degrees, the ray snaps to it. */
  snap?: number;
}

/** This close to the point of incidence a stroke begins or ends there. */
const NEAR = 40;
const SHORTEST = 60;

/** What a stroke from a to b means. */
export function measureRay(a: Point, b: Point, incidence: Point, normal: Point, snap: number): Ray {
  const fromPoint = geoLen(a, incidence) < NEAR;
  const toPoint = !fromPoint && geoLen(b, incidence) < NEAR;
  const from = fromPoint || toPoint ? incidence : a;
  let to = toPoint ? a : b;
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const length = Math.hypot(dx, dy);
  const cosine = (dx * normal[0] + dy * normal[1]) / (length || 1);
  let angle = Math.acos(clamp(cosine, -1, 1)) / GEO_RAD;
  if (angle < snap) {
    to = [from[0] + normal[0] * length, from[1] + normal[1] * length];
    angle = 0;
  }
  angle = Math.round(angle);
  const clockwise = normal[0] * dy - normal[1] * dx > 0;
  const side = angle % 180 === 0 ? 0 : clockwise ? 1 : -1;
  return { from, to, angle, side, onPoint: fromPoint || toPoint };
}

export function drawRay(
  svg: SVGSVGElement,
  { onMove, onDone, snap = 4 }: RayOptions,
): { at(point: Point, normal: Point): void; on(drawing: boolean): void } {
  let incidence: Point = [0, 0];
  let normal: Point = [0, -1];
  let start: Point | null = null;
  let last: Point = [0, 0];

  // Over the figure at any zoom, under the handles.
  const everywhere = { x: -10_000, y: -10_000, width: 30_000, height: 30_000 };
  const layer = svgEl(svg, 'rect', everywhere, 'bd-ray-layer');
  svg.querySelector('.bd-handle')?.before(layer);

  const place = (event: PointerEvent): Point => {
    const { x, y } = svgPoint(svg, event);
    return [x, y];
  };
  layer.addEventListener('pointerdown', (event) => {
    event.stopPropagation();
    event.preventDefault();
    start = last = place(event);
    capture(layer, event.pointerId);
  });
  layer.addEventListener('pointermove', (event) => {
    last = place(event);
    if (start) onMove?.(measureRay(start, last, incidence, normal, snap));
  });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    layer.addEventListener(end, (event) => {
      if (!start) return;
      // A cancelled stroke ends where it was last seen: its event has no place.
      if (end === 'pointerup') last = place(event);
      const ray = measureRay(start, last, incidence, normal, snap);
      start = null;
      onDone?.(geoLen(ray.from, ray.to) >= SHORTEST ? ray : null);
    });
  }
  return {
    at(point, direction) {
      incidence = point;
      normal = direction;
    },
    on(drawing) {
      // A layer that vanishes under a finger never hears of its end.
      if (!drawing) start = null;
      layer.style.display = drawing ? '' : 'none';
    },
  };
}
