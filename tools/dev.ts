import { execFile } from 'node:child_process';
import { watch } from 'node:fs';
import { appendFile, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { context, type PluginBuild } from 'esbuild';
import { esc } from '../src/base/text';
import { buildModels } from './build/models';
import { writePage } from './build/page';
import { copyPacks, scripts } from './build/scripts';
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

/** In a process of its own, which knows the figures as they are now. */
async function content(): Promise<void> {
  const told = await new Promise<string>((done) => {
    execFile(process.execPath, ['--import', 'tsx', 'tools/content/check.ts'], (fault, out) =>
      done(out || String(fault)),
    );
  });
  const [faults = ''] = told.split('\n\n');
  if (!faults.startsWith('No faults')) console.error(faults);
  await copyPacks(OUT);
  reload();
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
  const plugins = [{ name: 'reload', setup: (build: PluginBuild) => build.onEnd(reload) }];
  await (await context({ ...options, plugins })).watch();
}
await buildModels(join(OUT, 'models'), { minify: false });

/** Editors write a file in several steps; the last one counts. */
function onChange(folder: string, run: () => Promise<unknown>): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  watch(folder, { recursive: true }, () => {
    clearTimeout(timer);
    timer = setTimeout(() => run().catch((fault: Error) => console.error(fault.message)), 60);
  });
}
onChange('content', content); // Tables that are part of the app are seen by its own watcher.
onChange('models', async () => {
  await buildModels(join(OUT, 'models'), { minify: false });
  reload();
});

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
