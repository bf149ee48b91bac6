import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import type { Packed, Table } from './area';

/**
 * Writes the tables as modules and the packs as scripts. A file whose text stays the same is left alone, and one
 * that nothing is written to any more goes.
 */
export async function writeModules(tables: Table[], folder: string): Promise<void> {
  const files = new Map([...modulesOf(tables), ...packsOf(tables)]);
  const old = await readdir(folder, { recursive: true }).catch(() => []);
  const gone = old
    .map((name) => name.replaceAll('\\', '/'))
    .filter((name) => /\.(js|ts)$/.test(name) && !files.has(name));
  await Promise.all([
    ...gone.map((name) => rm(`${folder}/${name}`)),
    ...[...files].map(([name, text]) => writeIfChanged(`${folder}/${name}`, text)),
  ]);
}

function modulesOf(tables: Table[]): [file: string, text: string][] {
  const modules = [...new Set(tables.map(({ module }) => module))];
  return modules.flatMap((module): [string, string][] => {
    const own = tables.filter((table) => table.module === module);
    const arriving = own.some(({ packs }) => packs) ? "import { packTable } from '../src/base/packs';\n" : '';
    return [
      [`${module}.js`, arriving + own.map(code).join('\n')],
      [`${module}.d.ts`, declarations(own)],
    ];
  });
}

const code = (table: Table) =>
  `export const ${table.name} = ${table.packs ? `packTable('${table.name}')` : literal(table.value)};\n`;

/** Plain text rather than JSON in a string: browsers read long Chinese texts three times faster so. */
function literal(value: unknown): string {
  if (Array.isArray(value)) return `[\n${value.map((entry) => JSON.stringify(entry)).join(',\n')}\n]`;
  const entries = Object.entries(value as object);
  return `{\n${entries.map(([key, entry]) => `${JSON.stringify(key)}:${JSON.stringify(entry)}`).join(',\n')}\n}`;
}

/** One script for each pack, with its part of every table, and the list of all packs. */
function packsOf(tables: Table[]): [file: string, text: string][] {
  const packed = tables.filter((table): table is Packed => table.packs !== undefined);
  const names = [...new Set(packed.flatMap(({ packs }) => Object.keys(packs)))];
  const scripts = names.map((pack): [string, string] => {
    const parts = packed.flatMap(({ name, packs }) => (packs[pack] ? `${name}:${literal(packs[pack])}` : []));
    return [`packs/${pack}.js`, `enterPack('${pack}',{${parts.join(',\n')}});\n`];
  });
  return [
    ...scripts,
    ['packs.js', `export const PACKS = ${literal(names)};\n`],
    ['packs.d.ts', 'export declare const PACKS: string[];\n'],
  ];
}

function declarations(tables: Table[]): string {
  const types = new Map<string, Set<string>>();
  for (const [file, ...names] of tables.flatMap(({ from }) => (from ? [from] : []))) {
    const known = types.get(file) ?? new Set();
    for (const name of names) known.add(name);
    types.set(file, known);
  }
  const imports = [...types].map(
    ([file, names]) => `import type { ${[...names].join(', ')} } from '../${file}';\n`,
  );
  return `${imports.join('')}${tables.map(({ name, type }) => `export declare const ${name}: ${type};\n`).join('')}`;
}

async function writeIfChanged(path: string, text: string): Promise<void> {
  const old = await readFile(path, 'utf8').catch(() => undefined);
  if (old === text) return;
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, text);
}
