import { expect, test } from 'vitest';
import { FIGS } from '../src/lecture/figures';
import { openApp } from './helpers/app';
import { openGallery } from './helpers/gallery';

test('every lecture figure keeps to its frame, and no label touches another', async () => {
  const page = await openGallery();
  const faults = await page.evaluate(() => {
    const found: string[] = [];
    for (const plate of document.querySelectorAll<HTMLElement>('[data-fig]')) {
      const report = (what: string) => found.push(`${plate.dataset.fig}: ${what}`);
      const svg = plate.querySelector('svg')!;
      if (/NaN|undefined|Infinity/.test(svg.outerHTML)) report('a value that is none');
      if (plate.querySelector('.katex-error')) report('a caption that can’t be set');

      const { width, height } = svg.viewBox.baseVal;
      for (const shape of svg.querySelectorAll<SVGGraphicsElement>(':scope > *')) {
        const { x, y, width: w, height: h } = shape.getBBox();
        if (x < 0 || y < 0 || x + w > width || y + h > height)
          report(`outside: ${shape.textContent || shape.outerHTML}`);
      }
      const words = [...svg.querySelectorAll('text')].map((text) => ({
        text: text.textContent,
        box: text.getBBox(),
      }));
      for (const [i, { text, box: a }] of words.entries())
        for (const { text: other, box: b } of words.slice(i + 1)) {
          const across = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
          // Boxes reach above and below the letters.
          const down = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y) - 4;
          if (across > 0 && down > 0) report(`“${text}” touches “${other}”`);
        }
    }
    return found;
  });
  await page.close();
  expect(faults).toEqual([]);
  expect(FIGS.size).toBe(26);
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
