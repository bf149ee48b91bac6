import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import katex from 'katex';
import { type Fault, Report } from './report';
import { checkTexts } from './texts';
import { type Parsed, parseYaml, yamlFile } from './yaml';

/** All that one file tells by itself. */
export interface Reading extends Parsed {
  faults: Fault[];
}

/** Reads a file; `isPlain` says that its texts hold no markup. */
export type Reader = (path: string, source: string, isPlain: boolean) => Reading;

export const readOne: Reader = (path, source, isPlain) => {
  const report = new Report();
  const parsed = parseYaml(path, source, report);
  if (!isPlain) checkTexts(yamlFile(path, parsed), report);
  return { ...parsed, faults: report.faults };
};

/** The same, but files whose text is as it was are taken from `folder`: most of a check is reading. */
export function rememberingReader(folder: string): Reader {
  const rules = ['yaml', 'texts', 'reading'].map((name) =>
    readFileSync(join('tools', 'content', `${name}.ts`)),
  );
  const version = [katex.version, ...rules].join('\n');
  return (path, source, isPlain) => {
    const key = createHash('sha1').update(`${version}${isPlain}${source}`).digest('hex');
    const file = join(folder, `${path}.json`);
    try {
      const stored: { key: string; reading: Reading } = JSON.parse(readFileSync(file, 'utf8'));
      if (stored.key === key) return stored.reading;
    } catch {
      // Never read before, or half written.
    }
    const reading = readOne(path, source, isPlain);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, JSON.stringify({ key, reading }));
    return reading;
  };
}
