import type { ExtItem } from './types';

/** A result that the textbook uses without naming it: it teaches for later, not for the question above it. */
export const isHiddenLine = ({ name }: ExtItem): boolean => name.startsWith('课本暗线 · ');
