import { qzFromModel } from './chapter-points';
import * as entries from './entries';
import { QZS, qzHome } from './state';
import { qzThmGo, qzThmList } from './theorems';

export const quizGlobals = {
  QZS,
  qzHome,
  qzFromModel,
  qzThmList,
  qzThmGo,
  openQzTopMenu: entries.openQzTopMenu,
  closeQzTopMenu: entries.closeQzTopMenu,
  openChQuizBox: entries.openChQuizBox,
  closeChQuizBox: entries.closeChQuizBox,
  openQuizHs: entries.openQuizHs,
  openQuizCz: entries.openQuizCz,
  czQuiz: entries.czQuiz,
};

type QuizGlobals = typeof quizGlobals;
declare module '../shell/act' {
  interface Actions extends QuizGlobals {}
}
