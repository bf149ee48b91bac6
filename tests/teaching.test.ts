import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { questionBank } from '../tools/standin/question-bank';
import { barriers } from './helpers/access';
import { DESKTOP, openApp } from './helpers/app';

const BANK = 'qj:qz:lib:v1';
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const text = (page: Page) => page.locator('.page.on').innerText();

test('the teaching home leads to lesson types and shared lessons, and keeps what a teacher likes', async () => {
  const { page, go, back, call, errors } = await openApp({ stage: '高中', hash: '#/teach' });
  expect(await text(page)).toMatch(/13 个 · 课型[\s\S]*29 个 · 一章一个白板[\s\S]*3 个初中 · 4 个高中/);
  expect(await barriers(page)).toEqual([]);
  await press(page, /知识点模型/);
  expect(await page.locator('#p-teach .row').count()).toBe(29);
  await press(page, '初中');
  expect(await page.locator('#p-teach .row').count()).toBe(24);
  expect(await page.getByRole('button', { name: /：用法$/ }).count()).toBe(24);
  await press(page, /^有理数.*：用法$/);
  expect(await page.getByRole('dialog').innerText()).toContain('对应知识点');
  expect(await barriers(page)).toEqual([]);
  await page.route('**/models/*', (route) => route.fulfill({ body: '' }));
  await press(page, '打开白板');
  await page.locator('#mdlBox').waitFor();
  expect(await page.locator('#muBox').count()).toBe(0);
  await press(page, '关闭模型');
  // A finger aims at the end of a row as well.
  const end = (await page.locator('#p-teach .row .chev').first().boundingBox())!;
  await page.mouse.click(end.x + end.width / 2, end.y + end.height / 2);
  await page.locator('#mdlBox').waitFor();
  await press(page, '关闭模型');
  await press(page, '高中');

  await go('#/list/design');
  expect(await page.locator('#p-list .no').count()).toBe(13);
  await press(page, /概念课/);
  await press(page, '☆ 收藏');
  await page.getByRole('button', { name: '★ 已收藏' }).waitFor();
  expect(await barriers(page)).toEqual([]);
  await go('#/cross');
  expect(await text(page)).toContain('高中 · 4 个案例 · 当前学段');
  await go('#/detail/model/cancel');
  // At the place of the last tap, a second one that soon would not count.
  await call('tchFavToggle', 'model', 'cancel');
  await page.getByRole('button', { name: /正负抵消.*已收藏/ }).waitFor();
  expect(await page.evaluate(() => location.hash)).toBe('#/list/model');

  await go('#/teach');
  expect(await text(page)).toMatch(/我的收藏 · 2[\s\S]*概念课[\s\S]*正负抵消模型/);
  await go('#/detail/model/nothing');
  expect(await page.evaluate(() => location.hash)).toBe('#/teach');
  await back();
  expect(errors).toEqual([]);
});

test('a teacher of two classes finds the book of each when she changes stage', async () => {
  const { page, call } = await openApp({ stage: '高中', hash: '#/teach' });
  const book = () => page.locator('#p-teach .card').first().innerText();
  await call('teachBook', 'alg2');
  await press(page, '初中');
  await call('teachBook', 'czjh');
  for (const [stage, name] of [
    ['高中', '甲种本二'],
    ['初中', '几何'],
  ] as const) {
    await press(page, stage);
    expect(await book()).toContain(name);
  }
});

test('a favourite that the device refuses is not shown as one', async () => {
  const { page } = await openApp({ hash: '#/detail/cross/vec' });
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {};
  });
  await press(page, '☆ 收藏');
  expect(await page.getByRole('button', { name: '☆ 收藏' }).count()).toBe(1);
});

test('opposite dots cancel, and a change stops the fading of those before', async () => {
  const { page } = await openApp({ hash: '#/cancel' });
  const left = () => page.locator('#p-cancel .dots span:not(.gone)').allInnerTexts();
  await expect.poll(left).toEqual(['+', '+']);
  expect(await text(page)).toContain('+5 + (-3) = +2');
  await press(page, '第二个加数加 1');
  await press(page, '第二个加数加 1');
  await press(page, '第二个加数加 1');
  await page.waitForTimeout(1000);
  expect(await left()).toHaveLength(5);
  expect(await text(page)).toContain('有一个加数是 0');
});

test('a class quiz is drawn from the bank, projected and turned by remote control, and runs no foreign text', async () => {
  const attack = '<img src=x onerror="hacked=1">';
  const items = ['$5 ', '**a** ', '$$', '$\\frac{1$ '].map((start) => ({
    q: `${start}${attack}`,
    opts: [`${attack}$`, 'b', 'c', 'd'],
    ans: `$${attack}`,
    why: attack,
  }));
  const { page, errors, call } = await openApp({
    stage: '高中',
    book: 'alg1',
    hash: '#/teach',
    context: { viewport: DESKTOP },
    storage: {
      [BANK]: [
        { id: 'x', type: 'single', tn: '单选', ids: ['d1-set'], items },
        // Asked for without a point, it belongs to no book.
        { id: 'y', type: 'deriv', tn: '导数大题', ids: [], items: [{ q: '求切线', ans: '', why: '' }] },
      ],
    },
  });
  await press(page, /课堂小测/);
  await press(page, '抽一套小测');
  await page.getByText('看答案', { exact: true }).first().click();
  expect(await page.getByText('求切线').count()).toBe(0);
  await press(page, '投屏讲题');
  for (const key of [' ', 'PageDown', ' ', 'PageDown', ' ', 'PageDown']) await page.keyboard.press(key);
  expect(await page.evaluate(() => 'hacked' in globalThis)).toBe(false);
  await page.keyboard.press('Escape');

  await page.evaluate(
    ([key, bank]) => localStorage.setItem(key!, bank!),
    [BANK, JSON.stringify(questionBank(2))],
  );
  await call('openTeachQuizBox');
  expect(await barriers(page)).toEqual([]);
  const scope = page.getByLabel('抽哪一组');
  await scope.focus();
  await scope.selectOption({ label: '第 1 章 集合与函数（14 个知识点）' });
  await page.getByLabel('抽哪个知识点').waitFor();
  expect(await scope.evaluate((select) => document.activeElement === select)).toBe(true);
  // Another class begins with its whole book, and this one goes on with its chapter.
  await call('closeTeachQuizBox');
  await call('teachStage', '初中');
  await call('openTeachQuizBox');
  expect(await scope.evaluate((select: HTMLSelectElement) => select.selectedIndex)).toBe(0);
  await call('closeTeachQuizBox');
  await call('teachStage', '高中');
  await call('openTeachQuizBox');
  expect(await scope.inputValue()).toBe('第 1 章 集合与函数');
  await call('tqPickGroup', '');
  // A book without questions leads to the one that has some.
  await call('teachBook', 'alg2');
  await call('openTeachQuizBox');
  await press(page, /^抽《代数 · 甲种本一》的/);

  // The phone drops the page while the class is at work on these.
  const questions = page.locator('#tqCard');
  const drawn = await questions.innerText();
  await page.reload();
  await expect.poll(() => questions.innerText()).toBe(drawn);

  await press(page, '投屏讲题');
  const cast = page.locator('#tqCast');
  const count = Number(/1 \/ (\d)/.exec(await cast.innerText())?.[1]);
  expect(count).toBeGreaterThanOrEqual(3);
  expect(await barriers(page)).toEqual([]);
  const size = await cast
    .locator('.stem')
    .evaluate((stem) => Number.parseFloat(getComputedStyle(stem).fontSize));
  expect(size).toBeGreaterThanOrEqual(26);
  expect(await cast.innerText()).not.toContain('正确答案');
  await page.keyboard.press(' ');
  expect(await cast.innerText()).toContain('正确答案');
  await page.keyboard.press('ArrowLeft');
  expect(await cast.innerText()).toContain(`${count} / ${count}`);
  expect(await cast.innerText()).not.toContain('正确答案');
  // A whiteboard in between, and back to the same question.
  await press(page, '退出投屏');
  await page.reload();
  // The next lesson is another stage's.
  await call('teachStage', '初中');
  await call('openTqCast', [{ q: '$1+1=$', ans: '2', why: '' }]);
  await press(page, '退出投屏');
  // So are the chapters of two grades.
  await call('openTqCast', [{ q: '$2+2=$', ans: '4', why: '' }], 0, '有理数');
  await press(page, '退出投屏');
  await expect.poll(() => page.getByRole('button', { name: '接着讲' }).count()).toBe(2);
  await call('teachStage', '高中');
  await press(page, '接着讲');
  expect(await cast.innerText()).toContain(`${count} / ${count}`);
  const asked = await cast.innerText();
  await page.reload();
  await expect.poll(() => cast.innerText()).toBe(asked);
  await page.keyboard.press('PageDown');
  expect(await cast.innerText()).toContain(`1 / ${count}`);
  // The top of a question that is taller than the window can be reached.
  await page.setViewportSize({ width: 800, height: 360 });
  const hidden = await cast.locator('.stage').evaluate((stage) => {
    stage.scrollTo(0, 0);
    return stage.getBoundingClientRect().top - stage.firstElementChild!.getBoundingClientRect().top;
  });
  expect(hidden).toBeLessThanOrEqual(0);
  await page.keyboard.press('Escape');
  expect(await cast.count()).toBe(0);
  expect(errors).toEqual([]);
});
