import { quietly } from '../../base/quietly';
import { asMap, asText, isMap } from '../../base/shape';
import { readJson, readText, write } from '../../base/storage';
import { readTab, writeTab } from '../../base/tab-memory';
import { whose } from '../../base/whose';
import { currentHash, lend } from '../../shell/backstack';
import { redraw } from '../../shell/redraw';
import { foreignStage, STAGES } from '../../shell/stage';
import { qzLib, qzLibFp } from '../library';
import { clearSet, markOf, QZS, studio } from '../state';
import type { QuestionItem } from '../types';
import { qzBank } from './cache';

/**
 * The studio outlives its page: a phone that runs short of memory drops the app, half-done set and all. What
 * was chosen and answered is written at every change, so it has to be short: the questions lie in the bank.
 */
const KEY = 'qj:qz:studio:v1';

const { set: _, busy: __, err: ___, ...INITIAL } = QZS;
const NAMES = Object.keys(INITIAL) as (keyof typeof INITIAL)[];
const AT_FIRST = JSON.stringify(INITIAL);

/** The answers that the device had no room for: it says so once. */
let refused: object | undefined;

/** The text that this tab knows; anything else was written by another one. */
let known: string | null = null;

/**
 * What another tab has answered, or the next writing would lose it. To the set on this page each answer counts as it
 * was last given; those to other sets wait for them.
 */
export function followTabs(): void {
  const text = readText(KEY);
  if (text === known) return;
  known = text;
  const other = asMap(readJson(KEY));
  const { halves, handed } = QZS;
  const own = markOf(QZS.set);
  for (const [mark, answers] of Object.entries(asMap(other.halves)))
    if (mark !== own) halves[mark] = { ...asMap(answers), ...halves[mark] };
  QZS.handed = { ...(asMap(other.handed) as typeof handed), ...handed };

  // The set that is open there.
  const [theirs, ans, self] = [withoutType(asText(other.mark)), asMap(other.ans), asMap(other.self)];
  if (!theirs) return;
  if (other.graded) {
    QZS.handed[theirs] = { ans, self } as (typeof handed)[string];
    delete halves[theirs];
  } else if (theirs !== own) {
    if (Object.keys(ans).length) halves[theirs] = { ...halves[theirs], ...ans };
  } else if (!QZS.graded) Object.assign(QZS.ans, ans);
}
const withoutType = (mark: string) => mark.slice(mark.indexOf('#'));

let isTaking = false;

/** The tab's own record, which it finds again when it is loaded anew, whatever another one has opened since. */
const TAB = 'qj:qz:studio:tab';

function recordNow(): string {
  const { set, type } = QZS;
  const mark = set ? qzLibFp({ type, items: set }) : '';
  const fields = Object.fromEntries(NAMES.map((name) => [name, QZS[name]]));
  return JSON.stringify({ ...fields, from: studio.QZ_FROM, mark, lent: foreignStage() });
}

const keepTab = (text: string) => writeTab(TAB, JSON.stringify({ text, whose: whose() }));

function ownRecord(): string | undefined {
  const { text, whose: owner } = asMap(quietly(() => JSON.parse(readTab(TAB) ?? 'null')));
  return owner === whose() && typeof text === 'string' ? text : undefined;
}

/** Answers given in another tab are shown here too: whoever goes on from an older text would write it over the new one. */
export function watchTabs(): void {
  addEventListener('storage', ({ key }) => {
    const before = JSON.stringify(QZS.ans);
    if (key !== KEY) return;
    followTabs();
    keepTab(recordNow());
    if (currentHash() !== '#/quiz' || JSON.stringify(QZS.ans) === before) return;
    isTaking = true;
    // A drawing spares the field that is being typed in; now that is one in the other tab.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    redraw('current');
    isTaking = false;
  });
}

export function keepStudio(): void {
  const { ans } = QZS;
  // Two tabs would answer each other without end.
  if (refused === ans || isTaking) return;
  followTabs();
  const text = recordNow();
  keepTab(text);
  if (text !== readText(KEY) && !write(KEY, text)) refused = ans;
  known = readText(KEY);
}

function isLike(value: unknown, initial: unknown): boolean {
  if (Array.isArray(initial))
    return Array.isArray(value) && value.every((entry) => typeof entry === 'string');
  if (isMap(initial)) return isMap(value);
  return initial === undefined || initial === null ? value !== undefined : typeof value === typeof initial;
}

/** What this tab, or else the last run, left in the studio. */
export function recallStudio(): void {
  known = ownRecord() ?? readText(KEY);
  const stored = asMap(quietly(() => JSON.parse(known ?? 'null')));
  for (const name of NAMES)
    if (isLike(stored[name], INITIAL[name])) Object.assign(QZS, { [name]: stored[name] });
  if (stored.from === 'teach') studio.QZ_FROM = 'teach';
  const { lent } = stored;
  if (currentHash() === '#/quiz' && STAGES.some((stage) => stage === lent)) lend(lent as string);
  QZS.set = stored.mark ? setWith(stored.mark) : null;
  if (!QZS.set) clearSet();
  followTabs();
}

/** Another account's records: its learner finds the studio as she left it, or as new. */
export function changeStudio(): void {
  const nothing = { set: null, busy: false, err: '', stage: undefined, stageName: undefined };
  Object.assign(QZS, nothing, JSON.parse(AT_FIRST));
  studio.QZ_FROM = 'chapter';
  recallStudio();
}

function setWith(mark: unknown): QuestionItem[] | null {
  const sets = [...(QZS.unfiled ? [QZS.unfiled] : []), ...qzLib(), ...Object.values(qzBank())];
  return sets.find((set) => qzLibFp(set) === mark)?.items ?? null;
}
