import { asList, asMap, asText } from '../../base/shape';
import { tabName } from '../../base/tab-name';
import { PAPER_CFG, PAPER_TYPES, paper } from './state';

const { form } = PAPER_CFG;
type Draft = Pick<typeof form, 'type' | 'marks' | 'q' | 'opts' | 'ans' | 'why' | 'kp'>;

/**
 * What was typed into the form and is no question yet, by the id of the question being changed. A new question has
 * none, and two tabs may begin one each: it goes by the name of its tab.
 */
const drafts = new Map<string, Draft>();
/** Earlier versions had one place for all tabs. */
const NEW = /^(new .*)?$/;
const mine = () => `new ${tabName()}`;

/** This tab's own, or else the last that any tab began: it may be closed by now. */
const begun = () =>
  (drafts.has(mine()) ? undefined : [...drafts.keys()].reverse().find((id) => NEW.test(id))) ?? mine();

export const draftOf = (id: string | null): Draft | undefined => drafts.get(id ?? begun());
export const dropDraft = (id: string | null): boolean => drafts.delete(id ?? mine());

/** Whoever goes on with what another tab began goes on with it here. */
export function takeDraft(): Draft | undefined {
  const draft = draftOf(null);
  drafts.delete(begun());
  if (draft) drafts.set(mine(), draft);
  return draft;
}

export const isBlank = (): boolean =>
  [form.q, form.ans, form.why, form.kp, ...form.opts].every((text) => !text.trim());

export function keepDraft(): void {
  const { editId, type, marks, q, opts, ans, why, kp } = form;
  if (!isBlank()) drafts.set(editId ?? mine(), { type, marks, q, opts: [...opts], ans, why, kp });
  else dropDraft(editId);
}

export const draftRecord = (): Record<string, Draft> => Object.fromEntries(drafts);

/** Another tab has taken this one's question for left behind, while it is still being typed here; unless it has finished it. */
export function defendDraft(): void {
  const isFinished = [...paper.PAPER_ITEMS.values()].some(({ manual, q }) => manual && q === form.q.trim());
  if (form.open && !form.editId && !isFinished && !drafts.has(mine())) keepDraft();
}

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
