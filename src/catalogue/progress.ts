import { tagKey } from '../account/families';
import { DONE, LECTURES } from '../account/keys';
import { changedAt, momentAfter } from '../account/moment';
import { noteAct } from '../account/removals';
import { renewed } from '../base/renewed';
import { asList, asMap } from '../base/shape';
import { readList, readMap, writeJson } from '../base/storage';

/** What the device keeps of a point, under its id in the map of lecture records. */
export interface PointProgress {
  /** Always 0: the step shown last is remembered for the run only. */
  step: number;
  /** The furthest step reached, 0 to 4. */
  max: number;
  /** Picked options by the question's slot. */
  ans: Record<string, number>;
  done: boolean;
  /** What missed questions have revealed, until they are answered right; with repeats. */
  wrong: string[];
  /** 1 to 5 once the lecture is finished, 0 before. */
  mastery: number;
  /** The day of the last change. */
  last?: string;
}

/** By point. Storage and cloud may hold anything: `readProgress` makes an entry of it. */
export type StoredProgress = Record<string, unknown>;

export const uniGet = (): StoredProgress => readMap(LECTURES);
export const uniSet = (records: StoredProgress): boolean => writeJson(LECTURES, records);

export function readProgress(stored: unknown): PointProgress {
  const { max, ans, done, wrong, mastery, last } = asMap(stored);
  const picks = Object.entries(asMap(ans)).filter((pick): pick is [string, number] =>
    Number.isInteger(pick[1]),
  );
  return {
    step: 0,
    max: Number(max) || 0,
    ans: Object.fromEntries(picks),
    done: Boolean(done),
    wrong: asList(wrong).map(String),
    mastery: Number(mastery) || 0,
    ...(typeof last === 'string' ? { last } : {}),
  };
}

/**
 * A stored entry after a change. It notes when the mastery, each pick and each tag has last changed, for two devices
 * that were apart join their entries by it. `touched` counts as changed, too: "paper" when one has graded the entry.
 */
export function progressed(
  stored: unknown,
  next: Partial<PointProgress>,
  touched: readonly string[] = [],
): unknown {
  const before = asMap(stored);
  const marks = ({ ans, wrong, mastery }: Record<string, unknown>): Record<string, unknown> => {
    const tags = asList(wrong).map(String);
    const counts = tags.map((tag) => [tagKey(tag), tags.filter((other) => other === tag).length]);
    // No lecture has mastered anything by being opened.
    return { mastery: mastery || undefined, ...asMap(ans), ...Object.fromEntries(counts) };
  };
  const moment = momentAfter(uniGet());
  const when = {
    ...changedAt(moment, before.when, marks(before), marks({ ...before, ...next })),
    ...Object.fromEntries(touched.map((key) => [key, moment])),
  };
  return renewed(stored, { ...next, when });
}

export const uniRec = (id: string): PointProgress => readProgress(uniGet()[id]);

export const masteryLine = ({ mastery }: PointProgress): string => `掌握度 ${mastery}/5`;

/** The points marked as learned on the sample pages. */
export const getDone = (): string[] => readList<string>(DONE);
export const isDone = (id: string): boolean => getDone().includes(id);

export function toggleDone(id: string): void {
  const done = getDone();
  const isMarked = done.includes(id);
  const saved = writeJson(DONE, isMarked ? done.filter((other) => other !== id) : [...done, id]);
  if (saved) noteAct(DONE, isMarked ? 'removed' : 'put', [id]);
}
