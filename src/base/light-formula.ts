/**
 * The same formulas from fewer boxes. A browser lays out one of thirty boxes in the time of ten lines of text, and a
 * read-out brings new ones at every stop of its slider.
 */

/** A formula may break between two of these. */
export const PIECE = '<span class="katex-base">';
const TALL_PIECE = '<span class="katex-base tall">';

/** Takes away the tags that `isIdle` names, and leaves what they hold. */
function unwrap(markup: string, isIdle: (tag: string, around: string) => boolean): string {
  const open: { tag: string; idle: boolean }[] = [];
  return markup.replace(/<\/?\w[^>]*>/g, (tag) => {
    if (tag.startsWith('</')) return open.pop()?.idle ? '' : tag;
    const idle = isIdle(tag, open.at(-1)?.tag ?? '');
    if (!tag.endsWith('/>')) open.push({ tag, idle });
    return idle ? '' : tag;
  });
}

/** What KaTeX only calls by name, without a style of its own. */
const NAMED = /^<span class="(?:(?:mord|mopen|mclose|mpunct|mbin|mrel|minner|mop|mtight) ?)+">$/;
/** Its style sheet speaks of the boxes that lie in these. */
const STACK = /^<span (?:class="(?:vlist|mfrac|katex-inner|delim-size\d|[^"]*\bmult)"|style=)/;

/** A sign with the same space on both sides. */
const SPACED =
  /<span class="mspace" style="margin-right:([\d.]+em);"><\/span>([^<]+)<span class="mspace" style="margin-right:\1;"><\/span>/g;

/** Letters, spaces, exponents: what needs no box to stand in its place. */
const LETTER =
  '[^<]|<span (?:class="(?:mspace|mord math\\w+(?: mtight)?)"(?: style="[^"]*")?|style="margin:[^"]*")>[^<]*</span>';
const INLINE = `(?:${LETTER}|<span class="katex-sizing reset-size\\d size\\d raised" style="[^"]*">(?:${LETTER})*</span>)*`;

/**
 * KaTeX piles up rows in a table: each is hung from a strut, `top` below the table's own line. Three such piles are
 * common and simple: an exponent or an index, both above each other, and a fraction.
 */
const row = (name: string) =>
  `<span style="top:(?<${name}Top>-[\\d.]+)em;(?:margin-left:(?<${name}Left>-?[\\d.]+)em;)?(?:margin-right:0.0(?:5|714)em;)?">` +
  `<span class="pstrut" style="height:(?<${name}Strut>[\\d.]+)em;"></span>` +
  `<span class="(?<${name}Size>katex-sizing reset-size(?:6 size3|3 size1)|mord)(?: mtight)?">(?<${name}>${INLINE})</span></span>`;
const LINE =
  '<span style="top:-3.23em;"><span class="pstrut" style="height:3em;"></span><span class="frac-line" style="border-bottom-width:0.04em;"></span></span>';
const pile = (...rows: string[]) =>
  `<span class="vlist-t(?: vlist-t2)?"><span class="vlist-r"><span class="vlist" style="[^"]*">${rows.join('')}</span>` +
  '(?:<span class="vlist-s">.</span></span><span class="vlist-r"><span class="vlist" style="[^"]*"><span></span></span>)?</span></span>';

const RAISED = new RegExp(`<span class="msupsub">${pile(row('one'))}</span>`, 'g');
const PAIR = new RegExp(`<span class="msupsub">${pile(row('under'), row('over'))}</span>`, 'g');
const FRACTION = new RegExp(
  `<span class="mopen nulldelimiter"></span><span class="mfrac">${pile(row('under'), LINE, row('over'))}</span><span class="mclose nulldelimiter"></span>`,
  'g',
);

/** What share of the letters around it a row's have. */
const SIZES: Record<string, number> = {
  mord: 1,
  'katex-sizing reset-size6 size3': 0.7,
  'katex-sizing reset-size3 size1': 5 / 7,
};

type Rows = Record<string, string | undefined>;

/** A row in its place, measured in its own letters. */
function placed(rows: Rows, name: string, kind = ''): string {
  const size = rows[`${name}Size`]!;
  const em = (length: number) => `${Number((length / SIZES[size]!).toFixed(4))}em`;
  const left = Number(rows[`${name}Left`] ?? 0);
  const top = Number(rows[`${name}Top`]) + Number(rows[`${name}Strut`]);
  const names = [size !== 'mord' && size, kind].filter(Boolean).join(' ');
  return `<span${names && ` class="${names}"`} style="top:${em(top)}${left ? `;margin-left:${em(left)}` : ''}">${rows[name]}</span>`;
}

/** The named groups come last. */
const rebuild = (markup: string, found: RegExp, built: (rows: Rows) => string) =>
  markup.replace(found, (...match) => built(match.at(-1) as Rows));

const piled = (names: string) => (rows: Rows) =>
  `<span class="${names}">${placed(rows, 'under')}${placed(rows, 'over')}</span>`;

export function light(markup: string): string {
  let lighter = unwrap(markup, (tag, around) => NAMED.test(tag) && !STACK.test(around));
  lighter = lighter.replace(SPACED, '<span style="margin:0 $1">$2</span>');
  lighter = rebuild(lighter, RAISED, (rows) => placed(rows, 'one', 'raised'));
  lighter = rebuild(lighter, PAIR, piled('pile'));
  lighter = rebuild(lighter, FRACTION, piled('pile frac'));
  const [head, ...pieces] = lighter.split(PIECE);
  return head + pieces.map((piece) => (/frac|op-limits/.test(piece) ? TALL_PIECE : PIECE) + piece).join('');
}

/** No line is so short that this many signs would have to be broken. */
const SHORT = 16;
const STRUT = /<span class="katex-strut"[^>]*><\/span>/g;
const RUN = new RegExp(
  `^<span class="katex"><span class="katex-html" aria-hidden="true">${INLINE}</span></span>$`,
);

/** A short formula of one row is a run of text. */
export function inOneRun(markup: string): string {
  const run = unwrap(markup.replace(STRUT, ''), (tag) => tag === PIECE || tag === '<span class="clause">');
  const isShort = markup.split(PIECE).length < 3 || run.replace(/<[^>]*>/g, '').length <= SHORT;
  return isShort && RUN.test(run) ? run : markup;
}
