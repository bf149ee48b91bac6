/** Disclosure blocks that the user left open, so that a redrawn page shows them open again. */
const open = new Set<string>();

export const isLeftOpen = (key: string): boolean => open.has(key);

/** The attributes of a block that is remembered. */
export const foldAttributes = (key: string): string => `data-fold="${key}"${isLeftOpen(key) ? ' open' : ''}`;

/** Sees every block of the app: the event does not bubble, so it is caught on its way down. */
export function rememberFolds(): void {
  document.addEventListener(
    'toggle',
    ({ target }) => {
      const key = target instanceof HTMLDetailsElement && target.dataset.fold;
      if (!key) return;
      if (target.open) open.add(key);
      else open.delete(key);
    },
    true,
  );
}
