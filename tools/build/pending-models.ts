import { mkdir, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { CZ_MODEL } from '../../src/catalogue/models';
import { modelNames } from './models';

const STYLE = `html { height: 100%; display: grid; place-content: center; text-align: center; background: #f3f6fa; color: #1f2d3d; font: 22px/1.8 "PingFang SC", "Microsoft YaHei", sans-serif }
small { font-size: 16px; color: #566475 }`;

/** A chapter whose whiteboard page is still to be drawn says so, in place of the web host's "Not found". */
export async function buildPendingModels(outDir: string): Promise<void> {
  const drawn = new Set(await modelNames());
  await mkdir(outDir, { recursive: true });
  await Promise.all(
    Object.values(CZ_MODEL)
      .filter(({ f }) => !drawn.has(basename(f, '.html')))
      .map(({ f, n }) =>
        writeFile(
          join(outDir, basename(f)),
          `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><title>${n}</title><style>${STYLE}</style><body>这一章的白板还没画好<br><small>${n}</small></body></html>\n`,
        ),
      ),
  );
}
