/** Two states of a figure in one place: a divider uncovers the second, or it fades in over the first. */
import './compare.css';
import { onReset } from '../runtime/controls';
import { svgEl } from '../runtime/figure';
import { handle } from '../runtime/handle';
import { clamp } from '../runtime/layout';
import { stateChip } from './chip';

interface CompareOptions {
  mode?: 'swipe' | 'fade';
  labels?: readonly [string, string];
  /** The divider's place or the second state's opacity at first, 0 to 1. */
  value?: number;
}

interface Comparison {
  el: SVGSVGElement;
  /** Draws both states anew; without a first call nothing shows. */
  draw(): void;
  set(value: number): void;
  value(): number;
  show(on: boolean): void;
}

/** Draws one state; its layout comes from `fit(layer, …)`, the same for both. */
type Drawing = (group: SVGGElement, layer: SVGSVGElement) => void;

const TRACK = 200;
let made = 0;

export function compare(
  stage: HTMLElement,
  drawA: Drawing,
  drawB: Drawing,
  { mode = 'swipe', labels = ['A', 'B'], value: initial = mode === 'swipe' ? 0.5 : 0 }: CompareOptions = {},
): Comparison {
  const swipe = mode === 'swipe';
  const layer = svgEl(stage, 'svg', {}, 'bd-compare-layer');
  const behind = [...stage.children].find((child) => !/^(svg|canvas)$/i.test(child.tagName));
  if (behind) behind.before(layer);

  const clipId = `bd-compare-clip-${++made}`;
  const window = svgEl(svgEl(svgEl(layer, 'defs'), 'clipPath', { id: clipId }), 'rect', { y: 0 });
  const [a, b, marks] = [svgEl(layer, 'g'), svgEl(layer, 'g'), svgEl(layer, 'g')];
  if (swipe) b.setAttribute('clip-path', `url(#${clipId})`);
  const [first, second] = labels;
  let [value, W, H] = [initial, 0, 0];

  const grip = handle(
    layer,
    'subject',
    (x) => control.set(swipe ? x / W : (x - (W / 2 - TRACK)) / (2 * TRACK)),
    null,
    { axis: 'x' },
  );
  // As the page's own handles, it also follows the arrow keys.
  grip.el.tabIndex = 0;
  grip.el.setAttribute('role', 'slider');
  grip.el.setAttribute('aria-label', `${first}，${second}`);
  grip.el.addEventListener('keydown', (event) => {
    const way = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!way) return;
    event.preventDefault();
    control.set(value + 0.05 * way);
  });

  function place(): void {
    marks.replaceChildren();
    grip.el.setAttribute('aria-valuenow', value.toFixed(2));
    if (swipe) placeDivider(value * W);
    else placeFader();
  }

  function placeDivider(x: number): void {
    for (const [name, size] of Object.entries({ x, width: Math.max(0, W - x), height: H }))
      window.setAttribute(name, String(size));
    for (const cls of ['bd-compare-edge', 'bd-compare-line'])
      svgEl(marks, 'line', { x1: x, y1: 0, x2: x, y2: H }, cls);
    if (x > 120) stateChip(marks, x - 24, 64, first, 'end');
    if (x < W - 120) stateChip(marks, x + 24, 64, second);
    grip.at(x, H / 2);
  }

  function placeFader(): void {
    const [left, right] = [W / 2 - TRACK, W / 2 + TRACK];
    b.style.opacity = String(value);
    // Clear of the handle's arrows.
    stateChip(marks, left - 76, 56, first, 'end');
    stateChip(marks, right + 76, 56, second);
    grip.track([left, 44], [right, 44]);
    grip.at(left + 2 * TRACK * value, 44);
  }

  const control: Comparison = {
    el: layer,
    draw() {
      [W, H] = [stage.offsetWidth, stage.offsetHeight];
      layer.setAttribute('viewBox', `0 0 ${W} ${H}`);
      a.replaceChildren();
      b.replaceChildren();
      drawA(a, layer);
      drawB(b, layer);
      place();
    },
    set(next) {
      value = clamp(next, 0, 1);
      place();
    },
    value: () => value,
    show(on) {
      layer.style.display = on ? '' : 'none';
    },
  };
  onReset(() => control.set(initial));
  return control;
}
