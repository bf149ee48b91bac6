import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useDevice } from '../base/device.fixture';
import { enterPack } from '../base/packs';
import { catchUp, en, enter, saveProg } from './progress';

const KEY = 'jv_en_prog_gen';
const ID = 'g-key';
const gen = [
  { id: ID, len: 'short', words: [{ w: 'hook' }, { w: 'fridge' }] },
  { id: 'kite', len: 'short', words: [] },
  { id: 'pet', len: 'mid', words: [] },
  { id: 'daily', len: 'mid', words: [] },
];
enterPack('stories', { EN_ALL: { gen } });
let kept: Map<string, string>;
const stored = () => JSON.parse(kept.get(KEY)!)[ID];
/** What sync does when another device's work arrives. */
const arrives = (record: object) => kept.set(KEY, JSON.stringify({ [ID]: record }));

beforeEach(() => {
  kept = useDevice();
  enter(ID);
});
afterEach(() => void vi.unstubAllGlobals());

const step = (max: number) => {
  catchUp();
  en.max = Math.max(en.max, max);
  saveProg();
};

it('a story finished on the tablet stays finished when the phone goes on with it', () => {
  step(1);
  const finished = {
    max: 4,
    c2: true,
    c3: true,
    done: true,
    a2: { 0: 1 },
    a3: {},
    sel: { hook: false },
    added: 5,
  };
  arrives(finished);
  step(2);
  expect(stored()).toMatchObject(finished);
  expect([en.done, en.sel.hook, en.sel.fridge]).toEqual([true, false, true]);
});

it('answers given on two devices at the same step are all kept', () => {
  step(2);
  en.a2[0] = 1;
  saveProg();
  arrives({ max: 2, a2: { 1: 2 }, a3: {}, c2: false, c3: false });
  catchUp();
  expect(en.a2).toEqual({ 0: 1, 1: 2 });
});

it('a word unticked on the tablet stays so when the phone opens the story later: it has chosen nothing', () => {
  step(1);
  const phones = stored();
  arrives({ ...phones, sel: { hook: false, fridge: true }, when: { 'sel.hook': 1 } });
  catchUp();
  expect([en.sel.hook, phones.when]).toEqual([false, {}]);
});

it('cleared records stay cleared, but for what is done afterwards', () => {
  en.a2[0] = 1;
  step(3);
  kept.delete(KEY);
  step(1);
  expect(stored()).toMatchObject({ max: 1, a2: {}, done: false });
});

it('a full device refuses the record, and the page goes on from memory', () => {
  step(2);
  vi.stubGlobal('localStorage', { getItem: (key: string) => kept.get(key) ?? null, setItem() {} });
  step(3);
  catchUp();
  expect(en.max).toBe(3);
});

it('what a newer version has added to a record stays, and a record of its own format is left alone', () => {
  arrives({ max: 1, pace: 3 });
  step(2);
  expect(stored()).toMatchObject({ max: 2, pace: 3 });
  const newer = { v: 2, max: 1 };
  arrives(newer);
  step(3);
  expect(stored()).toEqual(newer);
});
