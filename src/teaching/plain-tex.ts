import { spans } from '../base/formula';
import { spoken } from '../base/spoken';

/** A title for places that show text only, such as the options of a select: its formulas become signs. */
export const plainTeX = (text: string): string =>
  spans(text)
    .map(({ kind, raw, body }) => (kind === 'text' ? raw : spoken(body)))
    .join('');
