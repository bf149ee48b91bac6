import { expect, test } from 'vitest';
import { useDevice } from '../../base/device.fixture';
import { dgLib, dropDesign, heldDesign, holdDesign, keepDesign } from './library';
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

test('a lesson that nobody has kept waits until it is kept or the next one is written', () => {
  useDevice();
  holdDesign(design('一'));
  holdDesign(design('二'));
  keepDesign(design('另一份'));
  expect(heldDesign()?.data.title).toBe('二');
  keepDesign(design('二'));
  expect(heldDesign()).toBeUndefined();
});
