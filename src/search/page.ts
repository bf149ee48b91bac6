import { readTab, writeTab } from '../base/tab-memory';
import { esc } from '../base/text';
import { bookOf, pointOf } from '../catalogue/books';
import { isQuick, words } from '../catalogue/markup';
import { mthSearch } from '../quiz/methods/list-page';
import type { MethodRow } from '../quiz/methods/search';
import { act, VALUE } from '../shell/act';
import { lend } from '../shell/backstack';
import { ARROW, link, ONWARD, pageHead } from '../shell/markup';
import { findOpen } from '../shell/origin';
import { paint } from '../shell/paint';
import { getStage } from '../shell/stage';
import { find, type SearchEntry } from './find';

/** Browsers lay out a word of thousands of letters for many seconds. */
const QUERY_LENGTH = 60;
/** It outlives a dropped page: the results are where she goes back to. */
const QUERY = 'jv_find';
let lastQuery = readTab(QUERY) ?? '';
const LIMIT = 40;

function who(id: string): string {
  const point = pointOf(id);
  if (!point) return '';
  const lecture = isQuick(id) ? '速览卡' : point.tutor ? '精讲' : '还没写好';
  return `${point.book} · ${point.cz ? '原文和要点' : lecture}`;
}

const row = (hit: SearchEntry) =>
  `<button type="button" class="row" onclick="${act('findHit', hit.id)}"><span class="txt">
    <b>${words(hit.t)}</b><small>${words(hit.b ? `${hit.s} · ${hit.b}` : hit.s)}</small>
    <small class="mut">${hit.exam ? '例题 · 直接打开这一题的招法卡' : esc(who(hit.id))}</small></span>
    ${ARROW}</button>`;

const cardRow = ({ id, card: { n, sub } }: MethodRow) =>
  `<button type="button" class="row" onclick="${act('findCard', id)}"><span class="txt">
    <b>${words(n)}</b><small>${words(sub)}</small><small class="mut">解题方法卡</small></span>${ARROW}</button>`;

/** The closest stand before the points where those say less; the others wait behind a link. */
const MOST_CARDS = 3;

function results(query: string): string {
  if (!query) return '<p class="hint">还没有输入。中文名、英文名、公式名、例号（如 16.1.1）都能搜。</p>';
  const { text, by, hits, cards, cardsFirst } = find(query);
  const first = cardsFirst ? cards.slice(0, MOST_CARDS) : [];
  const listed = hits.slice(0, LIMIT - first.length);
  const count = first.length + listed.length;
  const missing = `没找到「${esc(query)}」`;
  if (!count)
    return `<p class="hint" role="status">${missing}。换个更短的词试试，比如只打“夹逼”或“Cauchy”。</p>`;

  const all = first.length + hits.length;
  const cut = all > count ? '（只列前 40）' : '';
  // The number of a section is no word of its text.
  const isWord = /[^\d.\s]/.test(query);
  const where = isWord && !first.length && hits.every(({ mentions }) => mentions) ? '，都只在正文里提到' : '';
  const said = {
    words: `命中 ${all} 条${cut}${where}`,
    formula: `标题和正文里${missing}，公式里有它的 ${count} 条：`,
    nearness: `${missing}，最接近的 ${count} 条：`,
  };
  const more = cards.length > first.length;
  return `<div class="found"><p class="hint" role="status">${hits.length ? said[by] : `知识点里${missing}，方法卡里有：`}</p>
    ${more ? link(`方法卡 ${cards.length} 张${ONWARD}`, act('findMethods', text)) : ''}</div>
    <div class="card rows twin">${first.map(cardRow).join('')}${listed.map(row).join('')}</div>`;
}

export function findGo(query: string): void {
  lastQuery = query.trim().slice(0, QUERY_LENGTH);
  writeTab(QUERY, lastQuery);
  const holder = document.getElementById('findRes');
  if (holder) paint(holder, results(lastQuery));
}

export function renderFind(): void {
  paint(
    'p-find',
    `${pageHead('查找', act('backTo', '#/home'))}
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
const leavingForCards = (open: (to: string) => void) =>
  leaving((to) => {
    if (getStage() === '初中') lend('高中');
    open(to);
  });
export const findMethods = leavingForCards(mthSearch);
export const findCard = leavingForCards((id) => {
  location.hash = `#/meth/${id}`;
});

/** Who comes back goes on in her results: a keyboard would cover them. Anybody else types. */
export function findShown(): void {
  if (place === undefined) document.getElementById('findQ')?.focus();
  else window.scrollTo(0, place);
  place = undefined;
}
