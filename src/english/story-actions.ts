import { currentHash } from '../shell/backstack';
import { toOpenQuestion } from '../shell/question';
import { goTo } from '../shell/router';
import { say } from '../shell/say';
import { focusOn } from '../shell/view';
import { storyHash } from './on-show';
import { catchUp, clearProg, en, enter, LAST_STEP, resume, rightIn, saveProg, unfinished } from './progress';
import { storeBand, storeLen } from './settings';
import { nextStory, storyOf } from './stories';
import { renderStory } from './story-page';
import { takeTapped } from './tap-word';
import type { Story } from './types';
import { takeWords } from './words';

/** What a tap on the story page does. */

const draw = () => renderStory(en.id!);

/** A change that is kept: it goes on top of what is stored by now. */
function keep(change: () => void): void {
  catchUp();
  change();
  saveProg();
  draw();
}

/** Opens a story where its reader had come to, a finished one at its first step. */
export function openStory(id: string): void {
  resume(id);
  if (currentHash() === storyHash(id)) renderStory(id);
  else void goTo(storyHash(id));
}

/** Opens a story with its own band and length as the current ones, or it would not be found. */
export function openIn({ id, band, len }: Story): void {
  storeBand(band);
  storeLen(len);
  openStory(id);
}

export function jumpStep(step: number): void {
  if (step > en.max) return;
  en.step = step;
  en.rereview = false;
  draw();
}

/** The browser's back button leads to the recap too, as the page's own does. */
export function leaveGold(): boolean {
  const isOpen = en.rereview;
  if (isOpen) backFromGold();
  return isOpen;
}

function forward(): void {
  en.step = Math.min(en.step + 1, LAST_STEP);
  en.max = Math.max(en.max, en.step);
}
export const nextStep = (): void => keep(forward);

/** The ticked core words go into the word book. */
export function confirmWords(): void {
  const story = storyOf(en.id);
  if (!story) return;
  keep(() => {
    const ticked = story.words.filter(({ w }) => en.sel[w]);
    en.added += takeWords(ticked.map(({ w, pos, cn, col }) => ({ w, pos, cn, col, story: story.title })));
    forward();
  });
}

export const toggleSel = (word: string): void =>
  keep(() => {
    en.sel[word] = !en.sel[word];
  });

export const selAll = (ticked: boolean): void =>
  keep(() => {
    for (const { w } of storyOf(en.id)?.words ?? []) en.sel[w] = ticked;
  });

export const pick = (question: number, option: number): void =>
  keep(() => {
    if (!en.c2) en.a2[question] = option;
  });

export const pospick = (item: number, option: number): void =>
  keep(() => {
    if (!en.c3) en.a3[item] = option;
  });

/** Each question is looked for: another device may have added answers to questions that this story hasn't. */
const answered = (questions: readonly unknown[], answers: Record<string, number>) =>
  questions.every((_, i) => answers[i] !== undefined);

const score = (name: string, questions: readonly { ans: number }[], answers: Record<string, number>) =>
  `${name}对 ${rightIn(questions, answers)} / ${questions.length} 题`;

function handIn(isComplete: () => boolean, change: () => void, result: () => string): void {
  catchUp();
  if (isComplete()) {
    keep(change);
    say(result());
  } else {
    draw();
    alert('还有题没选完');
    toOpenQuestion();
  }
}

export const submitQ2 = (): void =>
  handIn(
    () => answered(storyOf(en.id)?.questions ?? [], en.a2),
    () => {
      en.c2 = true;
      en.max = Math.max(en.max, 3);
    },
    () => score('细节题', storyOf(en.id)!.questions, en.a2),
  );

export const submitQ3 = (): void =>
  handIn(
    () => answered(storyOf(en.id)?.pos ?? [], en.a3),
    () => {
      en.c3 = true;
      en.max = LAST_STEP;
    },
    () => score('词性题', storyOf(en.id)!.pos, en.a3),
  );

export function addTapWord(): void {
  const gained = takeTapped();
  if (!gained) return;
  keep(() => {
    en.tapAdded += gained;
    en.added += gained;
  });
}

export function openGold(): void {
  en.rereview = true;
  draw();
}

export function backFromGold(): void {
  en.rereview = false;
  draw();
  focusOn('#p-story .gold-entry');
}

export function resetStory(id: string): void {
  clearProg(id);
  enter(id);
  draw();
}

/** One that she has not been through, as long as there is any. */
export function pickNext(): void {
  const next = nextStory(unfinished()) ?? nextStory();
  if (next) openIn(next);
}
