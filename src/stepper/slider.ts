import { mtex, spans } from '../base/formula';
import { spoken, spokenText } from '../base/spoken';
import { esc, mat } from '../base/text';
import { paint } from '../shell/paint';
import type { StepperModel } from './kit/model';
import { ems } from './kit/svg';

interface Row {
  /** Caption on the left. */
  lab: string;
  /** Everything the value box can show: it keeps one width, so that the slider never moves under a finger. */
  shown: readonly string[];
  /** Id of the value box. */
  box: string;
  at: number;
  /** The handler's text (see `act`). */
  move: string;
}

/** A slider with its caption and its EMPTY value box. */
export function sliderRow({ lab, shown, box, at, move }: Row): string {
  const widest = Math.max(...shown.map(ems));
  const last = shown.length - 1;
  return (
    `<div class="eps${widest > 6 ? ' eps-wide' : ''}" style="--value:${Math.ceil(widest + 2)}em">` +
    `<span class="eps-lab">${mat(esc(lab))}</span>` +
    `<input type="range" min="0" max="${last}" step="1" value="${at}" aria-label="${esc(lab)}" oninput="${move}">` +
    `<div class="val" id="${box}"></div></div>`
  );
}

/** Slider, figure and read-out of a model, still EMPTY; the ids of the boxes begin with `id`. */
export function modelBlock(model: StepperModel, id: string, at: number, move: string): string {
  const row = sliderRow({ lab: model.lab, shown: shownBy(model), box: `${id}Val`, at, move });
  return `<div class="stepper" data-fresh>${row}<div class="stepper-fig" id="${id}Fig"></div><div id="${id}Out"></div></div>`;
}

/** A figure as it stands on the page: a drawing stays as it is, a table has formulas to set. */
export const figMarkup = (fig: string): string => (fig.includes('<svg') ? fig : mtex(fig));

/** A cell's name or value as it is heard. A formula in two pieces, where a line may break, is one. */
const heard = ({ textContent }: Element): string =>
  spans(textContent!.replaceAll('$ $', ' '))
    .map(({ kind, body }) => (kind === 'text' ? spokenText : spoken)(body))
    .join(' ');

const NOTE = '<div class="note"';
/** The note of each read-out, as it was drawn last. */
const notes = new WeakMap<Element, string>();

/**
 * Draws a model's block at a stop. The slider says what the step has changed: the value and the cells. The note
 * holds most of the markup and often stays, so it is set only when it differs.
 */
export function showStop(id: string, value: string, fig: string, out: string): void {
  paint(`${id}Fig`, figMarkup(fig));
  const box = document.getElementById(`${id}Out`);
  if (!box) return;
  if (!box.firstChild) box.innerHTML = '<div></div><div></div>';
  const [cells, under] = [...box.children] as [Element, Element];
  const before = [...cells.querySelectorAll('.ro2')].map((cell) => cell.textContent);
  const at = out.indexOf(NOTE);
  paint(cells, mtex(mat(out.slice(0, at))));
  const note = out.slice(at);
  if (notes.get(under) !== note) paint(under, mtex(mat(note)));
  notes.set(under, note);
  const after = [...cells.querySelectorAll('.ro2')];
  const source = document.createElement('template');
  source.innerHTML = out.slice(0, at);
  const changed = [...source.content.querySelectorAll('.ro2')].filter(
    (_, i) => before.length && after[i]!.textContent !== before[i],
  );
  showValue(
    `${id}Val`,
    value,
    changed.map((cell) => [...cell.children].map(heard).join('：')),
  );
}

/** Writes what a slider stands at: into the box, and for those who hear it, into the slider. */
export function showValue(box: string, value: string, more: readonly string[] = []): void {
  const element = document.getElementById(box);
  if (!element) return;
  element.innerHTML = mat(esc(value));
  const input = element.parentElement?.querySelector('input');
  input?.setAttribute('aria-valuetext', [spokenText(value), ...more].join('，'));
  input?.style.setProperty('--at', String(Number(input.value) / Number(input.max)));
}

export const shownBy = (model: StepperModel): string[] => model.vals.map((value) => model.fmt(value));

/** A handler's argument as the index of a stop; what reads as no number is the first. */
export const stopIndex = (index: string | number): number => Number(index) || 0;
