import { afterEach, expect, test, vi } from 'vitest';
import { lastVisit } from './visit';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['', undefined],
  ['{"a":2}', undefined],
  ['{"view":1,"step":0}', { view: 1, step: 0 }],
  // What an older page has told may have other values.
  ['{"view":1,"step":0,"a":"2","b":3}', { view: 1, step: 0 }],
])('a page that is handed %s begins with %j', (name, left) => {
  vi.stubGlobal('window', { name });
  expect(lastVisit({ view: 0, step: 0, a: 1 })).toEqual(left);
});
