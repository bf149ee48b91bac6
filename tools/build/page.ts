import { copyFile, mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { build } from 'esbuild';
import { type Opening, stamped } from '../../src/base/build';
import { bundle, type Edition } from './scripts';

/** An open book on blue. */
const ICON = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="8" fill="#2C6BB5"/>' +
    '<path d="M7 9c4-1.5 7-.5 9 1.5C18 8.5 21 7.5 25 9v13c-4-1.5-7-.5-9 1.5-2-2-5-3-9-1.5z" fill="#fff"/></svg>',
)}`;

/** Writes `index.html`, which names the files of its build, and `settings.js` beside it. */
export async function writePage(
  out: string,
  edition: Edition = 'private',
  stamps: Opening['stamps'] = {},
): Promise<void> {
  const at = (file: string) => (stamps[file] ? stamped(file, stamps[file]) : file);
  // A script that the app does without. Its marks tell editions where to cut.
  const addition = (name: string, mark: string) => `<!-- ${mark}_BEGIN -->
<script>orvessa.runLater('${at(`${name}.js`)}', '${at(`${name}.css`)}')</script>
<!-- ${mark}_END -->
`;
  const page = `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<meta name="theme-color" content="#F3F6FB">
<meta name="description" content="初中、高中、大学数学，每一课都有拖得动的图；英语从短文里学；老师有白板和组卷。">
<title>Orvessa</title>
<link rel="icon" href="${ICON}">
<script>${await openingScript(out, stamps)}</script>
<link rel="preload" as="script" href="${at('app.js')}">
<link id="mthStyle" rel="stylesheet" href="${at('app.css')}">
<script>orvessa.run('${at('app.js')}')</script>
${addition('guide', 'JV_GUIDE')}${edition === 'private' ? addition('console', 'JV_GM') : ''}<noscript><style>.opening { display: none; }</style></noscript>
</head>
<body>
<noscript>Orvessa 需要打开 JavaScript。</noscript>
<p class="opening">正在打开…</p>
</body>
</html>
`;
  await mkdir(out, { recursive: true });
  await writeFile(join(out, 'index.html'), page);
  await copyFile('tools/build/settings.js', join(out, 'settings.js'));
}

async function openingScript(out: string, stamps: Opening['stamps']): Promise<string> {
  const { outputFiles } = await build({
    ...bundle(out, true),
    entryPoints: ['src/opening.ts'],
    define: { STAMPS: JSON.stringify(stamps) },
    write: false,
  });
  return outputFiles[0]!.text.trim();
}
