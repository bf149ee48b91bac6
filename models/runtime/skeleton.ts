/** The markup that every page starts from. */
import { iconSheet } from './icons';
import { rich } from './text';

/** Element id, name, and "emphasis" for the one to watch. */
export type Reading = readonly [id: string, name: string, emphasis?: 'emphasis'];

function readingGroup(readings: readonly Reading[], index: number): string {
  const items = readings.map(
    ([id, name, emphasis]) =>
      `<div class="bd-reading${emphasis ? ' bd-reading-emphasis' : ''}"><span class="bd-reading-name" id="${id}-name">${rich(name)}</span><span class="bd-reading-value" id="${id}"></span></div>`,
  );
  return `<div class="bd-readings" id="rd-${index}"${index ? ' hidden' : ''}>${items.join('')}</div>`;
}

export function skeleton({
  title,
  readings = [],
  views,
}: {
  title: string;
  readings?: readonly (readonly Reading[])[];
  views: readonly { label?: string }[];
}): string {
  const buttons = views.map(
    ({ label }, i) =>
      `<button type="button" role="radio" aria-checked="${i === 0}">${rich(label ?? '')}</button>`,
  );
  const viewSwitch =
    views.length > 1
      ? `<div class="bd-seg" id="view" role="radiogroup" aria-label="图形">${buttons.join('')}</div>`
      : '';
  return `${iconSheet()}
<div class="bd-viewport" id="viewport"><div class="bd-canvas" id="canvas">
<header class="bd-titlebar"><h1 class="bd-title" id="title">${rich(title)}</h1><div class="bd-hint" id="hint" aria-live="polite"></div>${readings.map(readingGroup).join('')}</header>
<main class="bd-stage"><svg id="figure"></svg>
<div class="cz-side"><h2>结论</h2><p class="bd-conclusion" id="c-main"></p><p class="cz-sub" id="c-sub"></p><p class="cz-law" id="c-law"></p></div>
<p class="bd-note" id="note"></p></main>
<footer class="bd-controls">${viewSwitch}
<div class="bd-step" id="stepGroup"><button type="button" class="bd-btn bd-btn-icon" id="prev"></button><button type="button" class="bd-btn" id="next"></button></div>
<div class="bd-actions"><button type="button" class="bd-btn" id="reset"></button></div></footer>
</div></div>`;
}
