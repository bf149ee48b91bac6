import { expect, test } from 'vitest';
import { jvSyncMerge } from './merge';

const word = (w: string, stage: number, due: string, more = {}) => ({ w, stage, due, ...more });

test.each([
  ['points: one id whatever its type', 'jv_done_v1', [12, 'a'], ['12', 'b'], [12, 'a', 'b']],
  [
    'lectures: the device wins a record whole',
    'jv_uni_v1',
    { p: { step: 1 } },
    { p: { done: true }, q: 1 },
    { p: { step: 1 }, q: 1 },
  ],
  [
    'sets: the device first, nulls kept',
    'qj:qz:lib:v1',
    [{ id: 'x', n: 1 }, null],
    [{ id: 'x', n: 2 }, { title: 't' }],
    [{ id: 'x', n: 1 }, null, { title: 't' }],
  ],
  [
    'words: same round, earlier date on the device',
    'jv_words_v1_gen',
    [word('constructor', 2, '2030-01-01'), word('new', 0, '')],
    [word('constructor', 2, '2030-01-05', { cn: '建造者' }), null, { w: '' }],
    [word('constructor', 2, '2030-01-01', { cn: '建造者' }), word('new', 0, '')],
  ],
  [
    'words: the cloud a round ahead',
    'jv_words_v1_cet4',
    [word('a', 1, '2031-01-01')],
    [word('a', 2, '2030-01-01')],
    [word('a', 2, '2030-01-01')],
  ],
  [
    'stories: both devices’ answers survive',
    'jv_en_prog_gen',
    { fox: { max: 2, a2: { 0: 1 }, sel: { x: true } } },
    { fox: { max: 2, a2: { 1: 2 }, sel: { y: true }, c2: true }, owl: { max: 1 } },
    { fox: { max: 2, a2: { 0: 1, 1: 2 }, a3: {}, sel: { x: true }, c2: true }, owl: { max: 1 } },
  ],
  ['a side of another shape counts as empty', 'jv_done_v1', null, ['a'], ['a']],
  ['a key that is not synced has no rule', 'jv_stage', 'x', 'y', null],
])('%s', (_, key, device, cloud, merged) => {
  expect(jvSyncMerge(key, device, cloud)).toEqual(merged);
});
