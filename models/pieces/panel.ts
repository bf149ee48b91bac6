/** An explanation in steps, over the page or beside the figure. */
import './panel.css';
import { bindPen, onReset, PEN } from '../runtime/controls';
import { roomChanged } from '../runtime/frame';
import { icon } from '../runtime/icons';
import { clamp } from '../runtime/layout';
import { tex } from '../runtime/text';

export interface PanelItem {
  /** Formulas stand between dollar signs. */
  title?: string;
  html: string;
}

export interface Panel {
  open(step?: number): void;
  close(): void;
  go(step: number, silent?: boolean): void;
  /** The step that is shown; −1 while the panel is closed. */
  step(): number;
  reset(): void;
}

function newButton(cls: string, markup: string, press: () => void, name?: string): HTMLButtonElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.className = cls;
  button.innerHTML = markup;
  if (name) button.ariaLabel = name;
  button.addEventListener('click', press);
  return button;
}

/**
 * Fills the parts of `root`: `.bd-panel-progress`, `.bd-panel-body` and `.bd-panel-foot`, where there is one also
 * `.bd-panel-title` and the button `[data-close]`. `onStep` hears of each step, and −1 when the panel closes.
 */
export function panel(
  root: HTMLElement,
  opener: HTMLElement,
  items: readonly PanelItem[],
  onStep: (step: number) => void,
): Panel {
  const part = (name: string) => root.querySelector<HTMLElement>(`.bd-panel-${name}`);
  const [progress, body, foot] = [part('progress')!, part('body')!, part('foot')!];
  const title = part('title');
  const ownTitle = title?.innerHTML ?? '';
  let current = 0;

  const marks = items.map((_, i) =>
    newButton('bd-panel-mark', '<span></span>', () => control.go(i), `第 ${i + 1} 步`),
  );
  const count = document.createElement('span');
  count.className = 'bd-panel-step';
  progress.append(...marks, count);
  const by = (steps: number) => () => control.go(current + steps);
  const previous = newButton('bd-btn bd-btn-icon', icon('prev'), by(-1), '上一步');
  const next = newButton('bd-btn bd-panel-next', `下一步${icon('next')}`, by(1));
  foot.append(previous, next);

  const show = (shown: boolean) => {
    opener.ariaPressed = String(shown);
    if (root.hidden !== shown) return;
    root.hidden = !shown;
    roomChanged();
  };

  const control: Panel = {
    open(step = current) {
      PEN.panel = control;
      show(true);
      control.go(step);
    },
    close() {
      show(false);
      onStep(-1);
    },
    go(step, silent = false) {
      current = clamp(step, 0, items.length - 1);
      marks.forEach((mark, i) => {
        mark.classList.toggle('bd-done', i < current);
        mark.classList.toggle('bd-current', i === current);
      });
      count.textContent = `${current + 1} / ${items.length}`;
      const { title: name, html } = items[current];
      if (title) title.innerHTML = name ? tex(name) : ownTitle;
      body.innerHTML = !title && name ? `<h3 class="bd-panel-subtitle">${tex(name)}</h3>${html}` : html;
      previous.disabled = current === 0;
      next.disabled = current === items.length - 1;
      if (!silent) onStep(current);
    },
    step: () => (root.hidden ? -1 : current),
    reset() {
      control.go(0, true);
      control.close();
    },
  };

  const close = root.querySelector<HTMLElement>('[data-close]');
  if (close) {
    close.innerHTML = icon('close');
    close.ariaLabel = '收起';
    close.addEventListener('click', control.close);
  }
  opener.addEventListener('click', () => (root.hidden ? control.open() : control.close()));
  root.hidden = true;
  opener.ariaPressed = 'false';
  control.go(0, true);
  PEN.panel ??= control;
  bindPen();
  onReset(control.reset);
  return control;
}
