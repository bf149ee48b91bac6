import { qzJSON } from '../../account/ai/json';
import { quietly } from '../../base/quietly';
import { asList, asMap, asMaps, asText } from '../../base/shape';
import { qzAnsTxt } from '../../quiz/answers';
import { readItems } from '../../quiz/reply';
import { PAPER_TYPES, type PaperItem, type PaperType } from './state';

export type AiQuestion = Pick<PaperItem, 'type' | 'q' | 'opts' | 'ans' | 'why' | 'kp'>;

const KINDS = { 单选: 'single', 填空: 'blank', 解答: 'calc' } as const;
const OPTIONS = 4;
const text = (value: unknown) => asText(value).trim();

/** The usable questions of a reply; what is broken is left out. */
export function paperAiParse(reply: unknown): AiQuestion[] {
  // Cut to its braces, a list of questions is no longer one.
  const answer = quietly(() => qzJSON(reply)) ?? quietly(() => JSON.parse(String(reply)));
  const { items, list, questions } = asMap(answer);
  const entries = Array.isArray(answer) ? answer : asList(items ?? list ?? questions);
  return asMaps(entries).flatMap((entry) => quietly(() => readQuestion(entry)) ?? []);
}

function readQuestion(entry: Record<string, unknown>): AiQuestion | undefined {
  const opts = asList(entry.opts ?? entry.options)
    .map(text)
    .filter(Boolean);
  const type = typeOf(text(entry.type), opts.length > 0);
  if (type === '单选' && opts.length !== OPTIONS) return undefined;
  const [item] = readItems([{ ...entry, q: entry.q || entry.stem || entry.question, opts }], KINDS[type]);
  const { q, why, opts: read } = item!;
  const kp = text(entry.kp || entry.point);
  return { type, q, ans: qzAnsTxt(item!), why, kp, ...(type === '单选' && { opts: read }) };
}

/** "选择", "解答题" and other names that models use. */
function typeOf(name: string, hasOptions: boolean): PaperType {
  const short = name.replace(/题$/, '');
  const known = short === '选择' ? '单选' : PAPER_TYPES.find((type) => type === short);
  return known ?? (hasOptions ? '单选' : '填空');
}
