import { bring } from '../../base/packs';
import { keepWay } from '../../shell/backstack';
import { onSessionEnd } from '../session';
import { aiAsk } from './ask';
import { aiClosed } from './gate';
import { lostAnswer } from './lost';
import { tutorIsChat } from './small-talk';
import { TUTOR_LV, type TutorContext, tutorSys, tutorUserText } from './tutor-prompt';
import { drawTutor, type TutorState } from './tutor-sheet';

const TUTOR_REFUSE = '我只负责这道题～别的话题先放一放。回到题目：哪一步卡住了？';
const ERROR_LENGTH = 120;
/** Far more than was asked for: a runaway answer would freeze the page that sets it. */
const ANSWER_LENGTH = 2000;

/** The questions on offer, by the key that their page's link carries. */
const TUTOR_CTX = new Map<string, TutorContext>();
export const TUTOR: TutorState = { open: false, ctx: null, msgs: [], busy: false, err: '', lv: 1 };
/** An answer belongs to the opening of the sheet in which it was asked for. */
let opening = 0;

const renderTutor = (): void => drawTutor(TUTOR, tutorClose);

export function tutorReg(key: string, context?: TutorContext | null): string {
  if (!context) return '';
  TUTOR_CTX.set(key, context);
  return key;
}

export const tutorOpenKey = (key: string): void => tutorOpen(TUTOR_CTX.get(key));

export function tutorOpen(context?: TutorContext | null): void {
  if (!context?.q) return;
  opening++;
  Object.assign(TUTOR, { open: true, ctx: context, msgs: [], busy: false, err: '', lv: 1 });
  renderTutor();
  void tutorAsk(1);
}

/** The phone has dropped the page under the sheet: what was said was paid for. */
export function tutorReturn({ ctx, msgs, lv, err }: TutorState): void {
  opening++;
  // A page that is being left takes its broken request for a lost network.
  const trouble = lostAnswer('tutor', '回答') || err;
  Object.assign(TUTOR, { open: true, ctx, msgs, busy: false, err: trouble, lv });
  renderTutor();
  // It may be here before the typesetter.
  bring(['formulas'])?.then(renderTutor, () => {});
}

export function tutorClose(): void {
  opening++;
  TUTOR.open = false;
  renderTutor();
}
onSessionEnd(() => {
  if (TUTOR.open) tutorClose();
});

export async function tutorAsk(level = TUTOR.lv, followUp = ''): Promise<void> {
  const { ctx, msgs } = TUTOR;
  if (TUTOR.busy || !ctx) return;
  const closed = aiClosed('tutor');
  if (closed) {
    TUTOR.err = closed;
    renderTutor();
    return;
  }
  if (followUp && tutorIsChat(followUp)) {
    msgs.push({ role: 'me', text: `追问：${followUp}` }, { role: 'ai', text: TUTOR_REFUSE });
    renderTutor();
    return;
  }
  const mine = opening;
  Object.assign(TUTOR, { lv: level, busy: true, err: '' });
  msgs.push({ role: 'me', text: followUp ? `追问：${followUp}` : `请给我${TUTOR_LV[level - 1]?.label}` });
  renderTutor();
  const said = await exchange(ctx, level, followUp).catch(({ message }: Error) => ({
    err: message.slice(0, ERROR_LENGTH),
  }));
  if (mine !== opening) return;
  if ('text' in said) msgs.push({ role: 'ai', text: said.text });
  else TUTOR.err = said.err;
  TUTOR.busy = false;
  renderTutor();
  // Out of sight, the page may be dropped without another word.
  if (document.hidden) keepWay();
}

async function exchange(ctx: TutorContext, level: number, followUp: string): Promise<{ text: string }> {
  const answer = await aiAsk('tutor', {
    messages: [
      { role: 'system', content: tutorSys(level) },
      { role: 'user', content: tutorUserText(ctx, followUp) },
    ],
    max_tokens: 420,
  });
  const text = answer.text.trim().slice(0, ANSWER_LENGTH);
  if (!text) throw new Error('AI 没给出内容，再试一次');
  return { text };
}

const tutorField = () => document.getElementById('tutIn') as HTMLInputElement | null;

/** The return key does what the button does. */
export async function tutorSend(event?: Event): Promise<void> {
  event?.preventDefault();
  const field = tutorField();
  const text = field?.value.trim();
  if (!field || !text || TUTOR.busy) return;
  const mine = opening;
  field.value = '';
  await tutorAsk(TUTOR.lv, text);
  // A question that got no answer is sent again without being typed again.
  const after = tutorField();
  if (mine === opening && TUTOR.err && after && !after.value) after.value = text;
}
