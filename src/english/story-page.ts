import { esc } from '../base/text';
import { act } from '../shell/act';
import { redirect } from '../shell/backstack';
import { pageHead } from '../shell/markup';
import { stepBar } from '../shell/question';
import { paintView } from '../shell/view';
import { catchUp, EN_STEPS, en, enter, LAST_STEP } from './progress';
import { enMaybeAskUpload } from './share';
import { storyOf } from './stories';
import { goldView, review } from './story-review';
import { coreWords, details, reading, wordClasses } from './story-steps';
import type { Story } from './types';

const STEPS = [reading, coreWords, details, wordClasses, review];

export function renderStory(id: string): void {
  const story = storyOf(id);
  if (!story) {
    redirect('#/en');
    return;
  }
  if (en.id === id) catchUp();
  else enter(id);

  paintView('p-story', `${en.step} ${en.rereview} ${id}`, en.rereview ? rereview(story) : step(story));
  if (en.step === LAST_STEP) enMaybeAskUpload(story);
}

const rereview = (story: Story) => pageHead('再复盘', act('backFromGold')) + body(goldView(story));

function step(story: Story): string {
  const head = pageHead(`<span lang="en">${esc(story.title)}</span>`, act('goHash', '#/en'));
  const steps = stepBar(EN_STEPS, en.step, (i) => act('jumpStep', i), en.max);
  return head + steps + body(STEPS[en.step]!(story));
}

const body = (markup: string) => `<div class="arriving">${markup}</div>`;
