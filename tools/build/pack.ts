import { createHash } from 'node:crypto';
import { copyFile, mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const PACKERS = {
  gz: (text: Buffer) => promisify(gzip)(text, { level: 9 }),
  br: (text: Buffer) => promisify(brotliCompress)(text),
};

/** Files that somebody may change on the server: a packed copy would go on with the old text. */
const MAY_CHANGE = /^(index\.html|settings\.js)$/;
const CACHE = join('.cache', 'packed');

/** Writes packed copies beside scripts, styles and pages, for servers that hand them out instead. */
export async function packFiles(folder: string): Promise<void> {
  const names = await readdir(folder, { recursive: true });
  const texts = names.filter((name) => /\.(js|css|html)$/.test(name) && !MAY_CHANGE.test(name));
  const known = new Set(await readdir(CACHE).catch(() => []));
  await mkdir(CACHE, { recursive: true });
  await Promise.all(
    texts.map(async (name) => {
      const text = await readFile(join(folder, name));
      const digest = createHash('sha256').update(text).digest('hex');
      for (const [ending, pack] of Object.entries(PACKERS)) {
        const target = join(folder, `${name}.${ending}`);
        const kept = `${digest}.${ending}`;
        if (known.delete(kept)) await copyFile(join(CACHE, kept), target);
        else {
          await writeFile(target, await pack(text));
          // Only whole files get the name under which the next build looks for them.
          await copyFile(target, join(CACHE, `${kept}.new`));
          await rename(join(CACHE, `${kept}.new`), join(CACHE, kept));
        }
      }
    }),
  );
  await Promise.all([...known].map((unused) => rm(join(CACHE, unused))));
}
