/** Texts as the search compares them, and the words that pupils type as the library says them. */

/** 排列组合 is printed as 排列、组合, 点到直线距离 with a 的, 图像 as 图象, 直线与圆 as 直线和圆, 做除数 as 作除数. */
const AS_PRINTED = { 像: '象', 与: '和', 钩: '勾', 做: '作' } as Record<string, string>;

/** f'(x) is another thing than f(x), while L'Hospital is also written without the sign. */
const DERIVATIVE = /(^|[^a-z])([a-z])['’′]+(?=\(|$)/g;

/** A text as it is searched, and as the learner's words are compared with it: lower case, without accents, blanks and dashes. */
export const compact = (text: string): string =>
  text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[à-ž]/g, (letter) => letter.normalize('NFD')[0]!)
    .replace(DERIVATIVE, '$1$2′')
    .replace(/[\s、的’'·^_]+|[—–-]+(?!\d)|[像与钩做]/g, (found) => AS_PRINTED[found] ?? '');

/** Inline formulas vanish, display formulas keep their letters, commands and braces go. */
export const searchable = (text: string): string =>
  compact(
    text
      .replace(/\$[^$]*\$/g, ' ')
      .replace(/\\[a-zA-Z]+/g, ' ')
      .replace(/[{}\\]/g, ' '),
  );

/** What pupils add to the name of a thing: 全等三角形的判定定理, 行程问题, 导数压轴题. */
const ENDING =
  /(?:方法|公式|定理|问题|题型|技巧|大题|压轴|综合|专题|知识点|易错点?|模型|计算|语言|总结|推导|证明|法则|步骤|口诀|判断|例题|怎么.*|法|题)$/;

/** What they begin a question with. */
const OPENING = /^(?:什么是|如何|怎么|怎样|证明?|求|判断)/;

/** The name itself, 导数 of 导数压轴题; a word too short for one stays as it is. */
export function bare(words: string): string {
  const left = words.replace(OPENING, '').replace(ENDING, '');
  return left === words || left.length < 2 ? words : bare(left);
}

/** "怎么算…", and "0为什么…" too, which has nothing to ask for but what follows. */
const ASKED_BEFORE =
  /^(?:(.?)为什么要?[学用]?|为啥|(?:怎么样?|怎样|如何)(?:(?:计?算|理解|记住?|学好?|[用画])(?=..))?)/;
const ASKED_AFTER =
  /^(..+?)(?:(?:为什么|为啥|怎么|怎样|如何|是(?:多少|怎么|什么)|有(?:什么|哪些|几[种个类条])).*|吗)$/;
const ASKED_WHAT = /^什么(?:是|叫做?)(.+)$|^(.+?)(?:到底|究竟)?(?:是什么(?:意思)?|什么意思)$/;
/** Who asks for one of these doesn't ask what a thing is. */
const SAID_OF_IT = /(?:定义|概念|公式|定理|法则|性质|条件|方法|步骤|区别|关系|意义)$/;

/** What a question is about: 方差 in 怎么算方差, 什么是导数 in 导数是什么意思. Other words stay as they are. */
export function askedFor(question: string): string {
  const text = question.replace(/^请问|[?？!！。\s]+$/g, '').replace(/[呢啊呀]$/, '');
  const [, before, after] = ASKED_WHAT.exec(text) ?? [];
  const thing = before ?? after;
  if (thing) return SAID_OF_IT.test(thing) ? thing : `什么是${thing}`;
  const left = text.replace(ASKED_AFTER, '$1').replace(ASKED_BEFORE, '$1');
  return left.length > 1 ? left : text;
}

/** Whether a text, cut at this place, is cut within a word of Latin letters. */
export const cutsWord = (text: string, at: number): boolean =>
  /^[a-z]{2}$/.test(text.slice(Math.max(0, at - 1), at + 1));

/**
 * Words as they are, and with what pupils call a thing replaced by each name that the library has for it. Two
 * characters must be the whole: 统计 is a chapter, 扇形统计图 isn't about it.
 */
export function renamed(words: string, called: Readonly<Record<string, readonly string[]>>): string[] {
  const whole = bare(words);
  const entries = Object.entries(called).filter(([said]) => /^[a-z]|.{3}/.test(said) || said === whole);
  let texts = [''];
  for (let at = 0; at < words.length; ) {
    const [said, names] = entries.find(
      ([said]) => words.startsWith(said, at) && !cutsWord(words, at) && !cutsWord(words, at + said.length),
    ) ?? [words[at]!, [words[at]!]];
    texts = texts.length > 1 ? texts.map((text) => text + names[0]!) : names.map((name) => texts[0]! + name);
    at += said.length;
  }
  return [...new Set([words, ...texts])];
}

/** Whether a text holds the words, or what they are made of: 数列求和 says 数列 and 求和. */
export function holds(text: string, words: string): boolean {
  const begins = [true];
  for (let from = 0; from < words.length; from++) {
    if (!begins[from]) continue;
    for (let end = from + 2; end <= words.length && text.includes(words.slice(from, end)); end++)
      begins[end] = true;
  }
  return begins[words.length] ?? false;
}
