import { NET_PLACES } from '../../generated/net';
import { graphKeyOf } from './graph/data';

/** The map that shows a point among its neighbours: the knowledge net before a lineage graph. */
export function mapOf(id: string): { name: string; hash: string } | null {
  if (Object.hasOwn(NET_PLACES, id)) return { name: '知识网', hash: `#/net/${id}` };
  return graphKeyOf(id) ? { name: '血缘', hash: `#/graph/${id}` } : null;
}
