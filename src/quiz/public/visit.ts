import { halfDone } from '../../base/half-done';
import { asList, asMap, asText } from '../../base/shape';
import { currentHash } from '../../shell/backstack';
import { clearPractice, endPractice, JVPB, openItems, RANDOM, wholeList } from './bank';

export const PAGE = '#/pubbank';
export const isHere = () => currentHash() === PAGE && document.querySelector('#p-pubbank.on') !== null;

const questions = (ids: unknown) => {
  const items = new Map(JVPB.items.map((item) => [item.id, item]));
  return asList(ids).flatMap((id) => items.get(asText(id)) ?? []);
};

/** The open list as far as it is done, with the questions of a random draw. */
const listNow = () => ({ ...wholeList(), draw: JVPB.draw.map(({ id }) => id) });

function show(file: string, kept: unknown): void {
  const { sel, again, checked, draw } = asMap(kept);
  clearPractice();
  JVPB.file = file;
  if (file === RANDOM) JVPB.draw = questions(draw);
  Object.assign(JVPB.sel, sel);
  Object.assign(JVPB.again, again);
  JVPB.checked = checked === true;
}

/** Lists that were left before they were checked, by file. */
let begun: Record<string, unknown> = {};

function takeBegun(kept: Record<string, unknown>): void {
  begun = Object.assign(Object.create(null), kept.begun);
}

/** The list that is open, and those that wait. Every visit but one that was dropped begins with the overview. */
const { follow, keep } = halfDone({
  key: 'qj:qz:public:v1',
  now: () => ({ ...(JVPB.file && isHere() && { file: JVPB.file, open: listNow() }), begun }),
  begin(kept) {
    if (!JVPB.loaded || JVPB.err) return false;
    takeBegun(kept);
    show(asText(kept.file), kept.open);
    if (!openItems().length) JVPB.file = '';
    return true;
  },
  join: takeBegun,
});

export { follow as followVisit };

/** Leaves the open list. What was answered there waits until it is gone on with, unless it is checked. */
export function leaveList(): void {
  follow();
  endPractice();
  const { file, sel, checked } = JVPB;
  delete begun[file];
  if (file && !checked && Object.values(sel).some(Boolean)) begun[file] = listNow();
  show('', {});
  keep();
}

/** Opens a list as far as it was done. */
export function openList(name: string): void {
  leaveList();
  show(name, begun[name]);
}

/** How many questions a draw has that was left half-done. */
export const begunDraw = (): number => questions(asMap(begun[RANDOM]).draw).length;

/** A half-done draw goes before a new one. */
export function goOnDrawing(): boolean {
  leaveList();
  const isBegun = begunDraw() > 0;
  if (isBegun) openList(RANDOM);
  return isBegun;
}
