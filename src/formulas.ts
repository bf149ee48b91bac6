/** What the pack `formulas` brings: the typesetter, which no page needs that opens first. */
import { printFormula, setFormula } from './base/katex';

export const TYPESETTER = { set: setFormula, print: printFormula };
