import { readList, readMap, writeJson } from '../base/storage';

export const KEY = 'jv_done_v1';
export const UNI_KEY = 'jv_uni_v1';

/** What a point's record must have for the lists; the lecture page keeps more in it. */
export interface PointProgress {
  done?: boolean;
  /** 0 to 5. */
  mastery?: number;
}

export const uniGet = <T extends PointProgress = PointProgress>(): Record<string, T> => readMap<T>(UNI_KEY);
export const uniSet = (records: Record<string, PointProgress>): boolean => writeJson(UNI_KEY, records);

/** The points marked as learned on the sample pages. */
export const getDone = (): string[] => readList<string>(KEY);
export const isDone = (id: string): boolean => getDone().includes(id);

export function toggleDone(id: string): void {
  const done = getDone();
  writeJson(KEY, done.includes(id) ? done.filter((other) => other !== id) : [...done, id]);
}
