/** Dragging empty space turns a figure; a second finger hands the drag over to the zoom. */
import type { State, View } from './page';
import type { Movable } from './placed';
import { capture } from './zoom';

export function turnable<S extends object>(
  svg: SVGSVGElement,
  page: Movable<S>,
  views: readonly View<S>[],
): void {
  const { state } = page;
  const stage = svg.closest('.bd-stage')!;
  let press: { id: number; x: number; y: number; from: State<S> } | null = null;

  svg.addEventListener('pointerdown', (event) => {
    const busy =
      press || (event.target as Element).closest('.bd-handle') || stage.classList.contains('bd-zoomed');
    press = null;
    if (!views[state.view].onTurn || busy) return;
    press = { id: event.pointerId, x: event.clientX, y: event.clientY, from: { ...state } };
    capture(svg, event.pointerId);
  });
  svg.addEventListener('pointermove', (event) => {
    if (event.pointerId !== press?.id) return;
    const { x, y, from } = press;
    page.change(views[state.view].onTurn!(event.clientX - x, event.clientY - y, from));
  });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    svg.addEventListener(end, () => {
      press = null;
    });
  }
}
