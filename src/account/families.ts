import { isNewer } from '../base/renewed';
import { asList, asMap, isMap, own } from '../base/shape';

type Fields = Record<string, unknown>;

/** How the records under a synced key are told apart, and how two states of one become one. */
export interface Family {
  /** What tells the records of a list apart; nothing for an entry that is no record. Without it they are a map. */
  identity?(entry: unknown): string | undefined;
  /** The same whichever state comes first, and however often they meet. */
  merge(one: Fields, other: Fields): unknown;
  /** Records can be removed: that is written down (`removals.ts`), for one that is merely missing was not removed. */
  noted?: true;
}

/** With its fields in order; some servers make an empty map a list. */
const textOf = (value: unknown): string =>
  JSON.stringify(value, (_, part) =>
    isMap(part) ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1))) : part,
  ).replaceAll('{}', '[]');

export const isSame = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one) === JSON.stringify(other) || textOf(one) === textOf(other);

function larger(one: unknown, other: unknown): unknown {
  if (one === undefined || other === undefined) return one ?? other;
  if (typeof one === 'number' && typeof other === 'number') return Math.max(one, other);
  return textOf(one) > textOf(other) ? one : other;
}

/** Field by field the larger value: the furthest step, the latest moment, "done" as soon as one is done. */
export function join(one: unknown, other: unknown): unknown {
  if (!isMap(one) || !isMap(other)) return larger(one, other);
  const names = Object.keys({ ...one, ...other });
  return Object.fromEntries(names.map((name) => [name, join(own(one, name), own(other, name))]));
}

/** The state that is ahead in the first of these fields in which they differ. */
function ahead(one: Fields, other: Fields, ...fields: string[]): Fields | undefined {
  const field = fields.find((name) => (one[name] || 0) !== (other[name] || 0));
  if (!field) return;
  return larger(one[field] || undefined, other[field] || undefined) === one[field] ? one : other;
}

/**
 * Another account has left the record on this device (`left.ts`). It joins its next owner's once: the further
 * progress counts, answers only fill gaps.
 */
const isLeft = (one: Fields, other: Fields) => Boolean(one.left || other.left);

const moment = (record: Fields, part: string) => Number(own(asMap(record.when), part)) || 0;

/** A part of two states as it was left last. */
function latest(one: Fields, other: Fields, part: string, read: (record: Fields) => unknown): unknown {
  const later = moment(one, part) - moment(other, part);
  if (later) return read(later > 0 ? one : other);
  const [left, hers] = other.left ? [other, one] : [one, other];
  return left.left ? (read(hers) ?? read(left)) : larger(read(one), read(other));
}

function answers(one: Fields, other: Fields, field: string, prefix = ''): Fields {
  const names = Object.keys({ ...asMap(one[field]), ...asMap(other[field]) });
  const values = names.map((name) => [
    name,
    latest(one, other, prefix + name, (record) => own(asMap(record[field]), name)),
  ]);
  return Object.fromEntries(values.filter(([, value]) => value !== undefined));
}

/** A lecture's missed tags have their moments beside those of its answers. */
export const tagKey = (tag: unknown): string => `#${tag}`;

function missedTags(one: Fields, other: Fields): unknown[] {
  const tags = [...new Set([...asList(one.wrong), ...asList(other.wrong)])].sort();
  return tags.flatMap((tag) => {
    const timesIn = (record: Fields) =>
      asList(record.wrong).filter((each) => each === tag).length || undefined;
    return Array(Number(latest(one, other, tagKey(tag), timesIn) ?? 0)).fill(tag);
  });
}

/** A paper may find less than the quiz did; of what was reached since the last paper the most counts. */
function mastery(one: Fields, other: Fields): number {
  const since = (record: Fields) => Math.max(moment(record, 'mastery'), moment(record, 'paper'));
  const paper = Math.max(moment(one, 'paper'), moment(other, 'paper'));
  const counts = [one, other].filter((record) => isLeft(one, other) || since(record) >= paper);
  return Math.max(...counts.map((record) => Number(record.mastery) || 0));
}

/** Points marked as learnt, by their ids. */
export const done: Family = { identity: String, merge: join, noted: true };

export const lectures: Family = {
  merge: (one, other) => ({
    ...(join(one, other) as Fields),
    ans: answers(one, other, 'ans'),
    tries: answers(one, other, 'tries'),
    wrong: missedTags(one, other),
    mastery: mastery(one, other),
  }),
};

/** Question sets. A star and its taking off each have their moment. */
export const sets: Family = {
  identity(entry) {
    const { id, key, title, name } = asMap(entry);
    return String(id || key || title || name || JSON.stringify(entry).slice(0, 160));
  },
  merge(one, other) {
    const both = join(one, other) as Fields;
    const taken = asMap(both.unstarred);
    const stars = Object.entries(asMap(both.stars)).filter(
      ([i, put]) => Number(put) >= (Number(taken[i]) || 0),
    );
    return { ...both, stars: Object.fromEntries(stars) };
  },
  noted: true,
};

/** The word book: the latest review counts. */
export const words: Family = {
  identity: (entry) => (asMap(entry).w ? String(asMap(entry).w) : undefined),
  merge(one, other) {
    const further = ahead(one, other, 'stage', 'due') ?? (join(one, other) as Fields);
    const isUnseen = [one, other].some(({ left, at }) => left && !at);
    return isUnseen ? { ...further, at: larger(one.at, other.at) } : (ahead(one, other, 'at') ?? further);
  },
};

/** English stories: who begins one anew begins a new round. */
export const stories: Family = {
  merge: (one, other) =>
    (!isLeft(one, other) && ahead(one, other, 'round', 'max')) || {
      ...(join(one, other) as Fields),
      a2: answers(one, other, 'a2', 'a2.'),
      a3: answers(one, other, 'a3', 'a3.'),
      sel: answers(one, other, 'sel', 'sel.'),
    },
};

/** Two states of a record as one. What a newer version of the app has written, this one doesn't take apart. */
export function mergeRecord({ merge }: Family, one: unknown, other: unknown): unknown {
  if (isSame(one, other)) return one;
  if (isNewer(one) || isNewer(other)) return ahead(asMap(one), asMap(other), 'v') ?? larger(one, other);
  return isMap(one) && isMap(other) ? merge(one, other) : larger(one, other);
}
