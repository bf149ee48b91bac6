import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../../base/settings';
import { jvNetOk } from '../server';
import { type AiRequest, aiAsk } from './ask';
import type { AiFeatureKey } from './features';
import { keepProviderKey } from './key-store';
import { aiMissing } from './missing';

const request: AiRequest = { messages: [{ role: 'user', content: '出题' }], cacheKey: 'k' };
const answer = (content: string) => JSON.stringify({ choices: [{ message: { content } }] });

const kept = new Map<string, string>();
beforeEach(async () => {
  vi.useFakeTimers();
  kept.clear();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => void kept.set(key, text),
  });
  vi.stubGlobal('document', { querySelectorAll: () => [] });
  Object.assign(settings, { AI_BASE: 'https://ai.test/v1/', AUTH_BASE: '' });
  await keepProviderKey('sk-1');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

type Reply = 'silent' | 'no contact' | 'stalls' | 'breaks off' | [status: number, text: string];

/** A service that answers each request as told; requests are counted in the mock. */
function serve(...replies: Reply[]) {
  const service = vi.fn(async (_url: string, { signal }: { signal: AbortSignal; body: string }) => {
    const reply = replies.shift()!;
    const never = () =>
      new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
    if (reply === 'silent') return never();
    if (reply === 'no contact') throw new TypeError('Failed to fetch');
    if (reply === 'stalls') return { ok: true, status: 200, text: never };
    if (reply === 'breaks off')
      return { ok: true, status: 200, text: () => Promise.reject(new TypeError('network error')) };
    const [status, text] = reply;
    return { ok: status === 200, status, text: async () => text };
  });
  vi.stubGlobal('fetch', service);
  return service;
}

async function outcome(feat: AiFeatureKey): Promise<string> {
  const asked = aiAsk(feat, request).then(
    ({ text }) => text,
    (fault: Error) => fault.message,
  );
  await vi.runAllTimersAsync();
  return asked;
}

const NAMES = 'The supported API model names are beta-2 and gamma-3, but you passed x.';
const refusal = (message: string) => JSON.stringify({ error: { message, type: 'bad_request' } });
const OFF = '当前已断网，联网功能暂不可用，请连接网络后再试';

test.each<[string, AiFeatureKey, Reply[], string]>([
  ['an answer', 'quiz', [[200, answer('{"items":[]}')]], '{"items":[]}'],
  ['an answer at the second try', 'quiz', ['no contact', [200, answer('题')]], '题'],
  ['silence, twice', 'quiz', ['silent', 'silent'], '超时了（50 秒没回），点少一点或再试'],
  ['no contact, twice', 'paper', ['no contact', 'no contact'], OFF],
  [
    'a reply that stalls is paid for, and not asked for again',
    'design',
    ['stalls'],
    '超时了（90 秒没回），再点一次',
  ],
  ['a reply that breaks off', 'quiz', ['breaks off'], '网络没通（信号断了或被挡住了），检查一下网络再点一次'],
  ['a single try for a story', 'en', ['silent'], '超时了（80 秒没回），再点一次试试'],
  ['a refusal with its reason', 'quiz', [[402, refusal('no  money\nleft')]], 'HTTP 402 · no money left'],
  ['a refusal in plain text', 'design', [[502, 'Bad gateway']], 'HTTP 502 · Bad gateway'],
  ['a refusal in markup', 'quiz', [[502, '\n<html> <head><title>502 Bad Gateway</title>']], 'HTTP 502'],
  ['a refused story', 'en', [[500, refusal('busy')]], 'AI 请求失败（HTTP 500）：busy'],
  ['a refused story without a reason', 'en', [[502, 'Bad gateway']], 'AI 请求失败（HTTP 502）'],
  ['a refused hint', 'tutor', [[500, '<html>']], 'HTTP 500'],
  ['an unknown model', 'quiz', [[400, refusal(NAMES)]], 'HTTP 400 · 模型名已换成 beta-2，再点一次'],
  ['a reply that is no JSON', 'en', [[200, '<html>']], 'AI 给的格式坏了，没解析出来，再点一次'],
])('the AI is asked once for all features: %s', async (_, feat, replies, text) => {
  const tries = replies.length;
  const service = serve(...replies);
  expect(await outcome(feat)).toBe(text);
  expect(service).toHaveBeenCalledTimes(tries);
});

test('a model name learned from a refusal is used from then on, and the key is stored nowhere', async () => {
  const service = serve([400, refusal(NAMES)], [200, answer('题')]);
  await outcome('quiz');
  await outcome('quiz');
  const [url, { body }] = service.mock.lastCall!;
  expect(url).toBe('https://ai.test/v1/chat/completions');
  expect(JSON.parse(body)).toMatchObject({ model: 'beta-2', temperature: 0.4, cacheKey: 'k' });
  expect([...kept.values()].join()).not.toContain('sk-1');
});

test('the server alone chooses its model: a refusal promises no other name', async () => {
  serve([400, refusal(NAMES)]);
  jvNetOk();
  settings.AUTH_BASE = 'https://app.test';
  kept.set('qj:ses:v1', '{"id":"a","token":"t","role":"admin"}');
  await expect(aiAsk('quiz', request)).rejects.toThrow(`HTTP 400 · ${NAMES.slice(0, 70)}`);
  expect(kept.has('qj:ai:v1')).toBe(false);
});

test('a relay gets the messages apart; features that it does not know go to the provider', async () => {
  kept.set('qj:ai:v1', JSON.stringify({ mode: 'server', sBase: 'http://relay.test/' }));
  const service = serve(
    [200, '{"ok":true,"items":[1]}'],
    [200, '{"ok":true,"content":"教案"}'],
    [200, '{"ok":false,"code":"E1"}'],
    [200, answer('a story')],
  );
  expect(await outcome('quiz')).toContain('"items":[1]');
  expect(await outcome('design')).toBe('教案');
  expect(await outcome('paper')).toBe('E1');
  expect(await outcome('en')).toBe('a story');
  expect(service.mock.calls.map(([url]) => new URL(url).pathname)).toEqual([
    ...Array(3).fill('/v1/q'),
    '/v1/chat/completions',
  ]);
  expect(JSON.parse(service.mock.calls[0]![1].body)).toMatchObject({ v: 1, ask: 'quiz', usr: '出题' });
});

test('without a network nothing is sent, and each feature says so as it tells a refusal', async () => {
  Object.assign(settings, { AUTH_BASE: 'https://app.test' });
  vi.stubGlobal('navigator', { onLine: false });
  const service = serve();
  const mark = {
    quiz: 'HTTP 0 · ',
    paper: 'HTTP 0 · ',
    design: 'HTTP 0 · ',
    en: 'AI 请求失败（HTTP 0）：',
    tutor: '',
  };
  for (const feat of Object.keys(mark) as AiFeatureKey[]) expect(await outcome(feat)).toBe(mark[feat] + OFF);
  expect(service).not.toHaveBeenCalled();
});

test('what the configuration lacks is known before anything is sent, and each is told what they can do', async () => {
  await keepProviderKey('');
  expect(aiMissing('quiz')).toBe('这台设备没有连 AI，用不了');
  kept.set('qj:ses:v1', '{"id":"a","token":"t","role":"admin"}');
  expect(aiMissing('quiz')).toBe('还没填密钥：去「我的 → AI 设置」');
  kept.set('qj:ai:v1', '{"mode":"server"}');
  expect(aiMissing('quiz')).toContain('还没填服务器地址');
  const service = serve();
  expect(await outcome('quiz')).toContain('还没填服务器地址');
  expect(service).not.toHaveBeenCalled();
});
