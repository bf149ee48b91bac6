const PAUSE_MS = 100;
/** Then it is gone: whoever reads on to the end of the page must not meet an old score there. */
const STAYS_MS = 1000;
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Tells those who listen to the page what has changed on it away from where they are: a score, a number
 * beside the button that they pressed. To the eye it adds nothing.
 */
export function say(text: string): void {
  const box = document.getElementById('said');
  if (!box) return;
  // Emptied first, or the same score twice in a row would be heard once.
  box.textContent = '';
  clearTimeout(timer);
  timer = setTimeout(() => {
    box.textContent = text;
    timer = setTimeout(() => box.replaceChildren(), STAYS_MS);
  }, PAUSE_MS);
}
