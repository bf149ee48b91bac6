import { own } from '../base/shape';
import { tabChoice } from '../base/tab-choice';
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

const band = tabChoice('jv_en_band');
const length = tabChoice('jv_en_len');

export const isBand = (value: unknown): value is Band => own(EN_BANDS, String(value)) !== undefined;
export const isLength = (value: unknown): value is Length => own(EN_LEN, String(value)) !== undefined;

export function curBand(): Band {
  const chosen = band.read();
  return isBand(chosen) ? chosen : 'gen';
}

export function curLen(): Length {
  const chosen = length.read();
  return isLength(chosen) ? chosen : 'mid';
}

export const storeBand = (chosen: Band): boolean => band.store(chosen);
export const storeLen = (chosen: Length): boolean => length.store(chosen);

export const bandName = (): string => EN_BANDS[curBand()];
export const lenName = (): string => EN_LEN[curLen()];
export const tierLabel = (): string => `${bandName()} · ${lenName()}篇`;
