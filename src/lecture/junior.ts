import { CZ_TXT } from '../../generated/junior';
import { esc } from '../base/text';
import { pointOf } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { QZS, studio } from '../quiz/state';
import { act } from '../shell/act';
import { getStage, setStage } from '../shell/stage';
import { keyPoints, lines, pitfall, RETOLD } from './markup';
import { draw } from './screen';
import { CZ_GO, type SeniorJump } from './senior-jump';
import { card } from './steps';
import type { JuniorSection } from './types';

/** The summary page of a section of a junior book. */
export function renderCz(id: string): void {
  const point = pointOf(id);
  const section = Object.hasOwn(CZ_TXT, id) ? CZ_TXT[id] : undefined;
  if (!point || !section) {
    location.hash = '#/chapter';
    return;
  }
  const { no, pg, nt, one, keys, pit, tip } = section;
  const markup = `<header class="hdr"><button type="button" class="back" aria-label="返回" onclick="${act('goHash', '#/chapter')}">‹</button>
      <h1>${words(point.title)}</h1></header>
    <p class="kp-sub">${esc(point.book)} · 第 ${esc(no)} 节 · 甲种本 p${esc(pg)}</p>
    ${card(nt ? '说明' : '甲种本原文', original(section))}
    ${card('一句话 · 要点', `${lines([one], 'qk-one')}${keyPoints(keys)}${pitfall(pit)}${tip ? lines([tip], 'hook') : ''}`)}
    ${nextCard(id, no)}`;
  draw(id, () => ({ markup }));
}

const original = ({ orig, nt }: JuniorSection) =>
  lines(orig, 'otxt') + (nt ? '' : `<p class="otxt ofoot">据甲种本${RETOLD}；原书插图未录。</p>`);

function seniorJump(no: string): SeniorJump | undefined {
  if (no.startsWith('13')) return CZ_GO.常用对数;
  return no.startsWith('15') ? CZ_GO.解三角形 : undefined;
}

function nextCard(id: string, no: string): string {
  const jump = seniorJump(no);
  if (jump)
    return card(
      '这一章在高中讲',
      `${lines([jump.why])}<button type="button" class="btn" onclick="${act('czGo', jump.t)}">去高中看完整精讲 ›</button>`,
    );
  return card(
    '下一步',
    `<div class="pair"><button type="button" class="btn" onclick="${act('czQuiz', id)}">用这一节出题 ›</button>
      <button type="button" class="btn ghost" onclick="${act('goHash', '#/chapter')}">回目录</button></div>`,
  );
}

/** Hands the section to the quiz studio, which finds junior sections only at their own stage. */
export function czQuiz(id: string): void {
  const point = pointOf(id);
  if (getStage() !== '初中') setStage('初中');
  // The studio drops its picks when it was last drawn for another stage.
  Object.assign(QZS, { ids: [id], inited: true, stage: 1, stageName: '初中' });
  if (point) QZS.book = point.bookId;
  studio.QZ_FROM = 'chapter';
  studio.QZ_BACK = '#/chapter';
  location.hash = '#/quiz';
}
