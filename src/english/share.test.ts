import { expect, it } from 'vitest';
import { timeStamp } from '../base/dates';
import { enPubFp, enPubHash, enUploadPayload } from './share';
import type { Story } from './types';

const story: Story = {
  id: 'ai_gen_mid_1',
  ai: true,
  band: 'gen',
  len: 'mid',
  title: 'Rhythm & Blues',
  scene: '',
  level: 'A2',
  paras: ['<b>rhythm</b> &amp; blues', ''],
  words: [{ w: 'rhythm', pos: 'n.', cn: '节奏', col: '—' }],
  questions: [],
  pos: [],
  gems: [{ s: 'It was late', pat: '', cn: '晚了', use: '—' }],
  at: 1,
};

it('an upload is named after its time and its story, and holds plain text', () => {
  expect(timeStamp(new Date(2026, 2, 3, 9, 5))).toBe('202603030905');
  expect(enPubHash('abc')).toBe('1a47e9');
  expect(enPubFp(story)).toBe('gen#mid#Rhythm & Blues#<b>rhythm</b> &amp; blues');
  const { id: _, at: __, ...kept } = story;
  expect(enUploadPayload(story)).toEqual({ ...kept, paras: ['rhythm & blues'], gems: [] });
});
