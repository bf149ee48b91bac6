import { aiClosed } from '../account/ai/gate';
import { tutorReg } from '../account/ai/tutor';
import { foreign } from '../base/foreign';
import type { CataloguePoint } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { uniRec } from '../catalogue/progress';
import { act } from '../shell/act';
import { button, ONWARD } from '../shell/markup';
import { getStage } from '../shell/stage';
import { card, forward, WIDE } from './markup';
import { foldedHint, mHint } from './method-hint';
import { shownPick, shownQuestion } from './option-order';
import { type Level, preferences, UNI_LVS } from './preferences';
import { questionBlock } from './question';
import { type ComboQuestion, isCombo, quizItems, uniComboQ } from './quiz-items';
import { quizSlot } from './records';
import { isSettled, uni, uniQuiz } from './state';
import type { Drawn } from './steps';
import type { LectureQuestion } from './types';

export function quiz(point: CataloguePoint): Drawn {
  const questions = uniQuiz();
  const body = levels(point.id) + questions.map((question, i) => item(point, question, i)).join('');
  const open = questions.flatMap((question, i) => (isSettled(quizSlot(i), question) ? [] : i));
  const answered = !open.length;
  const noted = questions.some(({ tag }) => tag) ? '（错点会记下来）' : '';
  const finish = answered ? forward(`完成这一节${noted}`, act('uniFinish')) : stillWrong(open);
  return {
    markup:
      card('追问 + 小测 · 把理解固定下来', body + (uni.done ? '' : finish)) +
      (uni.done ? result(point.id, questions, answered) : ''),
  };
}

/** A miss of a lower level is open again at the highest, maybe a screen above the last answer. */
const stillWrong = (open: readonly number[]) =>
  open.every((i) => uni.ans[quizSlot(i)] !== undefined)
    ? `<p class="note">第 ${open.map((i) => i + 1).join('、')} 题选错了，改选以后才能完成这一节。</p>`
    : '';

function levels(id: string): string {
  const { uniLv } = preferences;
  const combo = uniComboQ(id);
  const [few, all, most] = UNI_LVS.map(({ k }) => quizItems(id, k).length) as [number, number, number];
  // The questions of the universities' books come without.
  const isHinted = quizItems(id, 1).some(mHint);
  const counts = { 1: `${few} 题${isHinted ? ' · 思路常显' : ''}`, 2: `${all} 题`, 3: `${most} 题 · 无提示` };
  const buttons = UNI_LVS.map(({ k, n }) => {
    const on = k === uniLv;
    return `<button type="button" class="lvbtn${on ? ' on' : ''}" aria-pressed="${on}" onclick="${act('setUniLv', k)}">${n}<small>${counts[k]}</small></button>`;
  });
  const progression =
    few === all
      ? `基础与标准都是 ${few} 题${isHinted ? '（基础档思路提示常显，标准档折叠）' : ''}${most > all ? ` → 挑战 ${most} 题` : ''}`
      : `基础 ${few} 题 → 标准 ${all} 题 → 挑战 ${most} 题`;
  return `<div class="lvrow seg">${buttons.join('')}</div>
    <p class="note lvnote"><i aria-hidden="true">?</i>题目会随档位往上<b>叠加</b>：${progression}。低档做过的题会保留，只在后面加题，<b>不是每一档都换一套新题</b>。${uniLv === 3 && combo ? strictNote(combo) : ''}</p>`;
}

const origin = ({ _from }: ComboQuestion) => `综合 · 来自「${words(_from)}」`;
const strictNote = (combo: ComboQuestion) =>
  `挑战多出的 1 道是${combo.earlier ? '前面一章的' : '同章'}综合题（${origin(combo)}），隐藏思路提示、不调用 AI；选错先自己想，可改选一次，第二次仍错才给解析。`;

/** How a question's hint is offered at each level. */
const HINTS: Record<Level, (question: LectureQuestion) => string> = { 1: mHint, 2: foldedHint, 3: () => '' };

function item({ id, title }: CataloguePoint, question: LectureQuestion, index: number): string {
  const slot = quizSlot(index);
  const shown = shownQuestion(id, slot, question);
  const { q, opts, ans, why } = shown;
  const tag = isCombo(question) ? `<p><span class="tag">${origin(question)}</span></p>` : '';
  const context = { title, q, opts, ans, why, mine: shownPick(shown, uni.ans[slot]) };
  // The highest level promises to do without the AI, until the question is settled.
  const alone = preferences.uniLv === 3 && !isSettled(slot, question);
  const link =
    alone || aiClosed('tutor')
      ? ''
      : `<button type="button" class="tut-link" onclick="${act('tutorOpenKey', tutorReg(`tu-${id}-${slot}`, context))}">✦ 问一问 AI：这题怎么想${ONWARD}</button>`;
  const block = questionBlock(slot, question, {
    number: `<span>${index + 1}. </span>`,
    above: tag + HINTS[preferences.uniLv](question),
    strict: preferences.uniLv === 3,
  });
  return `<div class="quiz-i">${block}${link}</div>`;
}

/** What the lecture's record says, and the score once the quiz on screen is `answered`: it may be begun anew, or longer now. */
function result(id: string, questions: readonly LectureQuestion[], answered: boolean): string {
  const right = questions.filter(({ ans }, i) => uni.ans[quizSlot(i)] === ans).length;
  const tags = uni.wrong.map(foreign).join('、');
  // A missed question may carry no tag. Then nothing is named, but "没有错点" would be untrue.
  const spots = tags ? `错点标签：${tags}` : right === questions.length ? '没有错点' : '';
  const score = `<p class="score"><b class="score-n">${right} / ${questions.length}</b><small>这一节的追问小测</small></p>`;
  const { done, mastery } = uniRec(id);
  const atUniversity = getStage() === '大学';
  return `<section class="card result" tabindex="-1">${answered ? score : ''}
    <h2>${done ? '已记录' : '没存上：本机存储空间不足'}</h2><p>掌握度 ${mastery || '—'} / 5${spots && `${WIDE}·${WIDE}${spots}`}</p>
    ${atUniversity && tags ? '<p class="note">这些标签会带进智能体：组卷时优先抽这些点对应的题。</p>' : ''}
    ${atUniversity ? button('去智能体测一轮', act('goHash', '#/agent')) : ''}${button('回章节', act('toChapterOf', id), atUniversity ? 'ghost' : '')}
    ${button('再做一遍', act('uniAgain'), 'ghost')}</section>`;
}
