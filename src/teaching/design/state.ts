import type { LessonDesign, Wish } from './types';

/** A lesson on show. */
export interface ShownDesign {
  data: LessonDesign;
  /** The name of its type, and its scope in words. */
  modelName: string;
  scope: string;
  /** What it was asked for: the fields may have been changed since. */
  wish: Wish;
  /** Its copy in the library; empty without one. */
  savedId: string;
  /** It had been left, and was taken up again. */
  again?: true;
}

/** The dialog's memory. */
export const DG = {
  model: 'kegainian',
  stage: '',
  /** The app's own stage when the dialog was last opened. */
  appStage: '',
  book: '',
  ch: '',
  sec: '',
  /** The request on its way. Another one, or a saved lesson that was opened, takes its place. */
  run: null as Wish | null,
  err: '',
  res: null as ShownDesign | null,
  /** The lessons that were left without being kept: they were paid for, and one tap brings back the last. */
  left: [] as ShownDesign[],
};

/** Another account has come: it finds its own. */
export function forgetDesigns(): void {
  Object.assign(DG, { run: null, res: null, left: [] });
}

/** Takes the lesson off the dialog. */
export function leaveDesign(): void {
  const { res, left } = DG;
  // One that was looked at again makes room for the others that wait.
  if (res && !res.savedId) DG.left = res.again ? [res, ...left] : [...left, res];
  DG.res = null;
}

export function wishNow(): Wish {
  const { model, stage, book, ch, sec } = DG;
  return { model, stage, book, ch, sec };
}

/** Whether the card of kept lessons is open. */
export const library = { DG_LIB_OPEN: false };
