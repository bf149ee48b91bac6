import { expect, it } from 'vitest';
import { meaningIn } from './meaning';

const entry = (cn: string) => ({ pos: 'n.', cn });
const glossary = {
  song: entry('歌'),
  head: entry('头'),
  ill: entry('生病的'),
  'grown-up': entry('成年人'),
  birds: entry('鸟'),
};
const story = {
  words: [{ w: 'slowly', pos: 'adv.', cn: '慢慢地', col: '' }],
  here: { head: entry('负责人'), Song: entry('人名') },
};

it.each([
  ['slowly', '慢慢地'],
  ['Slowly', '慢慢地'],
  ['head', '负责人'],
  ['Head', '负责人'],
  ['song', '歌'],
  ['Song', '人名'],
  ['Song’s', '人名'],
  ["Song's", '人名'],
  ['birds’', '鸟'],
  ['grown-up', '成年人'],
  ['I’ll', undefined],
  ['constructor', undefined],
])('“%s” means %s', (word, cn) => expect(meaningIn(word, story, glossary)?.cn).toBe(cn));
