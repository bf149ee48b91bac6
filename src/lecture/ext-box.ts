import { words } from '../catalogue/markup';
import type { ExtItem, FullLecture } from './types';

/** "另一条路": results that spare work on the example. */
export function extHtml(record: FullLecture | undefined): string {
  if (!record?.ext) return '';
  const { save, items = [], note } = record.ext;
  const names = items.map(({ name }) => `〈${words(name)}〉`).join(' + ');
  return `<details class="more"><summary><b>另一条路：${names}</b>${save ? `<small>${words(save)}</small>` : ''}</summary>
    ${items.map(item).join('')}${note ? `<p class="note">${words(note)}</p>` : ''}</details>`;
}

const item = ({ kind = '结论', name, stmt, cond, save, apply }: ExtItem) =>
  `<div class="ext-i"><p class="ext-n"><span class="tag">${kind}</span><b>${words(name)}</b></p><div>${words(stmt)}</div>
    ${cond ? `<p class="note">条件：${words(cond)}</p>` : ''}${save ? `<p class="note">省掉：${words(save)}</p>` : ''}
    ${apply ? `<details class="more"><summary>▸ 看它怎么套到这道题</summary><div>${words(apply)}</div></details>` : ''}</div>`;
