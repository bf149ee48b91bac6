import { letter } from '../base/text';
import type { QuestionItem } from './types';

/** The answer as people read it: letters for options, else its text. */
export function qzAnsTxt({ ans }: Pick<QuestionItem, 'ans'>): string {
  if (Array.isArray(ans)) return ans.map(letter).join('');
  return typeof ans === 'number' ? letter(ans) : String(ans ?? '');
}
