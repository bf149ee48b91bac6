import { readList } from '../base/storage';

export const QZ_LIB = 'qj:qz:lib:v1';

/** The question sets that the user kept, newest first. */
export const qzLib = <T = unknown>(): T[] => readList<T>(QZ_LIB);
