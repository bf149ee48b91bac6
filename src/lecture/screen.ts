import { fitMath } from '../base/formula';
import { paint } from '../shell/paint';

/** How the lecture section is drawn: whatever changes, the reader's finger and eye stay where they are. */

const section = () => document.getElementById('p-uni')!;
const isShown = () => section().classList.contains('on');
let current = '';

/** Draws a view. The same view is patched; another one starts from nothing, at its top. */
export function draw(view: string, markup: string, after: () => void = () => {}): void {
  const page = section();
  const same = view === current && page.firstChild !== null;
  current = view;
  if (same) {
    holdStill(() => {
      paint(page, markup);
      after();
      fitMath(page);
    });
    return;
  }
  page.replaceChildren();
  paint(page, markup);
  after();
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

/** Scrolls just far enough to show what a tap has brought. */
export function reveal(selector: string): void {
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  section()
    .querySelector(selector)
    ?.scrollIntoView({ block: 'nearest', behavior: calm ? 'auto' : 'smooth' });
}
