import { esc } from '../base/text';
import { type CataloguePoint, pointOf } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { redrawWith } from '../shell/awaited';
import { leftAs, origin, redirect } from '../shell/backstack';
import { afterFrame } from '../shell/later';
import { pageHead } from '../shell/markup';
import { UNI_STEP } from '../shell/origin';
import { stepBar } from '../shell/question';
import { soonBox } from '../shell/soon';
import { getStage } from '../shell/stage';
import { mapOf } from './map-of';
import { pill, pills } from './markup';
import { quickCard } from './quick-card';
import { quiz } from './quiz-step';
import { recordOf, UNI_STEPS } from './records';
import { draw } from './screen';
import { catchUp, uni, uniOpen } from './state';
import { definition, diagnosis, example, picture } from './steps';
import type { FullLecture } from './types';
import { figuresToCome } from './visual';
import { warmUp } from './warm-up';

const STEPS = [diagnosis, picture, definition, example, quiz];
const viewOf = (id: string, step: number) => `${id} ${step}`;

export function renderUni(id: string): void {
  const point = pointOf(id);
  const record = recordOf(id);
  if (!point || record?.cz) {
    redirect('#/chapter');
    return;
  }
  if (!record) {
    const soon = soonBox('这一节的讲解还没写好');
    draw(id, { markup: frame(point, words(point.tag)) + soon });
    return;
  }
  // A visit has its own step, whatever another one has shown since.
  const left = STEPS.findIndex((_, step) => viewOf(id, step) === leftAs()?.view);
  if (left >= 0) UNI_STEP[id] = left;
  if (uni.id === id) catchUp();
  else uniOpen(id);

  const full = record.quick ? null : record;
  const { markup, model } = record.quick ? quickCard(point, record) : STEPS[uni.step]!(point, record);
  const kind = full ? 'AI 精讲（脚本演示版）' : '速览卡（一屏看完）';
  draw(full ? viewOf(id, uni.step) : id, { markup: frame(point, kind, full) + markup, after: model?.draw });
  if (full) warmUp(id, full);
  const figures = figuresToCome(point.bookId, record.visual?.type);
  if (figures.length) redrawWith(figures, 'current', afterText);
}

/** On a slow line, the letters of the formulas come before any figure. */
const afterText = (run: () => void) => afterFrame(() => document.fonts.ready.then(run));

function frame({ id, title, book }: CataloguePoint, kind: string, lecture?: FullLecture | null): string {
  const from = origin();
  const map = mapOf(id);
  const links = pills(
    from ? pill(`← ${esc(from.l)}`, act('uniBack')) : '',
    map && map.name !== from?.l ? pill(map.name, act('goHash', map.hash)) : '',
    lecture && getStage() === '大学' ? pill('草稿', act('goHash', `#/draft/${id}`)) : '',
  );
  const steps = stepBar(UNI_STEPS, uni.step, (step) => act('uniJump', step));
  return `${pageHead(words(title), act('uniBack'), links)}
    ${lecture ? steps : ''}<p class="kp-sub">${book} · ${kind}</p>`;
}
