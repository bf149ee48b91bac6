/** A box that unfolds along its uncut edges, in a parallel projection. */
import './box-net.css';
import { svgEl } from '../runtime/figure';
import { geoBounds, geoMix } from '../runtime/geometry';
import { type Box, boxArea } from '../runtime/labels';
import { clamp, coords, type Point } from '../runtime/layout';
import { geoLine } from '../runtime/lines';
import type { Point3 } from '../runtime/strokes';
import { cross, dot3, minus, plus, times, unit } from '../runtime/vectors';
import {
  boxNetModel,
  NET_EDGES,
  NET_FACES,
  type NetEdge,
  type NetFace,
  type NetModel,
  openingOrder,
} from './box-net-model';

interface BoxNetOptions {
  /** Length, width and height. */
  size?: Point3;
  /** Stage pixels for a unit; or the radius that the whole net fills. */
  unit?: number;
  radius?: number;
  cut?: readonly string[];
  /** From the closed box, 0, to the flat net, 1. */
  t?: number;
  /** One face after another. */
  sequential?: boolean;
  /** The view's angles in radians. */
  yaw?: number;
  pitch?: number;
  focus?: NetFace;
  names?: boolean;
}

interface BoxNetFigure extends Pick<NetModel, 'ok' | 'pieces' | 'cut' | 'uncut' | 'reason' | 'order'> {
  /** Whether the flat net covers itself. */
  overlap: boolean;
  /** The middles of faces and edges on the stage. */
  faces: Record<NetFace, Point>;
  edges: Partial<Record<NetEdge, Point>>;
}

type Corners = [Point3, Point3, Point3, Point3];

// Points in space

const same = (a: Point3, b: Point3) => Math.hypot(...minus(a, b)) < 1e-9;
const middle = (points: readonly Point3[]) =>
  points.reduce<Point3>((sum, point) => plus(sum, point, 1 / points.length), [0, 0, 0]);

/** A point turned about an axis through `origin`. */
function turn(point: Point3, origin: Point3, axis: Point3, angle: number): Point3 {
  const arm = minus(point, origin);
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const along = plus(times(arm, cos), cross(axis, arm), sin);
  return plus(origin, plus(along, axis, dot3(axis, arm) * (1 - cos)));
}

// The box

/** The corners of the closed box's faces; its bottom lies around the origin. */
function closedBox([length, width, height]: Point3): Record<NetFace, Corners> {
  const [l, w, h] = [length / 2, width / 2, height / 2];
  const face = (center: Point3, a: Point3, b: Point3): Corners => {
    const corner = (i: number, k: number) => plus(plus(center, a, i), b, k);
    return [corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)];
  };
  return {
    下: face([0, 0, 0], [l, 0, 0], [0, w, 0]),
    上: face([0, 0, height], [l, 0, 0], [0, w, 0]),
    前: face([0, -w, h], [l, 0, 0], [0, 0, h]),
    后: face([0, w, h], [l, 0, 0], [0, 0, h]),
    左: face([-l, 0, h], [0, w, 0], [0, 0, h]),
    右: face([l, 0, h], [0, w, 0], [0, 0, h]),
  };
}

/** Where the corners of all faces are when each has opened so far, 0 to 1. */
function unfold(
  rest: Record<NetFace, Corners>,
  { parent }: NetModel,
  progress: (face: NetFace) => number,
): Record<NetFace, Corners> {
  /** A point of a face, carried along by its own hinge, then by those that it hangs on. */
  const place = (point: Point3, face: NetFace): Point3 => {
    const hangsOn = parent[face]?.[0];
    if (!hangsOn) return point;
    const [from, to] = rest[face].filter((corner) => rest[hangsOn].some((other) => same(corner, other)));
    const axis = unit(minus(to, from));
    const hinge = middle([from, to]);
    const opened = minus(turn(middle(rest[face]), from, axis, Math.PI / 2), hinge);
    // A face opens away from the one that it hangs on.
    const sign = dot3(opened, minus(middle(rest[hangsOn]), hinge)) < 0 ? 1 : -1;
    return place(turn(point, from, axis, (sign * progress(face) * Math.PI) / 2), hangsOn);
  };
  const placed = NET_FACES.map((face) => [face, rest[face].map((corner) => place(corner, face))]);
  return Object.fromEntries(placed);
}

/** Whether two faces of the flat net share more than an edge. */
function overlaps(flat: Record<NetFace, Corners>): boolean {
  const boxes = NET_FACES.map((face): Box => geoBounds(flat[face].map(([x, y]) => [x, y])));
  return boxes.some((box, i) => boxes.slice(i + 1).some((other) => boxArea(box, other) > 1e-6));
}

// The picture

/** A point on the stage, and how far away it is. */
interface Seen {
  at: Point;
  depth: number;
}

const between = (a: Seen, b: Seen, share: number): Seen => ({
  at: geoMix(a.at, b.at, share),
  depth: a.depth + (b.depth - a.depth) * share,
});

/** Whether a face lies in front of a point; on its border it does not. */
function covers([c0, c1, , c3]: Seen[], { at: [x, y], depth }: Seen): boolean {
  const u: Point = [c1.at[0] - c0.at[0], c1.at[1] - c0.at[1]];
  const v: Point = [c3.at[0] - c0.at[0], c3.at[1] - c0.at[1]];
  const p: Point = [x - c0.at[0], y - c0.at[1]];
  const size = u[0] * v[1] - u[1] * v[0];
  // Seen edge-on, a face hides nothing.
  if (Math.abs(size) < 1e-3) return false;
  const a = (p[0] * v[1] - p[1] * v[0]) / size;
  const b = (u[0] * p[1] - u[1] * p[0]) / size;
  const inside = (share: number, side: Point) =>
    (Math.min(share, 1 - share) * Math.abs(size)) / Math.hypot(...side) >= 1;
  const plane = c0.depth + a * (c1.depth - c0.depth) + b * (c3.depth - c0.depth);
  return inside(a, v) && inside(b, u) && plane < depth - 1e-3;
}

const LIGHT: Point3 = [-0.35, -0.55, 0.76];
const EDGE_PARTS = 24;

export function boxNet(parent: Element, x: number, y: number, options: BoxNetOptions = {}): BoxNetFigure {
  const { size = [4, 3, 2], cut = [], sequential = false, yaw = -0.8, pitch = 1, names = true } = options;
  const t = clamp(options.t ?? 0, 0, 1);
  const model = boxNetModel(cut);
  const rest = closedBox(size);
  const order = sequential ? openingOrder(model) : model.order;
  const progress = (face: NetFace) => {
    if (!model.ok) return 0;
    return sequential ? clamp(5 * t - order.indexOf(face), 0, 1) : t;
  };
  // Also a box that does not unfold yet is as large as its net will be: cutting an edge must not make it jump.
  const flat = unfold(rest, model, () => 1);
  const overlap = model.ok && overlaps(flat);
  const reach = Math.max(
    ...Object.values(flat).flatMap((face) => face.map((corner) => Math.hypot(...corner))),
  );
  const scale = options.radius ? options.radius / reach : (options.unit ?? 80);

  const [cosYaw, sinYaw, cosPitch, sinPitch] = [
    Math.cos(yaw),
    Math.sin(yaw),
    Math.cos(pitch),
    Math.sin(pitch),
  ];
  const see = ([px, py, pz]: Point3): Seen => {
    const [right, back] = [px * cosYaw - py * sinYaw, px * sinYaw + py * cosYaw];
    return {
      at: [x + right * scale, y - (back * sinPitch + pz * cosPitch) * scale],
      depth: back * cosPitch - pz * sinPitch,
    };
  };
  const placed = unfold(rest, model, progress);
  const seen = Object.fromEntries(NET_FACES.map((face) => [face, placed[face].map(see)])) as Record<
    NetFace,
    Seen[]
  >;
  const isHidden = (point: Seen, ...own: NetFace[]) =>
    NET_FACES.some((face) => !own.includes(face) && covers(seen[face], point));

  const [fills, lines, targets, words] = Array.from({ length: 4 }, () => svgEl(parent, 'g'));
  const figure: BoxNetFigure = {
    ok: model.ok && !overlap,
    pieces: model.pieces,
    cut: model.cut,
    uncut: model.uncut,
    reason: overlap ? '展开后有面重叠' : model.reason,
    overlap,
    order,
    faces: {} as Record<NetFace, Point>,
    edges: {},
  };
  drawFaces();
  for (const face of NET_FACES) for (const i of [0, 1, 2, 3]) drawEdge(face, i);
  for (const face of NET_FACES) nameFace(face);
  return figure;

  function drawFaces(): void {
    const away = (face: NetFace) => seen[face].reduce((sum, { depth }) => sum + depth, 0);
    for (const face of [...NET_FACES].sort((a, b) => away(b) - away(a))) {
      const shade = face === options.focus ? 'bd-fill-observe' : `bd-fill-subject ${shadeOf(placed[face])}`;
      const points = coords(seen[face].map(({ at }) => at));
      svgEl(fills, 'polygon', { points, 'data-face': face }, `${shade} nm-fill-only`);
    }
  }

  function shadeOf([c0, c1, , c3]: Corners): string {
    const normal = unit(cross(minus(c1, c0), minus(c3, c0)));
    const viewer: Point3 = [-sinYaw * cosPitch, -cosYaw * cosPitch, sinPitch];
    const lit = dot3(normal, LIGHT) * (dot3(normal, viewer) < 0 ? -1 : 1);
    return lit >= 0.65 ? 'bd-rcm-face-up' : lit < 0.3 ? 'bd-rcm-face-side' : '';
  }

  /** Edges are solid where they can be seen. A cut edge belongs to each of its faces, another is drawn once. */
  function drawEdge(face: NetFace, i: number): void {
    const ends = [rest[face][i], rest[face][(i + 1) % 4]];
    const neighbour = NET_FACES.find(
      (other) => other !== face && ends.every((end) => rest[other].some((corner) => same(end, corner))),
    )!;
    const edge = NET_EDGES.find((name) => name.includes(face) && name.includes(neighbour))!;
    const isCut = cut.includes(edge);
    if (!isCut && figure.edges[edge]) return;
    const [from, to] = [seen[face][i], seen[face][(i + 1) % 4]];
    const own = isCut ? [face] : [face, neighbour];
    const looks = isCut
      ? { solid: 'bd-main bd-observe', hidden: 'bd-aux bd-observe bd-dash' }
      : { solid: 'bd-ink', hidden: 'bd-ink bd-thin bd-dash' };
    const hidden = Array.from({ length: EDGE_PARTS }, (_, k) =>
      isHidden(between(from, to, (k + 0.5) / EDGE_PARTS), ...own),
    );
    let start = 0;
    for (let k = 1; k <= EDGE_PARTS; k++) {
      if (hidden[k] === hidden[start]) continue;
      const [a, b] = [start, k].map((part) => geoMix(from.at, to.at, part / EDGE_PARTS));
      geoLine(lines, a, b, hidden[start] ? looks.hidden : looks.solid);
      start = k;
    }
    geoLine(targets, from.at, to.at, 'bd-net-target').dataset.edge = edge;
    figure.edges[edge] ??= geoMix(from.at, to.at, 0.5);
  }

  /** A name is written where enough of its face can be seen. */
  function nameFace(face: NetFace): void {
    const [c0, , c2] = seen[face];
    const center = between(c0, c2, 0.5);
    figure.faces[face] = center.at;
    const around = [0, 1, 2, 3].map((i) =>
      between(center, between(seen[face][i], seen[face][(i + 1) % 4], 0.5), 0.3),
    );
    const free = around.filter((point) => !isHidden(point, face)).length;
    if (!names || isHidden(center, face) || free < 3) return;
    const [cx, cy] = center.at;
    svgEl(words, 'text', { x: cx, y: cy + 11, 'text-anchor': 'middle' }, 'bd-label', `${face}面`);
  }
}
