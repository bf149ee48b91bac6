import { afterEach, expect, test, vi } from 'vitest';
import { useDevice } from '../base/device.fixture';
import { enterPack } from '../base/packs';
import { storeLen } from './settings';
import { enAiAll, nextStory } from './stories';

afterEach(() => vi.unstubAllGlobals());

test('a damaged story of the learner’s own keeps what can be read, and takes no other with it', () => {
  const word = { w: 'plant', pos: 'n.', cn: '植物', col: '—' };
  const whole = { id: 'b', band: 'gen', paras: ['A <b>plant</b>.'], words: [word], questions: [], pos: [] };
  const damaged = {
    ...whole,
    id: 'a',
    paras: [null, 3],
    words: [null, word, {}],
    questions: [null],
    gems: 5,
  };
  useDevice({ 'qj:en:ai:v1': [damaged, null, { id: 'c' }, whole] });
  expect(enAiAll()).toEqual([
    { ...whole, id: 'a', paras: ['3'], gems: [] },
    { ...whole, gems: [] },
  ]);
});

test('another story is the first of the next length that has any', () => {
  enterPack('stories', { EN_ALL: { gen: ['long', 'long', 'short'].map((len, id) => ({ id, len })) } });
  useDevice();
  const read = ['short', 'mid', 'long'].map((len) => {
    storeLen(len as 'short');
    return nextStory()!.id;
  });
  expect(read).toEqual([0, 0, 2]);
});
