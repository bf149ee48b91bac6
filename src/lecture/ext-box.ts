import { words } from '../catalogue/markup';
import { foldSign } from '../shell/markup';
import { isHiddenLine, isOtherRoad } from './hidden-line';
import { paragraphs } from './markup';
import type { ExtItem, FullLecture } from './types';

/** "另一条路": results that spare work on the example. */
export function extHtml(record: FullLecture | undefined): string {
  if (!record?.ext) return '';
  const { save, items = [], note } = record.ext;
  const names = items.map(({ name }) => `〈${words(name)}〉`).join(' + ');
  return `<details class="more"><summary><b>另一条路：${names}</b>${save ? `<small class="note">${words(save)}</small>` : ''}</summary>
    ${items.map(item).join('')}${note ? `<p class="note">${words(note)}</p>` : ''}</details>`;
}

function item(ext: ExtItem): string {
  const { kind = '结论', name, stmt, cond, save, apply, src = '', book } = ext;
  const helps = isOtherRoad(ext);
  const keep = helps ? '记一句' : '这道题用不上，记一句';
  const gain = isHiddenLine(ext) ? keep : '省掉';
  const fold = helps ? '看它怎么套到这道题' : '看它从哪里来';
  const source = book
    ? `<details class="more"><summary>课本出处 · ${words(src)}（点击展开原文要点与详解）</summary>${paragraphs(book)}</details>`
    : '';
  return `<div class="ext-i"><p class="ext-n"><span class="tag">${kind}</span><b>${words(name)}</b></p><div>${words(stmt)}</div>
    ${cond ? `<p class="note">条件：${words(cond)}</p>` : ''}${save ? `<p class="note">${gain}：${words(save)}</p>` : ''}
    ${apply ? `<details class="more"><summary>${fold}${foldSign()}</summary>${paragraphs(apply)}${source}</details>` : ''}</div>`;
}
