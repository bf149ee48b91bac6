import { momentLabel, readMoment } from '../base/dates';
import { once } from '../base/once';

/** A server's moments as people read them; nothing for one that can't be read. */
const written =
  (format: (date: Date) => string) =>
  (moment: unknown): string => {
    const date = readMoment(moment);
    return date ? format(date) : '';
  };

const DAY = { year: 'numeric', month: 'short', day: 'numeric' } as const;
const day = once(() => new Intl.DateTimeFormat(undefined, DAY));
const time = once(() => new Intl.DateTimeFormat(undefined, { ...DAY, hour: 'numeric', minute: '2-digit' }));

export const dayText = written((date) => day().format(date));
export const localTime = written((date) => time().format(date));
/** Without the year: "3月7日 09:05". */
export const aiPtsFmt = written(momentLabel);
