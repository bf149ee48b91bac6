import { cp } from 'node:fs/promises';
import type { BuildOptions } from 'esbuild';
import { FIGURES } from '../../src/base/packs';
import { PARTS } from '../../src/base/parts';
import { SYNTAX } from '../browsers/rewrite';
import { asParts } from './parts';

/** How every script of the app is made. */
export const bundle = (out: string, minify: boolean): BuildOptions => ({
  outdir: out,
  bundle: true,
  format: 'iife',
  ...SYNTAX,
  charset: 'utf8',
  minify,
  sourcemap: minify ? false : 'linked',
  loader: { '.woff2': 'file', '.woff': 'empty', '.ttf': 'empty' },
  assetNames: minify ? 'fonts/[name].[hash]' : 'fonts/[name]',
  legalComments: 'linked',
  logLevel: 'warning',
});

/** The packs that are made of code: what `src/NAME.ts` exports becomes their tables. */
const CODE_PACKS = ['formulas', ...FIGURES];

/** The private edition carries the console that starts the tours again; the test edition does not. */
export type Edition = 'private' | 'test';

export const scripts = (out: string, minify: boolean, edition: Edition = 'private'): BuildOptions[] => [
  appScripts(out, minify),
  { ...bundle(out, minify), entryPoints: { guide: 'src/guide/main.ts' } },
  ...(edition === 'private'
    ? [{ ...bundle(out, minify), entryPoints: { console: 'src/guide/console/main.ts' } }]
    : []),
  ...CODE_PACKS.map((name) => ({
    ...bundle(out, minify),
    entryPoints: { [name]: `src/${name}.ts` },
    globalName: 'pack',
    footer: { js: `enterPack('${name}', pack);` },
  })),
];

/** `app.js` and the parts that follow it. */
function appScripts(out: string, minify: boolean): BuildOptions {
  const parts = Object.keys(PARTS).map((name) => [name, `src/${name}.ts`]);
  const options = {
    ...bundle(out, minify),
    entryPoints: { app: 'src/main.ts', ...Object.fromEntries(parts) },
  };
  return {
    ...options,
    format: 'esm',
    splitting: true,
    write: false,
    metafile: true,
    sourcemap: minify ? false : 'inline',
    plugins: [asParts(options)],
  };
}

/** The packs that the content reader has written. */
export const copyPacks = (out: string): Promise<void> => cp('generated/packs', out, { recursive: true });
