let last = '';

/** Whether a view of the method pages was come to from outside, from another of them, or is merely drawn again. */
export function visit(view: string): 'new' | 'within' | 'again' {
  const isHere = document.getElementById('p-meth')?.classList.contains('on') === true;
  const before = last;
  last = view;
  return !isHere ? 'new' : view === before ? 'again' : 'within';
}
