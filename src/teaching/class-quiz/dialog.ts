import { whyNoSets } from '../../account/ai/gate';
import { fitMath } from '../../base/formula';
import { esc } from '../../base/text';
import { curBook, setBook } from '../../catalogue/books';
import { qzCz } from '../../quiz/question-types';
import { comeFrom, presetStudio, QZS } from '../../quiz/state';
import type { QuestionItem } from '../../quiz/types';
import { act, call, VALUE } from '../../shell/act';
import { withPacks } from '../../shell/awaited';
import { lend } from '../../shell/backstack';
import { button, sheetHead } from '../../shell/markup';
import { closeOverlay, openCard } from '../../shell/overlay';
import { paint } from '../../shell/paint';
import { redraw } from '../../shell/redraw';
import { goTo } from '../../shell/router';
import { getStage } from '../../shell/stage';
import { folds } from '../home';
import { selectField } from '../markup';
import { plainTeX } from '../plain-tex';
import { openTqCast } from './cast';
import { quiz, quizzedBooks, scopeHere, teachQuizDraw, toAskInClass, tqGroupOf, tqGroups } from './draw';
import { optionBoxes, solution, stem } from './question';

const ID = 'tqBox';
const CARD = 'tqCard';
const close = () => act('closeTeachQuizBox');
export const closeTeachQuizBox = (): void => closeOverlay(ID);

/** Draws anew within the scope chosen last. The dialog itself stays, and with it the focus. */
export const openTeachQuizBox = (): void => show(teachQuizDraw());

/** The phone has dropped the page, and the class is still at these questions. */
export function tqReturn(sel: string, pool: QuestionItem[]): void {
  quiz.TQ_SEL = sel;
  withPacks(['formulas'], () => show({ ...teachQuizDraw(), pool }));
}

function show({ book, pool, total }: ReturnType<typeof teachQuizDraw>): void {
  quiz.TQ_LAST_POOL = pool;
  const title = pool.length ? `抽了 ${pool.length} 题` : '这组还没有存量题';
  const head = sheetHead(title, close(), `课堂小测 · ${esc(book) || '当前册'}`, 'tqX');
  if (!document.getElementById(ID))
    openCard({
      id: ID,
      cardId: CARD,
      label: '课堂小测',
      lasting: true,
      markup: '',
      again: () => call('tqReturn', quiz.TQ_SEL, quiz.TQ_LAST_POOL),
    });
  const card = document.getElementById(CARD)!;
  const questions = pool.length ? drawn(pool, total) : nothing();
  paint(card, `${head}<p class="lab">抽题范围</p>${tqScopeUI()}${questions}`);
  card.scrollTop = 0;
  fitMath(card);
  // The pressed button may have gone.
  if (document.activeElement === document.body) document.getElementById(ID)!.focus({ preventScroll: true });
}

const drawn = (pool: readonly QuestionItem[], total: number) =>
  `<p class="note" role="status">这个范围一共 ${total} 道存量题，随机抽了 ${pool.length} 道，点「看答案」展开。</p>
    <div data-fresh>${pool.map(question).join('')}</div>
    <div class="pair">${button('换一批', act('openTeachQuizBox'), 'ghost')}${button('投屏讲题', act('tqCastPool'))}${button('收起', close(), 'ghost')}</div>`;

const ELSEWHERE = '组卷里录的题和 AI 补的题不在「我的题库」里。';

/** The questions may be one tap away: on the whole book, or on another one. */
function nothing(): string {
  const books = quizzedBooks(getStage()).map(({ book: { id, name }, count }) =>
    button(`抽《${esc(name)}》的（${count} 道）`, act('tqPickBook', id)),
  );
  const closed = whyNoSets();
  if (closed) {
    const way = books.length ? '换个范围就有。' : toAskInClass();
    return `<p class="note" role="status">这个范围里「我的题库」还没有题；${closed}。${way}${ELSEWHERE}</p>
      ${books.join('') || onward()}`;
  }
  return `<p class="note" role="status">这个范围里「我的题库」还没有题。换个范围，或者先到出题台出一套。${ELSEWHERE}</p>
    ${books.join('')}${button('去出题台出一套', `${close()};${act('teachQuizGo', getStage())}`, books.length ? 'ghost' : '')}`;
}

const onward = () =>
  qzCz()
    ? button('选一个白板', `${close()};${folds.TEACH_M_OPEN ? '' : act('teachModelToggle')}`)
    : button('去课本选一节', `${close()};${act('goHash', '#/chapter')}`);

const question = (item: QuestionItem, i: number): string =>
  `<article class="tq"><p class="lab">第 ${i + 1} 题</p>${stem(item)}${optionBoxes(item)}
    <details><summary>看答案</summary><div class="remark good">${solution(item, '解析 ')}</div></details></article>`;

function tqScopeUI(): string {
  const [sel, groups] = [scopeHere(), tqGroups()];
  const current = tqGroupOf(sel);
  const all = { value: '', text: `整册 · 全部 ${[...groups.values()].flat().length} 个知识点` };
  const chapters = [...groups].map(([name, points]) => ({
    value: name,
    text: `${plainTeX(name)}（${points.length} 个知识点）`,
  }));
  const first = selectField('抽哪一组', [all, ...chapters], current, act('tqPickGroup', VALUE));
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
export function tqPickBook(id: string): void {
  setBook(id);
  tqPickPoint('all');
  // The page below names the book.
  redraw('current');
}
export const tqPickGroup = (tag: string): void => tqPickPoint(tag ? `grp:${tag}` : 'all');

/** The questions on show, on the projector. */
export function tqCastPool(): void {
  closeTeachQuizBox();
  openTqCast(quiz.TQ_LAST_POOL, 0, plainTeX(tqGroupOf(scopeHere()) || curBook().name));
}

/** The quiz studio for a class; its back button returns to the teaching home. */
export function teachQuizGo(stage: string): void {
  comeFrom('teach', '#/teach');
  lend(stage);
  if (QZS.ids.length) presetStudio({ ids: [] });
  void goTo('#/quiz');
}
