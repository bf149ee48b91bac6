import { dueLabel } from '../base/dates';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { button, icon, pageHead, statistics } from '../shell/markup';
import { paint } from '../shell/paint';
import { soonBox } from '../shell/soon';
import { BAND_ORDER, bandName, EN_BANDS } from './settings';
import { explained } from './tap-word';
import { dueWords, getWords, LAST_STAGE, type WordEntry } from './words';

const BOOK = icon(
  '<path d="M12 6.5C10 5 7 4.5 3.5 4.5v13c3.5 0 6.5.5 8.5 2 2-1.5 5-2 8.5-2v-13c-3.5 0-6.5.5-8.5 2zM12 6.5v13"/>',
);

/** The three figures of the current band's word book; `due` names the second. */
export function bookStatistics(caption: string, look = '', due = '今日待复习'): string {
  const words = getWords();
  const mastered = words.filter(({ stage }) => stage >= LAST_STAGE).length;
  return statistics(
    [
      [words.length, caption],
      [dueWords().length, due],
      [mastered, '已到第 6 轮'],
    ],
    look,
  );
}

export function renderWords(): void {
  const words = getWords();
  const due = dueWords().length;
  const head = `${pageHead('我的单词积累', act('backTo', '#/en'))}<p class="note">${bandName()}词库</p>`;
  // On a new device the band is the first one, and her words may all be in another.
  const toOthers = BAND_ORDER.flatMap((band) => {
    const count = getWords(band).length;
    return count ? button(`看${EN_BANDS[band]}词库 · ${count} 个词`, act('openBand', band)) : [];
  }).join('');
  const toStories = toOthers + button('去读故事', act('goHash', '#/en'), toOthers && 'ghost');
  const empty = soonBox(`${bandName()}词库还是空的`, '读完一篇故事，把核心词收进来', BOOK, toStories);
  const full = `<div class="hub"><div>${bookStatistics('总词数', 'card')}
    ${due ? button(`复习今天到期的 ${due} 个词`, act('startReview')) : ''}</div>
    <div><div class="card rows book">${explained(words).map(row).join('')}</div>
    <p class="hint">每个小格代表一轮，蓝色越多说明记得越牢</p></div></div>`;
  paint('p-words', head + (words.length ? full : empty));
}

function row({ w, pos, cn, due, stage }: WordEntry): string {
  const day = dueLabel(due);
  const line = [esc(cn ?? ''), day && `<span class="nb">${day}</span>`].filter(Boolean).join(' · ');
  const marks = Array.from({ length: 6 }, (_, i) => `<i class="${i < stage ? 'on' : ''}"></i>`);
  return `<div class="row"><span class="txt"><b><span class="word" lang="en">${esc(w)}</span> <span class="tag">${esc(pos ?? '—')}</span></b>
    <small>${line}</small><span class="rounds" role="img" aria-label="过了 ${stage} 轮">${marks.join('')}</span></span></div>`;
}
