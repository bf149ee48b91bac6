import { bankActions } from './bank/actions';
import { qzFromModel } from './chapter-points';
import * as entries from './entries';
import * as sheets from './export/sheets';
import { mthChk } from './methods/card-page';
import { mthCat, mthFilter } from './methods/list-page';
import { publicActions } from './public/actions';
import { QZS, qzHome } from './state';
import { studioActions } from './studio/actions';
import { exportActions } from './studio/current-set';
import { qzThmGo, qzThmList } from './theorems';

export const quizGlobals = {
  ...studioActions,
  ...exportActions,
  ...bankActions,
  ...publicActions,
  ...entries,
  mthCat,
  mthFilter,
  mthChk,
  qzPrintGo: sheets.qzPrintGo,
  qzExpClose: sheets.qzExpClose,
  qzExpOpen: sheets.qzExpOpen,
  qzExpPrint: sheets.qzExpPrint,
  qzExpCopy: sheets.qzExpCopy,
  qzExpAgain: sheets.qzExpAgain,
  QZS,
  qzHome,
  qzFromModel,
  qzThmList,
  qzThmGo,
};

type QuizGlobals = typeof quizGlobals;
declare module '../shell/act' {
  interface Actions extends QuizGlobals {}
}
