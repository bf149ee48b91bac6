import { shuffled } from '../../base/shuffled';
import { curBook } from '../../catalogue/books';
import type { UniPoint } from '../../catalogue/types';
import { qzLib } from '../../quiz/library';
import type { QuestionItem } from '../../quiz/types';

export const quiz = {
  /** "all" of the current book, "grp:" and a tag, or "pt:" and a point. Kept while the app runs. */
  TQ_SEL: 'all',
  /** What the dialog drew last. */
  TQ_LAST_POOL: [] as QuestionItem[],
};

interface QuizDraw {
  /** The book's name. */
  book: string;
  pool: QuestionItem[];
  /** Every question of the scope, in the order drawn. */
  all: QuestionItem[];
  total: number;
  sel: string;
}

/** The current book's points by their tags. */
export function tqGroups(): Map<string, UniPoint[]> {
  const groups = new Map<string, UniPoint[]>();
  for (const point of curBook().points) {
    const tag = point.tag || '—';
    groups.set(tag, [...(groups.get(tag) ?? []), point]);
  }
  return groups;
}

function split(sel: string): { kind: string; name: string } {
  const [, kind = '', name = ''] = /^(grp|pt):(.*)$/s.exec(sel) ?? [];
  return { kind, name };
}

/** The group that a scope lies in; empty for the whole book and for a group of another book. */
export function tqGroupOf(sel: string): string {
  const { kind, name } = split(sel);
  for (const [tag, points] of kind ? tqGroups() : [])
    if (kind === 'grp' ? tag === name : points.some(({ id }) => id === name)) return tag;
  return '';
}

function wantedIds(sel: string): Set<string> {
  const { kind, name } = split(sel);
  if (kind === 'pt') return new Set([name]);
  const points = kind === 'grp' ? (tqGroups().get(name) ?? []) : curBook().points;
  return new Set(points.map(({ id }) => id));
}

const KEY_LENGTH = 48;
const keyOf = ({ q }: QuestionItem) =>
  String(q ?? '')
    .replace(/\s+/g, ' ')
    .slice(0, KEY_LENGTH);

/** Draws three to five questions of the learner's own bank. The same question in two sets counts once. */
export function teachQuizDraw(sel = quiz.TQ_SEL): QuizDraw {
  const wanted = wantedIds(sel);
  const found = new Map<string, QuestionItem>();
  for (const { ids, items } of qzLib()) {
    if (!ids.some((id) => wanted.has(id))) continue;
    for (const item of items) if (keyOf(item) && !found.has(keyOf(item))) found.set(keyOf(item), item);
  }
  const all = shuffled([...found.values()]);
  const pool = all.slice(0, 3 + Math.floor(Math.random() * 3));
  return { book: curBook().name, pool, all, total: all.length, sel };
}
