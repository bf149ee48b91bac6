import { copyFile, cp, mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type BuildOptions, build } from 'esbuild';

/** How every script of the app is made. */
export const bundle = (out: string, minify: boolean): BuildOptions => ({
  outdir: out,
  bundle: true,
  format: 'iife',
  target: 'es2020',
  // Web views of older phones don't know nested styles.
  supported: { nesting: false },
  charset: 'utf8',
  minify,
  sourcemap: minify ? false : 'linked',
  loader: { '.woff2': 'file', '.woff': 'empty', '.ttf': 'empty' },
  assetNames: 'fonts/[name]',
  legalComments: 'linked',
  logLevel: 'warning',
});

/** The packs that are made of code: what `src/NAME.ts` exports becomes their tables. */
const CODE_PACKS = ['formulas', 'figures'];

/** The private edition carries the console that starts the tours again; the test edition does not. */
export type Edition = 'private' | 'test';

export const scripts = (out: string, minify: boolean, edition: Edition = 'private'): BuildOptions[] => [
  { ...bundle(out, minify), entryPoints: { app: 'src/main.ts' } },
  { ...bundle(out, minify), entryPoints: { guide: 'src/guide/main.ts' } },
  ...(edition === 'private'
    ? [{ ...bundle(out, minify), entryPoints: { console: 'src/guide/console/main.ts' } }]
    : []),
  ...CODE_PACKS.map((name) => ({
    ...bundle(out, minify),
    entryPoints: { [name]: `src/${name}.ts` },
    globalName: name,
    footer: { js: `enterPack('${name}', ${name});` },
  })),
];

/** An open book on blue. */
const ICON = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="8" fill="#2C6BB5"/>' +
    '<path d="M7 9c4-1.5 7-.5 9 1.5C18 8.5 21 7.5 25 9v13c-4-1.5-7-.5-9 1.5-2-2-5-3-9-1.5z" fill="#fff"/></svg>',
)}`;

/** A script that the app does without. Its marks tell editions where to cut. */
const addition = (name: string, mark: string) => `<!-- ${mark}_BEGIN -->
<link rel="stylesheet" href="${name}.css">
<script src="${name}.js"></script>
<!-- ${mark}_END -->`;

const PAGE = `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<meta name="theme-color" content="#F3F6FB">
<title>Orvessa</title>
<link rel="icon" href="${ICON}">
<link rel="stylesheet" href="app.css">
</head>
<body>
<noscript>Orvessa 需要打开 JavaScript。<style>.opening { display: none; }</style></noscript>
<p class="opening">正在打开…</p>
<script src="settings.js"></script>
<script src="app.js"></script>
${addition('guide', 'JV_GUIDE')}
${addition('console', 'JV_GM')}
</body>
</html>
`;

export async function buildApp(out: string, edition?: Edition): Promise<void> {
  // Two that make the same missing folder at once can trip over each other.
  await mkdir(out, { recursive: true });
  await Promise.all([writePage(out, edition), copyPacks(out), ...scripts(out, true, edition).map(build)]);
}

/** The packs that the content reader has written. */
export const copyPacks = (out: string): Promise<void> => cp('generated/packs', out, { recursive: true });

const CONSOLE = /<!-- JV_GM_BEGIN -->.*<!-- JV_GM_END -->\n/s;

export async function writePage(out: string, edition: Edition = 'private'): Promise<void> {
  await mkdir(out, { recursive: true });
  await writeFile(join(out, 'index.html'), edition === 'test' ? PAGE.replace(CONSOLE, '') : PAGE);
  await copyFile('tools/build/settings.js', join(out, 'settings.js'));
}
