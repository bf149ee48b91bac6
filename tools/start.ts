import './build/settings.js';
import { settings } from '../src/base/settings';
import { buildAll } from './build/all';
import { serveAtUsualPort } from './serve';

console.log('Building …');
await buildAll('dist');
const { url } = await serveAtUsualPort('dist', 4173);

console.log(`
  Orvessa   ${url}
  邀请码     ${settings.AUTH_CODES[0]}

  Open the address, sign up with the code. Ctrl+C ends the server.`);
