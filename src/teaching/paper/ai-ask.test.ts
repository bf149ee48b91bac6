import { expect, test } from 'vitest';
import { useDevice } from '../../base/device.fixture';
import { paperAiScope } from './ai-ask';
import { type PaperItem, paper } from './state';

test.each([
  [
    ['函数、导数', '导数', ' '],
    ['函数', '导数'],
  ],
  // One point, whose title holds the mark that stands between two.
  [['空间中点、直线、平面的向量表示', 'AI 补题'], ['空间中点、直线、平面的向量表示']],
])('questions labelled %j are about %j', (labels, kps) => {
  useDevice();
  const items = labels.map((kp, i) => [`${i}`, { kp } as PaperItem] as const);
  Object.assign(paper, { PAPER_ITEMS: new Map(items), PAPER_BASKET: items.map(([id]) => id) });
  expect(paperAiScope('').kps).toEqual(kps);
});
