import { spans } from '../../base/formula';

/** JSON as models write it: in a code fence, with words around it, with line breaks and TeX inside texts. */
export const qzJSON = (raw: unknown): unknown => withTeX(read(raw));

function read(raw: unknown): unknown {
  const text = String(raw ?? '')
    .replace(/^```(?:json)?/i, '')
    .replace(/```$/, '')
    .trim();
  const [from, to] = [text.indexOf('{'), text.lastIndexOf('}')];
  const object = from >= 0 && to > from ? text.slice(from, to + 1) : text;
  try {
    return JSON.parse(object);
  } catch {
    // Perhaps only its texts are broken.
  }
  try {
    return JSON.parse(repaired(object));
  } catch {
    throw new Error('AI 给的格式坏了，没解析出来，再点一次');
  }
}

/** Inside texts, line breaks and backslashes that begin no escape become escapes. */
const repaired = (json: string): string =>
  json.replace(/"(?:[^"\\]|\\[\s\S])*"/g, (text) =>
    text
      .replace(/\\(?:["\\/nr]|u[0-9a-fA-F]{4})|\\/g, (found) => (found === '\\' ? '\\\\' : found))
      .replace(/[\n\r]/g, '\\n'),
  );

const CONTROLS: Record<string, string> = { '\b': 'b', '\t': 't', '\n': 'n', '\f': 'f', '\r': 'r' };
/** After a line break, only letters that complete one of these are no ordinary text. */
const BROKEN_AT_LINE = new Set(
  `ne neq neg nu nabla not notin ni nleq ngeq nleqslant ngeqslant nmid nparallel nsubseteq nexists
  right rightarrow rho rangle rceil rfloor rvert rm`.split(/\s+/),
);

/** Some models write \(x\) for $x$, and \[x\] for $$x$$. */
const withDollars = (text: string): string =>
  text.replace(/\$[^$]+\$|\\\(([^$]+?)\\\)|\\\[([^$]+?)\\\]/g, (found, inline?: string, display?: string) =>
    inline ? `$${inline.trim()}$` : display ? `$$${display.trim()}$$` : found,
  );

/** A new row begins with two backslashes, which JSON wants doubled: of a model that forgets it, one is left. */
const withRows = (formula: string): string =>
  formula.includes('\\begin{') && !formula.includes('\\\\')
    ? formula.replace(/\\(?=[\s\d+-]|[a-z](?![a-zA-Z]))/g, '\\\\')
    : formula;

/** "\neq" and "\frac" with one backslash are valid JSON, and lose it: inside formulas they get it back. */
function withTeX(value: unknown): unknown {
  if (typeof value === 'string')
    return spans(withDollars(value))
      .map(({ kind, raw }) =>
        kind === 'text' ? raw : withRows(raw.replace(/([\b\t\n\f\r])([a-zA-Z]+)/g, command)),
      )
      .join('');
  if (Array.isArray(value)) return value.map(withTeX);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, withTeX(field)]));
}

function command(found: string, control: string, letters: string): string {
  const name = CONTROLS[control]! + letters;
  return /[\n\r]/.test(control) && !BROKEN_AT_LINE.has(name) ? found : `\\${name}`;
}
