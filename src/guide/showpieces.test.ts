import { expect, test } from 'vitest';
import type { UniBook, UniPoint } from '../catalogue/types';
import type { LectureRecord } from '../lecture/types';
import { bestOf, showpiecesOf } from './showpieces';

const point = (id: string, more: Partial<UniPoint> = {}) => ({ id, tutor: true, ...more }) as UniPoint;
const LECTURES = {
  plain: {},
  gated: { gate: [{}] },
  rich: { gate: [{}], ext: {} },
  rich2: { gate: [{}], ext: {} },
  card: { quick: 1 },
  model: { quick: 1, visual: { type: 'wave' } },
} as unknown as Record<string, LectureRecord>;
const shown = (...points: UniPoint[]) => showpiecesOf({ points } as UniBook, LECTURES);

test('the tour shows the first of the richest lectures and quick cards that lists lead to', () => {
  const hide = 1 as const;
  const first = shown(point('plain'), point('gated'), point('card', { hide }), point('unwritten'));
  expect([first.lecture?.id, first.card?.id]).toEqual(['gated', 'card']);
  const second = shown(
    point('rich', { ex: 1 }),
    point('rich', { tutor: false }),
    point('rich2'),
    point('rich'),
    point('model'),
    point('model', { hide }),
  );
  expect([second.lecture?.id, second.card?.id]).toEqual(['rich2', 'model']);
  expect(bestOf([first, undefined, second])).toEqual(second);
  expect(bestOf([first, shown(point('gated'))]).lecture).toBe(first.lecture);
  expect(shown(point('unwritten'))).toEqual({});
});
