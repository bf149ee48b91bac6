import { UNI_TUTOR } from '../../generated/lectures';
import { linkKeys } from '../catalogue/toc';
import { drawnBy } from '../shell/act';
import { conJump } from './conclusions';
import { figZoom } from './figures';
import * as folds from './folds';
import { renderCz } from './junior';
import * as ladder from './ladder';
import { renderUni } from './page';
import { gateGo } from './portals';
import { setTier, setUniLv } from './preferences';
import { focusPart, revealPart } from './screen';
import * as state from './state';
import { muReuse } from './visual';

function redrawUni(): void {
  if (state.uni.id !== null) renderUni(state.uni.id);
}

const drawn = drawnBy(redrawUni);

/** For a question: what the tap is about comes into view, too. */
const answered =
  <A extends unknown[]>(change: (slot: string, ...args: A) => void, news: string) =>
  (slot: string, ...args: A): void => {
    change(slot, ...args);
    redrawUni();
    revealPart(`#q${slot} ${news}`);
  };

export const lectureGlobals = {
  UNI_TUTOR,
  SRC_OPEN: folds.SRC_OPEN,
  renderUni,
  renderCz,
  uniOpen: drawn(state.uniOpen),
  uniSave: () => state.uniSave(),
  uniJump: drawn(state.uniJump),
  uniNext: drawn(state.uniNext),
  uniPick: answered(state.uniPick, '.news'),
  uniFinish: () => {
    state.uniFinish();
    redrawUni();
    focusPart('.result');
  },
  uniAgain: () => {
    state.uniAgain();
    redrawUni();
    focusPart('.stem');
  },
  setTier: drawn(setTier),
  setUniLv: drawn(setUniLv),
  qkToggle: drawn(folds.qkToggle),
  snapToggle: drawn(folds.snapToggle),
  srcToggle: (id: string) => {
    folds.srcToggle(id);
    redrawUni();
    // Folded from its foot, a long passage would leave the reader far below it.
    revealPart('.orig-bar');
  },
  thmToggle: drawn(folds.thmToggle),
  srcPick: (key: string) => {
    folds.srcPick(key);
    redrawUni();
    // The button of a single source goes away.
    if (!document.activeElement?.matches('.chip')) focusPart('.orig-head');
  },
  ladOpen: answered(ladder.ladOpen, '.ladder'),
  ladNext: answered(ladder.ladNext, '.ladder'),
  ladShowAns: answered(ladder.ladShowAns, '.ladder'),
  ladClose: drawn(ladder.ladClose),
  ladRetry: (slot: string) => {
    ladder.ladRetry(slot);
    redrawUni();
    focusPart(`#q${slot} .stem`);
  },
  gateGo,
  figZoom,
  conJump,
  linkKeys,
  muReuse,
  get uni() {
    return state.uni;
  },
};

type LectureGlobals = typeof lectureGlobals;
declare module '../shell/act' {
  interface Actions extends LectureGlobals {}
}
