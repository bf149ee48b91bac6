/** A state's fields as they are at any time: copied values would freeze as they were at the start. */
export function live<T extends object>(state: T): Readonly<T> {
  const view = {} as T;
  for (const name of Object.keys(state) as (keyof T)[])
    Object.defineProperty(view, name, { get: () => state[name] });
  return view;
}
