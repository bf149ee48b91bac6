import { NO_SERVER, serverMode } from '../account/session';
import { evenPick } from '../base/even-pick';
import { esc } from '../base/text';
import { curBook, pointOf } from '../catalogue/books';
import { CZ_MODEL } from '../catalogue/models';
import { tocOf } from '../catalogue/toc';
import type { UniBook } from '../catalogue/types';
import { act } from '../shell/act';
import { withPacks } from '../shell/awaited';
import { lend, lentBook } from '../shell/backstack';
import { ONWARD, rowEntry, sheetHead, titled } from '../shell/markup';
import { closeOverlay, openCard, openSheet } from '../shell/overlay';
import { getStage } from '../shell/stage';
import { type ChapterGroup, chapterGroups } from './chapter-groups';
import { JUNIOR_PACKS, qzCzPoints } from './junior-points';
import { qzLibCount } from './library';
import { comeFromChapter, comeFromHere, presetStudio, QZS } from './state';

const MOST = 6;

/** The chapters of a senior or university book; none where the index cards carry the quiz links. */
function chQuizGroups(book: UniBook): ChapterGroup[] {
  const stage = getStage();
  if (!['高中', '大学'].includes(stage) || (stage === '高中' && tocOf(book.id).length)) return [];
  const groups = chapterGroups(book);
  return groups.length < 2 ? [] : groups;
}

/** A row that closes its sheet first. */
const sheetRow = (title: string, line: string, call: string) =>
  rowEntry(title, line, `${act('closeQzTopMenu')};${call}`);

export function openQzTopMenu(): void {
  const book = curBook();
  const byChapter = chQuizGroups(book).length
    ? sheetRow('按章出题', `${esc(book.name)} · 选一章带进出题台`, act('openChQuizBox'))
    : '';
  openSheet({
    id: 'qzTopMenu',
    label: '题库',
    markup: `${sheetHead('题库', act('closeQzTopMenu'))}
      ${sheetRow('我的题库', `本机保存的 ${qzLibCount()} 套题`, act('goHash', '#/bank'))}
      ${sheetRow('公共题库', serverMode() ? '服务器上的题目 · 可直接做' : NO_SERVER, act('goHash', '#/pubbank'))}${byChapter}`,
  });
}
export const closeQzTopMenu = (): void => closeOverlay('qzTopMenu');

export function openChQuizBox(): void {
  const book = curBook();
  const groups = chQuizGroups(book);
  if (!groups.length) return;
  openCard({
    id: 'chqBox',
    label: '按章出题',
    markup: `${sheetHead('选一章，带进出题台', act('closeChQuizBox'), `按章出题 · ${esc(book.name)}`)}
      <p class="note">点一章就把这一章的知识点带进出题台（最多 6 个，首尾均分挑）。</p>
      ${groups.map((group) => groupRow(book, group)).join('')}`,
  });
}
export const closeChQuizBox = (): void => closeOverlay('chqBox');

function groupRow(book: UniBook, { n, cn, points }: ChapterGroup): string {
  const close = act('closeChQuizBox');
  const ids = points.map(({ id }) => id);
  const mk = `${book.id}:${cn}`;
  const model = CZ_MODEL[mk];
  return `<div class="chq"><button type="button" class="row" onclick="${close};${act('openQuizHs', ids.join(','))}">
    ${titled(`第 ${n} 章 ${cn}`.trim())}<span class="mut nb">${ids.length} 个${ONWARD}</span></button>
    ${model ? `<button type="button" class="head-link" onclick="${close};${act('openModel', mk)}">模型 · ${model.n}${ONWARD}</button>` : ''}</div>`;
}

/** Opens the studio on points given as one text, joined by ",". */
export function openQuizHs(csv: string): void {
  comeFromChapter();
  const ids = csv.split(',').filter(Boolean);
  if (!ids.length) return;
  presetStudio({ stage: 0, ids: evenPick(ids, MOST), book: '', type: 'single' });
  location.hash = '#/quiz';
}

/** The same for a junior chapter. */
export function openQuizCz(volume: string, chapter: string): void {
  withPacks(JUNIOR_PACKS, () => {
    comeFromChapter();
    const group = qzCzPoints().find(({ id }) => id === `${volume}·${chapter}`);
    if (!group) return;
    const ids = evenPick(group.pts, MOST).map(({ id }) => id);
    presetStudio({ stage: 1, ids, type: 'csingle' });
    location.hash = '#/quiz';
  });
}

/** Hands the section to the quiz studio, which finds junior sections only at their own stage. */
export function czQuiz(id: string): void {
  const point = pointOf(id);
  lend('初中', lentBook());
  // Who comes back from the section goes on with its set.
  if (QZS.ids.join() !== id) presetStudio({ ids: [id], inited: true });
  if (point) QZS.book = point.bookId;
  comeFromHere();
  location.hash = '#/quiz';
}
