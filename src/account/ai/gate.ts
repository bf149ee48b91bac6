import { own } from '../../base/shape';
import { authIsAdmin, authMe, serverMode } from '../session';
import type { AiFeatureKey } from './features';
import { aiMissing } from './missing';
import { aiLowTip } from './points';
import { knownPerms } from './status';

const AI_TMP_MSG = 'AI 功能正在测试中，暂时关闭，敬请期待';
const AI_NOT_OPEN_MSG = '这项 AI 功能还没向你开放，请联系管理员开通';

/** The device has no server and no AI of its own: a feature isn't closed for a while, there is none. */
export const isWithoutAi = (feat: AiFeatureKey): boolean => !serverMode() && aiMissing(feat) !== '';

const NO_NEW_SETS = '这台设备没有连 AI，出不了新题';

/** Why the quiz studio writes no new sets for whoever is here; empty when it does. */
export function whyNoSets(): string {
  if (isWithoutAi('quiz')) return NO_NEW_SETS;
  return aiGate('quiz') && 'AI 出题还没向你开放';
}

/** Empty when the signed-in user may use the feature, else what to show instead. */
export function aiGate(feat = ''): string {
  if (!serverMode()) return '';
  if (!authMe()?.token) return AI_TMP_MSG;
  if (authIsAdmin()) return '';
  if (own(knownPerms() ?? {}, feat) !== true) return AI_NOT_OPEN_MSG;
  aiLowTip();
  return '';
}

/** Why there is no answer to be had here, before anybody fills in a form; empty when there is one. Pages ask while they draw. */
export const aiClosed = (feat: AiFeatureKey): string => aiGate(feat) || aiMissing(feat);
