import { foreign } from '../../base/foreign';
import { fitMath, plainText, spans } from '../../base/formula';
import { esc } from '../../base/text';
import { act, call, EVENT } from '../../shell/act';
import { closeButton } from '../../shell/markup';
import { closeOverlay, openOverlay } from '../../shell/overlay';
import { paint } from '../../shell/paint';
import { failure } from '../page-parts';
import { aiClosed } from './gate';
import { aiPtsText } from './points';
import { TUTOR_LV, type TutorContext } from './tutor-prompt';

export interface TutorState {
  open: boolean;
  ctx: TutorContext | null;
  msgs: { role: 'me' | 'ai'; text: string }[];
  busy: boolean;
  err: string;
  lv: number;
}

const TITLE = '问一问 · 答疑助手';
const STEM_LENGTH = 120;

/** The beginning of a text; a formula that does not fit whole is left out. */
function beginning(text: string, length: number): string {
  let taken = '';
  for (const { kind, raw } of spans(text)) {
    const room = length - taken.length;
    if (raw.length <= room) taken += raw;
    else return `${taken}${kind === 'text' ? raw.slice(0, room) : ''}…`;
  }
  return taken;
}

/** A formula on its own line needs no line breaks around it. */
const closeUp = (text: string) => text.replace(/\s*(\$\$[^$]+\$\$)\s*/g, '$1');
const bubble = (role: 'me' | 'ai', text: string) =>
  `<p class="said-by ${role}">${foreign(closeUp(text))}</p>`;

function controls(tutor: TutorState): string {
  const levels = TUTOR_LV.map(
    ({ label }, i) =>
      `<button type="button" class="chip ${tutor.lv === i + 1 ? 'on' : ''}" aria-pressed="${tutor.lv === i + 1}"
        aria-disabled="${tutor.busy}" onclick="${act('tutorAsk', i + 1)}">${label}</button>`,
  );
  return `<div class="chips" role="group" aria-label="要多少帮助">${levels.join('')}</div>
    <form class="ask" onsubmit="${act('tutorSend', EVENT)}">
      <input id="tutIn" maxlength="200" autocomplete="off" enterkeyhint="send" aria-label="再问一句" placeholder="再问一句（可留空）">
      <button class="btn" aria-disabled="${tutor.busy}">发</button></form>
    <p class="note" data-ai-points>${esc(aiPtsText())}</p>`;
}

function sheet(tutor: TutorState, context: TutorContext): string {
  const closed = aiClosed('tutor');
  const subtitle = closed ? 'AI 答疑 · 测试中' : plainText(context.title) || '本题';
  return `<div class="tutor-mask" onclick="${act('tutorClose')}"></div>
    <div class="tutor">
      <header><div class="txt"><h2>${TITLE}</h2><small>${foreign(subtitle)}</small></div>${closeButton(act('tutorClose'))}</header>
      <div class="talk" id="tutorTalk" aria-live="polite">
        <p class="note">${foreign(beginning(plainText(context.q), STEM_LENGTH))}</p>
        ${tutor.msgs.map(({ role, text }) => bubble(role, text)).join('')}
        ${tutor.busy ? bubble('ai', '正在想…') : ''}
        ${tutor.err && failure(tutor.err, foreign(tutor.err))}</div>
      <footer>${closed ? `<p class="note">${closed}</p>` : controls(tutor)}</footer></div>`;
}

const ID = 'tutorRoot';

export function drawTutor(tutor: TutorState, close: () => void): void {
  if (!tutor.open || !tutor.ctx) {
    closeOverlay(ID);
    return;
  }
  const root =
    document.getElementById(ID) ??
    openOverlay({
      id: ID,
      className: '',
      label: TITLE,
      markup: '',
      lasting: true,
      dismiss: close,
      again: () => call('tutorReturn', tutor),
    });
  paint(root, sheet(tutor, tutor.ctx));
  fitMath(root);
  const talk = document.getElementById('tutorTalk');
  if (talk) talk.scrollTop = talk.scrollHeight;
}
