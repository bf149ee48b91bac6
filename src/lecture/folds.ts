import { uni } from './state';

/** What the reader has unfolded, for as long as the app runs; everything starts folded. */
type Flags = Record<string, boolean>;
const flags = (): Flags => Object.create(null);

/** The key points of a quick card, by point. */
export const QK_OPEN = flags();
/** The summary below a lecture's first question, by point. */
export const SNAP_OPEN = flags();
/** The textbook passage of a definition, by point. */
export const SRC_OPEN = flags();
/** An index item that the passage quotes beside those the lecture is about, by point. */
export const SRC_ALSO: Record<string, string | undefined> = Object.create(null);
/** Theorems by "point|number". */
export const THM_OPEN = flags();
/** The source that a quick card shows, by point. */
export const QUICK_SRC: Record<string, string | undefined> = Object.create(null);

const toggle = (open: Flags) => (key: string) => {
  open[key] = !open[key];
};
export const qkToggle = toggle(QK_OPEN);
export const snapToggle = toggle(SNAP_OPEN);
export const srcToggle = toggle(SRC_OPEN);
export const thmToggle = toggle(THM_OPEN);

export function srcPick(key: string): void {
  if (uni.id !== null) QUICK_SRC[uni.id] = QUICK_SRC[uni.id] === key ? undefined : key;
}
