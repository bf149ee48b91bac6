import { isLearningKey } from './keys';
import type { Store } from './store';

/**
 * A device that several accounts use has the records of the one at work in their usual places. Those of the others
 * lie beside them under the account's name, until it signs in again.
 */
const PUT_AWAY = 'jv_kept:';
const placeOf = (account: string) => `${PUT_AWAY}${encodeURIComponent(account)}/`;

/** The text goes before it comes: a full device has no room for it twice. */
function move(store: Store, from: string, to: string): void {
  const text = store.read(from);
  if (text === null) return;
  store.remove(from);
  if (!store.write(to, text)) store.write(from, text);
}

/** The stage and the book at which each of them was: an account that is new here begins at those of the last one. */
const PLACE = ['jv_stage', 'jv_uni_book', 'jv_uni_books_left'];

/** What the AI has written for each of them, and what a class is at: it follows no account to other devices. */
const OWN = ['jv_design_unkept_v1', 'qj:en:ai:v1', 'jv_cast'];
const isOwn = (key: string) => isLearningKey(key) || OWN.includes(key);

function copy(store: Store, from: string, to: string): void {
  const text = store.read(from);
  if (text !== null) store.write(to, text);
}

const keptKeys = (store: Store, account: string): string[] =>
  store.keys().filter((name) => name.startsWith(placeOf(account)));

export function putAway(store: Store, account: string): void {
  for (const key of store.keys().filter(isOwn)) move(store, key, placeOf(account) + key);
  for (const key of PLACE) copy(store, key, placeOf(account) + key);
}

/** Answers which keys the account has again. What lies in a place already stays there: it belongs to nobody else. */
export function bringBack(store: Store, account: string): Set<string> {
  for (const key of PLACE) {
    copy(store, placeOf(account) + key, key);
    store.remove(placeOf(account) + key);
  }
  const keys = keptKeys(store, account).map((name) => name.slice(placeOf(account).length));
  const free = keys.filter((key) => store.read(key) === null);
  for (const key of free) move(store, placeOf(account) + key, key);
  return new Set(free);
}

export function throwAway(store: Store, account: string): void {
  for (const name of keptKeys(store, account)) store.remove(name);
}
