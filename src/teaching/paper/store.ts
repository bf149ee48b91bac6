import { PAPERS } from '../../account/keys';
import { halfDone } from '../../base/half-done';
import { once } from '../../base/once';
import { isNewer } from '../../base/renewed';
import { asList, asMap, asMaps } from '../../base/shape';
import { bookOf, pointOf } from '../../catalogue/books';
import { redraw } from '../../shell/redraw';
import { parseHash } from '../../shell/router';
import { getStage } from '../../shell/stage';
import { known } from './bank';
import { defendDraft, draftRecord, restoreDrafts } from './drafts';
import {
  newSettings,
  PAPER_AI,
  PAPER_CFG,
  PAPER_TYPES,
  type PaperItem,
  paper,
  paperItem,
  paperParseMark,
} from './state';

/** What the device keeps of the papers: each stage has one of its own. */

type PaperRecord = Record<string, unknown>;

const SETTINGS = Object.keys(newSettings()) as (keyof ReturnType<typeof newSettings>)[];
/** Read by earlier versions. */
const SEQ = { 单选: 0, 填空: 0, 解答: 0 };

/** The papers of the other stages, as they were left. */
const others = new Map<string, PaperRecord>();
/** The paper on show as it was read: it may hold more than this version knows. */
let source: PaperRecord = {};

/**
 * The paper on show. Of the bank only what was picked: browsers put much-written storage on disk late, and a copy of
 * a whole bank in every save could cost minutes of typing.
 */
function recordNow(): PaperRecord {
  const { PAPER_BASKET: basket, PAPER_MANUAL_IDS: manualIds, PAPER_MSEQ: mseq } = paper;
  const picked = new Set(basket);
  return {
    ...source,
    v: 1,
    ...Object.fromEntries(SETTINGS.map((name) => [name, PAPER_CFG[name]])),
    basket,
    pool: paper.PAPER_POOL.filter(({ id, bank }) => !bank || picked.has(id)),
    manualIds,
    manualItems: Object.fromEntries(manualIds.map((id) => [id, paperItem(id)])),
    seq: SEQ,
    mseq,
    stage: known.stage,
    drafts: draftRecord(),
  };
}

/** As a newer version has written them: they are shown as far as this one can read them, and stay as they are. */
let foreign: PaperRecord | undefined;
export const isReadOnly = (): boolean => foreign !== undefined;

const { follow, keep } = halfDone({
  key: PAPERS,
  isDevices: true,
  now: () => foreign ?? { ...recordNow(), left: Object.fromEntries(others) },
  begin: restore,
  join(record) {
    const { src } = PAPER_CFG;
    const { stage } = known;
    restore(record);
    // The other tab may be at work on another stage's paper; here a form that is open stays in sight.
    turnTo(stage);
    PAPER_CFG.src = src;
    defendDraft();
  },
  draw: () => parseHash(location.hash).page === 'paper' && redraw('current'),
});

export { keep as paperSave };

/** Brings the papers back, once, when their page is first drawn. */
export const paperInitOnce = once(() => {
  addEventListener('pagehide', () => {
    // A field with the caret in it has not yet said what was typed.
    if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur();
  });
  known.stage = getStage();
  follow();
});

/** What was typed into it waits as a draft. */
export const closeForm = (): object =>
  Object.assign(PAPER_CFG.form, { open: false, editId: null, msg: '', ocr: null });

/** Shows the paper of the learning stage. */
export function followStage(): void {
  if (getStage() === known.stage) return;
  PAPER_AI.kwOf[known.stage] = PAPER_AI.kw;
  turnTo(getStage());
  closeForm();
  PAPER_AI.kw = PAPER_AI.kwOf[known.stage] ?? '';
  PAPER_CFG.step = 1;
}

/** Works on the paper of a stage, whichever is on show: what was asked for one must not end up in another. */
export function onPaperOf<T>(stage: string, work: () => T): T {
  const shown = known.stage;
  const { src } = PAPER_CFG;
  turnTo(stage);
  try {
    return work();
  } finally {
    turnTo(shown);
    // A form that is open stays in sight.
    PAPER_CFG.src = src;
  }
}

function turnTo(stage: string): void {
  if (stage === known.stage) return;
  others.set(known.stage, recordNow());
  enter({ ...others.get(stage), stage });
  others.delete(stage);
}

function readItem(entry: Record<string, unknown>): PaperItem | undefined {
  const { id, opts, pids, bank, ai, manual } = entry;
  const type = PAPER_TYPES.find((name) => name === entry.type);
  if (!id || !type || entry.sample === true) return undefined;
  const [kp, q, ans, why] = [entry.kp, entry.q, entry.ans, entry.why].map((text) => String(text ?? ''));
  const lists = {
    ...(Array.isArray(opts) && { opts: opts.map(String) }),
    ...(Array.isArray(pids) && { pids: pids.map(String) }),
  };
  const { opts: _, pids: __, ...more } = entry;
  const origin = { bank: Boolean(bank), ai: Boolean(ai), manual: Boolean(manual) };
  const texts = { kp: kp!, q: q!, ans: ans!, why: why! };
  return {
    ...more,
    id: String(id),
    type,
    ...texts,
    ...lists,
    ...origin,
    marks: paperParseMark(entry.marks, 1),
  };
}

function restore(record: PaperRecord): void {
  foreign = isNewer(record) ? record : undefined;
  const isSound = record.v === 1 && Array.isArray(record.pool) && Array.isArray(record.basket);
  if (!isSound && !foreign) return;
  others.clear();
  for (const [stage, paper] of Object.entries(asMap(record.left))) others.set(stage, asMap(paper));
  enter(record);
}

function enter({ left: _, ...record }: PaperRecord): void {
  source = record;
  const manual = asMap(record.manualItems);
  const typed = asList(record.manualIds).flatMap((id) => readItem(asMap(manual[String(id)])) ?? []);
  paper.PAPER_POOL = asMaps(record.pool).flatMap((entry) => readItem(entry) ?? []);
  paper.PAPER_ITEMS = new Map([...paper.PAPER_POOL, ...typed].map((item) => [item.id, item]));
  paper.PAPER_MANUAL_IDS = typed.map(({ id }) => id);
  paper.PAPER_MSEQ = Number(record.mseq) || 0;
  paper.PAPER_BASKET = asList(record.basket)
    .map(String)
    .filter((id) => paperItem(id));
  Object.assign(known, { stage: String(record.stage || stageOf(paper.PAPER_BASKET)), bank: '' });
  restoreDrafts(record.drafts);

  const settings = newSettings();
  for (const name of SETTINGS)
    if (typeof record[name] === typeof settings[name]) Object.assign(settings, { [name]: record[name] });
  settings.headOn = Object.assign(newSettings().headOn, record.headOn);
  settings.custom = asList(record.custom).map(String);
  settings.src = record.src === 'AI' ? 'AI' : '题库';
  Object.assign(PAPER_CFG, settings);
}

/** Early versions had one paper and did not note its stage: that of its questions from the bank. */
function stageOf(basket: readonly string[]): string {
  const point = basket.flatMap((id) => paperItem(id)?.pids ?? []).find((id) => pointOf(id));
  return point ? (bookOf(pointOf(point)!.bookId)?.stage ?? '大学') : getStage();
}
