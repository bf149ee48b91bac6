import { afterAll, beforeAll, expect, test } from 'vitest';
import { useTypesetter } from '../base/formula';
import { alsoLink } from './examples';

beforeAll(() => useTypesetter((tex) => `<span style="height:0.88em">${tex}</span>`));
afterAll(() => useTypesetter(null));

const links = (text: string, cur = '') =>
  [...alsoLink(text, cur).matchAll(/<button[^>]*onclick="([^"]*)">([^<]*)<|<span class="mut">([^<]*)</g)].map(
    ([, call, number, muted]) => (muted ? `${muted} grey` : `${number} ${call?.replaceAll('&quot;', "'")}`),
  );

test.each([
  ['an example opens the card of its technique', '例 9.3.2', '', ["9.3.2 axOpen('ex9-2','9.3.2')"]],
  [
    'the card does not link to itself',
    '例 9.3.2、例 9.3.4',
    'ex9-2',
    ['9.3.2 grey', "9.3.4 axOpen('ex9-3','9.3.4')"],
  ],
  ['another example opens its place in the index', '例 2.2.1', '', ["2.2.1 exToc('2.2.1')"]],
  [
    'a theorem opens the theorem',
    '定理 2.2.2、引理 7.1.1',
    '',
    ["2.2.2 exToc('定理:2.2.2')", "7.1.1 exToc('引理:7.1.1')"],
  ],
  ['a number that no index has stays text', '见 88.8', '', ['88.8 grey']],
  ['measures inside formulas are no numbers', '$x^2$ 与例 2.2.1', '', ["2.2.1 exToc('2.2.1')"]],
])('%s', (_, text, cur, expected) => {
  expect(links(text, cur)).toEqual(expected);
});

test('markup around the numbers stays whole', () => {
  expect(alsoLink('$x$', '')).toBe('<span style="height:0.88em">x</span>');
});
