import * as continuity from './continuity';
import * as derivatives from './derivatives';
import type { LectureFigure } from './figure';
import * as sequences from './sequences';
import * as shapes from './shapes';

/** What draws each figure, by the key that lectures and textbook passages name it by. */
export const stills: Record<string, () => LectureFigure> = {
  ...shapes,
  ...sequences,
  ...continuity,
  ...derivatives,
};
