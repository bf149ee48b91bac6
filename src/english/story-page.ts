import { esc } from '../base/text';
import { act } from '../shell/act';
import { currentHash, redirect } from '../shell/backstack';
import { pageHead } from '../shell/markup';
import { stepBar } from '../shell/question';
import { qzToast } from '../shell/toast';
import { paintView } from '../shell/view';
import { enPubLoad, library } from './library';
import { storyHash } from './on-show';
import { catchUp, EN_STEPS, en, LAST_STEP, resume } from './progress';
import { enMaybeAskUpload } from './share';
import { storyOf } from './stories';
import { goldView, review } from './story-review';
import { coreWords, details, reading, wordClasses } from './story-steps';
import type { Story } from './types';

const STEPS = [reading, coreWords, details, wordClasses, review];

export function renderStory(id: string): void {
  const story = storyOf(id);
  if (!story) {
    if (library.EN_PUB) redirect('#/en');
    else fetchShared(id);
    return;
  }
  if (en.id === id) catchUp();
  else resume(id);

  paintView('p-story', `${en.step} ${en.rereview} ${id}`, en.rereview ? rereview(story) : step(story));
  if (en.step === LAST_STEP) enMaybeAskUpload(story);
}

/** A phone has dropped the page: a story of the public library is known only once that has come again. */
function fetchShared(id: string): void {
  const head = pageHead('英语短文', act('backTo', '#/en'));
  paintView('p-story', `fetch ${id}`, `${head}<p class="note" role="status">正在读取…</p>`);
  void enPubLoad(false, () => {
    if (currentHash() !== storyHash(id)) return;
    renderStory(id);
    if (library.EN_PUB_ERR) qzToast(library.EN_PUB_ERR);
  });
}

const rereview = (story: Story) => pageHead('再复盘', act('backFromGold')) + body(goldView(story));

function step(story: Story): string {
  const head = pageHead(`<span lang="en">${esc(story.title)}</span>`, act('backTo', '#/en'));
  const steps = stepBar(EN_STEPS, en.step, (i) => act('jumpStep', i), en.max);
  return head + steps + body(STEPS[en.step]!(story));
}

const body = (markup: string) => `<div class="arriving">${markup}</div>`;
