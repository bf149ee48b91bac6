import { own } from '../base/shape';
import { readText, write } from '../base/storage';
import type { Band, Length } from './types';

/** The two settings of English reading: vocabulary band and story length. */
export const BAND_ORDER: readonly Band[] = ['gen', 'cet4', 'cet6'];
export const EN_BANDS: Record<Band, string> = { gen: '通用', cet4: '四级', cet6: '六级' };
export const LEN_ORDER: readonly Length[] = ['short', 'mid', 'long'];
export const EN_LEN: Record<Length, string> = { short: '短', mid: '中', long: '长' };

/** The words that a story of each length should have, as readers see it. */
export const LEN_RANGE: Record<Length, string> = { short: '60–90 词', mid: '90–125 词', long: '130–170 词' };
/** The level of a story that names none. */
export const EN_AI_BAND_LEVEL: Record<Band, string> = { gen: 'A2', cet4: 'B1', cet6: 'B2–C1' };

const BAND_KEY = 'jv_en_band';
const LEN_KEY = 'jv_en_len';

export const isBand = (value: unknown): value is Band => own(EN_BANDS, String(value)) !== undefined;
export const isLength = (value: unknown): value is Length => own(EN_LEN, String(value)) !== undefined;

export function curBand(): Band {
  const band = readText(BAND_KEY);
  return isBand(band) ? band : 'gen';
}

export function curLen(): Length {
  const length = readText(LEN_KEY);
  return isLength(length) ? length : 'mid';
}

export const storeBand = (band: Band): boolean => write(BAND_KEY, band);
export const storeLen = (length: Length): boolean => write(LEN_KEY, length);

export const bandName = (): string => EN_BANDS[curBand()];
export const lenName = (): string => EN_LEN[curLen()];
export const tierLabel = (): string => `${bandName()} · ${lenName()}篇`;
