import { pathToFileURL } from 'node:url';
import { mtex, useTypesetter } from '../src/base/formula';
import { setFormula } from '../src/base/katex';
import { enterPack } from '../src/base/packs';
import { esc, mat } from '../src/base/text';
import * as figures from '../src/figures';
import { figBox } from '../src/lecture/figures';
import { families } from '../src/stepper/families';
import type { StepperModel } from '../src/stepper/kit/model';
import { figMarkup, shownBy } from '../src/stepper/slider';

/**
 * Every figure at every stop on one page, for whoever draws figures: the development server shows it
 * at /gallery, or at /gallery?lag for the keys that begin so, and the browser test walks the same page.
 */
export function galleryPage(only = '', styles = '/app.css'): string {
  useTypesetter(setFormula);
  enterPack('figures', figures);
  const sections = Object.entries({ ...families, improper: figures.IMP }).map(([family, models]) => {
    const shown = Object.entries<StepperModel>(models).filter(([key]) => key.startsWith(only));
    if (!shown.length) return '';
    const figures = shown.map(([key, model]) => {
      if (model.raw) return `<div data-fig="${key}"><h3>${key}</h3>${model.raw()}</div>`;
      const stops = shownBy(model).map(
        (value, i) =>
          `<article data-key="${key}" data-stop="${i}"><h3>${key} ${i}：${esc(model.lab)} = ${mat(esc(value))}</h3>` +
          `<div class="stepper"><div class="stepper-fig">${figMarkup(model.fig(i))}</div>${mtex(mat(model.out(i)))}</div></article>`,
      );
      return stops.join('');
    });
    return `<h2>${family}</h2><div class="gallery">${figures.join('')}</div>`;
  });
  const lectures = Object.keys(figures.FIGS).filter((key) => key.startsWith(only));
  const plates = lectures.map((key) => `<div data-fig="${key}"><h3>${key}</h3>${figBox(key)}</div>`);
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Figures</title>
<link rel="stylesheet" href="${styles}">
<style>
  html, body { height: auto; overflow: visible }
  body { margin: 0; padding: 16px }
  .gallery { display: grid; grid-template-columns: repeat(auto-fill, minmax(min(100%, 326px), 1fr)); gap: 24px 16px }
  article { padding: 12px 16px; border-radius: 18px; background: var(--card) }
  h3 { margin: 0; font-size: 13px }
</style>
${sections.join('')}
<h2>Lectures</h2><div class="gallery">${plates.join('')}</div>
</html>`;
}

// Run as a script, it prints the page.
if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href)
  process.stdout.write(galleryPage(process.argv[2]));
