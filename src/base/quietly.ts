/** Runs work whose failure must stop nothing else; such work answers nothing. */
export function quietly<T>(work: () => T): T | undefined {
  try {
    return work();
  } catch {
    return undefined;
  }
}
