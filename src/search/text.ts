/** 排列组合 is printed as 排列、组合, 点到直线距离 with a 的, 图像 as 图象, 直线与圆 as 直线和圆. */
const AS_PRINTED = { 像: '象', 与: '和' } as Record<string, string>;

/** A text as it is searched, and as the learner's words are compared with it: lower case, no white space. */
export const compact = (text: string): string =>
  text.toLowerCase().replace(/[\s、的]+|[像与]/g, (found) => AS_PRINTED[found] ?? '');

/** Inline formulas vanish, display formulas keep their letters, commands and braces go. */
export const searchable = (text: string): string =>
  compact(
    text
      .replace(/\$[^$]*\$/g, ' ')
      .replace(/\\[a-zA-Z]+/g, ' ')
      .replace(/[{}\\]/g, ' '),
  );
