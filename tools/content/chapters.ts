import { modelChapter } from '../../src/catalogue/tags';
import type { UniPoint } from '../../src/catalogue/types';
import type { Library } from './area';

/** The chapter of a point; nothing for those that belong to none, such as a final review. */
export const chapterOf = ({ id, tag }: UniPoint, library: Library): number | undefined =>
  library.netChapters.get(id) ?? modelChapter(tag) ?? undefined;
