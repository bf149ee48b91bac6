import { currentHash, lend, lentBook } from '../shell/backstack';
import { getStage } from '../shell/stage';
import { qzToast } from '../shell/toast';
import { qzLib, qzLibFp } from './library';
import type { QuestionItem, QuestionSet } from './types';

type Answers = Record<number, number | number[] | string>;

/** The quiz studio's memory, and what a device that has never used it begins with. */
export const QZS = {
  /** Picked points, at most 6. */
  ids: [] as string[],
  n: 5,
  pick: false,
  /** The unfolded entry of the point list; empty when none is. */
  book: '',
  inited: false,
  spice: [] as string[],
  set: null as QuestionItem[] | null,
  ans: {} as Answers,
  /** The answers of the sets that left the page half done, by the fingerprint of each. */
  halves: {} as Record<string, Answers>,
  /** The last ones that were handed in, also by the set's fingerprint. */
  handed: {} as Record<string, { ans: Answers; self: Record<number, boolean> }>,
  self: {} as Record<number, boolean>,
  graded: false,
  /** The set was handed in before: another one can be asked for at once. */
  done: false,
  /** A new set that the device had no room for. */
  unfiled: null as QuestionSet | null,
  busy: false,
  err: '',
  /** Picked conclusions and hidden lines: a point's id, "#", and "c" or an index. */
  dark: [] as string[],
  /** Points whose conclusion panel is open. */
  exp: [] as string[],
  type: 'single',
  /** What the studio last worked under; a difference clears the picks. */
  stage: undefined as 0 | 1 | undefined,
  stageName: undefined as string | undefined,
};

export const studio = {
  /** Where the studio was opened from. */
  QZ_FROM: 'chapter' as 'chapter' | 'teach',
  /** Where its back button returns to, once. */
  QZ_BACK: '',
};

/** The answers of so many sets wait for their learner: half done, and handed in. */
const KEPT = 24;

export const markOf = (items: QuestionItem[] | null): string => (items ? qzLibFp({ type: '', items }) : '');

/** Takes the set off the page. A wrong tap does it too, so its answers wait for it. */
export function clearSet(): void {
  putAnswersBy();
  Object.assign(QZS, { set: null, done: false });
  clearAnswers();
}

/** What was begun goes off the page at a single tap: she has to know where to find it. */
export function dropSet(): void {
  const { set, ans, graded } = QZS;
  const isBegun = !graded && Object.keys(ans).length > 0;
  clearSet();
  if (isBegun && qzLib().some(({ items }) => markOf(items) === markOf(set)))
    qzToast('没做完的那套在「我的题库」里，答过的也在');
}

export function putAnswersBy(): void {
  const { set, ans, self, graded, halves, handed } = QZS;
  if (!set) return;
  const mark = markOf(set);
  const answers = graded ? handed : halves;
  delete answers[mark];
  if (graded) handed[mark] = { ans, self };
  else if (Object.keys(ans).length) halves[mark] = ans;
  for (const old of Object.keys(answers).slice(0, -KEPT)) delete answers[old];
}

function clearAnswers(): void {
  Object.assign(QZS, { ans: {}, self: {}, graded: false });
}

/** Begins the set on the page, or goes on where it was left. */
export function beginSet(): void {
  clearAnswers();
  const { set, halves } = QZS;
  if (set) QZS.ans = { ...halves[markOf(set)] };
}

/**
 * Picks points for the studio that opens. What was picked of other points goes, and the set about them. The
 * stage is recorded too, or the first drawing would clear the picks.
 */
export function presetStudio(fields: Partial<typeof QZS>): void {
  const stage = getStage();
  if (fields.set) clearSet();
  else dropSet();
  Object.assign(
    QZS,
    { err: '', dark: [], exp: [], stage: stage === '初中' ? 1 : 0, stageName: stage },
    fields,
  );
  beginSet();
}

export function comeFrom(from: typeof studio.QZ_FROM, back: string): void {
  Object.assign(studio, { QZ_FROM: from, QZ_BACK: back });
}

export function comeFromChapter(): void {
  // The studio may stand at another stage since the last set.
  lend(getStage(), lentBook());
  comeFrom('chapter', '#/chapter');
}

/** The studio as it stands, from the learning side. */
export function qzHome(): void {
  comeFromChapter();
  location.hash = '#/quiz';
}

/** Remembers the page on screen as the way back. */
export function comeFromHere(): void {
  const here = currentHash();
  comeFrom(here.startsWith('#/teach') ? 'teach' : 'chapter', here);
}
