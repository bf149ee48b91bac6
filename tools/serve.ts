import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { createServer, type RequestListener } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { type Listening, listen } from './listen';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.woff2': 'font/woff2',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.map': 'application/json',
};

/** The preview edition is the same app under another path. */
const PREVIEW = /^\/(live|preview)(?=\/|$)/i;

/** Answers to single paths that are no files. */
type Answers = Record<string, RequestListener>;

/** Serves a folder on the loopback address; port 0 takes any free one. */
export function serve(folder: string, port = 0, answers: Answers = {}): Promise<Listening> {
  const server = createServer(async (request, response) => {
    const path = decodePath(request.url ?? '/').replace(PREVIEW, '');
    const answer = answers[path];
    if (answer) {
      answer(request, response);
      return;
    }
    // Normalised from the root, no path leads out of the folder.
    const file = join(folder, normalize(`/${path}${path === '' || path.endsWith('/') ? '/index.html' : ''}`));
    const found = await stat(file).catch(() => null);
    if (!found?.isFile()) {
      response.writeHead(404, { 'Content-Type': 'text/plain; charset=utf-8' }).end('Not found');
      return;
    }
    response.writeHead(200, {
      'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
      'Cache-Control': 'no-cache',
    });
    createReadStream(file).pipe(response);
  });
  return listen(server, port);
}

function decodePath(url: string): string {
  try {
    return decodeURIComponent(url.split('?')[0]!);
  } catch {
    return '/';
  }
}

/** The usual port, or any free one when it is taken. */
export const serveAtUsualPort = (folder: string, port: number, answers?: Answers): Promise<Listening> =>
  serve(folder, port, answers).catch(() => serve(folder, 0, answers));
