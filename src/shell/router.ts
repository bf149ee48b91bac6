import { quietly } from '../base/quietly';
import { cameBy, currentHash, isGoingBack, isHere, jvhRec, leftAs, replacePage, settle } from './backstack';
import { showTab } from './tabs';
import { focusPage } from './view';
import { drawRetry, drawWaiting, WAITING } from './waiting';

/** `points`: what the account has for the AI. */
type Followed = 'records' | 'day' | 'points';

/** One row describes a page. Of several rows with the same name the first that fits is taken. */
export interface Page {
  /** The first word of its address: "uni" for "#/uni/v-vec", whose arguments are ["v-vec"]. */
  name: string;
  when?: (args: readonly string[]) => boolean;
  /** The content packs that must be here before it is drawn. */
  needs?: (args: readonly string[]) => readonly string[];
  /** Draws the page into its section, or leads on by `redirect`. */
  draw: (...args: string[]) => void;
  /** After the section is visible: what needs its measures. */
  shown?: () => void;
  /** The section that it is drawn into, where that has another name. */
  section?: string;
  /** Where one chooses among pages: room for two columns on wide windows. All else keeps a reading measure. */
  width?: 'wide';
  /** When it is drawn anew while somebody looks at it: as records arrive from another device, on a new day. */
  follows?: readonly Followed[];
  /** What it shows belongs to one account: signing out empties it. */
  personal?: true;
  /** After another page has taken its place: forgets what only concerned this visit. */
  left?: () => void;
  /** A link to it leads to where it was last left, too; its section's `data-of` names what it then showed. */
  keepsPlace?: true;
  /** It shows no formula at first sight, so it needn't wait for the typesetter. */
  plain?: true;
  /** Closes what is open within the page, and answers whether there was anything; back does so first. */
  closeView?: () => boolean;
  /** Where back leads when no page was visited before: home, if nothing is said; null leaves the app. */
  parent?: string | null;
}

export const sectionOf = ({ name, section = name }: Pick<Page, 'name' | 'section'>): string => section;

interface RouterParts {
  pages: readonly Page[];
  /** Says whether the page may be shown; a gate that answers false has set things right itself. */
  gate: (page: string) => boolean;
  /** Run before a page is drawn; a failure is ignored. */
  before: readonly (() => void)[];
  /** Brings what a page needs; undefined when all is here. */
  bring: (packs: readonly string[], page: Page) => Promise<void> | undefined;
  /** Brings more pages, for an address that none so far knows; undefined when all are here. */
  more?: (page: string) => Promise<void> | undefined;
}

let parts: RouterParts = { pages: [], gate: () => true, before: [], bring: () => undefined };
export function useRouter(given: RouterParts): void {
  parts = given;
}

export function parseHash(hash: string): { page: string; args: string[] } {
  const [page = 'home', ...args] = hash
    .replace(/^#?\/?/, '')
    .split('/')
    .filter(Boolean);
  return { page, args };
}

export function pageOf(hash: string): Page | undefined {
  const { page, args } = parseHash(hash);
  return parts.pages.find(({ name, when }) => name === page && (when?.(args) ?? true));
}

/** Draws the page on screen anew if its row says that it follows what has changed. */
export function redrawFollowers(of: Followed): void {
  if (pageOf(currentHash())?.follows?.includes(of)) routeInPlace();
}

/** Hidden pages keep their last drawing; the next account must not find this one's in them. */
export function emptyPersonalPages(): void {
  for (const page of parts.pages.filter(({ personal }) => personal))
    document.getElementById(`p-${sectionOf(page)}`)?.replaceChildren();
  forgetPlaces();
}

const pagesIn = (section: string) => parts.pages.filter((page) => sectionOf(page) === section);

const activeSection = () => document.querySelector<HTMLElement>('.page.on');

/** What had the focus in each section when it was left. */
const focused = new WeakMap<HTMLElement, Element | null>();
/** How far each view was scrolled when it was last left. */
const places = new Map<string | undefined, number>();
/** Whoever is sent to a line of a page does not come back to where it was left. */
export const forgetPlaces = (): void => places.clear();

/** Makes a section the only visible one; focus, tab bar and scroll position follow. */
export function show(name: string): void {
  const next = document.getElementById(`p-${name}`)!;
  const last = activeSection();
  const keepsPlace = pagesIn(name).some((page) => page.keepsPlace);
  const isReturn = cameBy() === 'back' || (keepsPlace && next !== last);
  if (last && next !== last) {
    focused.set(last, document.activeElement);
    places.set(last.dataset.of, window.scrollY);
    for (const page of pagesIn(last.id.slice('p-'.length))) page.left?.();
  }
  last?.classList.remove('on');
  next.classList.add('on');
  // The keyboard goes on in the page that has come, where it was left, else at the top; or in a dialog over it.
  if (next !== last && !document.activeElement?.closest('[role="dialog"]')) {
    const focus = isReturn ? focused.get(next) : undefined;
    if (focus instanceof HTMLElement && next.contains(focus)) focus.focus({ preventScroll: true });
    else focusPage(next);
  }
  showTab(name);
  const { of } = next.dataset;
  const left = leftAs();
  const offset = left?.view === of ? left?.top : isReturn && keepsPlace && places.get(of);
  if (offset) scrollBack(next, offset);
  // Who turns back before the next page has come never left her place.
  else if (next !== last || !keepsPlace) window.scrollTo(0, 0);
}

/** Fonts and figures may still move the page, so it is put in its place three times. */
function scrollBack(section: HTMLElement, offset: number): void {
  const { of } = section.dataset;
  // The same section may show another book by then.
  const isHere = () => activeSection() === section && section.dataset.of === of;
  let reached = 0;
  const restore = () => {
    if (!isHere()) return;
    window.scrollTo(0, offset);
    reached = window.scrollY;
  };
  restore();
  for (const wait of [60, 180]) setTimeout(restore, wait);
  // What comes late makes it long enough, unless somebody has scrolled by then.
  const goOn = () => {
    if (reached < offset - 1 && window.scrollY === reached) restore();
  };
  for (const wait of [500, 1000, 2000]) setTimeout(goOn, wait);
}

/** Counts the calls of `route`: a page that waited for its content is drawn only if none came after it. */
let calls = 0;

/** Draws the page that the address names; every other name shows the home page. Runs on every hash change. */
export function route(): void {
  const call = ++calls;
  const hash = currentHash();
  const { page: name, args } = parseHash(hash);
  if (!parts.gate(name)) return;
  jvhRec();
  parts.before.forEach(quietly);

  const isWanted = () => call === calls && currentHash() === hash;
  const known = pageOf(hash);
  const more = known ? undefined : parts.more?.(name);
  if (more) {
    void openWith(more, route, isWanted);
    return;
  }
  const page = known ?? pageOf('#/home')!;
  const open = () => {
    page.draw(...args);
    // A page that found nothing to draw has already sent the user on.
    if (currentHash() !== hash) return;
    document.getElementById(`p-${sectionOf(page)}`)!.dataset.width = page.width ?? '';
    show(sectionOf(page));
    page.shown?.();
    settle();
    // A page may be drawn anew while the browser is on its way back from it.
    if (!isGoingBack()) for (const goOn of travellers.splice(0)) goOn();
  };
  const packs = parts.bring(page.needs?.(args) ?? [], page);
  if (packs) void openWith(packs, open, isWanted);
  else open();
}

/** Sooner, the sign would only flicker. */
const SIGN_AFTER = 150;

async function openWith(packs: Promise<void>, open: () => void, isWanted: () => boolean): Promise<void> {
  const sign = setTimeout(() => {
    if (!isWanted()) return;
    drawWaiting();
    show(WAITING);
  }, SIGN_AFTER);
  const here = await packs.then(
    () => true,
    () => false,
  );
  clearTimeout(sign);
  if (!isWanted()) return;
  if (here) open();
  else {
    drawRetry();
    show(WAITING);
  }
}

const travellers: (() => void)[] = [];

/** Ends when the page of the address is on screen, or the one that it has led on to. */
export const arrived = (): Promise<void> =>
  new Promise((goOn) => {
    if (isHere()) goOn();
    else travellers.push(goOn);
  });

/** Goes to an address; the promise ends when its page is drawn. */
export function goTo(hash: string): Promise<void> {
  const before = location.href;
  location.hash = hash;
  // An address that is already there raises no event.
  if (location.href === before) routeInPlace();
  return arrived();
}

/** The same in place of the page on screen, which no way back will lead to. */
export async function goInstead(hash: string): Promise<void> {
  const changed = new Promise((goOn) => addEventListener('hashchange', goOn, { once: true }));
  replacePage(hash);
  await changed;
  return arrived();
}

/** Draws the page on screen anew and leaves the reader where she was. */
export function routeInPlace(): void {
  const offset = window.scrollY;
  route();
  window.scrollTo(0, offset);
}
