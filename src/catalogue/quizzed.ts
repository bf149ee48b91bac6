import type { UniPoint } from './types';

/** Whether a chapter's quiz may ask about the point: no review, no technique of a single example. */
export const isQuizzed = ({ tutor, ex, title }: UniPoint): boolean =>
  tutor && !ex && !/复习|小结|习题|练习|附录|预备知识/.test(title);
