import { WHY_MISSING } from '../base/build';

/** What a whiteboard page tells the app once it runs; `tools/build/models.ts` has every page say so. */
const RUNS = 'whiteboard';

/** A page that runs has told so before its frame is loaded, or a moment after. */
const GRACE = 1000;

/**
 * Keeps a line before a frame until the page in it runs. Whatever else the browser loads there, such as its own page
 * about a lost network, stays behind the line, which then offers another try. Of a page from elsewhere nobody knows
 * whether it tells: there it is enough that something was loaded while there was a network.
 */
export function watchFrame(frame: HTMLIFrameElement, line: HTMLElement, isForeign: boolean): void {
  const waiting = line.textContent;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = (ms = GRACE) => {
    clearTimeout(timer);
    timer = setTimeout(fails, ms);
  };
  // Some browsers tell nothing of a frame that could not be loaded, and a slow phone takes seconds to load one.
  const start = () => navigator.onLine || wait(8 * GRACE);

  function fails(): void {
    line.innerHTML = `白板没有打开，${WHY_MISSING}<button type="button" class="btn">再试一次</button>`;
    line.querySelector('button')!.addEventListener('click', () => {
      line.textContent = waiting;
      // Put in anew, it loads its page again, and the browser's history hears nothing of it.
      const load = (address: string) => {
        const box = frame.parentElement!;
        frame.remove();
        frame.src = address;
        box.append(frame);
        start();
      };
      // One that was cut off on its way stays in the browser's store, for frames often whatever is fetched.
      const { src } = frame;
      const another = () => `${src}${src.includes('?') ? '&' : '?'}${Date.now()}`;
      fetch(src, { cache: 'reload' })
        .then(another, () => src)
        .then(load);
    });
  }
  function runs(): void {
    clearTimeout(timer);
    line.remove();
    // A presenter remote types: its keys must reach the page. Who has gone on to a button meanwhile stays there.
    if (document.activeElement?.contains(frame)) frame.focus();
  }

  frame.addEventListener('load', () => {
    if (isForeign && navigator.onLine) runs();
    else if (line.isConnected) wait();
  });
  addEventListener('message', function listen({ source, data }) {
    if (source === frame.contentWindow && data === RUNS) runs();
    if (!line.isConnected) removeEventListener('message', listen);
  });
  start();
}
