import { momentLabel, readMoment } from '../base/dates';
import { once } from '../base/once';

/** A server's moments as people read them; nothing for one that can't be read. */
const written =
  (format: (date: Date) => string) =>
  (moment: unknown): string => {
    const date = readMoment(moment);
    return date ? format(date) : '';
  };

const day = once(() => new Intl.DateTimeFormat(undefined, { dateStyle: 'medium' }));
const time = once(() => new Intl.DateTimeFormat(undefined, { dateStyle: 'medium', timeStyle: 'short' }));

export const dayText = written((date) => day().format(date));
export const localTime = written((date) => time().format(date));
/** Without the year: "3月7日 09:05". */
export const aiPtsFmt = written(momentLabel);
