import { WORDS } from '../account/keys';
import { todayStr } from '../base/dates';
import { readList, readText } from '../base/storage';

/** The two settings of English reading and the word book of the current band. */
const EN_BANDS: Record<string, string> = { gen: '通用', cet4: '四级', cet6: '六级' };
const EN_LEN: Record<string, string> = { short: '短', mid: '中', long: '长' };

interface WordEntry {
  w: string;
  pos: string;
  cn: string;
  col: string;
  story: string;
  /** Review round, 0 to 5. */
  stage: number;
  /** Next review, as YYYY-MM-DD. */
  due: string;
}

const stored = (key: string, names: Record<string, string>, fallback: string) => {
  const id = readText(key);
  return id !== null && Object.hasOwn(names, id) ? id : fallback;
};

const curBand = (): string => stored('jv_en_band', EN_BANDS, 'gen');
const curLen = (): string => stored('jv_en_len', EN_LEN, 'mid');
export const bandName = (): string => EN_BANDS[curBand()]!;
export const lenName = (): string => EN_LEN[curLen()]!;

export const getWords = (): WordEntry[] => readList<WordEntry>(WORDS + curBand());
export const dueWords = (): WordEntry[] => getWords().filter((word) => word?.due <= todayStr());
