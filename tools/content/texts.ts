import katex from 'katex';
import type { Place, Report } from './report';
import type { YamlFile } from './yaml';

const TAGS = new Set(['b', 'br', 'span', 'details', 'summary']);
const known = new Map<string, string>();

/** What every text must keep that reaches a page as markup. */
export function checkTexts(file: YamlFile, report: Report): void {
  for (const { text, place } of file.texts) {
    controlCharacters(text, place, report);
    if (dollarPairs(text, place, report)) formulas(text, place, report);
    markup(text, place, report);
  }
}

function controlCharacters(text: string, place: Place, report: Report): void {
  const found = /[\u0000-\u0008\u000b-\u001f\u007f-\u009f\ufffd\u200b\ufeff]/.exec(text);
  if (found) {
    const code = found[0].charCodeAt(0).toString(16).padStart(4, '0');
    report.fault(place, `control character U+${code}; was a backslash read as an escape?`);
  }
}

export function dollarPairs(text: string, place: Place, report: Report): boolean {
  const paired = text.split('$').length % 2 === 1;
  if (!paired) report.fault(place, `unpaired dollar sign in “${excerpt(text)}”`);
  return paired;
}

export function formulas(text: string, place: Place, report: Report): void {
  for (const [, display, inline] of text.matchAll(/\$\$([^$]*)\$\$|\$([^$]*)\$/g)) {
    const tex = display ?? inline ?? '';
    const trouble = tex.trim() ? troubleIn(tex, display !== undefined) : 'the formula is empty';
    if (trouble) report.fault(place, `formula “${excerpt(tex)}”: ${trouble}`);
  }
}

export function markup(text: string, place: Place, report: Report): void {
  const plain = text.replace(/\$\$[^$]*\$\$|\$[^$]*\$/g, '');
  for (const found of plain.matchAll(/<(?![\s\d])(?:\/?([a-z]+)[^<>]*>)?/g)) {
    if (!TAGS.has(found[1] ?? '')) report.fault(place, `stray “<” in “${excerpt(plain.slice(found.index))}”`);
  }
  for (const tag of TAGS) {
    if (tag === 'br') continue;
    const opened = plain.match(new RegExp(`<${tag}[\\s>]`, 'g'))?.length ?? 0;
    const closed = plain.split(`</${tag}>`).length - 1;
    if (opened !== closed) report.fault(place, `<${tag}> opened ${opened} times, closed ${closed} times`);
  }
}

/** Why a formula can't be set; empty when it can. */
function troubleIn(tex: string, displayMode: boolean): string {
  const key = `${displayMode}${tex}`;
  let trouble = known.get(key);
  if (trouble === undefined) {
    trouble = '';
    try {
      katex.renderToString(tex, { displayMode, strict: 'ignore', throwOnError: true, output: 'html' });
    } catch (error) {
      trouble = (error as Error).message.replace(/^KaTeX parse error: /, '');
    }
    known.set(key, trouble);
  }
  return trouble;
}

export function excerpt(text: string): string {
  return text.length > 40 ? `${text.slice(0, 40)}…` : text;
}
