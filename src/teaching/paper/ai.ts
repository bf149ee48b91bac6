import { aiAsk } from '../../account/ai/ask';
import { aiClosed } from '../../account/ai/gate';
import { lostAnswer } from '../../account/ai/lost';
import { getStage } from '../../shell/stage';
import { cacheKeyOf, paperAiAskMsg, paperAiScope, paperAiSysMsg } from './ai-ask';
import { type AiQuestion, paperAiParse } from './ai-reply';
import { marksForNew, PAPER_AI, PAPER_CFG, PAPER_TYPES, type PaperItem, paper } from './state';
import { onPaperOf } from './store';

/** Another account has come, and waits for nothing. */
export function forgetPaperAi(): void {
  Object.assign(PAPER_AI, { busy: false, err: '', kw: '', kwOf: {} });
}

/** An answer that has not arrived can be asked for again as it was. */
export function tellLost(): void {
  PAPER_AI.err ||= lostAnswer('paper', '题', ({ stage, kw }) => {
    if (stage !== getStage()) return false;
    PAPER_AI.kw = String(kw);
    return true;
  });
}

/** Asks the AI for a question of each type, which join the paper at once. */
export async function paperAiRun(draw: () => void): Promise<void> {
  if (PAPER_AI.busy) return;
  PAPER_AI.err = aiClosed('paper');
  if (PAPER_AI.err) {
    draw();
    return;
  }
  PAPER_AI.busy = true;
  draw();
  try {
    await fillUp();
  } catch (fault) {
    PAPER_AI.err = (fault as Error).message.slice(0, 180);
  } finally {
    PAPER_AI.busy = false;
  }
  draw();
}

const CACHE_LABEL = 80;

async function fillUp(): Promise<void> {
  const scope = paperAiScope(PAPER_AI.kw);
  const { kps, kw, book } = scope;
  const messages = [
    { role: 'system' as const, content: paperAiSysMsg() },
    { role: 'user' as const, content: paperAiAskMsg(scope) },
  ];
  const relay = {
    n: 3,
    spice: '',
    type: 'single',
    typeName: '综合',
    typeTag: '',
    typeHint: '',
    point: `paper-${Date.now()}`,
    title: kps.length ? kps.join('；') : `教材 ${book}`,
    brief: kw,
  };
  const asked = {
    wish: { stage: getStage(), kw: PAPER_AI.kw },
    cacheKey: cacheKeyOf(scope),
    cacheLabel: `组卷补题 ${kw || book}`.slice(0, CACHE_LABEL),
  };
  const stage = getStage();
  const take = (text: string) =>
    onPaperOf(stage, () => paperAiTake(newOnes(paperAiParse(text)), kps[0] ?? 'AI 补题'));
  const { text, cached } = await aiAsk('paper', { messages, relay, ...asked });
  // The server may hand back what stands on the paper already.
  const taken = take(text) || (cached && take((await aiAsk('paper', { messages, relay })).text));
  if (!taken) throw new Error('AI 没给出能用的题，再点一次试试');
}

const folded = (stem: string) => stem.replace(/\s+/g, '');

/** The first question of each type that the pool lacks. */
function newOnes(questions: readonly AiQuestion[]): AiQuestion[] {
  const known = new Set([...paper.PAPER_ITEMS.values()].map(({ q }) => folded(q)));
  const fresh = questions.filter(({ q }) => !known.has(folded(q)));
  const first = PAPER_TYPES.flatMap((type) => fresh.find((question) => question.type === type) ?? []);
  return fresh.filter((question) => first.includes(question));
}

/** Answers how many have joined the paper. */
function paperAiTake(questions: readonly AiQuestion[], point: string): number {
  PAPER_CFG.filter = '全部';
  const batch = `ai${Date.now().toString(36)}`;
  questions.forEach((question, i) => {
    const { type, kp } = question;
    const item: PaperItem = {
      ...question,
      id: `${batch}_${i}`,
      kp: kp || point,
      marks: marksForNew(type),
      bank: false,
      ai: true,
    };
    paper.PAPER_ITEMS.set(item.id, item);
    paper.PAPER_POOL.push(item);
    paper.PAPER_BASKET.push(item.id);
  });
  return questions.length;
}
