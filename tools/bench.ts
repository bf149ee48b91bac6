import { type Browser, chromium, type Page } from 'playwright-core';
import { buildAll } from './build/all';
import { ensureChromium } from './chromium';
import { serve } from './serve';

/**
 * How fast the app feels: a desktop browser slowed four times is about a good mid-range phone. Each number
 * is the time until the change is laid out, 95th percentile. Timings are for people to read, never tests.
 */
const SLOWDOWN = 4;

interface Measure {
  what: string;
  bar: number;
  run: () => Promise<number[]>;
}

const percentile = (times: number[], share: number) =>
  times.sort((a, b) => a - b)[Math.min(times.length - 1, Math.floor(times.length * share))]!;

/** Runs in the page: the time from an action to its finished layout. */
const TIMING = `globalThis.timed = (action) => {
  const from = performance.now();
  action();
  document.body.getBoundingClientRect();
  return performance.now() - from;
}`;

/** A slowed page of a new device on which somebody is signed in. */
async function newPage(browser: Browser, storage: Record<string, string>): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(
    (entries) => {
      if (window === window.top)
        for (const [key, text] of Object.entries(entries)) localStorage.setItem(key, text);
    },
    { 'qj:ses:v1': '{"id":"jv-7K2M-QX9D"}', jv_guide_auto_v1: '0', jv_stage: '大学', ...storage },
  );
  await page.addInitScript(TIMING);
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return page;
}

async function open(browser: Browser, url: string, storage: Record<string, string>): Promise<Page> {
  const page = await newPage(browser, storage);
  await page.goto(url);
  await page.waitForTimeout(1500);
  return page;
}

const evaluate = <T>(page: Page, script: string) => page.evaluate(script) as Promise<T>;

function measures(browser: Browser, url: string): Measure[] {
  const at = (hash: string, storage = {}) => open(browser, `${url}/${hash}`, storage);
  return [
    {
      what: 'a slider step: figure, value box and read-out (every figure, every stop)',
      bar: 10,
      async run() {
        const page = await at('#/home');
        return evaluate(
          page,
          `(() => {
          const holder = document.querySelector('#p-uni');
          document.querySelector('#p-home').classList.remove('on');
          holder.classList.add('on');
          return Object.keys(MU).filter((key) => !MU[key].raw).flatMap((key) => {
            holder.innerHTML = '<div id="muVal"></div><div id="muFig"></div><div id="muOut"></div>';
            const stops = MU[key].vals.map((_, i) => i);
            stops.forEach((i) => muMove(key, i));
            return stops.map((i) => timed(() => muMove(key, i)));
          });
        })()`,
        );
      },
    },
    {
      what: 'a tap that redraws the chapter page of the longest book',
      bar: 50,
      async run() {
        const page = await at('#/chapter', { jv_uni_book: 'ana2' });
        return evaluate(
          page,
          `Array.from({ length: 30 }, (_, i) =>
          timed(() => (i % 3 ? chToggle('c' + (i % 8)) : setPtsFilter(i % 2 ? 'todo' : 'all'))))`,
        );
      },
    },
    {
      what: 'an answer in a lecture',
      bar: 50,
      async run() {
        const page = await at('#/uni/u-seq');
        return evaluate(
          page,
          `Array.from({ length: 20 }, (_, i) => timed(() =>
          document.querySelectorAll('#p-uni .card button')[i % 3].click()))`,
        );
      },
    },
    ...(['cold', 'warm'] as const).map(
      (kind): Measure => ({
        what: `opening a lecture step with 20 formulas, ${kind}`,
        bar: kind === 'cold' ? 150 : 70,
        async run() {
          const times: number[] = [];
          for (let round = 0; round < 5; round++) {
            const page = await at('#/uni/u-seq', { jv_uni_v1: '{"u-seq":{"max":4,"ans":{}}}' });
            const opened = await evaluate<number[]>(
              page,
              `(() => {
            const steps = [...document.querySelectorAll('#p-uni .steps button')];
            const definition = () => timed(() => steps[2].click());
            const first = definition();
            document.querySelectorAll('#p-uni .steps button')[0].click();
            return [first, timed(() => document.querySelectorAll('#p-uni .steps button')[2].click())];
          })()`,
            );
            times.push(opened[kind === 'cold' ? 0 : 1]!);
            await page.close();
          }
          return times;
        },
      }),
    ),
    {
      what: 'a frame while the knowledge net is dragged',
      bar: 34,
      async run() {
        const page = await at('#/net');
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
        return evaluate(page, 'frames');
      },
    },
    {
      what: 'script time before the first screen',
      bar: 500,
      async run() {
        const times: number[] = [];
        for (let round = 0; round < 8; round++) {
          const page = await newPage(browser, {});
          const client = await page.context().newCDPSession(page);
          await client.send('Performance.enable');
          await page.goto(url, { waitUntil: 'commit' });
          await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint').length);
          const { metrics } = await client.send('Performance.getMetrics');
          times.push(metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000);
          await page.close();
        }
        return times;
      },
    },
    {
      what: 'a whiteboard page: frame added to first figure',
      bar: 250,
      async run() {
        const times: number[] = [];
        for (const name of ['antider', 'yuan', 'budengshi', 'buding', 'sanjiao']) {
          const page = await at('#/home');
          times.push(
            await page.evaluate(async (source) => {
              const frame = document.createElement('iframe');
              frame.style.cssText = 'position:fixed;inset:0;width:100vw;height:100vh';
              frame.src = source;
              const from = performance.now();
              const loaded = new Promise((done) => frame.addEventListener('load', done));
              document.body.append(frame);
              await loaded;
              return performance.now() - from;
            }, `models/${name}.html`),
          );
          await page.close();
        }
        return times;
      },
    },
  ];
}

const executablePath = ensureChromium();
await buildAll('dist');
const { url, close } = await serve('dist');
const browser = await chromium.launch({ executablePath });
console.log(`\n  p95    median  bar\n`);
for (const { what, bar, run } of measures(browser, url)) {
  const times = await run();
  const [p95, median] = [percentile(times, 0.95), percentile(times, 0.5)];
  const column = (ms: number) => `${ms.toFixed(ms < 10 ? 1 : 0)} ms`.padStart(7);
  console.log(`${p95 > bar ? '✗' : '✓'}${column(p95)} ${column(median)} ${column(bar)}  ${what}`);
}
await browser.close();
await close();
