import { fitMath } from '../base/formula';
import { paint } from '../shell/paint';
import { reveal } from '../shell/reveal';

/** How the lecture section is drawn: whatever changes, the reader's finger and eye stay where they are. */

const section = () => document.getElementById('p-uni')!;
const isShown = () => section().classList.contains('on');
let current = '';

/** The parts of a drawing by id, and the markup around them with a mark for each. */
interface Sheet {
  parts: Map<string, string>;
  around: string;
}
const blank = (): Sheet => ({ parts: new Map(), around: '' });
let drawn = blank();
let next = blank();
const MARK = '\u0001';

/**
 * One element that a redraw passes over while its markup stays the same. So a tap costs what it changes,
 * not what the page holds: a lecture may show two hundred formulas.
 */
export function part(id: string, markup: string): string {
  next.parts.set(id, markup);
  return MARK + id + MARK;
}

export interface Drawing {
  markup: string;
  /** Draws what the markup leaves empty: a figure with its slider. */
  after?: () => void;
}

/** Draws a view. The same view is patched; another one starts from nothing, at its top. */
export function draw(view: string, compose: () => Drawing): void {
  const page = section();
  const old = drawn;
  next = blank();
  const { markup, after } = compose();
  next.around = markup;
  drawn = next;
  if (view === current && page.firstChild) {
    const changed = [...drawn.parts].filter(([id, part]) => old.parts.get(id) !== part).map(([id]) => id);
    // Sync draws the page again at any time: that must not reset a slider under the finger.
    if (isShown() && !changed.length && old.around === markup) return;
    holdStill(() => patch(page, new Set(changed), after));
    return;
  }
  current = view;
  page.replaceChildren();
  paint(
    page,
    assemble(() => true),
  );
  after?.();
  setTimeout(() => fitMath(page), 80);
  if (!isShown()) return;
  fitMath(page);
  window.scrollTo(0, 0);
  page.querySelector<HTMLElement>('.card')?.focus({ preventScroll: true });
}

function patch(page: HTMLElement, changed: Set<string>, after: Drawing['after']): void {
  paint(
    page,
    assemble((id) => changed.has(id)),
  );
  after?.();
  // Every redraw folds the disclosure blocks, also those in parts that stayed.
  for (const block of page.querySelectorAll('details')) block.open = false;
  for (const id of changed) fitMath(document.getElementById(id));
}

/** The markup of the page, its parts in full or as a stand-in for what is there. */
const assemble = (inFull: (id: string) => boolean): string =>
  drawn.around.replace(/\u0001([^\u0001]+)\u0001/g, (_, id: string) => {
    const markup = drawn.parts.get(id)!;
    const [start = '', tag = ''] = /^<(\w+)/.exec(markup) ?? [];
    return inFull(id)
      ? `${start} id="${id}"${markup.slice(start.length)}`
      : `<${tag} id="${id}" data-keep></${tag}>`;
  });

/** The page has become visible, so its formulas can be measured. */
export const lectureShown = (): void => fitMath(section());

/** What was pressed stays under the finger, also when something above it folds. */
function holdStill(change: () => void): void {
  const target = window.event?.target;
  const pressed = target instanceof Element && isShown() ? target.closest('button') : null;
  const before = pressed?.getBoundingClientRect().top;
  change();
  if (before !== undefined && pressed?.isConnected) {
    const moved = pressed.getBoundingClientRect().top - before;
    if (moved) window.scrollBy(0, moved);
  }
}

export const revealPart = (selector: string): void => reveal(section().querySelector(selector));
