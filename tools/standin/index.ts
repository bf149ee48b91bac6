import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { type Listening, listen } from '../listen';
import { CALLS, Refusal } from './calls';
import { emptyState, type State } from './state';

export { addAccount, emptyState, type State } from './state';

/** What goes wrong at a path. */
export interface Fault {
  /** A path such as "/api/me", also with its method before it: "PUT /api/kv/jv_done_v1". */
  path: string;
  /** Wait for this before the answer. The call itself runs when the wait begins. */
  until?: Promise<void>;
  /** Answer with this status and text; the call is not run. */
  status?: number;
  text?: string;
  /** Cut the connection: before the call is run, or after it, so that only the answer is lost. */
  cut?: 'request' | 'answer';
  /** How many requests it strikes; all of them when absent. */
  times?: number;
}

export interface Standin extends Listening {
  state: State;
  fail(fault: Fault): void;
  /** Every path is sound again. */
  heal(): void;
}

interface Options {
  /** 0 or absent: any free port. A server that comes back takes its old one. */
  port?: number;
  state?: State;
  /** Headers that a proxy on the way adds to every answer, or replaces. */
  headers?: Record<string, string>;
}

const ACCESS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': 'authorization, content-type',
  'Access-Control-Allow-Methods': 'GET, POST, PUT',
  'Cache-Control': 'no-store',
};

/** A stand-in for the app's server, for the browser tests and for trying the app by hand. */
export async function startStandin(options: Options = {}): Promise<Standin> {
  const state = options.state ?? emptyState();
  let faults: Fault[] = [];

  function send(response: ServerResponse, status: number, reply: object | string): void {
    const isText = typeof reply === 'string';
    const type = isText ? 'text/plain' : 'application/json';
    const headers = { ...ACCESS, 'Content-Type': `${type}; charset=utf-8`, ...options.headers };
    response.writeHead(status, headers).end(isText ? reply : JSON.stringify(reply));
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((fault: Error) => {
      if (response.headersSent) response.destroy();
      else send(response, 500, { ok: false, msg: fault.message });
    });
  });

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = 'GET' } = request;
    if (method === 'OPTIONS') {
      response.writeHead(204, ACCESS).end();
      return;
    }
    const url = new URL(request.url ?? '/', 'http://localhost');
    const path = decodeURIComponent(url.pathname);
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';
    const raw = await textOf(request);
    const body = parse(raw);
    state.requests.push({ method, path, token, body });

    const fault = faults.find((each) => each.path === path || each.path === `${method} ${path}`);
    if (fault?.times !== undefined && --fault.times <= 0) faults = faults.filter((each) => each !== fault);
    if (fault?.cut === 'request') {
      request.socket.destroy();
      return;
    }
    const [status, reply] =
      fault?.status === undefined
        ? run(state, method, path, {
            token,
            body,
            query: url.searchParams,
            readable: raw === '' || body !== null,
          })
        : [fault.status, fault.text ?? ''];
    await fault?.until;
    if (fault?.cut === 'answer') request.socket.destroy();
    else send(response, status, reply);
  }

  return {
    ...(await listen(server, options.port)),
    state,
    fail: (fault) => void faults.unshift({ ...fault }),
    heal: () => {
      faults = [];
    },
  };
}

interface Asked {
  token: string;
  body: unknown;
  query: URLSearchParams;
  readable: boolean;
}

function run(state: State, method: string, path: string, asked: Asked): [number, object] {
  try {
    const isKey = path.startsWith('/api/kv/');
    const call = CALLS[`${method} ${isKey ? '/api/kv/' : path}`];
    if (!call) throw new Refusal(404, '没有这个接口');
    const me = state.accounts.find(({ tokens }) => tokens.includes(asked.token));
    if (call.for !== 'all' && !me) throw new Refusal(401, '请先登录');
    if (call.for === 'admins' && me?.role !== 'admin') throw new Refusal(403, '只有管理员可以使用');
    if (!asked.readable) throw new Refusal(400, '请求的格式不对');
    const reply = call.run({
      state,
      me: me!,
      token: asked.token,
      body: (asked.body ?? {}) as Record<string, unknown>,
      rest: isKey ? path.slice('/api/kv/'.length) : '',
      query: asked.query,
    });
    return [200, { ok: true, ...reply }];
  } catch (fault) {
    if (!(fault instanceof Refusal)) throw fault;
    const error = path === '/api/ai/chat' ? { error: { message: fault.message, type: 'refused' } } : {};
    return [fault.status, { ok: false, msg: fault.message, ...error }];
  }
}

async function textOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  return Buffer.concat(parts).toString('utf8');
}

function parse(text: string): unknown {
  try {
    const value = JSON.parse(text);
    return value !== null && typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
