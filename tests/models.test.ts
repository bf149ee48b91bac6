import { existsSync } from 'node:fs';
import { mkdtemp, rm, stat } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import type { Case } from '../models/case';
import { CZ_MODEL } from '../src/catalogue/models';
import { buildModels, modelNames } from '../tools/build/models';
import { NOTICED } from '../tools/notice';
import { openWhiteboard } from './helpers/whiteboard';
import { play, walk } from './models.walk';

const MOST_BYTES = 120 * 1024;
const names = await modelNames();
let folder: string;

vi.setConfig({ maxConcurrency: 8 });

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'models-'));
});

afterAll(() => rm(folder, { recursive: true, force: true }));

it('every chapter’s button leads to a page', async () => {
  await buildModels(join(folder, 'models'));
  const missing = Object.values(CZ_MODEL).filter(({ f }) => !existsSync(join(folder, f)));
  expect(missing).toEqual([]);
});

describe.concurrent('whiteboard pages', () => {
  it.each(names)('%s', async (name) => {
    expect(
      existsSync(new URL(`../models/pages/${name}.cases.ts`, import.meta.url)),
      'its table of cases',
    ).toBe(true);
    const { default: cases }: { default: Case[] } = await import(`../models/pages/${name}.cases.ts`);

    const { page, faults } = await openWhiteboard(folder, name);
    expect((await stat(join(folder, `${name}.html`))).size).toBeLessThan(MOST_BYTES);
    const frame = page.frames()[1];
    expect(await frame.evaluate(play, cases)).toEqual(cases);
    faults.push(...(await frame.evaluate(walk, { seed: 11, noticed: NOTICED })));
    await page.setViewportSize({ width: 1024, height: 768 });
    await frame.waitForFunction(
      () => document.querySelector<HTMLElement>('#canvas')?.style.width === '1440px',
    );
    faults.push(
      ...(await frame.evaluate(walk, { seed: 23, noticed: NOTICED })).map((fault) => `4 : 3, ${fault}`),
    );
    await page.context().close();
    expect(faults).toEqual([]);
  });

  it('who moves a handle by key hears the readings one by one', async () => {
    const { page } = await openWhiteboard(folder, 'daoshuyy');
    const handle = page.frameLocator('iframe').getByRole('slider').first();
    await handle.press('ArrowRight');
    expect(await handle.getAttribute('aria-valuetext')).toBe('a 0.05，f 撇(a) 负 2.99，单调性 递减');
    await page.context().close();
  });

  it('a reading has the colour of its part, also while that changes', async () => {
    const { page } = await openWhiteboard(folder, 'radius');
    const frame = page.frames()[1];
    const color = () => frame.evaluate("getComputedStyle(document.querySelector('#r-x')).color");
    expect(await color()).toBe('rgb(0, 120, 78)');
    await frame.evaluate("whiteboard.default.drag('slider', 1.4)");
    expect(await color()).toBe('rgb(193, 54, 26)');
    await page.context().close();
  });

  it('a finger moves the value exactly, zoomed or not, and reset brings everything back', async () => {
    const { page } = await openWhiteboard(folder, 'buding');
    const frame = page.frameLocator('iframe');
    const value = frame.locator('#r-C');
    const dragTo = async (tick: string) => {
      const from = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
      const to = (await frame
        .locator('#scene text', { hasText: new RegExp(`^${tick}$`) })
        .first()
        .boundingBox())!;
      await page.mouse.move(from.x + from.width / 2, from.y + from.height / 2);
      await page.mouse.down();
      await page.mouse.move(to.x + to.width / 2, to.y, { steps: 3 });
      await page.mouse.up();
    };
    await dragTo('2');
    expect(await value.textContent()).toBe('2');

    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    await page.mouse.move(knob.x, knob.y - 60);
    await page.mouse.wheel(0, -200);
    await frame.locator('.bd-zoom-reset').waitFor();
    await dragTo('1');
    expect(await value.textContent()).toBe('1');

    await page.keyboard.press('PageDown');
    await page.keyboard.press('PageDown');
    expect(await frame.locator('#hint').textContent()).toContain('2 / 2');
    await frame.locator('#view button').nth(1).click();
    await frame.locator('#reset').click();
    expect(await value.textContent()).toBe('0');
    expect(await frame.locator('#hint').textContent()).toContain('1 / 2');
    expect(await frame.locator('.bd-zoom-reset').isVisible()).toBe(false);
    await page.context().close();
  });

  /** Where P's name stands, seen from its point. */
  const nameOfP = (frame: Frame, start = 'P(') =>
    frame.evaluate((start) => {
      const box = (found?: Element | null) => found!.getBoundingClientRect();
      const name = [...document.querySelectorAll('#scene text')].find((text) =>
        text.textContent?.startsWith(start),
      )!;
      const point = box([...document.querySelectorAll('.bd-handle-halo')].at(-1));
      const { left, right, top } = box(name);
      return { text: name.textContent, left: left - point.x, right: right - point.x, top: top - point.y };
    }, start);

  it('coordinates stand still beside their point while their digits change', async () => {
    const { page } = await openWhiteboard(folder, 'quxian');
    const frame = page.frames()[1];
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    const seen = new Map<string, Awaited<ReturnType<typeof nameOfP>>>();
    for (let right = 3; !seen.has('P(−5.00, 0.00)') && right < 600; right += 3) {
      await page.mouse.move(x + right, y);
      const name = await nameOfP(frame);
      seen.set(name.text!, name);
    }
    const [before, there] = [...seen.values()].slice(-2);
    expect(before.text).toBe('P(−4.98, 0.44)');
    expect(Math.abs(there.right - before.right)).toBeLessThan(12);
    expect(Math.abs(there.top - before.top)).toBeLessThan(12);
    await page.mouse.up();
    expect((await nameOfP(frame)).text).toBe('P(−5, 0)');
    await page.context().close();
  });

  it('a name keeps its side while a finger drags its point past lines', async () => {
    const { page } = await openWhiteboard(folder, 'zuobiao');
    const frame = page.frames()[1];
    await frame.locator('#view button').nth(1).click();
    const aside = () => nameOfP(frame, 'P′(');
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    let last = await aside();
    const jumps: number[] = [];
    // Round the origin and back, through both axes and their numbers.
    for (const step of [...Array(21).keys(), ...[...Array(20).keys()].reverse()]) {
      await page.mouse.move(x + 13 * step, y);
      const now = await aside();
      // Its numbers grow and shrink: one of its ends holds still.
      const across = Math.min(Math.abs(now.left - last.left), Math.abs(now.right - last.right));
      jumps.push(Math.hypot(across, now.top - last.top));
      last = now;
    }
    await page.mouse.up();
    // What covers it may push it to another side, once on the way there and once on the way back.
    expect(jumps.filter((jump) => jump > 50).length).toBeLessThanOrEqual(2);
    await page.context().close();
  });

  /** Where the figure's words stand, with their colours. */
  const wordsOf = (frame: Frame) =>
    frame.evaluate(() =>
      [...document.querySelectorAll('#scene text')].map((word) => {
        const { x, y } = word.getBoundingClientRect();
        return { text: word.textContent!, color: getComputedStyle(word).fill, x, y };
      }),
    );

  it('a name stays on its side of the point while its value is exact now and rounded then', async () => {
    const { page } = await openWhiteboard(folder, 'zhishu2');
    const frame = page.frames()[1];
    await frame.locator('#next').click();
    const center = async () => {
      const { x, y, width, height } = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
      return [x + width / 2, y + height / 2] as const;
    };
    const [x, y] = await center();
    await page.mouse.move(x, y);
    await page.mouse.down();
    const above: boolean[] = [];
    const signs = new Set<boolean>();
    for (let right = 8; right <= 160; right += 8) {
      await page.mouse.move(x + right, y);
      const name = (await wordsOf(frame)).find(({ text }) => text.startsWith('x = '))!;
      signs.add(name.text.includes('≈'));
      above.push(name.y < (await center())[1]);
    }
    await page.mouse.up();
    expect(signs.size).toBe(2);
    expect(new Set(above).size).toBe(1);
    await page.context().close();
  });

  it('names of what stands still hold their places while the figure passes, and when the finger lets go', async () => {
    const { page } = await openWhiteboard(folder, 'grad');
    const frame = page.frames()[1];
    const fixed = async () =>
      (await wordsOf(frame)).filter(({ text }) => ['谷底', '高处', '∇f', 'P'].includes(text));
    const first = await fixed();
    expect(first).toHaveLength(4);
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    for (let right = 8; right <= 600; right += 8) {
      await page.mouse.move(x + right, y);
      expect(await fixed()).toEqual(first);
    }
    await page.mouse.up();
    expect(await fixed()).toEqual(first);
    await page.context().close();
  });

  it('a pinned name goes along with its point past lines, numbers and the origin, and stays when the finger rests', async () => {
    const { page } = await openWhiteboard(folder, 'fanhan');
    const frame = page.frames()[1];
    const drop = async () => {
      const name = (await wordsOf(frame)).find(({ text }) => text.startsWith('x = '))!;
      return name.y - (await frame.locator('.bd-handle-hit').first().boundingBox())!.y;
    };
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    const first = await drop();
    await page.mouse.move(x, y);
    await page.mouse.down();
    for (let down = 8; down <= 240; down += 8) {
      await page.mouse.move(x, y + down);
      expect(Math.abs((await drop()) - first)).toBeLessThan(4);
    }
    await page.clock.runFor(1000);
    expect(Math.abs((await drop()) - first)).toBeLessThan(4);
    await page.mouse.up();
    expect(Math.abs((await drop()) - first)).toBeLessThan(4);
    await page.context().close();
  });

  it('the size of an angle stays inside it while another one passes the same number', async () => {
    const { page } = await openWhiteboard(folder, 'triangle');
    const frame = page.frames()[1];
    for (let step = 0; step < 2; step++) await frame.locator('#next').click();
    const ofC = (await wordsOf(frame)).find(({ text }) => text === '46°')!;
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    for (let right = 6; right <= 180; right += 6) {
      await page.mouse.move(x + right, y);
      const words = await wordsOf(frame);
      const size = words.find(({ text, color }) => color === ofC.color && text.endsWith('°'))!;
      expect(size.x, size.text).toBeLessThan(words.find(({ text }) => text === 'C')!.x);
    }
    await page.mouse.up();
    await page.context().close();
  });

  it('a sentence keeps its lines while its numbers grow and shrink', async () => {
    const { page } = await openWhiteboard(folder, 'kongjian');
    const lines = await page.frames()[1].evaluate(async () => {
      type Running = { whiteboard: { default: { drag(name: string, x: number): void } } };
      const { drag } = (window as unknown as Running).whiteboard.default;
      const sentence = document.querySelector('#c-sub')!;
      const seen = new Set<string>();
      document
        .querySelector('.bd-handle-hit')!
        .dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, pointerId: 1, isPrimary: true }));
      for (let degrees = 5; degrees < 90; degrees += 5) {
        drag('slider', degrees);
        await new Promise((words) => setTimeout(words, 60));
        const walker = document.createTreeWalker(sentence, NodeFilter.SHOW_TEXT);
        const range = document.createRange();
        let [lines, bottom] = ['', 0];
        while (walker.nextNode()) {
          for (const { 0: word, index } of walker.currentNode.textContent!.matchAll(/[\u4e00-\u9fff]/g)) {
            range.setStart(walker.currentNode, index);
            range.setEnd(walker.currentNode, index + 1);
            const box = range.getBoundingClientRect();
            if (box.top > bottom) lines += '\n';
            lines += word;
            bottom = box.bottom - 1;
          }
        }
        seen.add(lines.trim());
      }
      return [...seen];
    });
    expect(lines).toHaveLength(1);
    expect(lines[0]).toContain('\n');
    await page.context().close();
  });

  it('words stand still while numbers gain digits and a formula changes its form, and close up on release', async () => {
    const { page } = await openWhiteboard(folder, 'sentence', { from: 'samples' });
    const frame = page.frames()[1];
    const place = (part = '#c-sub', word = '读作') =>
      frame.evaluate(
        ([part, word]) => {
          const sentence = document.querySelector(part)!;
          const walker = document.createTreeWalker(sentence, NodeFilter.SHOW_TEXT);
          while (walker.nextNode() && !walker.currentNode.textContent!.includes(word));
          const range = document.createRange();
          const found = walker.currentNode.textContent!.indexOf(word);
          if (found < 0) return;
          range.setStart(walker.currentNode, found);
          range.setEnd(walker.currentNode, found + 1);
          const { x, y } = range.getBoundingClientRect();
          return { text: sentence.textContent!, x, y };
        },
        [part, word] as const,
      );
    const knob = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    const headline = await place('#c-main', '平方');
    const first = (await place())!;
    const stands = (now: typeof headline, before: typeof headline) =>
      expect(Math.hypot(now!.x - before!.x, now!.y - before!.y), now!.text).toBeLessThan(NOTICED);
    await page.mouse.move(x - 40, y);
    const texts: string[] = [];
    await page.clock.install();
    for (let right = -400; right < 400; right += 5) {
      await page.mouse.move(x + right, y);
      await page.clock.runFor(50);
      const now = (await place())!;
      texts.push(now.text);
      stands(now, first);
      stands(await place('#c-main', '平方'), headline);
    }
    for (const form of ['x² − x +', 'x² + x +', '.1x +', '√4 ', '√20.25 '])
      expect(texts.join()).toContain(form);
    await page.mouse.move(x, y);
    await page.mouse.up();
    expect((await place())!.x).toBeLessThan(first.x);
    await page.context().close();
  });

  it('a press opens what a drag needs, a tap closes it again, and a key that stays down is a drag', async () => {
    const { page } = await openWhiteboard(folder, 'youli');
    const frame = page.frames()[1];
    const said = () => frame.evaluate(() => document.querySelector('#hint')!.textContent!);
    const knob = frame.locator('.bd-handle-hit').first();
    const { x, y, width, height } = (await knob.boundingBox())!;
    const opening = await said();
    await page.mouse.move(x + width / 2, y + height / 2);
    await page.mouse.down();
    const dragged = await said();
    expect(dragged).not.toBe(opening);
    await page.mouse.up();
    expect(await said()).toBe(opening);

    await frame.locator('.bd-handle').first().focus();
    await page.keyboard.down('ArrowRight');
    expect(await frame.locator('.bd-dragging').count()).toBe(0);
    await page.keyboard.down('ArrowRight');
    expect(await frame.locator('.bd-dragging').count()).toBe(1);
    await page.keyboard.up('ArrowRight');
    expect(await frame.locator('.bd-dragging').count()).toBe(0);
    expect(await said()).toBe(dragged);
    await page.context().close();
  });

  it('the keyboard goes on with what was pressed last', async () => {
    const { page } = await openWhiteboard(folder, 'fenshi');
    const frame = page.frameLocator('iframe');
    const { x, y, width, height } = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    await page.mouse.move(x + width / 2, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width / 2 + 70, y);
    await page.mouse.up();
    await page.keyboard.press('ArrowRight');
    expect(await frame.locator('#r-x').textContent()).toBe('4.5');

    // A click leaves the arrow keys to the steps; who comes by key turns the views with them.
    const views = frame.getByRole('radio');
    await views.nth(1).click();
    await page.keyboard.press('ArrowRight');
    expect(await frame.locator('#hint').textContent()).toContain('2 / 2');
    await views.nth(1).press('ArrowRight');
    expect(await views.nth(0).getAttribute('aria-checked')).toBe('true');
    await page.keyboard.press('ArrowLeft');
    expect(await views.nth(1).getAttribute('aria-checked')).toBe('true');

    // At the last step the other button takes over.
    await frame.locator('#next').press('Space');
    expect(await frame.locator('#hint').textContent()).toContain('2 / 2');
    await page.keyboard.press('Enter');
    expect(await frame.locator('#hint').textContent()).toContain('1 / 2');
    await page.context().close();
  });

  it('a tap on a handle leaves every name of the figure where it stands', async () => {
    const { page } = await openWhiteboard(folder, 'zhishu');
    const frame = page.frames()[1];
    await frame.locator('#view button').nth(2).click();
    await frame.locator('#next').click();
    const before = await wordsOf(frame);
    await frame.locator('.bd-handle-hit').first().click();
    expect(await wordsOf(frame)).toEqual(before);
    await page.context().close();
  });

  it('on a phone held sideways, tabs and buttons are as high as a fingertip', async () => {
    const { page } = await openWhiteboard(folder, 'buding');
    await page.setViewportSize({ width: 844, height: 390 });
    const frame = page.frames()[1];
    await frame.waitForFunction(() => innerHeight === 390);
    const heights = await frame.evaluate(() =>
      [...document.querySelectorAll('.bd-controls button')].map((button) => {
        const { x, width } = button.getBoundingClientRect();
        const heard = (_: unknown, y: number) => document.elementFromPoint(x + width / 2, y) === button;
        return Array.from({ length: innerHeight }, heard).filter(Boolean).length;
      }),
    );
    expect(heights.length).toBe(5);
    expect(Math.min(...heights)).toBeGreaterThan(44 - NOTICED);
    await page.context().close();
  });

  it('of points close together, a press takes the one under the finger', async () => {
    const { page } = await openWhiteboard(folder, 'tongji');
    const frame = page.frameLocator('iframe');
    await frame.locator('#next').click();
    const first = (await frame.locator('.bd-handle-hit').first().boundingBox())!;
    const at = { x: first.x + first.width / 2, y: first.y + first.height / 2 };
    await page.mouse.move(at.x, at.y);
    await page.mouse.down();
    await page.mouse.move(at.x - 300, at.y, { steps: 3 });
    await page.mouse.up();
    const values = await frame.locator('#scene .bd-value').allTextContents();
    expect(values).toEqual(expect.arrayContaining(['5.9', '6.1', '6.3', '6.6']));
    expect(values).not.toContain('5.6');
    await page.context().close();
  });
});
