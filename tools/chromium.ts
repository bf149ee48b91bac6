import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The engine without windows: a page costs it a third of the work. */
const SHELL = 'chromium-headless-shell';
const NAMES = [
  SHELL,
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'msedge',
];

/** The browser of the tests: named by CHROMIUM, or found on PATH. */
export function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find((path) =>
    existsSync(path),
  );
}

const works = (command: string, args: string[]) => spawnSync(command, args, { stdio: 'ignore' }).status === 0;

const install = (name: string) => works('apt-get', ['install', '-y', '-qq', '--no-install-recommends', name]);

/** Figures are measured with their labels, so the tests need a Chinese font as well. */
function missingPackages(): string[] {
  const missing = process.env.CHROMIUM || findChromium()?.endsWith(SHELL) ? [] : [SHELL];
  const fonts = spawnSync('fc-list', [':lang=zh', 'family'], { encoding: 'utf8' });
  if (!fonts.stdout?.trim()) missing.push('fonts-noto-cjk');
  return missing;
}

/** Installs a browser where the system's package manager may; else says in one sentence what is needed. */
export function ensureChromium(): string {
  const mayInstall =
    process.platform === 'linux' && process.getuid?.() === 0 && works('apt-get', ['--version']);
  const packages = mayInstall ? missingPackages() : [];
  if (packages.length) {
    console.log(`Installing ${packages.join(' and ')} …`);
    works('apt-get', ['update', '-qq']);
    packages.forEach(install);
    // Not every system has the engine alone.
    if (!findChromium()) install('chromium');
  }
  const found = findChromium();
  if (found) return found;
  console.error(
    'The browser tests need Chromium or Chrome on PATH: please install one, or name it in CHROMIUM.',
  );
  process.exit(1);
}
