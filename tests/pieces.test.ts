import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import cases from '../models/samples/pieces.cases';
import { NOTICED } from '../tools/notice';
import { openWhiteboard, swipe } from './helpers/whiteboard';
import { play, walk } from './models.walk';

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'pieces-'));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

/** Opens the page that shows the pieces of the runtime that no chapter needs yet. */
const openPieces = (prepare?: () => void) => openWhiteboard(folder, 'pieces', { from: 'samples', prepare });

/** Opens it at a step of the view "课堂". */
async function openClassroom(step: number, prepare?: () => void) {
  const { page, faults } = await openPieces(prepare);
  const frame = page.frameLocator('iframe');
  await frame.locator('#view button', { hasText: '课堂' }).click();
  for (let i = 0; i < step; i++) await page.keyboard.press('PageDown');
  return { page, faults, frame };
}

it('every figure says what its values mean, and stands random presses, drags and keys', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frames()[1];
  expect(await frame.evaluate(play, cases)).toEqual(cases);
  faults.push(...(await frame.evaluate(walk, { seed: 11, noticed: NOTICED })));
  await page.setViewportSize({ width: 1024, height: 768 });
  await frame.waitForFunction(() => document.querySelector<HTMLElement>('#canvas')?.style.width === '1440px');
  faults.push(
    ...(await frame.evaluate(walk, { seed: 23, noticed: NOTICED })).map((fault) => `4 : 3, ${fault}`),
  );
  expect(faults).toEqual([]);
});

it('a box unfolds by itself until the board is touched, and its edges can be cut', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frameLocator('iframe');
  const conclusion = frame.locator('#c-main');
  const button = frame.locator('.bd-playback button');
  const time = frame.locator('.bd-playback input');
  await frame.locator('#view button', { hasText: '展开图' }).click();

  const perimeter = frame.locator('.bd-reading.bd-coverable');
  const covered = () => perimeter.evaluate((element) => element.classList.contains('bd-covered'));
  expect(await covered()).toBe(true);
  await perimeter.tap();
  await expect.poll(covered).toBe(false);
  expect(await frame.locator('#r-round').textContent()).toBe('36');

  await page.keyboard.press('Space');
  await expect.poll(async () => Number(await time.inputValue())).toBeGreaterThan(0.1);
  expect(await button.textContent()).toBe('暂停');
  await frame.locator('#figure').tap({ position: { x: 20, y: 20 } });
  expect(await button.textContent()).toBe('播放');
  const stopped = await time.inputValue();
  expect(Number(stopped)).toBeLessThan(1);

  await time.focus();
  await page.keyboard.press('End');
  await frame.locator('#scene text', { hasText: '下面' }).waitFor();
  await frame.locator('[data-edge="上后"]').first().tap({ force: true });
  expect(await conclusion.textContent()).toBe('散成 2 片');
  await frame.locator('#reset').click();
  expect(await time.inputValue()).toBe('0');
  expect(await covered()).toBe(true);
  expect(faults).toEqual([]);
});

it('a ray drawn out of the mirror is judged, and the bar over the lamp works', async () => {
  const { page, faults, frame } = await openClassroom(0);
  const conclusion = frame.locator('#c-main');
  const lamp = frame.locator('.bd-handle:visible');
  const point = (await frame.locator('#scene circle').first().boundingBox())!;
  const [x, y] = [point.x + point.width / 2, point.y + point.height / 2];
  const draw = async (right: number, up: number) => {
    await swipe(page, { x: x + 5, y: y - 5 }, { x: x + right / 2, y }, { x: x + right, y: y - up });
    return conclusion.textContent();
  };
  expect(await draw(100, 100)).toBe('你画的角是 45°，入射角是 40°');
  expect(await draw(-100, 119)).toBe('你画的角是 40°，画到了入射光线那边');
  expect(await draw(10, 20)).toBe('反射光线往哪边走？');
  expect(await draw(100, 119)).toBe('你画的角是 40°：对');

  const answer = frame.locator('#scene .bd-coverable');
  const word = answer.locator('text').first();
  const covered = () => answer.evaluate((element) => element.classList.contains('bd-covered'));
  expect(await covered()).toBe(true);
  await word.tap();
  await expect.poll(covered).toBe(false);

  await lamp.focus();
  await page.keyboard.press('ArrowLeft');
  expect(await conclusion.textContent()).toBe('反射光线往哪边走？');
  expect(await covered()).toBe(false);
  await lamp.locator('.bd-handle-hit').tap();
  await frame.getByRole('button', { name: '锁定' }).tap();
  const before = await lamp.getAttribute('transform');
  await page.keyboard.press('ArrowLeft');
  await lamp.focus();
  await page.keyboard.press('ArrowUp');
  expect(await lamp.getAttribute('transform')).toBe(before);
  await frame.locator('#title').click();
  expect(await frame.getByRole('button', { name: '锁定' }).isVisible()).toBe(false);

  await frame.locator('#reset').click();
  await frame.locator('#view button', { hasText: '课堂' }).click();
  expect(await covered()).toBe(true);
  expect(faults).toEqual([]);
});

it('two states are compared by a divider, or one fades in over the other', async () => {
  const { page, faults, frame } = await openClassroom(1);
  const layer = frame.locator('.bd-compare-layer:visible');
  const grip = layer.locator('.bd-handle');
  const value = async () => Number(await grip.getAttribute('aria-valuenow'));
  const dragTo = async (right: number) => {
    const box = (await grip.locator('.bd-handle-hit').boundingBox())!;
    const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    await swipe(page, middle, { x: (middle.x + right) / 2, y: 300 }, { x: right, y: 300 });
  };
  expect(await layer.locator('.bd-state').allTextContents()).toEqual(['夏至', '冬至']);
  await dragTo(0);
  expect(await value()).toBe(0);
  expect(await layer.locator('.bd-state').allTextContents()).toEqual(['冬至']);
  await grip.focus();
  await page.keyboard.press('ArrowRight');
  expect(await value()).toBe(0.05);

  await page.keyboard.press('PageDown');
  expect(await value()).toBe(0);
  await dragTo(1280);
  expect(await value()).toBe(1);
  expect(await layer.locator('> g').nth(1).getAttribute('style')).toContain('opacity: 1');
  await frame.locator('#reset').click();
  await frame.locator('#view button', { hasText: '课堂' }).click();
  await page.keyboard.press('PageDown');
  expect(await value()).toBe(0.25);
  expect(faults).toEqual([]);
});

it('an explanation follows the keys of a presenter, and its question answers at once', async () => {
  const { page, faults, frame } = await openClassroom(3);
  const panel = frame.locator('.bd-mask:visible');
  await frame.getByRole('button', { name: '讲解' }).click();
  expect(await panel.locator('.bd-panel-step').textContent()).toBe('1 / 2');
  await page.keyboard.press('PageDown');
  expect(await panel.locator('.bd-panel-title').textContent()).toBe('选一选');
  const options = panel.locator('.bd-choice-option');
  const answer = panel.locator('.bd-choice-feedback');
  await options.nth(0).tap();
  expect(await answer.textContent()).toContain('再想想：');
  await options.nth(1).tap();
  expect(await answer.textContent()).toContain('回答正确：');
  expect(await panel.locator('.bd-chosen-wrong').count()).toBe(0);
  await page.keyboard.press('Escape');
  expect(await panel.count()).toBe(0);
  await page.keyboard.press('PageDown');
  expect(await panel.locator('.bd-panel-step').textContent()).toBe('2 / 2');
  expect(faults).toEqual([]);
});

it('a name of a picture answers for itself, also after a drag has changed their order', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frameLocator('iframe');
  await frame.locator('#view button', { hasText: '仪器' }).click();
  for (let i = 0; i < 3; i++) await page.keyboard.press('PageDown');
  const press = async (name: string) => {
    await frame.locator('.bd-callout text', { hasText: new RegExp(`^${name}$`) }).click();
    return frame.locator('#c-sub').textContent();
  };
  expect(await press('刻度')).toContain('一大格 1 N');
  const knob = frame.locator('.bd-handle:visible').first();
  await knob.focus();
  for (let i = 0; i < 50; i++) await page.keyboard.press('ArrowRight');
  expect(await press('刻度')).toContain('一大格 1 N');
  expect(await press('指针')).toContain('它停在哪一格');
  expect(faults).toEqual([]);
});

it('readings over the figure have room of their own, and warn in red', async () => {
  const { page, faults } = await openPieces();
  const frame = page.frameLocator('iframe');
  await frame.locator('#view button', { hasText: '仪器' }).click();
  for (let i = 0; i < 3; i++) await page.keyboard.press('PageDown');
  const strip = (await frame.locator('.bd-stage > .bd-readings').boundingBox())!;
  const stage = (await frame.locator('.bd-stage').boundingBox())!;
  const figure = (await frame.locator('#scene').boundingBox())!;
  const aside = stage.x + stage.width - strip.x - strip.width;
  expect(Math.abs(aside - (24 * 720) / 1080)).toBeLessThan(NOTICED);
  await page.keyboard.press('PageDown');
  // The same figure without the readings stands higher.
  const { y } = (await frame.locator('#scene').boundingBox())!;
  expect(figure.y - y).toBeGreaterThan(strip.height);
  await page.keyboard.press('PageUp');
  const look = () =>
    frame
      .locator('.bd-stage > .bd-readings')
      .evaluate((readings) => [
        getComputedStyle(readings.querySelector('.bd-reading-value')!).color,
        getComputedStyle(readings.querySelector('.bd-reading-note')!).visibility,
      ]);
  const alert = 'rgb(193, 54, 26)';
  expect(await look()).toEqual(['rgb(31, 45, 61)', 'hidden']);
  await frame.locator('.bd-handle:visible').first().focus();
  for (let i = 0; i < 70; i++) await page.keyboard.press('ArrowRight');
  expect(await look()).toEqual([alert, 'visible']);
  expect(faults).toEqual([]);
});

it('a panel beside the figure scrolls by itself, and gives figure and button their room', async () => {
  const { page, faults, frame } = await openClassroom(4);
  const box = async (selector: string) => (await frame.locator(selector).boundingBox())!;
  const wide = (await box('#scene')).width;
  const stage = await box('.bd-stage');
  await page.mouse.move(stage.x + 60, stage.y + 60);
  await page.mouse.wheel(0, -100);
  const scale = frame.locator('.bd-zoom-reset span').first();
  const zoomed = await scale.textContent();
  await frame.getByRole('button', { name: '讲解' }).click();
  const panel = await box('.bd-mask-side');
  const button = await box('.bd-zoom-reset');
  expect(button.x + button.width).toBeLessThan(panel.x);
  await page.mouse.move(panel.x + panel.width / 2, panel.y + panel.height / 2);
  await page.mouse.wheel(0, -100);
  expect(await scale.textContent()).toBe(zoomed);
  await frame.locator('.bd-zoom-reset').click();

  await page.setViewportSize({ width: 1024, height: 768 });
  await page.setViewportSize({ width: 1280, height: 720 });
  await page.keyboard.press('Escape');
  await expect.poll(async () => Math.abs((await box('#scene')).width - wide)).toBeLessThan(NOTICED);
  expect(faults).toEqual([]);
});

/** A device with one English voice, which notes what it reads and comes to the end when told to. */
function fakeSpeech(): void {
  const spoken: { text: string; onend(): void; onerror(): void }[] = [];
  const voice = { lang: 'en-US', name: 'Samantha', localService: true, default: true };
  Object.defineProperty(window, 'speechSynthesis', {
    value: {
      getVoices: () => [voice],
      removeEventListener() {},
      speak: (utterance: (typeof spoken)[number]) => spoken.push(utterance),
      cancel: () => spoken.at(-1)!.onerror(),
    },
  });
  Object.assign(window, {
    spoken,
    SpeechSynthesisUtterance: class {
      constructor(readonly text: string) {}
    },
  });
}

it('a word on the picture leads to its sentence, which the device reads aloud', async () => {
  const { page, faults, frame } = await openClassroom(4, fakeSpeech);
  const sentence = frame.locator('.bd-reader-current');
  await frame.locator('.bd-pin', { hasText: 'sun' }).tap();
  expect(await sentence.textContent()).toBe('The sun warms the garden.');
  expect(await frame.locator('.bd-pin-current').textContent()).toBe('sun');

  const aloud = frame.getByRole('button', { name: '朗读' });
  await aloud.click();
  expect(await aloud.getAttribute('aria-pressed')).toBe('true');
  await frame.locator('.bd-reader-near').last().tap();
  expect(await sentence.locator('strong').textContent()).toBe('petal');
  await expect.poll(() => aloud.getAttribute('aria-pressed')).toBe('false');
  const spoken = await page.frames()[1].evaluate('spoken.map(({ text }) => text)');
  expect(spoken).toEqual(['The sun warms the garden.']);

  await page.keyboard.press('Escape');
  expect(await frame.locator('.bd-pin-current').count()).toBe(0);
  expect(faults).toEqual([]);
});

it('without a voice, the button says so', async () => {
  const { faults, frame } = await openClassroom(4, () => {
    Object.defineProperty(window, 'speechSynthesis', { value: undefined });
  });
  await frame.locator('.bd-pin').first().click();
  expect(await frame.locator('.bd-speak').textContent()).toBe('本机没有英语语音');
  expect(await frame.locator('.bd-speak').isDisabled()).toBe(true);
  expect(faults).toEqual([]);
});
