import { CZ_TOC, RJ2_TOC } from '../../generated/contents';
import { own } from '../base/shape';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { later } from '../shell/later';
import { dotted, foldSign, ONWARD } from '../shell/markup';
import { bookOf, pointOf, setBook } from './books';
import { foldAttributes, isLeftOpen } from './fold-memory';
import { headLink, words } from './markup';
import { CZ_MODEL } from './models';
import { pageLabel } from './page-label';
import { CZ_GO } from './senior-jump';
import { isUnder } from './tags';
import type { CzChapter, CzRow, CzVolume, Rj2Chapter, UniBook } from './types';

const HAVE = '<b class="have-dot">●</b> ';
/** Between a number and its title, as printed. */
const GAP = '　';

const cardOf = (key: string, title: string, hint: string, body: string, isOpen = isLeftOpen(key)) =>
  `<details class="card contents" ${foldAttributes(key, isOpen)}><summary><h2><span>${title}</span> <small class="nb">${hint}${foldSign()}</small></h2></summary>${isOpen ? body : later(body)}</details>`;

/** The compulsory-2 textbook: what the app has of it, and where other books teach the same. */
export function rj2Card(): string {
  return cardOf(
    'rj2',
    '人教 A 版必修二 · 全册目录',
    '点开看页码',
    `<p class="note">页码即教材书页。${HAVE}本 App 已有篇目；标「甲种本 x.x」的对口篇在甲种本里已经讲过，点它直接跳过去；其余只到目录，正文待录。</p>
    ${RJ2_TOC.map(rj2Chapter).join('')}`,
  );
}

const rj2Chapter = ({ no, name, page, secs, ext }: Rj2Chapter) =>
  `<h3>${esc(no + GAP + name)}<small> · ${pageLabel(page)}</small></h3>${secs.map(rj2Section).join('')}
  <p class="note ext">${ext.map(({ t, p }) => `<span>${esc(t)} ${pageLabel(p)}</span>`).join('&nbsp;｜ ')}</p>`;

function rj2Section({ n, t, p, cov }: Rj2Chapter['secs'][number]): string {
  const count = ['spc', 'prob']
    .flatMap((id) => bookOf(id)?.points ?? [])
    .filter(({ tag }) => isUnder(tag, n) && tag.indexOf('必修二') > 0).length;
  let more = '';
  if (count) more = `<p class="have">已录 ${count} 篇</p>`;
  else if (cov) {
    // The labels of chapter 6 name another textbook.
    const label = cov.t.startsWith('同济') ? cov.t : `甲种本 ${cov.t}`;
    more = `<button type="button" class="head-link" onclick="${act('rj2Go', cov.b, cov.id)}">${esc(label)} 已覆盖${ONWARD}</button>`;
  }
  return `<div class="line"><span>${count ? HAVE : ''}${esc(n) + GAP}${words(t)}</span><small>${pageLabel(p)}</small>${more}</div>`;
}

/** To the covering point, else to its book. */
export function rj2Go(bookId: string, pointId: string): void {
  if (pointId && pointOf(pointId)) {
    location.hash = `#/uni/${pointId}`;
    return;
  }
  setBook(bookId);
  location.hash = '#/chapter';
}

/** The junior textbook, volume by volume; each chapter folds by itself. */
export function czCard(book: UniBook): string {
  const volumes = own(CZ_TOC, book.id) ?? [];
  if (!volumes.length) return '';
  const chapters = volumes.flatMap(({ ch }) => ch);
  const rows = chapters.reduce((sum, { secs = [] }) => sum + secs.length, 0);
  const pages = volumes.reduce((sum, volume) => sum + volume.pages, 0);
  return cardOf(
    book.id,
    '甲种本 · 全册目录',
    `${chapters.length} 章 · ${rows} 节 · 点开看页码`,
    `<p class="note">页码是各册单独排版的书页，${volumes.length} 册共 ${pages} 页；每章后有小结与复习参考题。${HAVE}已有简述，点节名直接打开；标「高中」的节属现行高中内容，链到高中册。</p>
    ${volumes.map((volume) => czVolume(book, volume)).join('')}`,
    // On a laptop there is room for it beside the list.
    isLeftOpen(book.id, innerWidth >= 1000),
  );
}

const czVolume = (book: UniBook, volume: CzVolume) =>
  `<h3>${esc(volume.bk)}<small> · ${volume.pages} 页</small></h3>${volume.ch.map((chapter) => czChapter(book, volume.bk, chapter)).join('')}`;

function czChapter(book: UniBook, volume: string, chapter: CzChapter): string {
  const { no, t, p, secs = [] } = chapter;
  const senior = CZ_GO[t];
  const model = `${book.id}:${t}`;
  const has = (text: string) => book.points.some(({ tag }) => isUnder(tag, text));
  const moved = senior?.from ? secs.findIndex(([number]) => number === senior.from) : 0;
  const have = has(no) || secs.some(([number]) => number && has(`§${number}`));
  const links = [
    senior && headLink(`高中${ONWARD}`, act('czGo', senior.t)),
    CZ_MODEL[model] && headLink(`模型${ONWARD}`, act('openModel', model)),
    have && headLink(`出题${ONWARD}`, act('openQuizCz', volume, t)),
  ].filter(Boolean);
  // The links lie over the summary, not in it, so that they never fold the chapter.
  return `<div class="chapter" style="--links:${links.length}"><details ${foldAttributes(model)}><summary>${have ? HAVE : ''}${dotted(esc(no) + (t && GAP + esc(t)))}<small class="nb"> · ${pageLabel(p)}</small></summary>
    ${secs.map((row, i) => czRow(book, no, row, i < moved ? undefined : senior?.t)).join('')}</details><div class="links">${links.join('')}</div></div>`;
}

function czRow(
  book: UniBook,
  chapter: string,
  [number, title, page]: CzRow,
  senior: string | undefined,
): string {
  const pointUnder = (text: string) => book.points.find(({ tag }) => isUnder(tag, text));
  // A chapter that has moved in part is summarised whole.
  const point = number ? (pointUnder(`§${number}`) ?? (senior ? undefined : pointUnder(chapter))) : undefined;
  const call = senior ? act('czGo', senior) : point ? act('ptOpen', point.id) : '';
  const text = `<span>${point ? HAVE : ''}${number ? esc(number) + GAP : ''}${words(title)}</span><small>${pageLabel(page)}${senior ? ' · 高中' : ''}</small>`;
  return call
    ? `<button type="button" class="line" onclick="${call}">${text}</button>`
    : `<div class="line mut">${text}</div>`;
}
