/**
 * Whoever comes back to a whiteboard page finds it as it was left. Its frame has no storage, so the app keeps what the
 * page tells it, and hands that back as the frame's name.
 */
export const tellVisit = (state: object): void => parent.postMessage({ visit: JSON.stringify(state) }, '*');

/** What was left of the same page; nothing for a first visit. */
export function lastVisit<S extends object>(state: S): Partial<S> | undefined {
  try {
    const values = Object.entries(JSON.parse(window.name) as S);
    const known = values.filter(([key, value]) => typeof value === typeof state[key as keyof S]);
    return Object.fromEntries(known) as Partial<S>;
  } catch {
    return undefined;
  }
}
