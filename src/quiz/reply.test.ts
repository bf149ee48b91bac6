import { describe, expect, it } from 'vitest';
import { qzParse } from './reply';
import type { Kind } from './types';

const opts = ['$x>2$', '$x<2$', '$x>4$', '$x<4$'];
const choice = (ans: unknown, more: object = {}) =>
  JSON.stringify({ items: [{ q: '解集是？', opts, ans, why: '', ...more }] });
const worked = (item: object) => JSON.stringify({ items: [{ q: '求值', ...item }] });

const WRONG_KEY = '有题目答案对不上选项';
const WRONG_KEYS = '有多选题答案不合格';
const BROKEN = 'AI 给的格式坏了，没解析出来，再点一次';
const EMPTY = 'AI 没给出题目';

/** The key of the first question, or the sentence that refuses the reply. */
function keyOf(kind: Kind, reply: string): unknown {
  try {
    return qzParse(reply, kind)[0]!.ans;
  } catch (fault) {
    return (fault as Error).message;
  }
}

describe('a reply gives the right key or a refusal', () => {
  it.each<[what: string, kind: Kind, reply: string, key: unknown]>([
    ['an index', 'single', choice(0), 0],
    ['a small letter', 'single', choice('b'), 1],
    ['a letter with blanks', 'single', choice(' C '), 2],
    ['a numeral', 'single', choice('2'), 2],
    ['counted from 1', 'single', choice(4), WRONG_KEY],
    ['a letter too many', 'single', choice('E'), WRONG_KEY],
    ['nothing', 'single', choice(''), WRONG_KEY],
    ['null', 'single', choice(null), WRONG_KEY],
    ['true', 'single', choice(true), WRONG_KEY],
    ['a list', 'single', choice([1]), WRONG_KEY],
    ['a numeral that is an option', 'single', choice('2', { opts: ['1', '$2$', '3', '4'] }), WRONG_KEY],
    ['a numeral that is its own option', 'single', choice('1', { opts: ['0', '1', '5', '4'] }), 1],
    ['another letter in the explanation', 'single', choice(1, { why: '移项，故选 A。' }), WRONG_KEY],
    ['the same letter', 'single', choice(1, { why: '选 A 的人忘了变号。故选B。' }), 1],
    ['another option quoted', 'single', choice(1, { why: '所以选「$x > 2$」。' }), WRONG_KEY],
    ['the same option quoted', 'single', choice(0, { why: '所以选「x>2」。' }), 0],
    ['another letter in brackets', 'single', choice(1, { why: '故选(A)。' }), WRONG_KEY],
    ['a wrong option named last', 'single', choice(1, { why: '所以选「$x<2$」。错误选项是 A。' }), 1],
    ['a slip quoted last', 'single', choice(1, { why: '所以选「$x<2$」。误选「$x>2$」的人忘了变号。' }), 1],
    ['a wrong option quoted', 'single', choice(1, { why: '不正确的是「$x>2$」。' }), 1],
    ['a line that is named', 'single', choice(1, { why: '最短时答案是 AB，它垂直于直线。' }), 1],
    ['a slip by its letter', 'single', choice(1, { why: '漏了变号，所以选 A。正确的是「$x<2$」。' }), 1],
    ['three options', 'single', choice(0, { opts: ['1', '2', '3'] }), '有题目选项不完整'],
    ['other field names', 'single', choice(1, { opts: null, options: opts, q: '', stem: '解集？' }), 1],
    ['two indices out of order', 'multi', choice([2, 0, 2]), [0, 2]],
    ['letters', 'multi', choice('ca'), [0, 2]],
    ['indices counted from 1', 'multi', choice([1, 3, 4]), WRONG_KEYS],
    ['two letters in a list', 'multi', choice(['A', 'C']), WRONG_KEYS],
    ['letters with a comma', 'multi', choice('A,C'), WRONG_KEYS],
    ['one option', 'multi', choice([1]), WRONG_KEYS],
    ['other options quoted', 'multi', choice([1, 2], { why: '正确的是「$x>2$」「$x<2$」。' }), WRONG_KEYS],
    ['other letters in the explanation', 'multi', choice([1, 2], { why: '正确答案是A、B。' }), WRONG_KEYS],
    ['two blanks', 'blank', worked({ ans: ['$1$', 2] }), '$1$；2'],
    ['a blank without an answer', 'blank', worked({ ans: ' ' }), '有填空题没给答案'],
    ['steps', 'calc', worked({ ans: ['移项', '得 $x=2$'] }), '移项\n得 $x=2$'],
    ['no worked answer', 'calc', worked({}), ''],
    ['a code fence', 'calc', `\`\`\`json\n${worked({ ans: 'a' })}\n\`\`\``, 'a'],
    ['words before and after', 'calc', `好的：${worked({ ans: 'a' })} 请查收`, 'a'],
    ['raw line breaks', 'calc', '{"items":[{"q":"求","ans":"移项\n得 2"}]}', '移项\n得 2'],
    ['half a reply', 'single', choice(1).slice(0, 70), BROKEN],
    ['an open quotation mark', 'calc', '{"items":[{"q":"说"是"","ans":"a"}]}', BROKEN],
    ['an apology', 'single', '抱歉，我不能出题。', BROKEN],
    ['an empty list', 'single', '{"items":[]}', EMPTY],
    ['no stem', 'calc', '{"list":[{"ans":"a"},null]}', EMPTY],
  ])('%s (%s)', (_, kind, reply, key) => expect(keyOf(kind, reply)).toEqual(key));
});

it('TeX written with single backslashes survives, and line breaks between steps stay', () => {
  const answers = [
    String.raw`当 $a\neq 0$ 时，$\tan\theta\to 0$，\n得 $\frac{1}{2}$`,
    String.raw`$\left(\frac12\right)^{\nu}\rho$\n所以 $a\notin B$`,
    String.raw`$\beta+\bar{x}\n+c$，已经写好的 $\\frac{1}{2}$`,
  ];
  const read = (more: string) =>
    answers.map((ans) => qzParse(`{"items":[{"q":"求${more}","ans":"${ans}"}]}`, 'calc')[0]!.ans);
  const written = [
    '当 $a\\neq 0$ 时，$\\tan\\theta\\to 0$，\n得 $\\frac{1}{2}$',
    '$\\left(\\frac12\\right)^{\\nu}\\rho$\n所以 $a\\notin B$',
    '$\\beta+\\bar{x}\n+c$，已经写好的 $\\frac{1}{2}$',
  ];
  expect(read('')).toEqual(written);
  // An escape that JSON does not know makes the whole reply pass through the repair.
  expect(read('$\\alpha$')).toEqual(written);
});

it('formulas in other brackets and options with their own letters look like all others', () => {
  const lettered = opts.map((opt, i) => `${'ABCD'[i]}. ${opt}`);
  const reply = String.raw`{"items":[{"q":"解 \(x-2>0\)：\[x>?\]","opts":${JSON.stringify(lettered)},"ans":0}]}`;
  expect(qzParse(reply, 'single')[0]).toMatchObject({ q: '解 $x-2>0$：$$x>?$$', opts });
  const stem = (q: string) => qzParse(choice(0, { q }), 'single')[0]!.q;
  expect(['3. 若 $x>1$', '12、解方程', '1.5 米长的绳子'].map(stem)).toEqual([
    '若 $x>1$',
    '解方程',
    '1.5 米长的绳子',
  ]);
  expect(qzParse(choice(0, { opts: ['A. 甲', '乙', '丙', '丁'] }), 'single')[0]!.opts![0]).toBe('A. 甲');
});

it('a set holds at most twelve questions, and fewer than asked for are fine', () => {
  const items = (count: number) => JSON.stringify({ items: Array(count).fill({ q: '求', ans: 'a' }) });
  expect(qzParse(items(15), 'blank')).toHaveLength(12);
  expect(qzParse(items(2), 'blank')).toHaveLength(2);
});
