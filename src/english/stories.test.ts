import { afterEach, expect, test, vi } from 'vitest';
import { useDevice } from '../base/device.fixture';
import { library } from './library';
import { enAiAll, tierStories } from './stories';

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

test('a story that came back from the public library is offered once', () => {
  const story = { title: 'Rain', band: 'gen', len: 'mid', words: [], questions: [], pos: [], gems: [] };
  useDevice({ 'qj:en:ai:v1': [{ ...story, id: 'own', paras: ['A <b>plant</b> &amp; rain.'] }] });
  const others = [
    { ...story, id: 'shared', paras: ['A plant & rain.'] },
    { ...story, id: 'another', paras: ['Rain again.'] },
  ];
  library.EN_PUB = others as unknown as typeof library.EN_PUB;
  const ids = tierStories().map(({ id }) => id);
  expect(ids.filter((id) => ['own', 'shared', 'another'].includes(id))).toEqual(['own', 'another']);
});
