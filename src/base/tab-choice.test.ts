import { expect, test, vi } from 'vitest';
import { useDevice } from './device.fixture';
import { tabChoice } from './tab-choice';
import { WHOSE } from './whose';

/** A tab that is opened on the device, or opened again. */
function openTab(kept = new Map<string, string>()) {
  const here = <T>(act: () => T): T => {
    vi.stubGlobal('sessionStorage', {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, text: string) => void kept.set(key, text),
    });
    return act();
  };
  const stage = tabChoice('stage');
  return {
    read: () => here(stage.read),
    store: (text: string) => here(() => stage.store(text)),
    reopened: () => openTab(kept),
  };
}

test('a tab stays with its class when another one changes it, also when the browser has dropped it', () => {
  const device = useDevice();
  device.set('stage', '初中');
  const [hers, other] = [openTab(), openTab()];
  expect(hers.read()).toBe('初中');
  other.store('高中');
  const tabs = [hers, hers.reopened(), other, openTab()];
  expect(tabs.map((tab) => tab.read())).toEqual(['初中', '初中', '高中', '高中']);
});

test('a tab without a choice takes over none that another one makes', () => {
  useDevice();
  const [hers, other] = [openTab(), openTab()];
  expect(hers.read()).toBeNull();
  other.store('高中');
  expect([hers.read(), openTab().read()]).toEqual([null, '高中']);
});

test('what a tab remembers of one account is not for the next', () => {
  const device = useDevice();
  device.set('stage', '初中');
  const tab = openTab();
  expect(tab.read()).toBe('初中');
  // It was nobody's until she signed in.
  device.set(WHOSE, 'ann');
  device.set('stage', '大学');
  expect(tab.read()).toBe('初中');
  tab.store('高中');
  device.set('stage', '大学');
  device.set(WHOSE, 'bob');
  expect([tab.read(), tab.reopened().read()]).toEqual(['大学', '大学']);
});
