import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { readOne, rememberingReader } from './reading';

test('a remembered file tells what a fresh one tells, until its text changes or the memory is damaged', () => {
  const folder = mkdtempSync(join(tmpdir(), 'reading-'));
  const read = rememberingReader(folder);
  const broken = 'a:\n  - $x\n  - 好\n';
  const fresh = readOne('a/b.yaml', broken, false);
  expect(fresh.faults.map(({ line }) => line)).toEqual([2]);
  expect(read('a/b.yaml', broken, false)).toEqual(fresh);
  expect(read('a/b.yaml', broken, false)).toEqual(fresh);
  expect(read('a/b.yaml', broken, true).faults).toEqual([]);
  expect(read('a/b.yaml', broken.replace('$x', '$x$'), false).data).toEqual({ a: ['$x$', '好'] });

  const file = join(folder, 'a/b.yaml.json');
  writeFileSync(file, readFileSync(file, 'utf8').slice(0, 50));
  expect(read('a/b.yaml', broken, false)).toEqual(fresh);
  rmSync(folder, { recursive: true });
});
