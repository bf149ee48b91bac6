import { asList, asMap } from '../../base/shape';
import { readJson, readMap, remove, writeJson } from '../../base/storage';
import { ACCOUNTS } from '../../base/tab-choice';
import { tabName } from '../../base/tab-name';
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

function note(feat: AiFeatureKey, isKept?: boolean): void {
  const { [feat]: _, ...others } = readMap(ASKED);
  if (isKept !== undefined)
    writeJson(ASKED, { ...others, [feat]: { isKept, tab: tabName(), at: Date.now() } });
  else if (Object.keys(others).length) writeJson(ASKED, others);
  else remove(ASKED);
}

const LOOK_MS = 1000;

/** Somebody else may have signed in while the AI wrote: what was paid for waits for its owner, and for her records. */
async function untilBack(asker: string | undefined): Promise<void> {
  const isHere = () => authMe()?.id === asker && (asList(readJson(ACCOUNTS))[0] ?? asker) === asker;
  while (serverMode() && !isHere()) await new Promise((done) => setTimeout(done, LOOK_MS));
}

/** `isKept` when the server knows the answer again by its key. */
export async function noted<T>(feat: AiFeatureKey, isKept: boolean, answer: () => Promise<T>): Promise<T> {
  const request = {};
  const asker = authMe()?.id;
  waiting.set(feat, request);
  note(feat, isKept);
  const settle = () => {
    if (waiting.get(feat) !== request) return;
    waiting.delete(feat);
    note(feat);
  };
  try {
    const given = await answer();
    await untilBack(asker);
    settle();
    return given;
  } catch (fault) {
    await untilBack(asker);
    setTimeout(settle, LAST_BREATH);
    throw fault;
  }
}

const LOST = '上次要的';
export const isLostAnswer = (text: string): boolean => text.startsWith(LOST);

/** Says once that an answer has not arrived, and what can be done about it; empty when none is missing. */
export function lostAnswer(feat: AiFeatureKey, name: string): string {
  const noted = readMap(ASKED)[feat];
  if (noted === undefined || waiting.has(feat)) return '';
  const { isKept, tab: asker, at } = asMap(noted);
  if (asker !== tabName() && Date.now() - Number(at) < LONGEST) return '';
  note(feat);
  const lost = `${LOST}${name}没有收到`;
  if (!serverMode()) return `${lost}，要的话再点一次。`;
  return isKept
    ? `${lost}。什么都不改，再点一次：服务器已经写好的会直接送来，不再扣点数。`
    : `${lost}。扣没扣点数，看「我的」里的「AI 点数」；要的话再点一次。`;
}
