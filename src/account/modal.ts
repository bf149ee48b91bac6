import { closeOverlay, openOverlay } from '../shell/overlay';

/** Dialogs that only their own buttons close, by their place in the stack of layers. */
const LAYERS = { share: 99950, notice: 99960, appUpdate: 99970, webUpdate: 99980 } as const;

export interface Modal {
  /** The element with this `data-part`. */
  part: (name: string) => HTMLElement;
  close: () => void;
}

export function openModal(layer: keyof typeof LAYERS, label: string, markup: string): Modal {
  const id = `modal-${layer}`;
  const box = openOverlay({
    id,
    className: 'modal',
    label,
    markup: `<div class="card">${markup}</div>`,
    lasting: true,
    dismiss: null,
  });
  box.style.zIndex = String(LAYERS[layer]);
  return {
    part: (name) => box.querySelector<HTMLElement>(`[data-part="${name}"]`)!,
    close: () => closeOverlay(id),
  };
}
