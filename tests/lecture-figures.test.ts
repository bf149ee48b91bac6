import { expect, test } from 'vitest';
import { stills } from '../src/lecture/figures/stills';
import { drawingFaults } from '../tools/figure-faults';
import { openApp } from './helpers/app';
import { openGallery } from './helpers/gallery';

test('every lecture figure keeps to its frame, and no label touches another', async () => {
  const page = await openGallery();
  const faults = await drawingFaults(page, '[data-fig]');
  const captions = await page.locator('[data-fig] .katex-error').count();
  await page.close();
  expect(faults).toEqual([]);
  expect(captions).toBe(0);
  expect(Object.keys(stills).length).toBe(26);
});

test('a tap enlarges a figure, over any page, until the next tap or the back key', async () => {
  const app = await openApp({
    stage: '大学',
    hash: '#/uni/u-seq',
    storage: { jv_uni_tier: 'l2' },
  });
  const { page, call } = app;
  await call('uniJump', 2);
  await page.locator('#p-uni button.figwrap').click();
  expect(await page.locator('#figZoom .katex').count()).toBeGreaterThan(0);
  await call('figZoom', 'subseq');
  expect(await page.locator('.figov').count()).toBe(1);
  expect(await page.locator('#figZoom sub').allTextContents()).toContain('2');
  await app.go('#/chapter');
  await page.locator('#figZoom svg').click();
  expect(await page.locator('#figZoom').count()).toBe(0);

  await call('figZoom', 'tri');
  await app.back();
  expect([await page.locator('#figZoom').count(), await app.shown()]).toEqual([0, 'chapter']);
  await call('figZoom', 'tri');
  await call('figZoom', 'constructor');
  expect(await page.locator('#figZoom').count()).toBe(0);
  expect(app.errors).toEqual([]);
});
