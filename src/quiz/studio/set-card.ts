import { aiClosed } from '../../account/ai/gate';
import { serverMode } from '../../account/session';
import { esc, letter } from '../../base/text';
import { act, VALUE } from '../../shell/act';
import { button } from '../../shell/markup';
import { piece } from '../../shell/paint';
import { optionList, remark } from '../../shell/question';
import { runOf } from '../answer-run';
import { qzAnsTxt } from '../answers';
import { qzModelChips, qzThmChips } from '../chips';
import { SHARE, sharing } from '../public/share';
import { qzT } from '../question-text';
import { QZS } from '../state';
import type { QuestionItem } from '../types';
import { qzType } from './choices';
import { qzCurSet } from './current-set';
import { handInError, isBegunAgain, qzRight, scoreOf } from './grading';

/** The set on show: its questions, and after the hand-in what was right. */
export function qzSetHtml(items: readonly QuestionItem[]): string {
  const run = runOf(QZS.ans);
  const questions = items.map((item, k) =>
    piece(`qzq-${run}-${k}`, `<div class="qz-q">${questionHtml(item, k)}</div>`),
  );
  return (
    qzModelChips(QZS.ids) +
    questions.join('') +
    (QZS.graded ? result(items) : button('交卷看解析', act('qzGrade')))
  );
}

function result(items: readonly QuestionItem[]): string {
  const isClosed = aiClosed('quiz') !== '';
  return `<p class="remark" id="qzscore" tabindex="-1">${scoreOf(items)}解析都在上面${isClosed ? '' : '，看完再换一套更划算'}。</p>${shareCard()}
    <div class="pair">${button(isBegunAgain() ? '接着做这一遍' : '重做这套', act('qzReset'), 'ghost')}${isClosed ? '' : button('换一套', act('qzGen', 1))}</div>`;
}

function shareCard(): string {
  if (!serverMode()) return '';
  const state = sharing.state(qzCurSet());
  const isShared = state === 'shared';
  const text = isShared
    ? '这套题已经上传到公共题库，其他登录用户都能看到。'
    : '觉得这套题不错？可以上传到公共题库，让其他登录用户也能练。';
  const caption = isShared ? '已上传 ✓' : state === 'open' ? SHARE : '上传中…';
  return `<div class="remark"><p>${text}</p><button type="button" class="btn ghost" ${state === 'open' ? '' : 'disabled'}
    onclick="${act('qzUploadPubCur')}">${caption}</button></div>`;
}

function questionHtml(item: QuestionItem, k: number): string {
  const { k: kind } = qzType();
  const body = kind === 'calc' ? worked(item, k) : kind === 'blank' ? blank(item, k) : choice(item, k);
  const missing = handInError(k);
  return `<p class="lab">第 ${k + 1} 题</p><p class="stem lines" id="qz-stem-${k}">${qzT(item.q)}</p>${body}
    ${missing && `<p class="remark bad" role="alert">${missing}</p>`}`;
}

function choice(item: QuestionItem, k: number): string {
  const [right, picked] = [item.ans, QZS.ans[k] ?? []].map((answer) => [answer].flat());
  const options = (item.opts ?? []).map((text, j) => ({
    text: qzT(text),
    call: act('qzPick', k, j),
    picked: picked!.includes(j),
    right: QZS.graded ? right!.includes(j) : undefined,
  }));
  return optionList(`qz-stem-${k}`, options) + (QZS.graded ? verdict(item, k) : '');
}

function verdict(item: QuestionItem, k: number): string {
  const isRight = qzRight(item, k);
  const why = item.why && `<br>${qzT(item.why)}`;
  // All right options are green, picked or not: the missed one can only be told here.
  const picked = [QZS.ans[k] ?? []].flat().map(Number).sort();
  const mine =
    !isRight && qzType().k === 'multi' && picked.length ? `，你选的是 ${picked.map(letter).join('')}` : '';
  const text = `<b>${isRight ? '答对了' : '答错了'}</b> · 正确选项 ${qzAnsTxt(item)}${mine}${why}`;
  return `<div class="lines">${remark(isRight, text)}</div>${qzThmChips(item.use, QZS.ids)}`;
}

const typed = (k: number) => esc(QZS.ans[k] ?? '');

const blank = (item: QuestionItem, k: number): string =>
  `<input id="qzin-${k}" class="qz-in" value="${typed(k)}" placeholder="在这里填答案" aria-label="第 ${k + 1} 题的答案"
    autocomplete="off" oninput="${act('qzWrite', k, VALUE)}">${QZS.graded ? qzAnsBox(item, k) : ''}`;

const worked = (item: QuestionItem, k: number): string =>
  QZS.graded
    ? written(k) + qzAnsBox(item, k)
    : `<textarea class="qz-in" rows="3" aria-label="第 ${k + 1} 题的过程" oninput="${act('qzWrite', k, VALUE)}"
    placeholder="（可选）先把关键步骤写在这里，一会儿对照参考答案">${typed(k)}</textarea>`;

/** What she wrote, to hold against the reference answer. */
const written = (k: number): string =>
  typed(k).trim() && `<p class="qz-mine lines"><b>你写的</b><br>${typed(k)}</p>`;

function qzAnsBox(item: QuestionItem, k: number): string {
  const { use, why } = item;
  const mark = (right: boolean, look: string, text: string) => {
    const on = QZS.self[k] === right;
    return `<button type="button" class="chip ${on ? look : ''}" aria-pressed="${on}" onclick="${act('qzSelf', k, right)}">${text}</button>`;
  };
  return `<div class="remark lines"><b>参考答案</b><br>${qzT(qzAnsTxt(item))}</div>
    ${use ? `<p class="note lines"><b>用到</b> ${qzT(use)}</p>` : ''}${qzThmChips(use, QZS.ids)}
    ${why && `<p class="lines qz-why"><b>解析</b><br>${qzT(why)}</p>`}
    <div class="chips qz-self"><span>你写对了吗？</span>${mark(true, 'good', '算我对')}${mark(false, 'bad', '算我错')}</div>`;
}
