/** Chemical formulas from keyboard text: "2H2O", "SO4^2-", "4P + 5O2 ={点燃} 2P2O5". */
import './chemistry.css';
import { type Attributes, svg, svgEl } from '../runtime/figure';
import { texEscape } from '../runtime/text';

interface ChemPart {
  /** Element, subscript, charge, operator, equals sign with its condition, blank, or another word. */
  t: 'el' | 'sub' | 'sup' | 'op' | 'eq' | 'space' | 'text';
  s: string;
}

const EQUALS = /^(?:=+|→|->)(?:\{(.*)\})?$/;
const SPECIES = /^(\d*)([A-Z([].*?)([↑↓]?)$/;
const BODY = /^(?:[A-Z][a-z]?|[()[\]·]|\d+)+$/;

/** Divides "SO42-" into "SO4" and the charge "2−". */
function splitCharge(species: string): { body: string; charge: string } {
  const match = /^(.*?)(\^?)(\d*)([+\-−])$/.exec(species);
  if (!match) return { body: species, charge: '' };
  const [, atoms, caret, digits, sign] = match;
  // After a single element or a complex all digits belong to the charge, after a group only the last of several.
  const size = caret || /^[A-Z][a-z]?$|\]$/.test(atoms) ? digits : digits.length > 1 ? digits.slice(-1) : '';
  const body = atoms + digits.slice(0, digits.length - size.length);
  return { body, charge: (size === '1' ? '' : size) + sign.replace('-', '−') };
}

function wordParts(word: string): ChemPart[] {
  const equals = EQUALS.exec(word);
  if (equals) return [{ t: 'eq', s: equals[1] ?? '' }];
  if (/^[+↑↓]$/.test(word)) return [{ t: 'op', s: word }];
  const [, count = '', species = '', arrow = ''] = SPECIES.exec(word) ?? [];
  const { body, charge } = splitCharge(species);
  if (!BODY.test(body)) return [{ t: 'text', s: word }];
  const pieces = body.match(/[A-Z][a-z]?|[()[\]·]|\d+/g)!;
  const parts: ChemPart[] = [
    { t: 'el', s: count },
    // The number after a dot counts the water of a crystal.
    ...pieces.map((s, i): ChemPart => ({ t: /^\d/.test(s) && pieces[i - 1] !== '·' ? 'sub' : 'el', s })),
    { t: 'sup', s: charge },
    { t: 'op', s: arrow },
  ];
  return parts.filter(({ s }) => s);
}

export function chemParts(source: string): ChemPart[] {
  const parts = source
    .split(/(\s+)/)
    .filter(Boolean)
    .flatMap((word) => (/^\s/.test(word) ? [{ t: 'space', s: ' ' } as const] : wordParts(word)));
  const isMark = (part?: ChemPart) => part?.t === 'text' && /^[、，。；：！？]$/.test(part.s);
  return parts.filter(({ t }, i) => t !== 'space' || !(isMark(parts[i - 1]) || isMark(parts[i + 1])));
}

export const chemHtml = (parts: ChemPart[]): string =>
  parts
    .map(({ t, s }) => {
      const text = texEscape(s);
      if (t === 'sub' || t === 'sup') return `<${t} class="bd-chem-${t}">${text}</${t}>`;
      if (t === 'text') return `<span class="bd-chem-text">${text}</span>`;
      if (t !== 'eq') return text;
      return `<span class="bd-chem-eq"><span class="bd-chem-cond">${chemHtml(chemParts(s))}</span></span>`;
    })
    .join('');

export const chem = (source: string) => `<span class="bd-chem">${chemHtml(chemParts(source))}</span>`;

const EM_SPACE = '\u2003';

/** How many em spaces an equals sign needs: Chinese characters are as wide as two letters. */
function signLength(condition: string): number {
  const wide = [...condition].filter((char) => char > '\u00ff').length;
  return Math.max(2, Math.ceil(wide + (condition.length - wide) / 2) + 1);
}

/** A formula as a text of the figure; its equals signs are drawn, with the condition over them. */
export function chemText(
  parent: Element,
  x: number,
  y: number,
  source: string,
  { class: classes = 'bd-label bd-chem', ...attributes }: Attributes = {},
): SVGGElement {
  // Its parts are measured on the page, where a new drawing is not yet.
  const group = svgEl(svg, 'g');
  const line = svgEl(group, 'text', { x, y, ...attributes }, String(classes));
  const signs: { start: number; length: number; condition: string }[] = [];
  let raised = 0;
  let characters = 0;
  for (const { t, s } of chemParts(source)) {
    const text = t === 'eq' ? EM_SPACE.repeat(signLength(s)) : s;
    if (t === 'eq') signs.push({ start: characters, length: text.length, condition: s });
    const part = svgEl(line, 'tspan', {}, /^(sub|sup|text)$/.test(t) ? `bd-chem-${t}` : '', text);
    const size = Number.parseFloat(getComputedStyle(part).fontSize) || 0;
    const rise = t === 'sub' ? -0.25 * size : t === 'sup' ? 0.45 * size : 0;
    if (rise !== raised) part.setAttribute('dy', (raised - rise).toFixed(1));
    raised = rise;
    characters += text.length;
  }
  for (const sign of signs) drawSign(sign);
  parent.append(group);
  return group;

  function drawSign({ start, length, condition }: (typeof signs)[number]): void {
    const [first, last] = [start, start + length - 1].map((i) => line.getExtentOfChar(i));
    // A text that is not on the screen yet has no size.
    const [from, to, height] = first.width
      ? [first.x + 4, last.x + last.width - 4, first.y + 0.62 * first.height]
      : [x, x + 32 * length, y];
    const d = [-5, 5]
      .map((dy) => `M${from.toFixed(1)},${(height + dy).toFixed(1)}H${to.toFixed(1)}`)
      .join('');
    const look = { 'text-anchor': 'middle', class: 'bd-label bd-chem bd-chem-small' };
    if (condition) chemText(group, (from + to) / 2, height - 16, condition, look);
    // Over the white rim of the condition.
    svgEl(group, 'path', { d }, 'bd-chem-eq-line');
  }
}
