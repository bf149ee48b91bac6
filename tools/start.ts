import { readFile } from 'node:fs/promises';
import { buildAll } from './build/all';
import { serveAtUsualPort } from './serve';

console.log('Building …');
await buildAll('dist');
const { url } = await serveAtUsualPort('dist', 4173);
const settings = await readFile('dist/settings.js', 'utf8');
const codes = settings.match(/AUTH_CODES:\s*\[([^\]]*)\]/)?.[1]?.match(/\d{8}/g) ?? [];

console.log(`
  Orvessa   ${url}
  邀请码     ${codes[0] ?? '（settings.js 里还没有）'}

  Open the address, sign up with the code. Ctrl+C ends the server.`);
