import { asList, asMap, asText } from '../../base/shape';
import { readMap, remove, writeJson } from '../../base/storage';
import { type Answers, clearPractice, JVPB, noAnswers, openItems, RANDOM } from './bank';

/**
 * A phone that runs short of memory drops an app that is out of sight, half-done questions and all. What is open then
 * is written down, and found again by the next start.
 */
const KEY = 'qj:qz:public:v1';

/** Whether the key holds what this run knows of. Until the questions have come, the last run's answers wait there. */
let isRecalled = false;

export function noteVisit(isHere: boolean): void {
  const { file, draw, one, oneDone, sel, checked, aside } = JVPB;
  if (isHere && file) {
    isRecalled = true;
    writeJson(KEY, { file, draw: draw.map(({ id }) => id), one: one?.id, oneDone, sel, checked, aside });
  } else if (isRecalled) remove(KEY);
}

/** Goes on where the last run was dropped, once the questions are here. Every later visit begins with the overview. */
export function recallVisit(): void {
  if (isRecalled) return;
  isRecalled = true;
  const { file, draw, one, oneDone, sel, checked, aside } = readMap(KEY);
  remove(KEY);
  if (!file) return;
  const items = new Map(JVPB.items.map((item) => [item.id, item]));
  JVPB.file = asText(file);
  JVPB.draw = asList(draw).flatMap((id) => items.get(asText(id)) ?? []);
  clearPractice();
  if (openItems().length) {
    Object.assign(JVPB.sel, asMap(sel));
    Object.assign(JVPB, {
      one: items.get(asText(one)) ?? null,
      oneDone: oneDone === true,
      checked: checked === true,
    });
    if (JVPB.one) {
      const list = asMap(aside);
      JVPB.aside = { sel: noAnswers(asMap(list.sel) as Answers), checked: list.checked === true };
    }
  } else JVPB.file = '';
}

/** A half-done draw that the last run was dropped with goes before a new one. */
export function recallDraw(): boolean {
  const { file, checked, sel, aside } = readMap(KEY);
  const given = [sel, asMap(aside).sel].flatMap((answers) => Object.values(asMap(answers)));
  if (isRecalled || file !== RANDOM || checked === true || !given.some(Boolean)) return false;
  recallVisit();
  return JVPB.file !== '';
}
