/** What a page says beside its figure: readings and conclusion. They hold still while a value is dragged. */
import { type Color, PART_COLORS, wordColor } from './colors';
import { shape } from './figure';
import { makeRoom } from './frame';
import { fillAmong, hideUnseen, oneOfEach } from './still';
import { rich, tex, texEscape } from './text';

export const $ = (id: string) => document.getElementById(id);

const written = new WeakMap<Element, string>();

/** Returns whether anything is new. */
function write(element: Element | null, markup: string): boolean {
  if (!element || written.get(element) === markup) return false;
  written.set(element, markup);
  // Most values are plain text, which needs no parser.
  if (/[<&]/.test(markup)) element.innerHTML = markup;
  else element.textContent = markup;
  return true;
}

/** Chinese characters are as wide as two others. */
const width = (markup: string) =>
  markup.replace(/<[^>]*>/g, '').replace(/[\u3000-\u9fff\uff00-\uffef]/g, '00').length;

const widest = (texts: Iterable<string>, count: number) =>
  [...new Set(Array.from(texts, shape))].sort((a, b) => width(b) - width(a)).slice(0, count);

// Readings

const rooms = new Map<string, string[]>();
let titleBarChanged = false;
let headlineChanged = false;

/** Measures what has become longer, once for all that was written: measuring makes the browser lay the page out. */
export function settleWords(): void {
  if (headlineChanged) fitHeadline();
  if (titleBarChanged) makeRoom();
  headlineChanged = titleBarChanged = false;
}

/** The window's width or the step is another one: everything is to be measured again. */
export function unsettleWords(): void {
  document.querySelector('.bd-titlebar')!.classList.remove('bd-tight', 'bd-two');
  longest = SIDE_PARTS.map(() => []);
  headlineChanged = titleBarChanged = true;
}

/** Keeps a reading as wide as the longest of these texts, for good. */
export function reserveReading(id: string, texts: Iterable<string>): void {
  const known = rooms.get(id) ?? [];
  const all = widest([...known, ...texts], 4);
  if (all.every((text) => known.includes(text))) return;
  rooms.set(id, all);
  // Not as an attribute: Safari reads one that comes later only in the second page that it opens.
  $(id)?.style.setProperty('--room', `"${all.join('\\a ')}"`);
  titleBarChanged = true;
}

/** Writes a reading's value. */
export function writeReading(id: string, value: string | number): void {
  const text = String(value);
  if (write($(id), texEscape(text))) reserveReading(id, [text]);
}

/** Writes a reading's name. */
export function nameReading(id: string, name: string): void {
  if (write($(id), rich(name))) titleBarChanged = true;
}

/** Shows one group of readings; −1 shows none. */
export function showReadings(index: number): void {
  document.querySelectorAll<HTMLElement>('.bd-titlebar > .bd-readings').forEach((group, i) => {
    group.hidden = i !== index;
  });
}

/** A name without the value that stands behind it: "d = 0.5", "峰值 1.27", "P(2, 1)". */
const named = (label: string) => label.replace(/ ?(= .*|≈ .*|[−\d.°]+|\(.*\))$/, '');
/** "圆柱 V" is V, "|z|" belongs to z, and ∠A to A. */
const symbolOf = (name: string) => name.replace(/^[\u4e00-\u9fff]+ |[|∠]/g, '');

/** Gives each reading the colour in which the figure writes the same name. One that finds no room keeps its colour. */
export function colorReadings(scene: Element, isNew: boolean): void {
  const parts = new Map<string, string | null>();
  for (const text of scene.querySelectorAll<SVGElement>('text')) {
    const fill = text.style.fill || (text.firstElementChild as SVGElement | null)?.style.fill;
    const color = wordColor(fill as Color);
    if (!PART_COLORS.includes(color)) continue;
    const label = text.textContent ?? '';
    // "x = 1 处无定义" is no value of x.
    const name = /= .*[\u4e00-\u9fff]/.test(label) ? label : named(label);
    // Two parts of one name have no colour in common.
    parts.set(name, parts.has(name) && parts.get(name) !== color ? null : color);
  }
  for (const reading of document.querySelectorAll<HTMLElement>('.bd-readings:not([hidden]) > .bd-reading')) {
    const name = reading.firstElementChild!.textContent!.split(' = ')[0];
    const color = reading.dataset.color ?? parts.get(name) ?? parts.get(symbolOf(name));
    if (color) reading.style.setProperty('--part', color);
    else if (isNew) reading.style.removeProperty('--part');
  }
}

/** Signs that readers of the screen skip. */
const SAID: Readonly<Record<string, string>> = {
  '− ': '减 ',
  '−': '负 ',
  '×': '乘',
  '÷': '除以',
  '±': '正负 ',
  '<': '小于',
  '>': '大于',
  '≤': '小于等于',
  '≥': '大于等于',
  '≈': '约等于',
  '√': '根号 ',
  '∠': '角 ',
  '′': ' 撇',
};

const textOf = (node: Node): string =>
  node.hasChildNodes()
    ? [...node.childNodes]
        .map((part) => (part.nodeName === 'SUP' ? ` 的 ${part.textContent} 次方` : textOf(part)))
        .join('')
    : (node.textContent ?? '');

const inWords = (node: Node): string =>
  textOf(node)
    .replace(/[\^{}]/g, '')
    .replace(/([\w)])²/g, '$1 的平方')
    .replace(/\|([^|]+)\|/g, '$1 的大小')
    .replace(/− |[−×÷±<>≤≥≈√∠′]/g, (sign) => SAID[sign]);

/** The readings on show as somebody hears them who moves a handle by key: "a 0.5，f 撇(a) 负 2.99". */
export const readingsAloud = (): string =>
  [...document.querySelectorAll('.bd-readings:not([hidden]) > :not([hidden])')]
    .map((reading) => [...reading.children].map(inWords).join(' '))
    .join('，');

// Conclusion

/** Headline, explanation and rule of a conclusion. */
export type Side = readonly [main: string, sub?: string, law?: string];

/** A function's portrait stands in place of a conclusion: its name, its formula and a table of what it is like. */
export type Portrait = readonly [
  name: string,
  formula: string,
  properties: readonly (readonly [term: string, description: string])[],
];

export type Conclusion = Side | Portrait;

const isPortrait = (said: Conclusion): said is Portrait => typeof said[2] === 'object';

/** What of it belongs into the parts of a conclusion. */
const sideOf = (said: Conclusion): Side => (isPortrait(said) ? [said[1]] : said);

const SIDE_PARTS = ['c-main', 'c-sub', 'c-law'];

/** A headline breaks between its clauses first. */
const headline = (source: string) =>
  /\$|<\/?[a-z]/.test(source)
    ? rich(source, 17)
    : source.replace(/[^：，；]+[：，；]?/g, (clause) => `<span class="clause">${rich(clause, 17)}</span>`);

const set = (part: number, text: string) => hideUnseen((part ? rich : headline)(text));

/** While a finger holds something, fills up what each part says. */
const fill: ((text: string) => string)[] = [];
/** The longest texts of each part that drags have led to since the step began. */
let longest: string[][] = [];

/** Writes a conclusion or a portrait. Formulas stand between dollar signs. While it is held, its words stand still. */
export function conclude(said: Conclusion, isHeld = false): void {
  const portrait = isPortrait(said);
  $('canvas')!.classList.toggle('gal', portrait);
  write($('c-head'), portrait ? rich(said[0]) : '结论');
  const rows = portrait ? said[2].map((row) => row.map((text) => rich(text))) : [];
  write($('c-prop'), rows.map(([term, what]) => `<dt>${term}</dt><dd>${what}</dd>`).join(''));

  const side = sideOf(said);
  SIDE_PARTS.forEach((id, i) => {
    const text = side[i] ?? '';
    write($(id), set(i, isHeld ? fill[i](text) : text));
  });
}

/** Keeps room for the longest of these conclusions, so that none moves the others' parts. */
export function reserveSide(ahead: readonly Conclusion[]): void {
  SIDE_PARTS.forEach((id, i) => {
    const texts = [...new Set(ahead.map((said) => shape(sideOf(said)[i] ?? '')))];
    fill[i] = fillAmong(texts);
    const all = [...longest[i], ...texts];
    longest[i] = oneOfEach(all).map(fillAmong(all));
    const markup = longest[i].map((text) => `<p class="${$(id)!.className}">${set(i, text)}</p>`);
    if (write($(id)!.nextElementSibling, markup.join(''))) headlineChanged = true;
  });
}

/** A formula wider than the conclusion makes its headline smaller. */
function fitHeadline(): void {
  const main = $('c-main')!;
  const slot = main.parentElement!;
  slot.style.fontSize = '';
  const padding = 16;
  const shares = [...main.nextElementSibling!.children]
    .filter(({ clientWidth, scrollWidth }) => scrollWidth > clientWidth)
    .map(({ clientWidth, scrollWidth }) => (clientWidth - 2 * padding) / (scrollWidth - padding));
  if (shares.length) slot.style.fontSize = `calc(var(--size-l2) * ${Math.min(...shares).toFixed(2)})`;
}

/** Writes the line below the figure. Formulas stand between dollar signs. */
export const setNote = (text: string) => write($('note'), tex(text));
