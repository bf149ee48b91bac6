/**
 * Most content comes in packs: a book, all figures, the texts to search in. A pack is a classic script that
 * enters its tables as it arrives, since beside a page opened from `file:` nothing else may be read.
 */

import { addressOf } from './build';
import { PARTS } from './parts';
import { bringScript } from './script';

/** Those made of code: a shelf of sliders each, and the still figures. */
export const FIGURES = ['analysis1', 'analysis2', 'senior', 'stills'].map((name) => `figures/${name}`);

let all: readonly string[] = FIGURES;

/** Names the packs of the content. The build writes that list, and uses this file before it does: hence no import. */
export function listPacks(content: readonly string[]): void {
  all = [...content, ...FIGURES];
}

/** The packs that a name stands for: "books/ana" is all that lies in that folder, a part needs what it builds on. */
export function packsIn(name: string): string[] {
  if (PARTS[name]) return [...PARTS[name], name];
  const inside = all.filter((pack) => pack.startsWith(`${name}/`));
  return inside.length ? inside : [name];
}

type Entries = Record<string, unknown>;

const tables = new Map<string, Entries>();
const here = new Set<string>();
const coming = new Map<string, Promise<void>>();

/** A table that packs fill. Without a prototype, since ids also come from the address bar. */
export function packTable<T>(name: string): Record<string, T> {
  const table = tables.get(name) ?? (Object.create(null) as Entries);
  tables.set(name, table);
  return table as Record<string, T>;
}

/** What an arriving pack calls: its entries by the name of their table. */
export function enterPack(pack: string, parts: Record<string, object>): void {
  for (const [name, entries] of Object.entries(parts)) Object.assign(packTable(name), entries);
  here.add(pack);
}

export const areHere = (names: readonly string[]): boolean =>
  names.flatMap(packsIn).every((name) => here.has(name));

/** A part of the app that is still to come: the wanted one first, then what brings the most. */
export const partToCome = (wanted = 'practice'): string | undefined =>
  [wanted, 'practice', 'english'].find((name) => !here.has(name));

/**
 * Fetches the packs that are not here yet; nothing to wait for when all are. A promise that fails leaves the
 * way free for another try.
 */
export function bring(names: readonly string[]): Promise<void> | undefined {
  const missing = names.flatMap(packsIn).filter((name) => !here.has(name));
  return missing.length ? Promise.all(missing.map(fetchOnce)).then(() => undefined) : undefined;
}

function fetchOnce(name: string): Promise<void> {
  const known = coming.get(name);
  if (known) return known;
  const fetching = fetchPack(name).finally(() => coming.delete(name));
  coming.set(name, fetching);
  return fetching;
}

/** For a line that accepts the request and never answers. What arrives later still counts. */
const LONGEST_WAIT = 30_000;

function fetchPack(name: string): Promise<void> {
  Object.assign(globalThis, { enterPack });
  const late = new Promise<never>((_, fail) => setTimeout(fail, LONGEST_WAIT));
  // The parts run in the order in which they were asked for.
  return Promise.race([bringScript(addressOf(`${name}.js`), () => here.has(name), !PARTS[name]), late]);
}
