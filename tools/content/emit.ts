import { mkdir, readFile, writeFile } from 'node:fs/promises';
import type { Table } from './area';

/** Writes the tables as modules; a file whose text stays the same is left alone. */
export async function writeModules(tables: Table[], folder: string): Promise<void> {
  await mkdir(folder, { recursive: true });
  const modules = new Set(tables.map((table) => table.module));
  await Promise.all(
    [...modules].flatMap((module) => {
      const own = tables.filter((table) => table.module === module);
      return [
        writeIfChanged(`${folder}/${module}.js`, imports(own) + own.map(code).join('\n')),
        writeIfChanged(`${folder}/${module}.d.ts`, declarations(own)),
      ];
    }),
  );
}

const imports = (tables: Table[]) =>
  tables.some(({ lazy }) => lazy) ? "import { lazyTable } from '../src/base/lazy';\n" : '';

function code({ name, value, lazy }: Table): string {
  if (lazy) {
    const makers = Object.entries(value as object).map(
      ([key, entry]) => `${JSON.stringify(key)}:()=>(${JSON.stringify(entry)})`,
    );
    return `export const ${name} = lazyTable({\n${makers.join(',\n')}\n});\n`;
  }
  const entries = Array.isArray(value)
    ? value.map((entry) => JSON.stringify(entry))
    : Object.entries(value as object).map(
        ([key, entry]) => `${JSON.stringify(key)}:${JSON.stringify(entry)}`,
      );
  const [open, close] = Array.isArray(value) ? '[]' : '{}';
  return `export const ${name} = ${open}\n${entries.join(',\n')}\n${close};\n`;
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
  if (old !== text) await writeFile(path, text);
}
