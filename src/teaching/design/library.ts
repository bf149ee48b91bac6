import { isNewer } from '../../base/renewed';
import { asMap, asMaps, asText } from '../../base/shape';
import { readJson, readList, writeJson } from '../../base/storage';
import { authToast } from '../../shell/toast';
import { readDesign } from './reply';
import type { ShownDesign } from './state';
import type { SavedDesign } from './types';

export const DG_LIB = 'jv_design_gen_v1';
/** Another one pushes out the oldest. */
export const ROOM = 80;

function readSaved(entry: Record<string, unknown>): SavedDesign {
  const { modelName, scope, stage, book, ch, sec } = asMap(entry.meta);
  const meta = {
    modelName: asText(modelName),
    scope: asText(scope),
    stage: asText(stage),
    book: asText(book),
    ch: asText(ch),
    sec: asText(sec),
  };
  const data = asMap(entry.data);
  return {
    id: asText(entry.id),
    at: Number(entry.at) || 0,
    model: asText(entry.model),
    meta,
    // With what a newer version has added: it must outlast a change of mind about the star.
    data: { ...data, ...readDesign(data) },
  };
}

/** The lessons that were kept, newest first. */
export const dgLib = (): SavedDesign[] => asMaps(readList(DG_LIB)).map(readSaved);

/** Writes the list and tells whether it is there afterwards. */
function dgLibPut(list: readonly unknown[]): boolean {
  if (!isNewer(readJson(DG_LIB))) return writeJson(DG_LIB, list.slice(0, ROOM));
  authToast('收藏是用更新的版本存的，先更新应用');
  return false;
}

/** The others stay as they were written. */
export const dropDesign = (id: string): boolean =>
  dgLibPut(readList(DG_LIB).filter((saved) => asMap(saved).id !== id));

function recordOf({ data, modelName, scope, wish }: ShownDesign): SavedDesign {
  const at = Date.now();
  const { model, ...place } = wish;
  return { id: `d${at}`, at, model, meta: { modelName, scope, ...place }, data };
}

/** Answers the id of the copy; empty when the device refused it. */
export function keepDesign(design: ShownDesign): string {
  const saved = recordOf(design);
  if (!dgLibPut([saved, ...readList(DG_LIB)])) return '';
  writeJson(UNKEPT, unkept().filter(isOther(design)));
  return saved.id;
}

const UNKEPT = 'jv_design_unkept_v1';

/** So many wait at most. */
const MOST_UNKEPT = 5;

/** Earlier versions had room for one. */
const unkept = () => asMaps([readJson(UNKEPT)].flat());

const isOther = (design: Pick<ShownDesign, 'data'>) => {
  const text = JSON.stringify(design.data);
  return (saved: Record<string, unknown>) => JSON.stringify(readSaved(saved).data) !== text;
};

/** A lesson was paid for, also when nobody has kept it: it waits until it is kept, or others take its place. */
export const holdDesign = (design: ShownDesign): boolean =>
  writeJson(UNKEPT, [...unkept().filter(isOther(design)), recordOf(design)].slice(-MOST_UNKEPT));

/** The latest last. */
export const heldDesigns = (): SavedDesign[] => unkept().map(readSaved);
