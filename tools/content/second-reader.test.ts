import { expect, test } from 'vitest';
import type { LectureRecord } from '../../src/lecture/types';
import type { WrittenStory } from './areas/stories/form';
import { falseEqualities } from './arithmetic';
import { differences, printed, sheetQuestions, storyQuestions } from './second-reader';

const question = (q: string, ans: number) => ({
  q,
  opts: ['一', '二', '三', '四'],
  ans,
  why: '因为',
  hint: ['想'],
});
const lecture = {
  diag: question('甲', 0),
  defn: { ask: question('乙', 1) },
  example: question('丙', 2),
  quiz: [question('丁', 3)],
} as LectureRecord;

test('a sheet shows no key, and a reader who picks the right texts differs nowhere', () => {
  const sheet = sheetQuestions([['a-def', lecture]]);
  const text = sheet.map(printed).join('\n');
  expect(text).not.toMatch(/因为|想/);
  expect(
    sheetQuestions([['a-def', lecture]])
      .map(printed)
      .join('\n'),
  ).toBe(text);
  expect(new Set(sheet.map(({ opts }) => opts.join(''))).size).toBeGreaterThan(1);

  const answer = ({ name, opts, question }: (typeof sheet)[number], shift = 0) =>
    `${name}　${'ABCD'.charAt((opts.indexOf(question.opts[question.ans]!) + shift) % 4)} 别的都差一步`;
  const right = sheet.map((item) => answer(item));
  expect(differences(sheet, right.join('\n'))).toEqual([]);
  const [, ...others] = right;
  const found = differences(sheet, [answer(sheet[0]!, 1), ...others.slice(1)].join('\n'));
  expect(found.map(({ text }) => text)).toEqual([
    expect.stringMatching(/^a-def:diag: the reader says “.”, the key is A “一”$/),
    'a-def:ask: no answer, the key is B “二”',
  ]);
});

test('a story’s questions and class items are asked and compared in the same way', () => {
  const sheet = storyQuestions('g-key', {
    questions: [{ q: '钥匙在哪儿？', opts: ['门边', '架子上', '冰箱里'], why: '因为' }],
    pos: [{ w: 'shiny', pos: 'adj.', hint: '想' }],
  } as WrittenStory);
  expect(sheet.map(printed).join('\n')).not.toMatch(/因为|想/);
  const right = 'ABC'.charAt(sheet[0]!.opts.indexOf('门边'));
  expect(differences(sheet, `g-key:q1 ${right}\ng-key:class1 C`)).toEqual([]);
  expect(differences(sheet, `g-key:q1 ${right}\ng-key:class1 A`).map(({ text }) => text)).toEqual([
    'g-key:class1: the reader says “n.”, the key is C “adj.”',
  ]);
});

test.each([
  ['$47\\times 53=50^2-3^2=2491$，98 × 102 = (100 − 2)(100 + 2)', []],
  ['12 × 13 + 2 = 157', ['12 × 13 + 2 = 157']],
  ['$-3^2=9$，$(-3)^2=9$', ['-3^2 = 9']],
  ['$\\frac12+\\frac{1}{3}=\\frac45$', ['\\frac12+\\frac{1}{3} = \\frac45']],
  ['$a=3+4=8$，$2x=4$，x − 3 = 2，1 + 2 = 3x', ['3+4 = 8']],
  ['$1\\frac12=\\frac32$，$C_5^2=10$，$|-3|=3$，$f(2)=5$', []],
])('sums that fail in %s', (text, failing) => {
  expect(falseEqualities(text)).toEqual(failing);
});
