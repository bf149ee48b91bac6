/** Disclosure blocks that the user left open, so that a redrawn page shows them open again. */
const DET_OPEN: Record<string, 1> = Object.create(null);

export const isLeftOpen = (key: string): boolean => key in DET_OPEN;

/** Its own key, else its summary; a block without a summary is not remembered. */
function detKeyOf(block: Element): string {
  const own = block.getAttribute('data-dk');
  if (own) return own;
  const summary = block.querySelector(':scope > summary');
  return summary ? `d:${summary.textContent.replace(/\s+/g, '').slice(0, 48)}` : '';
}

export function detRestore(root: ParentNode | null): void {
  for (const block of root?.querySelectorAll<HTMLDetailsElement>('details:not([open])') ?? [])
    if (DET_OPEN[detKeyOf(block)]) block.open = true;
}

/** Sees every block of the app: the event does not bubble, so it is caught on its way down. */
export function rememberFolds(): void {
  document.addEventListener(
    'toggle',
    ({ target }) => {
      if (!(target instanceof HTMLDetailsElement)) return;
      const key = detKeyOf(target);
      if (target.open && key) DET_OPEN[key] = 1;
      else delete DET_OPEN[key];
    },
    true,
  );
}
