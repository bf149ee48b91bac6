import { asMap } from '../../base/shape';
import { readMap, writeJson } from '../../base/storage';
import { tabName } from '../../base/tab-name';
import { whose } from '../../base/whose';
import { authMe, serverMode } from '../session';
import type { AiFeatureKey } from './features';

/**
 * A phone may drop the page while the AI writes. What was asked for is noted until the answer is there: a note that
 * the next run finds stands for an answer that nobody has seen.
 */
const ASKED = 'jv_ai_asked_v1';

/** A page that is being left breaks off its requests first, and lives on for a moment. */
const LAST_BREATH = 1000;

/** No answer takes longer (ms): until then, a second tab leaves the first one to its waiting. */
const LONGEST = 180_000;

/** What this run waits for: the latest request of each feature. */
const waiting = new Map<AiFeatureKey, object>();

/** What a feature waits for; nothing any more when that is left out. */
function note(feat: AiFeatureKey, asked?: object): void {
  writeJson(ASKED, { ...readMap(ASKED), [feat]: asked });
}

const LOOK_MS = 1000;

/**
 * Somebody else may have signed in while the AI wrote: what was paid for waits for its owner, and for her records. A full
 * device still counted them as another's when she asked.
 */
async function untilBack(asker: string | undefined, counted: string | null): Promise<void> {
  const isHere = () => authMe()?.id === asker && [asker, counted].includes(whose() ?? asker);
  while (serverMode() && !isHere()) await new Promise((done) => setTimeout(done, LOOK_MS));
}

/** `wish`: what the learner had chosen. It comes back with the news that no answer has arrived. */
export async function noted<T>(
  feat: AiFeatureKey,
  wish: object | undefined,
  answer: () => Promise<T>,
): Promise<T> {
  const request = {};
  const [asker, counted] = [authMe()?.id, whose()];
  waiting.set(feat, request);
  note(feat, { wish, tab: tabName(), at: Date.now() });
  const settle = () => {
    if (waiting.get(feat) !== request) return;
    waiting.delete(feat);
    note(feat);
  };
  try {
    const given = await answer();
    await untilBack(asker, counted);
    settle();
    return given;
  } catch (fault) {
    await untilBack(asker, counted);
    setTimeout(settle, LAST_BREATH);
    throw fault;
  }
}

const LOST = '上次要的';
export const isLostAnswer = (text: string): boolean => text.startsWith(LOST);

/**
 * Says once that an answer has not arrived, and what can be done about it; empty when none is missing. `restore` gets
 * the wish first, and answers false where it doesn't belong: then it waits.
 */
export function lostAnswer(
  feat: AiFeatureKey,
  name: string,
  restore: (wish: Record<string, unknown>) => boolean | undefined = () => undefined,
): string {
  const noted = readMap(ASKED)[feat];
  if (noted === undefined || waiting.has(feat)) return '';
  const { tab: asker, at, wish } = asMap(noted);
  if (asker !== tabName() && Date.now() - Number(at) < LONGEST) return '';
  if (wish && restore(asMap(wish)) === false) return '';
  note(feat);
  const cost = serverMode() ? '。扣没扣点数，看「我的」里的「AI 点数」；' : '，';
  return `${LOST}${name}没有收到${cost}要的话再点一次。`;
}
