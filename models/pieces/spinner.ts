/** A turntable of coloured sectors under a pointer that stands still. */
import './spinner.css';
import { svgEl } from '../runtime/figure';
import { GEO_RAD, geoAt, geoMod } from '../runtime/geometry';
import { coords, type Point } from '../runtime/layout';

interface SpinnerSector {
  /** "红", "黄", "绿", "蓝", or "cat-1" to "cat-6". */
  color?: string;
  /** Its size in parts. */
  share?: number;
  /** Written in it; without one, its colour is. */
  label?: string;
}

interface SpinnerOptions {
  sectors?: readonly SpinnerSector[];
  radius?: number;
  /** How far the disc has turned clockwise, in degrees. */
  angle?: number;
  /** Sectors by index, or all with a colour or label: the others fade. */
  highlight?: readonly number[] | string;
  labels?: boolean;
}

interface SpinnerFigure {
  center: Point;
  /** The pointer's tip. */
  tip: Point;
  /** The sector under the pointer. */
  index: number;
  label: string;
  color: string;
  /** The share of the disc that the highlighted sectors hold. */
  p: number;
}

const GEO_SPIN: Record<string, string> = {
  红: 'nm-spin-red',
  黄: 'nm-spin-yellow',
  绿: 'nm-spin-green',
  蓝: 'nm-spin-blue',
};

const SEVEN: readonly SpinnerSector[] = [...'红绿黄红黄红绿'].map((color) => ({ color }));

const classOf = ({ color }: SpinnerSector, i: number) =>
  color ? (GEO_SPIN[color] ?? `bd-fill-${color}`) : `bd-fill-cat-${(i % 6) + 1}`;

const textOf = ({ label, color = '' }: SpinnerSector) => label ?? color;

export function spinner(parent: Element, x: number, y: number, options: SpinnerOptions = {}): SpinnerFigure {
  const { sectors = SEVEN, radius: r = 220, highlight, labels = true } = options;
  const total = sectors.reduce((sum, { share = 1 }) => sum + share, 0) || 1;
  let reached = 0;
  const parts = sectors.map((sector, i) => {
    const sweep = (360 * (sector.share ?? 1)) / total;
    const from = reached;
    reached += sweep;
    const lit =
      typeof highlight === 'string'
        ? highlight === sector.color || highlight === sector.label
        : !!highlight?.includes(i);
    return { sector, from, sweep, lit };
  });
  const { angle = -(parts[0]?.sweep ?? 0) / 2 } = options;
  const O: Point = [x, y];

  parts.forEach(({ sector, from, sweep, lit }, i) => {
    if (sweep < 1e-9) return;
    const cls = `${classOf(sector, i)} nm-spin-sector${highlight && !lit ? ' nm-spin-off' : ''}`;
    if (sweep > 359.5) {
      svgEl(parent, 'circle', { cx: x, cy: y, r }, cls);
      return;
    }
    const [start, end] = [90 - angle - from, 90 - angle - from - sweep].map((at) =>
      coords([geoAt(O, r, at)]),
    );
    const arc = `A${r},${r} 0 ${sweep > 180 ? 1 : 0} 1 ${end}`;
    svgEl(parent, 'path', { d: `M${coords([O])}L${start}${arc}Z` }, cls);
  });
  svgEl(parent, 'circle', { cx: x, cy: y, r }, 'bd-ink');
  if (labels) writeLabels();
  const tip = drawPointer();

  // On a border the pointer shows the sector to its right.
  const under = geoMod(-angle);
  const found = parts.findIndex(({ from, sweep }) => under >= from - 1e-6 && under < from + sweep - 1e-6);
  const index = Math.max(0, found);
  const shown = sectors[index] ?? {};
  const p = parts.reduce((sum, { sweep, lit }) => sum + (lit ? sweep / 360 : 0), 0);
  return { center: O, tip, index, label: textOf(shown), color: shown.color ?? '', p };

  function writeLabels(): void {
    for (const { sector, from, sweep } of parts) {
      const text = textOf(sector);
      if (!text || sweep * GEO_RAD * 0.64 * r <= 40) continue;
      const places = [0, 0.3, -0.3, 0.38, -0.38, ...(sweep > 359 ? [0.5] : [])].map((share) =>
        geoAt(O, 0.64 * r, 90 - angle - from - sweep * (0.5 + share)),
      );
      const underPointer = ([px, py]: Point) => Math.abs(px - x) < 48 && py < y + 20;
      const [tx, ty] = places.find((place) => !underPointer(place)) ?? places[places.length - 1];
      svgEl(parent, 'text', { x: tx, y: ty + 11, 'text-anchor': 'middle' }, 'bd-label nm-flat', text);
    }
  }

  function drawPointer(): Point {
    const w = Math.max(8, 0.05 * r);
    const top = y - 0.8 * r;
    const right: Point[] = [
      [1.6 * w, top + 4 * w],
      [0.45 * w, top + 3.4 * w],
      [0.45 * w, y],
    ];
    const outline: Point[] = [
      [x, top],
      ...right.map(([dx, py]): Point => [x + dx, py]),
      ...right.reverse().map(([dx, py]): Point => [x - dx, py]),
    ];
    svgEl(parent, 'polygon', { points: coords(outline) }, 'nm-needle');
    svgEl(parent, 'circle', { cx: x, cy: y, r: 1.3 * w }, 'nm-hub');
    return [x, top];
  }
}
