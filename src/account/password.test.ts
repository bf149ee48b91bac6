import { pbkdf2Sync } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { authHash, pbkdf2Word } from './password';

test.each([
  ['abc123', 'jv-7K2M-QX9D', 1],
  ['密码一二三四', 'jv-7K2M-QX9D', 1000],
  ['x'.repeat(100), 's'.repeat(90), 3],
])('the carried derivation gives the standard result for %s', (password, salt, rounds) => {
  const encoder = new TextEncoder();
  const expected = pbkdf2Sync(password, salt, rounds, 32, 'sha256').readUInt32BE(0);
  expect(pbkdf2Word(encoder.encode(password), encoder.encode(salt), rounds)).toBe(expected);
});

test('an account made on a secure address can sign in on another one', async () => {
  const secure = await authHash('abc123', 'jv-7K2M-QX9D');
  vi.stubGlobal('crypto', {});
  expect(await authHash('abc123', 'jv-7K2M-QX9D')).toBe(secure);
  vi.unstubAllGlobals();
});
