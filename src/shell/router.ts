import { quietly } from '../base/quietly';
import { currentHash, jvhRec, redirect } from './backstack';

/** One row of the route table: the first row whose page and condition fit is taken. */
export interface Route {
  /** Page name; absent for the last row, which takes every other name. */
  page?: string;
  when?: (args: readonly string[]) => boolean;
  draw?: (...args: string[]) => void;
  /** The section that the page is drawn into. */
  section?: string;
  /** After the section is visible: what needs its measures. */
  shown?: () => void;
  /** Leads to another page instead of drawing one. */
  redirect?: string;
}

interface RouterParts {
  table: readonly Route[];
  /** Says whether the page may be shown; a gate that answers false has set things right itself. */
  gate: (page: string) => boolean;
  /** Run before a page is drawn; a failure is ignored. */
  before: readonly (() => void)[];
}

let parts: RouterParts = { table: [], gate: () => true, before: [] };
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

const TABS = ['home', 'teach', 'me'];
/** How far the chapter page was scrolled when it was left, and what had the focus. */
let chapterPlace: { offset: number; focus: Element | null } | null = null;

const activeSection = () => document.querySelector<HTMLElement>('.page.on');

/** Makes a section the only visible one; focus, tab bar and scroll position follow. */
export function show(name: string): void {
  const next = document.getElementById(`p-${name}`);
  const last = activeSection();
  if (last?.id === 'p-chapter' && name !== 'chapter')
    chapterPlace = { offset: window.scrollY || 0, focus: document.activeElement };
  last?.classList.remove('on');
  next?.classList.add('on');
  const place = name === 'chapter' ? chapterPlace : null;
  // The keyboard goes on in the page that has come, where it was left, else at the top; or in a dialog over it.
  if (next && next !== last && !document.activeElement?.closest('[role="dialog"]')) {
    const left = place?.focus;
    (left instanceof HTMLElement && next.contains(left) ? left : next).focus({ preventScroll: true });
  }
  showTab(name);
  if (place) {
    chapterPlace = null;
    scrollBack(next, place.offset);
  } else window.scrollTo(0, 0);
}

/** The tab bar belongs to the pages that it leads to. */
function showTab(name: string): void {
  document.getElementById('tabbar')?.classList.toggle('hide', !TABS.includes(name));
  for (const tab of document.querySelectorAll<HTMLElement>('#tabbar [data-tab]')) {
    const current = tab.dataset.tab === name;
    tab.classList.toggle('on', current);
    if (current) tab.setAttribute('aria-current', 'page');
    else tab.removeAttribute('aria-current');
  }
}

/** Fonts and figures may still move the page, so it is put in its place three times. */
function scrollBack(section: HTMLElement | null, offset: number): void {
  const restore = () => {
    if (activeSection() === section) window.scrollTo(0, offset);
  };
  restore();
  setTimeout(restore, 60);
  setTimeout(restore, 180);
}

/** Draws the page that the address names. Runs on every hash change. */
export function route(): void {
  const { page, args } = parseHash(location.hash);
  if (!parts.gate(page)) return;

  jvhRec();
  const asked = currentHash();
  parts.before.forEach(quietly);

  const row = parts.table.find((r) => (r.page === undefined || r.page === page) && (r.when?.(args) ?? true));
  if (row?.redirect) redirect(row.redirect);
  else if (row) {
    row.draw?.(...args);
    // A page that found nothing to draw has already sent the user on.
    if (currentHash() === asked) {
      show(row.section!);
      row.shown?.();
    }
  }
}

/** Draws the page on screen anew and leaves the reader where she was. */
export function routeInPlace(): void {
  const offset = window.scrollY;
  route();
  window.scrollTo(0, offset);
}
