/** Enters a record that is made when somebody first reads it, so that start-up pays for none of them. */
export function enter<T>(table: Record<string, T>, id: string, make: () => T): void {
  const put = (value: T) =>
    Object.defineProperty(table, id, { value, enumerable: true, configurable: true, writable: true });
  Object.defineProperty(table, id, {
    enumerable: true,
    configurable: true,
    get: () => {
      const value = make();
      put(value);
      return value;
    },
    set: put,
  });
}

/** A table of such records. Without a prototype, since ids also come from the address bar. */
export function lazyTable<T>(makers: Record<string, () => T>): Record<string, T> {
  const table: Record<string, T> = Object.create(null);
  for (const [id, make] of Object.entries(makers)) enter(table, id, make);
  return table;
}
