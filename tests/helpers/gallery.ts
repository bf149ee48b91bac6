import type { Page } from 'playwright-core';
import { inject } from 'vitest';
import { builtName } from '../../tools/build/stamps';
import { galleryPage } from '../../tools/gallery';
import { newContext, SMALL_PHONE } from './app';

/** The page that shows every figure at every stop, in the room that a small phone leaves for it. */
export async function openGallery(): Promise<Page> {
  const page = await (await newContext({ viewport: SMALL_PHONE })).newPage();
  const styles = await builtName(inject('dist'), 'app.css');
  await page.route('**/gallery', (route) =>
    route.fulfill({ body: galleryPage('', styles), contentType: 'text/html; charset=utf-8' }),
  );
  await page.goto(`${inject('url')}/gallery`);
  await page.evaluate(() => document.fonts.ready);
  return page;
}
