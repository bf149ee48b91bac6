import { asList, asMap } from '../base/shape';

type Fields = Record<string, unknown>;

/**
 * How the records under a synced key are stored, told apart, measured and merged. `keys.ts` says which key has
 * which family; the engine knows no key by name.
 */
export interface Family {
  /** A list of records, or a map of them by identity. */
  form: 'list' | 'map';
  /** What tells one record of a list from the next; nothing for an entry that is no record. */
  identity(entry: unknown): string | undefined;
  /** How far a record has come. */
  progress(entry: unknown): number;
  /** When the learner last worked on it, in ms or in rounds: of two records the later one counts, however far either has come. */
  workedAt?(entry: unknown): number;
  /**
   * Both sides have come equally far: what goes on. Without it the device's record always does, however far the
   * cloud's has come.
   */
  join?(device: Fields, cloud: Fields): unknown;
  /** The same when the device only offers its record: what the cloud's gains by it. */
  gain?(cloud: Fields, device: Fields): unknown;
  /** Device and cloud have changed the record without knowing of each other: what keeps the work of both. */
  reunite?(device: Fields, cloud: Fields): unknown;
  /** Whether a change says that the learner took something back; `fell` says that the record has lost progress. */
  isTakenBack?(fell: boolean, progress: number): boolean;
  /** Nobody can remove such a record: one that the cloud lacks, or any at all, is on offer again. */
  lasting?: 'what the cloud lacks' | 'always';
  /** Records are never changed, only there or not. */
  fixed?: true;
  /** Of two list entries alike the later one counts, and a merge keeps the cloud's order. */
  laterWins?: true;
  newestFirst?: true;
  /** What the learner removes is written down (`removals.ts`): a record that is merely missing was not removed. */
  noted?: true;
  /** Rather let a deleted record return than lose one. */
  precious?: true;
}

const still = () => 0;
const furthest = (entry: unknown) => Number(asMap(entry).max) || 0;
const answers = (over: Fields, under: Fields) => ({
  a2: { ...asMap(under.a2), ...asMap(over.a2) },
  a3: { ...asMap(under.a3), ...asMap(over.a3) },
});

/** Points marked as learnt, by their ids. */
export const done: Family = { form: 'list', identity: String, progress: still, fixed: true, noted: true };

const lectureProgress = (entry: unknown) => (asMap(entry).done === true ? 5 : furthest(entry));

/** How much of a lecture is put right; of two that are alike the later one's. */
const standing = (entry: Fields): string =>
  [lectureProgress(entry), Number(entry.mastery) || 0, String(entry.last ?? '')].join();

/** A lecture's missed tags have their times beside those of its slots. */
export const tagKey = (tag: unknown): string => `#${tag}`;

/** Of two maps of moments the later ones. */
function latestTimes(a: unknown, b: unknown): Record<string, number> {
  const [one, other] = [asMap(a), asMap(b)];
  const keys = Object.keys({ ...one, ...other });
  return Object.fromEntries(
    keys.map((key) => [key, Math.max(Number(one[key]) || 0, Number(other[key]) || 0)]),
  );
}

/** Each question and each missed tag stands as it was left last, wherever that was, also one that was cleared. */
function latestOf(most: Fields, other: Fields): Fields {
  const changed = (entry: Fields, key: string) => Number(asMap(entry.when)[key]) || 0;
  const isOthers = (key: string) => changed(other, key) > changed(most, key);
  const slots = Object.keys({ ...asMap(other.ans), ...asMap(most.ans) });
  const pickedBy = (slot: string) =>
    isOthers(slot) || !(changed(most, slot) || slot in asMap(most.ans)) ? other : most;
  const bySlot = (field: string) => {
    const values = slots.map((slot) => [slot, asMap(pickedBy(slot)[field])[slot]]);
    return Object.fromEntries(values.filter(([, value]) => value !== undefined));
  };
  const tagsOf = (side: Fields) =>
    asList(side.wrong).filter((tag) => isOthers(tagKey(tag)) === (side === other));
  // A paper may find less than the quiz did; of two runs of the quiz the better one stands.
  const isPapers = changed(other, 'paper') > changed(most, 'mastery');
  return {
    ans: bySlot('ans'),
    ...(most.last && other.last ? { last: [most.last, other.last].sort().at(-1) } : {}),
    ...(isPapers ? { mastery: other.mastery } : {}),
    ...(most.tries || other.tries ? { tries: bySlot('tries') } : {}),
    ...(most.wrong || other.wrong ? { wrong: [...tagsOf(most), ...tagsOf(other)] } : {}),
    ...(most.when || other.when ? { when: latestTimes(most.when, other.when) } : {}),
  };
}

export const lectures: Family = {
  form: 'map',
  identity: () => undefined,
  progress: lectureProgress,
  reunite(device, cloud) {
    const [most, other] = standing(cloud) > standing(device) ? [cloud, device] : [device, cloud];
    // Half done on both, also for a second time, it is gone on with where both were.
    return most.ans && other.ans ? { ...most, ...latestOf(most, other) } : most;
  },
  lasting: 'always',
};

/** Question sets, which were paid for. */
export const sets: Family = {
  form: 'list',
  identity(entry) {
    const { id, key, title, name } = asMap(entry);
    return entry === null
      ? undefined
      : String(id || key || title || name || JSON.stringify(entry).slice(0, 160));
  },
  progress: still,
  reunite(device, cloud) {
    const taken = latestTimes(device.unstarred, cloud.unstarred);
    const stars = Object.entries(latestTimes(device.stars, cloud.stars));
    return {
      ...cloud,
      ...device,
      stars: Object.fromEntries(stars.filter(([question, put]) => put >= (taken[question] ?? 0))),
      ...(device.unstarred || cloud.unstarred ? { unstarred: taken } : {}),
    };
  },
  newestFirst: true,
  noted: true,
  precious: true,
};

/** When a record was removed, or, below zero, put there again; of two such moments the same, it stays. */
export const removals: Family = {
  form: 'map',
  identity: () => undefined,
  progress: still,
  workedAt: (moment) => Math.abs(Number(moment) || 0) + (Number(moment) < 0 ? 0.5 : 0),
  precious: true,
};

/** The word book: `stage` counts a word's reviews. */
export const words: Family = {
  form: 'list',
  identity: (entry) => (asMap(entry).w ? String(asMap(entry).w) : undefined),
  progress: (entry) => Number(asMap(entry).stage) || 0,
  workedAt: (entry) => Number(asMap(entry).at) || 0,
  join: (device, cloud) =>
    String(device.due ?? '') > String(cloud.due ?? '') ? device : { ...cloud, ...device },
  isTakenBack: (fell, stage) => fell || stage === 0,
  lasting: 'what the cloud lacks',
  laterWins: true,
};

export const stories: Family = {
  form: 'map',
  identity: () => undefined,
  progress: furthest,
  workedAt: (entry) => Number(asMap(entry).round) || 0,
  join: (device, cloud) => ({ ...cloud, ...device, ...answers(device, cloud) }),
  gain: (cloud, device) => ({ ...cloud, ...answers(cloud, device) }),
  // An open story never falls behind what came in meanwhile: it was begun anew.
  isTakenBack: (fell) => fell,
};
