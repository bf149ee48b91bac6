import { enAiGen } from './ai/write';
import { renderWords } from './book-page';
import * as home from './home-actions';
import { closeEnTopMenu, openEnTopMenu, renderEnList, toggleEnIntro } from './home-page';
import { enPubLoad } from './library';
import { answerReview, renderReview, revealReview, startReview } from './review-page';
import { enAskUploadDo, enCloseUploadAsk, enUploadPubCur, enUploadStoryPub } from './share';
import { tierStories } from './stories';
import * as story from './story-actions';
import { renderStory } from './story-page';
import { closeSheet, stepWord, tapWord } from './tap-word';

export const englishGlobals = {
  tierStories,
  renderEnList,
  toggleEnIntro,
  openEnTopMenu,
  closeEnTopMenu,
  setBand: home.setBand,
  openBand: home.openBand,
  setLen: home.setLen,
  pickNextFromList: home.pickNextFromList,
  enPubToggle: home.enPubToggle,
  enPubRandom: home.enPubRandom,
  enOpenPub: home.enOpenPub,
  enPubLoad,
  enAiGen,
  renderStory,
  openStory: story.openStory,
  jumpStep: story.jumpStep,
  nextStep: story.nextStep,
  confirmWords: story.confirmWords,
  toggleSel: story.toggleSel,
  selAll: story.selAll,
  pick: story.pick,
  submitQ2: story.submitQ2,
  pospick: story.pospick,
  submitQ3: story.submitQ3,
  tapWord,
  stepWord,
  closeSheet,
  addTapWord: story.addTapWord,
  openGold: story.openGold,
  backFromGold: story.backFromGold,
  resetStory: story.resetStory,
  pickNext: story.pickNext,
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
