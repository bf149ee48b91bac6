/** A subject's lineage: which point needs which, laid out in rows from the latest to the most basic. */
export interface LineageGraph {
  name: string;
  title: string;
  sub: string;
  cap: string;
  nodes: Record<string, LineageNode>;
  edges: LineageEdge[];
  /** Ids of the nodes, row by row from the top. */
  rows: string[][];
  /** Numbers of the edges shown below each row. */
  gaps: number[][];
  how: string;
}

export interface LineageNode {
  t: string;
  /** The point's role in the chapter. */
  s: string;
  /** The hash that opens it. */
  to: string;
  /** A point that is not written yet. */
  ph?: true;
}

interface LineageEdge {
  /** The later point, which needs `b`. */
  a: string;
  b: string;
  l: string;
}
