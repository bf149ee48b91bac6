import type { Band, Length } from '../../../../src/english/types';

/** How many of each class: nouns, verbs, adjectives, adverbs. */
export type Classes = readonly [n: number, v: number, adj: number, adv: number];

/** What a story must come to. */
export interface StoryPlan {
  id: string;
  band: Band;
  len: Length;
  level: string;
  paras: number;
  /** Least and most words, as the app counts them. */
  count: readonly [least: number, most: number];
  words: Classes;
  questions: number;
  items: Classes;
  gems: number;
}

type Row = [
  id: string,
  band: Band,
  len: Length,
  level: string,
  paras: number,
  count: StoryPlan['count'],
  words: Classes,
  questions: number,
  items: Classes,
  gems: number,
];

/** In the order of the app's lists. */
const ROWS: Row[] = [
  ['g-key', 'gen', 'short', 'A2', 3, [67, 67], [2, 1, 2, 1], 3, [1, 3, 1, 0], 3],
  ['g2-lunchbox', 'gen', 'short', 'A2', 3, [60, 65], [3, 1, 2, 1], 3, [2, 2, 0, 1], 3],
  ['g2-kite', 'gen', 'short', 'A2', 3, [60, 65], [3, 1, 2, 1], 3, [3, 1, 0, 1], 3],
  ['g2-slowbus', 'gen', 'short', 'A2', 3, [60, 65], [3, 1, 2, 1], 3, [0, 3, 2, 0], 3],
  ['g2-plant', 'gen', 'short', 'A2', 3, [60, 65], [2, 1, 2, 1], 3, [3, 1, 0, 1], 3],
  ['g2-neighbor', 'gen', 'short', 'A2', 3, [60, 65], [2, 1, 2, 1], 3, [2, 2, 1, 0], 3],
  ['family', 'gen', 'mid', 'A2', 3, [90, 103], [3, 1, 2, 1], 3, [2, 2, 1, 0], 3],
  ['pet', 'gen', 'mid', 'A2', 4, [90, 103], [3, 1, 3, 0], 3, [2, 0, 2, 1], 3],
  ['daily', 'gen', 'mid', 'A2', 4, [90, 103], [3, 1, 2, 1], 3, [2, 2, 0, 1], 3],
  ['g2-rainwalk', 'gen', 'mid', 'A2', 4, [90, 108], [3, 1, 2, 1], 3, [1, 2, 1, 1], 3],
  ['g2-corner', 'gen', 'mid', 'A2', 4, [90, 108], [3, 1, 3, 1], 3, [1, 3, 0, 1], 3],
  ['g2-cooking', 'gen', 'mid', 'A2', 4, [90, 108], [3, 1, 3, 0], 3, [1, 3, 0, 1], 3],
  ['g2-librarycard', 'gen', 'mid', 'A2', 4, [83, 83], [3, 1, 2, 1], 3, [1, 2, 2, 0], 3],
  ['g2-dogbean', 'gen', 'mid', 'A2', 4, [90, 108], [3, 1, 3, 1], 3, [3, 1, 1, 0], 3],
  ['g-market', 'gen', 'long', 'A2', 4, [138, 138], [4, 1, 3, 1], 3, [2, 2, 1, 0], 4],
  ['g2-garden', 'gen', 'long', 'A2', 5, [128, 128], [3, 1, 2, 1], 3, [2, 2, 1, 0], 3],
  ['g2-seatrip', 'gen', 'long', 'A2', 5, [130, 146], [2, 1, 2, 1], 3, [2, 2, 0, 1], 3],
  ['g2-lostphone', 'gen', 'long', 'A2', 5, [130, 146], [3, 1, 3, 0], 3, [0, 1, 3, 1], 3],
  ['g2-recipe', 'gen', 'long', 'A2', 5, [130, 146], [3, 1, 2, 0], 3, [1, 3, 1, 0], 3],
  ['g2-newboy', 'gen', 'long', 'A2', 5, [130, 146], [3, 1, 3, 1], 3, [2, 1, 2, 0], 3],
  ['c4-umbrella', 'cet4', 'short', 'B2', 4, [76, 76], [4, 1, 3, 1], 3, [2, 1, 2, 1], 3],
  ['c4-lateemail', 'cet4', 'short', 'B1', 3, [60, 68], [3, 1, 2, 1], 3, [1, 3, 1, 0], 3],
  ['c4-kindness', 'cet4', 'short', 'B1', 3, [60, 68], [3, 1, 2, 1], 3, [3, 2, 0, 0], 3],
  ['c4-printer', 'cet4', 'short', 'B1', 3, [60, 68], [3, 1, 2, 1], 3, [1, 2, 2, 0], 3],
  ['c4-ticket', 'cet4', 'short', 'B1', 3, [60, 68], [3, 1, 2, 1], 3, [3, 1, 0, 1], 3],
  ['c4-quietgym', 'cet4', 'short', 'B1', 3, [56, 56], [3, 1, 2, 1], 3, [2, 1, 2, 0], 3],
  ['c4-cafe', 'cet4', 'mid', 'B2', 3, [91, 91], [5, 2, 4, 1], 3, [3, 3, 0, 0], 4],
  ['c4-sayno', 'cet4', 'mid', 'B1', 4, [96, 108], [3, 1, 2, 1], 3, [2, 2, 1, 0], 3],
  ['c4-groupproject', 'cet4', 'mid', 'B1', 4, [96, 108], [3, 1, 2, 1], 3, [1, 1, 3, 0], 3],
  ['c4-movingout', 'cet4', 'mid', 'B1', 4, [96, 108], [2, 1, 2, 1], 3, [1, 3, 1, 0], 3],
  ['c4-nightbus', 'cet4', 'mid', 'B1', 4, [96, 108], [2, 1, 2, 1], 3, [3, 1, 1, 0], 3],
  ['c4-secondchance', 'cet4', 'mid', 'B1', 4, [96, 108], [3, 1, 2, 1], 3, [1, 1, 3, 0], 3],
  ['c4-nurse', 'cet4', 'long', 'B2', 5, [127, 127], [6, 2, 5, 2], 3, [2, 3, 1, 0], 4],
  ['c4-volunteer', 'cet4', 'long', 'B1', 5, [142, 148], [3, 1, 2, 1], 4, [1, 1, 3, 0], 3],
  ['c4-paperorscreen', 'cet4', 'long', 'B1', 5, [142, 148], [3, 1, 3, 1], 5, [2, 2, 0, 1], 3],
  ['c4-marathon', 'cet4', 'long', 'B1', 5, [142, 148], [2, 1, 2, 1], 4, [1, 0, 3, 1], 3],
  ['c4-letter', 'cet4', 'long', 'B1', 5, [142, 148], [2, 1, 2, 1], 4, [0, 3, 1, 1], 3],
  ['c4-fastfashion', 'cet4', 'long', 'B1', 5, [142, 148], [3, 1, 2, 1], 4, [1, 1, 3, 0], 3],
  ['c6-meeting', 'cet6', 'short', 'C1', 4, [67, 67], [4, 1, 3, 1], 3, [3, 1, 2, 0], 3],
  ['c6-chair', 'cet6', 'short', 'B2', 3, [64, 75], [2, 1, 2, 1], 3, [0, 3, 1, 1], 3],
  ['c6-seconddraft', 'cet6', 'short', 'B2', 3, [64, 75], [3, 1, 2, 1], 3, [3, 1, 1, 0], 3],
  ['c6-timing', 'cet6', 'short', 'B2', 3, [64, 75], [3, 1, 2, 1], 3, [1, 3, 1, 0], 3],
  ['c6-economist', 'cet6', 'short', 'B2', 3, [64, 75], [2, 1, 2, 1], 3, [3, 1, 1, 0], 3],
  ['c6-silentvolunteer', 'cet6', 'short', 'B2', 3, [64, 75], [2, 1, 2, 1], 3, [1, 1, 3, 0], 3],
  ['c6-book', 'cet6', 'mid', 'C1', 3, [97, 97], [6, 2, 5, 2], 3, [3, 1, 2, 0], 3],
  ['c6-algorithm', 'cet6', 'mid', 'B2', 5, [104, 111], [3, 1, 2, 1], 5, [2, 2, 1, 0], 3],
  ['c6-trust', 'cet6', 'mid', 'B2', 5, [104, 111], [2, 1, 2, 1], 4, [1, 3, 1, 0], 3],
  ['c6-guard', 'cet6', 'mid', 'B2', 5, [104, 111], [2, 1, 2, 1], 4, [2, 2, 1, 0], 3],
  ['c6-longway', 'cet6', 'mid', 'B2', 5, [104, 111], [3, 1, 2, 0], 4, [0, 3, 2, 0], 3],
  ['c6-interviewq', 'cet6', 'mid', 'B2', 5, [104, 111], [3, 1, 2, 1], 5, [3, 1, 0, 1], 3],
  ['c6-convenience', 'cet6', 'long', 'C1', 4, [153, 153], [6, 2, 5, 2], 3, [3, 0, 3, 0], 4],
  ['c6-headlines', 'cet6', 'long', 'C1', 5, [142, 150], [2, 1, 2, 1], 5, [2, 2, 1, 0], 3],
  ['c6-silence', 'cet6', 'long', 'C1', 5, [142, 150], [3, 1, 2, 1], 5, [2, 2, 0, 1], 3],
  ['c6-memory', 'cet6', 'long', 'C1', 6, [142, 150], [2, 1, 2, 1], 5, [3, 1, 1, 0], 3],
  ['c6-speednews', 'cet6', 'long', 'C1', 5, [142, 150], [3, 1, 2, 1], 5, [1, 2, 1, 1], 3],
  ['c6-room', 'cet6', 'long', 'C1', 5, [142, 150], [2, 1, 2, 1], 5, [2, 1, 2, 0], 3],
];

export const STORY_PLAN: StoryPlan[] = ROWS.map(
  ([id, band, len, level, paras, count, words, questions, items, gems]) => ({
    id,
    band,
    len,
    level,
    paras,
    count,
    words,
    questions,
    items,
    gems,
  }),
);
