import { expect, test } from 'vitest';
import { forOldBrowsers } from './rewrite';

const GAP = '@supports not ((inset: 0) or (appearance: none))';

test.each([
  ['a side at a time', 'a{inset:auto 0 4px}', 'a{top:auto;right:0;bottom:4px;left:0}'],
  ['two sides', 'a{padding-inline:1px 2px}', 'a{padding-left:1px;padding-right:2px}'],
  ['a value and what stands in for it', 'a{overflow:clip}', 'a{overflow:hidden;overflow:clip}'],
  [
    'a line without its thickness',
    'a{text-decoration:underline .06em}',
    'a{text-decoration:underline .06em;-webkit-text-decoration:underline}',
  ],
  ['a selector that costs others their rule', 'a,b:has(i){top:0}', 'b:has(i){top:0}a{top:0}'],
  ['what none of a list is', 'a:not(b,i){top:0}', 'a:not(b):not(i){top:0}'],
  ['a choice', 'a :is(b,i){top:0}', 'a b,a i{top:0}a :is(b,i){top:0}'],
])('%s', (_, css, old) => {
  expect(forOldBrowsers(css).replace(/, /g, ',').replace(/\n/g, '').split('@supports')[0]).toBe(old);
});

test('where a flex box puts no gap between its children, margins do', () => {
  const css =
    '.a{display:flex;gap:1px 2px}.a .end{margin-left:auto}.w{display:flex;flex-wrap:wrap;gap:3px}' +
    '.r{display:flex;gap:5px}@media print{.r{flex-wrap:wrap}}' +
    '.g{display:grid;gap:4px}@media print{.a{flex-direction:column}}';
  const [, margins] = forOldBrowsers(css).split(GAP);
  expect(margins!.replace(/\s/g, '')).toBe(
    '{.a>:not(:first-child){margin-left:2px}.w>:not(:last-child){margin-right:3px}.w>*{margin-bottom:3px}' +
      '.r>:not(:first-child){margin-left:5px}@mediaprint{.r>:not(:first-child){margin-left:0}}' +
      '@mediaprint{.r>:not(:last-child){margin-right:5px}}@mediaprint{.r>*{margin-bottom:5px}}' +
      '@mediaprint{.a>:not(:first-child){margin-top:1px;margin-left:0}}.a.end:not(:first-child){margin-left:auto}}',
  );
});
