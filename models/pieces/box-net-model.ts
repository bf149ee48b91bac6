/** Which cuts unfold a box into one flat piece, and in which order its faces open. */
export const NET_FACES = ['下', '上', '前', '后', '左', '右'] as const;
export type NetFace = (typeof NET_FACES)[number];

/** Each edge is named by its two faces. */
export const NET_EDGES = [
  '下前',
  '下后',
  '下左',
  '下右',
  '上前',
  '上后',
  '上左',
  '上右',
  '前左',
  '前右',
  '后左',
  '后右',
] as const;
export type NetEdge = (typeof NET_EDGES)[number];

export interface NetModel {
  /** How many edges are cut, and how many are not. */
  cut: number;
  uncut: number;
  /** Into how many pieces the box falls. */
  pieces: number;
  ok: boolean;
  /** Why it does not unfold; empty when it does. */
  reason: string;
  /** The face and the edge on which a face hangs, seen from the bottom. */
  parent: Partial<Record<NetFace, readonly [NetFace, NetEdge]>>;
  /** The faces in the order in which they are reached from the bottom. */
  order: NetFace[];
}

const facesOf = (edge: NetEdge) => [...edge] as [NetFace, NetFace];

export function boxNetModel(cut: readonly string[] = []): NetModel {
  const kept = NET_EDGES.filter((edge) => !cut.includes(edge));
  const parent: NetModel['parent'] = {};

  /** All faces that hang together with one, itself first. */
  const connected = (start: NetFace, onReach?: (face: NetFace, from: NetFace, edge: NetEdge) => void) => {
    const reached = [start];
    for (const face of reached) {
      for (const edge of kept) {
        const [a, b] = facesOf(edge);
        const next = a === face ? b : b === face ? a : undefined;
        if (!next || reached.includes(next)) continue;
        reached.push(next);
        onReach?.(next, face, edge);
      }
    }
    return reached;
  };

  const [, ...order] = connected('下', (face, from, edge) => {
    parent[face] = [from, edge];
  });
  const groups = new Set(NET_FACES.map((face) => connected(face).sort().join('')));
  const pieces = groups.size;
  const ok = pieces === 1 && kept.length === NET_FACES.length - 1;
  const reason = ok
    ? ''
    : pieces > 1
      ? `散成 ${pieces} 片`
      : `没剪开的棱有 ${kept.length} 条，多于 5 条，展不平`;
  return { cut: NET_EDGES.length - kept.length, uncut: kept.length, pieces, ok, reason, parent, order };
}

/** The order in which single faces open: what carries others waits for them, so that nothing flat gets covered. */
export function openingOrder({ parent, order }: Pick<NetModel, 'parent' | 'order'>): NetFace[] {
  const above = (face: NetFace): NetFace[] => {
    const hangsOn = parent[face]?.[0];
    return hangsOn ? [hangsOn, ...above(hangsOn)] : [];
  };
  const carries = (face: NetFace) => order.filter((other) => above(other).includes(face)).length;
  return [...order].sort((a, b) => carries(a) - carries(b) || above(b).length - above(a).length);
}
