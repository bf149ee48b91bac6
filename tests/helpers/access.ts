import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';
import { NOTICED } from '../../tools/notice';

const axe = await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** What keeps people out of the page on screen: rules of accessibility that it breaks, and sideways scrolling. */
export async function barriers(page: Page): Promise<string[]> {
  await page.evaluate(axe);
  return page.evaluate(async (noticed) => {
    const { violations } = await (globalThis as unknown as { axe: typeof import('axe-core') }).axe.run();
    const found = violations.flatMap((rule) =>
      rule.nodes.map((node) => `${rule.id}: ${node.html.slice(0, 120)}`),
    );
    const sideways = document.documentElement.scrollWidth - innerWidth;
    return sideways >= noticed ? [...found, `scrolls sideways by ${sideways}`] : found;
  }, NOTICED);
}
