import type { CDPSession, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { NOTICED } from '../tools/notice';
import { DESKTOP, openApp, PHONE } from './helpers/app';

interface NetView {
  s: number;
  tx: number;
  ty: number;
}
interface Net {
  netV: NetView;
  netSel: number;
  NET_IX: Map<string, number>;
  netOnlyNode: (index: number) => void;
  netOpen: (index: number) => void;
  netRelOnly: () => void;
}

const openNet = (hash = '#/net', context = {}) =>
  openApp({ stage: '大学', hash, context: { viewport: PHONE, ...context } });
const read = (page: Page) =>
  page.evaluate(() => {
    const { netV, netSel } = globalThis as unknown as Net;
    return { ...netV, netSel };
  });
/** The corner of the stage on the screen. */
const corner = async (page: Page) => (await page.locator('#netStage').boundingBox())!;
/** Where a map point stands on the screen. */
async function onScreen(page: Page, id: string): Promise<[x: number, y: number]> {
  const box = await page
    .locator('#netG .nn')
    .nth(await page.evaluate((key) => (globalThis as unknown as Net).NET_IX.get(key)!, id))
    .locator(':first-child')
    .boundingBox();
  return [box!.x + box!.width / 2, box!.y + box!.height / 2];
}

async function fingers(client: CDPSession, ...steps: [x: number, y: number][][]): Promise<void> {
  for (const [index, step] of steps.entries())
    await client.send('Input.dispatchTouchEvent', {
      type: index ? 'touchMove' : 'touchStart',
      touchPoints: step.map(([x, y], id) => ({ x, y, id })),
    });
  await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('one finger pans, two zoom about the spot between them, a tap opens a node', async () => {
  const { page, context, errors } = await openNet('#/net', { hasTouch: true });
  await page.clock.install();
  const client = await context.newCDPSession(page);
  const { x, y } = await corner(page);
  expect(await read(page)).toEqual({ s: 360 / 460, tx: 0, ty: 0, netSel: -1 });

  await fingers(client, [[200, 500]], [[200, 450]], [[200, 400]]);
  expect(await read(page)).toMatchObject({ s: 360 / 460, tx: 15, ty: -100, netSel: -1 });

  const before = await read(page);
  const spot = [150, 400] as const;
  const spread = (by: number): [number, number][] => [
    [spot[0] - by, spot[1] - by],
    [spot[0] + by, spot[1] + by],
  ];
  await fingers(client, ...[30, 35, 40, 45, 50, 55, 60].map(spread));
  const after = await read(page);
  expect(after.s).toBeCloseTo(before.s * 2, 5);
  const under = (view: NetView) => [(spot[0] - x - view.tx) / view.s, (spot[1] - y - view.ty) / view.s];
  // The fingers report one after the other, so the spot between them trembles.
  for (const axis of [0, 1]) expect(Math.abs(under(after)[axis]! - under(before)[axis]!)).toBeLessThan(8);

  await page.evaluate(() => (globalThis as unknown as { netJumpCh: (n: number) => void }).netJumpCh(4));
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.touchscreen.tap(...(await onScreen(page, 'u-der')));
  expect(await page.locator('#netSheet h2').textContent()).toBe('导数定义');
  // The tap that opened the sheet is heard by its mask as well.
  await page.locator('#netSheet').click({ position: { x: 100, y: 20 } });
  expect(await page.locator('#netSheet .sheet').count()).toBe(1);
  await page.clock.runFor(400);
  await page.locator('#netSheet').click({ position: { x: 100, y: 20 } });
  expect(await page.locator('#netSheet .sheet').count()).toBe(0);
  expect((await read(page)).netSel).toBe(-1);
  expect(errors).toEqual([]);
});

test('mouse: drag, wheel within its limits, double click on empty ground', async () => {
  const { page } = await openNet();
  const { x, y, width, height } = await corner(page);
  const empty = [x + 40, y + 8] as const;
  await page.mouse.dblclick(...empty);
  expect((await read(page)).s).toBeCloseTo((360 / 460) * 1.7, 5);

  await page.getByRole('button', { name: '全景' }).click();
  const whole = await read(page);
  expect(whole.s).toBeCloseTo(height / 1379, 5);
  expect(whole.tx).toBeCloseTo((width - 460 * whole.s) / 2, 3);

  await page.mouse.move(x + width / 2, y + height / 2);
  for (let turn = 0; turn < 16; turn++) await page.mouse.wheel(0, -100);
  await expect.poll(async () => (await read(page)).s).toBe(2.8);
  for (let turn = 0; turn < 18; turn++) await page.mouse.wheel(0, 100);
  await expect.poll(async () => (await read(page)).s).toBe(0.3);
  expect(await page.evaluate(() => window.scrollY)).toBe(0);
});

test('keyboard: from the map into a sheet, round inside it, and back', async () => {
  const { page, shown, back } = await openNet();
  await page.locator('#netStage').focus();
  await page.keyboard.press('+');
  await page.keyboard.press('ArrowDown');
  expect(await read(page)).toMatchObject({ s: (360 / 460) * 1.18 });
  const title = await page.locator('#netAim').textContent();
  await page.keyboard.press('Enter');
  expect(await page.locator('#netSheet h2').textContent()).toBe(title);
  for (let stop = 0; stop < 5; stop++) await page.keyboard.press('Tab');
  expect(await page.evaluate(() => document.activeElement!.closest('#netSheet') !== null)).toBe(true);
  await page.keyboard.press('Escape');
  expect(await page.evaluate(() => document.activeElement!.id)).toBe('netStage');
  await page.keyboard.press('Enter');
  expect(await page.locator('#netSheet h2').textContent()).toBe(title);
  await back();
  expect([await page.locator('#netSheet .sheet').count(), await shown()]).toEqual([0, 'net']);
});

test('an address with a point shows it with what it needs and who uses it', async () => {
  const { page } = await openNet('#/net/u-seq');
  await page.locator('#netSheet .sheet').waitFor();
  const view = await read(page);
  const { width, height } = await corner(page);
  expect(view.s).toBe(1.5);
  expect(view.tx).toBeCloseTo(width / 2 - 309 * 1.5, 3);
  expect(view.ty).toBeCloseTo(0.34 * height - 183 * 1.5, 3);
  const sheet = await page.locator('#netSheet .sheet').textContent();
  expect(sheet).toMatch(/这一节靠什么.*谁还接着用它.* 等 17 处/s);
  expect(sheet).not.toContain('$');
  // A later chapter grows out of the point; the point doesn't need it.
  expect(sheet).not.toContain('数项级数的收敛');

  await page.getByRole('button', { name: '只看关系' }).click();
  const lit = await page.locator('#netG .nl.on').count();
  expect(lit).toBeGreaterThan(17);
  await page.getByRole('button', { name: '金星' }).click();
  await page.evaluate(() => (globalThis as unknown as { renderNet: () => void }).renderNet());
  expect(await page.locator('#netG.gold-only, #netGoldBtn.on').count()).toBe(2);
});

test('no label hides another, whichever node is selected', async () => {
  const { page } = await openNet();
  const hidden = await page.evaluate((noticed) => {
    const net = globalThis as unknown as Net;
    const found: string[] = [];
    for (const [id, index] of net.NET_IX) {
      net.netOnlyNode(index);
      net.netRelOnly();
      const labels = [...document.querySelectorAll('#netLabs > *')].map((element) => ({
        text: element.textContent,
        box: element.getBoundingClientRect(),
      }));
      if (!labels.length) found.push(`${id} has no label`);
      for (const [i, a] of labels.entries())
        for (const b of labels.slice(i + 1)) {
          const across = Math.min(a.box.right, b.box.right) - Math.max(a.box.left, b.box.left);
          const down = Math.min(a.box.bottom, b.box.bottom) - Math.max(a.box.top, b.box.top);
          if (Math.min(across, down) >= noticed) found.push(`${id}: ${a.text} / ${b.text}`);
        }
    }
    return found;
  }, NOTICED);
  expect(hidden).toEqual([]);
});

test('a drag only moves the map: nothing is built anew', async () => {
  const { page, context } = await openNet('#/net', { hasTouch: true });
  const client = await context.newCDPSession(page);
  await page.evaluate(() => {
    const net = globalThis as unknown as Net & { rebuilt: number };
    net.netOpen(net.NET_IX.get('u-seq')!);
    net.netRelOnly();
    net.rebuilt = 0;
    new MutationObserver((list) => {
      net.rebuilt += list.length;
    }).observe(document.getElementById('netSvg')!, { childList: true, subtree: true });
  });
  await fingers(client, ...Array.from({ length: 60 }, (_, i): [number, number][] => [[200, 600 - 5 * i]]));
  expect(await page.evaluate(() => (globalThis as unknown as { rebuilt: number }).rebuilt)).toBe(0);
});

test('a sheet leaves the relations that it tells of in sight', async () => {
  for (const viewport of [PHONE, { width: 768, height: 1024 }, DESKTOP]) {
    const { page } = await openNet('#/net', { viewport });
    const tooHigh = () => document.documentElement.scrollHeight - innerHeight;
    expect(await page.evaluate(tooHigh), `blank scrolling at ${viewport.width}`).toBeLessThan(NOTICED);
    await page.evaluate(() => {
      const { netOpen, NET_IX } = globalThis as unknown as Net;
      netOpen(NET_IX.get('u-rolle') ?? NET_IX.get('u-der')!);
    });
    const sheet = (await page.locator('#netSheet .sheet').boundingBox())!;
    const node = (await page.locator('#netG .nn.sel').boundingBox())!;
    expect(node.y + node.height < sheet.y || node.x > sheet.x + sheet.width).toBe(true);
  }
});
