import { place, putBack, snap } from './place';

const ID = 'jvGmBtn';
const button = () => document.getElementById(ID);

/** Sideways and upwards together: less is a tap of an unsteady finger. */
const TAP_MOVES = 6;

interface Drag {
  from: PointerEvent;
  left: number;
  top: number;
  moves: boolean;
}

export function showButton(open: () => void): void {
  if (button()) return;
  const element = document.createElement('button');
  Object.assign(element, { id: ID, type: 'button', textContent: 'GM', title: 'GM 管理台' });
  let drag: Drag | null = null;
  /** The release of a drag may count as a click. */
  let dragged = false;

  element.onpointerdown = (event) => {
    const { left, top } = element.getBoundingClientRect();
    drag = { from: event, left, top, moves: false };
    dragged = false;
    element.setPointerCapture(event.pointerId);
  };
  element.onpointermove = ({ clientX, clientY }) => {
    if (!drag) return;
    const [x, y] = [clientX - drag.from.clientX, clientY - drag.from.clientY];
    drag.moves ||= Math.abs(x) + Math.abs(y) > TAP_MOVES;
    if (drag.moves) place(element, drag.left + x, drag.top + y);
  };
  element.onpointerup = () => {
    dragged = Boolean(drag?.moves);
    drag = null;
    if (dragged) snap(element);
  };
  element.onpointercancel = () => {
    drag = null;
  };
  element.onclick = ({ detail: taps }) => {
    if (!taps || !dragged) open();
  };
  document.getElementById('app')!.append(element);
  putBack(element);
}

export const removeButton = (): void => button()?.remove();

addEventListener('resize', () => {
  const element = button();
  if (element) putBack(element);
});
