import { copyFile, mkdir, readdir, rename, rm } from 'node:fs/promises';
import { dirname, join, relative } from 'node:path';

/** The page that names all other files. */
const PAGE = 'index.html';

/**
 * Puts a new build in the place of an old one that may be in use: first its files, then the page that names them,
 * and only then goes what nothing names any more.
 */
export async function replaceFolder(fresh: string, out: string): Promise<void> {
  await mkdir(out, { recursive: true });
  const [files, old] = await Promise.all([filesIn(fresh), filesIn(out)]);
  if (old.length && !old.includes(PAGE)) throw new Error(`${out}/ holds something else than a build`);
  await Promise.all(files.filter((file) => file !== PAGE).map((file) => place(file, fresh, out)));
  await place(PAGE, fresh, out);
  await Promise.all(old.filter((file) => !files.includes(file)).map((file) => rm(join(out, file))));
}

/** Under another name first: nobody may read a file that is half written. */
async function place(file: string, fresh: string, out: string): Promise<void> {
  const target = join(out, file);
  await mkdir(dirname(target), { recursive: true });
  await copyFile(join(fresh, file), `${target}.new`);
  await rename(`${target}.new`, target);
}

async function filesIn(folder: string): Promise<string[]> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true });
  return entries
    .filter((entry) => !entry.isDirectory())
    .map(({ parentPath, name }) => relative(folder, join(parentPath, name)));
}
