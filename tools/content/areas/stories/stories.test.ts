import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { readContent } from '../../index';
import { placeOption, rightPlaces } from './places';

const STORY = 'english/stories/g-key.yaml';
const GLOSSARY = 'english/glossary.yaml';
const ORDER = 'english/order.yaml';
const load = (path: string) => readFileSync(`content/${path}`, 'utf8');

it.each([
  ['word count', 'even in the', `even in the${' old'.repeat(10)}`, 'counts 77 words, must be 56 to 76'],
  ['form of a core word', 'w: drops', 'w: drop', '“drop” doesn’t stand in the text'],
  [
    'class that its meaning contradicts',
    'w: shiny, pos: adj.',
    'w: laugh, pos: v.',
    '“laugh” is v. here, but n. to whoever taps it',
  ],
  ['options alike', '[遛狗, 锁门,', '[遛狗, 遛狗,', 'opts: must differ'],
  ['invented quotation', 'why: 「nobody has', 'why: 「nobody', 'doesn’t stand in the text'],
  ['gold sentence over a core word', 's: He looks on the', 's: empty. He looks on the', 'begin with a core'],
  ['gold sentence that is none', 's: It is past nine', 's: It was past nine', 'exactly once in the text'],
  [
    'order of gold sentences',
    /( {2}- s: He [\s\S]*?)( {2}- s: It is [\s\S]*?)(?= {2}- s)/,
    '$2$1',
    'stand behind',
  ],
  ['markup', 'Every evening', 'Every <b>evening</b>', 'without markup'],
  ['word without a meaning', 'on the shelf', 'on the gramophone', 'no meaning for gramophone'],
  ['meaning without a word', 'Lin: n.', 'Lee: n.', 'told what “Lee” means here'],
])('a story’s fault is told: %s', (_name, from, to, fault) => {
  const told = (story: string) =>
    readContent(
      new Map([
        [STORY, story],
        [GLOSSARY, load(GLOSSARY)],
        [ORDER, load(ORDER)],
      ]),
    )
      .faults.filter(({ file }) => file === STORY)
      .map(({ text }) => text)
      .join('\n');
  const sound = load(STORY);
  expect(told(sound)).toBe('');
  expect(told(sound.replace(from, to))).toContain(fault);
});

it('a line of the glossary tells what a word means elsewhere too, class by class and the commonest first', () => {
  const read = (line: string) => {
    const { faults, tables } = readContent(new Map([[GLOSSARY, `${line}\n`]]));
    const entries = tables.find(({ name }) => name === 'TAP_DICT')?.packs?.stories;
    return faults.length ? faults.map(({ text }) => text).join() : entries;
  };
  expect(read('stuff, things: n. 东西')).toEqual({
    stuff: { pos: 'n.', cn: '东西' },
    things: { pos: 'n.', cn: '东西' },
  });
  expect(read('round: adv. 四周 < adj. 圆的 | prep. 围绕 | adv. 转过来')).toEqual({
    round: {
      pos: 'adv.',
      cn: '四周',
      all: [
        { pos: 'adj.', cn: '圆的' },
        { pos: 'adv.', cn: '四周；转过来' },
        { pos: 'prep.', cn: '围绕' },
      ],
    },
  });
  for (const wrong of ['park: v. 停车 < 公园', 'park: v. 停车 |n. 公园', 'park: v. 停车 |'])
    expect(read(wrong)).toContain('must be a class and a meaning');
});

it('the right option stands everywhere alike, and never three times in one place', () => {
  const names = readdirSync('content/english', { recursive: true, encoding: 'utf8' });
  const files = names.filter((name) => name.endsWith('.yaml')).map((name) => `english/${name}`);
  const { library } = readContent(new Map(files.map((path) => [path, load(path)])));
  const places = [...library.stories].map(([id, { questions }]) => rightPlaces(id, questions.length));
  for (const place of [0, 1, 2]) {
    const counts = places.map((story) => story.filter((taken) => taken === place).length);
    expect(Math.max(...counts)).toBeLessThan(3);
    const total = counts.reduce((sum, count) => sum + count);
    expect(Math.abs(total - places.flat().length / 3)).toBeLessThan(2);
  }
  expect([0, 1, 2].map((place) => placeOption(['right', 'x', 'y'], place).indexOf('right'))).toEqual([
    0, 1, 2,
  ]);
});
