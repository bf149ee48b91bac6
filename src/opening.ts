/**
 * Stands in `index.html` itself and starts the app. The address of every other file changes with its content, so a
 * browser may keep them for as long as it likes. This page and `settings.js` are asked for anew at each start,
 * whatever browser and server think of their age.
 */
import { type Opening, stamped, WHY_MISSING } from './base/build';
import { besidePart, PARTS, partOf } from './base/parts';
import { quietly } from './base/quietly';
import { addScript, bringScript } from './base/script';

declare const STAMPS: Opening['stamps'];

/** For a line that accepts a request and never answers. What the browser has stored must do then. */
const PATIENCE = 5000;
const RELOAD = 1;

const inPage = document.currentScript!.textContent!;
const isServed = location.protocol.startsWith('http');

/** The file as the server has it now, or nothing; `mark` tells it from a stranger's page, such as a hotspot's. */
async function ask(address: string, mark: string): Promise<string> {
  const late = new Promise<never>((_, fail) => setTimeout(fail, PATIENCE));
  const reply = await Promise.race([fetch(address, { cache: 'no-cache' }), late]);
  if (!reply.ok) return '';
  const text = await Promise.race([reply.text(), late]);
  if (!text.includes(mark)) throw new Error(`${address} is a stranger's`);
  return text;
}

const isOld = () =>
  ask(location.pathname + location.search, 'orvessa.run(').then(
    (page) => page !== '' && !page.includes(inPage),
    () => false,
  );

async function openNewest(): Promise<void> {
  // A page that has just been loaded anew is the newest, and would go round in circles.
  if (!isServed || performance.navigation.type === RELOAD || !(await isOld())) return;
  location.reload();
  await new Promise(() => {});
}

/** Without its settings a device would forget its account: from a server they must come, if only out of the store. */
async function bringSettings(): Promise<void> {
  const src = 'settings.js';
  if (!isServed) return void (await addScript({ src }).catch(() => {}));
  const text = await ask(src, 'ORVESSA_SETTINGS').catch(() => addScript({ src }));
  if (typeof text === 'string' && text) await addScript({ text: `${text}//# sourceURL=${src}` });
}

/** The app builds its frame in the body. */
const parsed = new Promise((done) => document.addEventListener('DOMContentLoaded', done));

/** What runs next waits for it: on a slow line nothing may come in the way of the first page. */
let last: Promise<unknown> = Promise.all([openNewest(), bringSettings(), parsed]);

/** What the address needs next comes while the app starts. Where nothing is stored, somebody has to sign in first. */
function fetchAhead(): void {
  const part = partOf(location.hash.split('/')[1] ?? '');
  if (!part || !localStorage.length) return;
  for (const name of [...PARTS[part]!, part, ...besidePart(part)]) {
    const file = `${name}.js`;
    const href = STAMPS[file] ? stamped(file, STAMPS[file]) : file;
    document.head.append(
      Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }),
    );
  }
}

const firstPage = () => (globalThis as { arrived?: () => Promise<void> }).arrived?.();

function sayFailed(): void {
  const line = document.querySelector('.opening');
  if (!line) return;
  line.innerHTML = `没有打开，${WHY_MISSING}<br><button type="button" class="btn">再试一次</button>`;
  line.querySelector('button')!.onclick = () => location.reload();
}

/** Styles that were cut off on their way lack their last rule, and are asked for past the browser's store. */
async function mendStyles(): Promise<void> {
  const whole = getComputedStyle(document.documentElement).getPropertyValue('--whole');
  const link = document.getElementById('mthStyle') as HTMLLinkElement;
  if (whole || !isServed) return;
  await fetch(link.href, { cache: 'reload' });
  link.replaceWith(link.cloneNode());
}

const opening: Opening = {
  stamps: STAMPS,
  run(src) {
    quietly(fetchAhead);
    last = last.then(() => bringScript(src, () => 'arrived' in globalThis));
    last.catch(sayFailed);
    last
      .then(firstPage)
      .then(mendStyles)
      .catch(() => {});
  },
  runLater(src, href) {
    last = last.then(firstPage).then(() => {
      document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href }));
      return addScript({ src });
    });
    last.catch(() => {});
  },
  isOld,
};
Object.assign(globalThis, { orvessa: opening });
