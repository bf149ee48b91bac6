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
