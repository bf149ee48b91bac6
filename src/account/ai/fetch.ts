import { settings } from '../../base/settings';
import { JV_OFF_MSG, jvNetMark, jvNetOff, jvNetOk, probeServer } from '../server';
import { authToken, serverMode } from '../session';
import { CLOUD } from './config';
import { aiGate } from './gate';
import { chargedBalance, tellCost } from './points';

interface AiReply {
  ok: boolean;
  status: number;
  /** The whole reply; it has as much time to end as it had to begin. */
  text: () => Promise<string>;
}

interface AiOptions {
  headers: Record<string, string>;
  body: Record<string, unknown>;
  /** Whom the server charges; requests to a relay name none. */
  feat?: string;
}

/** A refusal by the app itself, in the shape of a provider's. */
function refusal(status: number, message: string): AiReply {
  const body = { error: { message, type: 'orvessa_ai' } };
  return { ok: false, status, text: async () => JSON.stringify(body) };
}

/**
 * Every AI request passes here. With the app's own server it goes there, signed by the session; without
 * one it goes straight to the provider. Rejects with the abort when the time is up, and with the offline
 * sentence without contact.
 */
export async function aiFetch(url: string, options: AiOptions, ms: number): Promise<AiReply> {
  const { feat = '' } = options;
  let { headers, body } = options;
  // One request that failed says nothing about now.
  if (serverMode() && jvNetOff()) await probeServer();
  if (serverMode() && jvNetOff()) return refusal(0, JV_OFF_MSG);
  let address = url;
  if (serverMode() && url.startsWith(CLOUD)) {
    const closed = aiGate(feat);
    if (closed) return refusal(403, closed);
    address = `${settings.AUTH_BASE}/api/ai/chat`;
    headers = { ...headers, Authorization: `Bearer ${authToken()}` };
    body = { ...body, feat };
  }

  const [token, charged] = [authToken(), chargedBalance()];
  const abort = new AbortController();
  const inTime = async <T>(work: Promise<T>): Promise<T> => {
    const timer = setTimeout(() => abort.abort(), ms);
    return work.finally(() => clearTimeout(timer));
  };
  const request = { method: 'POST', headers, body: JSON.stringify(body), signal: abort.signal };
  try {
    const reply = await inTime(fetch(address, request));
    jvNetOk();
    if (feat) tellCost(charged, token);
    return { ok: reply.ok, status: reply.status, text: () => inTime(reply.text()) };
  } catch (fault) {
    if (abort.signal.aborted) throw fault;
    jvNetMark(true);
    throw new Error(JV_OFF_MSG);
  }
}
