import { asList, asMap, asText } from '../../base/shape';
import { readMap, remove, writeJson } from '../../base/storage';
import { type Answers, clearPractice, endPractice, JVPB, noAnswers, openItems, RANDOM } from './bank';

/**
 * A phone that runs short of memory drops an app that is out of sight, half-done questions and all. What is open then
 * is written down, and found again by the next start. Lists that were left before they were checked wait here, too.
 */
const KEY = 'qj:qz:public:v1';

interface Begun {
  sel: Answers;
  /** The questions of the random draw. */
  draw: string[];
}

/** Whether the key holds what this run knows of. Until the questions have come, the last run's answers wait there. */
let isRecalled = false;

/** By file. */
const begunLists = () =>
  Object.assign(Object.create(null), asMap(readMap(KEY).begun)) as Record<string, Begun>;

function store(visit: object, begun = begunLists()): void {
  if (Object.keys({ ...visit, ...begun }).length) writeJson(KEY, { ...visit, begun });
  else remove(KEY);
}

const drawn = () => JVPB.draw.map(({ id }) => id);
const questions = (ids: unknown) => {
  const items = new Map(JVPB.items.map((item) => [item.id, item]));
  return asList(ids).flatMap((id) => items.get(asText(id)) ?? []);
};

export function noteVisit(isHere: boolean): void {
  const { file, one, oneDone, sel, again, checked, aside } = JVPB;
  if (isHere && file) {
    isRecalled = true;
    store({ file, draw: drawn(), one: one?.id, oneDone, sel, again, checked, aside });
  } else if (isRecalled) store({});
}

/** Goes on where the last run was dropped, once the questions are here. Every later visit begins with the overview. */
export function recallVisit(): void {
  if (isRecalled) return;
  isRecalled = true;
  const { file, draw, one, oneDone, sel, again, checked, aside } = readMap(KEY);
  store({});
  if (!file) return;
  JVPB.file = asText(file);
  JVPB.draw = questions(draw);
  clearPractice();
  if (openItems().length) {
    Object.assign(JVPB.sel, asMap(sel));
    Object.assign(JVPB.again, asMap(again));
    Object.assign(JVPB, {
      one: questions([one])[0] ?? null,
      oneDone: oneDone === true,
      checked: checked === true,
    });
    if (JVPB.one) {
      const list = asMap(aside);
      JVPB.aside = { sel: noAnswers(asMap(list.sel) as Answers), checked: list.checked === true };
    }
  } else JVPB.file = '';
}

/** Leaves the open list. What was answered there waits until it is gone on with, unless it is checked. */
export function leaveList(): void {
  if (JVPB.one) endPractice();
  const { file, sel, checked } = JVPB;
  if (file) {
    const { [file]: _, ...others } = begunLists();
    const isBegun = !checked && Object.values(sel).some(Boolean);
    store({}, isBegun ? { ...others, [file]: { sel, draw: file === RANDOM ? drawn() : [] } } : others);
  }
  JVPB.file = '';
  clearPractice();
}

/** Opens a list as far as it was done. */
export function openList(name: string): void {
  leaveList();
  JVPB.file = name;
  const { sel, draw } = asMap(begunLists()[name]);
  if (name === RANDOM) JVPB.draw = questions(draw);
  JVPB.sel = noAnswers(asMap(sel) as Answers);
}

/** How many questions a draw has that was left half-done. */
export const begunDraw = (): number => questions(asMap(begunLists()[RANDOM]).draw).length;

/** A half-done draw goes before a new one. */
export function goOnDrawing(): boolean {
  recallVisit();
  leaveList();
  const isBegun = begunDraw() > 0;
  if (isBegun) openList(RANDOM);
  return isBegun;
}
