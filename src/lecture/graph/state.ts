import { curBook } from '../../catalogue/books';
import { GRAPHS, graphKeyOf } from './data';
import type { LineageGraph } from './types';

/** What the lineage page shows, for as long as the app runs. */
export const graph = {
  gBook: null as string | null,
  gFocus: null as string | null,
  /** The point whose sheet is open. */
  gSheet: null as string | null,
  /** The point that the page was opened from. */
  gFrom: '',
};

const has = (key: string | null): key is string => key !== null && Object.hasOwn(GRAPHS, key);

function subjectOfBook(): string {
  const { id } = curBook();
  return has(id) ? id : 'ana';
}

export const curGraph = (): LineageGraph => GRAPHS[has(graph.gBook) ? graph.gBook : subjectOfBook()]!;

export const clearMarks = (): void => void Object.assign(graph, { gFocus: null, gSheet: null });

/** A visit without a point starts afresh; one from a point turns to the subject that holds it. */
export function arrive(from: string): void {
  const subject = from ? (graphKeyOf(from) ?? graph.gBook) : null;
  if (!from || subject !== graph.gBook) clearMarks();
  Object.assign(graph, { gFrom: from, gBook: subject ?? subjectOfBook() });
}

/** Whether a relation joins two points, whichever needs the other. */
export const gAdj = (a: string, b: string): boolean =>
  curGraph().edges.some((edge) => (edge.a === a && edge.b === b) || (edge.a === b && edge.b === a));
