import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { addDays, dueLabel, todayStr } from './dates';

const zone = process.env.TZ;
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  if (zone === undefined) delete process.env.TZ;
  else process.env.TZ = zone;
});

describe('dates follow the learner’s own calendar', () => {
  it.each([
    ['Asia/Shanghai', '2026-03-07T23:30:00Z', '2026-03-08', '2026-03-09', '2026-03-15'],
    // The day that has 25 hours, half an hour after it began.
    ['America/New_York', '2026-11-01T04:30:00Z', '2026-11-01', '2026-11-02', '2026-11-08'],
    // The night that has no midnight, and the end of a year.
    ['Africa/Cairo', '2026-04-23T21:30:00Z', '2026-04-23', '2026-04-24', '2026-04-30'],
    ['Pacific/Kiritimati', '2026-12-30T23:00:00Z', '2026-12-31', '2027-01-01', '2027-01-07'],
  ])('%s', (tz, now, today, tomorrow, week) => {
    process.env.TZ = tz;
    vi.setSystemTime(new Date(now));
    expect([todayStr(), addDays(1), addDays(7)]).toEqual([today, tomorrow, week]);
    expect(dueLabel(today)).toBe('今天要复习');
    expect(dueLabel(tomorrow)).toMatch(/^\d+月\d+日复习$/);
  });

  it('a due date is said without zeros, a missing one not at all', () => {
    vi.setSystemTime(new Date('2026-03-01T12:00:00Z'));
    expect(['2026-03-07', '2025-12-31', undefined, 'soon'].map(dueLabel)).toEqual([
      '3月7日复习',
      '今天要复习',
      '',
      '',
    ]);
  });
});
