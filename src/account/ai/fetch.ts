import { settings } from '../../base/settings';
import { JV_OFF_MSG, jvNetMark, jvNetOff, jvNetOk } from '../server';
import { authToken, serverMode } from '../session';
import { aiBaseOf, aicfg } from './config';
import { AI_FEATURES, type AiFeatureKey } from './features';
import { aiGate } from './gate';
import { chargedBalance, tellCost } from './points';

export type AiReply = Pick<Response, 'ok' | 'status' | 'text' | 'json'>;

/** A refusal by the app itself, in the shape of a provider's. */
function refusal(status: number, message: string): AiReply {
  const body = { error: { message, type: 'orvessa_ai' } };
  return { ok: false, status, text: async () => JSON.stringify(body), json: async () => body };
}

/** Rejects with the abort when no reply came in time, and with the offline sentence without contact. */
async function aiFetch(address: string, key: string, body: object, ms: number): Promise<AiReply> {
  const [token, charged] = [authToken(), chargedBalance()];
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), ms);
  try {
    const reply = await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${key}` },
      body: JSON.stringify(body),
      signal: abort.signal,
    });
    jvNetOk();
    tellCost(charged, token);
    return reply;
  } catch (fault) {
    if (abort.signal.aborted) throw fault;
    jvNetMark(true);
    throw new Error(JV_OFF_MSG);
  } finally {
    clearTimeout(timer);
  }
}

interface ChatMessage {
  role: 'system' | 'user' | 'assistant';
  content: string;
}

interface ChatMore {
  max_tokens?: number;
  /** Under this key the server may hand back an earlier answer. */
  cacheKey?: string;
  cacheLabel?: string;
}

/**
 * Asks the AI on behalf of a feature, with that feature's time limit and temperature. With the app's own
 * server the request goes there, signed by the session; without one it goes straight to the provider.
 */
export async function aiChat(
  feat: AiFeatureKey,
  messages: ChatMessage[],
  more: ChatMore = {},
): Promise<AiReply> {
  const config = aicfg();
  const { ms, temperature, json, ...feature } = AI_FEATURES[feat];
  const body = {
    model: config.model || ('model' in feature ? feature.model : 'deepseek-flash'),
    temperature,
    ...(json && { response_format: { type: 'json_object' } }),
    ...more,
    messages,
  };
  if (!serverMode()) return aiFetch(`${aiBaseOf(config)}/chat/completions`, config.key, body, ms);
  if (jvNetOff()) return refusal(0, JV_OFF_MSG);
  const closed = aiGate(feat);
  if (closed) return refusal(403, closed);
  return aiFetch(`${settings.AUTH_BASE}/api/ai/chat`, authToken(), { ...body, feat }, ms);
}

/** The model's own text in a chat reply; empty when there is none. */
export function answerIn(reply: unknown): string {
  const { choices } = (reply ?? {}) as { choices?: { message?: { content?: unknown } }[] };
  return String(choices?.[0]?.message?.content ?? '');
}
