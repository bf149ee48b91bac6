import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { createServer, type Server } from 'node:http';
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

export interface StaticServer {
  url: string;
  server: Server;
  close: () => Promise<void>;
}

/** Serves a folder on the loopback address; port 0 takes any free one. */
export async function serve(folder: string, port = 0): Promise<StaticServer> {
  const server = createServer(async (request, response) => {
    const path = decodePath(request.url ?? '/').replace(PREVIEW, '');
    const file = join(folder, normalize(path === '' || path.endsWith('/') ? `${path}/index.html` : path));
    const found = file.startsWith(folder) ? await stat(file).catch(() => null) : null;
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
  return { url, server, close };
}

function decodePath(url: string): string {
  try {
    return decodeURIComponent(url.split('?')[0]!);
  } catch {
    return '/';
  }
}

/** The usual port, or any free one when it is taken. */
export const serveAtUsualPort = (folder: string, port: number): Promise<StaticServer> =>
  serve(folder, port).catch(() => serve(folder));
