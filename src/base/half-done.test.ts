import { expect, test, vi } from 'vitest';
import { useDevice } from './device.fixture';
import { halfDone } from './half-done';
import { WHOSE } from './whose';

/** A page with answers that are shared, and a place that is each tab's own. */
function openTab(kept = new Map<string, string>()) {
  const window = new EventTarget();
  const here = <T>(act: () => T): T => {
    vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
    vi.stubGlobal('sessionStorage', {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, text: string) => void kept.set(key, text),
    });
    return act();
  };
  const state = { answers: {} as object, place: 0, drawn: 0 };
  const work = halfDone({
    key: 'work',
    now: () => ({ answers: state.answers, place: state.place }),
    begin: ({ answers, place }) =>
      Object.assign(state, { answers: answers ?? {}, place: Number(place ?? 0) }) && true,
    join: ({ answers }) => Object.assign(state, { answers }) && true,
    draw() {
      state.drawn++;
      work.keep();
    },
  });
  here(work.follow);
  return {
    state,
    answer(question: string, place: number) {
      here(() => {
        work.follow();
        Object.assign(state, { answers: { ...state.answers, [question]: 1 }, place });
        work.keep();
      });
    },
    hear: () => here(() => window.dispatchEvent(Object.assign(new Event('storage'), { key: 'work' }))),
    leave: () => here(() => window.dispatchEvent(new Event('pagehide'))),
    follow: () => here(work.follow),
    reopened: () => openTab(kept),
  };
}

test('two tabs answer together, each keeps its place, and a dropped one finds both again', () => {
  useDevice();
  const [one, two] = [openTab(), openTab()];
  one.answer('a', 1);
  two.hear();
  expect(two.state).toEqual({ answers: { a: 1 }, place: 0, drawn: 1 });
  two.answer('b', 2);
  expect(one.reopened().state).toMatchObject({ answers: { a: 1, b: 1 }, place: 1 });
  expect(openTab().state).toMatchObject({ answers: { a: 1, b: 1 }, place: 2 });
});

test('each account has its own work; what was begun before the first one signed in is hers', () => {
  const device = useDevice();
  const tab = openTab();
  tab.answer('hers', 1);
  device.set(WHOSE, 'ann');
  tab.answer('more', 1);
  device.set(WHOSE, 'bob');
  // What is still on screen is not his.
  tab.leave();
  expect(tab.state.answers).toEqual({});
  tab.answer('his', 3);
  device.set(WHOSE, 'ann');
  expect([tab.reopened(), openTab()].map(({ state }) => state.answers)).toEqual(
    Array(2).fill({ hers: 1, more: 1 }),
  );
  device.delete('work');
  tab.follow();
  expect(tab.state).toMatchObject({ answers: {}, place: 0 });
});
