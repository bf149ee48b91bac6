import { QUESTION_SETS } from '../account/keys';
import { readList } from '../base/storage';

/** The question sets that the user kept, newest first. */
export const qzLib = (): unknown[] => readList(QUESTION_SETS);
