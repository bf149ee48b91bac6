import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Page } from 'playwright-core';
import { buildModels } from '../../tools/build/models';
import { newContext } from './app';

const FRAME =
  '<!doctype html><body style="margin:0"><iframe sandbox="allow-scripts" allowfullscreen style="border:0;width:100vw;height:100vh"></iframe><script>document.querySelector("iframe").src = location.hash.slice(1)</script>';

/** What it answers in Safari leaves out how large the canvas is shown. */
function withoutScale(): void {
  SVGGraphicsElement.prototype.getScreenCTM = () => new DOMMatrix() as unknown as SVGMatrix;
}

/**
 * Builds a whiteboard page, opens it in its frame and collects what must not happen there. `prepare` runs in the
 * frame before the page does.
 */
export async function openWhiteboard(
  folder: string,
  name: string,
  { from, prepare }: { from?: string; prepare?: () => void } = {},
): Promise<{ page: Page; faults: string[] }> {
  // The app shows a page in such a frame: scripts only, no origin.
  const frame = join(folder, `${name}-frame.html`);
  await writeFile(frame, FRAME);
  await buildModels(folder, { only: [name], folder: from });
  const context = await newContext({
    viewport: { width: 1280, height: 720 },
    reducedMotion: 'reduce',
    hasTouch: true,
  });
  const page = await context.newPage();
  await page.addInitScript(withoutScale);
  if (prepare) await page.addInitScript(prepare);
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(`error: ${error.message}`));
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`console: ${message.text()}`);
  });
  page.on('request', (request) => {
    if (!/\/[\w-]+\.html/.test(request.url())) faults.push(`request: ${request.url()}`);
  });
  await page.goto(`${pathToFileURL(frame).href}#${name}.html`);
  await page.frameLocator('iframe').locator('#scene > *').first().waitFor({ state: 'attached' });
  return { page, faults };
}

/**
 * Draws one finger over the board, from point to point. It rests before it lifts: after a fling, the browser takes
 * the next tap for stopping it.
 */
export async function swipe(page: Page, ...way: { x: number; y: number }[]): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await send('touchStart', [way[0]]);
  for (const point of way.slice(1)) await send('touchMove', [point]);
  const { x, y } = way[way.length - 1];
  await page.waitForTimeout(100);
  await send('touchMove', [{ x: x + 1, y }]);
  await page.waitForTimeout(100);
  await send('touchEnd', []);
  await session.detach();
}
