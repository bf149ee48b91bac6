import { fitMath } from '../../base/formula';
import { esc } from '../../base/text';
import { curBook, pointOf } from '../../catalogue/books';
import { words } from '../../catalogue/markup';
import { masteryLine } from '../../catalogue/progress';
import { act } from '../../shell/act';
import { awaited, withPacks } from '../../shell/awaited';
import { button, pageHead, statistics } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { optionList, toOpenQuestion } from '../../shell/question';
import { soonBox } from '../../shell/soon';
import { getStage } from '../../shell/stage';
import { qzToast } from '../../shell/toast';
import { card, WIDE } from '../markup';
import { namedOptions, shownQuestion } from '../option-order';
import { plain } from '../plain-text';
import { quizSlot } from '../records';
import {
  ag,
  buildPaper,
  followPaper,
  gradePaper,
  isRight,
  keepPaper,
  keptPacks,
  type LearnedPoint,
  learnedPoints,
  paperLength,
  picked,
  pickOption,
  questionPacks,
  recallPaper,
  resetPaper,
} from './paper';
import type { PaperQuestion } from './types';

const titleOf = (id: string) => plain(pointOf(id)?.title ?? id);
const toChapter = act('goHash', '#/chapter');

export function renderAgent(): void {
  paint('p-agent', pageHead('智能体', toChapter) + (getStage() === '大学' ? body() : elsewhere()));
  fitMath();
}

const elsewhere = () =>
  soonBox('<b>只对大学学段开放</b>', '切到大学再进来', undefined, button('回数学', toChapter));

function body(): string {
  const learned = learnedPoints();
  const toLearn = button(curBook().chapter.startsWith('第 1') ? '去学第 1 章' : '去课本选一节', toChapter);
  if (!learned.length)
    return knows(learned) + soonBox('还没有学过的知识点，先去精讲里走一遍再回来', '', undefined, toLearn);
  const kept = () => {
    recallPaper();
    keepPaper(learned);
    return paper();
  };
  return knows(learned) + contents(learned) + awaited(keptPacks(), 'current', kept);
}

function knows(learned: LearnedPoint[]): string {
  const total = learned.reduce((sum, { progress }) => sum + progress.mastery, 0);
  const mean = learned.length ? Math.round((total * 10) / learned.length) / 10 : 0;
  const tags = learned.reduce((sum, { progress }) => sum + progress.wrong.length, 0);
  const figures = [
    [learned.length, '已学知识点'],
    [mean, '平均掌握度'],
    [tags, '错点标签'],
  ] as const;
  return `${card(
    '它现在知道什么',
    '<p>只按你在大学学段学过的知识点出题：学过的进卷，掌握度低、有错点标签的优先。初高中的进度不会混进来。</p>',
    'tinted',
  )}${statistics(figures, 'card')}`;
}

function contents(learned: LearnedPoint[]): string {
  const row = ({ title, progress }: LearnedPoint) => {
    const spots = progress.wrong.map(esc).join('、');
    const tags = spots && `${WIDE}错点：${spots}`;
    return `<li>${plain(title)}${WIDE}<span class="mut"><span class="nb">${masteryLine(progress)}</span>${tags}</span></li>`;
  };
  return card('已学内容', `<ul class="ag-learned">${learned.map(row).join('')}</ul>`);
}

function paper(): string {
  const { qs, sub } = ag;
  if (!qs.length)
    return `${button(`出一份 ${paperLength()} 题小卷`, act('agBuild'))}<p class="hint">按已学知识点与错点标签抽题，题库在本机</p>`;
  if (sub) return result();
  return `${qs.map(question).join('')}${button(`提交判分（已答 ${picked()} / ${qs.length}）`, act('agSubmit'))}
    ${button('换一份', act('agReset'), 'ghost')}`;
}

const writing = ({ isLecture }: PaperQuestion) => (isLecture ? words : plain);

/** Each paper has an order of its own, or the letters of the last one would do for the next. */
const shownOn = (asked: PaperQuestion, index: number) =>
  shownQuestion(ag.qs.map(({ id }) => id).join(), quizSlot(index), asked);

function options(asked: PaperQuestion, index: number): string {
  const { opts, order, ans } = shownOn(asked, index);
  const option = (text: string, i: number) => ({
    text: writing(asked)(text),
    call: act('agPick', index, order[i]!),
    picked: ag.ans[index] === order[i],
    right: ag.sub ? i === ans : undefined,
  });
  return optionList(`ag-stem-${index}`, opts.map(option));
}

const question = (asked: PaperQuestion, index: number): string =>
  card(
    `第 ${index + 1} 题 · ${titleOf(asked.kp)}`,
    `<p class="stem" id="ag-stem-${index}">${writing(asked)(asked.q)}</p>${options(asked, index)}`,
  );

function result(): string {
  const right = ag.qs.filter((_, index) => isRight(index)).length;
  return `<section class="card" id="agScore" tabindex="-1"><p class="score"><b class="score-n">${right} / ${ag.qs.length}</b><small>智能体小卷 · 规则组卷</small></p></section>
    ${ag.qs.map(graded).join('')}${button('再来一份', act('agBuild'))}${button('回章节', toChapter, 'ghost')}`;
}

function graded(asked: PaperQuestion, index: number): string {
  const { kp, q, opts, ans, tag } = asked;
  const text = writing(asked);
  const { why } = shownOn(asked, index);
  const right = isRight(index);
  const verdict = right
    ? '选对了。'
    : `你选的是「${text(opts[ag.ans[index]!] ?? '')}」，正确答案「${text(opts[ans]!)}」。`;
  const note = right || !tag ? '' : `<p class="note">错点「${esc(tag)}」已写回《${titleOf(kp)}》</p>`;
  return card(
    `第 ${index + 1} 题 · ${right ? '对' : '错'}`,
    `<p class="stem">${text(q)}</p>${namedOptions(why).length ? options(asked, index) : ''}
    <div class="remark ${right ? 'good' : 'bad'}"><p>${verdict}</p><p>${text(why)}</p></div>${note}`,
  );
}

export function agBuild(): void {
  withPacks(questionPacks(learnedPoints().map(({ id }) => id)), () => {
    const again = ag.sub;
    if (!buildPaper()) {
      alert('先去学一个知识点');
      return;
    }
    renderAgent();
    if (again) document.querySelector('#p-agent .opts')?.closest('.card')?.scrollIntoView();
  });
}

function isGone(): boolean {
  if (followPaper()) return false;
  renderAgent();
  if (ag.sub) toScore();
  qzToast(`这份小卷在另一个窗口里已经${ag.sub ? '交了' : '换掉了'}`);
  return true;
}

function toScore(): void {
  const score = document.getElementById('agScore');
  score?.focus({ preventScroll: true });
  score?.scrollIntoView();
}

export function agPick(index: number, option: number): void {
  if (isGone()) return;
  pickOption(index, option);
  renderAgent();
}

export function agSubmit(): void {
  if (isGone()) return;
  if (!gradePaper()) {
    alert('还有题没答完');
    toOpenQuestion();
    return;
  }
  renderAgent();
  toScore();
}

export function agReset(): void {
  if (isGone()) return;
  resetPaper();
  renderAgent();
}
