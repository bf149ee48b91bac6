import { own } from '../../base/shape';
import { authIsAdmin, authMe, serverMode } from '../session';
import { aiLowTip } from './points';
import { knownPerms } from './status';

const AI_TMP_MSG = 'AI 功能正在测试中，暂时关闭，敬请期待';
const AI_NOT_OPEN_MSG = '这项 AI 功能还没向你开放，请联系管理员开通';

/** Empty when the signed-in user may use the feature, else what to show instead. Pages ask while they draw. */
export function aiGate(feat = ''): string {
  if (!serverMode()) return '';
  if (!authMe()?.token) return AI_TMP_MSG;
  if (authIsAdmin()) return '';
  if (own(knownPerms() ?? {}, feat) !== true) return AI_NOT_OPEN_MSG;
  aiLowTip();
  return '';
}
