import { bookPack } from '../../catalogue/shelf';
import { withPacks } from '../../shell/awaited';
import { getStage } from '../../shell/stage';
import { qzCzPoints } from '../junior-points';
import { type QuestionType, QZ_SPICE, qzCz, qzTypes, qzUni } from '../question-types';
import { clearSet, dropSet, QZS } from '../state';

/** What a learner chooses in the studio. Each choice that changes the request drops the set on show. */

const MOST_POINTS = 6;
const MOST_SPICES = 2;
const TOO_MANY_POINTS = '最多选 6 个点，再多 AI 会顾不过来';

/** The current type, or the first of the stage. */
export const qzType = (): QuestionType =>
  qzTypes().find(({ id }) => id === QZS.type) ?? (qzTypes()[0] as QuestionType);

/** Fits the studio to the stage: picks of another one mean nothing here. */
export function qzTypeFit(): void {
  const [flag, name] = [qzCz() ? 1 : 0, getStage()] as const;
  if (QZS.stage !== flag || (QZS.stageName && QZS.stageName !== name)) {
    Object.assign(QZS, { stage: flag, ids: [], dark: [], exp: [], book: '' });
    clearSet();
  }
  QZS.stageName = name;
  if (qzType().id !== QZS.type) {
    QZS.type = qzType().id;
    clearSet();
  }
  if (qzCz() && !qzCzPoints().some(({ id }) => id === QZS.book)) QZS.book = '';
}

function changed(): void {
  QZS.err = '';
  dropSet();
}

const without = (list: readonly string[], entry: string) => list.filter((other) => other !== entry);

export function qzTypeSet(id: string): void {
  if (id === QZS.type) return;
  QZS.type = id;
  changed();
}

export function qzSpice(id: string): void {
  const { spice } = QZS;
  if (!spice.includes(id) && spice.length >= MOST_SPICES) {
    QZS.err = '最多点两个料，再多题会串味';
    return;
  }
  QZS.spice = spice.includes(id) ? without(spice, id) : [...spice, id];
  changed();
}

export const qzSpiceText = (): string =>
  QZS.spice.flatMap((id) => QZ_SPICE.find((spice) => spice.id === id)?.p ?? []).join('；');

export function qzCount(n: number): void {
  QZS.n = n;
  dropSet();
}

/** Whether there is room for the point; a full list says so. */
function pick(id: string): boolean {
  if (QZS.ids.length >= MOST_POINTS) {
    QZS.err = TOO_MANY_POINTS;
    return false;
  }
  QZS.ids = [...QZS.ids, id];
  return true;
}

const belongsTo = (id: string) => (key: string) => key.split('#')[0] === id;

/** How many of a point's conclusions and hidden lines are picked. */
export const qzDarkCount = (id: string): number => QZS.dark.filter(belongsTo(id)).length;

export function qzToggle(id: string): void {
  if (QZS.ids.includes(id)) {
    QZS.ids = without(QZS.ids, id);
    QZS.dark = QZS.dark.filter((key) => !belongsTo(id)(key));
  } else if (!pick(id)) return;
  changed();
}

/** Opens a point's conclusions, which picks it, or closes them. */
export function qzExp(id: string): void {
  if (QZS.exp.includes(id)) QZS.exp = without(QZS.exp, id);
  else if (QZS.ids.includes(id) || pick(id)) QZS.exp = [...QZS.exp, id];
  else return;
  QZS.err = '';
}

export function qzDarkLine(key: string): void {
  QZS.dark = QZS.dark.includes(key) ? without(QZS.dark, key) : [...QZS.dark, key];
  dropSet();
}

export function qzPickOpen(): void {
  QZS.pick = !QZS.pick;
}

/** Unfolds an entry of the point list; a senior book brings its conclusions first. */
export function qzBookOpen(id: string, redraw: () => void): void {
  const needed = qzCz() || qzUni() ? [] : [bookPack(id)];
  withPacks(needed, () => {
    QZS.book = QZS.book === id ? '' : id;
    redraw();
  });
}
