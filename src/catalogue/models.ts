import { CHAPTERS } from '../../generated/catalogue';
import { settings } from '../base/settings';

/** The whiteboard page of a chapter. */
export interface ChapterModel {
  /** Topic and what the page shows, joined by " · ". */
  n: string;
  /** Where a deployment keeps its own copy; empty for the page that comes with the app. */
  u: string;
  f: string;
}

/** By book and chapter name: "alg1:三角函数". */
export const CZ_MODEL: Record<string, ChapterModel> = Object.assign(
  Object.create(null),
  Object.fromEntries(
    Object.entries(CHAPTERS).map(([key, { page, shows }]) => [
      key,
      { n: shows, u: settings.MODEL_URLS[key] ?? '', f: `models/${page}.html` },
    ]),
  ),
);

const UNIVERSITY = /^(dx|ana2?$|alg$)/;
const SENIOR = /^(gz|(alg\d|geo|plg|wj|spc|prob)$)/;

/** The stage of a chapter key, from its book. */
export function modelStageOf(key: string): '初中' | '高中' | '大学' {
  const book = key.split(':')[0]!;
  if (UNIVERSITY.test(book)) return '大学';
  return SENIOR.test(book) ? '高中' : '初中';
}
