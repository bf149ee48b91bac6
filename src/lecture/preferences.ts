import { readText, write } from '../base/storage';

/** Two settings of the device that hold for every lecture: how deep definitions go, how hard the quiz is. */

type Tier = 'l1' | 'l2' | 'l3';
export type Level = 1 | 2 | 3;

const UNI_TIER_KEY = 'jv_uni_tier';
const UNI_LV_KEY = 'jv_uni_lv';

export const UNI_TIERS: readonly { k: Tier; n: string; s: string }[] = [
  { k: 'l1', n: 'L1 直觉', s: '白话+比喻' },
  { k: 'l2', n: 'L2 严密', s: '定义原文' },
  { k: 'l3', n: 'L3 实战', s: '考试陷阱' },
];

export const UNI_LVS: readonly { k: Level; n: string }[] = [
  { k: 1, n: '基础' },
  { k: 2, n: '标准' },
  { k: 3, n: '挑战' },
];

const stored = <T>(key: string, values: readonly { k: T }[], otherwise: T): T =>
  values.find(({ k }) => String(k) === readText(key))?.k ?? otherwise;

export const preferences = {
  uniTier: stored(UNI_TIER_KEY, UNI_TIERS, 'l1'),
  uniLv: stored(UNI_LV_KEY, UNI_LVS, 2),
};

export function setTier(tier: Tier): void {
  preferences.uniTier = tier;
  write(UNI_TIER_KEY, tier);
}

/** The levels share their questions, and so the answers. */
export function setUniLv(level: Level): void {
  preferences.uniLv = level;
  write(UNI_LV_KEY, String(level));
}
