import { GRAPHS } from '../../../generated/net';
import { own } from '../../base/shape';

export { GRAPHS };

/** The subject whose graph holds a point. */
export const graphKeyOf = (id: string): string | null =>
  Object.keys(GRAPHS).find((key) => Object.hasOwn(GRAPHS[key]!.nodes, id)) ?? null;

/** How large the graph of a book is; nothing for a book without one. */
export function graphSize(book: string): { nodes: number; edges: number } | null {
  const graph = own(GRAPHS, book);
  return graph ? { nodes: Object.keys(graph.nodes).length, edges: graph.edges.length } : null;
}
