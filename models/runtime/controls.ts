/** The control row: reset, view switch, step buttons, and the keys of a presenter remote. */
import { ARROW_KEYS, isTyping } from './frame';
import { icon } from './icons';
import { clamp } from './layout';
import { tex } from './text';
import { tellEscape } from './visit';

const RESETS: (() => void)[] = [];

/** Adds what a component has to do when the page is reset. */
export function onReset(action: () => void): void {
  RESETS.push(action);
}

export function resetButton(button: HTMLElement, reset?: () => void): void {
  button.classList.add('bd-reset');
  button.innerHTML = `${icon('reset')}重置`;
  button.addEventListener('click', () => {
    for (const action of RESETS) action();
    for (const input of document.querySelectorAll<HTMLInputElement>('input[type=range]')) {
      input.value = input.defaultValue;
    }
    reset?.();
  });
}

/** Shows which button of a row is on. */
export function check(row: HTMLElement, index: number): void {
  row.querySelectorAll('button').forEach((button, i) => {
    button.ariaChecked = String(i === index);
  });
}

const onPress = (row: HTMLElement, press: (index: number) => void) => {
  const buttons = [...row.querySelectorAll('button')];
  buttons.forEach((button, i) => {
    button.onclick = ({ detail }) => {
      // After a click with the mouse, the arrow keys lead on through the steps.
      if (detail) button.blur();
      press(i);
    };
    button.onkeydown = (event) => {
      const way = ARROW_KEYS[event.key];
      if (!way) return;
      event.preventDefault();
      const next = buttons.at((i + way[0] + way[1]) % buttons.length)!;
      next.focus();
      next.click();
    };
  });
};

/** Binds a row of buttons of which one is on; returns the function that selects one from code. */
export function toggles(row: HTMLElement, onChange: (index: number) => void): (index: number) => void {
  const select = (index: number) => {
    check(row, index);
    onChange(index);
  };
  onPress(row, select);
  onReset(() => check(row, 0));
  return select;
}

/** Writes the buttons below a figure of which one is on. */
export function showChoices(
  row: HTMLElement,
  labels: readonly string[],
  pick: (index: number) => void,
): void {
  row.hidden = !labels.length;
  if (row.childElementCount === labels.length) return;
  row.innerHTML = labels.map((label) => `<button type="button" role="radio">${tex(label)}</button>`).join('');
  onPress(row, pick);
}

export interface StepItem {
  hint?: string;
}

export interface StepControl {
  go(index: number, silent?: boolean): void;
  /** Below zero while something that is no step yet is on show. */
  step(): number;
  /** What is on show has a sentence of its own; it may come before the first step. */
  begin(sentence: string, before: boolean): void;
  /** Writes another sentence in the place of the one that belongs to what is on show, or that one again. */
  say(sentence?: string): void;
  set(items: StepItem[]): void;
  open(): void;
  close(): void;
  reset(): void;
}

/** A step's sentence behind its number. */
export const countedStep = (step: number, steps: number, sentence: string) =>
  `<span class="bd-step-count">${step + 1} / ${steps}</span>${tex(sentence)}`;

/** The previous and next buttons and the sentence of the current step. */
export function stepper(
  prev: HTMLButtonElement,
  next: HTMLButtonElement,
  hint: HTMLElement,
  items: StepItem[],
  onStep: (index: number) => void,
): StepControl {
  let current = 0;
  let said: string | null = null;
  let begun = '';
  prev.innerHTML = icon('prev');
  prev.ariaLabel = '上一步';
  next.innerHTML = `下一步${icon('next')}`;
  hint.classList.add('bd-hint-step');

  const control: StepControl = {
    go(index, silent = false) {
      const last = Math.max(0, items.length - 1);
      const step = clamp(index, 0, last);
      if (step !== index && step === current) return;
      current = step;
      said = null;
      begun = '';
      control.say();
      prev.disabled = step === 0;
      next.disabled = step === last;
      if (!silent) onStep(step);
    },
    step: () => current,
    begin(sentence, before) {
      if (before) current = -1;
      begun = sentence;
      control.say();
    },
    say(sentence = begun || items[current]?.hint || '') {
      if (sentence === said) return;
      said = sentence;
      hint.innerHTML =
        begun && sentence === begun
          ? tex(sentence)
          : countedStep(Math.max(0, current), items.length, sentence);
    },
    set(list) {
      items = list;
      current = 0;
      control.go(0);
    },
    open: () => control.go(0),
    close: tellEscape,
    reset: () => control.go(0, true),
  };

  // At the end of the way, the keyboard goes to the other button.
  prev.onclick = () => {
    control.go(current - 1);
    if (prev.disabled) next.focus();
  };
  next.onclick = () => {
    control.go(current + 1);
    if (next.disabled) prev.focus();
  };
  control.go(0, true);
  PEN.panel ??= control;
  bindPen();
  onReset(control.reset);
  return control;
}

/** What a presenter remote drives: the steps, and a running demonstration if there is one. */
export const PEN = {
  panel: null as Pick<StepControl, 'step' | 'go' | 'open' | 'close'> | null,
  player: null as { toggle(): void } | null,
  bound: false,
};

export function bindPen(): void {
  if (PEN.bound) return;
  PEN.bound = true;
  keys({
    next: () => {
      const { panel } = PEN;
      if (!panel) return;
      if (panel.step() < 0) panel.open();
      else panel.go(panel.step() + 1);
    },
    prev: () => {
      const { panel } = PEN;
      if (panel && panel.step() > 0) panel.go(panel.step() - 1);
    },
    space: () => PEN.player?.toggle(),
    escape: () => PEN.panel?.close(),
  });
}

const KEY_ACTIONS: Record<string, string> = {
  ArrowRight: 'next',
  PageDown: 'next',
  ArrowLeft: 'prev',
  PageUp: 'prev',
  ' ': 'space',
  Escape: 'escape',
};

export function keys(actions: Record<string, () => void>): void {
  addEventListener('keydown', (event) => {
    if (event.defaultPrevented || isTyping(event)) return;
    const action = actions[KEY_ACTIONS[event.key]];
    if (!action) return;
    action();
    // Where nothing plays, Space presses the button that has the keyboard.
    if (event.key !== ' ' || PEN.player) event.preventDefault();
  });
}
