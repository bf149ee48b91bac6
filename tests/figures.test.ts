import { expect, test } from 'vitest';
import { enterPack } from '../src/base/packs';
import * as figures from '../src/figures';
import { impBlock } from '../src/stepper/improper';
import { stepperBlock } from '../src/stepper/registry';
import { vizBlock } from '../src/stepper/viz';
import { drawingFaults, readOutFaults } from '../tools/figure-faults';
import { openApp, SMALL_PHONE } from './helpers/app';
import { openGallery } from './helpers/gallery';

test('every figure at every stop keeps to its frame, and every read-out to its cells', async () => {
  const page = await openGallery();
  const drawings = await drawingFaults(page, 'article');
  const readOuts = await readOutFaults(page);
  const count = await page.locator('article').count();
  await page.close();
  expect([...drawings, ...readOuts]).toEqual([]);
  expect(count).toBeGreaterThan(200);
});

test('a slider draws value, figure and read-out alike at first and after every move', async () => {
  const { page, errors, call } = await openApp({
    context: { viewport: SMALL_PHONE },
    packs: ['practice', 'formulas', 'figures'],
  });
  const show = async (block: string, name: string, ...args: unknown[]) => {
    await page.evaluate((markup) => {
      document.querySelector('.page.on')!.innerHTML = `<div class="card">${markup}</div>`;
    }, block);
    await call(name, ...args);
  };
  // What a move says aloud is not what is drawn.
  const card = async () =>
    (await page.locator('.page.on .card').innerHTML()).replace(/ aria-valuetext="[^"]*"/, '');
  const slider = page.locator('.page.on input').first();
  enterPack('figures', figures);

  await show(stepperBlock('poly', 1), 'muMove', 'poly', 1);
  const first = await card();
  expect(await page.locator('.eps-lab').innerHTML()).toBe('a<sub>3</sub>');
  expect(await page.locator('#muVal').textContent()).toBe('1');
  await slider.focus();
  const place = await slider.boundingBox();
  await page.keyboard.press('End');
  expect(await page.locator('#muVal').textContent()).toBe('0');
  expect(await page.locator('#muOut').textContent()).toContain('a3 一归零');
  expect(await slider.getAttribute('aria-valuetext')).toMatch(/^0，a3 系数/);
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowLeft');
  expect(await card()).toBe(first);
  expect(await slider.boundingBox()).toEqual(place);

  await call('muMove', 'poly', 'x');
  expect(await page.locator('#muVal').textContent()).toBe('2');

  await show(stepperBlock('wjtab'), 'muMove', 'wjtab', 2);
  expect(await page.locator('#muFig .on .katex').count()).toBe(2);

  await show(vizBlock('nest'), 'vizMove', 'nest', 2);
  expect(await page.locator('#vizVal').textContent()).toBe('3');
  expect(await page.locator('#vizFig').innerHTML()).toBe('');
  expect(await page.locator('#vizOut').innerHTML()).toContain('左端 a<sub>k</sub>');

  await show(impBlock(), 'impSet', 'a', 1);
  expect(await page.locator('#impOut .v').allTextContents()).toEqual(['2', '4', '0.750']);
  await slider.focus();
  await page.keyboard.press('End');
  expect(await page.locator('#impPVal').textContent()).toBe('0.5');
  expect(await page.locator('#impOut .v').allTextContents()).toEqual(['0.5', '4', '2.000']);

  await show(stepperBlock('indlive'), 'indPick', 1);
  await slider.focus();
  await page.keyboard.press('End');
  expect(await page.locator('#indADeg').textContent()).toBe('90°');
  expect(await page.locator('.idbtn.on').allTextContents()).toEqual(['π − α']);
  expect(await page.locator('.idval').allTextContents()).toEqual(Array(2).fill('sin 1.0000　cos 0.0000'));
  expect(errors).toEqual([]);
});
