/** Disclosure blocks that the user opened or closed, so that a redrawn page shows them so again. */
const left = new Map<string, boolean>();

export const isLeftOpen = (key: string, atFirst = false): boolean => left.get(key) ?? atFirst;

/** The attributes of a block that is remembered. */
export const foldAttributes = (key: string, isOpen = isLeftOpen(key)): string =>
  `data-dk="${key}"${isOpen ? ' open' : ''}`;

/**
 * Sees every block of the app by its attribute: the event `toggle` is a task of its own, and a page redrawn
 * before it has run would close the block again.
 */
export function rememberFolds(): void {
  const observer = new MutationObserver((changes) => {
    for (const { target } of changes) {
      const key = target instanceof HTMLDetailsElement && target.dataset.dk;
      if (key) left.set(key, target.open);
    }
  });
  observer.observe(document, { subtree: true, attributeFilter: ['open'] });
}
