import { drawnBy } from '../../shell/act';
import { comingFrom, currentHash } from '../../shell/backstack';
import { goTo } from '../../shell/router';
import { say } from '../../shell/say';
import {
  clearPractice,
  drawQuestions,
  endPractice,
  forget,
  JVPB,
  loadBank,
  openItems,
  pickOption,
  practise,
  resetBank,
} from './bank';
import { drawPubBank, scoreText } from './page';
import { qzAskUploadDo, qzCloseUploadAsk } from './share';
import { followVisit, goOnDrawing, isHere, openList, PAGE } from './visit';

/** Each visit reads the bank anew; a draw that was asked for elsewhere is shown as it comes. */
export function renderPubBank(): void {
  if (!isHere() && !JVPB.pendingDraw) resetBank();
  if (JVPB.loaded && !JVPB.err) JVPB.pendingDraw = false;
  else if (!JVPB.busy) {
    void jvpbLoad();
    return;
  }
  drawPubBank();
}

async function jvpbLoad(): Promise<void> {
  JVPB.loaded = false;
  const loading = loadBank();
  drawPubBank();
  if (await loading) {
    if (JVPB.pendingDraw) drawOrGoOn();
    // Elsewhere, what was kept waits for the next visit.
    else if (isHere()) followVisit();
  }
  drawPubBank();
}

function drawOrGoOn(): void {
  if (goOnDrawing()) JVPB.pendingDraw = false;
  else drawQuestions();
}

/** Five questions at random, from any page. */
function jvpbDrawRandom(): void {
  const isLoaded = JVPB.loaded && !JVPB.err;
  if (isHere()) {
    if (isLoaded) drawQuestions();
  } else {
    JVPB.isVisited = true;
    comingFrom({ h: currentHash(), l: '抽题' });
    if (isLoaded) drawOrGoOn();
  }
  JVPB.pendingDraw = true;
  void goTo(PAGE);
  window.scrollTo(0, 0);
}

const drawn = drawnBy(drawPubBank);

function jvpbPick(id: string, letter: string): void {
  const { one, oneDone, checked } = JVPB;
  const item = one ?? openItems().find((item) => item.id === id);
  if (!item || (one ? oneDone : checked)) return;
  pickOption(item, letter);
  drawPubBank();
}

const open = (name: string) => {
  openList(name);
  JVPB.isVisited = false;
};

/** Does what the page's own arrow does; on the overview and on a draw from elsewhere that leads away. */
export function leaveBankView(): boolean {
  const { one, file, err, isVisited } = JVPB;
  if (one) publicActions.jvpbOneBack();
  else if (file && !err && !isVisited) publicActions.jvpbBack();
  else return false;
  return true;
}

export const publicActions = {
  qzAskUploadDo,
  qzCloseUploadAsk,
  renderPubBank,
  jvpbLoad,
  jvpbDrawRandom,
  jvpbPick,
  jvpbInput: (id: string, text: string) => {
    JVPB.sel[id] = text;
  },
  jvpbOpen: drawn(open),
  jvpbBack: drawn(() => open('')),
  jvpbCheck: () => {
    JVPB.checked = true;
    drawPubBank();
    say(scoreText(openItems()));
    document.getElementById('jvpbscore')?.focus();
  },
  jvpbRetry: drawn(clearPractice),
  jvpbStart: (index: number) => {
    const item = openItems()[index];
    if (item) start(item);
  },
  /** Back to the question in its list. */
  jvpbOneBack: () => {
    const index = openItems().findIndex(({ id }) => id === JVPB.one?.id);
    endPractice();
    drawPubBank();
    const question = document.querySelectorAll('#p-pubbank section.card')[index];
    question?.scrollIntoView({ block: 'center' });
    question?.querySelector('button')?.focus({ preventScroll: true });
  },
  jvpbOneReveal: drawn(() => {
    JVPB.oneDone = JVPB.one !== null;
  }),
  jvpbOneRetry: drawn(() => {
    if (JVPB.one) forget(JVPB.one.id);
    JVPB.oneDone = false;
  }),
};

const start = drawn(practise);
