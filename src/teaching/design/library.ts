import { asMap, asMaps, asText } from '../../base/shape';
import { readList, writeJson } from '../../base/storage';
import { readDesign } from './reply';
import type { ShownDesign } from './state';
import type { SavedDesign } from './types';

const DG_LIB = 'jv_design_gen_v1';
const ROOM = 80;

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
  return {
    id: asText(entry.id),
    at: Number(entry.at) || 0,
    model: asText(entry.model),
    meta,
    data: readDesign(asMap(entry.data)),
  };
}

/** The lessons that were kept, newest first. */
export const dgLib = (): SavedDesign[] => asMaps(readList(DG_LIB)).map(readSaved);

/** Writes the list and tells whether it is there afterwards. */
const dgLibPut = (list: readonly SavedDesign[]): boolean => writeJson(DG_LIB, list.slice(0, ROOM));

export const dropDesign = (id: string): boolean => dgLibPut(dgLib().filter((saved) => saved.id !== id));

/** Answers the id of the copy; empty when the device refused it. */
export function keepDesign({ data, modelName, scope, wish }: ShownDesign): string {
  const at = Date.now();
  const { model, ...place } = wish;
  const saved = { id: `d${at}`, at, model, meta: { modelName, scope, ...place }, data };
  return dgLibPut([saved, ...dgLib()]) ? saved.id : '';
}
