/** The markup that every page starts from. */
import { type Color, wordColor } from './colors';
import { iconSheet } from './icons';
import { idsOf, type Reading, resolve, type State } from './page';
import { rich } from './text';

interface ReadingGroup<S> {
  id: string;
  readings: readonly Reading<S>[];
}

function readingGroup<S>({ id, readings }: ReadingGroup<S>, index: number, state: State<S>): string {
  const items = readings.map((reading) => {
    const [value, name] = idsOf(reading[0]);
    const color = reading.slice(3).find((look) => typeof look === 'string' && look !== 'emphasis') as
      | Color
      | undefined;
    const looks = color ? ` data-color="${wordColor(color)}"` : '';
    return `<div class="bd-reading${reading.includes('emphasis') ? ' bd-reading-emphasis' : ''}"${looks}><span class="bd-reading-name" id="${name}">${rich(resolve(reading[1], state))}</span><span class="bd-reading-value" id="${value}"></span></div>`;
  });
  return `<div class="bd-readings" id="${id}"${index ? ' hidden' : ''}>${items.join('')}</div>`;
}

/** A part of the conclusion, and the room that its longest text needs. */
const conclusionPart = (id: string, looks: string) =>
  `<div class="cz-part"><p class="${looks}" id="${id}"></p><div class="cz-room" aria-hidden="true"></div></div>`;

export function skeleton<S>({
  title,
  groups,
  views,
  state,
}: {
  title: string;
  groups: readonly ReadingGroup<S>[];
  views: readonly { label?: string }[];
  state: State<S>;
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
<div class="bd-viewport" id="viewport"><div class="bd-canvas" id="canvas" hidden>
<header class="bd-titlebar"><h1 class="bd-title" id="title">${rich(title)}</h1><div class="bd-hint" id="hint" aria-live="polite"></div>${groups.map((group, i) => readingGroup(group, i, state)).join('')}</header>
<main class="bd-stage"><svg id="figure"></svg>
<div class="cz-side"><h2 id="c-head"></h2>${conclusionPart('c-main', 'bd-conclusion')}${conclusionPart('c-sub', 'cz-sub')}${conclusionPart('c-law', 'cz-law')}<dl id="c-prop"></dl></div>
<div class="bd-seg bd-tool bd-choices" id="choices" role="radiogroup" aria-label="选项" hidden></div>
<p class="bd-note" id="note"></p></main>
<footer class="bd-controls">${viewSwitch}
<div class="bd-step" id="stepGroup"><button type="button" class="bd-btn bd-btn-icon" id="prev"></button><button type="button" class="bd-btn" id="next"></button></div>
<div class="bd-actions"><button type="button" class="bd-btn" id="reset"></button></div></footer>
</div></div>`;
}
