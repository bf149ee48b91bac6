/** Buttons that work on the figure: moves and turns by steps, and a bar over the object that it belongs to. */
import './toolbar.css';
import { onReset } from '../runtime/controls';
import { placeOf, stopOnTouch } from '../runtime/handle';
import { clamp } from '../runtime/layout';

interface PadAction {
  name: string;
  /** Text or an icon. */
  label: string;
  /** What a screen reader says. */
  title?: string;
}

function actionButton({ name, label, title }: PadAction): HTMLButtonElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'bd-btn';
  button.innerHTML = label;
  button.ariaLabel = title ?? (button.textContent?.trim() || name);
  return button;
}

/** Buttons for moves by steps or fixed turns. */
export function dpad(
  container: HTMLElement,
  actions: readonly PadAction[],
  onAction: (name: string) => void,
): void {
  container.classList.add('bd-dpad');
  for (const action of actions) {
    const button = actionButton(action);
    button.addEventListener('click', () => onAction(action.name));
    container.append(button);
  }
}

interface ToolAction extends PadAction {
  /** It is on or off. */
  toggle?: boolean;
}

interface Toolbar {
  /** Puts the bar over a handle. */
  show(handle: SVGGElement): void;
  hide(): void;
  /** Follows the handle after it has moved. */
  place(): void;
  set(name: string, on: boolean): void;
}

const EDGE = 16;
/** The room of the object's own label. */
const ABOVE = 104;

/** A bar with the actions of one object; any press elsewhere hides it. */
export function toolbar(
  stage: HTMLElement,
  actions: readonly ToolAction[],
  onAction: (name: string, on?: boolean) => void,
): Toolbar {
  const bar = document.createElement('div');
  bar.className = 'bd-tool bd-actions-bar';
  bar.hidden = true;
  let attached: SVGGElement | null = null;

  const buttons = new Map(
    actions.map((action) => {
      const button = actionButton(action);
      if (action.toggle) button.ariaPressed = 'false';
      button.addEventListener('click', () => {
        if (!action.toggle) return onAction(action.name);
        const on = button.ariaPressed !== 'true';
        button.ariaPressed = String(on);
        onAction(action.name, on);
      });
      bar.append(button);
      return [action.name, button] as const;
    }),
  );
  stage.append(bar);

  const control: Toolbar = {
    show(handle) {
      attached = handle;
      bar.hidden = false;
      control.place();
    },
    hide() {
      attached = null;
      bar.hidden = true;
    },
    place() {
      if (!attached) return;
      const box = stage.getBoundingClientRect();
      const scale = box.width / stage.offsetWidth || 1;
      const [left, top] = placeOf(attached);
      const [x, y] = [(left - box.left) / scale, (top - box.top) / scale];
      const farthest = stage.offsetWidth - bar.offsetWidth - EDGE;
      bar.style.left = `${clamp(x - bar.offsetWidth / 2, EDGE, farthest)}px`;
      bar.style.top = `${Math.max(EDGE, y - ABOVE - bar.offsetHeight)}px`;
    },
    set(name, on) {
      buttons.get(name)!.ariaPressed = String(on);
    },
  };
  stopOnTouch(bar, (pressed) => {
    if (!attached?.contains(pressed)) control.hide();
  });
  onReset(() => {
    control.hide();
    for (const { name, toggle } of actions) if (toggle) control.set(name, false);
  });
  return control;
}
