import { readdirSync } from 'node:fs';
import { vi } from 'vitest';
import { enterPack } from '../base/packs';

const PACKS = '../../generated/packs/books';

/** The content of all books, for tests that ask about every lecture. */
export async function bringBooks(): Promise<void> {
  vi.stubGlobal('enterPack', enterPack);
  const names = readdirSync(new URL(PACKS, import.meta.url), { recursive: true, encoding: 'utf8' });
  for (const name of names) if (name.endsWith('.js')) await import(`${PACKS}/${name}`);
}
