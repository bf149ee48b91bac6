import { asList, asMap, asMaps } from '../../base/shape';
import { readMap, writeJson } from '../../base/storage';
import { redraw } from '../../shell/redraw';
import { parseHash } from '../../shell/router';
import { known, left, paperBankSync } from './bank';
import { draftRecord, restoreDrafts } from './drafts';
import { PAPER_CFG, PAPER_TYPES, type PaperItem, paper, paperItem, paperParseMark } from './state';

const KEY = 'jv_paper_v1';
const SAVED = [
  'title',
  'time',
  'singlePer',
  'fillPer',
  'essayUnity',
  'showHead',
  'showNote',
  'showAns',
  'note',
  'headOn',
  'custom',
  'filter',
  'src',
  'kw',
] as const;
/** Read by earlier versions. */
const SEQ = { 单选: 0, 填空: 0, 解答: 0 };

function save(): boolean {
  const { PAPER_MANUAL_IDS: manualIds, PAPER_MSEQ: mseq } = paper;
  const pool = paper.PAPER_POOL.map(({ id, type, kp, q, opts, ans, why, marks, bank, ai, pids }) => {
    return { id, type, kp, q, opts, ans, why, marks, bank: Boolean(bank), ai: Boolean(ai), pids };
  });
  return writeJson(KEY, {
    v: 1,
    ...Object.fromEntries(SAVED.map((name) => [name, PAPER_CFG[name]])),
    basket: paper.PAPER_BASKET,
    pool,
    manualIds,
    manualItems: Object.fromEntries(manualIds.map((id) => [id, paperItem(id)])),
    seq: SEQ,
    mseq,
    stage: known.stage,
    left: Object.fromEntries(left),
    drafts: draftRecord(),
  });
}

const SOON = 400;
let timer: ReturnType<typeof setTimeout> | undefined;
let isDue = false;

/** Writing a full pool takes longer than a tap may: it waits until the taps pause, or the app is left. */
export function paperSave(): void {
  isDue = true;
  clearTimeout(timer);
  timer = setTimeout(saveNow, SOON);
}

/** What a full device refused stays due: by the time the app is left there may be room. */
function saveNow(): void {
  clearTimeout(timer);
  if (isDue) isDue = !save();
}

let isRestored = false;

/** Brings the paper back, once, when its page is first drawn. */
export function paperInitOnce(): void {
  if (isRestored) return;
  isRestored = true;
  addEventListener('pagehide', saveNow);
  document.addEventListener('visibilitychange', saveNow);
  addEventListener('storage', takeOver);
  restore();
  paperBankSync();
}

/** Another tab has saved the paper: this one goes on from there, or its older copy would replace the new one. */
function takeOver({ key }: StorageEvent): void {
  if (key !== KEY) return;
  const { src } = PAPER_CFG;
  restore();
  // A form that is open stays in sight.
  PAPER_CFG.src = src;
  if (parseHash(location.hash).page === 'paper') redraw('current');
  // Drawing plans a save, and two tabs would answer each other without end.
  clearTimeout(timer);
  isDue = false;
}

function readItem(entry: Record<string, unknown>): PaperItem | undefined {
  const type = PAPER_TYPES.find((name) => name === entry.type);
  if (!entry.id || !type || entry.sample === true) return undefined;
  const [kp, q, ans, why] = [entry.kp, entry.q, entry.ans, entry.why].map((text) => String(text ?? ''));
  const texts = { kp: kp!, q: q!, ans: ans!, why: why! };
  const lists = {
    ...(Array.isArray(entry.opts) && { opts: entry.opts.map(String) }),
    ...(Array.isArray(entry.pids) && { pids: entry.pids.map(String) }),
  };
  const { bank, ai, manual } = entry;
  const origin = { bank: Boolean(bank), ai: Boolean(ai), manual: Boolean(manual) };
  return { id: String(entry.id), type, ...texts, ...lists, ...origin, marks: paperParseMark(entry.marks, 1) };
}

function restore(): void {
  const record = readMap(KEY);
  if (record.v !== 1 || !Array.isArray(record.pool) || !Array.isArray(record.basket)) return;
  const manual = asMap(record.manualItems);
  const typed = asList(record.manualIds).flatMap((id) => readItem(asMap(manual[String(id)])) ?? []);
  paper.PAPER_POOL = asMaps(record.pool).flatMap((entry) => readItem(entry) ?? []);
  paper.PAPER_ITEMS = new Map([...paper.PAPER_POOL, ...typed].map((item) => [item.id, item]));
  paper.PAPER_MANUAL_IDS = typed.map(({ id }) => id);
  paper.PAPER_MSEQ = Number(record.mseq) || 0;
  paper.PAPER_BASKET = asList(record.basket)
    .map(String)
    .filter((id) => paperItem(id));
  Object.assign(known, { stage: String(record.stage ?? ''), bank: '' });
  left.clear();
  for (const [stage, places] of Object.entries(asMap(record.left)))
    left.set(stage, asMaps(places) as unknown as { id: string; marks: number }[]);
  restoreDrafts(record.drafts);

  const { headOn, custom } = PAPER_CFG;
  for (const name of custom) delete headOn[name];
  for (const name of SAVED)
    if (typeof record[name] === typeof PAPER_CFG[name]) Object.assign(PAPER_CFG, { [name]: record[name] });
  PAPER_CFG.headOn = Object.assign(headOn, record.headOn);
  PAPER_CFG.custom = asList(record.custom).map(String);
  PAPER_CFG.src = record.src === 'AI' ? 'AI' : '题库';
}
