import { fitMath } from '../base/formula';
import { paint } from '../shell/paint';

/** How the lecture section is drawn: whatever changes, the reader's finger and eye stay where they are. */

const section = () => document.getElementById('p-uni')!;
const isShown = () => section().classList.contains('on');
let current = '';

/** The parts on the page and those of the drawing under way, by id. */
let drawn = new Map<string, string>();
let next = new Map<string, string>();

/**
 * One element that a redraw passes over while its markup stays the same. So a tap costs what it changes,
 * not what the page holds: a lecture may show two hundred formulas.
 */
export function part(id: string, markup: string): string {
  const [tag = '', name = ''] = /^<(\w+)/.exec(markup) ?? [];
  next.set(id, markup);
  return drawn.get(id) === markup
    ? `<${name} id="${id}" data-keep></${name}>`
    : `${tag} id="${id}"${markup.slice(tag.length)}`;
}

export interface Drawing {
  markup: string;
  /** Draws what the markup leaves empty: a figure with its slider. */
  after?: (() => void) | undefined;
}

/** Draws a view. The same view is patched; another one starts from nothing, at its top. */
export function draw(view: string, compose: () => Drawing): void {
  const page = section();
  if (view === current && page.firstChild) {
    holdStill(() => patch(page, compose));
    return;
  }
  current = view;
  page.replaceChildren();
  drawn.clear();
  fill(page, compose);
  fitLater(page);
  setTimeout(() => fitMath(page), 80);
  if (!isShown()) return;
  fitMath(page);
  window.scrollTo(0, 0);
  page.querySelector<HTMLElement>('.card')?.focus({ preventScroll: true });
}

function fill(page: HTMLElement, compose: () => Drawing): void {
  next = new Map();
  const { markup, after } = compose();
  paint(page, markup);
  drawn = next;
  after?.();
}

function patch(page: HTMLElement, compose: () => Drawing): void {
  const before = drawn;
  fill(page, compose);
  // Every redraw folds the disclosure blocks, also those in parts that stayed.
  for (const block of page.querySelectorAll('details')) block.open = false;
  for (const [id, markup] of drawn) {
    if (before.get(id) === markup) continue;
    const changed = document.getElementById(id);
    fitMath(changed);
    fitLater(changed);
  }
}

/** Formulas grow or shrink when their fonts arrive. */
function fitLater(root: HTMLElement | null): void {
  if (document.fonts?.status === 'loading') document.fonts.ready.then(() => fitMath(root));
}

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

/** Scrolls just far enough to show what a tap has brought. */
export function reveal(selector: string): void {
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  section()
    .querySelector(selector)
    ?.scrollIntoView({ block: 'nearest', behavior: calm ? 'auto' : 'smooth' });
}
