import fc from 'fast-check';
import { expect, test } from 'vitest';
import { type Family, isSame, lectures, mergeRecord, sets, stories, words } from './families';

const few = fc.nat(3);
const by = (...names: string[]) => fc.dictionary(fc.constantFrom(...names), few);
const some = <T extends object>(fields: { [K in keyof T]: fc.Arbitrary<T[K]> }) =>
  fc.record(fields, { requiredKeys: [] });

const STATES: [string, Family, fc.Arbitrary<object>][] = [
  ['words', words, some({ at: few, stage: few, due: fc.constantFrom('2030-01-01', '2030-01-02'), cn: few })],
  [
    'lectures',
    lectures,
    some({
      max: few,
      done: fc.boolean(),
      ans: by('40', '41'),
      tries: by('40'),
      wrong: fc.array(fc.constantFrom('sign', 'order'), { maxLength: 3 }),
      when: by('40', '41', '#sign'),
    }),
  ],
  ['stories', stories, some({ round: few, max: few, a2: by('0', '1'), c2: fc.boolean(), when: by('a2.0') })],
  ['sets', sets, some({ items: fc.array(few), stars: by('0', '1'), unstarred: by('0', '1') })],
];

test.each(STATES)(
  '%s come to one state, in whatever order they meet and however often',
  (_, family, state) => {
    const merge = (one: unknown, other: unknown) =>
      JSON.parse(JSON.stringify(mergeRecord(family, one, other)));
    const same = (one: unknown, other: unknown) =>
      expect(isSame(one, other), `${JSON.stringify(one)} ${JSON.stringify(other)}`).toBe(true);
    fc.assert(
      fc.property(state, state, state, (a, b, c) => {
        const both = merge(a, b);
        same(both, merge(b, a));
        same(both, merge(both, a));
        same(merge(both, c), merge(a, merge(b, c)));
      }),
      { numRuns: 3000, seed: 2027 },
    );
  },
);
