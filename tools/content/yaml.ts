import {
  type ErrorCode,
  isCollection,
  isPair,
  isScalar,
  Lexer,
  LineCounter,
  type Node,
  parseDocument,
  visit,
  type YAMLParseError,
} from 'yaml';
import type { z } from 'zod';
import { inWords } from './fields';
import type { Place, Report } from './report';

/** A content file: every scalar is text, and every value knows its line. */
export interface YamlFile {
  /** Below `content/`, such as "books/alg1/book.yaml". */
  path: string;
  data: unknown;
  placeOf(path: readonly PropertyKey[]): Place;
  /** All texts of the file with their lines, keys left out. */
  texts: { text: string; place: Place }[];
}

/** What parsing gives, as plain data that can be stored and read again. */
export interface Parsed {
  data?: unknown;
  texts: [text: string, line: number][];
  /** The line of each value, by its path. */
  lines: Record<string, number>;
}

/** What people most likely did where the reader finds such faults of grammar on one line; the first that fits counts. */
const MEANT: readonly [codes: ErrorCode[], text: string, shiftsTheRest?: true][] = [
  [['TAB_AS_INDENT'], 'lines are indented with spaces, not with tabs', true],
  [
    ['BLOCK_AS_IMPLICIT_KEY', 'MULTILINE_IMPLICIT_KEY'],
    'this line or the next is not indented like its neighbours',
    true,
  ],
  [['BLOCK_AS_IMPLICIT_KEY'], 'a text that holds “: ” must stand in quotes'],
  [['MULTILINE_IMPLICIT_KEY'], 'a field needs a colon “:” (not “：”) and a space behind its name'],
  [['MISSING_CHAR'], 'a quote opened above has no end, or a field no colon “:” with a space behind its name'],
  [['BAD_SCALAR_START'], 'a text that begins with “%”, “@” or “`” must stand in quotes'],
  [['UNEXPECTED_TOKEN'], 'a text that begins with a quote, a bracket, “>” or “|” must stand in quotes'],
  [['BAD_INDENT'], 'this line is not indented like its neighbours, or a bracket opened above has no end'],
];

/** Once lines are shifted, the reader misunderstands whatever follows. */
function grammarFaults(
  errors: readonly YAMLParseError[],
  lineOf: (error: YAMLParseError) => number,
): [line: number, text: string][] {
  const found: [number, string][] = [];
  for (const line of new Set(errors.map(lineOf))) {
    const here = errors.filter((error) => lineOf(error) === line);
    const [, text = here[0]!.message, shiftsTheRest] =
      MEANT.find(([codes]) => codes.every((code) => here.some((error) => error.code === code))) ?? [];
    found.push([line, text]);
    if (shiftsTheRest) break;
  }
  return found;
}

export function parseYaml(path: string, source: string, report: Report): Parsed {
  const counter = new LineCounter();
  const document = parseDocument(source, { schema: 'failsafe', lineCounter: counter, prettyErrors: false });
  const lineAt = (offset = 0) => Math.max(1, counter.linePos(offset).line);
  const fault = (offset: number | undefined, text: string) =>
    report.fault({ file: path, line: lineAt(offset) }, text);

  for (const [line, text] of grammarFaults(document.errors, ({ pos }) => lineAt(pos[0])))
    report.fault({ file: path, line }, text);
  for (const offset of commentsBehindText(source))
    fault(offset, '" #" cuts the text off here: put the text in quotes, or the comment on its own line');

  const texts: Parsed['texts'] = [];
  const anchors = new Set<string>();
  let isWhole = !document.errors.length;
  visit(document, {
    Collection(_, { anchor }) {
      if (anchor) anchors.add(anchor);
    },
    Alias(_, { source, range }) {
      if (anchors.has(source)) return;
      isWhole = false;
      fault(range?.[0], 'a text that begins with “*” must stand in single quotes');
    },
    Scalar(key, { anchor, tag, range, value }) {
      if (anchor || tag) fault(range?.[0], 'a text that begins with “&” or “!” must stand in quotes');
      if (key !== 'key' && range) texts.push([String(value), lineAt(range[0])]);
    },
  });

  const lines: Parsed['lines'] = {};
  const note = (node: unknown, steps: PropertyKey[]) => {
    if (!isCollection(node)) return;
    node.items.forEach((item, index) => {
      const [key, value] = isPair(item) ? [item.key, item.value] : [undefined, item];
      const path = [...steps, isScalar(key) ? String(key.value) : index];
      lines[pathKey(path)] = lineAt(((key ?? value) as Node).range?.[0]);
      note(value, path);
    });
  };
  note(document.contents, []);
  return { texts, lines, ...(isWhole ? { data: document.toJS() } : {}) };
}

const pathKey = (steps: readonly PropertyKey[]) => steps.map(String).join('\n');

export function yamlFile(path: string, { data, texts, lines }: Parsed): YamlFile {
  const placeAt = (line: number): Place => ({ file: path, line });
  return {
    path,
    data,
    texts: texts.map(([text, line]) => ({ text, place: placeAt(line) })),
    /** Where a field is missing, the record that lacks it. */
    placeOf(steps) {
      for (let length = steps.length; length > 0; length--) {
        const line = lines[pathKey(steps.slice(0, length))];
        if (line) return placeAt(line);
      }
      return placeAt(1);
    },
  };
}

/** YAML takes " #" in an unquoted text for a comment and drops the rest without a word. */
function commentsBehindText(source: string): number[] {
  const found: number[] = [];
  let offset = 0;
  let isText = false;
  for (const token of new Lexer().lex(source)) {
    if (token === '\u001f') {
      isText = true;
      continue;
    }
    if (token.startsWith('\u0002') || token.startsWith('\u0018')) continue;
    const lineStart = source.lastIndexOf('\n', offset - 1) + 1;
    if (!isText && token.startsWith('#') && source.slice(lineStart, offset).trim()) found.push(offset);
    isText = false;
    offset += token.length;
  }
  return found;
}

/** The part of a file at `path` in the form that `schema` asks for; what doesn't fit is reported. */
export function read<S extends z.ZodType>(
  schema: S,
  file: YamlFile,
  report: Report,
  path: PropertyKey[] = [],
): z.output<S> | undefined {
  const value = path.reduce<unknown>((at, step) => (at as Record<PropertyKey, unknown>)?.[step], file.data);
  const result = schema.safeParse(value, inWords);
  if (result.success) return result.data;
  for (const issue of result.error.issues) {
    const where = [...path, ...issue.path];
    const name = issue.path.length ? `${issue.path.join('.')}: ` : '';
    report.fault(file.placeOf(where), name + issue.message);
  }
  return undefined;
}

/** The keys of a file that maps keys to records, those of faulty records included. */
export const keysOf = ({ data }: YamlFile): string[] =>
  data && typeof data === 'object' && !Array.isArray(data) ? Object.keys(data) : [];

/** Reads a file that maps keys to records, each by itself: one broken record doesn't hide the others. */
export function readRecords<S extends z.ZodType>(
  schema: S,
  file: YamlFile,
  report: Report,
): [key: string, record: z.output<S>, place: Place][] {
  if (!file.data || typeof file.data !== 'object' || Array.isArray(file.data)) {
    if (file.data !== undefined) report.fault(file.placeOf([]), 'the file must map keys to records');
    return [];
  }
  return keysOf(file).flatMap((key) => {
    const record = read(schema, file, report, [key]);
    return record === undefined ? [] : [[key, record, file.placeOf([key])] as [string, z.output<S>, Place]];
  });
}
