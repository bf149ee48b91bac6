import { readList, writeJson } from '../base/storage';
import { openBook } from '../catalogue/shelf';
import { bandName, curBand, EN_BANDS, lenName } from '../english/settings';
import { dueByBand, getWords } from '../english/words';
import { getStage } from '../shell/stage';
import { ICO_EN, ICO_FIND, ICO_LIFE, ICO_MATH, ICO_MORE } from './icons';

/** One entry of the home page. */
export interface HomeModule {
  id: string;
  t: string;
  sub: string;
  ico: string;
  /** The hash that it opens. */
  to?: string;
  off?: true;
  /** Added by the user. */
  custom?: true;
}

interface StoredModule {
  id: string;
  name: string;
}

const MOD_KEY = 'jv_home_mods';
const HID_KEY = 'jv_home_hidden';

/** Entries of another shape, from a damaged store, are passed over. */
export const getMods = (): StoredModule[] =>
  readList<StoredModule>(MOD_KEY).filter(
    (mod) => typeof mod?.id === 'string' && typeof mod.name === 'string',
  );
export const setMods = (list: StoredModule[]): boolean => writeJson(MOD_KEY, list);
export const getHidden = (): string[] => readList<string>(HID_KEY);
export const setHidden = (list: string[]): boolean => writeJson(HID_KEY, list);

function mathSub(): string {
  const stage = getStage();
  if (stage === '初中') return '初中 · 甲种本 · 代数 16 章 / 几何 8 章';
  if (stage !== '大学') return `${stage}数学`;
  const { name, chapter } = openBook();
  return `大学 · ${name} · ${/^第\s*\d+\s*章/.exec(chapter)?.[0] ?? chapter}`;
}

function enSub(): string {
  const due = dueByBand();
  // Words of the band that the line begins with need no name.
  const isOwn = due.every(({ band }) => band === curBand());
  const counts = due.map(({ band, words }) => `${words.length} 个${isOwn ? '' : EN_BANDS[band]}词`);
  const words = due.length ? `今天有 ${counts.join('、')}要复习` : `词库 ${getWords().length} 个词`;
  return `${bandName()} · ${lenName()}篇 · ${words}`;
}

/** The whole list, hidden entries included. */
export function modList(): HomeModule[] {
  const own = getMods().map(
    ({ id, name }): HomeModule => ({
      id,
      t: name,
      sub: '示例 · 内容待添加',
      ico: ICO_MORE,
      // Half of an emoji, as a cut text leaves it, has no percent code.
      to: `#/soon/${encodeURIComponent(name.replace(/\p{Surrogate}/gu, '\uFFFD'))}`,
      custom: true,
    }),
  );
  return [
    { id: 'math', t: '数学学习', sub: mathSub(), ico: ICO_MATH, to: '#/chapter' },
    { id: 'find', t: '查找', sub: '知识点 · 招名 · 例号，一框搜', ico: ICO_FIND, to: '#/find' },
    { id: 'en', t: '英语学习', sub: enSub(), ico: ICO_EN, to: '#/en' },
    { id: 'life', t: '生活', sub: '即将上线', ico: ICO_LIFE, off: true },
    ...own,
  ];
}
