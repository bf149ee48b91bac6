import { serverMode } from '../../account/session';
import { timeText } from '../../base/dates';
import { esc, letter } from '../../base/text';
import { act } from '../../shell/act';
import { STAR } from '../../shell/markup';
import { qzAnsTxt } from '../answers';
import { titlesOf } from '../chapter-points';
import { isStarred, type StarEntry, starsOf } from '../library';
import { sharing } from '../public/share';
import { qzT } from '../question-text';
import type { QuestionSet } from '../types';
import { bank } from './state';

/** A stored set, and a starred question. */

const small = (text: string, call: string, look = '') =>
  `<button type="button" class="chip ${look}" onclick="${call}">${text}</button>`;

export function qzStarBtn(set: QuestionSet, index: number): string {
  const on = isStarred(set, index);
  const name = on ? '取消星标' : '加星标';
  return `<button type="button" class="qz-star${on ? ' on' : ''}" title="${name}" aria-label="${name}：第 ${index + 1} 题"
    onclick="${act('qzStarToggle', set.id, index)}">${on ? '★' : '☆'}</button>`;
}

/** Time and points, cut to a line; a cut never leaves half a character or half a formula. */
function origin(time: string, ids: readonly string[], most: number): string {
  const titles = titlesOf(ids).join('、');
  const letters = [...titles.replaceAll('$', '')];
  const line = letters.length > most ? `${letters.slice(0, most).join('')}…` : titles;
  return `<p class="note">${time}${line && ` · ${qzT(line)}`}</p>`;
}

/** Type, number of questions, and how many of them are starred. */
export function setName(set: QuestionSet): string {
  const stars = starsOf(set);
  return `${esc(set.tn)} · ${set.items.length} 题${stars ? ` · ${STAR}${stars}` : ''}`;
}

export const setCard = (set: QuestionSet): string =>
  `<section class="card qz-set" id="set-${esc(set.id)}">${setBody(set)}</section>`;

/** Before sets are deleted, where questions among them are starred. */
export const starsGo = (sets: readonly QuestionSet[]): string =>
  sets.some(starsOf) ? '<p class="remark bad" role="alert">里面收藏的题也会一起删掉</p>' : '';

export function setBody(set: QuestionSet): string {
  const { at, ids, items } = set;
  const id = esc(set.id);
  const isArmed = bank.QZ_DEL === set.id;
  const remove = isArmed
    ? small('真删？', act('qzLibDel', set.id), 'bad')
    : small('删', act('qzDelAsk', set.id), 'warn');
  const stems = items.map(
    (item, i) =>
      `<div class="qz-row"><b class="no">${i + 1}.</b><p class="two-lines">${qzT(item.q)}</p><span id="star-${id}-${i}">${qzStarBtn(set, i)}</span></div>`,
  );
  return `<div class="qz-head"><h2 id="name-${id}" tabindex="-1">${setName(set)}</h2>${remove}</div>
    ${isArmed ? starsGo([set]) : ''}${origin(timeText(at), ids, 34)}${stems.join('')}
    <div class="chips">${small('打开做一遍', act('qzLibOpen', set.id), 'on')}${small('复制', act('qzLibCopyId', set.id))}
    ${small('导出文字', act('qzLibDlId', set.id))}${small('打印版', act('qzLibHtmlId', set.id))}${upload(set)}</div>`;
}

function upload(set: QuestionSet): string {
  if (!serverMode()) return '';
  const state = sharing.state(set);
  if (state === 'under way') return small('上传中…', act('qzUploadPub', set.id));
  return state === 'shared'
    ? small('已上传公共题库 ✓（点此覆盖）', act('qzUploadPub', set.id), 'good')
    : small('上传到公共题库', act('qzUploadPub', set.id));
}

export function starCard({ set, index, item, at }: StarEntry): string {
  const { q, opts = [], use, why } = item;
  const key = `${set.id}#${index}`;
  const open = bank.QZ_AOPEN[key];
  const options = opts.map((text, j) => `<p><b>${letter(j)}.</b> ${qzT(text)}</p>`).join('');
  const line = (name: string, text?: string) => (text ? `<p><b>${name}：</b>${qzT(text)}</p>` : '');
  const answer = line('答案', qzAnsTxt(item)) + line('用到', use) + line('解析', why);
  return `<section class="card qz-set"><div class="qz-head"><h2>${esc(set.tn)} · 第${index + 1}题</h2>${qzStarBtn(set, index)}</div>
    ${origin(`${timeText(at)} 加星`, set.ids, 30)}<p class="stem lines">${qzT(q)}</p><div class="lines">${options}</div>
    ${open ? `<div class="remark lines">${answer}</div>` : ''}
    <div class="chips">${small(open ? '收起答案' : '看答案', act('qzAnsToggle', key), 'on')}${small('打开整套做', act('qzLibOpen', set.id))}</div></section>`;
}
