import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Page,
} from 'playwright-core';
import { afterAll, inject, onTestFinished, TestRunner } from 'vitest';
import type { Settings } from '../../src/base/settings';
import { findChromium } from '../../tools/chromium';

export const PHONE = { width: 390, height: 844 };
export const SMALL_PHONE = { width: 360, height: 740 };
export const DESKTOP = { width: 1280, height: 800 };

/** A page that comes late on a busy machine is no fault. */
export const PATIENCE_MS = 120_000;

/**
 * LATE=400 lets the app follow each address and get each of its parts so much later, books and figures last. A test
 * that reads a page before it is drawn passes or fails as the machine likes; here it always fails.
 */
const LATE_MS = Number(process.env.LATE ?? 0);

const FONTS = fileURLToPath(new URL('fonts.conf', import.meta.url));

/** The engine alone runs a page and its frames in one process. Most browsers give each frame its own. */
export const FRAMES_APART = ['--site-per-process'];

const browsers = new Map<readonly string[] | undefined, Promise<Browser>>();
/** A browser profile of its own. */
export async function newContext(
  options: BrowserContextOptions,
  args?: readonly string[],
): Promise<BrowserContext> {
  if (!browsers.has(args)) {
    const launched = chromium.launch({
      executablePath: findChromium()!,
      args: [...(args ?? [])],
      env: { ...process.env, FONTCONFIG_FILE: FONTS },
      timeout: PATIENCE_MS,
    });
    browsers.set(args, launched);
  }
  const context = await (await browsers.get(args)!).newContext(options);
  context.setDefaultTimeout(PATIENCE_MS);
  await context.addInitScript(unhurried);
  return context;
}
afterAll(async () => {
  for (const browser of browsers.values()) await (await browser).close();
});

export interface Opening {
  hash?: string;
  stage?: '初中' | '高中' | '大学';
  book?: string;
  /** A local account by default; a record, or null for nobody. */
  session?: object | null;
  /** More of the device's storage; texts as they are, everything else as JSON. */
  storage?: Record<string, unknown>;
  settings?: Partial<Settings>;
  scheme?: 'http' | 'file';
  /** The packs to wait for: by default the app's own parts. What a page needs of the content, it asks for itself. */
  packs?: readonly string[];
  path?: string;
  context?: BrowserContextOptions;
  /** In a browser started with these arguments. */
  browser?: readonly string[];
  /** Continues on a device used before. */
  device?: BrowserContext;
}

export interface OpenedApp {
  page: Page;
  context: BrowserContext;
  /** Uncaught errors and error messages of the console so far. */
  errors: string[];
  /** Changes the address as a link would, and waits until the page is drawn. */
  go: (hash: string) => Promise<void>;
  /** Presses the phone's back key; answers whether the app has handled it. */
  back: () => Promise<boolean>;
  /** Calls what the app offers to handlers. */
  call: <T = unknown>(name: string, ...args: unknown[]) => Promise<T>;
  /** The name of the visible page section. */
  shown: () => Promise<string>;
}

/** The built app in a browser profile of its own. */
export async function openApp(opening: Opening = {}): Promise<OpenedApp> {
  const context =
    opening.device ??
    (await newContext(
      { viewport: PHONE, locale: 'zh-CN', reducedMotion: 'reduce', ...opening.context },
      opening.browser,
    ));
  // A page that is left open goes on working, and slows down the tests that follow.
  if (TestRunner.getCurrentTest()) onTestFinished(() => context.close());
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));

  if (!opening.device) {
    await context.addInitScript(seedOnce, seedOf(opening));
    await context.addInitScript(seldomIdle);
  }
  if (LATE_MS) await context.addInitScript(followLate, LATE_MS);
  if (opening.settings)
    await context.route('**/settings.js', async (route) => {
      const shipped = await route.fetch().catch(() => null);
      const text = shipped ? await shipped.text() : 'globalThis.ORVESSA_SETTINGS = {};';
      const body = `${text}\nObject.assign(globalThis.ORVESSA_SETTINGS, ${JSON.stringify(opening.settings)});`;
      await route.fulfill({ body, contentType: 'text/javascript' });
    });
  waitForApp(page);
  const home =
    opening.scheme === 'file'
      ? pathToFileURL(join(inject('dist'), 'index.html')).href
      : `${inject('url')}${opening.path ?? '/'}`;
  await page.goto(home + (opening.hash ?? ''));

  await page.evaluate(
    (packs) => (globalThis as unknown as Handlers).bring!(packs),
    opening.packs ?? ['practice', 'english', 'formulas'],
  );
  // The first address may lead on to another one.
  await page.evaluate(() => (globalThis as unknown as Handlers).arrived!());
  return {
    page,
    context,
    errors,
    go: (hash) =>
      page.evaluate((to) => (globalThis as unknown as Handlers).goHash!(to) as Promise<void>, hash),
    back: () =>
      page.evaluate(async () => {
        const { __navBack, arrived } = globalThis as unknown as Handlers;
        const handled = __navBack!() === true;
        await arrived!();
        return handled;
      }),
    call: <T>(name: string, ...args: unknown[]) =>
      page.evaluate(([name, args]) => (globalThis as unknown as Handlers)[name]!(...args) as T, [
        name,
        args,
      ] as const),
    shown: () => page.evaluate(() => document.querySelector('.page.on')!.id.slice(2)),
  };
}

/** The stage and the book that the page on screen is drawn for. */
export const place = ({ page }: OpenedApp): Promise<string[]> =>
  page.evaluate(() => {
    const { getStage, curBook } = globalThis as unknown as Handlers;
    return [getStage!() as string, (curBook!() as { id: string }).id];
  });

/**
 * A page counts as loaded before its settings have come, and the app starts after them. The tours come last, and not
 * at all while the first page can't be had.
 */
export function waitForApp(page: Page): void {
  const { goto, reload } = page;
  const started = async <T>(loading: Promise<T>): Promise<T> => {
    const reply = await loading;
    await page.waitForFunction(
      () =>
        'arrived' in globalThis && ('jvGuide' in globalThis || document.querySelector('#p-waiting.on .btn')),
    );
    return reply;
  };
  page.goto = (...args) => started(goto.apply(page, args));
  page.reload = (...args) => started(reload.apply(page, args));
}

type Handlers = Record<string, (...args: unknown[]) => unknown>;

function seedOf(opening: Opening): Record<string, string> {
  const session = opening.session === undefined ? { id: 'jv-7K2M-QX9D' } : opening.session;
  const entries: Record<string, unknown> = {
    jv_guide_auto_v1: '0',
    jv_stage: opening.stage,
    jv_uni_book: opening.book,
    'qj:ses:v1': session,
    ...opening.storage,
  };
  const present = Object.entries(entries).filter(([, value]) => value !== undefined && value !== null);
  return Object.fromEntries(
    present.map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]),
  );
}

/** Runs before the app in every document of the profile, but fills the storage only the first time. */
function seedOnce(seed: Record<string, string>): void {
  if (window !== window.top) return;
  if (localStorage.getItem('seeded')) return;
  localStorage.setItem('seeded', '1');
  for (const [key, value] of Object.entries(seed)) localStorage.setItem(key, value);
}

/** A device with little time to spare: the library, which the app brings ahead bit by bit, stays out of the tests. */
function seldomIdle(): void {
  window.requestIdleCallback = (task) =>
    Number(setTimeout(task, 1000, { didTimeout: true, timeRemaining: () => 0 }));
}

/** Taps and single clicks come a second apart, as from somebody who reads what is there; a double click keeps its time. */
function unhurried(): void {
  let later = 0;
  const delay = (event: PointerEvent) => {
    if (event.detail === 1 || event.pointerType === 'touch') later += 1000;
    Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + later });
  };
  window.addEventListener('click', delay, true);
}

function followLate(ms: number): void {
  // A test may stop the clock.
  const wait = window.setTimeout.bind(window);
  const listen = window.addEventListener.bind(window);
  window.addEventListener = ((type: string, listener: unknown, options?: boolean) => {
    const late = (event: Event) => wait(listener as () => void, ms, event);
    listen(type, (type === 'hashchange' ? late : listener) as EventListener, options);
  }) as typeof listen;
  const append = Element.prototype.append;
  Element.prototype.append = function (...nodes) {
    const { src } = nodes[0] as HTMLScriptElement;
    if (src) wait(() => append.apply(this, nodes), /\/(books|figures)\//.test(src) ? 4 * ms : ms);
    else append.apply(this, nodes);
  };
}
