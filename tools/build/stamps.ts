import { createHash } from 'node:crypto';
import { readdir, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';
import { type Opening, stamped } from '../../src/base/build';

const STAMPED = /^(?!settings\.js$).+\.(js|css)$|^models\/.+\.html$/;

/**
 * Gives every script and style sheet a name that changes with its content, and answers what the addresses of this
 * build carry. What stayed as it was keeps its address, so that nobody has to load it again.
 */
export async function stampFiles(folder: string): Promise<Opening['stamps']> {
  const names = (await readdir(folder, { recursive: true })).map((name) => name.replaceAll('\\', '/'));
  const stamps = names
    .filter((name) => STAMPED.test(name))
    .sort()
    .map(async (name) => {
      const file = join(folder, name);
      const digest = createHash('sha256').update(await readFile(file));
      const stamp = digest.digest('hex').slice(0, 8);
      const address = stamped(name, stamp);
      if (!address.includes('?')) await rename(file, join(folder, address));
      return [name, stamp] as const;
    });
  return Object.fromEntries(await Promise.all(stamps));
}

/** The name that a finished build has given to a file: `app.js`. */
export async function builtName(folder: string, file: string): Promise<string> {
  const [stem, type] = file.split('.');
  return (await readdir(folder)).find((name) => name.startsWith(`${stem}.`) && name.endsWith(`.${type}`))!;
}
