/** Drawing instruments that stand where a figure needs them: protractor, set square and compasses. */

import { svgEl } from '../runtime/figure';
import { GEO_RAD, geoAt, geoDir, geoLen, geoMix } from '../runtime/geometry';
import { coords, type Point } from '../runtime/layout';
import { geoDot, geoLine, geoPath } from '../runtime/lines';
import { art, artDefs, shine } from './art';

const tick = (parent: Element, a: Point, b: Point, major = false) =>
  geoLine(parent, a, b, major ? 'bd-scale bd-scale-major' : 'bd-scale');

/** A number centred on its point. */
const number = (parent: Element, [x, y]: Point, value: number) =>
  svgEl(
    parent,
    'text',
    { x: x.toFixed(1), y: (y + 10).toFixed(1), 'text-anchor': 'middle' },
    'bd-label bd-tick',
    value,
  );

const board = (parent: Element, d: string) =>
  svgEl(parent, 'path', { d, 'fill-rule': 'evenodd' }, 'bd-plastic');

/** How long the marks of tens, fives and ones are. */
const markLength = (count: number, [ten, five, one]: readonly number[]) =>
  count % 10 === 0 ? ten : count % 5 === 0 ? five : one;

interface ProtractorOptions {
  /** From 380 on, both rings of numbers have room. */
  radius?: number;
  /** How far it is turned, counter-clockwise. */
  angle?: number;
}

/** A protractor with its centre at (x, y); `at` gives the point over a degree, at a distance from the centre. */
export function protractor(
  parent: Element,
  x: number,
  y: number,
  { radius: R = 380, angle = 0 }: ProtractorOptions = {},
): { center: Point; at(degrees: number, r: number): Point } {
  const center: Point = [x, y];
  const at = (degrees: number, r: number) => geoAt(center, r, degrees + angle);
  const beside = (point: Point, length: number, degrees: number) => geoAt(point, length, degrees + angle);

  const inner = R - 150;
  const low = Math.asin(30 / inner) / GEO_RAD;
  const [right, left] = [at(0, R), at(180, R)];
  const arc = (r: number, to: Point) => `A${r},${r} 0 0 0 ${coords([to])}`;
  const base = [beside(left, 40, 270), beside(right, 40, 270)];
  board(
    parent,
    `M${coords([right])}${arc(R, left)}L${coords(base, 'L')}Z` +
      `M${coords([at(low, inner)])}${arc(inner, at(180 - low, inner))}Z`,
  );
  const lightR = inner + 16;
  shine(parent, `M${coords([at(124, lightR)])}${arc(lightR, at(150, lightR))}`);

  for (let degrees = 0; degrees <= 180; degrees++) {
    tick(parent, at(degrees, R), at(degrees, R - markLength(degrees, [30, 20, 12])), degrees % 10 === 0);
  }
  for (let degrees = 0; degrees <= 180; degrees += 10) {
    const lift = degrees % 180 ? 0 : 24;
    number(parent, beside(at(degrees, R - 52), lift, 90), degrees);
    number(parent, beside(at(degrees, R - 100), lift, 90), 180 - degrees);
  }
  tick(parent, at(90, 24), center, true);
  tick(parent, at(0, R + 16), at(180, R + 16));
  geoDot(parent, center, 'bd-dot-subject', 6);
  return { center, at };
}

interface SetSquareOptions {
  type?: '30' | '45';
  /** The longer leg. */
  size?: number;
  angle?: number;
  /** Stage pixels for a centimetre; with it the longer leg has a scale. */
  unit?: number;
}

/** A set square with its right angle at (x, y); `a` ends the first leg, to the right, `b` the second, upwards. */
export function setSquare(
  parent: Element,
  x: number,
  y: number,
  { type = '30', size: L = 480, angle = 0, unit }: SetSquareOptions = {},
): { right: Point; a: Point; b: Point } {
  const H = type === '45' ? L : L / Math.sqrt(3);
  /** A point by its distances along both legs. */
  const at = (along: number, up: number) => geoAt(geoAt([x, y], along, angle), up, angle + 90);
  const corners = [at(0, 0), at(L, 0), at(0, H)];
  const inradius = (L + H - Math.hypot(L, H)) / 2;
  const center = at(inradius, inradius);
  const margin = unit ? 72 : Math.min(72, inradius / 2);
  const shrunk = (inradius - margin) / inradius;
  const window = corners.map((corner) => geoMix(center, corner, shrunk));
  board(parent, geoPath(corners, true) + (shrunk > 0.15 ? geoPath(window, true) : ''));
  drawShine();
  if (unit) drawScale(unit);
  return { right: corners[0], a: corners[1], b: corners[2] };

  /** Along the edge that faces the light, at the upper left. */
  function drawShine(): void {
    const sides = corners.map((from, i) => {
      const to = corners[(i + 1) % 3];
      const outwards = geoDir(from, to) - 90;
      const [dx, dy] = geoAt([0, 0], 1, outwards);
      return { from, to, outwards, lit: -(dx + dy) };
    });
    const { from, to, outwards } = sides.reduce((best, side) => (side.lit > best.lit + 1e-9 ? side : best));
    const ends = [0.3, 0.62].map((share) => geoAt(geoMix(from, to, share), -16, outwards));
    shine(parent, geoPath(ends));
  }

  function drawScale(centimetre: number): void {
    const start = 32;
    for (let i = 0; start + (i * centimetre) / 10 <= L - 8; i++) {
      const along = start + (i * centimetre) / 10;
      const room = H * (1 - along / L);
      const length = markLength(i, [28, 20, 12]);
      if (length > room - 10) break;
      tick(parent, at(along, 0), at(along, length), i % 10 === 0);
      if (i % 10 === 0 && room > 80) number(parent, at(along, 48), i / 10);
    }
  }
}

interface CompassOptions {
  /** What it draws with. */
  radius: number;
  /** The direction from the needle to the pencil. */
  angle?: number;
  /** How far the hinge is from the line between both points. */
  height?: number;
}

/** Compasses with their needle at (x, y); an arc starts at `pencil`. */
export function compass(
  parent: Element,
  x: number,
  y: number,
  { radius, angle = 0, height = 260 }: CompassOptions,
): { pencil: Point; hinge: Point } {
  const needle: Point = [x, y];
  const pencil = geoAt(needle, radius, angle);
  const hinge = geoAt(geoMix(needle, pencil, 0.5), height, angle + 90);
  mathLeg(parent, ...hinge, ...needle, false);
  mathLeg(parent, ...hinge, ...pencil, true);
  const head = svgEl(parent, 'g', { transform: `translate(${hinge}) rotate(${-angle})` });
  art(head, 'compass-head', 0, 0);
  geoDot(parent, pencil, 'bd-dot-observe', 6);
  return { pencil, hinge };
}

/** One leg from the hinge to its tip, with a pencil or a needle. */
export function mathLeg(
  parent: Element,
  hingeX: number,
  hingeY: number,
  tipX: number,
  tipY: number,
  pencil: boolean,
): void {
  artDefs(parent);
  const [hinge, tip]: Point[] = [
    [hingeX, hingeY],
    [tipX, tipY],
  ];
  const n = geoLen(hinge, tip);
  // Mirrored across its own line, so that the metal's light edge faces the upper left.
  const transform = `translate(${hinge}) rotate(${-geoDir(hinge, tip)}) scale(1,-1)`;
  const leg = svgEl(parent, 'g', { transform });
  /** A part that narrows from one half-width to another. */
  const taper = (from: number, halfFrom: number, to: number, halfTo: number, cls: string) => {
    const corners: Point[] = [
      [from, -halfFrom],
      [to, -halfTo],
      [to, halfTo],
      [from, halfFrom],
    ];
    return svgEl(leg, 'polygon', { points: coords(corners) }, cls);
  };
  const clamp = (from: number, width: number, height: number, rx: number) =>
    svgEl(leg, 'rect', { x: from, y: -height / 2, width, height, rx }, 'bd-iron bd-thin');

  taper(0, 8, n - (pencil ? 96 : 34), 4.5, 'bd-steel');
  if (!pencil) {
    geoLine(leg, [n - 30, 0], [n, 0], 'bd-ink');
    clamp(n - 40, 12, 12, 2);
    return;
  }
  taper(n - 86, 7, n - 28, 7, 'bd-wood bd-thin');
  taper(n - 30, 7, n - 10, 2.6, 'bd-ceramic bd-thin');
  const lead = taper(n - 10, 2.6, n, 0, 'bd-grip');
  lead.style.cssText = 'stroke:var(--grip);stroke-width:1.5px;stroke-linejoin:round';
  clamp(n - 102, 18, 20, 3);
}
