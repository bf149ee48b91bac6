import { settings } from '../../base/settings';
import { JV_OFF_MSG, jvNetMark, jvNetOff, jvNetOk } from '../server';
import { authToken, serverMode } from '../session';
import { aiBaseOf, aicfg, CLOUD } from './config';
import { AI_FEATURES, type AiFeatureKey } from './features';
import { aiGate } from './gate';
import { chargedBalance, tellCost } from './points';

export type AiReply = Pick<Response, 'ok' | 'status' | 'text' | 'json'>;

interface AiOptions {
  method?: string;
  headers?: Record<string, string>;
  /** JSON text. */
  body?: string;
  feat?: string;
}

const DEFAULT_MS = 26_000;

/** A refusal by the app itself, in the shape of a provider's. */
function refusal(status: number, message: string): AiReply {
  const body = { error: { message, type: 'orvessa_ai' } };
  return { ok: false, status, text: async () => JSON.stringify(body), json: async () => body };
}

/**
 * Every AI request passes here. With the app's own server it goes there, signed by the session; without
 * one it goes straight to the provider. Rejects with the abort when no reply came in time, and with the
 * offline sentence without contact.
 */
async function aiFetch(url: string, options: AiOptions, ms = 0): Promise<AiReply> {
  const { feat = '', ...request } = options;
  if (serverMode() && jvNetOff()) return refusal(0, JV_OFF_MSG);
  let address = url;
  if (serverMode() && url.startsWith(CLOUD)) {
    const closed = aiGate(feat);
    if (closed) return refusal(403, closed);
    address = `${settings.AUTH_BASE}/api/ai/chat`;
    request.headers = { ...request.headers, Authorization: `Bearer ${authToken()}` };
    if (feat && request.body) request.body = withFeature(request.body, feat);
  }

  const [token, charged] = [authToken(), chargedBalance()];
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), ms || DEFAULT_MS);
  try {
    const reply = await fetch(address, { ...request, signal: abort.signal });
    jvNetOk();
    if (feat) tellCost(charged, token);
    return reply;
  } catch (fault) {
    if (abort.signal.aborted) throw fault;
    jvNetMark(true);
    throw new Error(JV_OFF_MSG);
  } finally {
    clearTimeout(timer);
  }
}

function withFeature(body: string, feat: string): string {
  try {
    return JSON.stringify({ ...JSON.parse(body), feat });
  } catch {
    return body;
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

/** Asks the configured AI on behalf of a feature, with that feature's time limit and temperature. */
export function aiChat(feat: AiFeatureKey, messages: ChatMessage[], more: ChatMore = {}): Promise<AiReply> {
  const config = aicfg();
  const { ms, temperature, json, ...feature } = AI_FEATURES[feat];
  const body = {
    model: config.model || ('model' in feature ? feature.model : 'deepseek-flash'),
    temperature,
    ...(json ? { response_format: { type: 'json_object' } } : null),
    ...more,
    messages,
  };
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${config.key}` };
  const options = { method: 'POST', feat, headers, body: JSON.stringify(body) };
  return aiFetch(`${aiBaseOf(config)}/chat/completions`, options, ms);
}

/** The model's own text in a chat reply; empty when there is none. */
export function answerIn(reply: unknown): string {
  const { choices } = (reply ?? {}) as { choices?: { message?: { content?: unknown } }[] };
  return String(choices?.[0]?.message?.content ?? '');
}
