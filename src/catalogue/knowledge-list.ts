import { fitMath } from '../base/formula';
import { act } from '../shell/act';
import { later } from '../shell/later';
import { choice } from '../shell/markup';
import { paint } from '../shell/paint';
import { curBook } from './books';
import { ptsCnNameOf } from './chapter-names';
import { foldCard, isQuick, pointRow } from './markup';
import { masteryLine, readProgress, type StoredProgress, uniGet } from './progress';
import { headingChapter } from './tags';
import type { UniBook, UniPoint } from './types';

type PtsFilter = 'all' | 'todo' | 'done';

const listState: { filter: PtsFilter } = { filter: 'all' };

const visible = (book: UniBook) => book.points.filter((point) => !point.hide);
const isDone = (recs: StoredProgress, id: string) => readProgress(recs[id]).done;

function ptsChipsHtml(book: UniBook, recs: StoredProgress): string {
  const points = visible(book);
  const done = points.filter(({ id }) => isDone(recs, id)).length;
  const chips: [PtsFilter, string][] = [
    ['all', `全部 ${points.length}`],
    ['todo', `未学 ${points.length - done}`],
    ['done', `已学 ${done}`],
  ];
  return chips
    .map(([filter, text]) => choice(text, filter === listState.filter, act('setPtsFilter', filter)))
    .join('');
}

function ptsListHtml(book: UniBook, recs: StoredProgress): string {
  const { filter } = listState;
  const points = visible(book);
  const shown = points.filter(({ id }) => filter === 'all' || isDone(recs, id) === (filter === 'done'));
  if (!shown.length) {
    const allDone = filter === 'todo' && points.length > 0;
    return `<p class="hint empty">${allDone ? '这本的知识点都学完了' : '还没有已学的知识点，学完一节点「完成这一节」就会记在这里'}</p>`;
  }
  let last: number | null = null;
  const rows = shown.map((point, index) => {
    const chapter = headingChapter(point.tag);
    const heading = chapter !== null && chapter !== last ? chapterHeading(book, chapter) : '';
    last = chapter ?? last;
    return heading + row(point, index + 1, recs);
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

function row(point: UniPoint, number: number, recs: StoredProgress): string {
  const progress = readProgress(recs[point.id]);
  const state = progress.done
    ? `\u00a0· <span class="nb"><b class="learned">已学</b> · ${masteryLine(progress)}</span>`
    : '\u00a0· <span class="nb">未学</span>';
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

/** The book's points, with their lectures counted; nothing for a book without content. */
export function knowledgeCard(book: UniBook, recs: StoredProgress): string {
  const taught = book.points.filter((point) => point.tutor && !point.ex);
  if (!taught.length) return '';
  const quick = taught.filter((point) => point.hide).length;
  const done = book.points.filter(({ id }) => isDone(recs, id)).length;
  const lectures = `${taught.length - quick} 篇精讲${quick ? ` + ${quick} 篇速览` : ''}`;
  return foldCard({
    key: 'pts',
    label: `精讲 · ${book.name}`,
    title: '知识清单',
    line: `${taught.length} 个知识点全有讲解 · 已学 ${done} 个 · <span class="nb">${lectures}</span>`,
    body: () =>
      `<div class="chips" id="ptsChips">${ptsChipsHtml(book, recs)}</div>
      <div class="pt-list" id="ptsRows">${ptsListHtml(book, recs)}</div>`,
  });
}

/** The quick cards of a book that has no printed index to reach them by. */
export function quickCard(book: UniBook, recs: StoredProgress): string {
  const cards = book.points.filter((point) => point.hide && point.tutor && isQuick(point.id));
  if (!cards.length) return '';
  const card = (point: UniPoint, index: number) => {
    const progress = readProgress(recs[point.id]);
    const state = progress.done ? `\u00a0· <span class="nb">已学 · ${masteryLine(progress)}</span>` : '';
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
