import { readMap, remove, writeJson } from '../../base/storage';
import { redraw } from '../../shell/redraw';
import { redrawFollowers } from '../../shell/router';
import { jvApi, sameSession } from '../server';
import { authMe, onSessionEnd, type SessionRecord, serverMode } from '../session';

/** Which AI features the server grants the account, by feature key. */
type AiPerms = Record<string, boolean>;
interface AiPoints {
  balance: number;
  unlimited: boolean;
}

const STORED = 'jv_ai_perms_v1';
const FRESH_MS = 15_000;

/** What is known of the signed-in account; it is forgotten with the session. */
const known = {
  perms: null as AiPerms | null,
  points: null as AiPoints | null,
  /** When the server last answered; 0 for never. */
  at: 0,
};
let asking: { token: string; reply: Promise<AiPerms | null> } | null = null;

onSessionEnd(() => {
  Object.assign(known, { perms: null, points: null, at: 0 });
  remove(STORED);
});

/** What this device noted of the account in an earlier run. */
function stored<T>(field: 'perms' | 'points', id: string): T | null {
  const copy = readMap(STORED);
  return copy.uid === id ? ((copy[field] as T | undefined) ?? null) : null;
}

export function knownPerms(): AiPerms | null {
  known.perms ??= stored<AiPerms>('perms', authMe()?.id ?? '');
  return known.perms;
}

export function knownPoints(): AiPoints | null {
  known.points ??= stored<AiPoints>('points', authMe()?.id ?? '');
  return known.points;
}

/** Asks the server what the account may do and how many points it has; several callers share one request. */
export function aiPermsSync(force = false): Promise<AiPerms | null> {
  const session = authMe();
  if (!serverMode()) return Promise.resolve(null);
  if (!session?.token) {
    Object.assign(known, { perms: null, at: 0 });
    return Promise.resolve(null);
  }
  const age = Date.now() - known.at;
  if (!force && age >= 0 && age < FRESH_MS) return Promise.resolve(known.perms);
  if (asking?.token === session.token) return asking.reply;

  const mine = { token: session.token, reply: ask(session) };
  asking = mine;
  return mine.reply.finally(() => {
    if (asking === mine) asking = null;
  });
}

async function ask({ id, token = '' }: SessionRecord): Promise<AiPerms | null> {
  try {
    const status = await (await jvApi('/api/ai/status')).json();
    if (sameSession(token) && status.ok && status.perms) keep(id, status.perms, status.points);
  } catch {
    // What was known stays.
  }
  return known.perms;
}

function keep(uid: string, perms: AiPerms, points?: AiPoints): void {
  const [could, had] = [knownPerms(), knownPoints()].map((was) => JSON.stringify(was));
  // The time stands before the redraw: pages ask again after each drawing.
  known.at = Date.now();
  known.perms = perms;
  if (points) known.points = points;
  writeJson(STORED, { uid, perms, points: points ?? null, at: known.at });
  if (JSON.stringify(perms) !== could) redraw('current');
  else if (JSON.stringify(known.points) !== had) redrawFollowers('points');
}
