import { esc } from '../../base/text';
import { C, ink } from '../../stepper/kit/colours';
import type { Anchor } from '../../stepper/kit/svg';

/** Words that stand upright in a formula; every other letter is a variable. */
const WORDS = 'sin|cos|ln|sup';
const LETTER = 'A-Za-zα-ω';
const HAN = '\\u2e80-\\uffef';
const TOKEN = new RegExp(
  `([_^])(?:\\{([^}]*)\\}|(.))|(${WORDS})|([${LETTER}]+)|([${HAN}]+)|([^_^${LETTER}${HAN}]+)`,
  'gu',
);

const UPRIGHT = ' font-family="KaTeX_Main,serif"';
const SLANTED = ' font-family="KaTeX_Math,serif" font-style="italic"';
/** The typesetter's letters are small for their size. */
const LARGER = 1.14;

interface Options {
  at?: Anchor;
  size?: number;
  /** For vectors. */
  bold?: true;
  /** The colour below the label, where it is not the frame's own. */
  ground?: string;
}

/**
 * A label as a formula would show it: `x_0`, `f^′(x)`, `a_{ij}`, with Chinese words between. A thin ground
 * keeps it readable where a line runs close by.
 */
export function label(x: number, y: number, words: string, colour: string = C.ink, more: Options = {}) {
  const { at = 'start', size = 13, bold, ground = '#F8FBFF' } = more;
  const weight = bold ? ' font-weight="700"' : '';
  return (
    `<text x="${x.toFixed(1)}" y="${y.toFixed(1)}" font-size="${size}" fill="${ink(colour)}" text-anchor="${at}"${weight}` +
    ` stroke="${ground}" stroke-width="3" stroke-linejoin="round" paint-order="stroke">${runs(words, size)}</text>`
  );
}

function runs(words: string, size: number): string {
  let level = 0;
  const run = (text: string, font: string, px: number, to = 0) => {
    const shift = to - level;
    level = to;
    return `<tspan${font} font-size="${px.toFixed(1)}"${shift ? ` dy="${shift.toFixed(1)}"` : ''}>${esc(text)}</tspan>`;
  };
  return [...words.matchAll(TOKEN)]
    .map(([, script, group, single, word, letters, han, signs]) => {
      if (script) {
        const text = group ?? single!;
        const font = /^[A-Za-zα-ω]+$/.test(text) ? SLANTED : UPRIGHT;
        return run(text, font, size * 0.82, script === '_' ? size * 0.26 : size * -0.38);
      }
      if (han) return run(han, '', size);
      return letters ? run(letters, SLANTED, size * LARGER) : run(word ?? signs!, UPRIGHT, size * LARGER);
    })
    .join('');
}
