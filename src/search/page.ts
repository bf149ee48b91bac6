import { idle } from '../base/idle';
import { readTab, writeTab } from '../base/tab-memory';
import { esc } from '../base/text';
import { bookOf, pointOf } from '../catalogue/books';
import { isQuick, words } from '../catalogue/markup';
import { act, VALUE } from '../shell/act';
import { cameBy, lend } from '../shell/backstack';
import { ARROW, pageHead } from '../shell/markup';
import { setFrom } from '../shell/origin';
import { paint } from '../shell/paint';
import { getStage } from '../shell/stage';
import { find, findIndex, type SearchEntry } from './find';

/** Browsers lay out a word of thousands of letters for many seconds. */
const QUERY_LENGTH = 60;
/** It outlives a dropped page: the results are where she goes back to. */
const QUERY = 'jv_find';
const LIMIT = 40;

function who({ kind, id, stage, exam }: SearchEntry): string {
  if (exam) return '例题 · 直接打开这一题的招法卡';
  if (kind === 'card') return '解题方法卡';
  if (kind === 'book') return `${stage} · 整本书`;
  const { book, cz, tutor } = pointOf(id)!;
  return `${book} · ${cz ? '原文和要点' : isQuick(id) ? '速览卡' : tutor ? '精讲' : '还没写好'}`;
}

const OPENERS = { point: 'findOpen', card: 'findCard', book: 'findBook' } as const;

const row = (hit: SearchEntry) =>
  `<button type="button" class="row" onclick="${act(OPENERS[hit.kind], hit.id)}"><span class="txt">
    <b>${words(hit.t)}</b><small>${words(hit.b ? `${hit.s} · ${hit.b}` : hit.s)}</small>
    <small class="mut">${esc(who(hit))}</small></span>${ARROW}</button>`;

function results(query: string): string {
  if (!query) return '<p class="hint">还没有输入。中文、英文、公式名、例号（如 16.1.1）都能搜。</p>';
  const { hits, holds } = find(query);
  const missing = `没找到「${esc(query)}」`;
  const listed = hits.slice(0, LIMIT);
  const said = holds
    ? `命中 ${hits.length} 条${hits.length > LIMIT ? `（只列前 ${LIMIT}）` : ''}`
    : hits.length
      ? `${missing}，最接近的 ${listed.length} 条：`
      : `${missing}。换个更短的词试试，比如只打“夹逼”或“Cauchy”。`;
  return `<p class="hint" role="status">${said}</p>
    ${hits.length ? `<div class="card rows twin">${listed.map(row).join('')}</div>` : ''}`;
}

export function findGo(query: string): void {
  const sought = query.trim().slice(0, QUERY_LENGTH);
  writeTab(QUERY, sought);
  const holder = document.getElementById('findRes');
  if (holder) paint(holder, results(sought));
}

export function renderFind(): void {
  const lastQuery = readTab(QUERY) ?? '';
  paint(
    'p-find',
    `${pageHead('查找', act('backTo', '#/home'))}
    <input id="findQ" type="search" class="search" maxlength="${QUERY_LENGTH}" autocomplete="off" aria-label="查找"
      placeholder="搜知识点、招名、例号，如 Cauchy / 夹逼 / 16.1.1" value="${esc(lastQuery)}" oninput="${act('findGo', VALUE)}">
    <div id="findRes">${results(lastQuery)}</div>`,
  );
  // The first letter shouldn't wait for it.
  idle(findIndex);
}

/** Whatever was found opens, at its own stage; the pupil stays at hers. */
export function findOpen(id: string): void {
  const stage = bookOf(pointOf(id)?.bookId ?? '')?.stage ?? '大学';
  if (stage !== getStage()) lend(stage);
  setFrom('查找结果');
  location.hash = `#/uni/${id}`;
}

/** The cards lead to senior lectures, which the other stages can open but the junior one. */
export function findCard(id: string): void {
  if (getStage() === '初中') lend('高中');
  location.hash = `#/meth/${id}`;
}

export function findBook(id: string): void {
  lend(bookOf(id)!.stage ?? '大学', id);
  location.hash = '#/chapter';
}

/** Who comes back goes on in her results: a keyboard would cover them. Anybody else types. */
export function findShown(): void {
  if (cameBy() === 'new') document.getElementById('findQ')?.focus();
}
