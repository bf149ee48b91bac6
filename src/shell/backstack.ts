import { quietly } from '../base/quietly';
import { asList, asMap } from '../base/shape';
import { readTab, writeTab } from '../base/tab-memory';
import { type Call, isOpener } from './act';
import { callLater } from './awaited';
import { closeWithPage, laidOver } from './overlay';

/** How a page was reached: its header names it, and its way back leads there. */
export interface Origin {
  h: string;
  l: string;
}

/** A page is shown for the learner's own stage and book, unless others were lent to it. */
interface Luggage {
  stage?: string | undefined;
  book?: string | undefined;
  from?: Origin;
}

interface Visit extends Luggage {
  hash: string;
  /** The visit that back leads to; a number without one ends the way. */
  before: number;
  /** As it was left: what opens again what lay over it, which view it showed, and how far that was scrolled. */
  over?: Call[];
  view?: string | undefined;
  top?: number;
}

/**
 * Each entry of the browser's history holds its number, and here is what else is known of it. Numbers rise by one from
 * entry to entry, so their difference says how far to go.
 */
let visits: Record<number, Visit> = {};
/** The one on screen, and the one that the browser is on its way back to. */
let now = 0;
let going: number | undefined;
/** What the next one is given along. */
let coming: Luggage & { before?: number } = {};
/** Who comes back to a page finds it as she left it; once it is on screen, she is `here`. */
let arrival: 'new' | 'back' | 'here' = 'here';

const LIMIT = 60;
const WAY = 'jv_way';

export const currentHash = (): string => location.hash || '#/home';
/** Nothing for an entry that is still to be recorded. */
const entry = (): number | undefined => (typeof history.state === 'number' ? history.state : undefined);
/** A link has just been followed, and the router hasn't heard of it yet. */
export const isOnTheWay = (): boolean => entry() === undefined;
export const isGoingBack = (): boolean => going !== undefined;
export const cameBy = (): typeof arrival => arrival;
/** The page of the address is on screen, and stays there. */
export const isHere = (): boolean =>
  arrival === 'here' && visits[now]?.hash === currentHash() && !isGoingBack();

/** How somebody left the page that she is coming back to. */
export const leftAs = (): Visit | undefined => (arrival === 'back' ? visits[now] : undefined);

export const origin = (): Origin | undefined => visits[now]?.from;
export const lentStage = (): string | undefined => coming.stage ?? visits[now]?.stage;
export const lentBook = (): string | undefined => coming.book ?? visits[now]?.book;

/** The next page is shown for these, and so is what it leads to. Every way back from there finds her own again. */
export function lend(stage: string, book?: string): void {
  Object.assign(coming, { stage, book });
}

/** The next page says where it was reached from. */
export function comingFrom(from: Origin): void {
  coming.from = from;
}

/** Where the learner chooses for herself, everything follows her own stage. */
const OWN = /^#\/(home|chapter|teach|me|find|bank|pubbank)\b/;

/** The page on screen stays as it is while her own stage changes, unless it follows that. */
export function keepStage(stage: string): void {
  const visit = visits[now];
  if (visit && !OWN.test(visit.hash)) visit.stage = stage;
}

/** She has chosen one herself. */
export function endLoan(of: 'stage' | 'book'): void {
  for (const luggage of [coming, visits[now]]) if (luggage) luggage[of] = undefined;
}

/** The pages that the user has come by, the latest first: back leads to them, not merely to a page's fixed parent. */
function way(): number[] {
  const numbers: number[] = [];
  for (let n = going ?? now; visits[n]; n = visits[n]!.before) numbers.push(n);
  return numbers;
}

/** A new entry cuts off those that lay ahead. Of the old ones stay those on the way, and what the browser still has. */
function enter(number: number, visit: Visit): void {
  visits[number] = visit;
  [now, going] = [number, undefined];
  const kept = new Set(way().slice(0, LIMIT));
  for (const n of Object.keys(visits).map(Number))
    if (n > number || (n <= number - LIMIT && !kept.has(n))) delete visits[n];
}

/** Records the hash that the router is about to draw, with what was given along. */
export function jvhRec(): void {
  const hash = currentHash();
  const number = entry() ?? -1;
  const isKnown = visits[number]?.hash === hash;
  if (!isKnown || number !== now || coming.from) {
    note(closeWithPage());
    if (isKnown && number !== now) [now, arrival] = [number, 'back'];
    else begin(hash);
  }
  const { stage, book, from } = coming;
  if (stage) Object.assign(visits[now]!, { stage, book });
  if (from) visits[now]!.from = from;
  coming = {};
  if (going === now) going = undefined;
  // In Safari this holds for one entry, and that of a link begins without it.
  history.scrollRestoration = 'manual';
  store();
}

/** Who returns to the page before by its address goes on with that visit. */
function begin(hash: string): void {
  const number = entry();
  // An entry whose address has led on to this one keeps its place.
  const hasLedOn = number !== undefined && visits[number]?.hash !== hash;
  const before = hasLedOn ? (visits[number]?.before ?? 0) : (coming.before ?? now);
  const isThere = (n = 0) => visits[n]?.hash === hash;
  const known = going ?? (coming.from ? undefined : [before, visits[before]?.before].find(isThere));
  const { stage, book }: Luggage = (!OWN.test(hash) && visits[before]) || {};
  arrival = going === undefined ? 'new' : 'back';
  enter(
    hasLedOn ? number : now + 1,
    known === undefined ? { hash, before, stage, book } : { ...visits[known]! },
  );
  // The same page, come to from what lay over it, has had no entry yet.
  if (number === undefined || hasLedOn) history.replaceState(now, '');
  else history.pushState(now, '');
}

/** The page is on screen: what lay over it comes back. */
export function settle(): void {
  const over = arrival === 'back' ? visits[now]?.over : undefined;
  arrival = 'here';
  for (const call of over ?? []) quietly(() => callLater(...call));
}

const isText = (value: unknown): boolean => typeof value === 'string';

function isVisit(number: number, visit: Record<string, unknown>): boolean {
  const { hash, before, stage = '', book = '', from = { h: '', l: '' }, over } = visit;
  const { h, l } = asMap(from);
  return [hash, stage, book, h, l].every(isText) && Number(before) < number && asList(over).every(isOpener);
}

export function recallWay(): void {
  const stored = asMap(quietly(() => JSON.parse(readTab(WAY) ?? '{}')));
  for (const [n, visit] of Object.entries(stored))
    if (isVisit(Number(n), asMap(visit))) visits[Number(n)] = visit as Visit;
  // Another start begins another way, beyond a gap.
  now = Math.max(0, ...Object.keys(visits).map(Number)) + 1;
}

const store = () => writeTab(WAY, JSON.stringify(visits));

/** Of a page that has not come yet, what is known from the last time holds. */
function note(over: Call[]): void {
  const visit = visits[now];
  if (!visit || arrival !== 'here') return;
  const view = document.querySelector<HTMLElement>('.page.on')?.dataset.of;
  const left = { view, top: Math.round(scrollY) };
  Object.assign(visit, { over, ...left });
  // The entry below what has lain over the page is the same visit.
  if (isOneVisit(now, now - 1)) Object.assign(visits[now - 1]!, left);
}

/** A phone that runs short of memory drops the page, not the way. */
export function keepWay(): void {
  note(laidOver());
  store();
}

/** The way ends with the session: it may hold what only one account should see. */
export function endWay(): void {
  [visits, going] = [{}, undefined];
  store();
}

/** How long (ms) a step may take: one that never comes must not hold up the next. */
const PATIENCE = 1000;

/** One step at a time: whoever presses back twice goes on from where the first one leads. */
function step(to: number): void {
  if (going === undefined) history.go(to - (entry() ?? now));
  going = to;
  setTimeout(() => {
    if (going === to) going = undefined;
  }, PATIENCE);
}

/** Browsers remember fewer entries than the way may have: where theirs ends, the address is set. */
function travel(to: number): void {
  const last = Math.max(...Object.keys(visits).map(Number));
  if (last - to < history.length) step(to);
  else {
    going = to;
    location.hash = visits[to]!.hash;
  }
}

/** One step back; the fallback is for a way that ends here. */
export function jvBack(fallback?: string): boolean {
  const [, before] = way();
  if (before !== undefined) travel(before);
  else if (fallback === undefined) return false;
  else backTo(fallback);
  return true;
}

/** Back to a page that she has come by, past all that she has opened since; another one takes this one's place. */
export function backTo(hash: string): void {
  const known = way().find((n, i) => i && visits[n]!.hash === hash);
  if (known !== undefined) travel(known);
  else {
    coming.before = visits[now]?.before ?? 0;
    location.hash = hash;
  }
}

/** Leads on from an address that has nothing to show: neither the way nor the browser's history keeps it. */
export function redirect(hash: string): void {
  const { state } = history;
  location.replace(hash);
  history.replaceState(state, '');
}

/** Goes on from a page that was only passed through: no way back leads to it. */
export function replacePage(hash: string): void {
  const { before = 0 } = visits[now] ?? {};
  if (visits[before]?.hash === hash) travel(before);
  else if (isOneVisit(now, now - 1)) {
    now--;
    addEventListener('popstate', () => redirect(hash), { once: true });
    history.back();
  } else redirect(hash);
}

const isOneVisit = (n: number, m: number): boolean =>
  visits[n]?.hash === visits[m]?.hash && visits[n]?.before === visits[m]?.before;

/** What opens over a page, or within it, has an entry of its own: the browser's back button steps down from it. */
export function lay(): void {
  const visit = visits[now];
  if (entry() !== now || !visit || isOneVisit(now, now - 1)) return;
  enter(now + 1, { ...visit });
  history.pushState(now, '');
}

/** Between two entries of the same address the browser raises no event that the router hears. */
export function hearStep(closeTop: () => boolean): void {
  const number = entry();
  if (number === undefined) return;
  if (going !== undefined && going !== number) {
    history.go(going - number);
    return;
  }
  going = undefined;
  if (number === now || visits[now]?.hash !== currentHash()) return;
  const isBack = number < now;
  if (!isOneVisit(number, now)) dispatchEvent(new HashChangeEvent('hashchange'));
  else if (isBack && closeTop()) {
    step(now);
  } else {
    now = number;
    history.go(isBack ? -1 : 1);
  }
}

/** The addresses of the way, the oldest first. */
export function jvh(): string[] {
  const hashes = way().map((n) => visits[n]!.hash);
  return hashes.filter((hash, i) => hash !== hashes[i + 1]).reverse();
}
