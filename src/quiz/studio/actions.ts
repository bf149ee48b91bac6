import { UNI_STEPS } from '../../lecture/records';
import { drawnBy } from '../../shell/act';
import { backTo, currentHash, isHere, origin } from '../../shell/backstack';
import { setFrom, UNI_STEP } from '../../shell/origin';
import { toOpenQuestion } from '../../shell/question';
import { goTo } from '../../shell/router';
import { say } from '../../shell/say';
import { qzAskUploadPublic, shareSet } from '../public/share';
import { QZS, studio } from '../state';
import { noteHandIn } from './cache';
import * as choices from './choices';
import { qzCurSet } from './current-set';
import { fileAgain, qzGen } from './generate';
import * as grading from './grading';
import { scoreOf } from './grading';
import { qzGoSet, renderQuiz } from './page';

/** How long (ms) the learner has the result to herself before she is asked whether to share the set. */
const ASK_AFTER = 500;

const drawn = drawnBy(renderQuiz);

/** What ends late may find another page, or this one still waiting for its books: the router draws it in time. */
const drawLate = (): void => {
  if (currentHash() === '#/quiz' && isHere()) renderQuiz();
};

const sayScore = () => say(scoreOf(QZS.set ?? []).replace(/<.*?>/g, ''));

/** The page that says it has opened the studio, else the one noted as its way back, once; then the one that it belongs to. */
function qzBack(): void {
  const { QZ_BACK, QZ_FROM } = studio;
  studio.QZ_BACK = '';
  const home = QZ_FROM === 'teach' ? '#/teach' : '#/chapter';
  const back = origin()?.h ?? QZ_BACK;
  backTo(back && !back.startsWith('#/quiz') ? back : home);
}

/** The questions that a lecture brings, in its last step. */
function qzLecture(id: string): void {
  UNI_STEP[id] = UNI_STEPS.indexOf('追问');
  setFrom('出题台');
  void goTo(`#/uni/${id}`);
}

export const studioActions = {
  qzLecture,
  renderQuiz,
  qzBack,
  qzToggle: drawn(choices.qzToggle),
  qzExp: drawn(choices.qzExp),
  qzDarkLine: drawn(choices.qzDarkLine),
  qzPickOpen: drawn(choices.qzPickOpen),
  qzBookOpen: (id: string) => choices.qzBookOpen(id, renderQuiz),
  qzTypeSet: drawn(choices.qzTypeSet),
  qzSpice: drawn(choices.qzSpice),
  qzCount: drawn(choices.qzCount),
  qzGen: (force: unknown) => qzGen(Boolean(force), { draw: drawLate, showSet: qzGoSet }),
  qzPick: drawn(grading.qzPick),
  qzWrite: (k: number, text: string) => {
    if (grading.qzWrite(k, text)) renderQuiz();
  },
  qzGrade: () => {
    const isHandedIn = grading.handIn();
    renderQuiz();
    if (!isHandedIn) return toOpenQuestion();
    document.getElementById('qzscore')?.focus();
    const set = qzCurSet();
    noteHandIn(set);
    fileAgain();
    setTimeout(() => qzAskUploadPublic(set, drawLate), ASK_AFTER);
  },
  qzUploadPubCur: () => shareSet(qzCurSet(), drawLate),
  qzSelf: drawn((k: number, right: boolean) => {
    grading.qzSelf(k, right);
    sayScore();
  }),
  qzReset: drawn(grading.qzReset),
  qzLookBack: drawn(() => {
    grading.qzLookBack();
    sayScore();
  }),
};
