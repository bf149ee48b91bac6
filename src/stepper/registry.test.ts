import { readdirSync } from 'node:fs';
import { expect, test } from 'vitest';
import { families } from './families';

test('no two figures share a key', () => {
  const keys = Object.values(families).flatMap((family) => Object.keys(family));
  expect(new Set(keys).size).toBe(keys.length);
});

test('every family with a test beside it is in the registry, and every other way round', () => {
  const tested = readdirSync(new URL('.', import.meta.url), { recursive: true, encoding: 'utf8' })
    .filter((file) => /[\\/]/.test(file) && file.endsWith('.test.ts') && !file.startsWith('kit'))
    .map((file) => file.replace(/^.*[\\/]|\.test\.ts$/g, '').replace(/-(\w)/g, (_, c) => c.toUpperCase()));
  expect(tested.sort()).toEqual(Object.keys(families).sort());
});
