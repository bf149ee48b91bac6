import { asMap, asMaps } from '../../base/shape';
import { readList, writeJson } from '../../base/storage';
import { readDesign } from './reply';
import type { ShownDesign } from './state';
import type { SavedDesign } from './types';

const DG_LIB = 'jv_design_gen_v1';
const ROOM = 80;

const text = (value: unknown) => String(value ?? '');

function readSaved(entry: Record<string, unknown>): SavedDesign {
  const { modelName, scope, stage, book, ch, sec } = asMap(entry.meta);
  const meta = {
    modelName: text(modelName),
    scope: text(scope),
    stage: text(stage),
    book: text(book),
    ch: text(ch),
    sec: text(sec),
  };
  return {
    id: text(entry.id),
    at: Number(entry.at) || 0,
    model: text(entry.model),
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
