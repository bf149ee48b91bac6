import { spans, typeset } from '../base/formula';
import { boldify } from '../base/text';
import { act } from '../shell/act';
import { withPacks } from '../shell/awaited';
import { lend } from '../shell/backstack';
import { fillNow } from '../shell/later';
import { forgetPlaces, goTo } from '../shell/router';
import { bookOf, UNI_BOOKS } from './books';
import { splitItem } from './index-item';
import { openSection, pageState } from './page-state';
import { wordingPacks } from './shelf';
import { tocOf, trickOf } from './toc';

/** Where a printed index lists an item. */
interface IndexPlace {
  b: string;
  ci: number;
  sec: string;
}

let EXNUM: Record<string, IndexPlace> | null = null;

/** Examples by their bare number ("1.2.3"), other items by kind and number ("定理:2.2.1"); the first place wins. */
function exNumIndex(): Record<string, IndexPlace> {
  if (EXNUM) return EXNUM;
  EXNUM = Object.create(null) as Record<string, IndexPlace>;
  for (const { id } of UNI_BOOKS) {
    tocOf(id).forEach((chapter, ci) => {
      for (const { sec, items } of chapter.secs) {
        for (const { key, kind, number } of items.map(splitItem))
          EXNUM![kind === '例' ? number : key] ??= { b: id, ci, sec };
      }
    });
  }
  return EXNUM;
}

/** Opens the chapter page's index at an example, or at another item given as "定理:2.2.1". */
export function exToc(name: string): void {
  const place = exNumIndex()[name];
  // Without its wording there is nothing to scroll to.
  if (place) withPacks(wordingPacks(place.b), () => goToItem(name, place));
}

async function goToItem(name: string, place: IndexPlace): Promise<void> {
  pageState.TOC_PICK = name.includes(':') ? name : `例:${name}`;
  openSection(place);
  lend(bookOf(place.b)?.stage ?? '大学', place.b);
  forgetPlaces();
  await goTo('#/chapter');
  const page = document.getElementById('p-chapter')!;
  fillNow(page);
  page.querySelector('.toc-panel')?.scrollIntoView({ block: 'start' });
}

const NUMBERS = /(?:(定义|定理|引理)(\s*))?(\d{1,2}\.\d{1,2}(?:\.\d{1,2})?)/g;

/** The line of a quick card that names other items: their numbers become links. */
export function alsoLink(text: string, cur: string): string {
  return spans(text)
    .map(({ kind, raw, body }) => {
      const formula = kind === 'text' ? null : typeset(body, kind === 'display');
      return formula ?? betweenTags(boldify(raw), cur);
    })
    .join('');
}

const betweenTags = (markup: string, cur: string) =>
  markup
    .split(/(<[^>]*>)/)
    .map((piece, index) =>
      index % 2
        ? piece
        : piece.replace(NUMBERS, (_, kind = '', gap = '', number) => kind + gap + link(kind, number, cur)),
    )
    .join('');

function link(kind: string, number: string, cur: string): string {
  const item = `${kind}:${number}`;
  if (kind && exNumIndex()[item]) return anchor(number, act('exToc', item));
  const card = trickOf(`例:${number}`);
  if (card && card !== cur) return anchor(number, act('axOpen', card, number));
  if (!card && exNumIndex()[number]) return anchor(number, act('exToc', number));
  return `<span class="mut">${number}</span>`;
}

const anchor = (number: string, call: string) =>
  `<button type="button" class="ax" onclick="${call}">${number}</button>`;
