import { authIsAdmin, serverMode } from '../session';
import { aicfg } from './config';
import { type AiFeatureKey, aiFeature } from './features';

export const viaRelay = (feat: AiFeatureKey): boolean =>
  aicfg().mode === 'server' && aiFeature(feat).relay !== undefined;

/** Only administrators have the page where that is set. */
const notSetUp = (missing: string) => {
  if (authIsAdmin()) return `${missing}：去「我的 → AI 设置」`;
  return serverMode() ? 'AI 还没开通，请联系管理员' : '这台设备没有连 AI，用不了';
};

/** What the device's configuration lacks for a request; empty when nothing. */
export function aiMissing(feat: AiFeatureKey): string {
  const { key, pBase, sBase } = aicfg();
  if (viaRelay(feat)) return sBase ? '' : notSetUp('还没填服务器地址');
  // A provider behind the app's own address gets its key there.
  return pBase && (key.trim() || pBase.startsWith('/')) ? '' : notSetUp('还没填密钥');
}
