/**
 * Whoever comes back to a whiteboard page finds it as it was left. Its frame has no storage, so the app keeps what the
 * page tells it, and hands that back as the frame's name; for who comes from a theorem, it names the view that shows it.
 * The message waits until all is drawn: from the midst of it, it would hold up the first figure.
 */
export const tellVisit = (state: object): void =>
  queueMicrotask(() => parent.postMessage({ visit: JSON.stringify(state) }, '*'));

/** The frame has the keyboard: the app hears from it that somebody wants to leave. */
export const tellEscape = (): void => parent.postMessage({ escape: true }, '*');

/** What was left of the same page; nothing for a first visit. */
export function lastVisit<S extends object>(state: S): Partial<S> | undefined {
  try {
    const values = Object.entries(JSON.parse(window.name || '{}') as S);
    if (!values.some(([key]) => key === 'view')) return;
    const known = values.filter(([key, value]) => typeof value === typeof state[key as keyof S]);
    return Object.fromEntries(known) as Partial<S>;
  } catch {
    return undefined;
  }
}
