import { expect, test } from 'vitest';
import { isUsable } from './offers';
import { jvCmpVer } from './versions';

test.each([
  ['0.01.31', '0.1.31', 0],
  ['v1.2', '1.2.0', 0],
  ['1.10', '1.9', 1],
  ['1.x', '1.0.1', -1],
  [undefined, '0', 0],
])('version %s against %s', (a, b, order) => {
  expect(jvCmpVer(a, b)).toBe(order);
});

test.each([
  [{ ok: true, sha256: 'ab', url: 'https://example.com/a.apk' }, true],
  [{ ok: true, sha256: '', url: 'https://example.com/a.apk' }, false],
  [{ ok: true, sha256: 'ab', url: 'javascript:alert(1)' }, false],
  [{ ok: false, sha256: 'ab', url: 'https://example.com/a.apk' }, false],
])('a package needs a digest and a web address: %o', (reply, usable) => {
  expect(isUsable(reply)).toBe(usable);
});
