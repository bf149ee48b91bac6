import { enAiGen } from './ai/write';
import { renderWords } from './book-page';
import * as home from './home-actions';
import * as homePage from './home-page';
import { enPubLoad } from './library';
import { answerReview, renderReview, revealReview, startReview } from './review-page';
import { enAskUploadDo, enCloseUploadAsk, enUploadPubCur, enUploadStoryPub } from './share';
import { tierStories } from './stories';
import * as story from './story-actions';
import { renderStory } from './story-page';
import { closeSheet, stepWord, tapWord } from './tap-word';

export const englishGlobals = {
  tierStories,
  ...homePage,
  ...home,
  enPubLoad,
  enAiGen,
  renderStory,
  ...story,
  tapWord,
  stepWord,
  closeSheet,
  enUploadPubCur,
  enUploadStoryPub,
  enAskUploadDo,
  enCloseUploadAsk,
  renderWords,
  renderReview,
  startReview,
  revealReview,
  answerReview,
};

type EnglishGlobals = typeof englishGlobals;
declare module '../shell/act' {
  interface Actions extends EnglishGlobals {}
}
