import { readText, write } from '../../base/storage';
import { authToast } from '../../shell/toast';
import { jvNetOff, sameSession } from '../server';
import { authMe } from '../session';
import { aiPermsSync, knownPoints } from './status';

/** At this balance the user is warned. */
export const LOW = 3;
const USED_UP = 'AI 点数已用完，暂时无法自行获取，请联系管理员';
const onlyLeft = (points: number) => `AI 点数只剩 ${points} 点，用完需要联系管理员发放`;

/** What a server sends as a number is one only when it reads as one. Its own sums may end in 1.7999999999999998, or in 5e-16. */
export const numberOf = (value: unknown): number => {
  const number = Number(value ?? 0);
  return Number.isFinite(number) ? Number(number.toFixed(6)) : 0;
};
export const toTenth = (value: unknown): number => Math.round(numberOf(value) * 10) / 10;

type Account = 'nobody' | 'admin' | 'unknown' | 'empty' | 'some';

function account(): Account {
  const session = authMe();
  if (!session) return 'nobody';
  if (session.role === 'admin') return 'admin';
  const points = knownPoints();
  if (!points) return 'unknown';
  return numberOf(points.balance) > 0 ? 'some' : 'empty';
}
const balance = () => numberOf(knownPoints()?.balance);

/** The points line beside an AI button. */
export function aiPtsText(): string {
  return {
    nobody: '',
    admin: 'AI 点数：管理员不限',
    unknown: '',
    empty: USED_UP,
    some: `剩余 AI 点数 ${balance()} 点（1 点约 1000 tokens）`,
  }[account()];
}

/** The points on the Me page. */
export function aiPtsMeText(): string {
  if (!authMe()?.token) return '';
  return {
    nobody: '',
    admin: '不限',
    unknown: jvNetOff() ? '联网后可查' : '查询中…',
    empty: '已用完',
    some: `剩余 ${balance()} 点`,
  }[account()];
}

export function aiPtsLow(): boolean {
  const kind = account();
  return kind === 'empty' || (kind === 'some' && balance() <= LOW);
}

const LOW_DAY = 'jv_ai_low_day';
const CHINA_MS = 8 * 3_600_000;
/** Beside the stored day, for a device that stores nothing: pages ask at every drawing. */
let toldOn = '';

/** Reminds of a low balance, once a day in China's time. */
export function aiLowTip(): void {
  if (!authMe()?.token || !aiPtsLow()) return;
  const day = new Date(Date.now() + CHINA_MS).toISOString().slice(0, 10);
  if (toldOn === day || readText(LOW_DAY) === day) return;
  toldOn = day;
  write(LOW_DAY, day);
  authToast(balance() > 0 ? onlyLeft(balance()) : USED_UP);
}

const AFTER_REPLY_MS = 1200;
const SECOND_TOAST_MS = 2600;

/** The costs told so far: how many, and the balance that the last one named. */
const told = { times: 0, left: 0 };

/** The balance that a request is charged to, as it is sent. */
interface Charged {
  balance: number;
  told: number;
}

/** Nothing for an account that is not charged. */
export function chargedBalance(): Charged | null {
  const points = knownPoints();
  if (!points || points.unlimited || typeof points.balance !== 'number') return null;
  return { balance: points.balance, told: told.times };
}

/** A reply has arrived: a little later the server knows what it cost. */
export function tellCost(charged: Charged | null, token: string): void {
  setTimeout(async () => {
    if (!sameSession(token)) return;
    await aiPermsSync(true);
    // Points lines on the screen, marked so in their markup.
    for (const line of document.querySelectorAll('[data-ai-points]')) line.textContent = aiPtsText();
    const points = knownPoints();
    if (!charged || !points || points.unlimited || !sameSession(token)) return;
    // What was told of another request since this one was sent is not told again.
    const before = charged.told === told.times ? charged.balance : Math.min(charged.balance, told.left);
    const after = balance();
    Object.assign(told, { times: told.times + 1, left: after });
    const used = toTenth(before - after);
    if (used > 0.05) authToast(`本次消耗 ${used} 点 · 剩余 ${after} 点`);
    const warning = warningFor(before, after);
    if (warning) setTimeout(() => sameSession(token) && authToast(warning), SECOND_TOAST_MS);
  }, AFTER_REPLY_MS);
}

function warningFor(before: number, after: number): string {
  if (before > LOW && after > 0 && after <= LOW) return onlyLeft(after);
  return before > 0 && after <= 0 ? `${USED_UP}发放` : '';
}
