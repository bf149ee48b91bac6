import { EXPLAINED, SEARCH_TEXTS } from '../../generated/search';
import { once } from '../base/once';
import { bare, compact, holds, searchable } from '../base/searched';
import { esc } from '../base/text';
import { bookOf, pointOf, UNI_POINTS, uniBooksOf } from '../catalogue/books';
import { briefOf } from '../catalogue/briefs';
import { isQuick, words } from '../catalogue/markup';
import { besideItem, linkOf, trickOf } from '../catalogue/toc';
import { mthSearch } from '../quiz/methods/list-page';
import { methodsCalled, methodsFor } from '../quiz/methods/search';
import { otherNames, spelt } from '../quiz/theorem-hits';
import { act, VALUE } from '../shell/act';
import { lend } from '../shell/backstack';
import { ARROW, button, link, ONWARD, pageHead } from '../shell/markup';
import { findOpen } from '../shell/origin';
import { paint } from '../shell/paint';
import { getStage, STAGES } from '../shell/stage';
import { inBookWords, meant, nearest } from './nearest';

interface SearchEntry {
  id: string;
  /** Title, tag and brief as stored. */
  t: string;
  s: string;
  b: string;
  /** What is searched beside the title: lower case, no white space. */
  k: string;
  /** The title as it is searched, and the chapters of its book. */
  key: string;
  c: string;
  /** The title and what its page explains by name, a name a line; and all that is searched. */
  names: string;
  all: string;
  exam?: true;
  /** Only its text says the words: it may be about something else. */
  mentions?: true;
}

const LIMIT = 40;
/** Browsers lay out a word of thousands of letters for many seconds. */
const QUERY_LENGTH = 60;
let lastQuery = '';

/** Built of the catalogue and the texts that the pack for the search has brought. */
export const findIndex = once((): SearchEntry[] =>
  UNI_POINTS.map(({ id, title, tag = '', chapter }) => {
    const brief = briefOf({ id });
    const k = searchable([title, tag, brief].join(' ')) + (SEARCH_TEXTS[id] ?? '');
    const key = compact(title);
    const c = compact(chapter);
    const names = `${key}\n${EXPLAINED[id] ?? ''}`;
    return { id, t: title, s: tag, b: brief, k, key, c, names, all: `${names}\n${k}\n${c}` };
  }),
);

const ITEM = /^(?:(例)题?|(定理|定义|引理))?\s*(\d{1,2})[.\-—](\d{1,2})(?:[.-](\d{1,2}))?$/;
const ITEM_KINDS = ['例', '定理', '定义', '引理'];
const NEIGHBOURS = 3;

/** An item of a printed index, by its number alone or as the book prints it. An example opens the card of its technique. */
function findItem(query: string): SearchEntry[] {
  const [, example, other, ...parts] = ITEM.exec(query.normalize('NFKC')) ?? [];
  const number = parts.filter(Boolean).join('.');
  if (!number) return [];
  const kind = example ?? other;
  const kinds = kind ? [kind] : ITEM_KINDS;
  const hits = (id: string | undefined, more: Partial<SearchEntry>) =>
    findIndex()
      .filter((entry) => entry.id === id)
      .map((entry) => ({ ...entry, ...more }));
  const found = kinds.flatMap((each) => {
    const [key, s] = [`${each}:${number}`, `${each} ${number}`];
    const card = hits(trickOf(key), { s, b: '', exam: true });
    return card.length ? card : hits(linkOf(key), { s });
  });
  if (found.length) return found;
  return kinds.flatMap((each) =>
    besideItem(`${each}:${number}`)
      .slice(0, NEIGHBOURS)
      .flatMap((id) => hits(id, { s: `${each} ${number} 没有单独讲，这是同一节的`, b: '' })),
  );
}

/**
 * Points that say the words; where none does, those that say what belongs to them or each word by itself, and last
 * those of the own stage that are about what is left without 问题, 大题 and the like.
 */
export function search(query: string): SearchEntry[] {
  const text = query.trim();
  const items = findItem(text);
  const related = otherNames(text).map((name) => [name]);
  // "1.10有理数的乘法", as a contents page has it.
  const apart = text.replace(/^(§?\d+(?:\.\d+)+)(?=[一-龥])/, '$1 ').split(/\s+/);
  for (const words of [[text], ...related, apart]) {
    const hits = [...items, ...pointsWith(words)];
    if (hits.length) return hits.filter(isFirst).slice(0, LIMIT);
  }
  const name = bare(compact(text));
  if (name === compact(text)) return [];
  const isOwn = ownOnes();
  for (const word of [name, ...otherNames(name)]) {
    const hits = pointsWith([word]).filter((hit) => isOwn(hit) && !hit.mentions);
    if (hits.length) return hits.slice(0, LIMIT);
  }
  return [];
}

/** What an item leads to may say its number too. The card of an example stands beside what else is found. */
const isFirst = (hit: SearchEntry, at: number, hits: readonly SearchEntry[]) =>
  hit.exam || hits.findIndex(({ id, exam }) => id === hit.id && !exam) === at;

/** Whether a text says a word; one or two Latin letters only where a word begins, or Dirichlet would say HL. */
function saying(word: string): (text: string) => boolean {
  if (!/^[a-z]{1,2}$/.test(word)) return (text) => text.includes(word);
  const begins = new RegExp(`(?:^|[^a-z])${word}`);
  return (text) => begins.test(text);
}

/** What a pupil typed, and what the library calls it. */
const namesOf = (word: string) => [...new Set([...inBookWords(word), compact(spelt(word))])];

/** Those first that are called so, then those that explain it by name, and last those that only mention it. */
function pointsWith(words: readonly string[]): SearchEntry[] {
  const wanted = words.filter((word) => compact(word));
  if (!wanted.length) return [];
  const whole = namesOf(wanted.join(''));
  const sayings = wanted.map((word) => namesOf(word).map(saying));
  const says = (text: string) => sayings.every((names) => names.some((said) => said(text)));
  const called: SearchEntry[] = [];
  const inTitle: SearchEntry[] = [];
  const named: SearchEntry[] = [];
  const explained: SearchEntry[] = [];
  const inText: SearchEntry[] = [];
  const inBook: SearchEntry[] = [];
  for (const entry of findIndex()) {
    if (whole.includes(entry.key)) called.push(entry);
    else if (says(entry.key)) inTitle.push(entry);
    else if (says(entry.names))
      (entry.names.split('\n').some((name) => whole.includes(name)) ? named : explained).push(entry);
    else if (whole.some((name) => name.length > 3 && holds(entry.names, name))) explained.push(entry);
    else if (says(entry.k)) inText.push({ ...entry, mentions: true });
    else if (says(entry.c)) inBook.push(entry);
  }
  return ownStageFirst([...called, ...inTitle, ...named, ...explained, ...inText, ...inBook]);
}

/** Tells the points of the learner's own stage. */
function ownOnes(): (hit: SearchEntry) => boolean {
  const books = uniBooksOf(getStage()).map(({ id }) => id);
  return ({ id }) => books.includes(pointOf(id)!.bookId);
}

/** A pupil looks for what she learns now. */
function ownStageFirst(hits: readonly SearchEntry[]): SearchEntry[] {
  const isOwn = ownOnes();
  return [...hits.filter(isOwn), ...hits.filter((hit) => !isOwn(hit))];
}

/** What is only near helps nobody who has years to go until she learns it. */
const isWithinReach = ({ id }: SearchEntry) =>
  STAGES.slice(0, (STAGES as readonly string[]).indexOf(getStage()) + 1).some((stage) =>
    uniBooksOf(stage).some((book) => book.id === pointOf(id)!.bookId),
  );

function who(id: string): string {
  const point = pointOf(id);
  if (!point) return '';
  const lecture = isQuick(id) ? '速览卡' : '精讲';
  return `${point.book} · ${point.cz ? '原文和要点' : lecture}`;
}

const row = (hit: SearchEntry) =>
  `<button type="button" class="row" onclick="${act('findHit', hit.id)}"><span class="txt">
    <b>${words(hit.t)}</b><small>${words(hit.b ? `${hit.s} · ${hit.b}` : hit.s)}</small>
    <small class="mut">${hit.exam ? '例题 · 直接打开这一题的招法卡' : esc(who(hit.id))}</small></span>
    ${ARROW}</button>`;

function results(query: string): string {
  if (!query) return '<p class="hint">还没有输入。中文名、英文名、公式名、例号（如 16.1.1）都能搜。</p>';
  const hits = search(query);
  if (!hits.length) return nothing(query);
  const cut = hits.length === LIMIT ? '（只列前 40）' : '';
  // The number of a section is no word of its text.
  const isWord = /[^\d.\s]/.test(query);
  const where = isWord && hits.every(({ mentions }) => mentions) ? '，都只在正文里提到' : '';
  // Senior pupils learn by methods too.
  const methods = getStage() === '高中' ? methodsCalled(query).length : 0;
  return list(`命中 ${hits.length} 条${cut}${where}`, hits, methods, query);
}

const list = (said: string, hits: readonly SearchEntry[], methods: number, query: string) =>
  `<div class="found"><p class="hint" role="status">${said}</p>
    ${methods ? link(`方法卡 ${methods} 张${ONWARD}`, act('findMethods', query)) : ''}</div>
    <div class="card rows twin">${hits.map(row).join('')}</div>`;

function nothing(query: string): string {
  const methods = methodsFor(query).length;
  const found = nearest(query, findIndex());
  const near = ownStageFirst(
    (found.length || methods ? found : meant(query, findIndex())).filter(isWithinReach),
  );
  // What is called so is no near miss.
  if (near.length && !methodsCalled(query).length)
    return list(`没找到「${esc(query)}」，最接近的 ${near.length} 条：`, near, methods, query);
  return methods
    ? `<p class="hint" role="status">知识点里没找到「${esc(query)}」，方法卡里有。</p>
      ${button(`看 ${methods} 张解题方法卡${ONWARD}`, act('findMethods', query), 'ghost')}`
    : `<p class="hint" role="status">没找到「${esc(query)}」。换个更短的词试试，比如只打“夹逼”或“Cauchy”。</p>`;
}

export function findGo(query: string): void {
  lastQuery = query.trim().slice(0, QUERY_LENGTH);
  const holder = document.getElementById('findRes');
  if (holder) paint(holder, results(lastQuery));
}

export function renderFind(): void {
  paint(
    'p-find',
    `${pageHead('查找', act('goHash', '#/home'))}
    <input id="findQ" type="search" class="search" maxlength="${QUERY_LENGTH}" autocomplete="off" aria-label="查找"
      placeholder="搜知识点、招名、例号，如 Cauchy / 夹逼 / 16.1.1" value="${esc(lastQuery)}" oninput="${act('findGo', VALUE)}">
    <div id="findRes"></div>`,
  );
  findGo(lastQuery);
}

/** Where the results were left for what they lead to. */
let place: number | undefined;

const leaving =
  (open: (to: string) => void) =>
  (to: string): void => {
    place = window.scrollY;
    open(to);
  };
/** Whatever was found opens, at its own stage; the pupil stays at hers. */
export const findHit = leaving((id) => {
  const stage = bookOf(pointOf(id)?.bookId ?? '')?.stage ?? '大学';
  if (stage !== getStage()) lend(stage);
  findOpen(id);
});
/** The cards lead to senior lectures, which the other stages can open but the junior one. */
export const findMethods = leaving((query) => {
  if (getStage() === '初中') lend('高中');
  mthSearch(query);
});

/** Who comes back goes on in her results: a keyboard would cover them. Anybody else types. */
export function findShown(): void {
  if (place === undefined) document.getElementById('findQ')?.focus();
  else window.scrollTo(0, place);
  place = undefined;
}
