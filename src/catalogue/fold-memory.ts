/** Disclosure blocks that the user left open, so that a redrawn page shows them open again. */
const open = new Set<string>();

export const isLeftOpen = (key: string): boolean => open.has(key);

/** The attributes of a block that is remembered. */
export const foldAttributes = (key: string): string => `data-dk="${key}"${isLeftOpen(key) ? ' open' : ''}`;

/**
 * Sees every block of the app by its attribute: the event `toggle` is a task of its own, and a page redrawn
 * before it has run would close the block again.
 */
export function rememberFolds(): void {
  const observer = new MutationObserver((changes) => {
    for (const { target } of changes) {
      const key = target instanceof HTMLDetailsElement && target.dataset.dk;
      if (!key) continue;
      if (target.open) open.add(key);
      else open.delete(key);
    }
  });
  observer.observe(document, { subtree: true, attributeFilter: ['open'] });
}
