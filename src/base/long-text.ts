import { fnv1a } from './hash';
import { asMap } from './shape';

/**
 * Browsers ration by size what a page may put on disk: for minutes after a question bank of half a million
 * characters nothing else gets there, and a battery that dies takes it all. So a small change to a long text is
 * noted beside it, and worked into it when the notes have grown.
 */
const LONG = 10_000;
/** The notes may grow to this part of the text. */
const SHARE = 1 / 16;
/** A change that takes out more than this is written out at once: it may have been made for the room. */
const ROOM = 1000;

/** From a place on, so many characters are replaced by a text. */
type Edit = [at: number, cut: number, put: string];

interface Known {
  text: string;
  mark: number;
  notes: string | null;
  edits: readonly Edit[];
  /** The text with its edits. */
  now: string;
}
const known = new Map<string, Known>();

const NOTES = '~';
const notesOf = (key: string) => NOTES + key;

/** Which text another tab has changed, by the key that its storage event names. */
export const changedKey = (key: string | null): string | null =>
  key?.startsWith(NOTES) ? key.slice(NOTES.length) : key;

export function readLong(key: string): string | null {
  const text = localStorage.getItem(key);
  return text && text.length >= LONG ? look(key, text).now : text;
}

/** Leaves what was there when the device has no room. */
export function writeLong(key: string, next: string): void {
  const text = localStorage.getItem(key);
  if (text && text.length >= LONG && note(key, text, next)) return;
  localStorage.setItem(key, next);
  if (localStorage.getItem(key) === next) localStorage.removeItem(notesOf(key));
}

export function removeLong(key: string): void {
  localStorage.removeItem(key);
  localStorage.removeItem(notesOf(key));
  known.delete(key);
}

function look(key: string, text: string): Known {
  const notes = localStorage.getItem(notesOf(key));
  const last = known.get(key);
  if (last?.text === text && last.notes === notes) return last;
  const mark = last?.text === text ? last.mark : fnv1a(text);
  const edits = editsFor(mark, notes);
  const seen = { text, mark, notes, edits, now: edits.reduce(edited, text) };
  known.set(key, seen);
  return seen;
}

/** Notes on another text, which the app had no time to take away, count for nothing. */
function editsFor(mark: number, notes: string | null): Edit[] {
  if (!notes) return [];
  try {
    const { of, edits } = asMap(JSON.parse(notes));
    return of === mark ? (edits as Edit[]) : [];
  } catch {
    return [];
  }
}

const edited = (text: string, [at, cut, put]: Edit) => text.slice(0, at) + put + text.slice(at + cut);

/** Answers whether the change is noted. */
function note(key: string, text: string, next: string): boolean {
  const { now, mark, edits } = look(key, text);
  if (now === next) return true;
  const edit = difference(now, next);
  if (edit[1] > edit[2].length + ROOM) return false;
  const all = joined(edits, edit);
  const notes = JSON.stringify({ of: mark, edits: all });
  if (notes.length > text.length * SHARE) return false;
  localStorage.setItem(notesOf(key), notes);
  if (localStorage.getItem(notesOf(key)) !== notes) return false;
  known.set(key, { text, mark, notes, edits: all, now: next });
  return true;
}

/** Long texts are compared block by block, which browsers do at once. */
const BLOCK = 2048;

function difference(now: string, next: string): Edit {
  const most = Math.min(now.length, next.length);
  const alike = (a: number, b: number, length: number) =>
    now.slice(a, a + length) === next.slice(b, b + length);
  let start = 0;
  let end = 0;
  for (const step of [BLOCK, 1]) while (start + step <= most && alike(start, start, step)) start += step;
  for (const step of [BLOCK, 1])
    while (start + end + step <= most && alike(now.length - end - step, next.length - end - step, step))
      end += step;
  return [start, now.length - end - start, next.slice(start, next.length - end)];
}

/** Who types goes on where she was: then the last edit grows. */
function joined(edits: readonly Edit[], edit: Edit): Edit[] {
  const [at, cut, put] = edits.at(-1) ?? [0, 0, ''];
  const within = edit[0] - at;
  return within < 0 || within + edit[1] > put.length || !edits.length
    ? [...edits, edit]
    : [...edits.slice(0, -1), [at, cut, edited(put, [within, edit[1], edit[2]])]];
}
