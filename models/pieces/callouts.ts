/** Names around a picture, each with a line to its part, as on a textbook's plate. */
import './callouts.css';
import { svgEl, textWidth } from '../runtime/figure';
import type { Point } from '../runtime/layout';
import { geoPath } from '../runtime/lines';

type Side = 'left' | 'right' | 'top' | 'bottom';

export interface CalloutItem {
  name: string;
  /** The point that it names. */
  at: Point;
  side?: Side;
  /** Beside the picture: the line goes through this point first, where something stands in its way. */
  via?: Point;
  /** The dot stands here, and the line goes on from `at`. */
  from?: Point;
  /** A smaller second line, such as the part's job. */
  note?: string;
  /** Several parts of one name: lines lead to them from `at`. */
  fork?: readonly Point[];
}

interface CalloutOptions {
  side?: Side;
  /** What divides left from right. */
  mid?: number;
  highlight?: readonly string[];
  /** Names that a blank box stands for. */
  hidden?: readonly string[];
  /** The least distance between names in a column; with notes 96. */
  pitch?: number;
  /** Lines with right angles. */
  elbow?: boolean;
}

/** A name that looks for its place; `y` is where it stands in its column, `fold` where its line turns. */
export interface ColumnName {
  /** The point that its line starts from. */
  a: Point;
  y: number;
  fold: number;
}

/** Spaces the names of a column, each as near to its point as the others allow, and from `lo` to `hi`. */
export function calloutSpread(column: ColumnName[], pitch: number, lo: number, hi: number): void {
  const blocks: { y: number; names: ColumnName[] }[] = [];
  for (const name of column) {
    let block = { y: name.a[1], names: [name] };
    for (
      let last = blocks[blocks.length - 1];
      last && last.y + last.names.length * pitch > block.y;
      last = blocks[blocks.length - 1]
    ) {
      blocks.pop();
      const names = [...last.names, ...block.names];
      const y = names.reduce((sum, { a }, i) => sum + a[1] - i * pitch, 0) / names.length;
      block = { y, names };
    }
    blocks.push(block);
  }
  for (const { y, names } of blocks)
    names.forEach((name, i) => {
      name.y = y + i * pitch;
    });
  for (let i = column.length - 1; i >= 0; i--)
    column[i].y = Math.min(column[i].y, i === column.length - 1 ? hi : column[i + 1].y - pitch);
  column.forEach((name, i) => {
    name.y = Math.max(name.y, i ? column[i - 1].y + pitch : lo);
  });
}

/** Where lines with right angles turn, so that none crosses another. */
export function calloutElbows(column: ColumnName[], x0: number, dir: -1 | 1): void {
  for (const name of column) name.fold = x0;
  const up = column.filter(({ a, y }) => y < a[1] - 0.5);
  const down = column.filter(({ a, y }) => y > a[1] + 0.5).reverse();
  for (const moved of [up, down]) {
    const step = moved.length > 1 ? Math.min(14, 48 / (moved.length - 1)) : 0;
    moved.forEach((name, i) => {
      name.fold = x0 + dir * step * i;
    });
  }
}

const LETTER = 32;

/** Draws the names around a box, [left, top, right, bottom], and returns each one's group. */
export function callouts(
  parent: Element,
  items: readonly CalloutItem[],
  box: readonly [number, number, number, number],
  options: CalloutOptions = {},
): Record<string, SVGGElement> {
  const [x0, y0, x1, y1] = box;
  const { mid = (x0 + x1) / 2, pitch = 56, highlight = [], hidden = [], elbow = false } = options;
  const groups: Record<string, SVGGElement> = {};
  const sideOf = ({ side, at }: CalloutItem) => options.side ?? side ?? (at[0] < mid ? 'left' : 'right');
  const on = (side: Side) => items.filter((item) => sideOf(item) === side);

  drawRow(on('top'), y0 - 48, y0 - 12, y0 - 36);
  drawRow(on('bottom'), y1 + 72, y1 + 12, y1 + 36);
  drawColumn(on('left'), -1);
  drawColumn(on('right'), 1);
  return groups;

  /** A group with its line, a white rim around it, and dots at the parts. */
  function drawLeader({ name }: CalloutItem, ways: Point[][], dots: readonly Point[]): SVGGElement {
    const focus = highlight.includes(name) ? ' bd-callout-focus' : '';
    const group = svgEl(parent, 'g', { 'data-part': name }, `bd-callout${focus}`);
    const d = ways.map((way) => geoPath(way)).join('');
    svgEl(group, 'path', { d }, 'bd-callout-halo');
    svgEl(group, 'path', { d }, 'bd-callout-line');
    for (const [cx, cy] of dots) svgEl(group, 'circle', { cx, cy, r: 6 }, 'bd-callout-dot');
    groups[name] = group;
    return group;
  }

  /** The name or the blank in its place, with its baseline at y. */
  function writeName(group: Element, name: string, x: number, y: number, anchor: 'start' | 'middle' | 'end') {
    const left = (width: number) => x - { start: 0, middle: width / 2, end: width }[anchor];
    const rect = (start: number, top: number, width: number, height: number, cls: string) =>
      svgEl(group, 'rect', { x: start, y: top, width, height, rx: 8 }, cls);
    if (hidden.includes(name)) {
      rect(left(128), y - 36, 128, 48, 'bd-callout-blank');
      return;
    }
    const text = svgEl(group, 'text', { x, y, 'text-anchor': anchor }, 'bd-label', name);
    if (!highlight.includes(name)) return;
    const width = textWidth(text, LETTER * name.length);
    text.before(rect(left(width) - 12, y - 37, width + 24, 52, 'bd-callout-tag'));
  }

  function drawRow(row: CalloutItem[], baseline: number, bend: number, end: number): void {
    const start = ({ via, at }: CalloutItem) => via ?? at;
    const sorted = [...row].sort((a, b) => start(a)[0] - start(b)[0]);
    const widths = sorted.map(({ name }) => LETTER * name.length);
    const places: number[] = [];
    sorted.forEach((item, i) => {
      const least = i ? places[i - 1] + (widths[i - 1] + widths[i]) / 2 + 32 : -Infinity;
      places.push(Math.max(start(item)[0], least));
    });
    const shift = sorted.reduce((sum, item, i) => sum + start(item)[0] - places[i], 0) / (sorted.length || 1);
    sorted.forEach((item, i) => {
      const [a, x] = [start(item), places[i] + shift];
      const way: Point[] = [a, [a[0], bend], [x, end]];
      writeName(drawLeader(item, [way], [a]), item.name, x, baseline, 'middle');
    });
  }

  function drawColumn(list: CalloutItem[], dir: -1 | 1): void {
    const edge = dir < 0 ? x0 : x1;
    const anchorX = edge + dir * 80;
    const column = list
      .map((item) => ({ item, a: item.via ?? item.at, y: 0, fold: 0 }))
      .sort((p, q) => p.a[1] - q.a[1]);
    calloutSpread(column, pitch, y0 - 24, y1 + 24);
    if (elbow) calloutElbows(column, edge + dir * 8, dir);
    for (const { item, a, y, fold } of column) {
      const start = item.from ?? item.at;
      const bends: Point[] = elbow
        ? [
            [fold, a[1]],
            [fold, y],
          ]
        : [[edge + dir * 16, a[1]]];
      const way: Point[] = [start, item.at, a, ...bends, [anchorX - dir * 10, y]];
      const forks = (item.fork ?? []).map((tip): Point[] => [tip, a]);
      const group = drawLeader(item, [way, ...forks], item.fork ?? [start]);
      const anchor = dir < 0 ? 'end' : 'start';
      writeName(group, item.name, anchorX, y + 11, anchor);
      const note = { x: anchorX, y: y + 54, 'text-anchor': anchor };
      if (item.note) svgEl(group, 'text', note, 'bd-label bd-callout-note', item.note);
    }
  }
}
