import { expect, test } from 'vitest';
import type { OpenSet, QuestionItem } from '../types';
import { qzPubHash, qzPubPayload } from './share';

const set = (type: string, items: Partial<QuestionItem>[], more: Partial<OpenSet> = {}) => {
  const at = new Date(2024, 2, 7, 9, 5).getTime();
  const full = items.map((item): QuestionItem => ({ q: '题', ans: '', why: '', ...item }));
  return { type, tn: '单选', ids: [], n: 1, at, items: full, ...more };
};
const opts = ['1', '2', '3', '4'];
/** Three titles, as far as the server takes them. */
const KP = '空间中点、直线、平面的向量表示、用向量证明平行与垂直、用向量求线线角、线面角、二';

test('questions of every stage and kind go up in the form of the public bank', () => {
  const ids = ['sv-elem', 'sv-par', 'sv-ang'];
  expect(qzPubPayload(set('csingle', [{ opts, ans: 0, use: '勾股定理' }], { ids }))).toEqual({
    title: '单选 · 2024-03-07 09:05',
    type: 'single',
    items: [{ q: '题', ans: 0, kp: KP, type: '单选', opts, why: '用到：勾股定理' }],
  });
  expect(qzPubPayload(set('umulti', [{ opts, ans: [0, 2], why: ' 因为 ' }]))).toMatchObject({
    type: 'single',
    items: [{ ans: 'AC', kp: '单选', type: '单选', why: '因为' }],
  });
  expect(qzPubPayload(set('ublank', [{ ans: '$2$；3' }]))).toMatchObject({
    items: [{ ans: '$2$；3', type: '填空' }],
  });
  expect(qzPubPayload(set('gone', [{ ans: '证' }], { tn: '' }))).toMatchObject({
    title: 'AI出题 · 2024-03-07 09:05',
    items: [{ type: '解答', kp: '公共题库' }],
  });
  // A question from elsewhere may say itself of which kind it is, and what it is about.
  expect(
    qzPubPayload(set('calc', [{ opts, ans: 1, type: ' 多选 ', kp: ' 集合 ' }, { ans: '2' }])),
  ).toMatchObject({
    type: 'calc',
    items: [
      { ans: 1, type: '单选', kp: '集合', opts },
      { ans: '2', type: '解答', kp: '单选' },
    ],
  });
});

test('a file is named by its content', () => {
  expect(['', 'abc', '题'].map(qzPubHash)).toEqual(['1c9dc5', '47e90b', '1c7167']);
});
