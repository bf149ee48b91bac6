import { METH } from '../../../generated/methods';
import { ranked } from '../../base/searched';
import { esc } from '../../base/text';
import { words } from '../../catalogue/markup';
import { act, THIS, VALUE } from '../../shell/act';
import { cameBy } from '../../shell/backstack';
import { ARROW, foldLabel, pageHead } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { linkedText, type MethodRow, methodRows } from './search';
import { METHOD_CATEGORIES, type MethodCard } from './types';

type Category = MethodCard['cat'];

/** What is open and searched for; who comes back from a card finds it as it was. */
let list = { byHand: new Set<Category>(), bySearch: new Set<Category>(), query: '' };

export function renderMethList(): void {
  if (cameBy() === 'new') {
    list = { byHand: new Set(), bySearch: new Set(), query: '' };
  }
  draw();
}

function draw(): void {
  const found = rowsFor(list.query);
  paint(
    'p-meth',
    `${pageHead('解题方法卡', act('jvBack', '#/chapter'))}
    <div class="hub"><section class="card"><p class="lab">解题方法卡 · 共 ${Object.keys(METH).length} 张 · ${METHOD_CATEGORIES.length} 类</p>
      <p>每张卡只讲一件事：<b>看到什么信号想到它、关键一步怎么走、哪儿容易错</b>。点分类标题可展开 / 收起；精讲里挂了方法的小题，题干下面会多一个「✦ 给个思路」，点一下就能翻到对应卡片。</p>
      <input id="mthFind" type="search" class="qz-in" value="${esc(list.query)}" placeholder="搜方法名 / 关键词…" aria-label="搜方法"
        autocomplete="off" oninput="${act('mthFilter', VALUE)}"></section>
    <div>${METHOD_CATEGORIES.map((category) => block(found, category)).join('') || '<p class="card">没有搜到。换个词试试，比如题目里的关键词。</p>'}</div></div>`,
  );
}

/** All of them without words. */
const rowsFor = (query: string) =>
  query ? ranked(query, methodRows()).map(({ entry }) => entry) : methodRows();

const within = (rows: readonly MethodRow[], category: Category) =>
  rows.filter(({ card }) => card.cat === category);

function block(found: readonly MethodRow[], category: Category): string {
  const rows = within(found, category);
  if (!rows.length) return '';
  const all = within(methodRows(), category).length;
  const some = rows.length < all ? `，找到 ${rows.length} 张` : '';
  const isOpen = list.byHand.has(category) || list.bySearch.has(category);
  return `<section class="card rows" id="mth-${METHOD_CATEGORIES.indexOf(category)}">
    <button type="button" class="row mth-ch" aria-expanded="${isOpen}" onclick="${act('mthCat', THIS)}"
      ><b class="txt">${category} · ${all} 张${some}</b><span class="mut">${foldLabel(isOpen)}</span></button>
    ${isOpen ? rows.map(rowHtml).join('') : ''}</section>`;
}

export const levelBadge = (level: MethodCard['lv']): string =>
  `<span class="tag${level === '进阶' ? ' gold' : ''}">${level}</span>`;

const rowHtml = ({ id, card: { n, lv, sub }, linked }: MethodRow) =>
  `<button type="button" class="row" onclick="${act('goHash', `#/meth/${id}`)}"
    ><span class="txt"><b>${words(n)} ${levelBadge(lv)}</b><small>${words(sub)}${linkedText(linked)}</small></span>${ARROW}</button>`;

/** Opens or closes the category of this header. */
export function mthCat({ parentElement }: Element): void {
  const category = METHOD_CATEGORIES[Number(parentElement!.id.replace('mth-', ''))]!;
  const { byHand, bySearch } = list;
  const wasOpen = [byHand.delete(category), bySearch.delete(category)].includes(true);
  if (!wasOpen) byHand.add(category);
  draw();
}

/** Opens what a search has found; without one, only what was opened by hand stays open. */
export function mthFilter(text: string): void {
  list.query = text.trim();
  list.bySearch = new Set(list.query ? rowsFor(list.query).map(({ card }) => card.cat) : []);
  draw();
}
