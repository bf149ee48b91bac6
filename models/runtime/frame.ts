/** The canvas of a page: fitting it into the window, the title bar's room, full screen. */
import { icon } from './icons';
import { clamp, type Point } from './layout';

export function cssPx(name: string, fallback: number): number {
  const value = Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name));
  return Number.isNaN(value) ? fallback : value;
}

/** Keys typed into a field belong to the field. */
export const isTyping = (event: Event) =>
  event.target instanceof Element && !!event.target.closest('input, textarea, select');

/** The way that each arrow key leads, right and down. */
export const ARROW_KEYS: Record<string, Point> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

const FOLLOWERS: (() => void)[] = [];

/** Adds what must follow when the figure's room changes. */
export function onRoom(action: () => void): void {
  FOLLOWERS.push(action);
}

/** Something in the stage takes room from the figure, or gives it back: a panel beside it, readings over it. */
export function roomChanged(): void {
  for (const action of FOLLOWERS) action();
}

const FINGER = 22;
/** From this width on the words beside the figure are larger. */
const WIDE = 1560;

/** Keeps the canvas fitted; `onWidth` hears of every new canvas width and redraws there. */
export function fitCanvas(
  viewport: HTMLElement,
  canvas: HTMLElement,
  onWidth?: (width: number) => void,
): () => void {
  const height = cssPx('--canvas-h', 1080);
  const narrowest = cssPx('--canvas-w-min', 1440);
  const widest = cssPx('--canvas-w-max', 1920);
  let reported = 0;

  const fit = () => {
    const { clientWidth: w, clientHeight: h } = viewport;
    if (!w || !h) return;
    canvas.hidden = false;
    const width = Math.round(clamp((height * w) / h, narrowest, widest));
    const scale = Math.min(w / width, h / height);
    canvas.style.width = `${width}px`;
    canvas.style.transform = `translate(${(w - width * scale) / 2}px, ${(h - height * scale) / 2}px) scale(${scale})`;
    // A finger needs 22 pixels of the screen around a handle's middle.
    canvas.style.setProperty('--finger', `${(FINGER / scale).toFixed(0)}px`);
    if (width === reported) return;
    reported = width;
    canvas.classList.toggle('bd-wide', width >= WIDE);
    onWidth?.(width);
  };

  addFullscreen(canvas);
  if (typeof ResizeObserver === 'function') new ResizeObserver(fit).observe(viewport);
  addEventListener('resize', fit);
  fit();
  return fit;
}

/** Higher than this, the sentence under the title has taken its second line. */
const TWO_LINES = 70;

/** So far a sentence may reach into the gap before the readings. */
const REACH = 24;

/** Where the title bar is too full, readings and sentence become smaller until the next step, one after the other. */
export function makeRoom(): void {
  const titleBar = document.querySelector<HTMLElement>('.bd-titlebar')!;
  const hint = titleBar.querySelector<HTMLElement>('.bd-hint')!;
  const isFull = () =>
    hint.clientHeight > TWO_LINES ||
    hint.scrollWidth > hint.clientWidth + REACH ||
    titleBar.scrollWidth > titleBar.clientWidth;
  for (const smaller of ['bd-tight', 'bd-two']) if (isFull()) titleBar.classList.add(smaller);
}

export function addFullscreen(canvas: HTMLElement): void {
  const titleBar = canvas.querySelector('.bd-titlebar');
  if (!titleBar || titleBar.querySelector('.bd-fullscreen') || !document.fullscreenEnabled) return;

  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'bd-btn bd-btn-icon bd-fullscreen';
  const label = () => {
    const full = !!document.fullscreenElement;
    button.innerHTML = icon(full ? 'fullscreen-exit' : 'fullscreen');
    button.ariaLabel = full ? '退出全屏' : '全屏';
  };
  // The browser may refuse, for instance when the device has no full screen: the page then stays as it is.
  const toggle = () => {
    const change = document.fullscreenElement
      ? document.exitFullscreen()
      : document.documentElement.requestFullscreen();
    change.catch(() => {});
  };

  label();
  button.addEventListener('click', toggle);
  document.addEventListener('fullscreenchange', label);
  addEventListener('keydown', (event) => {
    const plain = !event.ctrlKey && !event.metaKey && !event.altKey;
    if (plain && event.key.toLowerCase() === 'f' && !isTyping(event)) toggle();
  });
  titleBar.append(button);
}
