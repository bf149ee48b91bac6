import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from 'playwright-core';
import { buildAll } from './build/all';
import { builtName } from './build/stamps';
import { ensureChromium } from './chromium';
import { serve } from './serve';
import { questionBank } from './standin/question-bank';

/**
 * How fast the app feels: a desktop browser slowed four times is about a good mid-range phone. Each number is the
 * time until the change is laid out, 95th percentile. Machines differ by a factor of three from hour to hour, so the
 * same browser also times a yardstick, plain markup of a fixed size, round by round, and what counts is how many
 * yardsticks a line takes, not its milliseconds.
 *
 * `npm run bench -- whiteboard` measures only the lines that say so; `--against FOLDER` measures another build of the
 * app in turns with this one.
 */
const SLOWDOWN = 4;

/** What may come before the first screen, in KB as web hosts send it. */
const LARGEST = 70;

/** Other work on the machine only ever adds time, so each situation counts with its fastest round. */
const ROUNDS = 5;

/** The whiteboard pages that draw the most. */
const FULLEST = 'gailv sn_eps chengdui mlim jixian quxian jizuo zhixian gamma shulie'.split(' ');

/** Opens an address on a new device, signed in, and waits until the page has come to rest and all content is here. */
type Open = (address: string, storage?: Record<string, string>) => Promise<Page>;

interface Measure {
  what: string;
  /**
   * At most so many yardsticks: half as much again as the app needs today. Milliseconds where the line or the screen
   * sets the pace.
   */
  bar: number | `${number} ms`;
  /** One round: the times of the same situations in the same order. */
  run: (open: Open) => Promise<number[]>;
}

/** Runs in the page: the time from an action to its finished layout; and what names our compiled functions there. */
const TIMING = `globalThis.__name = (f) => f;
globalThis.timed = (action) => {
  const from = performance.now();
  action();
  document.body.getBoundingClientRect();
  return performance.now() - from;
}`;

const evaluate = <T = number[]>(page: Page, script: string) => page.evaluate(script) as Promise<T>;

const measures: Measure[] = [
  {
    what: 'a slider step: figure, value box and read-out (every figure, every stop)',
    bar: 0.55,
    run: async (open) =>
      evaluate(
        await open('/#/home'),
        `(() => {
          const holder = document.querySelector('#p-uni');
          document.querySelector('#p-home').classList.remove('on');
          holder.classList.add('on');
          return Object.keys(MU).filter((key) => !MU[key].raw).flatMap((key) => {
            holder.innerHTML = '<div class="card stepper"><div id="muVal"></div><div class="stepper-fig" id="muFig"></div><div id="muOut"></div></div>';
            const step = (i) => timed(() => muMove(key, i));
            // The first picture belongs to the page that opens; a step changes what is there.
            step(MU[key].vals.length - 1);
            return MU[key].vals.map((_, i) => step(i));
          });
        })()`,
      ),
  },
  {
    what: 'a tap that redraws the chapter page of the longest book',
    bar: 1.8,
    run: async (open) =>
      evaluate(
        await open('/#/chapter', { jv_uni_book: 'ana2' }),
        `Array.from({ length: 30 }, (_, i) =>
          timed(() => (i % 3 ? chToggle('c' + (i % 8)) : setPtsFilter(i % 2 ? 'todo' : 'all'))))`,
      ),
  },
  {
    what: 'an answer in a lecture',
    bar: 1.4,
    run: async (open) =>
      evaluate(
        await open('/#/uni/u-seq'),
        `Array.from({ length: 20 }, (_, i) =>
          timed(() => document.querySelectorAll('#p-uni .card button')[i % 3].click()))`,
      ),
  },
  {
    what: 'picking questions for an exam paper, 1,200 in the bank',
    bar: 2.4,
    run: async (open) =>
      evaluate(
        await open('/#/paper', { 'qj:qz:lib:v1': JSON.stringify(questionBank(200)), jv_stage: '高中' }),
        `(async () => {
          const pause = () => new Promise((done) => setTimeout(done, 1000));
          paperStep(2);
          await pause();
          const times = [];
          for (let i = 0; i < 20; i++) {
            times.push(timed(() => document.querySelectorAll('#p-paper .pool .side')[i * 3].click()));
            if (i % 5 === 0) await pause();
          }
          return times;
        })()`,
      ),
  },
  {
    what: 'opening a bank of 200 question sets, and a star in it',
    bar: 4.6,
    run: async (open) =>
      evaluate(
        await open('/#/home', { 'qj:qz:lib:v1': JSON.stringify(questionBank(200)) }),
        `(async () => {
          history.replaceState(null, '', '#/bank');
          const opening = timed(route);
          await new Promise((done) => setTimeout(done, 1000));
          const star = (i) => timed(() => document.querySelectorAll('#qzcards .qz-star')[i % 6].click());
          return [opening, ...Array.from({ length: 18 }, (_, i) => star(i))];
        })()`,
      ),
  },
  ...[
    { kind: 'cold', bar: 3.8 },
    { kind: 'warm', bar: 1 },
  ].map(
    ({ kind, bar }): Measure => ({
      what: `opening a lecture step with 20 formulas, ${kind}`,
      bar,
      run: async (open) =>
        evaluate(
          await open('/#/uni/u-seq', { jv_uni_v1: '{"u-seq":{"max":4,"ans":{}}}' }),
          `(() => {
            const step = (i) => document.querySelectorAll('#p-uni .steps button')[i].click();
            if (${kind === 'warm'}) {
              step(2);
              step(0);
            }
            return [timed(() => step(2))];
          })()`,
        ),
    }),
  ),
  {
    what: 'a lecture whose book has not come yet: tap to first text, on a line of 10 Mbit/s',
    bar: '1000 ms',
    async run(open) {
      const page = await open('about:blank');
      const client = await page.context().newCDPSession(page);
      await page.route('**/books/**', (route) => route.abort());
      await page.goto('/#/home');
      await page.waitForTimeout(1500);
      await page.unroute('**/books/**');
      await client.send('Network.enable');
      // Web hosts pack scripts to about a third; the server here sends them as they are.
      const downloadThroughput = (3 * 10e6) / 8;
      await client.send('Network.emulateNetworkConditions', {
        offline: false,
        latency: 50,
        downloadThroughput,
        uploadThroughput: downloadThroughput,
      });
      return [await page.evaluate(firstText, '#/uni/u-seq')];
    },
  },
  {
    what: 'a frame while the knowledge net is dragged',
    bar: '34 ms',
    async run(open) {
      const page = await open('/#/net');
      const stage = (await page.locator('#netStage').boundingBox())!;
      await page.evaluate(`{
        globalThis.frames = [];
        let last = performance.now();
        const tick = (now) => {
          frames.push(now - last);
          last = now;
          requestAnimationFrame(tick);
        };
        requestAnimationFrame(tick);
      }`);
      await page.mouse.move(stage.x + 180, stage.y + 400);
      await page.mouse.down();
      for (let i = 0; i < 80; i++) await page.mouse.move(stage.x + 180, stage.y + 400 - 4 * i);
      await page.mouse.up();
      return [percentile(await evaluate(page, 'frames'), 0.95)];
    },
  },
  {
    what: 'script time before the first screen',
    bar: 4.6,
    async run(open) {
      const page = await open('about:blank');
      const client = await page.context().newCDPSession(page);
      await client.send('Performance.enable');
      await page.goto('/', { waitUntil: 'commit' });
      await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint').length);
      const { metrics } = await client.send('Performance.getMetrics');
      return [metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000];
    },
  },
  {
    // On a busy machine the frame waits for other processes: what counts is the work of its own thread.
    what: 'a whiteboard page: work from the frame added to its first figure on the screen',
    bar: 37,
    async run(open) {
      const times: number[] = [];
      for (const name of ['antider', 'yuan', 'budengshi', 'buding', 'sanjiao']) {
        const page = await open('/#/home');
        const client = await page.context().newCDPSession(page);
        await client.send('Performance.enable', { timeDomain: 'threadTicks' });
        const worked = async () => {
          const { metrics } = await client.send('Performance.getMetrics');
          return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
        };
        const before = await worked();
        await page.evaluate(firstPaint, `models/${name}.html`);
        times.push((await worked()) - before);
      }
      return times;
    },
  },
  {
    what: 'a whiteboard figure while a handle is dragged (the ten fullest pages, every view)',
    bar: 0.75,
    async run(open) {
      const page = await open('about:blank');
      await page.setViewportSize({ width: 1280, height: 720 });
      const times: number[] = [];
      for (const name of FULLEST) {
        await page.goto(`/models/${name}.html`);
        times.push(...(await page.evaluate(dragAll)));
      }
      return times;
    },
  },
];

/** Runs in a whiteboard page: drags every handle in a circle, and times what changes the figure. */
async function dragAll(): Promise<number[]> {
  const send = (handle: Element, type: string, clientX: number, clientY: number) =>
    handle.dispatchEvent(new PointerEvent(type, { bubbles: true, clientX, clientY, pointerId: 1 }));
  const figure = document.querySelector('#scene')!;
  const views = [...document.querySelectorAll<HTMLElement>('#view button')];
  const times: number[] = [];
  for (const view of views.length ? views : [document.body]) {
    view.click();
    // Nobody has a finger on a handle sooner.
    await new Promise((rested) => setTimeout(rested, 800));
    for (const handle of document.querySelectorAll('.bd-handle')) {
      const { x, y, width } = handle.getBoundingClientRect();
      if (!width) continue;
      send(handle, 'pointerdown', x, y);
      for (let turn = 0; turn < 2 * Math.PI; turn += 0.4) {
        const before = figure.innerHTML;
        const from = performance.now();
        send(handle, 'pointermove', x + 180 * Math.sin(turn), y - 90 + 90 * Math.cos(turn));
        document.body.getBoundingClientRect();
        const time = performance.now() - from;
        if (figure.innerHTML !== before) times.push(time);
      }
      send(handle, 'pointerup', x, y);
    }
  }
  return times;
}

/** Runs in the page: the time from a tap to the first card of its lecture. */
async function firstText(hash: string): Promise<number> {
  const from = performance.now();
  location.hash = hash;
  while (!document.querySelector('#p-uni.on .card')) await new Promise(requestAnimationFrame);
  return performance.now() - from;
}

/** Runs in the page: adds a frame and waits for its first picture. */
async function firstPaint(source: string): Promise<void> {
  const frame = document.createElement('iframe');
  frame.style.cssText = 'position:fixed;inset:0;width:100vw;height:100vh';
  frame.src = source;
  document.body.append(frame);
  await new Promise((done) => frame.addEventListener('load', done));
  while (!frame.contentWindow!.performance.getEntriesByName('first-contentful-paint').length)
    await new Promise(requestAnimationFrame);
}

/** Runs in the page: how long plain markup of a fixed size takes to write and lay out, again and again. */
function yardsticks(): number[] {
  const row = (i: number) =>
    `<li><b>${i}</b> <span style="padding:0 ${i % 7}px">${'白日依山尽，黄河入海流。'.repeat(1 + (i % 3))}</span></li>`;
  const markup = `<ol>${Array.from({ length: 100 }, (_, i) => row(i)).join('')}</ol>`;
  return Array.from({ length: 40 }, () => {
    document.body.innerHTML = '';
    document.body.getBoundingClientRect();
    const from = performance.now();
    document.body.innerHTML = markup;
    document.body.getBoundingClientRect();
    return performance.now() - from;
  });
}

/** By nearest rank: the smallest time that this share of all stays within. */
const percentile = (times: number[], share: number) =>
  [...times].sort((a, b) => a - b)[Math.ceil(times.length * share) - 1]!;

/** The fastest times of all rounds, for each build and for the yardsticks, which are taken before each build's turn. */
async function fastest(browser: Browser, urls: string[], run: Measure['run']) {
  const builds: number[][] = urls.map(() => []);
  let sticks: number[] = [];
  const faster = (now: number[], before: number[]) => now.map((time, i) => Math.min(time, before[i] ?? time));
  for (let round = 0; round < ROUNDS; round++) {
    for (const [build, url] of urls.entries()) {
      const measured = await oneRound(browser, url, async (open) =>
        (await open('about:blank')).evaluate(yardsticks),
      );
      sticks = faster(measured, sticks);
      builds[build] = faster(await oneRound(browser, url, run), builds[build]!);
    }
  }
  return { builds, sticks };
}

async function oneRound(browser: Browser, url: string, run: Measure['run']): Promise<number[]> {
  const opened: Page[] = [];
  const times = await run(async (address, storage = {}) => {
    const page = await newPage(browser, url, storage);
    opened.push(page);
    await page.goto(address);
    if (address !== 'about:blank') {
      await page.waitForFunction('globalThis.bringAll');
      await page.evaluate('bringAll()');
      await page.waitForTimeout(1500);
    }
    return page;
  });
  for (const page of opened) await page.close();
  return times;
}

async function newPage(browser: Browser, baseURL: string, storage: Record<string, string>): Promise<Page> {
  const page = await browser.newPage({ baseURL, viewport: { width: 390, height: 844 } });
  await page.addInitScript(
    (entries) => {
      if (window === window.top && location.protocol !== 'about:')
        for (const [key, text] of Object.entries(entries)) localStorage.setItem(key, text);
    },
    { 'qj:ses:v1': '{"id":"jv-7K2M-QX9D"}', jv_guide_auto_v1: '0', jv_stage: '大学', ...storage },
  );
  await page.addInitScript(TIMING);
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return page;
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { against: { type: 'string' } },
});
const [wanted = ''] = positionals;
const executablePath = ensureChromium();
const dist = await mkdtemp(join(tmpdir(), 'orvessa-bench-'));
await buildAll(dist, 'private');
const servers = await Promise.all(
  [dist, ...(values.against ? [values.against] : [])].map((folder) => serve(folder)),
);
const browser = await chromium.launch({ executablePath });
const packed =
  gzipSync(await readFile(join(dist, await builtName(dist, 'app.js'))), { level: 9 }).length / 1000;
console.log(
  `\n${packed > LARGEST ? '✗' : '✓'} app.js: ${packed.toFixed(0)} KB packed, at most ${LARGEST} KB`,
);
console.log(`\n      p95  median${values.against ? '   other' : ''}  yardsticks  at most\n`);
for (const { what, bar, run } of measures.filter(({ what }) => what.includes(wanted))) {
  const { builds, sticks } = await fastest(
    browser,
    servers.map(({ url }) => url),
    run,
  );
  const [p95 = 0, ...other] = builds.map((times) => percentile(times, 0.95));
  const length = p95 / percentile(sticks, 0.95);
  const isSlow = typeof bar === 'number' ? length > bar : p95 > Number.parseFloat(bar);
  const column = (ms: number) => `${ms.toFixed(ms < 10 ? 1 : 0)} ms`.padStart(8);
  const times = [p95, percentile(builds[0]!, 0.5), ...other].map(column).join('');
  console.log(
    `${isSlow ? '✗' : '✓'}${times} ${length.toFixed(2).padStart(11)} ${String(bar).padStart(8)}  ${what}`,
  );
}
await browser.close();
for (const { close } of servers) await close();
await rm(dist, { recursive: true, force: true });
