import { closeOverlay, openOverlay } from '../shell/overlay';

/** Windows that come by themselves, by their place in the stack of layers. Only their own buttons close them. */
const LAYERS = { share: 99950, notice: 99960, appUpdate: 99970, webUpdate: 99980 } as const;

/** A whiteboard or a question is on the projector: nobody in the class has to read what only the teacher is told. */
export const isClassOn = (): boolean => document.querySelector('#mdlBox, #tqCast') !== null;

export interface Modal {
  /** The element with this `data-part`. */
  part: (name: string) => HTMLElement;
  close: () => void;
}

export function openModal(
  layer: keyof typeof LAYERS,
  label: string,
  markup: string,
  id = `modal-${layer}`,
): Modal {
  const box = openOverlay({
    id,
    className: 'modal',
    label,
    markup: `<div class="card">${markup}</div>`,
    layer: LAYERS[layer],
    lasting: true,
    // A tap beside it may have been meant for the page, which was still there a moment ago.
    deaf: Number.POSITIVE_INFINITY,
    // The back key presses the last button, the way out that changes least; while that is locked, it does nothing.
    dismiss: () => {
      const out = [...box.querySelectorAll('button')].at(-1);
      if (!out?.hidden) out?.click();
    },
  });
  return {
    part: (name) => box.querySelector<HTMLElement>(`[data-part="${name}"]`)!,
    close: () => closeOverlay(id),
  };
}
