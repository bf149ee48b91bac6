import { spawn } from 'node:child_process';
import { buildAll } from './build/all';
import { ensureChromium } from './chromium';

const failed: string[] = [];

/** Runs a step in a process of its own and shows its output in one piece, so that parallel steps stay readable. */
function step(name: string, command: string, env: Record<string, string> = {}): Promise<void> {
  const started = performance.now();
  return new Promise((resolve) => {
    const [program, ...args] = command.split(' ');
    const child = spawn(program!, args, {
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    const output: Buffer[] = [];
    for (const stream of [child.stdout, child.stderr])
      stream.on('data', (chunk: Buffer) => output.push(chunk));
    child.on('close', (code) => {
      const seconds = ((performance.now() - started) / 1000).toFixed(1);
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
      const text = Buffer.concat(output).toString().trim();
      if (code !== 0 || name.endsWith('tests')) console.log(`${text}\n`);
      if (code !== 0) failed.push(name);
      resolve();
    });
  });
}

const npx = (command: string) => `npx --no-install ${command}`;

process.env.CHROMIUM = ensureChromium();
await buildAll('dist').catch((fault: Error) => {
  console.error(`✗ content and build: ${fault.message}`);
  process.exit(1);
});
console.log('✓ content and build');

// The browser tests press and drag in real time, so they get the machine to themselves.
await Promise.all([
  step('summary of the library', 'npx --no-install tsx tools/content/check.ts'),
  step('format and lint', npx('biome check --error-on-warnings .')),
  step('types', npx('tsc -p .')),
  step('types of the app and its tools, indices included', npx('tsc -p src')),
  step('oldest browsers', 'node --import tsx tools/browsers/check.ts dist'),
  step('unit tests', npx('vitest run --project unit')),
]);
await step('browser tests', npx('vitest run --project browser'), { ORVESSA_DIST: 'dist' });
if (failed.length) console.error(`Failed: ${failed.join(', ')}`);
process.exit(failed.length ? 1 : 0);
