import { spans } from '../base/formula';
import { spoken } from '../base/spoken';
import { SIGNS } from '../base/spoken-signs';

/** Beside a stroke, all but a single letter or number stands in brackets. */
const beside = (part: string) => (/^(?:\d+|[a-z]|\\[a-z]+)$/i.test(part) ? part : `(${part})`);

/** A formula of letters, digits, squares, single signs and plain fractions is read as it is written. */
function inSigns(tex: string): string {
  const signs = tex
    .replace(/\\(?:left|right)(?![a-z])/gi, '')
    .replace(/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, (_, over, under) => `${beside(over)}/${beside(under)}`)
    .replace(/\\([a-z]+)\s*/gi, (command, name) => SIGNS.get(name) ?? command)
    .replace(/\^(\d)/g, (_, digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'[digit]!)
    .replace(/-/g, '−');
  return /[\\^_{]/.test(signs) ? spoken(tex) : signs;
}

/** A title for places that show text only, such as the options of a select. */
export const plainTeX = (text: string): string =>
  spans(text)
    .map(({ kind, raw, body }) => (kind === 'text' ? raw : inSigns(body)))
    .join('');
