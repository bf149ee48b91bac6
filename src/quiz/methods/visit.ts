let last = '';

/** Whether a view of the method pages has been come to, and not merely drawn again. */
export function isNewVisit(view: string): boolean {
  const isHere = document.getElementById('p-meth')?.classList.contains('on') === true;
  const isNew = !isHere || view !== last;
  last = view;
  return isNew;
}
