import { aiClosed } from '../../account/ai/gate';
import { dayLabel } from '../../base/dates';
import { esc } from '../../base/text';
import { qzT } from '../../quiz/question-text';
import { act } from '../../shell/act';
import { STAR } from '../../shell/markup';
import { foldHead, rowWith, sideButton } from '../markup';
import { dgLib, ROOM } from './library';
import { dgModelOf } from './prompt';
import { library } from './state';
import type { SavedDesign } from './types';

const TITLE = `${STAR} 我的教学设计`;

/** The lessons that were kept, by their type; the type of the newest comes first. */
export function dgLibCard(): string {
  const saved = dgLib();
  if (!saved.length)
    return `<section class="card" id="dgLibCard"><h2>${TITLE}</h2><p class="note">还没有收藏${aiClosed('design') ? '' : ' · 点上方「AI 生成教学设计」，在结果页点「☆ 收藏」，生成的教学设计就会按课型存在这里'}。别的设备上收藏的，留在那台设备上。</p></section>`;
  const head = foldHead(
    TITLE,
    `已收藏 ${saved.length} 份 · ${saved.length < ROOM ? '按课型分类' : '满了，再收藏会挤掉最早的一份'}`,
    library.DG_LIB_OPEN,
    act('dgLibToggle'),
  );
  const groups = new Map<string, SavedDesign[]>();
  for (const design of saved) groups.set(design.model, [...(groups.get(design.model) ?? []), design]);
  const body = [...groups].map(
    ([model, designs]) =>
      `<h3>${esc(dgModelOf(model)?.name ?? model)} · ${designs.length} 份</h3>${designs.map(row).join('')}`,
  );
  return `<section class="card" id="dgLibCard">${head}${library.DG_LIB_OPEN ? body.join('') : ''}</section>`;
}

function row({ id, at, meta, data }: SavedDesign): string {
  const title = data.title || '未命名';
  const line = [meta.scope, at ? dayLabel(new Date(at)) : ''].filter(Boolean).join(' · ');
  const remove = sideButton('删除', act('dgLibDel', id), `删除 ${esc(title)}`, 'warn');
  return rowWith(qzT(title), esc(line), act('openDesignSaved', id), remove);
}
