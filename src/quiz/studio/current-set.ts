import { timeStamp } from '../../base/dates';
import { qzLibText } from '../export/set-text';
import { qzCopy, qzPrintAsk, saveExport } from '../export/sheets';
import { qzLib, qzLibFp } from '../library';
import { QZS } from '../state';
import type { OpenSet } from '../types';
import { qzType } from './choices';

/** The set on show, in the bank's shape, and as old as the bank has it: on every device it is shared under one name. */
export function qzCurSet(): OpenSet {
  const { type, ids, set } = QZS;
  const items = set ?? [];
  const mark = qzLibFp({ type, items });
  const at = qzLib().find((kept) => qzLibFp(kept) === mark)?.at ?? Date.now();
  return { at, type, tn: qzType().t, ids: [...ids], n: items.length, items };
}

const name = () => `Orvessa-${qzType().t}-${timeStamp()}`;

const withSet = (work: (set: OpenSet) => void) => () => {
  const set = qzCurSet();
  if (set.items.length) work(set);
};

export const exportActions = {
  qzCopyCur: withSet((set) => qzCopy(qzLibText(set))),
  qzDlCur: withSet((set) => saveExport({ kind: 'txt', name: `${name()}.txt`, text: qzLibText(set) })),
  qzHtmlCur: withSet((set) => qzPrintAsk([set], name())),
};
