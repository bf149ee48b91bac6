/** One of the browser's databases, with a single table in it. */
interface Database {
  name: string;
  table: string;
  /** The field of its entries that they are also found by. */
  index?: string;
}

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Fails where the platform has no databases, or refuses. */
export async function withTable<T>(
  { name, table, index }: Database,
  mode: IDBTransactionMode,
  work: (table: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const opening = indexedDB.open(name, 1);
  opening.onupgradeneeded = () => {
    const made = opening.result.createObjectStore(table);
    if (index) made.createIndex(index, index);
  };
  const database = await settled(opening);
  try {
    return await settled(work(database.transaction(table, mode).objectStore(table)));
  } finally {
    database.close();
  }
}
