import { fitMath } from '../base/formula';
import { act } from '../shell/act';
import { backTo, lend, origin } from '../shell/backstack';
import { fillNow, later } from '../shell/later';
import { ARROW, choice, titled } from '../shell/markup';
import { paint } from '../shell/paint';
import { forgetPlaces, goTo } from '../shell/router';
import { foreignStage } from '../shell/stage';
import { bookOf, curBook, pointOf } from './books';
import { briefOf } from './briefs';
import { ptsCnNameOf } from './chapter-names';
import { foldCard, isQuick, words } from './markup';
import { pageState } from './page-state';
import { masteryLine, readProgress, type StoredProgress, uniGet } from './progress';
import { tocOf } from './toc';
import type { UniBook, UniPoint } from './types';

type PtsFilter = 'all' | 'todo' | 'done';

const listState: { filter: PtsFilter } = { filter: 'all' };

/** The lectures; in a book without any, its quick cards. */
function visible(book: UniBook): UniPoint[] {
  const lectures = book.points.filter((point) => !point.hide);
  return lectures.length ? lectures : book.points;
}

/** Only a lecture in steps ends with "完成这一节": without one, nothing in the book can be marked as learned. */
const canBeLearned = (book: UniBook) => book.points.some(({ id, tutor, cz }) => tutor && !cz && !isQuick(id));
const isDone = (recs: StoredProgress, id: string) => readProgress(recs[id]).done;
/** A quick card among the lectures has no end to come to. */
const isToDo = (recs: StoredProgress, id: string) => !isDone(recs, id) && !isQuick(id);

function ptsChipsHtml(book: UniBook, recs: StoredProgress): string {
  const points = visible(book);
  const count = (is: typeof isDone) => points.filter(({ id }) => is(recs, id)).length;
  const chips: [PtsFilter, string][] = [
    ['all', `全部 ${points.length}`],
    ['todo', `未学 ${count(isToDo)}`],
    ['done', `已学 ${count(isDone)}`],
  ];
  return chips
    .map(([filter, text]) => choice(text, filter === listState.filter, act('setPtsFilter', filter)))
    .join('');
}

function ptsListHtml(book: UniBook, recs: StoredProgress): string {
  const learnable = canBeLearned(book);
  const filter = learnable ? listState.filter : 'all';
  const points = visible(book);
  const is = { all: () => true, todo: isToDo, done: isDone }[filter];
  const shown = points.filter(({ id }) => is(recs, id));
  if (!shown.length) {
    const allDone = filter === 'todo' && points.length > 0;
    return `<p class="hint empty">${allDone ? '这本的知识点都学完了' : '还没有已学的知识点，学完一节点「完成这一节」就会记在这里'}</p>`;
  }
  let last: number | undefined;
  const rows = shown.map((point, index) => {
    // A tag such as "§8.1" names a section of another book and makes no heading.
    const { ch = last } = /^\d/.test(point.tag) ? point : {};
    const heading = ch !== undefined && ch !== last ? chapterHeading(book, ch) : '';
    last = ch;
    return heading + row(point, index + 1, learnable && !isQuick(point.id) ? recs : null);
  });
  return longList(rows);
}

/** Rows that are drawn with the page, and those that follow in one go after it. */
const FIRST = 10;
const THEN = 32;

function longList(rows: readonly string[]): string {
  let markup = rows.slice(0, FIRST).join('');
  for (let at = FIRST; at < rows.length; at += THEN) markup += later(rows.slice(at, at + THEN).join(''));
  return markup;
}

function chapterHeading(book: UniBook, chapter: number): string {
  const name = ptsCnNameOf(book, chapter);
  return `<h3 class="ch-name">第 ${chapter} 章${name ? ` · ${name}` : ''}</h3>`;
}

const DOT = '<span class="done-dot" aria-hidden="true"></span>';

/** As `dotted`, without an element for each dot: there are hundreds of rows. */
const hung = (line: string) => line.replaceAll(' · ', ' ·&nbsp;');

/** A point as a row: number, title, place and gist, and whether it is learned. */
function pointRow(point: UniPoint, number: number, learned: boolean, state: string): string {
  const { id, title, tag } = point;
  return `<button type="button" class="row pt" data-point="${id}" onclick="${act('ptOpen', id)}"><span class="no">${number}</span>
    ${titled(words(title), `${hung(`${words(tag)} · ${words(briefOf(point))}`)}${state}`)}
    ${learned ? DOT : ''}${ARROW}</button>`;
}

function row(point: UniPoint, number: number, recs: StoredProgress | null): string {
  if (!recs) return pointRow(point, number, false, '');
  const progress = readProgress(recs[point.id]);
  const state = progress.done
    ? ` ·&nbsp;<span class="nb"><b class="learned">已学</b> · ${masteryLine(progress)}</span>`
    : ' ·&nbsp;<span class="nb">未学</span>';
  return pointRow(point, number, progress.done, state);
}

/** Draws chips and rows alone, so that the page keeps its place. */
export function setPtsFilter(filter: PtsFilter): void {
  listState.filter = filter;
  const rows = document.getElementById('ptsRows');
  if (!rows) return;
  const book = curBook();
  const recs = uniGet();
  paint('ptsChips', ptsChipsHtml(book, recs));
  rows.replaceChildren();
  paint(rows, ptsListHtml(book, recs));
  fitMath(rows);
}

/** From a lecture back to its chapter, in its own book: to its row, or the next one that the filter shows. */
export async function toChapterOf(id: string): Promise<void> {
  const book = bookOf(pointOf(id)?.bookId ?? '') ?? curBook();
  // Who has left this very page for the lecture comes back to where she left it.
  if (origin()?.h === '#/chapter' && !foreignStage() && book.id === curBook().id) {
    backTo('#/chapter');
    return;
  }
  lend(book.stage ?? '大学', book.id);
  pageState.CH_OPEN.pts = true;
  forgetPlaces();
  await goTo('#/chapter');
  fillNow(document.getElementById('p-chapter')!);
  const rest = book.points.slice(book.points.findIndex((point) => point.id === id));
  const rows = rest.map((point) =>
    document.querySelector<HTMLElement>(`#ptsRows [data-point="${point.id}"]`),
  );
  const row = rows.find(Boolean);
  row?.scrollIntoView({ block: 'center' });
  row?.focus({ preventScroll: true });
}

/** The book's points, with their lectures counted; nothing for a book without content. */
export function knowledgeCard(book: UniBook, recs: StoredProgress): string {
  const points = book.points.filter(({ ex }) => !ex);
  const taught = points.filter(({ tutor }) => tutor);
  if (!taught.length) return '';
  const learnable = canBeLearned(book);
  const done = book.points.filter(({ id }) => isDone(recs, id)).length;
  const have = taught.length < points.length ? `，${taught.length} 个有讲解` : '全有讲解';
  return foldCard({
    key: 'pts',
    label: `精讲 · ${book.name}`,
    title: '知识清单',
    line: `${points.length} 个知识点${have} · ${learnable ? `已学 ${done} 个 · ` : ''}<span class="nb">${kindsOf(taught)}</span>`,
    body: () =>
      `${learnable ? `<div class="chips" id="ptsChips">${ptsChipsHtml(book, recs)}</div>${elsewhere(book)}` : ''}
      <div class="pt-list" id="ptsRows">${ptsListHtml(book, recs)}</div>`,
  });
}

/** Why the list and its filters count fewer points than the card. */
function elsewhere(book: UniBook): string {
  const count = book.points.filter(({ hide, ex, tutor }) => hide && tutor && !ex).length;
  const place = tocOf(book.id).length ? '各章' : '「速览卡」';
  return count ? `<p class="note">另外 ${count} 篇速览在下面的${place}里；速览不算未学</p>` : '';
}

function kindsOf(taught: readonly UniPoint[]): string {
  const quick = taught.filter(({ hide, id }) => hide || isQuick(id)).length;
  const lectures = `${taught.length - quick} 篇${taught[0]!.cz ? '简述' : '精讲'}`;
  return quick ? `${lectures} + ${quick} 篇速览` : lectures;
}

/** The quick cards of a book that has no printed index to reach them by. */
export function quickCard(book: UniBook, recs: StoredProgress): string {
  const cards = book.points.filter((point) => point.hide && point.tutor && isQuick(point.id));
  if (!cards.length) return '';
  const card = (point: UniPoint, index: number) => {
    const progress = readProgress(recs[point.id]);
    const state = progress.done ? ` ·&nbsp;<span class="nb">已学 · ${masteryLine(progress)}</span>` : '';
    return pointRow(point, index + 1, progress.done, state);
  };
  return foldCard({
    key: 'qk',
    label: `速览 · ${book.name}`,
    title: '速览卡',
    line: `${cards.length} 篇 · 一句话 + 关键点 + 坑，一屏看完`,
    body: () => `<div class="pt-list">${cards.map(card).join('')}</div>`,
  });
}
