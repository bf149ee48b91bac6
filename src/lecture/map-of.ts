import { graphKeyOf } from './graph/data';
import { NET_IX } from './net/data';

/** The map that shows a point among its neighbours: the knowledge net before a lineage graph. */
export function mapOf(id: string): { name: string; hash: string } | null {
  if (NET_IX.has(id)) return { name: '知识网', hash: `#/net/${id}` };
  return graphKeyOf(id) ? { name: '血缘', hash: `#/graph/${id}` } : null;
}
