import { GRAPHS } from '../../../generated/net';

export { GRAPHS };

/** The subject whose graph holds a point. */
export const graphKeyOf = (id: string): string | null =>
  Object.keys(GRAPHS).find((key) => Object.hasOwn(GRAPHS[key]!.nodes, id)) ?? null;
