import { expect, test } from 'vitest';
import { useDevice } from '../../base/device.fixture';
import { dgLib, dropDesign, heldDesigns, holdDesign, keepDesign } from './library';
import { readDesign } from './reply';

const KEY = 'jv_design_gen_v1';
const wish = { model: 'chain', stage: '高中', book: 'alg1', ch: 'g1', sec: '' };
const design = (title: string) => ({
  data: readDesign({ title }),
  modelName: '问题链驱动',
  scope: '',
  wish,
  savedId: '',
});

test('lessons of a newer version keep what this one does not know', () => {
  const newer = { id: 'd1', at: 1, model: 'chain', slides: [1], data: { title: '旧', pages: 2 } };
  const kept = useDevice({ [KEY]: [newer] });
  const id = keepDesign(design('新'));
  expect(dgLib().map(({ data }) => data.title)).toEqual(['新', '旧']);
  expect(dgLib()[0]!.meta).toMatchObject({ stage: '高中', book: 'alg1', ch: 'g1' });
  dropDesign(id);
  expect(JSON.parse(kept.get(KEY)!)).toEqual([newer]);
});

test('lessons that nobody has kept wait until they are kept or five others are written', () => {
  const waiting = () => heldDesigns().map(({ data }) => data.title);
  useDevice({ jv_design_unkept_v1: { id: 'd1', at: 1, data: { title: '一' } } });
  holdDesign(design('二'));
  holdDesign(design('二'));
  keepDesign(design('另一份'));
  expect(waiting()).toEqual(['一', '二']);
  keepDesign(design('一'));
  expect(waiting()).toEqual(['二']);
  for (const title of '三四五六七') holdDesign(design(title));
  expect(waiting().join('')).toBe('三四五六七');
});
