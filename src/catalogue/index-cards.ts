import { once } from '../base/once';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { awaited } from '../shell/awaited';
import { button, ONWARD } from '../shell/markup';
import { UNI_BOOKS } from './books';
import { hooks } from './hooks';
import { splitItem } from './index-item';
import { foldCard, headLink, isQuick, words } from './markup';
import { CZ_MODEL } from './models';
import { pageState } from './page-state';
import { wordingPacks } from './shelf';
import { isWorded, linkOf, sourceOf, tocOf, trickOf } from './toc';
import type { TocChapter, TocSection, UniBook } from './types';

/** What stands under every wording: it is told in our own words. */
const SOURCE_NOTE = '定义与定理录陈述，例题录题面与关键一步；原书插图未录入，个别难懂处另附示意图。';

const LEGEND = `<p class="note legend">点章头展开、点节号看条目、再点条目看原文。<b class="gold">黄色条目</b>已配完整精讲，<b class="blue">蓝色条目</b>是速览卡（一屏看完），点开后都能「打开精讲${ONWARD}」跳过去；灰字条目只录了编号与页码。</p>`;

/** Neighbouring numbers as runs: 2.2.1–2.2.3、2.2.5. */
export function rngStr(list: readonly string[] | undefined): string {
  const parts: string[] = [];
  const numbers = list ?? [];
  for (let i = 0; i < numbers.length; i++) {
    const start = numbers[i]!;
    while (i + 1 < numbers.length && follows(numbers[i]!, numbers[i + 1]!)) i++;
    parts.push(start === numbers[i] ? start : `${start}–${numbers[i]}`);
  }
  return parts.join('、');
}

function follows(number: string, next: string): boolean {
  const a = number.split('.');
  const b = next.split('.');
  return a[0] === b[0] && a[1] === b[1] && Number(b[2]) === Number(a[2]) + 1;
}

/** All books have the same parts, so that a change of book leaves the rest of the page in place. */
const mostChapters = once(() => Math.max(...UNI_BOOKS.map(({ id }) => tocOf(id).length)));

/** The book's printed index, a part of the page for each chapter, and what the colours of its items mean. */
export function indexCards(book: UniBook): Record<string, string> {
  const chapters = tocOf(book.id);
  const cards = Array.from({ length: mostChapters() }, (_, ci): [string, string] => {
    const chapter = chapters[ci];
    return [`c${ci}`, chapter ? chapterCard(book, chapter, ci) : ''];
  });
  return { ...Object.fromEntries(cards), legend: chapters.length ? LEGEND : '' };
}

const keysOf = (section: TocSection) => section.items.map((item) => splitItem(item).key);

function chapterCard(book: UniBook, chapter: TocChapter, ci: number): string {
  const keys = chapter.secs.flatMap(keysOf);
  const entered = keys.filter(isWorded).length;
  const linked = [...new Set(keys.flatMap((key) => linkOf(key) ?? []))];
  const quick = linked.filter(isQuick).length;
  const model = `${book.id}:${chapter.name}`;

  let line = `p${chapter.from}–${chapter.to} · ${keys.length} 条 · 已录原文 ${entered}`;
  if (quick)
    line += ` · <span class="nb">${linked.length} 篇讲解（${linked.length - quick} 深度 + ${quick} 速览）</span>`;
  else if (linked.length) line += ` · ${linked.length} 篇精讲`;

  return foldCard({
    key: `c${ci}`,
    label: `教材原文 · ${book.name}`,
    title: `${chapter.no} ${chapter.name}`,
    line,
    links:
      (CZ_MODEL[model] ? headLink(`模型${ONWARD}`, act('openModel', model)) : '') +
      (linked.length ? headLink(`出题${ONWARD}`, act('openQuizHs', linked.join(','))) : ''),
    body: () =>
      `<div class="toc">${chapter.secs.map((section) => sectionBlock(book, section, `${ci}.${section.sec}`)).join('')}</div>`,
  });
}

function sectionBlock(book: UniBook, section: TocSection, place: string): string {
  const open = Boolean(pageState.TOC_SEC[place]);
  const items = section.items.map(splitItem);
  const summary = ['定义', '定理', '例']
    .map((kind) => [kind, rngStr(items.filter((item) => item.kind === kind).map(({ number }) => number))])
    .filter(([, numbers]) => numbers)
    .map(([kind, numbers]) => `${kind}\u00a0${numbers}`)
    .join(' · ');
  const picked = open && items.some(({ key }) => key === pageState.TOC_PICK);
  return `<div class="toc-sec"><button type="button" class="toc-head" aria-expanded="${open}" onclick="${act('tocToggleSec', place)}">
    <b>§${section.sec}</b><span class="txt">${words(section.name)}${summary ? `<small>${summary}</small>` : ''}</span>
    <small class="pg">p${section.from}–${section.to}</small></button>
    ${open ? `<div class="chips toc-items">${section.items.map(chip).join('')}</div>` : ''}
    ${picked ? awaited(wordingPacks(book.id), 'chapter', () => sourcePanel(pageState.TOC_PICK)) : ''}</div>`;
}

function chip(item: string): string {
  const { key, kind, number, page } = splitItem(item);
  const link = linkOf(key);
  const quick = link !== undefined && isQuick(link);
  const colour = link !== undefined ? (quick ? ' quick' : ' lecture') : isWorded(key) ? '' : ' empty';
  const picked = key === pageState.TOC_PICK;
  return `<button type="button" class="toc-item${colour}${picked ? ' on' : ''}" aria-pressed="${picked}" onclick="${act('tocPick', key)}"
    >${kind} ${number}${page ? `<small>${/^\d/.test(page) ? `p${page}` : page}</small>` : ''}${link === undefined ? '' : `<i>${quick ? '速览' : '精讲'}</i>`}</button>`;
}

function sourcePanel(key: string): string {
  const source = sourceOf(key);
  const link = linkOf(key);
  const trick = trickOf(key);
  const body = source
    ? source.text.map((text) => `<p class="otxt">${words(text)}</p>`).join('') +
      (source.fig ? hooks.figure(source.fig) : '') +
      hooks.passageChips(source.text) +
      `<p class="note">${SOURCE_NOTE}</p>`
    : '<p class="mut">原文待录入。</p>';
  return `<div class="toc-panel"><p class="lab"><span>教材原文</span><span>${esc(source?.page ?? '')}</span></p>${body}</div>
    ${trick ? button(`这题用的是哪招${ONWARD}`, act('exOpen', trick, key)) : ''}
    ${link ? button(`打开精讲${ONWARD}`, act('exOpen', link, key), 'ghost') : ''}`;
}
