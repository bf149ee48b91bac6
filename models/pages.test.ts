import { readdirSync } from 'node:fs';
import { basename } from 'node:path';
import { describe, expect, it } from 'vitest';
import { type Page, resolve, type State } from './runtime/page';

type Values = Record<string, unknown>;

const names = readdirSync(new URL('pages/', import.meta.url))
  .filter((file) => /^\w+\.ts$/.test(file))
  .map((file) => basename(file, '.ts'));

/** What a page says is a function of its values: without a browser, every value of its sliders can be tried. */
describe.each(names)('%s', async (name) => {
  const { default: page }: { default: Page<Values, string> } = await import(`./pages/${name}.ts`);
  const groups = Object.values(page.readings ?? {});

  it.each(page.views.map((_, view) => view))('view %i speaks at every value', (view) => {
    const { steps, slider } = page.views[view];
    const [key, [from, to], by] = slider ?? ['view', [view, view], 1];
    const readings = groups[groups.length === 1 ? 0 : view] ?? [];
    steps.forEach(([, preset, conclusion], step) => {
      for (let value = from; value <= to + by / 2; value += by) {
        const state: State<Values> = { ...page.init, ...preset, view, step, [key]: Math.min(value, to) };
        const said = [
          ...resolve(conclusion, state),
          ...readings.map(([, , read]) => read(state)).filter((reading) => reading !== null),
        ].map(String);
        expect(said.filter((text) => !text || /NaN|undefined|Infinity|\[object/.test(text))).toEqual([]);
      }
    });
  });
});
