import { keepFocus } from '../shell/overlay';

/** Dialogs that only their own buttons close, by their place in the stack of layers. */
const LAYERS = { notice: 99960, appUpdate: 99970, webUpdate: 99980 } as const;

export interface Modal {
  box: HTMLElement;
  /** The element with this `data-part`. */
  part: (name: string) => HTMLElement;
  close: () => void;
}

export function openModal(layer: keyof typeof LAYERS, label: string, markup: string): Modal {
  const before = document.activeElement;
  const box = document.createElement('div');
  box.className = 'modal';
  box.style.zIndex = String(LAYERS[layer]);
  box.innerHTML = `<div class="card" role="dialog" aria-modal="true" tabindex="-1">${markup}</div>`;
  const card = box.firstElementChild as HTMLElement;
  card.setAttribute('aria-label', label);
  card.addEventListener('keydown', (event) => {
    if (event.key === 'Tab') keepFocus(event, card);
  });
  document.body.append(box);
  // A whiteboard in full screen hides the dialog until it ends, and keeps the presenter's keys meanwhile.
  if (!document.fullscreenElement) card.focus({ preventScroll: true });
  return {
    box,
    part: (name) => box.querySelector<HTMLElement>(`[data-part="${name}"]`)!,
    close: () => {
      box.remove();
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    },
  };
}
