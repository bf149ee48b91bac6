/*
 * Builds each graph from rows of nodes and the relations written under them. Nodes and edges are
 * gathered from all rows into one table and one list, while `rows` and `gaps` keep the layout by
 * pointing back into these by id and by index. Titles left out come from the points, so the books
 * must be read first.
 */
import { z } from 'zod';
import type { LineageGraph, LineageNode } from '../../../src/lecture/graph/types';
import type { Area } from '../area';
import { text } from '../fields';
import { readRecords } from '../yaml';

const graph = z.strictObject({
  name: text,
  title: text,
  sub: text,
  how: text,
  rows: z.array(
    z.strictObject({
      nodes: z.record(
        z.string(),
        z.strictObject({ role: text, title: text.optional(), soon: text.optional() }),
      ),
      down: z.array(z.strictObject({ from: text, to: text, why: text })).default([]),
    }),
  ),
});

/** `graphs.yaml`: the lineage graphs of the first chapters. */
export const graphs: Area = {
  files: /^graphs\.yaml$/,
  build([file], library, report) {
    const made: Record<string, LineageGraph> = {};
    for (const [key, { rows, how, ...head }, place] of file ? readRecords(graph, file, report) : []) {
      const nodes: Record<string, LineageNode> = {};
      for (const [id, { role, title, soon }] of rows.flatMap((row) => Object.entries(row.nodes))) {
        const t = title ?? library.points.get(id)?.point.title;
        if (!t) report.fault(place, `“${id}” is no point, so it needs a title and “soon”`);
        nodes[id] = soon
          ? { t: t ?? '', s: role, to: `#/soon/${soon}`, ph: true }
          : { t: t ?? '', s: role, to: `#/uni/${id}` };
      }
      const edges = rows.flatMap(({ down }) => down.map(({ from, to, why }) => ({ a: from, b: to, l: why })));
      // Checked only after all rows are in, as a relation may name a node of a later row.
      for (const id of edges.flatMap(({ a, b }) => [a, b])) {
        if (!nodes[id]) report.fault(place, `a relation names “${id}”, which stands in no row`);
      }
      // Counts on through all rows, in the same order as `edges`: rows with 2 and 3 relations give
      // [0, 1] and [2, 3, 4], the indexes of their edges.
      let next = 0;
      made[key] = {
        ...head,
        cap: `本章血缘 · ${Object.keys(nodes).length} 个节点 ${edges.length} 条线`,
        nodes,
        edges,
        rows: rows.map((row) => Object.keys(row.nodes)),
        gaps: rows.map(({ down }) => down.map(() => next++)),
        how,
      };
    }
    return [
      {
        module: 'net',
        name: 'GRAPHS',
        value: made,
        type: 'Record<string, LineageGraph>',
        from: ['src/lecture/graph/types', 'LineageGraph'],
      },
    ];
  },
};
