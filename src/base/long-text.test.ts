import fc from 'fast-check';
import { expect, test, vi } from 'vitest';
import { readLong, removeLong, writeLong } from './long-text';

/** A storage that counts what it is given, and from some write on gets nothing more. */
function useDisk(room = Number.POSITIVE_INFINITY): {
  kept: Map<string, string>;
  written: number;
  left: number;
} {
  const disk = { kept: new Map<string, string>(), written: 0, left: Number.POSITIVE_INFINITY };
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => disk.kept.get(key) ?? null,
    setItem(key: string, text: string) {
      const held = [...disk.kept].reduce((sum, [name, { length }]) => sum + (name === key ? 0 : length), 0);
      if (held + text.length > room || disk.left-- <= 0) return;
      disk.written += text.length;
      disk.kept.set(key, text);
    },
    removeItem: (key: string) => void (disk.left-- > 0 && disk.kept.delete(key)),
  });
  return disk;
}

const sets = Array.from({ length: 200 }, (_, i) => ({
  id: `b${i}`,
  q: `第 ${i} 题 😀`.repeat(40),
  stars: {},
}));
const bank = JSON.stringify(sets);

test('stars in a full bank cost what they change, and a text that shrinks makes room', () => {
  const disk = useDisk();
  writeLong('bank', bank);
  disk.written = 0;
  const starred = structuredClone(sets);
  for (const set of starred.slice(0, 20)) {
    set.stars = { 0: 1_700_000_000_000 };
    writeLong('bank', JSON.stringify(starred));
  }
  expect(readLong('bank')).toBe(JSON.stringify(starred));
  expect(disk.written).toBeLessThan(bank.length / 4);

  writeLong('bank', JSON.stringify(starred.slice(100)));
  expect([...disk.kept]).toEqual([['bank', JSON.stringify(starred.slice(100))]]);
  removeLong('bank');
  expect(readLong('bank')).toBeNull();
});

test('a full disk keeps what was there', () => {
  useDisk(bank.length + 10);
  writeLong('bank', bank);
  writeLong('bank', `${bank} and more`.repeat(2));
  expect(readLong('bank')).toBe(bank);
});

const change = fc.record({ at: fc.nat(), cut: fc.nat({ max: 2000 }), put: fc.string({ maxLength: 3000 }) });

test('whatever is written is read again; a write that was cut off leaves the old text or the new one', () => {
  fc.assert(
    fc.property(fc.array(change, { maxLength: 30 }), fc.nat({ max: 60 }), (changes, last) => {
      const disk = useDisk();
      let text = bank;
      writeLong('bank', text);
      disk.left = last;
      for (const { at, cut, put } of changes) {
        const start = at % text.length;
        const next = text.slice(0, start) + put + text.slice(start + cut);
        writeLong('bank', next);
        const now = readLong('bank');
        if (disk.left > 0) expect(now === next).toBe(true);
        else expect([text, next].includes(now!)).toBe(true);
        if (disk.left <= 0) return;
        text = next;
      }
    }),
    { numRuns: 200 },
  );
});
