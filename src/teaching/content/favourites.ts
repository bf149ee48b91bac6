import { readList, writeJson } from '../../base/storage';
import { act } from '../../shell/act';
import { rowEntry, STAR } from '../../shell/markup';
import { redraw } from '../../shell/redraw';
import { goTo } from '../../shell/router';
import { authToast } from '../../shell/toast';
import { plain } from '../markup';
import { catName, entryOf } from './entries';

const TCH_FAV = 'jv_teach_fav_v1';
const keyOf = (cat: string, id: string) => `${cat}:${id}`;

/** Category and id, joined by ":", oldest first. */
const tchFavs = (): string[] => readList(TCH_FAV).map(String);
export const tchIsFav = (cat: string, id: string): boolean => tchFavs().includes(keyOf(cat, id));

export function tchFavToggle(cat: string, id: string): void {
  const [key, list] = [keyOf(cat, id), tchFavs()];
  const wasIn = list.includes(key);
  // What the device refused was reported by its storage.
  if (!writeJson(TCH_FAV, wasIn ? list.filter((other) => other !== key) : [...list, key])) return;
  authToast(wasIn ? '已取消收藏' : '已收藏');
  if (cat === 'model') void goTo('#/list/model');
  else redraw('current');
}

/** The card that ends the teaching home; empty without favourites. */
export function tchFavCard(): string {
  const keys = tchFavs();
  const rows = keys.flatMap((key) => {
    const [cat = '', ...rest] = key.split(':');
    const id = rest.join(':');
    const entry = entryOf(cat, id);
    if (!entry) return [];
    const line = `${catName(cat)} · ${plain(entry.tag)}`;
    return rowEntry(plain(entry.name), line, act('goHash', `#/detail/${cat}/${id}`));
  });
  return rows.length
    ? `<section class="card"><h2>${STAR} 我的收藏 · ${keys.length}</h2>${rows.join('')}</section>`
    : '';
}
