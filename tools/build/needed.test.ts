import { expect, test } from 'vitest';
import { neededStyles } from './needed';

test('a page carries the styles that its script can name, and no others', () => {
  const css = `:root{--c:1px}.bd-dot-a{left:0}.bd-dot-b{left:0}
    .whole,.other{left:0}.whole .other{left:0}path{left:0}`;
  const script = `dot(\`bd-dot-\${color}\`);draw('bd-main bd-a','whole')`;
  expect(neededStyles(css, script).replace(/\s+/g, '')).toBe(
    ':root{--c:1px}.bd-dot-a{left:0}.whole{left:0}path{left:0}',
  );
});
