import { halfDone } from '../../base/half-done';
import { asMap, isMap } from '../../base/shape';
import { currentHash, lend } from '../../shell/backstack';
import { redraw } from '../../shell/redraw';
import { foreignStage, STAGES } from '../../shell/stage';
import { qzLib, qzLibFp } from '../library';
import { clearSet, markOf, putAnswersBy, QZS, studio } from '../state';
import type { QuestionItem } from '../types';
import { qzBank } from './cache';

/**
 * What was chosen in the studio, and the answers to the sets by the mark of each. It is written at every change, so it
 * has to be short: the questions lie in the bank.
 */
const { set: _, busy: __, err: ___, ...INITIAL } = QZS;
const NAMES = Object.keys(INITIAL) as (keyof typeof INITIAL)[];
const AT_FIRST = JSON.stringify(INITIAL);
const NOTHING = { set: null, busy: false, err: '', stage: undefined, stageName: undefined };

/** Another tab has changed the answers on this page. */
let isNews = false;

const { follow, keep } = halfDone({
  key: 'qj:qz:studio:v1',
  now() {
    putAnswersBy();
    const { set, type } = QZS;
    const mark = set ? qzLibFp({ type, items: set }) : '';
    const fields = Object.fromEntries(NAMES.map((name) => [name, QZS[name]]));
    return { ...fields, from: studio.QZ_FROM, mark, lent: foreignStage() };
  },
  begin(kept) {
    Object.assign(QZS, NOTHING, JSON.parse(AT_FIRST));
    for (const name of NAMES)
      if (isLike(kept[name], INITIAL[name])) Object.assign(QZS, { [name]: kept[name] });
    studio.QZ_FROM = kept.from === 'teach' ? 'teach' : 'chapter';
    const lent = STAGES.find((stage) => stage === kept.lent);
    if (lent && currentHash() === '#/quiz') lend(lent);
    QZS.set = setWith(kept.mark);
    if (!QZS.set) clearSet();
  },
  join({ halves, handed }) {
    Object.assign(QZS, { halves: asMap(halves), handed: asMap(handed) });
    // Handed in there, the set begins anew here.
    const answers = QZS.halves[markOf(QZS.set)] ?? {};
    isNews = !QZS.graded && JSON.stringify(answers) !== JSON.stringify(QZS.ans);
    if (isNews) QZS.ans = answers;
  },
  draw() {
    if (!isNews || currentHash() !== '#/quiz') return;
    // A drawing spares the field that is being typed in; now that is one in the other tab.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    redraw('current');
  },
});

export { follow as followStudio, keep as keepStudio };

function isLike(value: unknown, initial: unknown): boolean {
  if (Array.isArray(initial))
    return Array.isArray(value) && value.every((entry) => typeof entry === 'string');
  if (isMap(initial)) return isMap(value);
  return initial === undefined || initial === null ? value !== undefined : typeof value === typeof initial;
}

function setWith(mark: unknown): QuestionItem[] | null {
  if (!mark) return null;
  const sets = [...(QZS.unfiled ? [QZS.unfiled] : []), ...qzLib(), ...Object.values(qzBank())];
  return sets.find((set) => qzLibFp(set) === mark)?.items ?? null;
}
