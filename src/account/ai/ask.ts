import { asMap } from '../../base/shape';
import { authMe, serverMode } from '../session';
import { aiBaseOf, aicfg, aiTrim, saveAiConfig } from './config';
import { type AiFeatureKey, aiFeature, type Refusal } from './features';
import { aiFetch } from './fetch';
import { noted } from './lost';
import { aiMissing, viaRelay } from './missing';
import { aiLearnModels } from './model-names';

export interface ChatMessage {
  role: 'system' | 'user' | 'assistant';
  content: string;
}

export interface AiRequest {
  messages: ChatMessage[];
  max_tokens?: number;
  /** Under this key the server may hand back an earlier answer. */
  cacheKey?: string;
  /** Names that answer to people. */
  cacheLabel?: string;
  /** What the learner has chosen, in case that the answer never arrives. */
  wish?: object;
  /** What a relay wants to know besides the messages. */
  relay?: Record<string, unknown>;
}

interface AiAnswer {
  /** The model's own text; empty when it gave none. */
  text: string;
  model: string;
  /** The server had this answer already, and charged nothing. */
  cached: boolean;
}

const AGAIN_MS = 1200;
const BROKEN = 'AI 给的格式坏了，没解析出来，再点一次';

/**
 * The one way to ask the AI. Whatever goes wrong, the error's message is a sentence for the learner.
 * Whether the account may use the feature is asked before, with `aiClosed`.
 */
export async function aiAsk(feat: AiFeatureKey, request: AiRequest): Promise<AiAnswer> {
  const missing = aiMissing(feat);
  if (missing) throw new Error(missing);
  try {
    return await noted(feat, request.wish, () =>
      viaRelay(feat) ? askRelay(feat, request) : askProvider(feat, request),
    );
  } catch (fault) {
    const { late, cutOff } = aiFeature(feat);
    if ((fault as Error).name === 'AbortError') throw new Error(late);
    throw fault instanceof TypeError ? new Error(cutOff) : fault;
  }
}

async function askProvider(
  feat: AiFeatureKey,
  { relay: _, wish: __, messages, ...more }: AiRequest,
): Promise<AiAnswer> {
  const config = aicfg();
  const { ms, temperature, json, again, refused, ...feature } = aiFeature(feat);
  const model = config.model || feature.model;
  const format = json && { response_format: { type: 'json_object' } };
  const body = { model, temperature, ...format, ...more, messages };
  const options = { feat, headers: headersWith(config.key), body };
  const send = () => aiFetch(`${aiBaseOf(config)}/chat/completions`, options, ms);
  const reply = await send().catch(async (fault) => {
    if (!again) throw fault;
    await new Promise((done) => setTimeout(done, AGAIN_MS));
    return send();
  });
  const text = await reply.text();
  if (!reply.ok) throw new Error(refused(refusalIn(reply.status, text)));

  const { choices, jv_cache } = parsed(text) as {
    choices?: { message?: { content?: unknown } }[];
    jv_cache?: unknown;
  };
  const cached = Boolean(jv_cache);
  return {
    text: String(choices?.[0]?.message?.content ?? ''),
    model: cached ? '服务器缓存' : model,
    cached,
  };
}

const headersWith = (key: string): Record<string, string> => ({
  'Content-Type': 'application/json',
  ...(key && { Authorization: `Bearer ${key}` }),
});

function parsed(text: string): Record<string, unknown> {
  try {
    return asMap(JSON.parse(text));
  } catch {
    throw new Error(BROKEN);
  }
}

/**
 * A provider that no longer knows the model names those that it has: the first one serves from now on. With the app's
 * own server the model is the server's choice, and a name learned here would change nothing.
 */
function refusalIn(status: number, text: string): Refusal {
  const learned = serverMode() ? undefined : aiLearnModels(text)?.[0];
  if (learned) {
    saveAiConfig({ model: learned });
    return { status, reason: `模型名已换成 ${learned}，再点一次`, text: '' };
  }
  const oneLine = (value: unknown) =>
    String(value ?? '')
      .replace(/\s+/g, ' ')
      .trim();
  try {
    const { error, message } = asMap(JSON.parse(text));
    const { message: reason, type } = asMap(error);
    return { status, reason: oneLine(reason || message || type), text: '' };
  } catch {
    // A server on the way there answers with a page.
    return { status, reason: '', text: /^\s*</.test(text) ? '' : oneLine(text) };
  }
}

/** A relay of the user's own takes the two messages apart, and answers with questions or with text. */
async function askRelay(feat: AiFeatureKey, { messages, relay }: AiRequest): Promise<AiAnswer> {
  const { key, sBase, model } = aicfg();
  const { ms, relay: ask } = aiFeature(feat);
  const said = (role: ChatMessage['role']) => messages.find((message) => message.role === role)?.content;
  const body = {
    v: 1,
    sid: authMe()?.id ?? '',
    ask,
    ...relay,
    sys: said('system'),
    usr: said('user'),
    ...(ask === 'design' && { model }),
  };
  const reply = await aiFetch(`${aiTrim(sBase)}/v1/q`, { headers: headersWith(key), body }, ms);
  const answer = parsed(await reply.text());
  if (answer.ok === false) throw new Error(String(answer.msg || answer.code || '服务器出错'));
  const { content, text, out, raw, meta } = answer;
  return {
    text: String((ask === 'design' && (content || text || out || raw)) || JSON.stringify(answer)),
    model: String(asMap(meta).model || '服务器'),
    cached: false,
  };
}
