import { qzJSON } from '../account/ai/json';
import { asList, asMap, asMaps, asText } from '../base/shape';
import { letter } from '../base/text';
import { qzAnsTxt } from './answers';
import { withoutLetters } from './option-letters';
import { comparable, withoutNumber } from './question-text';
import type { Kind, QuestionItem } from './types';

const MOST = 12;
const OPTIONS = 4;

const EMPTY = 'AI 没给出题目';
const WRONG_KEY = '有题目答案对不上选项';
const WRONG_KEYS = '有多选题答案不合格';

/**
 * A model's reply as questions whose keys can be trusted, or an error that the learner may read: one bad
 * question fails the reply, since a wrong key teaches something false.
 */
export function qzParse(reply: unknown, kind: Kind): QuestionItem[] {
  const answer = qzJSON(reply);
  const { items, list } = asMap(answer);
  return readItems(Array.isArray(answer) ? answer : (items ?? list), kind);
}

export function readItems(list: unknown, kind: Kind): QuestionItem[] {
  const read = asMaps(asList(list).slice(0, MOST)).flatMap((item) => readItem(item, kind) ?? []);
  if (!read.length) throw new Error(EMPTY);
  return read;
}

const text = (value: unknown) => asText(value).trim();
const joined = (value: unknown, between: string) =>
  text(Array.isArray(value) ? value.map(text).join(between) : value);

function readItem(item: Record<string, unknown>, kind: Kind): QuestionItem | null {
  const q = withoutNumber(text(item.q || item.stem));
  if (!q) return null;
  const more = { why: text(item.why || item.explain), use: joined(item.use, '；') };
  if (kind === 'calc') return { q, ans: joined(item.ans, '\n'), ...more };
  if (kind === 'blank') {
    const ans = joined(item.ans, '；');
    if (!ans) throw new Error('有填空题没给答案');
    return { q, ans, ...more };
  }
  const opts = withoutLetters(
    asList(item.opts || item.options)
      .slice(0, OPTIONS)
      .map(text),
  );
  if (opts.length < OPTIONS) throw new Error('有题目选项不完整');
  const ans = kind === 'single' ? oneOf(item.ans, opts) : severalOf(item.ans, opts);
  const read = { q, opts, ans, ...more };
  if (contradicts(read)) throw new Error(kind === 'single' ? WRONG_KEY : WRONG_KEYS);
  return read;
}

/** The option that an answer names by its index; nothing when it names none, or perhaps another. */
function optionAt(answer: unknown, opts: readonly string[]): number | undefined {
  if (typeof answer !== 'number' && typeof answer !== 'string') return undefined;
  const name = String(answer).trim();
  if (!/^[0-3]$/.test(name)) return undefined;
  const index = Number(name);
  // With the options 1, 2, 3 and 4, the text "2" may mean what an option says.
  const says = typeof answer === 'string' && opts.some((opt, i) => i !== index && comparable(opt) === name);
  return says ? undefined : index;
}

const lettersIn = (names: string) => [...names].map((name) => name.charCodeAt(0) - letter(0).charCodeAt(0));

function oneOf(answer: unknown, opts: readonly string[]): number {
  const name = text(answer).toUpperCase();
  const index = /^[A-D]$/.test(name) ? lettersIn(name)[0] : optionAt(answer, opts);
  if (index === undefined) throw new Error(WRONG_KEY);
  return index;
}

function severalOf(answer: unknown, opts: readonly string[]): number[] {
  const names = text(answer).toUpperCase();
  const indices =
    typeof answer === 'string' && /^[A-D]+$/.test(names)
      ? lettersIn(names)
      : (Array.isArray(answer) ? answer : [answer]).map((entry) => optionAt(entry, opts));
  const found = [...new Set(indices)];
  // An answer counted from 1 names an option that does not exist: cut to the others, it would be a wrong key.
  if (found.length < 2 || found.includes(undefined)) throw new Error(WRONG_KEYS);
  return (found as number[]).sort((a, b) => a - b);
}

/** "故选 B。", "正确答案是 AC": the explanation's own verdict. "错误选项是 A" is none. */
const VERDICT =
  /(错误的?|干扰)?(?:[故应]选|所以选|因此选|答案选|(?:答案|选项)[是为：:])[：:\s]*[（(]?([A-D](?:[、，,和\s]*[A-D])*)[）)]?\s*(?=$|[。．.，,；;！\n])/g;
/** "所以选「$x>2$」", "正确的是「…」「…」", as the prompt asks for it. "选「…」的人" tells of a slip. */
const QUOTED = /(不)?(?:(?:所以|因此|故|应|答案)选|正确的是)((?:「[^「」]+」[、，和与]?)+)(?!的)/g;

/** What the last sentence of its kind says, unless it speaks of what is wrong. */
const lastSaid = (why: string, pattern: RegExp): string =>
  [...why.matchAll(pattern)].filter(([, wrong]) => !wrong).at(-1)?.[2] ?? '';

/** Whether the explanation ends on other options than the key: then one of them was counted from 1. */
function contradicts(item: QuestionItem): boolean {
  const { why, opts = [], ans } = item;
  const quoted = (lastSaid(why, QUOTED).match(/[^「」]+(?=」)/g) ?? []).map(comparable);
  const right = [ans].flat().map((index) => comparable(opts[Number(index)]));
  const other = opts.map(comparable).filter((opt) => !right.includes(opt));
  if (quoted.some((said) => other.includes(said))) return true;
  // Whoever quotes the right option may have told of a slip by its letter.
  if (quoted.some((said) => right.includes(said))) return false;
  const verdict = lastSaid(why, VERDICT).replace(/[^A-D]/g, '');
  // With one right option, "答案是 AB" speaks of a line.
  const isVerdict = Array.isArray(ans) ? verdict !== '' : verdict.length === 1;
  return isVerdict && verdict !== qzAnsTxt(item);
}
