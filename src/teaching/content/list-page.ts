import { aiClosed, isWithoutAi } from '../../account/ai/gate';
import { act } from '../../shell/act';
import { redirect } from '../../shell/backstack';
import { ARROW, entry, ONWARD, pageHead, titled } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { getStage } from '../../shell/stage';
import { dgLibCard } from '../design/library-card';
import { plain } from '../markup';
import type { TeachEntry } from '../types';
import { CAT_NAME, catName, crossOf, entriesOf } from './entries';
import { tchIsFav } from './favourites';

const rows = (cat: string, entries: readonly TeachEntry[]) =>
  `<div class="card rows twin">${entries
    .map(({ id, name, tag }, i) => {
      const star = tchIsFav(cat, id) ? '<span class="star" role="img" aria-label="已收藏">★</span>' : '';
      return `<button type="button" class="row" onclick="${act('goHash', `#/detail/${cat}/${id}`)}"><span class="no">${i + 1}</span>
        ${titled(plain(name), plain(tag))}${star}${ARROW}</button>`;
    })
    .join('')}</div>`;

export function renderList(cat = ''): void {
  if (!catName(cat)) {
    redirect('#/teach');
    return;
  }
  const designs = cat === 'design' ? generator() + dgLibCard() : '';
  paint(
    'p-list',
    `${pageHead(catName(cat), act('backTo', '#/teach'))}${designs}${rows(cat, entriesOf(cat))}`,
  );
}

const generator = () =>
  entry(
    '✦ AI 生成教学设计',
    (isWithoutAi('design') && aiClosed('design')) || '选课型 → 选章 / 小节 → 按模型结构生成一份',
    act('openDesignGen'),
    `<span class="mut nb">开始${ONWARD}</span>`,
    'tinted',
  );

/** The lessons that mathematics shares with other subjects, by stage. */
export function renderCross(): void {
  const groups = ['初中', '高中'].flatMap((stage) => {
    const entries = crossOf(stage);
    const current = stage === getStage() ? ' · 当前学段' : '';
    return entries.length
      ? `<h3 class="group">${stage} · ${entries.length} 个案例${current}</h3>${rows('cross', entries)}`
      : '';
  });
  const count = `${entriesOf('cross').length} 个案例 · 按学段分开排 · 后续按主题继续添加`;
  paint(
    'p-cross',
    `${pageHead(CAT_NAME.cross!, act('backTo', '#/teach'))}
    <section class="card tinted"><p class="lab">数学 × 其他学科</p><h2>主题式案例</h2><p class="note">${count}</p></section>
    ${groups.join('')}`,
  );
}
