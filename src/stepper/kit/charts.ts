/** Whole diagrams that find their own layout, drawn with the words of `g`; what is missing can be added to it. */
import { type Board, type BoardOptions, board } from './board';
import type { Colour } from './colours';
import { type PaperOptions, paper, type Sketch } from './paper';

/** A node and what comes out of it; a word alone is an end. */
export type Tree = string | Twig;
interface Twig extends ReadonlyArray<Tree> {
  0: string;
}

export interface TreeOptions extends BoardOptions {
  /** The colour of a node, by the words from the root to it. */
  colour?: (way: readonly string[]) => Colour | undefined;
  /** What is written on the branch that leads to a node. */
  branch?: (way: readonly string[]) => string | undefined;
  /** Nodes as tiles, for whole words; else they are round. */
  tiles?: boolean;
}

/** Trees that grow to the right, each end in a row of its own. */
export function tree(roots: readonly Tree[], options: TreeOptions = {}): Board {
  const { colour = () => undefined, branch = () => undefined, tiles = false } = options;
  const [word, branches] = [
    (node: Tree) => (typeof node === 'string' ? node : node[0]),
    (node: Tree) => (typeof node === 'string' ? [] : node.slice(1)),
  ];
  const depth = (node: Tree): number => 1 + Math.max(0, ...branches(node).map(depth));
  const ends = (node: Tree): number => branches(node).reduce((sum, next) => sum + ends(next), 0) || 1;
  const rows = roots.reduce((sum, root) => sum + ends(root), 0);
  const g = board(Math.max(...roots.map(depth)), rows, { gap: 34, ...options });

  const grow = (node: Tree, before: readonly string[], top: number): readonly [number, number] => {
    const way = [...before, word(node)];
    const place = [before.length, top + (ends(node) - 1) / 2] as const;
    const its = colour(way);
    if (tiles) g.tile(place, word(node), its);
    else g.disc(place, word(node), its);
    let next = top;
    for (const each of branches(node)) {
      const end = grow(each, way, next);
      g.link(place, end, its ?? 'guide', { plain: true, name: branch([...way, word(each)]) });
      next += ends(each);
    }
    return place;
  };
  let top = 0;
  for (const root of roots) {
    grow(root, [], top);
    top += ends(root);
  }
  return g;
}

export interface BarOptions extends PaperOptions {
  /** Under each bar. */
  labels?: readonly (string | number)[];
  /** The value that fills the full height; the highest one, when left out. */
  top?: number;
  colour?: (value: number, k: number) => Colour;
  /** What is written over a bar. */
  format?: (value: number, k: number) => string;
}

/** Bars side by side, each one unit of the x axis from 0 on. */
export function barChart(values: readonly number[], options: BarOptions = {}): Sketch {
  const { labels = [], top = Math.max(...values), colour = () => 'blue', format = String } = options;
  const ticksX = labels.map((label, k) => [k, String(label)] as const);
  // One or two bars would else be as wide as the figure.
  const spare = values.length < 3 ? 1.1 : 0.6;
  const g = paper([-spare, values.length - 1 + spare], [0, top], { axes: 'x', ticksX, ...options });
  for (const [k, value] of values.entries()) {
    g.rect([k - 0.36, 0], [k + 0.36, value], colour(value, k), 0.6);
    g.name([k, value], format(value, k), 90, colour(value, k), 3);
  }
  return g;
}
