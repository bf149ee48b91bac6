import { METH } from '../../../generated/methods';
import { own } from '../../base/shape';
import { esc } from '../../base/text';
import { pointOf } from '../../catalogue/books';
import { isQuick, words } from '../../catalogue/markup';
import type { Question } from '../../lecture/types';
import { act } from '../../shell/act';
import { cameBy } from '../../shell/backstack';
import { pageHead, rowEntry } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { optionList, remark } from '../../shell/question';
import { placeOf, questionsOf, stepOf } from './links';
import { levelBadge, renderMethList } from './list-page';
import type { MethodCard } from './types';

/** The options that were tried in the self-check. */
let tried: number[] = [];

export function renderMeth(id: string): void {
  const card = own(METH, id);
  if (!card) {
    renderMethList();
    return;
  }
  if (cameBy() !== 'here') tried = [];
  paint('p-meth', pageHead(words(card.n), act('jvBack', '#/meth'), levelBadge(card.lv)) + body(id, card));
}

const part = (label: string, content: string, look = '') =>
  `<section class="card ${look}"><p class="lab">${label}</p>${content}</section>`;

/** Its lines end where the content says so. */
const text = (markup: string, look = '') => `<p class="${look}">${words(markup)}</p>`;

function body(id: string, { cat, one, sig, steps, eg, pit, chk, rel = [] }: MethodCard): string {
  const numbered = steps.map(
    (step, i) => `<li><b class="mth-n">${i + 1}</b><span>${words(step)}</span></li>`,
  );
  return [
    part(`${cat} · 一句话`, text(one, 'mth-one')),
    part('看到什么，想到它', text(sig)),
    part('关键几步', `<ol class="mth-steps">${numbered.join('')}</ol>`),
    part('看一个例子', text(eg)),
    part('最容易踩的坑', text(pit, 'remark bad')),
    chk ? `<section class="card" id="mthChkCard">${check(id, chk)}</section>` : '',
    linked(id),
    rel.length ? part(rel.some(isQuick) ? '对应讲解' : '对应精讲', rel.map(lecture).join(''), 'links') : '',
  ].join('');
}

function check(id: string, { q, opts, ans, why }: Question): string {
  const options = opts.map((text, i) => ({
    text: words(text),
    call: act('mthChk', id, i),
    picked: tried.includes(i),
    right: tried.length ? i === ans : undefined,
  }));
  const isRight = tried.at(-1) === ans;
  const verdict = tried.length
    ? remark(isRight, `<b>${isRight ? '✓ 对！' : '✗ 再看一眼。'}</b> ${words(why)}`)
    : '';
  return `<p class="lab">马上试一道</p><p class="stem" id="mth-stem">${words(q)}</p>${optionList('mth-stem', options)}
    <div id="mthChkRes" aria-live="polite">${verdict}</div>`;
}

export function mthChk(id: string, index: number): void {
  const chk = own(METH, id)?.chk;
  if (!chk) return;
  tried.push(index);
  paint('mthChkCard', check(id, chk));
}

const toLecture = (point: string, title: string, line: string, step?: number) =>
  rowEntry(title, line, step === undefined ? act('methGoUni', point) : act('methGoUni', point, step));

function linked(id: string): string {
  const questions = questionsOf(id);
  if (!questions.length) return '';
  const rows = questions.map((question) => {
    const { point } = question;
    return toLecture(point, words(pointOf(point)?.title ?? point), placeOf(question), stepOf(question));
  });
  return part(`已挂思路的题 · ${rows.length} 道`, rows.join(''), 'links');
}

function lecture(id: string): string {
  const point = pointOf(id);
  return point
    ? toLecture(id, words(point.title), [esc(point.book), words(point.tag)].filter(Boolean).join(' · '))
    : '';
}
