import { done, type Family, lectures, sets, stories, words } from './families';

interface LearningKey {
  name: string;
  /** The name is only the beginning: one key for each English band follows. */
  prefix?: true;
  /** Absent: the key stays on the device. */
  family?: Family;
}

export const DONE = 'jv_done_v1';
export const LECTURES = 'jv_uni_v1';
export const QUESTION_SETS = 'qj:qz:lib:v1';
/** The band's name follows. */
export const WORDS = 'jv_words_v1_';
export const STORIES = 'jv_en_prog_';

/** The device's exam papers: they stay, whoever clears the records or signs in. */
export const PAPERS = 'jv_paper_v1';

/** What was removed, and when; the name of the records' key follows. */
export const REMOVALS = 'jv_gone_v1_';

/**
 * Every storage key that holds learning records. Clearing the records removes them all; those with a
 * family follow the account from device to device.
 *
 * Whoever changes one of the synced keys reads it, changes it and writes it in one go, never from a copy kept in memory.
 * What is changed gets its moment (`moment.ts`), what is removed from a list is noted as well (`removals.ts`).
 */
const LEARNING_KEYS: readonly LearningKey[] = [
  { name: DONE, family: done },
  { name: LECTURES, family: lectures },
  { name: QUESTION_SETS, family: sets },
  { name: WORDS, prefix: true, family: words },
  { name: STORIES, prefix: true, family: stories },
  { name: 'qj:qz:v1' },
  { name: 'qj:qz:studio:v1' },
  { name: 'qj:qz:public:v1' },
  { name: 'jv_agent_v1' },
  { name: 'qj:aiq:v1' },
  { name: 'jv_ai_asked_v1' },
];

const rowOf = (key: string) =>
  LEARNING_KEYS.find(({ name, prefix }) => (prefix ? key.startsWith(name) : key === name));

export const isLearningKey = (key: string): boolean => rowOf(key) !== undefined;

/** The family of a synced key; nothing for every other key. */
export const familyOf = (key: string): Family | undefined => rowOf(key)?.family;

export const jvSyncIsKey = (key: string): boolean => familyOf(key) !== undefined;
