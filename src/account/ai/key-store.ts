/**
 * The AI provider's key of a device without the app's server. It rests in the browser's database,
 * encrypted with a key that no script can read out; a platform without that facility keeps it in memory
 * for the run.
 */
const DATABASE = 'orvessa-keys';
const STORE = 'keys';
const NAME = 'ai-provider';

interface Sealed {
  lock: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  text: ArrayBuffer;
}

let held = '';
export const providerKey = (): string => held;

export const hasKeyStore = (): boolean => Boolean(globalThis.crypto?.subtle && globalThis.indexedDB);

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function withStore<T>(
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await settled(opening);
  try {
    return await settled(work(database.transaction(STORE, mode).objectStore(STORE)));
  } finally {
    database.close();
  }
}

async function unseal(): Promise<string> {
  const sealed = await withStore<Sealed | undefined>('readonly', (store) => store.get(NAME));
  if (!sealed) return '';
  const { lock, iv, text } = sealed;
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, lock, text));
}

/** Reads the key once, at the start: the configuration must be there without waiting. */
export async function loadProviderKey(): Promise<void> {
  if (!hasKeyStore()) return;
  const stored = await unseal().catch(() => '');
  held ||= stored;
}

/** Takes the key at once and stores it; answers whether it can be read back. */
export async function keepProviderKey(key: string): Promise<boolean> {
  held = key;
  if (!hasKeyStore()) return false;
  try {
    const lock = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, lock, new TextEncoder().encode(key));
    await withStore('readwrite', (store) => store.put({ lock, iv, text } satisfies Sealed, NAME));
    return (await unseal()) === key;
  } catch {
    return false;
  }
}
