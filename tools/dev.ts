import { execFile } from 'node:child_process';
import { readdirSync, watch } from 'node:fs';
import { appendFile, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { context, type PluginBuild } from 'esbuild';
import { esc } from '../src/base/text';
import { buildModels } from './build/models';
import { writePage } from './build/page';
import { copyPacks, scripts } from './build/scripts';
import { buildContent } from './content/index';
import { serveAtUsualPort } from './serve';
import { startStandin } from './standin';
import { seededState } from './standin/seed';

/** Rebuilds what changed and reloads every open page. `--server` adds the stand-in for the app's server. */
const OUT = join('.cache', 'dev');
const RELOAD = `<script>new EventSource('/changes').onmessage = () => location.reload()</script>`;

const listeners = new Set<(event: string) => void>();
const reload = () => {
  for (const tell of listeners) tell('data: changed\n\n');
};

let hadFaults = false;

/** Tells what is wrong, or no longer, in a process of its own, which knows figures and whiteboard pages as they are now. */
const check = () =>
  void execFile(process.execPath, ['--import', 'tsx', 'tools/content/check.ts'], (fault, out) => {
    const [faults = ''] = (out || String(fault)).split('\n\n');
    const hasFaults = !faults.startsWith('No faults');
    if (hasFaults || hadFaults) console.log(faults);
    hadFaults = hasFaults;
  });

/** The page shows a changed text at once; its faults are told a moment later. */
async function content(): Promise<void> {
  await buildContent();
  await copyPacks(OUT);
  reload();
  check();
}

await content();
await writePage(OUT);
const page = join(OUT, 'index.html');
await writeFile(page, (await readFile(page, 'utf8')).replace('</body>', `${RELOAD}\n</body>`));

if (process.argv.includes('--server')) {
  const { url, state } = await startStandin({ state: seededState() });
  await appendFile(join(OUT, 'settings.js'), `\nglobalThis.ORVESSA_SETTINGS.AUTH_BASE = '${url}';\n`);
  console.log(`Stand-in for the app's server: ${url}. Accounts, all with the password abc123:`);
  for (const { id, nick, role } of state.accounts) console.log(`  ${id}  ${nick}  ${role}`);
}

for (const options of scripts(OUT, false)) {
  const reloading = { name: 'reload', setup: (build: PluginBuild) => build.onEnd(reload) };
  await (await context({ ...options, plugins: [...(options.plugins ?? []), reloading] })).watch();
}
await buildModels(join(OUT, 'models'), { minify: false });

/**
 * Runs when a file has changed that `concerns` it. Folders are watched, not files: many editors put a new file in the
 * place of the old one. They also write in several steps, of which the last one counts.
 */
function onChange(
  root: string,
  run: () => Promise<unknown>,
  concerns: (file: string) => boolean = () => true,
): void {
  const watched = new Set<string>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<unknown> = Promise.resolve();
  const watchFolders = () => {
    const inside = readdirSync(root, { recursive: true, withFileTypes: true }).filter((entry) =>
      entry.isDirectory(),
    );
    for (const folder of [root, ...inside.map(({ parentPath, name }) => join(parentPath, name))]) {
      if (watched.has(folder)) continue;
      watched.add(folder);
      watch(folder, changed).on('error', () => watched.delete(folder));
    }
  };
  function changed(_event: string, file: string | null): void {
    if (file && !concerns(file)) return;
    clearTimeout(timer);
    timer = setTimeout(() => {
      watchFolders();
      running = running.then(run).catch((fault: Error) => console.error(fault.message));
    }, 60);
  }
  watchFolders();
}
onChange('content', content); // Tables that are part of the app are seen by its own watcher.
const isContent = (file: string) => file.endsWith('.yaml');
onChange('models/pages', content, isContent);
onChange(
  'models',
  async () => {
    await buildModels(join(OUT, 'models'), { minify: false });
    reload();
    check();
  },
  (file) => !isContent(file),
);

const { url } = await serveAtUsualPort(OUT, 5173, {
  '/changes'(request, response) {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
    const tell = (event: string) => response.write(event);
    listeners.add(tell);
    request.on('close', () => listeners.delete(tell));
  },
  // In a process of its own, which reads the figures as they are now.
  '/gallery'(request, response) {
    const keys = request.url?.split('?')[1] ?? '';
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
    execFile(
      process.execPath,
      ['--import', 'tsx', 'tools/gallery.ts', keys],
      { maxBuffer: 1e9 },
      (fault, page) => response.end(fault ? `<pre>${esc(fault.message)}</pre>` : page),
    );
  },
});
console.log(`Orvessa for development: ${url}  (all figures: ${url}/gallery)`);
