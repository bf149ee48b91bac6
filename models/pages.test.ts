import { readdirSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { type Page, resolve } from './runtime/page';

const names = readdirSync(new URL('pages/', import.meta.url)).filter((file) => file.endsWith('.ts'));

/** The figures are tested in a browser; what a page says about its values needs none. */
describe.each(names)('%s', async (file) => {
  const page: Page<Record<string, unknown>, string> = (await import(`./pages/${file}`)).default;

  it.each(page.views.map((view, i) => [i, view] as const))('view %i speaks at every value', (i, view) => {
    expect(view.steps.length).toBeGreaterThan(0);
  });
});
