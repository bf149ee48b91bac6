import { evenPick } from '../base/even-pick';
import { esc } from '../base/text';
import { chapterGroups } from '../quiz/chapter-groups';
import { qzCzPoints } from '../quiz/junior-points';
import { qzLib } from '../quiz/library';
import { presetStudio, studio } from '../quiz/state';
import { act } from '../shell/act';
import { closeOverlay, openOverlay } from '../shell/overlay';
import { getStage } from '../shell/stage';
import { curBook } from './books';
import { ARROW } from './markup';
import { CZ_MODEL } from './models';
import { quizChapter } from './tags';
import { tocOf } from './toc';
import type { UniBook } from './types';

/** A chapter that can be asked about as a whole. */
export interface ChQuizGroup {
  n: number;
  cn: string;
  ids: string[];
  /** The key of the chapter's whiteboard page. */
  mk: string;
}

const MOST = 6;

/** The chapters of a senior or university book; none where the index cards carry the quiz links. */
export function chQuizGroups(book: UniBook | undefined): ChQuizGroup[] {
  const stage = getStage();
  if (!book || !['高中', '大学'].includes(stage)) return [];
  if (stage === '高中' && tocOf(book.id).length) return [];
  const groups = chapterGroups(book, quizChapter);
  if (groups.length < 2) return [];
  return groups.map(({ n, cn, points }) => ({
    n,
    cn,
    ids: points.map(({ id }) => id),
    mk: `${book.id}:${cn}`,
  }));
}

const closeButton = (call: string) =>
  `<button type="button" class="close" aria-label="关闭" onclick="${call}">×</button>`;

/** A row that closes its sheet first. */
const sheetRow = (title: string, line: string, call: string) =>
  `<button type="button" class="row" onclick="${act('closeQzTopMenu')};${call}"><span class="txt"><b>${title}</b><small>${line}</small></span>${ARROW}</button>`;

export function openQzTopMenu(): void {
  const book = curBook();
  const byChapter = chQuizGroups(book).length
    ? sheetRow('按章出题', `${esc(book.name)} · 选一章带进出题台`, act('openChQuizBox'))
    : '';
  openOverlay({
    id: 'qzTopMenu',
    className: 'mask',
    label: '题库',
    markup: `<div class="sheet"><div class="sheet-head"><h2>题库</h2>${closeButton(act('closeQzTopMenu'))}</div>
      ${sheetRow('我的题库', `本机保存的 ${qzLib().length} 套题`, act('goHash', '#/bank'))}
      ${sheetRow('公共题库', '服务器上的题目 · 可直接做', act('goHash', '#/pubbank'))}${byChapter}</div>`,
  });
}
export const closeQzTopMenu = (): void => void closeOverlay('qzTopMenu');

export function openChQuizBox(): void {
  const book = curBook();
  const groups = chQuizGroups(book);
  if (!groups.length) return;
  openOverlay({
    id: 'chqBox',
    className: 'mask centred',
    label: '按章出题',
    markup: `<div class="box"><div class="sheet-head"><div><p class="lab">按章出题 · ${esc(book.name)}</p><h2>选一章，带进出题台</h2></div>
      ${closeButton(act('closeChQuizBox'))}</div>
      <p class="note">点一章就把这一章的知识点带进出题台（最多 6 个，首尾均分挑）。</p>
      ${groups.map(groupRow).join('')}</div>`,
  });
}
export const closeChQuizBox = (): void => void closeOverlay('chqBox');

function groupRow({ n, cn, ids, mk }: ChQuizGroup): string {
  const close = act('closeChQuizBox');
  const model = CZ_MODEL[mk];
  return `<div class="chq"><button type="button" class="row" onclick="${close};${act('openQuizHs', ids.join(','))}">
    <span class="txt"><b>第 ${n} 章${cn ? ` ${cn}` : ''}</b></span><span class="mut nb">${ids.length} 个 ›</span></button>
    ${model ? `<button type="button" class="head-link" onclick="${close};${act('openModel', mk)}">模型 · ${model.n} ›</button>` : ''}</div>`;
}

function fromChapter(): void {
  studio.QZ_FROM = 'chapter';
  studio.QZ_BACK = '#/chapter';
}

/** Opens the studio on points given as one text, joined by ",". */
export function openQuizHs(csv: string): void {
  fromChapter();
  const ids = csv.split(',').filter(Boolean);
  if (!ids.length) return;
  presetStudio({ stage: 0, ids: evenPick(ids, MOST), dark: [], exp: [], book: '', type: 'single' });
  location.hash = '#/quiz';
}

const juniorGroup = (volume: string, chapter: string) =>
  qzCzPoints().find(({ id }) => id === `${volume}·${chapter}`);

export const czQzGroup = (volume: string, chapter: string): boolean => Boolean(juniorGroup(volume, chapter));

/** The same for a junior chapter. */
export function openQuizCz(volume: string, chapter: string): void {
  fromChapter();
  const group = juniorGroup(volume, chapter);
  if (!group) return;
  const ids = evenPick(group.pts, MOST).map(({ id }) => id);
  presetStudio({ stage: 1, ids, dark: [], exp: [], type: 'csingle' });
  location.hash = '#/quiz';
}
