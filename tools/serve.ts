import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';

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

interface StaticServer {
  url: string;
  close: () => Promise<void>;
}

/** Answers to single paths that are no files. */
type Answers = Record<string, RequestListener>;

/** Serves a folder on the loopback address; port 0 takes any free one. */
export async function serve(folder: string, port = 0, answers: Answers = {}): Promise<StaticServer> {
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
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const close = () =>
    new Promise<void>((resolve) => {
      server.close(() => resolve());
      server.closeAllConnections();
    });
  return { url, close };
}

function decodePath(url: string): string {
  try {
    return decodeURIComponent(url.split('?')[0]!);
  } catch {
    return '/';
  }
}

/** The usual port, or any free one when it is taken. */
export const serveAtUsualPort = (folder: string, port: number, answers?: Answers): Promise<StaticServer> =>
  serve(folder, port, answers).catch(() => serve(folder, 0, answers));
