import { describe, expect, it } from 'vitest';
import { story } from '../../../tools/standin/story';
import { readParagraph, wordCount } from '../paragraph';
import { enAiParse } from './reply';

type Reply = typeof story;
const told = (change: (reply: Reply) => unknown): string => {
  const reply = structuredClone(story);
  const changed = change(reply);
  try {
    enAiParse(typeof changed === 'string' ? changed : JSON.stringify(reply), 'gen', 'mid');
    return '';
  } catch (fault) {
    return (fault as Error).message;
  }
};
const set = <T extends object>(target: T, fields: { [K in keyof T]?: unknown }) =>
  void Object.assign(target, fields);
/** The story with as many words as wanted. */
const counting = (words: number) => (reply: Reply) => {
  reply.paras.push('so '.repeat(words - wordCount(reply)));
};

describe('the first broken rule of a reply is told', () => {
  it.each<[rule: string, change: (reply: Reply) => unknown]>([
    ['', () => {}],
    ['', (reply) => `Here it is:\n\`\`\`json\n${JSON.stringify(reply)}\n\`\`\``],
    ['不是合法 JSON', () => 'I can’t do that.'],
    ['缺少标题', (reply) => set(reply, { title: '<b></b> ' })],
    ['正文段落要 2–5 段', (reply) => set(reply, { paras: reply.paras.join(' ') })],
    ['正文段落要 2–5 段', (reply) => set(reply, { paras: [null, '', reply.paras.join(' ')] })],
    ['正文 40 词，要求 90–125 词', (reply) => set(reply, { paras: ['so '.repeat(20), 'so '.repeat(20)] })],
    ['核心词要 6–8 个（当前 0 个）', (reply) => set(reply, { words: {} })],
    ['核心词格式不对：', (reply) => set(reply, { words: reply.words.map(() => null) })],
    ['核心词格式不对：park bench', (reply) => set(reply.words[0]!, { w: 'Park bench' })],
    ['核心词重复：plant', (reply) => set(reply.words[2]!, { w: ' Plant' })],
    ['核心词没有出现在正文里：hold', (reply) => set(reply.words[2]!, { w: 'hold' })],
    ['核心词词性只能是 n./v./adj./adv.：seat', (reply) => set(reply.words[0]!, { pos: 'noun' })],
    ['核心词缺少释义或搭配：seat', (reply) => set(reply.words[0]!, { col: undefined })],
    ['细节题必须恰好 3 道（当前 2 道）', (reply) => reply.questions.pop()],
    ['第 2 道细节题缺少题干或解析', (reply) => set(reply.questions[1]!, { why: '' })],
    [
      '第 1 道细节题要有 3 个互不相同的选项',
      (reply) => set(reply.questions[0]!, { opts: ['伞', '伞 ', '饭'] }),
    ],
    ['第 1 道细节题答案必须是 0/1/2', (reply) => set(reply.questions[0]!, { ans: 2.5 })],
    ['第 1 道细节题答案必须是 0/1/2', (reply) => set(reply.questions[0]!, { ans: '' })],
    ['第 1 道细节题答案必须是 0/1/2', (reply) => set(reply.questions[0]!, { ans: null })],
    ['', (reply) => set(reply.questions[0]!, { ans: '2' })],
    [
      '3 道细节题的正确选项位置要有变化',
      (reply) => reply.questions.map((question) => set(question, { ans: 1 })),
    ],
    ['词性题必须恰好 5 道（当前 4 道）', (reply) => reply.pos.pop()],
    ['第 5 道词性题的词格式不对', (reply) => set(reply.pos[4]!, { w: '3' })],
    ['词性题单词重复：blue', (reply) => set(reply.pos[2]!, { w: 'blue' })],
    ['词性题单词没有出现在正文里：knee', (reply) => set(reply.pos[4]!, { w: 'knee' })],
    ['第 1 道词性题答案必须是 0/1/2/3', (reply) => set(reply.pos[0]!, { ans: false })],
    ['第 1 道词性题缺少解析', (reply) => set(reply.pos[0]!, { hint: ' ' })],
    ['5 道词性题至少要覆盖两种词性', (reply) => reply.pos.map((item) => set(item, { ans: 1 }))],
    ['金句要 2–3 句（当前 1 句）', (reply) => reply.gems.pop()],
    ['第 1 句金句缺少句子、句型、中文或用法', (reply) => set(reply.gems[0]!, { use: '' })],
    [
      '第 1 句金句在正文里找不到原句：Chen waits for three years',
      (reply) => set(reply.gems[0]!, { s: 'Chen waits for three years' }),
    ],
    ['第 2 句金句太短，换一个完整句型句', (reply) => set(reply.gems[1]!, { s: 'She never looks outside.' })],
    [
      '金句重复：It needs more light than my ki',
      (reply) => set(reply.gems[1]!, { s: 'it needs more light than my kitchen has' }),
    ],
    ['金句之间不能重叠', (reply) => set(reply.gems[1]!, { s: 'my kitchen has,” the woman says' })],
  ])('%s', (rule, change) => expect(told(change)).toBe(rule));
});

it('the ends of the range pass', () => {
  expect(told(counting(125))).toBe('');
  expect(told(counting(126))).toBe('正文 126 词，要求 90–125 词');
});

it('an accepted story holds the text’s own words: all core words bold, markup as text', () => {
  const reply = structuredClone(story);
  reply.title = 'Tom & <i>Jerry</i>';
  reply.paras[0] = reply.paras[0]!.replace('blue bag', 'blue bag & a $5 umbrella');
  set(reply.gems[1]!, { s: 'chen waits for three days, and he begins to worry.' });
  const made = enAiParse(JSON.stringify(reply), 'gen', 'mid');
  expect(made).toMatchObject({ title: 'Tom & Jerry', ai: true, band: 'gen', len: 'mid', level: 'A2' });
  expect(made.id).toMatch(/^ai_gen_mid_[0-9a-z]+$/);
  expect(made.gems[1]!.s).toMatch(/^Chen waits/);
  const first = readParagraph(made.paras[0]!);
  expect(first.text).toContain('bag & a $5 umbrella');
  expect(first.bold.map(([from, to]) => first.text.slice(from, to))).toEqual(['seat', 'holds']);
  expect(readParagraph(made.paras[1]!).bold).toHaveLength(3);
});
