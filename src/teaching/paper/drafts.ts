import { asList, asMap, asText } from '../../base/shape';
import { PAPER_CFG, PAPER_TYPES } from './state';

const { form } = PAPER_CFG;
type Draft = Pick<typeof form, 'type' | 'marks' | 'q' | 'opts' | 'ans' | 'why' | 'kp'>;

/** What was typed into the form and is no question yet, by the id of the question being changed. */
const drafts = new Map<string, Draft>();
const NEW = '';

export const draftOf = (id: string | null): Draft | undefined => drafts.get(id ?? NEW);
export const dropDraft = (id: string | null): boolean => drafts.delete(id ?? NEW);

export function keepDraft(): void {
  const { editId, type, marks, q, opts, ans, why, kp } = form;
  if ([q, ans, why, kp, ...opts].some((text) => text.trim()))
    drafts.set(editId ?? NEW, { type, marks, q, opts: [...opts], ans, why, kp });
  else dropDraft(editId);
}

export const draftRecord = (): Record<string, Draft> => Object.fromEntries(drafts);

export function restoreDrafts(record: unknown): void {
  drafts.clear();
  for (const [id, entry] of Object.entries(asMap(record))) {
    const { type, marks, q, opts, ans, why, kp } = asMap(entry);
    drafts.set(id, {
      type: PAPER_TYPES.find((name) => name === type) ?? '单选',
      marks: asText(marks),
      q: asText(q),
      opts: form.opts.map((_, i) => asText(asList(opts)[i])),
      ans: asText(ans),
      why: asText(why),
      kp: asText(kp),
    });
  }
}
