/** The list's name among the views; the cards are called by their ids. */
export const LIST = 'list';

let last = '';
/** How far the list was scrolled when a card was opened. */
let place = 0;

/** Whether a view of the method pages was come to from outside, from another of them, or is merely drawn again. */
export function visit(view: string): 'new' | 'within' | 'again' {
  const isHere = document.getElementById('p-meth')?.classList.contains('on') === true;
  const before = isHere ? last : '';
  last = view;
  if (view === before) return 'again';
  if (before === LIST) place = window.scrollY;
  else if (!before && view === LIST) place = 0;
  return before ? 'within' : 'new';
}

/** Back from a card, the list stands where it was left. */
export const listShown = (): void => window.scrollTo(0, place);
