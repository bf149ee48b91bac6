import { letter } from '../base/text';
import type { QuestionItem } from './types';

const OPTIONS = 8;
const named = (answer: unknown) =>
  typeof answer === 'number' && answer < OPTIONS ? letter(answer) : String(answer ?? '');

/** The answer as people read it: letters for options, else its text. */
export const qzAnsTxt = ({ ans }: Pick<QuestionItem, 'ans'>): string => [ans].flat().map(named).join('');
