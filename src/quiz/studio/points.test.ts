import { expect, test } from 'vitest';
import { QZ_TYPES } from '../question-types';
import { qzTagPts } from './points';

/** The chapter on number sequences has no more. */
const FEWEST = 5;

test.each(QZ_TYPES.filter(({ kw }) => kw))('the AI has topics to choose from for $t', (type) => {
  const titles = new Set(qzTagPts(type).map(({ title }) => title));
  expect(titles.size).toBeGreaterThanOrEqual(FEWEST);
});
