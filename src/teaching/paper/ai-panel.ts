import { aiClosed } from '../../account/ai/gate';
import { failure } from '../../account/page-parts';
import { esc } from '../../base/text';
import { qzT } from '../../quiz/question-text';
import { act, VALUE } from '../../shell/act';
import { button } from '../../shell/markup';
import { tellLost } from './ai';
import { paperAiScope } from './ai-ask';
import { PAPER_AI, paper } from './state';

const NAMED = 12;

export function paperAiPanelHtml(): string {
  if (!aiClosed('paper')) tellLost();
  const { kps, book } = paperAiScope('');
  const note = kps.length
    ? '按卷篮里已选题的知识点出题；想再缩小范围就填下面的关键词。'
    : `${paper.PAPER_BASKET.length ? '卷篮里的题没有知识点' : '卷篮还是空的'}，先按当前教材${book && `《${esc(book)}》`}的知识点出；想让题目跟着已选题走，先回「我的题库」挑几道。`;
  const more = kps.length > NAMED ? `<span class="mut">+${kps.length - NAMED}</span>` : '';
  const names = kps.slice(0, NAMED).map((name) => `<span class="tag">${qzT(name)}</span>`);
  return `<div class="ai"><h3>知识点范围</h3><p class="note">${note}</p>${names.length ? `<p class="chips">${names.join('')}${more}</p>` : ''}
    <input aria-label="再限定关键词" placeholder="再限定关键词（选填），如 二次函数 最值" value="${esc(PAPER_AI.kw)}" oninput="${act('paperAiKw', VALUE)}">
    ${request()}</div>`;
}

function request(): string {
  const closed = aiClosed('paper');
  if (closed) return `<p class="mut">${esc(closed)}</p>`;
  const ask = PAPER_AI.busy
    ? '<p class="note" role="status">AI 正在出题……一般 10–30 秒，别离开这一页。</p>'
    : button('AI 补 3 题（选择 / 填空 / 解答各一道）', act('paperAiRun'));
  return ask + (PAPER_AI.err && failure(PAPER_AI.err));
}
