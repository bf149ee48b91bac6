import { fitMath } from '../../base/formula';
import { esc } from '../../base/text';
import { curBook } from '../../catalogue/books';
import { qzT } from '../../quiz/question-text';
import { presetStudio, QZS, studio } from '../../quiz/state';
import type { QuestionItem } from '../../quiz/types';
import { act, VALUE } from '../../shell/act';
import { button } from '../../shell/markup';
import { closeOverlay } from '../../shell/overlay';
import { goTo } from '../../shell/router';
import { getStage, setStage } from '../../shell/stage';
import { openDialog } from '../dialog';
import { selectField } from '../markup';
import { plainTeX } from '../plain-tex';
import { openTqCast } from './cast';
import { quiz, teachQuizDraw, tqGroupOf, tqGroups } from './draw';
import { optionBoxes, teachAnsText } from './question';

const ID = 'tqBox';
export const closeTeachQuizBox = (): void => closeOverlay(ID);

/** Draws anew within the scope chosen last. */
export function openTeachQuizBox(): void {
  const { book, pool, total } = teachQuizDraw();
  quiz.TQ_LAST_POOL = pool;
  const close = act('closeTeachQuizBox');
  const questions = pool.length
    ? `<p class="note">这个范围一共 ${total} 道存量题，随机抽了 ${pool.length} 道，点「看答案」展开。</p>
      ${pool.map(question).join('')}
      <div class="pair">${button('换一批', act('openTeachQuizBox'), 'ghost')}${button('投屏讲题', act('tqCastPool'))}${button('收起', close, 'ghost')}</div>`
    : `<p class="note">这个范围里「我的题库」还没有题。换个范围，或者先到出题台出一套。</p>
      ${button('去出题台出一套', `${close};${act('teachQuizGo', getStage())}`)}`;
  const box = openDialog({
    id: ID,
    label: `课堂小测 · ${esc(book) || '当前册'}`,
    title: pool.length ? `抽了 ${pool.length} 题` : '这组还没有存量题',
    close,
    markup: `<p class="lab">抽题范围</p>${scopeFields()}${questions}`,
  });
  // The scope may be of another book. Shown as the first option, it could not be changed to that one.
  const first = box.querySelector('select');
  if (first && quiz.TQ_SEL !== 'all' && !tqGroupOf(quiz.TQ_SEL)) first.selectedIndex = -1;
  fitMath(box);
}

function question(item: QuestionItem, i: number): string {
  const why = item.why ? `<p class="lines">解析 ${qzT(item.why)}</p>` : '';
  return `<article class="tq"><p class="lab">第 ${i + 1} 题</p><p class="stem lines">${qzT(item.q)}</p>${optionBoxes(item)}
    <details><summary>看答案</summary><div class="remark good"><b class="lines">${teachAnsText(item)}</b>${why}</div></details></article>`;
}

function scopeFields(): string {
  const [sel, groups] = [quiz.TQ_SEL, tqGroups()];
  const current = tqGroupOf(sel);
  const all = { value: '', text: `整册 · 全部 ${curBook().points.length} 个知识点` };
  const tags = [...groups].map(([tag, points]) => ({
    value: tag,
    text: `${plainTeX(tag)}（${points.length} 个知识点）`,
  }));
  const first = selectField('抽哪一组', [all, ...tags], current, act('tqPickGroup', VALUE));
  const points = groups.get(current);
  if (!points) return first;
  const whole = { value: `grp:${current}`, text: `这一组全部（${points.length} 个知识点）` };
  const titles = points.map(({ id, title }) => ({ value: `pt:${id}`, text: plainTeX(title) }));
  return first + selectField('抽哪个知识点', [whole, ...titles], sel, act('tqPickPoint', VALUE));
}

export function tqPickPoint(sel: string): void {
  quiz.TQ_SEL = sel;
  openTeachQuizBox();
}
export const tqPickGroup = (tag: string): void => tqPickPoint(tag ? `grp:${tag}` : 'all');

/** The questions on show, on the projector. */
export function tqCastPool(): void {
  closeTeachQuizBox();
  openTqCast(quiz.TQ_LAST_POOL);
}

/** The quiz studio for a class; its back button returns to the teaching home. */
export function teachQuizGo(stage: string): void {
  Object.assign(studio, { QZ_FROM: 'teach', QZ_BACK: '#/teach' });
  setStage(stage);
  if (QZS.ids.length) presetStudio({ ids: [] });
  void goTo('#/quiz');
}
