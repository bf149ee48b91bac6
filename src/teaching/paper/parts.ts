import { qzT } from '../../quiz/question-text';
import { act } from '../../shell/act';
import { button, link } from '../../shell/markup';
import { draftOf } from './drafts';
import { filled } from './options';
import { PAPER_TYPE_NAME, type PaperItem, type PaperType } from './state';

/** Pieces of the composer's steps. Texts are markup, calls are made by `act`. */

/** Each type of question has its colour, on all steps. */
export const paperTypeTag = (type: PaperType): string =>
  `<span class="kind" data-type="${type}">${PAPER_TYPE_NAME[type]}</span>`;

export const typeHead = (type: PaperType, title: string): string =>
  `<h3 class="kind-head" data-type="${type}">${title}</h3>`;

export const marksField = (what: string, marks: number | string, call: string): string =>
  `<input class="marks" type="number" inputmode="numeric" min="1" max="100" aria-label="${what}" value="${marks}" onchange="${call}">`;

export const card = (title: string, body: string, more = ''): string =>
  `<section class="card"><div class="card-head"><h2>${title}</h2>${more}</div>${body}</section>`;

export const field = (label: string, input: string): string =>
  `<label class="field"><span>${label}</span>${input}</label>`;

export const numeral = (section: number): string => '一二三四五六七八九'.charAt(section);

/** Options on one line, lettered by their place. */
export const optionLine = (item: PaperItem): string =>
  filled(item)
    .map(({ text, typed }) => `<span class="opt-in">${typed}. ${qzT(text)}</span>`)
    .join('\u3000');

/** Changes that were typed and never saved are not on the sheet. */
export const unsavedNote = (id: string, what = '这道题改了一半，还没保存。'): string =>
  draftOf(id) ? `<p class="remark gold">${what}${link('接着改', act('paperFormEdit', id))}</p>` : '';

export const stepButtons = (back: string, next: string, names: readonly [string, string]): string =>
  `<div class="pair ends">${button(names[0], back, 'ghost')}${button(names[1], next)}</div>`;

export const basketButton = (id: string, isPicked: boolean): string =>
  `<button type="button" class="side${isPicked ? ' off' : ''}" onclick="${act('paperToggle', id)}">${isPicked ? '移出' : '加入'}卷篮</button>`;

/** One that was typed and never added is not on the paper. */
export const begunQuestion = (): string =>
  draftOf(null)
    ? `<p class="remark gold">手动录的那道题还没加入卷篮。${link('接着写', act('paperQuickAdd'))}</p>`
    : '';
