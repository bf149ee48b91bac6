import { closeWithPage, dismissTop } from './overlay';

/**
 * The hashes that the user has visited, oldest first, so that back returns to wherever the user came
 * from and not merely to a page's fixed parent.
 */
const LIMIT = 60;

interface Visit {
  hash: string;
  /** The stage that it is shown for, if one was lent to it: the learner's own is another matter. */
  stage?: string;
}

let visited: Visit[] = [];
/** Set while a step back is on its way: the arrival is a return, not a new page. */
let returning = false;

export const currentHash = (): string => location.hash || '#/home';
const top = () => visited.at(-1)?.hash;

/** Where the learner chooses for herself, everything follows her own stage. */
const OWN = /^#\/(home|chapter|teach|me|find|bank|pubbank)\b/;

function push(hash: string): void {
  visited.push({ hash, stage: OWN.test(hash) ? undefined : visited.at(-1)?.stage });
  if (visited.length > LIMIT) visited.shift();
}

/** The stage of the page that is on its way. */
let coming: string | undefined;

export const lentStage = (): string | undefined => coming ?? visited.at(-1)?.stage;

/** The next page is shown for this stage, and so is what it leads to. Every way back from there finds her own again. */
export function lendStage(stage: string): void {
  coming = stage;
}

/** The page on screen stays as it is while her own stage changes, unless it follows that. */
export function keepStage(stage: string): void {
  const visit = visited.at(-1);
  if (visit && !OWN.test(visit.hash)) visit.stage = stage;
}

/** She has chosen one herself. */
export function endLoan(): void {
  coming = undefined;
  const visit = visited.at(-1);
  if (visit) visit.stage = undefined;
}

const undoers: ((left: string) => void)[] = [];
const restore = (left: string) => {
  for (const undo of undoers) undo(left);
};

/** Puts back what the page left changed besides the address, whichever back button is pressed. */
export function restoresOnBack(undo: (left: string) => void): void {
  undoers.push(undo);
}

let closeView: (hash: string) => boolean = () => false;

/** A page may hold views of its own, such as an open paper: back closes them first, like the page's own arrow. */
export function closesViewOnBack(close: (hash: string) => boolean): void {
  closeView = close;
}

const SHOWN = 'shown';
/** The app itself takes the browser back. */
let replacing = false;

/** Whether the browser has gone to an entry of its history: only those that were shown have a mark. */
function isRevisit(): boolean {
  if (history.state === SHOWN) return true;
  history.replaceState(SHOWN, '');
  return false;
}

/**
 * The browser's back button, like the phone's, first closes what lies over the page or is open in it.
 * Every other change of the address takes the page's dialogs with it.
 */
function settleDialogs(event: HashChangeEvent): void {
  const isPressed = !replacing;
  replacing = false;
  if (isPressed && history.state === SHOWN && (dismissTop() || closeView(new URL(event.oldURL).hash))) {
    event.stopImmediatePropagation();
    history.pushState(SHOWN, '', event.oldURL);
  } else closeWithPage();
}

/** Before the router hears of the new address. */
export const watchAddress = (): void => window.addEventListener('hashchange', settleDialogs);

/** Records the hash that the router is about to draw, and the stage that was lent to it. */
export function jvhRec(): void {
  record();
  if (coming) visited.at(-1)!.stage = coming;
  coming = undefined;
}

function record(): void {
  const hash = currentHash();
  const revisit = isRevisit();
  if (returning) {
    returning = false;
    if (hash !== top()) push(hash);
    return;
  }
  if (hash === top()) return;
  if (hash === visited.at(-2)?.hash) {
    const left = visited.pop()!;
    if (revisit) restore(left.hash);
  } else push(hash);
}

/**
 * Leads on from an address that has nothing to show. Neither this list nor the browser's history keeps
 * that address: every step back would come to it and be sent forward again.
 */
export function redirect(hash: string): void {
  if (top() === currentHash()) visited.pop();
  location.replace(hash);
}

/** Goes on from a page that was only passed through: no way back leads to it. */
export function replacePage(hash: string): void {
  visited.pop();
  replacing = true;
  if (top() === hash) history.back();
  else location.replace(hash);
}

/** One step back; the fallback is for a list that has nothing to go back to. */
export function jvBack(fallback?: string): boolean {
  const here = currentHash();
  while (top() === here) visited.pop();
  const target = top();
  if (target !== undefined) {
    returning = true;
    location.hash = target;
    return true;
  }
  if (!fallback) return false;
  location.hash = fallback;
  return true;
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
  if (dismissTop()) return true;
  if (mayLeave()) return false;
  const hash = currentHash();
  if (closeView(hash)) return true;
  restore(hash);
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
