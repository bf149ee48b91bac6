import { readMap, readText, write, writeJson } from '../base/storage';
import type { GuideModule } from './types';

const SEEN_KEY = 'jv_guide_seen_v1';
const AUTO_KEY = 'jv_guide_auto_v1';

/** The version of each tour that was seen. */
export const seen = (): Record<string, number> => readMap<number>(SEEN_KEY);

export const isSeen = ({ id, ver = 1 }: GuideModule): boolean => Number(seen()[id] ?? 0) >= ver;

export function markSeen(id: string, ver = 1): void {
  writeJson(SEEN_KEY, { ...seen(), [id]: ver });
}

export function unsee(id: string): void {
  const { [id]: _, ...others } = seen();
  writeJson(SEEN_KEY, others);
}

/** Whether tours start by themselves. */
export const autoOn = (): boolean => readText(AUTO_KEY) !== '0';
export const setAuto = (on: boolean): void => void write(AUTO_KEY, on ? '1' : '0');
