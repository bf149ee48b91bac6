import { expect, test } from 'vitest';
import { neededStyles } from './needed';

test('a page carries the styles that its script can name, and no others', () => {
  const css = `:root{--a-line:red;--b-line:blue;--c:1px;--d:2px}.bd-dot-a{fill:var(--c)}.bd-dot-b{left:0}
    .whole,.other{left:0}.whole .other{left:0}path{left:0}`;
  const script = `dot(\`bd-dot-\${color}\`);line(\`var(--\${color}-line)\`);draw('bd-main bd-a','whole')`;
  expect(neededStyles(css, script).replace(/\s+/g, '')).toBe(
    ':root{--a-line:red;--c:1px}.bd-dot-a{fill:var(--c)}.whole{left:0}path{left:0}',
  );
});
