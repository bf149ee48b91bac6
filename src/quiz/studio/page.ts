import { aiClosed, aiGate, isWithoutAi } from '../../account/ai/gate';
import { aiMissing } from '../../account/ai/missing';
import { aiPtsText } from '../../account/ai/points';
import { failure } from '../../account/page-parts';
import { authToken, serverMode } from '../../account/session';
import { esc } from '../../base/text';
import { words } from '../../catalogue/markup';
import { act } from '../../shell/act';
import { currentHash } from '../../shell/backstack';
import { button, choice, link, ONWARD, pageHead, segment } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { reveal } from '../../shell/reveal';
import { focusOn } from '../../shell/view';
import { qzLibCount } from '../library';
import { QZ_SPICE, qzCz, qzTypes, qzUni } from '../question-types';
import { QZS, studio } from '../state';
import { qzDarkCount, qzType, qzTypeFit } from './choices';
import { tellLost } from './generate';
import { handInError, wasGraded } from './grading';
import { followStudio, keepStudio } from './memory';
import { qzPickHtml } from './pick-list';
import { pickedPoints, type StudioPoint } from './points';
import { readyMade } from './ready-made';
import { qzSetHtml } from './set-card';

/** A text for each stage. */
const forStage = (junior: string, university: string, senior: string) =>
  qzCz() ? junior : qzUni() ? university : senior;

export function renderQuiz(): void {
  followStudio();
  if (!aiClosed('quiz')) tellLost();
  qzTypeFit();
  const title = studio.QZ_FROM === 'teach' ? '课堂出题' : '出题台';
  paint(
    'p-quiz',
    `${pageHead(title, act('qzBack'))}
    <p class="qz-links">${link(`公共题库${ONWARD}`, act('goHash', '#/pubbank'))}
      ${link(`我的题库 · ${qzLibCount()} 套${ONWARD}`, act('goHash', '#/bank'))}</p>
    ${points()}${types()}${extras()}${request()}${isWithoutAi('quiz') ? readyMade() : ''}${setCard()}`,
  );
  keepStudio();
}

const card = (label: string, body: string) => `<section class="card"><h2>${label}</h2>${body}</section>`;

function points(): string {
  const note = forStage(
    '初中按甲种本分册：点册 → 章 → 节选题。选中哪几节，就把课本里这几节的结论、要点、易错点一起交给 AI，出的题不越出这几节。最多选 6 节。',
    '大学按章分：点开一章，里面的小节都能单独点，点一节就只按这一节出；点几节就一起考。最多选 6 节。',
    '只选一个就按它出；多选几个，AI 会把它们揉进同一道题里考。名后带「结论」小块的，点开能看到这点的一句结论，和课本里挂在它下面的暗线（比如幂函数里的对勾函数），哪条想考就点哪条。也可以不选，直接在下面挑一个「…大题」。',
  );
  const picked = pickedPoints();
  const chips = picked.length
    ? `<div class="chips">${picked.map(pickedChip).join('')}</div>`
    : '<p class="mut">还没选</p>';
  const caption = QZS.pick ? '收起知识点列表' : `选知识点${picked.length ? `（已选 ${picked.length}）` : ''}`;
  return card(
    '① 选知识点',
    `<p class="note">${note}</p>${chips}<div class="qz-fold"><button type="button" class="btn ghost" aria-expanded="${QZS.pick}"
      onclick="${act('qzPickOpen')}">${caption}</button></div>${QZS.pick ? qzPickHtml() : ''}`,
  );
}

function pickedChip({ id, label, title, hide }: StudioPoint): string {
  const count = qzDarkCount(id);
  return `<button type="button" class="chip on${hide ? ' gold' : ''}" aria-label="去掉 ${esc(title)}" onclick="${act('qzToggle', id)}"
    >${words(label ?? title)}${count ? ` <span class="tag">结论 ${count}</span>` : ''} ×</button>`;
}

function types(): string {
  const note = forStage(
    '初中题型：单选、填空、计算题、证明题、应用题。考哪几节，在上面选。',
    '大学题型：单选、多选、填空、计算题、证明题、概念辨析。考哪几节，在上面选。',
    '决定出成什么卷。挑一个「…大题」，不选知识点也能直接出，AI 会按题型自己去挑知识点。',
  );
  const current = qzType();
  const chips = qzTypes().map(({ id, t }) => choice(t, id === current.id, act('qzTypeSet', id)));
  return card(
    '② 题型',
    `<p class="note">${note}</p><div class="chips">${chips.join('')}</div><p class="note">${current.d}</p>`,
  );
}

function extras(): string {
  const spices = QZ_SPICE.map(({ id, t }) => choice(t, QZS.spice.includes(id), act('qzSpice', id)));
  const counts = [3, 5, 8].map((n) => segment(`${n} 题`, n === QZS.n, act('qzCount', n)));
  const note = qzUni()
    ? '默认 5 题：一次一套，做完立刻看解析；想慢慢想就选 3 题，题量要多就 8 题。'
    : '默认 5 题：一次一套，做完立刻看解析；想让孩子慢慢想就选 3 题，点多要凑量就 8 题。';
  return card(
    '③ 加点料',
    `<p class="note">想更像作业、更难一点、或者专挑坑，点一两个（最多两个）。</p><div class="chips">${spices.join('')}</div>
    <p class="lab">题量</p><div class="seg">${counts.join('')}</div><p class="note">${note}</p>`,
  );
}

/** The button waits at the lower edge of the screen until its own place is in view: the point list may be ten screens long. */
function request(): string {
  const refused = aiGate('quiz');
  if (refused) return `<p class="mut">${esc(refused)}</p>`;
  const missing = aiMissing('quiz');
  if (missing)
    return `<button type="button" class="btn" disabled>生成一套</button><p class="lab">${esc(missing)}</p>`;
  return `<div class="qz-go">${button(QZS.busy ? '正在出题…（一般 15–40 秒）' : '生成一套', act('qzGen', 0))}
    ${QZS.err && !handInError() ? failure(QZS.err) : ''}</div>
    <p class="lab">${serverMode() ? `${esc(aiPtsText())}（一套约 5–8 点）` : ''}</p>`;
}

function setCard(): string {
  const { set } = QZS;
  if (!set?.length) return '';
  const ways = [
    wasGraded() && link(authToken() ? '看这台设备上次的对错' : '看上次的对错', act('qzLookBack')),
    !aiClosed('quiz') && link('换一套', act('qzGen', 1)),
  ];
  const again =
    (QZS.done || wasGraded()) && !QZS.graded
      ? `<p class="note">这套交过卷。${ways.filter(Boolean).join(' · ')}</p>`
      : '';
  return `<section class="card" id="qzset"><div class="qz-head"><h2 tabindex="-1">这套题 · ${set.length} 题 · ${qzType().t}</h2>
    <span>${link('复制', act('qzCopyCur'))}${link('导出', act('qzDlCur'))}${link('打印版', act('qzHtmlCur'))}</span></div>
    ${again}${qzSetHtml(set)}</section>`;
}

/**
 * Brings the set to the top of the screen, for learners who are still on the page; or, where no new one has come, the
 * reason: it stands high above the end of the old one, where that was asked for.
 */
export function qzGoSet(): void {
  if (currentHash() !== '#/quiz') return;
  if (QZS.err) reveal(document.querySelector('.qz-go'), { block: 'center' });
  else {
    focusOn('#qzset h2');
    reveal(document.getElementById('qzset'), { block: 'start' });
  }
}
