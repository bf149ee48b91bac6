import { qzJSON } from '../../account/ai/json';
import { asList, asMap, isMap } from '../../base/shape';
import { enAiBold, enAiHasWord, enAiPlain } from '../foreign-text';
import { countWords, type Span } from '../paragraph';
import { EN_AI_BAND_LEVEL } from '../settings';
import type { Band, ClassItem, CoreWord, DetailQuestion, GoldSentence, Length, Story } from '../types';

/** The model's reply as a story, or an error that names the first broken rule: the model reads it as well. */
export function enAiParse(reply: string, band: Band, len: Length): Story {
  const answer = objectIn(reply);
  const title = enAiPlain(answer.title, 80);
  check(title, '缺少标题');
  const paras = asList(answer.paras)
    .map((para) => enAiPlain(para, 1200))
    .filter(Boolean);
  check(paras.length >= 2 && paras.length <= 5, '正文段落要 2–5 段');
  const text = paras.join(' ');
  const [count, [least, most]] = [countWords(text), COUNTS[len] ?? COUNTS.mid];
  check(count >= least && count <= most, `正文 ${count} 词，要求 ${least}–${most} 词`);

  const words = coreWords(answer.words, text);
  const marked = words.map(({ w }) => w);
  const at = Date.now();
  return {
    id: `ai_${band}_${len}_${at.toString(36)}${Math.floor(Math.random() * 900).toString(36)}`,
    ai: true,
    band,
    len,
    title,
    scene: enAiPlain(answer.scene, 24) || '日常',
    level: enAiPlain(answer.level, 12) || EN_AI_BAND_LEVEL[band],
    paras: paras.map((para) => enAiBold(para, marked)),
    words,
    questions: questions(answer.questions),
    pos: classItems(answer.pos, text),
    gems: goldSentences(answer.gems, text),
    at,
  };
}

const COUNTS: Record<Length, Span> = { short: [60, 90], mid: [90, 125], long: [130, 170] };

function check(isKept: unknown, rule: string): void {
  if (!isKept) throw new Error(rule);
}

function objectIn(reply: string): Record<string, unknown> {
  let answer: unknown;
  try {
    answer = qzJSON(reply);
  } catch {
    throw new Error('不是合法 JSON');
  }
  check(isMap(answer), '返回的 JSON 不是对象');
  return asMap(answer);
}

/** An answer's number; an empty text or null is no first option. */
const numberIn = (value: unknown): number =>
  typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;
const isPlace = (value: number, last: number) => Number.isInteger(value) && value >= 0 && value <= last;

const wordIn = (value: unknown) => enAiPlain(value, 30).toLowerCase();
const isWord = (word: string) => /^[a-z][a-z'’-]*$/.test(word);

function coreWords(value: unknown, text: string): CoreWord[] {
  const list = asList(value);
  check(list.length >= 6 && list.length <= 8, `核心词要 6–8 个（当前 ${list.length} 个）`);
  const seen = new Set<string>();
  return list.map((entry) => {
    const sent = asMap(entry);
    const [w, pos] = [wordIn(sent.w), String(sent.pos ?? '').trim()];
    const [cn, col] = [enAiPlain(sent.cn, 60), enAiPlain(sent.col, 60)];
    check(isWord(w), `核心词格式不对：${w}`);
    check(!seen.has(w), `核心词重复：${w}`);
    check(enAiHasWord(text, w), `核心词没有出现在正文里：${w}`);
    check(['n.', 'v.', 'adj.', 'adv.'].includes(pos), `核心词词性只能是 n./v./adj./adv.：${w}`);
    check(cn && col, `核心词缺少释义或搭配：${w}`);
    seen.add(w);
    return { w, pos, cn, col };
  });
}

function questions(value: unknown): DetailQuestion[] {
  const list = asList(value);
  check(list.length === 3, `细节题必须恰好 3 道（当前 ${list.length} 道）`);
  const read = list.map((entry, i) => {
    const sent = asMap(entry);
    const name = `第 ${i + 1} 道细节题`;
    const [q, why, ans] = [enAiPlain(sent.q, 160), enAiPlain(sent.why, 260), numberIn(sent.ans)];
    const opts = asList(sent.opts).map((option) => enAiPlain(option, 80));
    check(q && why, `${name}缺少题干或解析`);
    check(
      opts.length === 3 && opts.every(Boolean) && new Set(opts).size === 3,
      `${name}要有 3 个互不相同的选项`,
    );
    check(isPlace(ans, 2), `${name}答案必须是 0/1/2`);
    return { q, opts, ans, why };
  });
  check(new Set(read.map(({ ans }) => ans)).size > 1, '3 道细节题的正确选项位置要有变化');
  return read;
}

function classItems(value: unknown, text: string): ClassItem[] {
  const list = asList(value);
  check(list.length === 5, `词性题必须恰好 5 道（当前 ${list.length} 道）`);
  const seen = new Set<string>();
  const read = list.map((entry, i) => {
    const sent = asMap(entry);
    const name = `第 ${i + 1} 道词性题`;
    const [w, hint, ans] = [wordIn(sent.w), enAiPlain(sent.hint, 220), numberIn(sent.ans)];
    check(isWord(w), `${name}的词格式不对`);
    check(!seen.has(w), `词性题单词重复：${w}`);
    check(enAiHasWord(text, w), `词性题单词没有出现在正文里：${w}`);
    check(isPlace(ans, 3), `${name}答案必须是 0/1/2/3`);
    check(hint, `${name}缺少解析`);
    seen.add(w);
    return { w, ans, hint };
  });
  check(new Set(read.map(({ ans }) => ans)).size > 1, '5 道词性题至少要覆盖两种词性');
  return read;
}

function goldSentences(value: unknown, text: string): GoldSentence[] {
  const list = asList(value);
  check(list.length === 2 || list.length === 3, `金句要 2–3 句（当前 ${list.length} 句）`);
  const taken: Span[] = [];
  return list.map((entry, i) => {
    const sent = asMap(entry);
    const name = `第 ${i + 1} 句金句`;
    const wanted = enAiPlain(sent.s, 320);
    const [pat, cn, use] = [enAiPlain(sent.pat, 80), enAiPlain(sent.cn, 120), enAiPlain(sent.use, 200)];
    check(wanted && pat && cn && use, `${name}缺少句子、句型、中文或用法`);
    const exact = text.indexOf(wanted);
    const from = exact >= 0 ? exact : text.toLowerCase().indexOf(wanted.toLowerCase());
    check(from >= 0, `${name}在正文里找不到原句：${wanted.slice(0, 40)}`);
    const to = from + wanted.length;
    const s = text.slice(from, to);
    check(s.split(/\s+/).length >= 5, `${name}太短，换一个完整句型句`);
    check(!taken.some((other) => text.slice(...other) === s), `金句重复：${s.slice(0, 30)}`);
    check(!taken.some(([start, end]) => from < end && start < to), '金句之间不能重叠');
    taken.push([from, to]);
    return { s, pat, cn, use };
  });
}
