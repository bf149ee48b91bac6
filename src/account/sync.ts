import { momentLabel } from '../base/dates';
import { quietly } from '../base/quietly';
import { readText, remove, write } from '../base/storage';
import { WHOSE } from '../base/whose';
import { UNI_STEP } from '../shell/origin';
import { redrawFollowers } from '../shell/router';
import { authToast } from '../shell/toast';
import { REQUEST_MS, SyncEngine } from './engine';
import { isLearningKey, jvSyncIsKey } from './keys';
import { jvApi, jvNetOff } from './server';
import { authMe, authToken, onSessionEnd, serverMode } from './session';

const TICK_MS = 6_000;
const PULL_MS = 120_000;

const readers: (() => void)[] = [];
/** What an area keeps of the records in memory, such as half-done work, it reads anew when they are another account's. */
export function onOtherRecords(read: () => void): void {
  readers.push(read);
}

function readAnew(): void {
  forgetSteps();
  readers.forEach(quietly);
}

let due: ReturnType<typeof setTimeout> | undefined;
/** Several keys may change at once. */
function redrawSoon(): void {
  clearTimeout(due);
  due = setTimeout(redrawFollowers, 100, 'records');
}

/** What another tab has done: changed the account, or learned something that the page on screen counts. */
export function watchRecords(): void {
  window.addEventListener('storage', ({ key }) => {
    if (key === WHOSE) readAnew();
    if (key && jvSyncIsKey(key)) redrawSoon();
  });
}

/** When the last pull whose list was accepted ended; 0 before the first. */
let syncedAt = 0;
export const jvSyncAt = (): number => syncedAt;

const storedKeys = (): string[] => quietly(() => Object.keys(localStorage)) ?? [];
export const jvSyncKeys = (): string[] => storedKeys().filter(jvSyncIsKey);

const engine = new SyncEngine({
  read: readText,
  write,
  keys: storedKeys,
  account: () => {
    const session = serverMode() ? authMe() : null;
    return session?.id && session.token ? { id: session.id, token: session.token } : null;
  },
  online: () => !jvNetOff(),
  now: Date.now,
  ask: async (method, path, body) => {
    try {
      const response = await jvApi(path, { method, body, ms: REQUEST_MS });
      return await response.json();
    } catch (fault) {
      // No answer in time, or a proxy's own page such as "413 Request Entity Too Large", is a refusal.
      if (!jvNetOff()) return { ok: false };
      throw fault;
    }
  },
  onPull: (state) => {
    if (state === 'start') {
      jvSyncSetTxt('同步中…');
      return;
    }
    if (state === 'done') syncedAt = Date.now();
    jvSyncSetTxt();
  },
  onMerged: redrawSoon,
  onTurned: readAnew,
});

/** A hidden page may never come back: what changed goes out now. One that comes back has missed something. */
function catchUp(): void {
  if (document.visibilityState === 'hidden') jvSyncTick();
  else jvSyncBoot();
}

let timers: ReturnType<typeof setInterval>[] = [];

/** Starts sync, or nudges it: runs at the start, on every navigation and, forced, after a sign-in. */
export function jvSyncBoot(force = false): void {
  if (!serverMode() || !authToken()) return;
  if (!timers.length) {
    timers = [setInterval(jvSyncTick, TICK_MS), setInterval(jvSyncPull, PULL_MS)];
    document.addEventListener('visibilitychange', catchUp);
  }
  if (force) engine.release();
  void engine.tick();
  void engine.pull();
}

export const jvSyncTick = (): void => void engine.tick();
/** What the learner did a moment ago still needs the token to reach the account. */
export const jvSyncLast = (): Promise<void> => engine.sendLast();
export const jvSyncPull = (): Promise<void> => engine.pull();
export const jvSyncPush = async (key: string): Promise<boolean> =>
  !jvNetOff() && readText(key) !== null && engine.exchange(key);

export function jvSyncOff(): void {
  for (const timer of timers) clearInterval(timer);
  timers = [];
  document.removeEventListener('visibilitychange', catchUp);
  syncedAt = 0;
  engine.stop();
}
onSessionEnd(jvSyncOff);

/** Says where sync stands: "已同步 · 刚刚" must not stand for hours on a device that has lost its network. */
export function jvSyncSetTxt(text = jvSyncLabel()): void {
  const line = document.getElementById('jvSyncTxt');
  if (line) line.textContent = text;
}

export function jvSyncLabel(): string {
  if (!authToken()) return '登录后自动同步';
  if (jvNetOff()) return '离线 · 联网后同步';
  if (!syncedAt) return '待同步';
  const seconds = Math.round((Date.now() - syncedAt) / 1000);
  if (seconds < 60) return '已同步 · 刚刚';
  if (seconds < 3600) return `已同步 · ${Math.floor(seconds / 60)} 分钟前`;
  return `已同步 · ${momentLabel(new Date(syncedAt))}`;
}

export function jvSyncNow(): void {
  if (jvNetOff()) authToast('当前已断网，联网后再同步');
  else if (!authToken()) authToast('登录后才会同步到账号');
  else {
    jvSyncBoot(true);
    authToast('正在同步进度…');
  }
}

/**
 * Clears this device's learning records. The cloud keeps its copies, which the next pull brings back: all but what was
 * removed before, so the notes about that stay.
 */
export function clearLearnData(): void {
  storedKeys().filter(isLearningKey).forEach(remove);
  forgetSteps();
}

/** Who starts again starts at the first step. */
function forgetSteps(): void {
  for (const id of Object.keys(UNI_STEP)) delete UNI_STEP[id];
}
