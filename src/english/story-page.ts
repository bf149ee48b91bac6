import { esc } from '../base/text';
import { act } from '../shell/act';
import { redirect } from '../shell/backstack';
import { pageHead } from '../shell/markup';
import { paint } from '../shell/paint';
import { stepBar } from '../shell/question';
import { catchUp, EN_STEPS, en, enter, LAST_STEP } from './progress';
import { enMaybeAskUpload } from './share';
import { storyOf } from './stories';
import { goldView, review } from './story-review';
import { coreWords, details, reading, wordClasses } from './story-steps';

const STEPS = [reading, coreWords, details, wordClasses, review];

/** What is on the page: another step or another story begins at its top. */
let shown = '';

export function renderStory(id: string): void {
  const story = storyOf(id);
  if (!story) {
    redirect('#/en');
    return;
  }
  if (en.id === id) catchUp();
  else enter(id);

  const title = `<span lang="en">${esc(story.title)}</span>`;
  const markup = en.rereview
    ? pageHead('再复盘', act('backFromGold')) + goldView(story)
    : pageHead(title, act('goHash', '#/en')) +
      stepBar(EN_STEPS, en.step, (step) => act('jumpStep', step), en.max) +
      STEPS[en.step]!(story);
  paint('p-story', markup);

  const view = `${en.step} ${en.rereview} ${id}`;
  if (view !== shown) {
    shown = view;
    document.getElementById('p-story')?.focus({ preventScroll: true });
    window.scrollTo(0, 0);
  }
  if (en.step === LAST_STEP) enMaybeAskUpload(story);
}
