#!/usr/bin/env node
// The one entry of every npm script. It needs nothing but Node, and installs what is missing first.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const [command = 'start'] = process.argv.splice(2, 1);

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Orvessa needs Node 20.19 or newer; this is ${process.version}.`);
  process.exit(1);
}

// The lock file of the last install is kept beside it; a lock file that has changed since asks for another install.
const noted = join(root, 'node_modules', '.installed-lock');
const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
if (!existsSync(noted) || readFileSync(noted, 'utf8') !== lock) {
  console.log('Installing packages, which needs a network …');
  // On Windows npm is a script, which only a shell can run.
  const shell = process.platform === 'win32';
  const retries = ['--fetch-retry-mintimeout=1000', '--fetch-retry-maxtimeout=2000'];
  const args = ['ci', '--include=dev', '--loglevel=error', ...retries];
  if (spawnSync('npm', args, { cwd: root, stdio: 'inherit', shell }).status !== 0) {
    console.error('The packages did not come. Is this machine online?');
    process.exit(1);
  }
  writeFileSync(noted, lock);
}
// In this process, so that whoever ends it ends the server, too.
process.chdir(root);
const { register } = await import('tsx/esm/api');
register();
await import(`./${command}.ts`);
