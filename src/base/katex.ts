import katex from 'katex';

const MACROS = Object.freeze({});

/** Formulas from strangers pass here too: no links, no raw markup, no endless macros, no giant boxes. */
export function setFormula(tex: string, display: boolean): string {
  return katex.renderToString(tex, {
    displayMode: display,
    throwOnError: false,
    strict: 'ignore',
    trust: false,
    maxSize: 20,
    maxExpand: 500,
    output: 'html',
    macros: { ...MACROS },
  });
}
