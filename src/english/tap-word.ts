import { TAP_DICT } from '../../generated/stories';
import { dueLabel } from '../base/dates';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { button } from '../shell/markup';
import { closeOverlay, openSheet } from '../shell/overlay';
import { meaningIn, sensesOf } from './meaning';
import { en, LAST_STEP } from './progress';
import { curBand } from './settings';
import { curStories, storyOf } from './stories';
import type { Story } from './types';
import { getWords, takeWords, type WordEntry } from './words';

interface WordInfo {
  pos: string;
  cn: string;
  col: string;
  /** Where the meaning comes from. */
  src: string;
}

/** Stands for the meaning of a word that no list has, as some have in stories by the AI. */
const UNKNOWN = '释义待补充';

function wordInfo(word: string, story: Pick<Story, 'words' | 'here' | 'ai'>): WordInfo {
  const found = meaningIn(word, story, TAP_DICT);
  if (!found) return { pos: '', cn: UNKNOWN, col: '', src: '生词' };
  const { pos, cn } = found;
  return 'col' in found ? { pos, cn, col: found.col, src: '本篇核心词' } : { pos, cn, col: '', src: '生词' };
}

/**
 * Entries of the word book; one that was taken before its meaning was written has it by now, and so has one
 * that got from the glossary what the word means in the built-in stories alone.
 */
export function explained(entries: readonly WordEntry[], band = curBand()): WordEntry[] {
  const stories = new Map(curStories(band).map((story) => [story.title, story]));
  return entries.map((entry) => {
    const isTapped = !entry.col || entry.col === '—';
    const isOfGlossary = isTapped && entry.cn === meaningIn(entry.w, { words: [] }, TAP_DICT)?.cn;
    if (entry.cn !== UNKNOWN && !isOfGlossary) return entry;
    const { pos, cn, col } = wordInfo(entry.w, stories.get(entry.story) ?? { words: [], ai: true });
    return { ...entry, pos: pos || '—', cn, col: col || '—' };
  });
}

const SHEET = 'word-sheet';
export const closeSheet = (): void => closeOverlay(SHEET);

/** The words of a text open when the story has been worked through once. */
export function tapWord(word: string): void {
  const story = storyOf(en.id);
  if (story && word && en.max >= LAST_STEP)
    openSheet({ id: SHEET, label: word, markup: wordSheet(word, story) });
}

/** From the text itself the first word comes next. */
export function stepWord(event: Event): void {
  const { key } = event as KeyboardEvent;
  const words = [...document.querySelectorAll<HTMLElement>('.tapw')];
  const at = words.indexOf(document.activeElement as HTMLElement);
  if (key === 'ArrowRight') words[at + 1]?.focus();
  if (key === 'ArrowLeft') words[at - 1]?.focus();
}

function wordSheet(word: string, story: Story): string {
  const { pos, cn, col, src } = wordInfo(word, story);
  const entry = getWords().find(({ w }) => w === word);
  const known = entry
    ? ['已在词库', `第 ${entry.stage + 1} 轮`, dueLabel(entry.due)].filter(Boolean).join(' · ')
    : '';
  return `<h2 lang="en">${esc(word)}</h2><p class="lab">${src}</p>
    <p>${sensesOf({ pos, cn })
      .map((sense) => `<span class="tag">${esc(sense.pos)}</span> ${esc(sense.cn)}`)
      .join('<br>')}</p>
    ${col && `<p class="note">搭配：${esc(col)}</p>`}${known && `<p class="note">${known}<br>再加也不会多一份；认识它，就在复习时答「记得」。</p>`}
    ${button('加入词库', act('addTapWord'), known && 'ghost')}${button('这个词我认识', act('closeSheet'), known ? '' : 'ghost')}`;
}

/** Takes the word of the open sheet. Answers how many the book has gained: one, or none when it had the word already. */
export function takeTapped(): number {
  const story = storyOf(en.id);
  const word = document.querySelector(`#${SHEET} h2`)?.textContent;
  closeSheet();
  if (!story || !word) return 0;
  const { pos, cn, col } = wordInfo(word, story);
  return takeWords([{ w: word, pos: pos || '—', cn, col: col || '—', story: story.title }]);
}
