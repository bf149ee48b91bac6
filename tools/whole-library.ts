import { execFile } from 'node:child_process';
import { appendFile, cp, mkdir, mkdtemp, readdir, readFile, rm, symlink, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { parse } from 'yaml';

/** Copies of the analysis figures that bring the sliders to the number that is planned. */
const FIGURE_COPIES = 7;

/** Checks nothing: copies of a lecture are no lectures of their points. */
const BUILD = `
  import { buildApp } from './tools/build/app.ts';
  import { buildModels } from './tools/build/models.ts';
  import { buildContent } from './tools/content/index.ts';
  await buildContent();
  await Promise.all([buildApp('dist'), buildModels('dist/models')]);`;

/**
 * Builds the app as large as it will be when the library is whole, in a copy of the project: there, points and index
 * items that are still to be written borrow the texts of others. Answers the built folder, and what removes it all.
 */
export async function buildWholeLibrary(): Promise<{ dist: string; remove: () => Promise<void> }> {
  const copy = await mkdtemp(join(tmpdir(), 'orvessa-whole-'));
  const remove = () => rm(copy, { recursive: true, force: true });
  try {
    for (const name of ['content', 'models', 'src', 'tools', 'package.json', 'tsconfig.json'])
      await cp(name, join(copy, name), { recursive: true });
    await symlink(resolve('node_modules'), join(copy, 'node_modules'), 'junction');
    await fillBooks(join(copy, 'content', 'books'));
    await copyFigures(join(copy, 'src'));
    await promisify(execFile)(process.execPath, ['--import', 'tsx', '--input-type=module', '--eval', BUILD], {
      cwd: copy,
    });
    return { dist: join(copy, 'dist'), remove };
  } catch (fault) {
    await remove();
    throw fault;
  }
}

type Records = Record<string, Record<string, unknown>>;

interface Book {
  points: { id: string; hide?: string }[];
}
type Index = { secs: { items: Records }[] }[];

/** Every scalar of the content is text. */
const read = async <T>(file: string): Promise<T> =>
  parse(await readFile(file, 'utf8'), { schema: 'failsafe' });

async function readAll(folder: string): Promise<Records> {
  const files = await readdir(folder).catch(() => []);
  return Object.assign({}, ...(await Promise.all(files.map((file) => read<Records>(join(folder, file))))));
}

async function fillBooks(folder: string): Promise<void> {
  const books = (await readdir(folder)).map((id) => join(folder, id));
  const written = async (kind: string) =>
    Object.assign({}, ...(await Promise.all(books.map((book) => readAll(join(book, kind)))))) as Records;
  const [lectures, wordings] = [await written('lectures'), await written('source')];
  const [cards, full] = [true, false].map((quick) =>
    Object.values(lectures).filter((record) => 'quick' in record === quick),
  );
  for (const book of books) {
    const { points } = await read<Book>(join(book, 'book.yaml'));
    const junior = await readdir(join(book, 'summaries')).catch(() => null);
    const open = junior ? [] : points.filter(({ id }) => !lectures[id]);
    await borrow(
      join(book, 'lectures'),
      open.map(({ id, hide }) => [id, hide ? cards! : full!]),
    );

    const index = await read<Index>(join(book, 'index.yaml')).catch((): Index => []);
    const items = index.flatMap(({ secs }) => secs.flatMap((section) => Object.keys(section.items)));
    await borrow(
      join(book, 'source'),
      items.filter((key) => !wordings[key]).map((key) => [key, Object.values(wordings)]),
    );
  }
}

/** Writes records that take the texts of those given, one after the other. JSON is YAML too. */
async function borrow(folder: string, records: [key: string, from: Records[string][]][]): Promise<void> {
  if (!records.length) return;
  const borrowed = records.map(([key, from], at) => [key, from[at % from.length]]);
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, 'borrowed.yaml'), JSON.stringify(Object.fromEntries(borrowed), null, 1));
}

async function copyFigures(src: string): Promise<void> {
  for (let copy = 1; copy <= FIGURE_COPIES; copy++) {
    await cp(join(src, 'stepper', 'analysis1'), join(src, 'stepper', `copy${copy}`), { recursive: true });
    await appendFile(join(src, 'figures.ts'), `export * as COPY${copy} from './stepper/copy${copy}';\n`);
  }
}
