import { expect, test, vi } from 'vitest';
import { useDevice } from './device.fixture';
import { tabChoice } from './tab-choice';
import { WHOSE } from './whose';

/** A tab that is opened, or opened again, on the device: it hears only what is told to it. */
function openTab(kept = new Map<string, string>()) {
  const [window, document] = [
    new EventTarget(),
    Object.assign(new EventTarget(), { visibilityState: 'visible' }),
  ];
  const here = <T>(act: () => T): T => {
    vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
    vi.stubGlobal('document', document);
    vi.stubGlobal('sessionStorage', {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, text: string) => void kept.set(key, text),
      removeItem: (key: string) => void kept.delete(key),
    });
    return act();
  };
  const stage = tabChoice('stage');
  return {
    read: () => here(stage.read),
    store: (text: string) => here(() => stage.store(text)),
    hear: (key: string, oldValue: string) =>
      here(() => window.dispatchEvent(Object.assign(new Event('storage'), { key, oldValue }))),
    hide: () =>
      here(() => {
        document.visibilityState = 'hidden';
        document.dispatchEvent(new Event('visibilitychange'));
      }),
    leave: () => here(() => window.dispatchEvent(new Event('pagehide'))),
    reopened: () => openTab(kept),
  };
}

test('a tab stays with its class when another one changes it, awake or dropped by the browser', () => {
  const device = useDevice();
  device.set('stage', '初中');
  const [awake, dropped, other] = [openTab(), openTab(), openTab()];
  expect([awake.read(), dropped.read()]).toEqual(['初中', '初中']);
  dropped.hide();
  other.store('高中');
  awake.hear('stage', '初中');
  expect([awake, awake.reopened(), dropped.reopened(), other, openTab()].map((tab) => tab.read())).toEqual([
    '初中',
    '初中',
    '初中',
    '高中',
    '高中',
  ]);
});

test('another account finds its own class, and so does a start after which lost storage has come back', () => {
  const device = useDevice();
  device.set('stage', '初中');
  device.set(WHOSE, '["ann"]');
  const [dropped, awake, lost] = [openTab(), openTab(), openTab()];
  for (const tab of [dropped, awake, lost]) tab.read();
  dropped.hide();
  lost.leave();
  lost.hide();
  device.set('stage', '大学');
  expect(lost.reopened().read()).toBe('大学');
  device.set(WHOSE, '["bob","ann"]');
  awake.hear('stage', '初中');
  expect([dropped.reopened().read(), awake.read()]).toEqual(['大学', '大学']);
});

test('the app opens again as it was when its last tab was closed', () => {
  const device = useDevice();
  device.set('stage', '大学');
  const [hers, pupils] = [openTab(), openTab()];
  hers.read();
  pupils.store('初中');
  hers.hear('stage', '大学');
  pupils.leave();
  hers.leave();
  expect(openTab().read()).toBe('大学');
});
