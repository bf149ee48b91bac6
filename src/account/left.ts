import { asMap, isMap } from '../base/shape';
import { familyOf, REMOVALS } from './keys';
import { parse, recordsOf, storedForm } from './records';
import { isRemoved } from './removals';
import type { Store } from './store';

function leftText(key: string, text: string | null): string | null {
  if (key.startsWith(REMOVALS)) {
    const notes = Object.entries(asMap(parse(text)));
    return JSON.stringify(Object.fromEntries(notes.filter(([, moment]) => !isRemoved(moment))));
  }
  const family = familyOf(key);
  const records = family && recordsOf(family, parse(text));
  if (!records) return text;
  for (const [id, record] of records) {
    if (!isMap(record)) continue;
    const { unstarred, ...kept } = record;
    const { at, when, round, ...rest } = kept;
    records.set(id, family.noted ? kept : { ...rest, left: true });
  }
  return JSON.stringify(storedForm(family, records));
}

/**
 * Another account signs in. The records stay and will join hers, but they remove nothing of hers, and but for stars no
 * moment puts them before what she did herself. Answers whether the device had room for that.
 */
export const leaveRecords = (store: Store): boolean =>
  store.keys().every((key) => {
    const text = store.read(key);
    const left = leftText(key, text);
    return left === text || store.write(key, left!);
  });
