/** A tree of the outcomes of several steps, with the list of all under its leaves. */
import './probability-tree.css';
import { svgEl } from '../runtime/figure';
import type { Point } from '../runtime/layout';
import { geoDot, geoLine } from '../runtime/lines';

type Outcome = readonly string[];

export interface TreeOptions {
  /** For each step the names of its outcomes. */
  levels?: readonly (readonly string[])[];
  /** The steps' names, at the left. */
  names?: readonly string[];
  w?: number;
  /** The distance between levels. */
  row?: number;
  /** Whether every outcome is written out under its leaf. */
  list?: boolean;
  /** Outcomes such as "ACH", or a test. */
  highlight?: readonly string[] | ((outcome: Outcome) => boolean);
  labels?: boolean;
}

interface TreeFigure {
  total: number;
  /** How many outcomes are highlighted, and their share. */
  count: number;
  p: number;
  outcomes: Outcome[];
  /** The first node of the first level. */
  top: Point;
}

const THREE_BAGS = ['AB', 'CDE', 'HI'].map((names) => [...names]);
const LINE = 44;
const NODE = 'bd-label nm-flat nm-tree-node';

/** Every way through the steps; the first changes slowest. */
const allOutcomes = (levels: readonly (readonly string[])[]): Outcome[] =>
  levels.reduce<Outcome[]>((ways, level) => ways.flatMap((way) => level.map((name) => [...way, name])), [[]]);

export function probabilityTree(
  parent: Element,
  x: number,
  y: number,
  options: TreeOptions = {},
): TreeFigure {
  const { levels = THREE_BAGS, names, w = 1200, row = 150, list = true, labels = true } = options;
  const { highlight = [] } = options;
  const outcomes = allOutcomes(levels);
  const total = outcomes.length;
  const isLit =
    typeof highlight === 'function' ? highlight : (outcome: Outcome) => highlight.includes(outcome.join(''));
  const lit = outcomes.map(isLit);

  const left = names ? 72 : 0;
  const gap = Math.min(160, (w - left) / Math.max(1, total));
  const firstLeaf = x + left + (w - left - gap * total) / 2;
  const single = levels.length === 1;
  const levelY = (k: number) => y + 24 + (single ? row : 0) + k * row;
  const bottom = levelY(levels.length - 1);
  const listY = (line: number) => bottom + 84 + line * LINE;
  const write = (px: number, py: number, text: string) =>
    svgEl(parent, 'text', { x: px, y: py, 'text-anchor': 'middle' }, NODE, text);

  /** The nodes of each level: place, name, and whether a highlighted outcome runs through them. */
  let per = total;
  const nodes = levels.map((level, k) => {
    per /= level.length;
    return Array.from({ length: total / per }, (_, i) => ({
      x: firstLeaf + gap * per * (i + 0.5),
      name: outcomes[i * per][k],
      lit: lit.slice(i * per, (i + 1) * per).includes(true),
    }));
  });

  if (labels) lit.forEach(markOutcome);
  const root = { x: firstLeaf + (gap * total) / 2, lit: true };
  if (single) geoDot(parent, [root.x, y + 24]);
  nodes.forEach((level, k) => {
    if (!k && !single) return;
    level.forEach((node, i) => {
      const from = k ? nodes[k - 1][Math.floor(i / levels[k].length)] : root;
      const start = k ? levelY(k - 1) + 24 : y + 34;
      const cls = from.lit && node.lit ? 'bd-main bd-observe' : 'bd-aux bd-subject';
      geoLine(parent, [from.x, start], [node.x, levelY(k) - 30], cls);
    });
  });

  names?.forEach((name, k) => {
    svgEl(parent, 'text', { x, y: levelY(k) + 11 }, 'bd-label nm-flat nm-tree-level', name);
  });
  if (labels) {
    nodes.forEach((level, k) => {
      for (const node of level) write(node.x, levelY(k) + 11, node.name);
    });
    if (list)
      outcomes.forEach((outcome, i) => {
        for (const [line, name] of outcome.entries()) write(firstLeaf + gap * (i + 0.5), listY(line), name);
      });
  }
  const count = lit.filter(Boolean).length;
  return { total, count, p: count / total, outcomes, top: [nodes[0][0].x, levelY(0)] };

  function markOutcome(marked: boolean, i: number): void {
    if (!marked) return;
    const width = Math.min(56, gap - 4);
    const height = list ? listY(levels.length - 1) + 16 - (bottom - 34) : 52;
    const box = { x: firstLeaf + gap * (i + 0.5) - width / 2, y: bottom - 34, width, height, rx: 8 };
    svgEl(parent, 'rect', box, 'nm-tree-lit');
  }
}
