import { bookOf } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { lend } from '../shell/backstack';
import { ARROW, titled } from '../shell/markup';
import { setFrom } from '../shell/origin';
import { goTo } from '../shell/router';
import { getStage } from '../shell/stage';
import { WIDE } from './markup';
import type { FullLecture, GateLink } from './types';

const box = (title: string, items: string) =>
  `<div class="gate-box"><h2 class="note">${title}</h2>${items}</div>`;
const item = (call: string, title: string, line: string, look = '') =>
  `<button type="button" class="row ${look}" onclick="${call}">${titled(title, line)}${ARROW}</button>`;

/** Where the idea comes from in other books, or what it grows into there. */
export function gateHtml({ gate = [] }: FullLecture): string {
  const items = gate.map(gateItem).join('');
  return items && box('传送门 · 这条概念在别处长成了什么', items);
}

function gateItem({ b, id, why }: GateLink): string {
  const book = bookOf(b);
  const point = book?.points.find((candidate) => candidate.id === id);
  if (!book || !point) return '';
  const place = `${book.name.split(' · ')[0]} · ${words(point.tag)}`;
  return item(
    act('gateGo', b, id),
    words(point.title),
    why ? `${place}${WIDE}${words(why)}` : place,
    'gate-i',
  );
}

/** Long enough to see which door was pressed. */
const JUMP_MS = 250;
let jumping = false;

/** Opens a lecture of another book, often of another stage; the way back restores both. */
export function gateGo(bookId: string, id: string): void {
  const book = bookOf(bookId);
  // A second tap would open the lecture from itself.
  if (!book || jumping) return;
  jumping = true;
  const asked = location.hash;
  setTimeout(() => {
    jumping = false;
    // She has gone back meanwhile.
    if (location.hash !== asked) return;
    setFrom(`回${getStage()}`);
    lend(book.stage ?? '大学', bookId);
    goTo(`#/uni/${id}`);
  }, JUMP_MS);
}

export const toolHtml = ({ tool }: FullLecture): string =>
  tool ? box('配套工具', item(act('goHash', tool.href), words(tool.label), words(tool.why ?? ''))) : '';
