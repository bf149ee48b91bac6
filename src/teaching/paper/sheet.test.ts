import { expect, test } from 'vitest';
import { paperAiParse } from './ai-reply';
import { answerOnSheet, printed } from './options';
import { wholeQuestion } from './pasted';
import { sectionNote, withLines } from './sheet';
import { type PaperItem, paperParseMark } from './state';
import { stemText } from './stem';

const item = (fields: Partial<PaperItem>): PaperItem => ({
  id: 'a',
  type: '单选',
  kp: '',
  q: 'q',
  ans: 'A',
  why: '',
  marks: 3,
  ...fields,
});

test.each([
  [['', '甲', '', '乙'], 'D', 'B', 'A甲 B乙'],
  [['', '甲', '', '乙'], 'bd', 'AB', 'A甲 B乙'],
  [['甲', '乙', '丙', '丁'], 'AC', 'AC', 'A甲 B乙 C丙 D丁'],
  [['甲', '乙', '丙', '丁'], 'c, a', 'AC', 'A甲 B乙 C丙 D丁'],
  [['', '甲', '', '乙'], 'Ｂ、Ｄ', 'AB', 'A甲 B乙'],
  // The answer names an empty option: moved up, another one would stand under its letter.
  [['', '甲', '乙', '丙'], 'A、C', 'A、C', 'B甲 C乙 D丙'],
  [['甲', '', '', ''], 'C', 'C', 'A甲'],
  [['', '甲', '乙', ''], '乙', '乙', 'A甲 B乙'],
  [[], 'B', 'B', ''],
  // Typed or pasted with their letters, which the sheet has already.
  [['A. 甲', 'B、乙', '(C) 丙', 'Ｄ．丁'], 'B', 'B', 'A甲 B乙 C丙 D丁'],
  [['A、A与B互斥', 'B、A与B对立', 'C、A与B独立', ''], 'B', 'B', 'AA与B互斥 BA与B对立 CA与B独立'],
  [['A', 'B', 'C', 'D'], 'B', 'B', 'AA BB CC DD'],
  [
    ['A、B 的中点', 'B、C 的中点', 'C、D 的中点', 'D、A 的中点'],
    'B',
    'B',
    'AA、B 的中点 BB、C 的中点 CC、D 的中点 DD、A 的中点',
  ],
])('of the options %j, the answer %s is %s on the sheet, beside %s', (opts, ans, key, sheet) => {
  const question = item({ opts, ans });
  expect(answerOnSheet(question)).toBe(key);
  expect(
    printed(question)
      .map(({ sign, text }) => sign + text)
      .join(' '),
  ).toBe(sheet);
});

test.each([
  ['单选', [3, 3, 3, 3], '每小题 3 分，共 12 分。在每小题给出的四个选项中，只有一项是符合题目要求的。'],
  [
    '单选',
    [3, 3, 3, 5],
    '共 14 分。每题分值见题号后标注；在每小题给出的四个选项中，只有一项是符合题目要求的。',
  ],
  ['填空', [4], '每小题 4 分，共 4 分。请将答案填写在题中横线上。'],
  ['解答', [10, 12], '共 2 小题，共 22 分。解答应写出文字说明、证明过程或演算步骤。'],
] as const)('the heading of %s with the marks %j', (type, marks, note) => {
  expect(
    sectionNote(
      type,
      marks.map((marks) => item({ type, marks })),
    ),
  ).toBe(note);
});

test.each([
  [['甲', '乙', '丙', '丁'], '给出的四个选项中'],
  // They stand in the stem.
  [['', '', '', ''], '给出的四个选项中'],
  [['甲', '乙', '丙', ''], '给出的选项中'],
])('with the options %j the heading says %s', (opts, words) => {
  const four = item({ opts: ['1', '2', '3', '4'] });
  expect(sectionNote('单选', [four, item({ opts })])).toContain(words);
});

test.each([
  ['如下：\nx\t0\t1\ny\t2\t3\n则', '如下：\n|x 0 1|y 2 3\n则'],
  ['表\n\t甲\t乙\n男\t1\t2', '表\n| 甲 乙|男 1 2'],
  // Moved in, options in columns, a single line: no tables.
  ['\t第一段\n\t第二段', '第一段\n\t第二段'],
  ['选\nA. 1\tB. 2\nC. 3\tD. 4', '选\nA. 1\tB. 2\nC. 3\tD. 4'],
  ['a\tb', 'a\tb'],
  // Last year's number; of two, each is a part's.
  ['4．若 a 为正，则', '若 a 为正，则'],
  ['1. 化简；\n2. 求值。', '1. 化简；\n2. 求值。'],
])('a table copied into a question stays one: %j', (q, shown) => {
  const text = stemText(q).replaceAll('<span role="row">', '|').replaceAll('</span><span role="cell">', ' ');
  expect(text.replace(/<.*?>/g, '')).toBe(shown);
});

test.each([
  ['5 的相反数是', '5 的相反数是|'],
  ['和是 ____，积是＿。', '和是 |，积是|。'],
  ['和是（　　）。', '和是（|）。'],
  ['和是( )。', '和是(|)。'],
  ['和是——。', '和是|。'],
  ['和是 \\underline{\\qquad}。', '和是 |。'],
  ['线段——两点之间——的长是', '线段——两点之间——的长是|'],
  ['f(x) 在（0，1）上的最大值', 'f(x) 在（0，1）上的最大值|'],
])('the stem %j has its lines to write on: %s', (stem, shown) => {
  expect(withLines(stem).replaceAll('<span class="pp-blank"></span>', '|')).toBe(shown);
});

test.each([
  ['abc', 4],
  ['0', 1],
  ['250', 100],
  ['7.9', 7],
])('marks typed as %s count as %i', (typed, marks) => {
  expect(paperParseMark(typed, 4)).toBe(marks);
});

test.each([
  [
    '3. 已知 x>1，则\nA. 1　B. 2\nC. 3　D. 4\n【答案】C\n【解析】代入。\n得 3。',
    { q: '3. 已知 x>1，则', opts: ['1', '2', '3', '4'], ans: 'C', why: '代入。\n得 3。' },
  ],
  ['集合 A、B 的并集是', { q: '集合 A、B 的并集是', opts: undefined, ans: '', why: '' }],
  [
    '最大的是\nA. 1\nB. 2\nC. 0\nD. 3\n答案　D\n解析 3 最大。',
    {
      ...{ q: '最大的是', opts: ['1', '2', '0', '3'], ans: 'D', why: '3 最大。' },
    },
  ],
  [
    '最大的是\nA. 1\nB. 2\nC. 0\nD. 3\n【考点】比较',
    {
      ...{ q: '最大的是\nA. 1\nB. 2\nC. 0\nD. 3\n【考点】比较', opts: undefined, ans: '', why: '' },
    },
  ],
  ['求 x【答案】2', { q: '求 x', opts: undefined, ans: '2', why: '' }],
  [
    '（本小题满分10分）求高 h。\n答案：4.8\n解：（1）AB=10；（2）h=4.8',
    { q: '求高 h。', opts: undefined, ans: '4.8', why: '（1）AB=10；（2）h=4.8', marks: '10' },
  ],
  [
    '22．（12分）求：（1）a；（4分）（2）b。（8分）',
    { q: '22．求：（1）a；（4分）（2）b。（8分）', opts: undefined, ans: '', why: '', marks: '12' },
  ],
  ['计算 2³。(6 分)', { q: '计算 2³。', opts: undefined, ans: '', why: '', marks: '6' }],
  // Those of the parts stay, and so do those that the question is about.
  [
    '（1）求 a；（4分）（2）求 b。（8分）',
    { q: '（1）求 a；（4分）（2）求 b。（8分）', opts: undefined, ans: '', why: '' },
  ],
  ['一次测验（满分100分）的成绩', { q: '一次测验（满分100分）的成绩', opts: undefined, ans: '', why: '' }],
  [
    '1. 甲\nA. 1 B. 2 C. 3 D. 4\n2. 乙\nA. 5 B. 6 C. 7 D. 8',
    { q: '1. 甲\nA. 1 B. 2 C. 3 D. 4\n2. 乙\nA. 5 B. 6 C. 7 D. 8', opts: undefined, ans: '', why: '' },
  ],
  [
    '3．甲\nA. 1 B. 2 C. 3 D. 4\n答案：B\n4．乙\nA. 5 B. 6 C. 7 D. 8\n答案：A',
    {
      ...{ q: '3．甲', opts: ['1', '2', '3', '4'], ans: 'B', why: '' },
      rest: '4．乙\nA. 5 B. 6 C. 7 D. 8\n答案：A',
    },
  ],
  ['1. 甲\n答案：2\n解析：\n1. 先\n2. 再', { q: '1. 甲', opts: undefined, ans: '2', why: '1. 先\n2. 再' }],
])('a question pasted whole goes into its fields: %j', (text, fields) => {
  expect(wholeQuestion(text)).toEqual({ rest: '', marks: '', ...fields });
});

const opts = ['1', '2', '3', '4'];
test.each([
  [
    { type: '单选', q: 'q', opts, ans: 'b' },
    { type: '单选', ans: 'B' },
  ],
  [
    { type: '选择题', stem: 'q', options: opts, ans: 2 },
    { type: '单选', ans: 'C' },
  ],
  [
    { q: 'q', opts, ans: 0 },
    { type: '单选', ans: 'A' },
  ],
  [{ type: '单选', q: 'q', opts }, null],
  [{ type: '单选', q: 'q', opts, ans: 4 }, null],
  [{ type: '单选', q: 'q', opts: ['1', '2', '3', ' '], ans: 0 }, null],
  [
    { type: '填空', q: 'q', ans: ['1', '2'] },
    { type: '填空', ans: '1；2' },
  ],
  [{ type: '填空', q: 'q', ans: '' }, null],
  [
    { type: '解答题', q: 'q', ans: ['先', '后'] },
    { type: '解答', ans: '先\n后' },
  ],
  [{ type: '解答', q: ' ', ans: 'a' }, null],
])('a question of a reply is taken or left: %j', (entry, taken) => {
  const read = paperAiParse(`\`\`\`json\n${JSON.stringify({ items: [entry] })}\n\`\`\``);
  expect(read).toMatchObject(taken ? [taken] : []);
  expect(read).toHaveLength(taken ? 1 : 0);
});
