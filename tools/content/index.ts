import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Area, Library, type Table } from './area';
import { AREAS } from './areas';
import { writeModules } from './emit';
import { checkReadOuts } from './figures';
import { listTables } from './lists';
import { placePoints } from './places';
import { type Reader, readOne, rememberingReader } from './reading';
import { type Fault, type Place, Report } from './report';
import { checkRules } from './rules';
import { type YamlFile, yamlFile } from './yaml';

export type { Fault } from './report';

/**
 * Reads and checks everything below `content/` and writes its tables to `generated/`. While a file can't be read
 * at all, the tables stay as they were.
 */
export async function buildContent(): Promise<Omit<Content, 'tables'>> {
  const { tables, faults, ...content } = readContent(
    await loadFiles('content'),
    rememberingReader(join('.cache', 'content')),
  );
  if (!content.isWhole) return { ...content, faults };
  const code = new Report();
  checkReadOuts(code);
  await checkPages(content.library, code);
  await writeModules(tables, 'generated');
  return { ...content, faults: [...faults, ...code.faults] };
}

/** A whiteboard page that no chapter names reaches nobody. */
async function checkPages({ chapters }: Library, report: Report): Promise<void> {
  const named = new Set(Object.values(chapters).map(({ page }) => `${page}.ts`));
  for (const name of await readdir('models/pages'))
    if (name.endsWith('.ts') && !named.has(name))
      report.fault(
        { file: `models/pages/${name}`, line: 1 },
        'no chapter shows this page: name it in book.yaml, or delete it with its cases',
      );
}

/** The files by path below `content/`. */
async function loadFiles(folder: string): Promise<Map<string, string>> {
  const names = await readdir(folder, { recursive: true }).catch(() => []);
  const yaml = names.map((name) => name.replaceAll('\\', '/')).filter((name) => name.endsWith('.yaml'));
  const texts = yaml.sort().map(async (name) => [name, await readFile(`${folder}/${name}`, 'utf8')] as const);
  return new Map(await Promise.all(texts));
}

interface Content {
  /** False when a file can't be read: then nothing is said of what follows from its absence. */
  isWhole: boolean;
  tables: Table[];
  library: Library;
  faults: Fault[];
  doubts: Fault[];
  placeOf: (record: object) => Place;
}

export function readContent(sources: Map<string, string>, read: Reader = readOne): Content {
  const report = new Report();
  const library = new Library();
  const owned = new Map<Area, YamlFile[]>(AREAS.map((area) => [area, []]));
  const unreadable: Fault[] = [];
  for (const [path, source] of sources) {
    const area = AREAS.find(({ files }) => files.test(path));
    if (!area) report.fault({ file: path, line: 1 }, 'no kind of content has a file of this name');
    const reading = read(path, source, Boolean(area?.plain));
    (reading.data === undefined ? unreadable : report.faults).push(...reading.faults);
    if (area) owned.get(area)?.push(yamlFile(path, reading));
  }
  const tables = AREAS.flatMap((area) => area.build(owned.get(area) ?? [], library, report));
  placePoints(library);
  tables.push(...listTables(library));
  checkRules(library, report);
  const inOrder = (found: Fault[]) => found.sort((a, b) => a.file.localeCompare(b.file) || a.line - b.line);
  return {
    tables,
    library,
    isWhole: !unreadable.length,
    faults: inOrder(unreadable.length ? unreadable : report.faults),
    doubts: inOrder(report.doubts),
    placeOf: (record) => report.placeOf(record),
  };
}
