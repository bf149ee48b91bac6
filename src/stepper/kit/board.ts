/** Diagrams: what stands in rows and columns, and what leads from one to the other. */
import { C, type Colour } from './colours';
import { type Around, around } from './frame';
import { widthOf } from './names';
import { type Frame, type Look, Sketch } from './paper';
import { type Art, arrow, dot, line, type Point, rect, text } from './svg';

interface Shape {
  /** Half of its width and height, in the picture. */
  half: Point;
  round: boolean;
}

interface TileLook {
  /** In cells: a tile of several columns or rows. */
  w?: number;
  h?: number;
  /** Without its outline. */
  bare?: boolean;
}

/** Cells are counted from 0, columns to the right and rows downwards; a point between two cells has halves. */
export class Board extends Sketch {
  private readonly shapes = new Map<string, Shape>();
  private readonly cell: Point;

  constructor(
    frame: Frame,
    private readonly gap: number,
  ) {
    super(frame);
    this.cell = [this.X(1) - this.X(0), this.Y(1) - this.Y(0)];
  }

  /** A box with words in it, which "\n" breaks into lines; in a colour, when it is the one to look at. */
  tile(
    p: Point,
    words: string | number,
    colour: Colour = 'ink',
    { w = 1, h = 1, bare = false }: TileLook = {},
  ): void {
    const [x, y] = this.at(p);
    const lines = String(words).split('\n');
    const least = Math.min(w * this.cell[0] - 8, 14 + Math.max(...lines.map(widthOf)));
    const width = Math.max(w * this.cell[0] - Math.min(this.gap, 0.6 * this.cell[0]), least);
    const height = Math.min(h * this.cell[1] - 6, bare ? 99 : 17 * lines.length + 17 + 40 * (h - 1));
    const plain = colour === 'ink';
    if (!bare) {
      const look = { stroke: plain ? C.cross : C[colour], width: plain ? 1 : 1.5, round: 6 };
      this.art.push(rect(x - width / 2, y - height / 2, width, height, C.back, look));
      if (!plain)
        this.art.push(
          rect(x - width / 2, y - height / 2, width, height, C[colour], { opacity: 0.1, round: 6 }),
        );
    }
    this.words([x, y], String(words), colour, width - 6);
    this.hold(p, { half: [width / 2, height / 2], round: false });
  }

  /** A round node with a letter or a number in it. */
  disc(p: Point, words: string | number, colour: Colour = 'ink', most = 11): void {
    const r = Math.min(most, this.cell[1] / 2 - 1.5);
    const [x, y] = this.at(p);
    this.art.push(dot(x, y, C.back, r, { stroke: C[colour], width: 1.4 }));
    this.words([x, y], String(words), colour, 2 * r);
    this.hold(p, { half: [r, r], round: true });
  }

  /** A row of tiles, one in each column from the left; `on` says in which colour. */
  row(
    at: number,
    words: readonly (string | number)[],
    on: (column: number) => Colour | undefined = () => undefined,
  ): void {
    for (const [column, word] of words.entries()) this.tile([column, at], word, on(column));
  }

  /** A determinant between its bars, `'a b/c d'`, whose first entry stands at `p`. */
  determinant(
    [x, y]: Point,
    entries: string,
    on: (row: number, column: number) => Colour = () => 'blue',
  ): void {
    const rows = entries.split('/').map((row) => row.split(' '));
    for (const [r, row] of rows.entries())
      for (const [c, word] of row.entries()) this.tile([x + c, y + r], word, on(r, c), { bare: true });
    for (const bar of [x - 0.5, x + rows[0]!.length - 0.5])
      this.line([bar, y - 0.45], [bar, y + rows.length - 0.55], 'ink', { width: 1.6 });
  }

  /** An arrow between two tiles, discs or dots, from edge to edge. */
  link(a: Point, b: Point, colour: Colour = 'guide', look: Look & { plain?: boolean } = {}): void {
    const [from, to] = [this.edgeOf(a, b), this.edgeOf(b, a)];
    const width = look.width ?? 1.5;
    this.art.push(
      look.plain
        ? line(...from, ...to, C[colour], width)
        : arrow(...from, ...to, C[colour], width, [7, 0.42]),
    );
    this.room.line([from, to]);
    if (look.name) this.along(a, b, look.name, look.toward, colour);
  }

  override dot(p: Point, colour: Colour = 'ink', look: Parameters<Sketch['dot']>[2] = {}): void {
    super.dot(p, colour, { r: 4.4, ...look });
    this.shapes.set(String(p), { half: [6, 6], round: true });
  }

  private hold(p: Point, shape: Shape): void {
    const [[x, y], [w, h]] = [this.at(p), shape.half];
    this.room.box([x - w, y - h, x + w, y + h]);
    this.shapes.set(String(p), shape);
  }

  /** Where the way from a shape's middle to another leaves it, and a little further. */
  private edgeOf(p: Point, other: Point): Point {
    const [[x, y], [x2, y2]] = [this.at(p), this.at(other)];
    const { half, round } = this.shapes.get(String(p)) ?? { half: [0, 0], round: true };
    const [dx, dy, length] = [x2 - x, y2 - y, Math.hypot(x2 - x, y2 - y) || 1];
    const out = round ? half[0] : length * Math.min(half[0] / Math.abs(dx), half[1] / Math.abs(dy));
    const share = Math.min(0.49, (out + 2) / length);
    return [x + share * dx, y + share * dy];
  }

  private words([x, y]: Point, words: string, colour: Colour, room: number): void {
    const lines = words.split('\n');
    const size = Math.min(12, (12 * room) / Math.max(...lines.map(widthOf)));
    const first = y - 7.5 * (lines.length - 1) + 4.2;
    const art: Art = lines.map((each, k) =>
      text(x, first + 15 * k, each, C[colour], 'middle', Number(size.toFixed(1))),
    );
    this.art.push(art);
  }
}

export interface BoardOptions extends Around {
  /** Between two columns, in pixels: 30 where arrows run. */
  gap?: number;
}

/** A figure of so many columns and rows. */
export function board(columns: number, rows: number, options: BoardOptions = {}): Board {
  const { art, box } = around(options);
  const [left, top, right, bottom] = box;
  const frame = {
    x: [-0.5, columns - 0.5],
    y: [rows - 0.5, -0.5],
    box: [left + 10, top + 6, right - 10, bottom - 6],
    free: [left + 2, top + 2, right - 2, bottom - 2],
    cut: false,
  } as const;
  const g = new Board(frame, options.gap ?? 10);
  g.add(art);
  return g;
}
