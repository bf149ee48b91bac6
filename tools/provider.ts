import type { IncomingMessage, RequestListener } from 'node:http';
import { text } from 'node:stream/consumers';

interface Provider {
  AI_KEY?: string | undefined;
  AI_BASE?: string | undefined;
  AI_MODEL?: string | undefined;
}

/** Every page in this browser can send requests here; only the app's own may spend the key. */
const isOwnPage = ({ headers: { origin, host = '' } }: IncomingMessage): boolean =>
  /^(127\.0\.0\.1|localhost):\d+$/.test(host) && origin === `http://${host}`;

/** Passes the app's questions on to an AI provider and adds the key, which never leaves this process otherwise. */
export function askProvider({
  AI_KEY: key = '',
  AI_BASE: base = 'https://api.deepseek.com',
  AI_MODEL: model,
}: Provider): RequestListener {
  // Providers print the whole address as well as its beginning.
  const address = `${base.replace(/\/*(?:chat\/completions)?\/*$/, '')}/chat/completions`;
  const headers = { 'Content-Type': 'application/json', ...(key && { Authorization: `Bearer ${key}` }) };

  return async (request, response) => {
    const reply = (status: number, body: string) =>
      response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' }).end(body);
    const refuse = (status: number, message: string) => reply(status, JSON.stringify({ error: { message } }));
    if (request.method !== 'POST' || !isOwnPage(request)) return refuse(403, '只回答这台机器上的 Orvessa');

    // Whoever no longer waits for the answer pays for none.
    const abort = new AbortController();
    response.on('close', () => abort.abort());
    const ask = async (body: object) => {
      const answer = await fetch(address, {
        method: 'POST',
        headers,
        body: JSON.stringify(body),
        signal: abort.signal,
      });
      const said = await answer.text();
      return { status: answer.status, said: key ? said.replaceAll(key, '…') : said };
    };
    try {
      // By `cacheKey` only the app's own server knows a question again.
      const { response_format, cacheKey, cacheLabel, ...question } = JSON.parse(await text(request));
      if (model) question.model = model;
      let answer = await ask(response_format ? { ...question, response_format } : question);
      // Not every model knows how to promise JSON; most give it all the same.
      if (answer.status >= 400 && answer.said.includes('response_format')) answer = await ask(question);
      reply(answer.status, answer.said);
    } catch {
      refuse(502, '连不上 AI 服务');
    }
  };
}
