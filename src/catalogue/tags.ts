/** Where a point stands in its printed book, as its tag tells: "§2.1 · 实数连续性", "*1.7 · 不等式表示的区域". */
interface TagPlace {
  /** What stands before the number: nothing, "§", or "*" for an optional section. */
  mark: string;
  chapter: number;
  section?: number;
  label: string;
}

/** Nothing for a tag that begins with words, such as "核心定理" or "小结 · 第一章知识结构". */
export function readTag(tag: string): TagPlace | null {
  const found = /^([§*]*\s*)(\d+)(?:\.(\d+))?(.*)$/s.exec(tag);
  if (!found) return null;
  const [, mark = '', chapter, section, rest = ''] = found;
  return {
    mark,
    chapter: Number(chapter),
    ...(section ? { section: Number(section) } : {}),
    label: rest.replace(/^\s*·\s*/, ''),
  };
}

/**
 * The books number their sections in their own ways, so each reader takes some tags and passes over others,
 * on purpose: "§2 · 映射" names a section of chapter 1 and makes no heading.
 */
const chapterWhere = (fits: (place: TagPlace) => boolean) => (tag: string) => {
  const place = readTag(tag);
  return place && fits(place) ? place.chapter : null;
};

/** Headings of the knowledge list: only plain numbers, "1.1". */
export const headingChapter = chapterWhere(({ mark, section }) => !mark && section !== undefined);
/** Chapter quizzes: "1.1", "§1.1" and "§1", but no optional section. */
export const quizChapter = chapterWhere(({ mark }) => !mark || mark === '§');
/** Lesson designs of senior books: "1.1" and "§1.1". */
export const sectionChapter = chapterWhere(
  ({ mark, section }) => /^(?:§\s*)?$/.test(mark) && section !== undefined,
);
/** The chapter whose whiteboard page belongs to the point: any mark will do. */
export const modelChapter = chapterWhere(() => true);

/** Printed contents: whether the tag belongs to the number, so that "§1.1" does not take "§1.10". */
export const isUnder = (tag: string, number: string): boolean =>
  tag.startsWith(number) && ['.', ' '].includes(tag.charAt(number.length));
