import { existsSync } from 'node:fs';
import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { modelNames } from '../build/models';
import { type Area, Library, type Table } from './area';
import { AREAS } from './areas';
import { writeModules } from './emit';
import { checkReadOuts } from './figures';
import { listTables } from './lists';
import { placePoints } from './places';
import { type Reader, readOne, rememberingReader } from './reading';
import { type Fault, type Place, pathOf, Report } from './report';
import { checkRules } from './rules';
import { viewsTable } from './views';
import { type YamlFile, yamlFile } from './yaml';

export type { Fault } from './report';

/**
 * Reads and checks everything below `content/` and writes its tables to `generated/`. While a file can't be read
 * at all, the tables stay as they were.
 */
export async function buildContent(): Promise<Omit<Content, 'tables'>> {
  const { tables, faults, ...content } = readContent(
    await loadFiles(),
    rememberingReader(join('.cache', 'content')),
  );
  if (!content.isWhole) return { ...content, faults };
  const code = new Report();
  checkReadOuts(code);
  const pages = await modelNames();
  checkPages(pages, code);
  await writeModules([...tables, await viewsTable(pages)], 'generated');
  return { ...content, faults: [...faults, ...code.faults] };
}

/** A whiteboard page that names no chapter reaches nobody. */
function checkPages(pages: readonly string[], report: Report): void {
  for (const page of pages) {
    if (!existsSync(`models/pages/${page}.yaml`))
      report.fault(
        { file: `models/pages/${page}.ts`, line: 1 },
        `no chapter shows this page: write ${page}.yaml beside it, or delete it`,
      );
  }
}

/** Every content file, as reports name it. */
async function loadFiles(): Promise<Map<string, string>> {
  const inside = async (folder: string) => {
    const names = await readdir(folder, { recursive: true }).catch(() => []);
    return names.map((name) => `${folder}/${name}`.replaceAll('\\', '/').replace(/^content\//, ''));
  };
  const files = [...(await inside('content')), ...(await inside('models/pages'))];
  const yaml = files.filter((file) => file.endsWith('.yaml')).sort();
  const texts = yaml.map(async (file) => [file, await readFile(pathOf(file), 'utf8')] as const);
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
