/** The rest waits as a comment: so it costs nothing until its turn comes. */
const [OPEN, CLOSE] = ['<i class="later"><!--', '--></i>'];

/**
 * Markup that nobody sees at first, such as the inside of a closed block. Where it is new, it follows a
 * moment after the page: a tap is answered before a hundred rows are laid out.
 */
export const later = (markup: string): string => OPEN + markup + CLOSE;

export const atOnce = (markup: string): string => markup.replaceAll(OPEN, '').replaceAll(CLOSE, '');

/** Draws the next rest; answers whether there was one. */
function fillNext(root: ParentNode): boolean {
  const gap = root.querySelector('.later');
  if (gap) gap.outerHTML = gap.firstChild?.nodeValue ?? '';
  return gap !== null;
}

/** When what has just been drawn is on the screen. */
export const afterFrame = (run: () => void): void => void requestAnimationFrame(() => setTimeout(run));

/** Draws what is still to follow, a piece after each frame. */
export function fillLater(root: ParentNode): void {
  afterFrame(() => {
    if (fillNext(root)) fillLater(root);
  });
}

/** For whoever looks for a place on the page: it must not move any more. */
export function fillNow(root: ParentNode): void {
  while (fillNext(root));
}
