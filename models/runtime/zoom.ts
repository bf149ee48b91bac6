/** Two fingers, a trackpad or the wheel enlarge the figure; the texts around it stay. */
import { onReset } from './controls';
import { onRoom } from './frame';
import { clamp } from './layout';

type Point = { x: number; y: number };

const NOT_THE_FIGURE =
  '.bd-handle, .bd-pin, .bd-mask, .bd-tool, .bd-readings, .bd-note, button, input, label';

export function zoomable(stage: HTMLElement, { max = 4 } = {}) {
  const layers = [...stage.querySelectorAll<SVGElement | HTMLCanvasElement>(':scope > svg, :scope > canvas')];
  const pointers = new Map<number, Point>();
  let k = 1;
  let tx = 0;
  let ty = 0;
  let freeWidth = 0;

  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'bd-btn bd-zoom-reset';
  button.innerHTML = '<span></span><span>缩回</span>';
  button.hidden = true;
  button.addEventListener('click', reset);
  stage.append(button);
  for (const layer of layers) layer.style.transformOrigin = '0 0';

  const sidePanel = () => stage.querySelector<HTMLElement>('.bd-mask-side:not([hidden])');

  function at(event: PointerEvent | WheelEvent): Point {
    const box = stage.getBoundingClientRect();
    const scale = box.width / stage.offsetWidth || 1;
    return { x: (event.clientX - box.left) / scale, y: (event.clientY - box.top) / scale };
  }

  function apply() {
    const { offsetWidth: width, offsetHeight: height } = stage;
    k = clamp(k, 1, max);
    tx = clamp(tx, (freeWidth || width) - width * k, 0);
    ty = clamp(ty, height - height * k, 0);
    const zoomed = k > 1;
    for (const layer of layers) {
      layer.style.transform = zoomed ? `translate(${tx}px, ${ty}px) scale(${k})` : '';
    }
    stage.classList.toggle('bd-zoomed', zoomed);
    button.hidden = !zoomed;
    button.firstElementChild!.textContent = `${Math.round(k * 100)}%`;
    button.style.right = sidePanel() ? `${Math.max(0.45 * width, 640) + 32}px` : '';
  }

  function zoomAbout(point: Point, factor: number) {
    const next = clamp(factor, 1, max);
    tx = point.x - ((point.x - tx) * next) / k;
    ty = point.y - ((point.y - ty) * next) / k;
    k = next;
    apply();
  }

  function reset() {
    k = 1;
    tx = ty = freeWidth = 0;
    apply();
  }

  stage.addEventListener(
    'wheel',
    (event) => {
      const overPanel = (event.target as Element).closest('.bd-mask');
      // A panel scrolls its own text; with Ctrl the browser would enlarge the whole page.
      if (overPanel && !event.ctrlKey) return;
      event.preventDefault();
      if (overPanel) return;
      zoomAbout(at(event), k * Math.exp(-event.deltaY * (event.ctrlKey ? 0.01 : 0.002)));
    },
    { passive: false },
  );

  stage.addEventListener('pointerdown', (event) => {
    if (event.target instanceof Element && event.target.closest(NOT_THE_FIGURE)) return;
    // A finger lifted outside the stage is never reported: a new first finger starts afresh.
    if (event.isPrimary) pointers.clear();
    pointers.set(event.pointerId, at(event));
  });

  stage.addEventListener('pointermove', (event) => {
    const before = pointers.get(event.pointerId);
    // A mouse button that was let go outside the stage: nobody drags any more.
    if (!before || !event.buttons) return;
    const now = at(event);
    const pinching = pointers.size === 2;
    if (pinching || k > 1) capture(stage, event.pointerId);
    if (pinching) {
      const [other] = [...pointers].filter(([id]) => id !== event.pointerId).map(([, point]) => point);
      const gap = Math.hypot(before.x - other.x, before.y - other.y);
      tx += (now.x - before.x) / 2;
      ty += (now.y - before.y) / 2;
      const middle = { x: (now.x + other.x) / 2, y: (now.y + other.y) / 2 };
      if (gap > 0) zoomAbout(middle, (k * Math.hypot(now.x - other.x, now.y - other.y)) / gap);
      else apply();
    } else if (k > 1) {
      tx += now.x - before.x;
      ty += now.y - before.y;
      apply();
    }
    pointers.set(event.pointerId, now);
  });

  for (const end of ['pointerup', 'pointercancel'] as const) {
    stage.addEventListener(end, (event) => pointers.delete(event.pointerId));
  }
  onReset(reset);
  onRoom(() => {
    if (!sidePanel()) freeWidth = 0;
    apply();
  });

  return {
    reset,
    scale: () => k,
    /** Brings a point of the stage smoothly to the middle of what is free. */
    to(x: number, y: number, factor = 2) {
      const { offsetWidth: width, offsetHeight: height } = stage;
      const panel = sidePanel();
      freeWidth = panel ? clamp(panel.offsetLeft, width / 3, width) : 0;
      k = clamp(factor, 1, max);
      tx = (freeWidth || width) / 2 - x * k;
      ty = height / 2 - y * k;
      for (const layer of layers) layer.style.transition = 'transform 0.6s ease';
      apply();
      setTimeout(() => {
        for (const layer of layers) layer.style.transition = '';
      }, 650);
    },
  };
}

/** Keeps a pointer's moves coming to the element; a pointer that cannot be held still works over it. */
export function capture(element: Element, pointerId: number): void {
  try {
    if (!element.hasPointerCapture(pointerId)) element.setPointerCapture(pointerId);
  } catch {}
}
