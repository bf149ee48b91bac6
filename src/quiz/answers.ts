import { letter } from '../base/text';
import type { QuestionItem } from './types';

const OPTIONS = 8;
const named = (answer: unknown) =>
  typeof answer === 'number' && answer < OPTIONS ? letter(answer) : String(answer ?? '');

/** The answer as people read it: letters for options, else its text. */
export const qzAnsTxt = ({ ans }: Pick<QuestionItem, 'ans'>): string => [ans].flat().map(named).join('');

/** Nobody looks for a second right option unless told so, by the stem or by this sign before it. */
export const severalSign = (stem: string, rightOnes: number): string =>
  rightOnes > 1 && !stem.includes('多选') ? '<small>（多选）</small>' : '';
