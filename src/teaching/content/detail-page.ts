import { authCopyText } from '../../account/clipboard';
import { act } from '../../shell/act';
import { redirect } from '../../shell/backstack';
import { button, pageHead, STAR } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { plain } from '../markup';
import type { TeachEntry, TeachSection } from '../types';
import { CAT_NAME, catName, entryOf, entryText } from './entries';
import { tchIsFav } from './favourites';

export function renderDetail(cat = '', id = ''): void {
  const entry = entryOf(cat, id);
  if (!entry) {
    redirect('#/teach');
    return;
  }
  const isFav = tchIsFav(cat, id);
  const back = cat === 'cross' ? '#/cross' : `#/list/${cat}`;
  paint(
    'p-detail',
    `${pageHead(catName(cat) || CAT_NAME.cross!, act('backTo', back))}
    <div class="name"><h2>${plain(entry.name)}</h2><p class="note">${plain(entry.tag)}</p></div>
    <p class="card tinted">${plain(entry.brief)}</p>
    <div class="pair">${button(isFav ? `${STAR} 已收藏` : '☆ 收藏', act('tchFavToggle', cat, id), isFav ? 'ghost kept' : 'ghost')}
      ${button('复制文字', act('tchCopy', cat, id), 'ghost')}</div>
    ${cat === 'design' ? button('✦ 用这个课型 AI 生成一份（选章 / 小节）', act('openDesignGen', id)) : ''}
    ${entry.sections.map(sectionCard).join('')}${lastButton(cat, entry)}`,
  );
}

const sectionCard = ({ h, p, list }: TeachSection) =>
  `<section class="card"><h3>${h}</h3>${p ? `<p>${plain(p)}</p>` : ''}${list ? `<ul>${list.map(item).join('')}</ul>` : ''}</section>`;

/** Stages are found by their name and length: "举例 · 8 分钟：…". */
function item(text: string): string {
  const [, stage, rest] = /^([^：]+ · [^：]+)(.*)$/s.exec(text) ?? [];
  return `<li>${stage ? `<b>${plain(stage)}</b>${plain(rest!)}` : plain(text)}</li>`;
}

function lastButton(cat: string, { open }: TeachEntry): string {
  if (cat !== 'model') return button('返回模型库', act('goHash', '#/teach'), 'ghost');
  return open === 'soon'
    ? button('还没做好', act('goHash', '#/soon'), 'ghost')
    : button('打开模型', act('goHash', `#/${open}`));
}

export function tchCopy(cat: string, id: string): void {
  const entry = entryOf(cat, id);
  if (entry) void authCopyText(entryText(entry));
}
