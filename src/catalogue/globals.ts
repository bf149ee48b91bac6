import { CH_TOC, EX_TRICK, TOC_LINK } from '../../generated/catalogue';
import { TOC_SRC } from '../../generated/source';
import { curBook, setBook, UNI_BOOKS, UNI_POINTS, uniBooksOf } from './books';
import * as chapter from './chapter';
import { rj2Go } from './contents-cards';
import { exToc } from './examples';
import { setPtsFilter, toChapterOf } from './knowledge-list';
import * as overlay from './model-overlay';
import { CZ_MODEL, modelStageOf } from './models';
import { ztLook, ztPick, ztQuery } from './normal-table';
import { chToggle, tocPick, tocToggleSec } from './page-state';
import { getDone, isDone, toggleDone, uniGet, uniSet } from './progress';
import { kpToggle } from './sample-point';
import { czGo } from './senior-jump';

export const catalogueGlobals = {
  UNI_BOOKS,
  UNI_POINTS,
  CH_TOC,
  TOC_LINK,
  EX_TRICK,
  TOC_SRC,
  CZ_MODEL,
  modelStageOf,
  getDone,
  isDone,
  toggleDone,
  uniGet,
  uniSet,
  uniBooksOf,
  curBook,
  setBook,
  renderChapter: chapter.renderChapter,
  setPtsFilter,
  toChapterOf,
  chToggle,
  tocToggleSec,
  tocPick,
  exToc,
  rj2Go,
  czGo,
  openModel: overlay.openModel,
  openModelAt: overlay.openModelAt,
  closeModel: overlay.closeModel,
  turnModel: overlay.turnModel,
  castModel: overlay.castModel,
  ztQuery,
  ztPick,
  ztLook,
  kpToggle,
};

type CatalogueGlobals = typeof catalogueGlobals;
declare module '../shell/act' {
  interface Actions extends CatalogueGlobals {}
}
