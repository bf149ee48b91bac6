import { quietly } from '../base/quietly';
import { asMaps } from '../base/shape';
import { readTab, writeTab } from '../base/tab-memory';
import type { Call } from './act';
import { callLater } from './awaited';
import { closeMenus, hasOpenMenu } from './menu';
import { closeWithPage, dismissTop, isDismissible, laidOver, watchOverlays } from './overlay';

/** How a page was reached: its header names it, and its way back leads there. */
export interface Origin {
  h: string;
  l: string;
  /** Opens again on return what lay over that page. */
  reopen?: Call;
}

/** A page is shown for the learner's own stage and book, unless others were lent to it. */
interface Luggage {
  stage?: string | undefined;
  book?: string | undefined;
  from?: Origin;
}

interface Visit extends Luggage {
  hash: string;
  /** How far it was scrolled when it was left, and what it then showed. */
  offset?: number;
  of?: string | undefined;
  /** What opens again what lay over it when the phone dropped it. */
  over?: Call[];
}

/** The pages that the user has come by, oldest first: back leads to them, not merely to a page's fixed parent. */
let visited: Visit[] = [];
const LIMIT = 60;
/** Those that were left by a step back, the latest last: the browser's forward button leads there. */
let ahead: Visit[] = [];
/** Set while a step back is on its way: the arrival is a return, not a new page. */
let returning = false;
/** What the next page is given along. */
let coming: Luggage = {};

export const currentHash = (): string => location.hash || '#/home';
const top = () => visited.at(-1)?.hash;

export const origin = (): Origin | undefined => visited.at(-1)?.from;
export const lentStage = (): string | undefined => coming.stage ?? visited.at(-1)?.stage;
export const lentBook = (): string | undefined => coming.book ?? visited.at(-1)?.book;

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

let hasComeBack = false;

/** Whoever comes back to a page finds it scrolled so far; a new visit begins at the top, and so does another book. */
export function offsetLeft(of?: string): number | undefined {
  const visit = visited.at(-1);
  return hasComeBack && visit?.of === of ? visit?.offset : undefined;
}

const placeNow = (): Pick<Visit, 'offset' | 'of'> => ({
  offset: window.scrollY,
  of: document.querySelector<HTMLElement>('.page.on')?.dataset.of,
});

function push(hash: string): void {
  const left = visited.at(-1);
  if (left) Object.assign(left, placeNow());
  const { stage, book }: Luggage = (!OWN.test(hash) && visited.at(-1)) || {};
  visited.push({ hash, stage, book });
  if (visited.length > LIMIT) visited.shift();
}

/** The page on screen stays as it is while her own stage changes, unless it follows that. */
export function keepStage(stage: string): void {
  const visit = visited.at(-1);
  if (visit && !OWN.test(visit.hash)) visit.stage = stage;
}

/** She has chosen one herself. */
export function endLoan(of: 'stage' | 'book'): void {
  coming[of] = undefined;
  const visit = visited.at(-1);
  if (visit) visit[of] = undefined;
}

const closeTop = () => closeMenus() || dismissTop();

let closeView: (hash: string) => boolean = () => false;
let mayHoldView: (hash: string) => boolean = () => false;

/** A page may hold views of its own, such as an open paper: back closes them first, like the page's own arrow. */
export function closesViewOnBack(close: typeof closeView, mayHold: typeof mayHoldView): void {
  closeView = close;
  mayHoldView = mayHold;
}

/** What each entry of the browser's history notes once it was shown: the address of the entry before it. */
interface Shown {
  before: string;
  /** It is there for what lies over the tab's first page or is open in it: back would have left the app. */
  isGround?: true;
}
const shown = (): Shown | null => history.state;
/** The address on screen; that before it, when the next one takes its place. */
let last = '';
let replaced: string | undefined;
/** The app itself takes the browser back. */
let goingBack = false;
export const isGoingBack = (): boolean => goingBack;

/** Whether the browser has gone to an entry of its history: only those that were shown have a note. */
function isRevisit(): boolean {
  const revisit = Boolean(shown());
  if (!revisit) history.replaceState({ before: replaced ?? last } satisfies Shown, '');
  replaced = undefined;
  last = currentHash();
  return revisit;
}

/**
 * The browser's back button, like the phone's, first closes what lies over the page or is open in it.
 * Every other change of the address takes the page's dialogs with it.
 */
function settleDialogs(event: HashChangeEvent): void {
  const isPressed = !goingBack;
  goingBack = false;
  const { hash } = new URL(event.oldURL);
  const stay = () => {
    event.stopImmediatePropagation();
    history.pushState({ before: currentHash() } satisfies Shown, '', event.oldURL);
  };
  if (!isPressed || !shown()) closeWithPage();
  else if (hasOpenMenu() || isDismissible()) {
    // What is closed may draw its page anew: that needs its own address.
    stay();
    closeTop();
  } else if (closeView(hash) || wentNowhere(hash)) stay();
  else closeWithPage();
}

function layGround(): void {
  const entry = shown();
  if (entry?.before === '' && !entry.isGround)
    history.pushState({ before: '', isGround: true } satisfies Shown, '');
}

/** Back over the ground: the address stays the same. */
function leaveGround(): void {
  if (goingBack || currentHash() !== last || shown()?.before !== '' || shown()?.isGround) return;
  if (closeTop() || closeView(currentHash())) layGround();
  else history.back();
}

/** What lay over a page may have led to a place on that very page: the browser's history knows nothing of it. */
function wentNowhere(hash: string): boolean {
  const isSame = visited.at(-1)?.from?.reopen !== undefined && visited.at(-2)?.hash === hash;
  if (isSame) {
    leave();
    openAgain();
  }
  return isSame;
}

/** Takes the browser's own history back too, where it has come the same way, or its button would lead forth again. */
function turnTo(hash: string): void {
  returning = true;
  if (shown()?.before === hash) {
    goingBack = true;
    history.back();
  } else location.hash = hash;
}

/** The pages come by, for as long as the tab lives: a phone that runs short of memory drops the page, not the way. */
const WAY = 'jv_way';
/** The first page is on its way, and was dropped before. */
let isTakenUp = false;

function recallWay(): void {
  const kept = asMaps(quietly(() => JSON.parse(readTab(WAY) ?? '[]'))) as unknown as Visit[];
  const here = kept.map(({ hash }) => hash).lastIndexOf(currentHash());
  // Back from a page that was dropped, the one before it is a new document, too.
  if (here < 0 || (here < kept.length - 1 && !shown())) return;
  const reopen = kept[here + 1]?.from?.reopen;
  if (reopen) kept[here]!.over = [reopen];
  visited = kept.slice(0, here + 1);
  isTakenUp = true;
}

const store = (visits: readonly Visit[]) => writeTab(WAY, JSON.stringify(visits));

export function keepWay(): void {
  const now = { ...placeNow(), over: laidOver() };
  store(visited.map((visit, i) => (i < visited.length - 1 ? visit : { ...visit, ...now })));
}

/** What lay over the dropped page comes back before it is drawn, if its part of the app is here; else after that. */
function takeUp(isReady = ([name]: Call) => name in globalThis): void {
  const visit = visited.at(-1);
  if (!visit?.over) return;
  const { over } = visit;
  visit.over = over.filter((call) => !isReady(call));
  for (const call of over.filter(isReady)) callLater(...call);
}

/** The first page is on screen: from now on it may be dropped. */
export function watchWay(): void {
  if (isTakenUp) takeUp(() => true);
  isTakenUp = false;
  addEventListener('pagehide', keepWay);
  document.addEventListener('visibilitychange', keepWay);
}

/** Before the router hears of the new address. */
export function watchAddress(): void {
  recallWay();
  window.addEventListener('hashchange', settleDialogs);
  window.addEventListener('popstate', leaveGround);
  watchOverlays(layGround);
  window.addEventListener('click', () => {
    if (mayHoldView(currentHash()) || hasOpenMenu()) layGround();
  });
}

/** Records the hash that the router is about to draw, with what was given along. */
export function jvhRec(): void {
  record();
  const { stage, book, from } = coming;
  coming = {};
  const visit = visited.at(-1)!;
  if (stage) Object.assign(visit, { stage, book });
  if (from) visit.from = from;
  // A page may also be dropped while it is looked at.
  store(visited);
}

function record(): void {
  const hash = currentHash();
  const revisit = isRevisit();
  if (!revisit) ahead = [];
  hasComeBack = returning;
  if (returning) {
    returning = false;
    if (hash !== top()) push(hash);
    openAgain();
  } else if (coming.from) push(hash);
  else if (hash === top()) {
    hasComeBack = isTakenUp;
    if (isTakenUp) takeUp();
  } else if (hash === visited.at(-2)?.hash) {
    const left = visited.pop()!;
    ahead.push(left);
    hasComeBack = revisit;
    if (revisit) {
      if (left.from?.reopen) callLater(...left.from.reopen);
    }
    // Who taps her way there chooses for herself again.
    else if (OWN.test(hash)) Object.assign(visited.at(-1)!, { stage: undefined, book: undefined });
  } else if (revisit && hash === ahead.at(-1)?.hash) {
    visited.push(ahead.pop()!);
    hasComeBack = true;
  } else push(hash);
}

/**
 * Leads on from an address that has nothing to show. Neither this list nor the browser's history keeps
 * that address: every step back would come to it and be sent forward again.
 */
export function redirect(hash: string): void {
  if (top() === currentHash()) visited.pop();
  replace(hash);
}

/** Goes on from a page that was only passed through: no way back leads to it. */
export function replacePage(hash: string): void {
  visited.pop();
  goingBack = true;
  const goOn = () => {
    if (top() === hash) history.back();
    else replace(hash);
  };
  // What lay over the page has left its ground behind: both go.
  if (shown()?.isGround) {
    addEventListener('popstate', goOn, { once: true });
    history.back();
  } else goOn();
}

function replace(hash: string): void {
  replaced = shown()?.before;
  location.replace(hash);
}

/** Of the page that is left: what lay over the one that it was reached from. */
let reopen: Origin['reopen'];

function openAgain(): void {
  if (reopen) callLater(...reopen);
  reopen = undefined;
}

function leave(): void {
  const left = visited.pop();
  if (left) ahead.push(left);
  reopen = left?.from?.reopen;
}

/** One step back; the fallback is for a list that has nothing to go back to. */
export function jvBack(fallback?: string): boolean {
  const here = currentHash();
  reopen = undefined;
  while (top() === here && !reopen) leave();
  const target = top() ?? fallback;
  if (target === undefined) return false;
  arriveAt(target);
  return true;
}

/** Back to a page that she has come by, past all that she has opened since. */
export function backTo(hash: string): void {
  const isKnown = visited.slice(0, -1).some((visit) => visit.hash === hash);
  do leave();
  while (isKnown && top() !== hash);
  arriveAt(hash);
}

function arriveAt(hash: string): void {
  if (hash !== currentHash()) turnTo(hash);
  // What lay over this very page.
  else openAgain();
}

let parentOf: (hash: string) => string | null = () => null;

/** Each page's fixed parent, for a list that has nothing to go back to. */
export function parentOnBack(parent: (hash: string) => string | null): void {
  parentOf = parent;
}

let mayLeave: () => boolean = () => false;

/** When there is no page to go back to although the list holds some: the sign-in page of a signed-out user. */
export function leavesOnBack(test: () => boolean): void {
  mayLeave = test;
}

/** The phone's back key. True: handled. False: nowhere left to go, the shell may close the app. */
export function __navBack(): boolean {
  if (closeTop()) return true;
  if (mayLeave()) return false;
  const hash = currentHash();
  if (closeView(hash)) return true;
  if (hash !== '#/home' && jvBack()) return true;
  const parent = parentOf(hash);
  if (parent === null) return false;
  location.hash = parent;
  return true;
}

export const backStack = {
  get JVH(): readonly string[] {
    return visited.map(({ hash }) => hash);
  },
  /** For tests. */
  reset(): void {
    visited = [];
    returning = false;
  },
};
