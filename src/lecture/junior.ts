import { CZ_TXT } from '../../generated/junior';
import { aiClosed } from '../account/ai/gate';
import { own } from '../base/shape';
import { esc } from '../base/text';
import { pointOf } from '../catalogue/books';
import { hooks } from '../catalogue/hooks';
import { words } from '../catalogue/markup';
import { CZ_GO, type SeniorJump } from '../catalogue/senior-jump';
import { act } from '../shell/act';
import { redirect } from '../shell/backstack';
import { button, ONWARD, pageHead } from '../shell/markup';
import { card, keyPoints, lines, pitfall, RETOLD, usage } from './markup';
import { draw } from './screen';
import type { JuniorSection } from './types';

/** The summary page of a section of a junior book. */
export function renderCz(id: string): void {
  const point = pointOf(id);
  const section = own(CZ_TXT, id);
  if (!point || !section) {
    redirect('#/chapter');
    return;
  }
  const { no, pg, nt, one, keys, pit, tip } = section;
  const markup = `${pageHead(words(point.title), act('uniBack'))}
    <p class="kp-sub">${esc(point.book)} · 第 ${esc(no)} 节 · 甲种本 ${esc(pg)}</p>
    ${card(nt ? '说明' : '甲种本原文', original(section) + hooks.passageChips(section.orig, id))}
    ${card('一句话 · 要点', `${lines([one], 'qk-one')}${keyPoints(keys)}${pitfall(pit)}${usage(tip)}`)}
    ${nextCard(id, no)}`;
  draw(id, { markup });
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
      jump.moved,
      `${lines([jump.why])}${button(`去高中看完整精讲${ONWARD}`, act('czGo', jump.t))}`,
    );
  // Where no questions can be had, the way on is the contents.
  const [ask, leave] = aiClosed('quiz') ? ['ghost', ''] : ['', 'ghost'];
  return card(
    '下一步',
    `<div class="pair">${button(`用这一节出题${ONWARD}`, act('czQuiz', id), ask)}${button('回目录', act('toChapterOf', id), leave)}</div>`,
  );
}
