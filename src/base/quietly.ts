/**
 * Runs work whose failure must stop nothing else; such work answers nothing. What fails while the app starts costs a
 * tenth of a second on a phone, for the browser reads the whole script again to say where.
 */
export function quietly<T>(work: () => T): T | undefined {
  try {
    return work();
  } catch {
    return undefined;
  }
}
