const two = (n: number) => String(n).padStart(2, '0');

/** The local date, comparable as text. */
const dateText = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

export const todayStr = (): string => dateText(new Date());

/** The date some calendar days from today, also where a day has 23 or 25 hours. */
export function addDays(days: number): string {
  const today = new Date();
  return dateText(new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, 12));
}

/** When something comes up for review; empty without a date. "3/3" would read as a score. */
export function dueLabel(date: unknown): string {
  const [, month, day] = /^\d{4}-(\d\d)-(\d\d)$/.exec(String(date)) ?? [];
  if (!month) return '';
  return String(date) <= todayStr() ? '今天要复习' : `${Number(month)}月${Number(day)}日复习`;
}

/** A moment as servers write it: milliseconds, numeric text, ISO text or "YYYY-MM-DD HH:MM:SS". */
export function readMoment(value: unknown): Date | null {
  if (value === null || value === undefined || value === '') return null;
  const text = String(value).trim();
  const date = new Date(/^\d+$/.test(text) ? Number(text) : text.replace(/^(\d{4}-\d\d-\d\d) (\d)/, '$1T$2'));
  return Number.isNaN(date.getTime()) ? null : date;
}

/** A short local label: "3月7日". */
export const dayLabel = (date: Date): string => `${date.getMonth() + 1}月${date.getDate()}日`;

/** The same with the time: "3月7日 09:05". */
export const momentLabel = (date: Date): string =>
  `${dayLabel(date)} ${two(date.getHours())}:${two(date.getMinutes())}`;

/** A moment in full, local time: "2024-03-07 09:05". */
export function timeText(ms: number): string {
  const date = new Date(ms);
  return `${dateText(date)} ${two(date.getHours())}:${two(date.getMinutes())}`;
}

/** A local time for a file's name: "202403070905". */
export const timeStamp = (date = new Date()): string => timeText(date.getTime()).replace(/\D/g, '');
