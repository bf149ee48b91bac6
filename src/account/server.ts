import { quietly } from '../base/quietly';
import { settings } from '../base/settings';
import { authToken, serverMode } from './session';

export const JV_OFF_MSG = '当前已断网，联网功能暂不可用，请连接网络后再试';

/**
 * What follows from the state of the link: the offline bar, the gate, the end of a session. A page that is
 * half built then is no reason for the request to fail.
 */
interface LinkView {
  lost(): void;
  found(): void;
  /** A call was not made because the app is offline. */
  refused(): void;
  /** The server does not know the session's token. */
  unknown(): void;
}
let view: LinkView = { lost() {}, found() {}, refused() {}, unknown() {} };
export function useLinkView(given: LinkView): void {
  view = given;
}

/** A request failed to reach the server, or the device said that it lost its network. */
let marked = false;
let probe: ReturnType<typeof setInterval> | undefined;
const PROBE_MS = 15_000;

export const deviceHasNetwork = (): boolean => globalThis.navigator?.onLine !== false;
export const jvNetOff = (): boolean => marked || !deviceHasNetwork();

export function jvNetMark(off: boolean): void {
  if (!off) {
    jvNetOk();
    return;
  }
  marked = true;
  if (serverMode()) probe ??= setInterval(probeServer, PROBE_MS);
  quietly(view.lost);
}

/** The server has answered, whatever the status. An answer that was on its way when the device lost its network changes nothing. */
export function jvNetOk(): void {
  if (!marked || !deviceHasNetwork()) return;
  marked = false;
  clearInterval(probe);
  probe = undefined;
  quietly(view.found);
}

/**
 * While marked offline every other request is refused, and a device that never lost its network raises
 * no event when the server is back: so somebody has to knock.
 */
export async function probeServer(): Promise<void> {
  if (!marked || !deviceHasNetwork() || !serverMode()) return;
  try {
    await serverCall('/api/health', { fresh: true, ms: PROBE_MS });
    jvNetOk();
  } catch {
    // Still away.
  }
}

/** A request without an answer would block its feature for good. */
const PATIENCE_MS = 30_000;
const NO_ANSWER = '服务器没有回应，稍后再试';

interface ServerCall {
  method?: string;
  /** Sent as JSON; a missing, false, zero or empty one sends none. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Sends the session's token when there is one, and passes every cache: those don't know whose reply they keep. */
  signed?: boolean;
  /** Refused while offline, and reports whether the server could be reached. */
  linked?: boolean;
  /** Passes every cache. */
  fresh?: boolean;
  /** How long the whole reply may take; half a minute when absent. */
  ms?: number;
}

/**
 * One request to the app's own server. It resolves for every status, with the whole reply, and rejects
 * with a sentence for the user: when there is no contact, or no answer in time.
 */
export async function serverCall(path: string, call: ServerCall = {}): Promise<Response> {
  if (call.linked && jvNetOff()) {
    quietly(view.refused);
    throw new Error(JV_OFF_MSG);
  }
  const token = call.signed ? authToken() : '';
  const body = call.body ? JSON.stringify(call.body) : undefined;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), call.ms ?? PATIENCE_MS);
  let response: Response;
  try {
    response = await fetch(settings.AUTH_BASE + path, {
      method: call.method,
      headers: {
        ...(body && { 'Content-Type': 'application/json' }),
        ...call.headers,
        ...(token && { Authorization: `Bearer ${token}` }),
      },
      body,
      cache: call.fresh || call.signed ? 'no-store' : 'default',
      signal: abort.signal,
    });
    await response.clone().arrayBuffer();
  } catch {
    if (abort.signal.aborted) throw new Error(NO_ANSWER);
    if (call.linked) jvNetMark(true);
    throw new Error(JV_OFF_MSG);
  } finally {
    clearTimeout(timer);
  }
  if (call.linked) jvNetOk();
  if (token && response.status === 401) quietly(view.unknown);
  return response;
}

type ApiOptions = Pick<ServerCall, 'method' | 'body' | 'ms'>;

/** The usual call: signed, refused while offline. The caller reads the body and tests `ok`. */
export const jvApi = (path: string, options: ApiOptions = {}): Promise<Response> =>
  serverCall(path, {
    ...options,
    headers: { 'Content-Type': 'application/json' },
    signed: true,
    linked: true,
  });

/** To be asked after every awaited reply: the account may have changed meanwhile. */
export const sameSession = (token: string): boolean => authToken() === token;
