import { CONCLUSIONS } from '../../generated/lists';
import { foldCard, words } from '../catalogue/markup';
import { bookPack } from '../catalogue/shelf';
import type { UniBook } from '../catalogue/types';
import { act } from '../shell/act';
import { awaited } from '../shell/awaited';
import { ARROW } from '../shell/markup';
import { goTo } from '../shell/router';
import { lectureOf } from './records';
import { uniJump, uniOpen } from './state';

/** A result of a book's lectures, with every lecture that uses it. */
interface ConclusionRow {
  id: string;
  kind: string;
  name: string;
  stmt: string;
  cond: string | undefined;
  from: { id: string; tag: string }[];
}

const known = new Map<UniBook, ConclusionRow[]>();

function conRows(book: UniBook): ConclusionRow[] {
  if (!known.has(book)) known.set(book, collect(book));
  return known.get(book)!;
}

/** Results of the same name are one row, at the place of the first. */
function collect(book: UniBook): ConclusionRow[] {
  const rows = new Map<string, ConclusionRow>();
  for (const { id, tag, hide } of book.points) {
    if (hide) continue;
    for (const { kind = '结论', name = '', stmt = '', cond } of lectureOf(id)?.ext?.items ?? []) {
      const row = rows.get(name) ?? { id, kind, name, stmt, cond, from: [] };
      row.from.push({ id, tag });
      rows.set(name, row);
    }
  }
  return [...rows.values()];
}

/** The chapter page's card with all results of a book; nothing for a book without any. */
export function conBoxHtml(book: UniBook): string {
  const count = CONCLUSIONS[book.id];
  if (!count) return '';
  return foldCard({
    key: 'con',
    label: `${book.name} · 全册`,
    title: '结论箱',
    line: `${count} 条结论全在这儿 · 点一条回到它出现的那道题`,
    body: () =>
      awaited(
        [bookPack(book.id)],
        'chapter',
        () => `<ol class="con-list">${conRows(book).map(row).join('')}</ol>`,
      ),
  });
}

function row({ id, kind, name, stmt, cond, from }: ConclusionRow, index: number): string {
  const places = from
    .map(
      ({ id, tag }) =>
        `<button type="button" class="con-at" onclick="${act('conJump', id)}">${words(tag)}</button>`,
    )
    .join('<i> ｜ </i>');
  return `<li class="con-i"><span class="no">${index + 1}</span><div class="txt">
    <button type="button" class="con-n" onclick="${act('conJump', id)}">${words(name)}</button>
    <p class="note">${words(stmt)}</p>${cond ? `<p class="note">条件：${words(cond)}</p>` : ''}<p class="lab">${kind} · 出处 ${places}</p></div>${ARROW}</li>`;
}

/** Opens a lecture at its example. */
export function conJump(id: string): void {
  uniOpen(id);
  uniJump(3);
  goTo(`#/uni/${id}`);
}
