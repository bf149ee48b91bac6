import { expect, it } from 'vitest';
import { meaningIn, sensesOf } from './meaning';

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

it('a story that the app didn’t write gets all that a word commonly means, and regular forms by their base', () => {
  const lines = `see v. 看见, box n. 盒子, story n. 故事, carry v. 搬, hope v. 希望, hop v. 蹦跳, plan v. 计划,
    visit v. 看望, big adj. 大的, easy adj. 容易的, gentle adj. 轻柔的, teach v. 教, hide v. 藏, hid v. 藏（hide）,
    belong v. 属于（belong to）, fair adj. 公平的；美丽的, off adv. 离开, park n. 公园；v. 停车`;
  const all = lines.split(/,\s+/).map((line) => {
    const [form = '', pos, ...cn] = line.split(' ');
    const senses = sensesOf({ pos, cn: cn.join(' ') });
    return [form, { ...senses.at(-1)!, all: senses }];
  });
  const common = Object.fromEntries(all);
  const words = [{ w: 'recipe', pos: 'n.', cn: '菜谱', col: '' }];
  const told = (word: string) => {
    const found = meaningIn(word, { words, ai: true }, common);
    return found && `${found.pos} ${found.cn}`;
  };
  const expected = {
    park: 'n. 公园；v. 停车',
    Parks: 'n. 公园（park）；v. 停车（park）',
    parked: 'v. 停车（park）',
    sees: 'v. 看见（see）',
    boxes: 'n. 盒子（box）',
    stories: 'n. 故事（story）',
    carried: 'v. 搬（carry）',
    hoping: 'v. 希望（hope）',
    hopping: 'v. 蹦跳（hop）',
    planned: 'v. 计划（plan）',
    visited: 'v. 看望（visit）',
    biggest: 'adj. 大的（big）',
    easier: 'adj. 容易的（easy）',
    easily: 'adv. 容易地（easy）',
    gently: 'adv. 轻柔地（gentle）',
    hiding: 'v. 藏（hide）',
    belongs: 'v. 属于（belong to）',
    recipes: 'n. 菜谱（recipe）',
    offer: undefined,
    teacher: undefined,
    fairly: undefined,
    constructors: undefined,
  };
  expect(Object.fromEntries(Object.keys(expected).map((word) => [word, told(word)]))).toEqual(expected);

  // The built-in stories keep to the one sense, and to the forms that the glossary has.
  expect(meaningIn('park', { words }, common)).toMatchObject({ pos: 'v.', cn: '停车' });
  expect(meaningIn('parks', { words }, common)).toBeUndefined();
});
