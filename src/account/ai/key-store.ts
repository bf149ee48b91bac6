import { withTable } from '../../base/database';

/**
 * The AI provider's key of a device without the app's server. It rests in the browser's database,
 * encrypted with a key that no script can read out; a platform without that facility keeps it in memory
 * for the run.
 */
const KEYS = { name: 'orvessa-keys', table: 'keys' };
const NAME = 'ai-provider';

interface Sealed {
  lock: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  text: ArrayBuffer;
}

let held = '';
export const providerKey = (): string => held;

export const hasKeyStore = (): boolean => Boolean(globalThis.crypto?.subtle && globalThis.indexedDB);

async function unseal(): Promise<string> {
  const sealed = await withTable<Sealed | undefined>(KEYS, 'readonly', (table) => table.get(NAME));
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
    await withTable(KEYS, 'readwrite', (table) => table.put({ lock, iv, text } satisfies Sealed, NAME));
    return (await unseal()) === key;
  } catch {
    return false;
  }
}
