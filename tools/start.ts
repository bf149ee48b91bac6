import './build/settings.js';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { settings } from '../src/base/settings';
import { buildAll } from './build/all';
import { askProvider } from './provider';
import { serveAtUsualPort } from './serve';

/** What somebody has built for a web host stays as it is. */
const OUT = join('.cache', 'start');
const PORT = 4173;
const USUAL = `http://127.0.0.1:${PORT}`;
const stillRuns = await fetch(`${USUAL}/settings.js`, { signal: AbortSignal.timeout(1000) })
  .then(({ ok }) => ok)
  .catch(() => false);
console.log('Building …');
await buildAll(OUT);

const { AI_KEY, AI_BASE, AI_MODEL } = process.env;
const hasAi = Boolean(AI_KEY || AI_BASE);
const withAi = `${await readFile(join(OUT, 'settings.js'), 'utf8')}\nglobalThis.ORVESSA_SETTINGS.AI_BASE = '/ai';\n`;
const { url } = await serveAtUsualPort(
  OUT,
  PORT,
  hasAi
    ? {
        '/settings.js': (_, response) =>
          response.writeHead(200, { 'Content-Type': 'text/javascript; charset=utf-8' }).end(withAi),
        '/ai/chat/completions': askProvider({ AI_KEY, AI_BASE, AI_MODEL }),
      }
    : {},
);

console.log(`
  Orvessa   ${url}
  邀请码     ${settings.AUTH_CODES[0]}
  AI        ${hasAi ? `asks ${AI_BASE ?? 'the usual provider'}` : 'none; AI_KEY=… npm start connects one'}

  Open the address, sign up with the code. Ctrl+C ends the server.`);
if (stillRuns && url !== USUAL)
  console.log(`
  An earlier one still runs at ${USUAL}. Each address has its own accounts and records.`);
