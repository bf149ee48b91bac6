/** Dragging empty space turns a figure; a second finger hands the drag over to the zoom. */
import { svg } from './figure';
import type { Live, State } from './page';
import { capture } from './zoom';

/** `turn` gets how far the pointer went since the press, in pixels, and the state from then. */
export function turnable<S extends object>(
  page: Live<S>,
  turn: (dx: number, dy: number, from: State<S>) => Partial<S>,
): undefined {
  const stage = svg.closest('.bd-stage')!;
  let press: { id: number; x: number; y: number; from: State<S> } | null = null;

  svg.addEventListener('pointerdown', (event) => {
    const busy =
      press || (event.target as Element).closest('.bd-handle') || stage.classList.contains('bd-zoomed');
    press = null;
    if (busy) return;
    press = { id: event.pointerId, x: event.clientX, y: event.clientY, from: { ...page.state } };
    capture(svg, event.pointerId);
  });
  svg.addEventListener('pointermove', (event) => {
    if (event.pointerId !== press?.id) return;
    const { x, y, from } = press;
    page.change(turn(event.clientX - x, event.clientY - y, from));
  });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    svg.addEventListener(end, () => {
      press = null;
    });
  }
}
