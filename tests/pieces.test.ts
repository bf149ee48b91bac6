import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import cases from '../models/samples/pieces.cases';
import { openWhiteboard } from './helpers/whiteboard';
import { play, walk } from './models.walk';

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'pieces-'));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

/** Opens the page that shows the pieces of the runtime that no chapter needs yet. */
const openPieces = () => openWhiteboard(folder, 'pieces', 'samples');

it('every figure says what its values mean, and stands random presses, drags and keys', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frames()[1];
  expect(await frame.evaluate(play, cases)).toEqual(cases.map((each) => ({ ...each })));
  faults.push(...(await frame.evaluate(walk, 11)));
  await page.setViewportSize({ width: 1024, height: 768 });
  await frame.waitForFunction(() => document.querySelector<HTMLElement>('#canvas')?.style.width === '1440px');
  faults.push(...(await frame.evaluate(walk, 23)).map((fault) => `4 : 3, ${fault}`));
  expect(faults).toEqual([]);
});

it('a box unfolds by itself until the board is touched, and its edges can be cut', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frameLocator('iframe');
  const conclusion = frame.locator('#c-main');
  const button = frame.locator('.bd-playback button');
  const time = frame.locator('.bd-playback input');
  await frame.locator('#view button', { hasText: '展开图' }).click();

  await page.keyboard.press('Space');
  await expect.poll(async () => Number(await time.inputValue())).toBeGreaterThan(0.1);
  expect(await button.textContent()).toBe('暂停');
  await frame.locator('#figure').click({ position: { x: 20, y: 20 } });
  expect(await button.textContent()).toBe('播放');
  const stopped = await time.inputValue();
  expect(Number(stopped)).toBeLessThan(1);

  await time.focus();
  await page.keyboard.press('End');
  await frame.locator('#scene text', { hasText: '下面' }).waitFor();
  await frame.locator('[data-edge="上后"]').first().click({ force: true });
  expect(await conclusion.textContent()).toBe('散成 2 片');
  await frame.locator('#reset').click();
  expect(await time.inputValue()).toBe('0');
  expect(faults).toEqual([]);
});
