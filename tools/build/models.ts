import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { basename, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Plugin, transform } from 'esbuild';
import { roleStyles } from '../../models/runtime/colors';
import { forOldBrowsers, SYNTAX } from '../browsers/rewrite';
import { neededStyles } from './needed';

const MODELS = fileURLToPath(new URL('../../models/', import.meta.url));

/** A page only declares itself: what the browser runs starts it. */
const starting = (folder: string): Plugin => ({
  name: 'start',
  setup({ onResolve, onLoad }) {
    onResolve({ filter: /^start:/ }, ({ path }) => ({
      path: path.slice('start:'.length),
      namespace: 'start',
    }));
    onLoad({ filter: /./, namespace: 'start' }, ({ path }) => ({
      contents: `import '../src/base/stand-ins'; import { start } from './runtime/start'; import page from './${folder}/${path}'; window.whiteboard = { default: start(page) };`,
      resolveDir: MODELS,
    }));
  },
});

/** The names of all whiteboard pages. */
export async function modelNames(): Promise<string[]> {
  const files = await readdir(join(MODELS, 'pages'));
  return files.filter((file) => /^\w+\.ts$/.test(file)).map((file) => basename(file, '.ts'));
}

/**
 * Writes each whiteboard page as one file: its frame may load nothing beside it. Returns the files' paths. The
 * running page stays reachable in it as `whiteboard.default`.
 */
export async function buildModels(
  outDir: string,
  { only, folder = 'pages', minify = true }: { only?: string[]; folder?: string; minify?: boolean } = {},
): Promise<string[]> {
  const names = only ?? (await modelNames());
  const [styles, scripts] = await Promise.all([
    buildStyles(minify),
    build({
      entryPoints: names.map((name) => ({ in: `start:${name}`, out: name })),
      plugins: [starting(folder)],
      outdir: outDir,
      bundle: true,
      format: 'iife',
      ...SYNTAX,
      charset: 'utf8',
      legalComments: 'none',
      // Nearly all of a page runs as it opens: the browser need not read it once to skip it and once more to run it.
      banner: { js: '//# allFunctionsCalledOnLoad' },
      minify,
      write: false,
    }),
    mkdir(outDir, { recursive: true }),
  ]);
  if (!only) await writePending(outDir, names);
  const outputs = new Map(scripts.outputFiles.map(({ path, text }) => [path, text]));
  return Promise.all(
    names.map(async (name) => {
      const file = join(outDir, `${name}.html`);
      const [text = '', own = ''] = ['js', 'css'].map((type) =>
        outputs.get(resolve(outDir, `${name}.${type}`)),
      );
      await writeFile(
        file,
        `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><style>${neededStyles(forOldBrowsers(styles + own), text)}</style><body><script>${text}</script><script>if(window.whiteboard)${TELL}</script></body></html>\n`,
      );
      return file;
    }),
  );
}

/**
 * The app shows nothing of its frame before: `src/catalogue/frame-watch.ts`. A script of its own says it, since a browser
 * notes the line that a message comes from, and reads the whole script again for that.
 */
const TELL = "parent.postMessage('whiteboard', '*')";

const PENDING = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><style>body{display:grid;place-content:center;height:100vh;margin:0;color:#566475;font:20px "PingFang SC","Microsoft YaHei",sans-serif}</style><body><p>这一章的白板还没做好，过些日子再来。</p><script>${TELL}</script></body></html>\n`;

/** Every chapter has a button for its whiteboard; where the page is still to be written, it says so. */
async function writePending(outDir: string, written: string[]): Promise<void> {
  // Read when it is needed: the content is built first.
  const { CHAPTERS } = await import('../../generated/catalogue');
  const pending = Object.values(CHAPTERS).filter(({ page }) => !written.includes(page));
  await Promise.all(pending.map(({ page }) => writeFile(join(outDir, `${page}.html`), PENDING)));
}

async function buildStyles(minify: boolean): Promise<string> {
  const source = await readFile(join(MODELS, 'runtime', 'style.css'), 'utf8');
  const { code } = await transform(source + roleStyles(), { loader: 'css', charset: 'utf8', minify });
  return code;
}
