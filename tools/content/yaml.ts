import { isCollection, isScalar, Lexer, LineCounter, parseDocument, visit } from 'yaml';
import type { z } from 'zod';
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

export function parseYaml(path: string, source: string, report: Report): YamlFile {
  const lines = new LineCounter();
  const document = parseDocument(source, { schema: 'failsafe', lineCounter: lines, prettyErrors: false });
  const placeAt = (offset: number): Place => ({ file: path, line: Math.max(1, lines.linePos(offset).line) });

  for (const error of document.errors) report.fault(placeAt(error.pos[0]), error.message);
  for (const offset of commentsBehindText(source)) {
    report.fault(
      placeAt(offset),
      '" #" cuts the text off here: put the text in quotes, or the comment on its own line',
    );
  }

  const texts: YamlFile['texts'] = [];
  const anchors = new Set<string>();
  let isWhole = !document.errors.length;
  visit(document, {
    Collection(_, { anchor }) {
      if (anchor) anchors.add(anchor);
    },
    Alias(_, { source, range }) {
      if (anchors.has(source)) return;
      isWhole = false;
      report.fault(placeAt(range?.[0] ?? 0), 'a text that begins with “*” must stand in single quotes');
    },
    Scalar(key, node) {
      if (node.anchor || node.tag)
        report.fault(
          placeAt(node.range?.[0] ?? 0),
          'a text that begins with “&” or “!” must stand in quotes',
        );
      if (key !== 'key' && node.range)
        texts.push({ text: String(node.value), place: placeAt(node.range[0]) });
    },
  });

  return {
    path,
    data: isWhole ? document.toJS() : undefined,
    texts,
    placeOf(steps) {
      let node: unknown = document.contents;
      let offset = 0;
      for (const step of steps) {
        if (!isCollection(node)) break;
        const pair = (node.items as { key?: unknown }[]).find(
          (item) => isScalar(item.key) && item.key.value === String(step),
        );
        if (isScalar(pair?.key) && pair.key.range) offset = pair.key.range[0];
        node = node.get(typeof step === 'number' ? step : String(step), true);
        const range = (node as { range?: [number, number, number] } | undefined)?.range;
        if (range && !pair) offset = range[0];
      }
      return placeAt(offset);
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
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  for (const issue of result.error.issues) {
    const where = [...path, ...issue.path];
    const name = issue.path.length ? `${issue.path.join('.')}: ` : '';
    report.fault(file.placeOf(where), name + issue.message);
  }
  return undefined;
}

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
  return Object.keys(file.data).flatMap((key) => {
    const record = read(schema, file, report, [key]);
    return record === undefined ? [] : [[key, record, file.placeOf([key])] as [string, z.output<S>, Place]];
  });
}
