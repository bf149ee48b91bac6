import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

/** `onclick="open('${name}')"` and `open('${name}')`: a quote in the name would end the text and run the rest. */
const GLUED = /\bon[a-z]+=["'](?!\$\{\w).*|\w\(["']\$\{.*/g;

test('every handler in the markup is written by act, none by hand', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.ts$/.test(file),
  );
  const glued = sources.flatMap((file) =>
    Array.from(readFileSync(join('src', file), 'utf8').matchAll(GLUED), ([text]) => `${file}: ${text}`),
  );
  expect(sources.length).toBeGreaterThan(100);
  expect(glued).toEqual([]);
});
