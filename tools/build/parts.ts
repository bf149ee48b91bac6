import { mkdir, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { type BuildOptions, build, type Metafile, type Plugin } from 'esbuild';
import { PARTS } from '../../src/base/parts';

/** In the page, what a part offers to those that build on it. */
const SHARED = '(globalThis.orvessaShared = globalThis.orvessaShared || {})';

/** Of several in one style sheet, only the last would count. */
const SOURCE_MAP = /\/\*# sourceMappingURL=.*\*\//;

/**
 * Makes classic scripts of a build with `splitting`, whose entries are `app.js` and the parts that build on it.
 * esbuild finds out what they share and writes it as modules, which a page opened from `file:` can't load. So each
 * of these goes into one of the parts, which hands it on to the others.
 */
export const asParts = (options: BuildOptions): Plugin => ({
  name: 'parts',
  setup({ onEnd }) {
    onEnd(async ({ outputFiles = [], metafile, errors }) => {
      if (errors.length) return;
      const texts = new Map(outputFiles.map(({ path, text }) => [basename(path), text]));
      const needed = Object.keys(options.entryPoints!).map(
        (part) => [part, modulesOf(`${part}.js`, metafile!)] as const,
      );
      const placeOf = (name: string) => {
        const users = needed.flatMap(([part, names]) => (names.includes(name) ? [part] : []));
        return (
          users.find((part) => users.every((user) => user === part || PARTS[user]?.includes(part))) ?? 'app'
        );
      };
      for (const [part] of needed) {
        const own = [...texts.keys()].filter((name) => name.endsWith('.js') && placeOf(name) === part);
        await build({ ...options, entryPoints: { [part]: part }, plugins: [partOf(part, own, texts)] });
      }
      // One style sheet for all: no page may stand there without its looks.
      const styles = needed.map(([part]) => (texts.get(`${part}.css`) ?? '').replace(SOURCE_MAP, ''));
      await writeFile(join(options.outdir!, 'app.css'), `${styles.join('')}:root{--whole:1}`);
      for (const { path, contents } of outputFiles) {
        if (/\.(js|css|map)$/.test(path)) continue;
        await mkdir(dirname(path), { recursive: true });
        await writeFile(path, contents);
      }
    });
  },
});

/** The modules that a part needs, its own entry among them. */
function modulesOf(entry: string, { outputs }: Metafile): string[] {
  const imports = new Map(
    Object.entries(outputs).map(([path, output]) => [
      basename(path),
      output.imports.map(({ path }) => basename(path)),
    ]),
  );
  const found = new Set<string>();
  const visit = (name: string) => {
    for (const other of imports.get(name) ?? []) if (imports.has(other) && !found.has(other)) visit(other);
    found.add(name);
  };
  visit(entry);
  return [...found];
}

const partOf = (part: string, own: string[], texts: Map<string, string>): Plugin => ({
  name: 'part',
  setup({ onResolve, onLoad }) {
    onResolve({ filter: /./ }, ({ path }) => ({ path: basename(path), namespace: 'part' }));
    onLoad({ filter: /./, namespace: 'part' }, ({ path }) => {
      if (path === part) return { contents: startOf(part, own) };
      if (own.includes(path)) return { contents: texts.get(path)! };
      return { contents: `module.exports = ${SHARED}['${path}']` };
    });
  },
});

const startOf = (part: string, own: string[]) => {
  const shared = own.filter((name) => name !== `${part}.js`);
  return [
    ...shared.map((name, i) => `import * as shared${i} from './${name}'; ${SHARED}['${name}'] = shared${i};`),
    `import './${part}.js';`,
  ].join('\n');
};
