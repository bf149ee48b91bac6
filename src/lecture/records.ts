import { CZ_TXT } from '../../generated/junior';
import { UNI_TUTOR } from '../../generated/lectures';
import { own } from '../base/shape';
import type { FullLecture, JuniorSection, JuniorStub, LectureQuestion, LectureRecord } from './types';

/** The steps of a lecture, in order. */
export const UNI_STEPS = ['诊断', '直观', '定义', '例子', '追问'] as const;

/** The record of a point whose book has come. */
export function recordOf(id: string | null): LectureRecord | undefined {
  if (id === null) return undefined;
  const section = own(CZ_TXT, id);
  return own(UNI_TUTOR, id) ?? (section && stubOf(section));
}

/** Quizzes read the one-line gist of every point in its record, also that of a junior section. */
const stubOf = ({ one, keys }: JuniorSection): JuniorStub => ({ cz: 1, snap: { one, keys: [...keys] } });

/** The record of a lecture in five steps; nothing for a quick card or a junior section. */
export function lectureOf(id: string | null): FullLecture | undefined {
  const record = recordOf(id);
  return record && !record.quick && !record.cz ? record : undefined;
}

/**
 * A lecture's questions have two names each: "0", "2", "3" and "4" with an index in the stored answers,
 * "diag", "ask", "ex" and again "4" with an index where method cards link to them.
 */
export function questionAt(record: FullLecture | undefined, slot: string): LectureQuestion | undefined {
  if (!record) return undefined;
  if (slot === '0' || slot === 'diag') return record.diag;
  if (slot === '2' || slot === 'ask') return record.defn.ask;
  if (slot === '3' || slot === 'ex') return record.example;
  return /^4\d+$/.test(slot) ? record.quiz?.[Number(slot.slice(1))] : undefined;
}

export const quizSlot = (index: number): string => `4${index}`;
