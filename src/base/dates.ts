const two = (n: number) => String(n).padStart(2, '0');

/** Today's local date, comparable as text. */
export function todayStr(): string {
  const today = new Date();
  return `${today.getFullYear()}-${two(today.getMonth() + 1)}-${two(today.getDate())}`;
}

/** A moment as servers write it: milliseconds, numeric text, ISO text or "YYYY-MM-DD HH:MM:SS". */
export function readMoment(value: unknown): Date | null {
  if (value === null || value === undefined || value === '') return null;
  const text = String(value).trim();
  const date = new Date(/^\d+$/.test(text) ? Number(text) : text.replace(/^(\d{4}-\d\d-\d\d) (\d)/, '$1T$2'));
  return Number.isNaN(date.getTime()) ? null : date;
}

/** A moment as a short local label: "3月7日 09:05". */
export const momentLabel = (date: Date): string =>
  `${date.getMonth() + 1}月${date.getDate()}日 ${two(date.getHours())}:${two(date.getMinutes())}`;
