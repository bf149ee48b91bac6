/**
 * Whoever comes back to a whiteboard page finds it as it was left. Its frame has no storage, so the app keeps what the
 * page tells it, and hands that back as the frame's name. `about` is what a later view shows: questions asked from there
 * begin with it. The message waits until all is drawn: from the midst of it, it would hold up the first figure.
 */
export const tellVisit = (state: object, about: readonly string[]): void =>
  queueMicrotask(() => parent.postMessage({ visit: JSON.stringify(state), about }, '*'));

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

/**
 * Who comes from a theorem finds the view that shows it. The app names the theorem and the section that speaks of it,
 * each view its title and whatever else it is about. Where none is called so, it is the first view whose conclusions
 * name it, else the first.
 */
export function viewAbout(
  shown: readonly (readonly [title: string, ...about: string[]])[],
  saidIn: (view: number) => string = () => '',
): number {
  try {
    const { about = [] } = JSON.parse(window.name || '{}') as { about?: string[] };
    // 等腰三角形的性质 is about the 等腰三角形 rather than any 三角形.
    const found = about.map((name) => {
      const shared = shown.map(([title, ...about]) =>
        title.includes(name)
          ? name.length
          : Math.max(...[title, ...about].map((what) => (name.includes(what) ? what.length : 0))),
      );
      const most = Math.max(...shared);
      return most ? shared.indexOf(most) : -1;
    });
    const named = about.map((name) => shown.findIndex((_, view) => saidIn(view).includes(name)));
    return [...found, ...named].find((view) => view >= 0) ?? 0;
  } catch {
    return 0;
  }
}
