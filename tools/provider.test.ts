import { createServer } from 'node:http';
import { json } from 'node:stream/consumers';
import { expect, onTestFinished, test } from 'vitest';
import { listen } from './listen';
import { askProvider } from './provider';
import { serve } from './serve';

const KEY = 'sk-secret';
const ANSWER = '{"choices":[]}';

/** The app's server with a provider behind it that answers so, and what the provider was asked. */
async function appWith(
  answer: (body: Record<string, unknown>, url?: string) => [status: number, text: string],
  base = '/',
) {
  const asked: [key: string | undefined, body: Record<string, unknown>][] = [];
  const provider = await listen(
    createServer(async (request, response) => {
      const body = (await json(request)) as Record<string, unknown>;
      asked.push([request.headers.authorization, body]);
      const [status, text] = answer(body, request.url);
      response.writeHead(status).end(text);
    }),
  );
  const app = await serve('dist', 0, {
    '/ai': askProvider({ AI_KEY: KEY, AI_BASE: provider.url + base, AI_MODEL: 'small' }),
  });
  onTestFinished(async () => void (await Promise.all([app.close(), provider.close()])));
  const ask = async (origin = app.url, host?: string) => {
    const headers = { origin, ...(host && { host }) };
    const body = JSON.stringify({ model: 'any', response_format: {} });
    const reply = await fetch(`${app.url}/ai`, { method: 'POST', headers, body });
    return [reply.status, await reply.text()];
  };
  return { ask, asked, provider };
}

test('a question reaches the provider with the key and the model of this machine', async () => {
  const { ask, asked } = await appWith(() => [200, ANSWER]);
  expect(await ask()).toEqual([200, ANSWER]);
  expect(asked).toEqual([[`Bearer ${KEY}`, { model: 'small', response_format: {} }]]);
});

test.each(['/v1', '/v1/', '/v1/chat/completions'])('a provider is found by the address …%s', async (base) => {
  const { ask } = await appWith((_, url) => [200, url!], base);
  expect(await ask()).toEqual([200, '/v1/chat/completions']);
});

test.each([
  ['a refused key is not repeated', [401, `{"error":"no ${KEY}"}`], [401, '{"error":"no …"}']],
  [
    'a limit is passed on',
    [429, '{"error":{"message":"slow down"}}'],
    [429, '{"error":{"message":"slow down"}}'],
  ],
  ['so is what is no JSON', [200, '<html>'], [200, '<html>']],
] as const)('%s', async (_, said, heard) => {
  const { ask } = await appWith(() => [...said]);
  expect(await ask()).toEqual(heard);
});

test('a provider that can promise no JSON is asked without', async () => {
  const { ask, asked } = await appWith((body) =>
    body.response_format ? [400, 'unknown field response_format'] : [200, ANSWER],
  );
  expect(await ask()).toEqual([200, ANSWER]);
  expect(asked).toHaveLength(2);
});

test('another page is refused, and a provider that is gone is named', async () => {
  const { ask, asked, provider } = await appWith(() => [200, ANSWER]);
  expect((await ask('https://example.com'))[0]).toBe(403);
  expect(asked).toEqual([]);
  await provider.close();
  expect(await ask()).toEqual([502, '{"error":{"message":"连不上 AI 服务"}}']);
});
