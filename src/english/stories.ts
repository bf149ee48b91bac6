import { EN_ALL } from '../../generated/stories';
import { asList, asMaps, asText } from '../base/shape';
import { readList, writeJson } from '../base/storage';
import { library } from './library';
import { curBand, curLen, LEN_ORDER } from './settings';
import { storyParts } from './story-parts';
import type { Story } from './types';

const EN_AI_KEY = 'qj:en:ai:v1';

/** One that was paid for, and that a full device has refused: it can be read all the same, and is stored with the next. */
let unfiled: Story | undefined;
export function forgetUnfiled(): void {
  unfiled = undefined;
}
const withUnfiled = <T>(stories: T[]) => (unfiled ? [unfiled, ...stories] : stories);

/** The learner's own AI stories, newest first. What a damaged store holds besides is passed over. */
export const enAiAll = (): Story[] =>
  asMaps(withUnfiled(readList(EN_AI_KEY))).flatMap((record) => {
    const parts = storyParts(record);
    const paras = asList(record.paras).map(asText).filter(Boolean);
    return parts ? [{ ...(record as unknown as Story), paras, ...parts }] : [];
  });

const KEPT = 12;
/** Adds a story; the others stay as they were written. */
export function enAiAdd(story: Story): boolean {
  const isSaved = writeJson(EN_AI_KEY, [story, ...withUnfiled(readList(EN_AI_KEY))].slice(0, KEPT));
  unfiled = isSaved ? undefined : story;
  return isSaved;
}

/**
 * The stories of a band: own ones and built-in ones of every length, between them those of the
 * public library that have the current length.
 */
export function curStories(band = curBand()): Story[] {
  const len = curLen();
  return [
    ...enAiAll().filter((story) => story.band === band),
    ...(library.EN_PUB ?? []).filter((story) => story.band === band && story.len === len),
    ...(EN_ALL[band] ?? []),
  ];
}

/** The stories to choose from. */
export const tierStories = (): Story[] => curStories().filter(({ len }) => len === curLen());

export const storyOf = (id: string | null): Story | undefined =>
  curStories().find((story) => story.id === id);

/** Of these, the first one of the next length that has any; last comes the current length itself. */
export function nextStory(stories = curStories()): Story | undefined {
  const at = LEN_ORDER.indexOf(curLen());
  const lengths = [...LEN_ORDER.slice(at + 1), ...LEN_ORDER.slice(0, at + 1)];
  return lengths.flatMap((next) => stories.find(({ len }) => len === next) ?? [])[0];
}
