import * as cast from './class-quiz/cast';
import * as quizDialog from './class-quiz/dialog';
import { teachQuizDraw } from './class-quiz/draw';
import { tchCopy } from './content/detail-page';
import { tchFavToggle } from './content/favourites';
import { renderList } from './content/list-page';
import * as cancelOut from './demos/cancel-out';
import * as numberLine from './demos/number-line';
import { designActions } from './design/dialog';
import { homeActions } from './home';
import { paperActions } from './paper/actions';
import { closeMdlUse, openMdlUse } from './whiteboard-use';

export const teachingGlobals = {
  ...paperActions,
  ...designActions,
  ...homeActions,
  openMdlUse,
  closeMdlUse,
  renderList,
  tchFavToggle,
  tchCopy,
  setAxis: numberLine.setAxis,
  stepAxis: numberLine.stepAxis,
  toggleOpp: numberLine.toggleOpp,
  renderCancel: cancelOut.renderCancel,
  chgA: cancelOut.chgA,
  chgB: cancelOut.chgB,
  teachQuizDraw,
  ...quizDialog,
  openTqCast: cast.openTqCast,
  tqCastAgain: cast.tqCastAgain,
  tqCastClose: cast.tqCastClose,
  tqCastGo: cast.tqCastGo,
  tqCastAns: cast.tqCastAns,
};

type TeachingGlobals = typeof teachingGlobals;
declare module '../shell/act' {
  interface Actions extends TeachingGlobals {}
}
