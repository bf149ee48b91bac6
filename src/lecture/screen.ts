import { fitMath } from '../base/formula';
import { paint } from '../shell/paint';
import { reveal } from '../shell/reveal';
import { focusOn } from '../shell/view';

/** How the lecture section is drawn: whatever changes, the reader's finger and eye stay where they are. */

const section = () => document.getElementById('p-uni')!;
const isShown = () => section().classList.contains('on');

/** The markup that the page was drawn from. */
let drawn = '';

export interface Drawing {
  markup: string;
  /** Draws what the markup leaves empty: a figure with its slider. */
  after?: () => void;
}

/** Draws a view. The same view is patched; another one starts from nothing, at its top. */
export function draw(view: string, { markup, after }: Drawing): void {
  const page = section();
  const known = drawn;
  drawn = markup;
  if (view === page.dataset.of && page.firstChild) {
    // Sync draws the page again at any time: that must not reset a slider under the finger.
    if (isShown() && markup === known) return;
    holdStill(() => {
      paint(page, markup);
      after?.();
      // Every redraw folds the disclosure blocks, also those in pieces that stayed.
      for (const block of page.querySelectorAll('details')) block.open = false;
    });
    return;
  }
  page.dataset.of = view;
  page.replaceChildren();
  paint(page, markup);
  after?.();
  setTimeout(() => fitMath(page), 80);
  if (!isShown()) return;
  fitMath(page);
  window.scrollTo(0, 0);
  page.querySelector<HTMLElement>('.card')?.focus({ preventScroll: true });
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

export const revealPart = (selector: string): void => reveal(section().querySelector(selector));

export function focusPart(selector: string): void {
  focusOn(`#p-uni ${selector}`);
  revealPart(selector);
}
