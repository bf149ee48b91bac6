import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import type { Route } from 'playwright-core';
import { beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import type { RunningPage } from '../models/runtime/start';
import { buildModels } from '../tools/build/models';
import { barriers } from './helpers/access';
import { FRAMES_APART, type OpenedApp, type Opening, openApp, PHONE, place } from './helpers/app';

const state = <T>(app: OpenedApp, name: string): Promise<T> =>
  app.page.evaluate((name) => (globalThis as unknown as Record<string, T>)[name]!, name);
/** The address that an action leads to first, whatever the page there makes of it. */
async function leadsTo(app: OpenedApp, action: () => Promise<unknown>): Promise<string> {
  const next = app.page.evaluate(
    () =>
      new Promise<string>((done) =>
        addEventListener('hashchange', (event) => done(new URL(event.newURL).hash), { once: true }),
      ),
  );
  await action();
  const hash = await next;
  await app.call('arrived');
  return hash;
}
/** What the next paragraph to light up is about. It is lit for two seconds, which a busy machine may miss. */
const nextFlash = (page: OpenedApp['page']) =>
  page.evaluate(
    () =>
      new Promise<string>((done) =>
        new MutationObserver(() => {
          const name = document.querySelector('#p-uni .flash b')?.textContent;
          if (name) done(name);
        }).observe(document, { subtree: true, attributeFilter: ['class'] }),
      ),
  );
const stored = (app: OpenedApp, key: string) => app.page.evaluate((key) => localStorage.getItem(key), key);
const chapter = (opening: Opening) => openApp({ hash: '#/chapter', ...opening });
const learned = (...ids: string[]) => ({
  jv_uni_v1: Object.fromEntries(ids.map((id) => [id, { done: true, mastery: 4 }])),
});

test.each([
  [
    'the index of a university book',
    '大学',
    'ana2',
    [
      ['chToggle', 'c0'],
      ['tocPick', '例:9.3.2'],
    ],
  ],
  ['junior contents', '初中', 'czds', []],
  ['the question banks', '高中', 'alg1', [['openQzTopMenu']]],
  ['chapter quizzes', '高中', 'alg1', [['openChQuizBox']]],
  [
    'theorems of a whiteboard page',
    '高中',
    'alg1',
    [
      ['openModel', 'alg1:三角函数'],
      ['qzThmList', 'alg1:三角函数'],
    ],
  ],
])('nothing keeps anybody out of %s', async (_, stage, book, steps) => {
  const app = await chapter({ stage: stage as Opening['stage'] & string, book });
  await app.page.locator('details.contents').evaluateAll((blocks) => {
    for (const block of blocks) (block as HTMLDetailsElement).open = true;
  });
  for (const [name, ...args] of steps) await app.call(name!, ...args);
  expect(await barriers(app.page)).toEqual([]);
});

describe('every book', () => {
  let app: OpenedApp;
  beforeAll(async () => {
    app = await chapter({});
  });

  // The book, its list's counts, the rows that show, and how many index cards follow.
  test.each([
    ['初中', 'czds', '114 个知识点全有讲解 · 114 篇简述', 114, 0],
    ['初中', 'czjh', '87 个知识点全有讲解 · 87 篇简述', 87, 0],
    ['高中', 'wj', '45 个知识点全有讲解 · 0 篇精讲 + 45 篇速览', 45, 6],
    ['高中', 'spc', '25 个知识点全有讲解 · 已学 0 个 · 21 篇精讲 + 4 篇速览', 22, 0],
    ['高中', 'prob', '11 个知识点全有讲解 · 已学 0 个 · 11 篇精讲', 11, 0],
    ['高中', 'alg1', '38 个知识点全有讲解 · 已学 0 个 · 38 篇精讲', 38, 0],
    ['高中', 'alg2', '47 个知识点全有讲解 · 已学 0 个 · 47 篇精讲', 47, 0],
    ['高中', 'alg3', '30 个知识点全有讲解 · 已学 0 个 · 30 篇精讲', 30, 0],
    ['高中', 'geo', '43 个知识点全有讲解 · 已学 0 个 · 43 篇精讲', 43, 0],
    ['高中', 'plg', '52 个知识点全有讲解 · 已学 0 个 · 52 篇精讲', 52, 0],
    ['大学', 'ana', '128 个知识点全有讲解 · 已学 0 个 · 44 篇精讲 + 84 篇速览', 44, 8],
    ['大学', 'alg', '3 个知识点，2 个有讲解 · 已学 0 个 · 2 篇精讲', 3, 0],
    ['大学', 'ana2', '81 个知识点全有讲解 · 已学 0 个 · 39 篇精讲 + 42 篇速览', 39, 8],
  ])('%s %s shows its counts, and each row leads there and back', async (stage, book, line, rows, cards) => {
    const { page } = app;
    await app.call('setStage', stage);
    await app.call('setBook', book);
    const list = page.locator('[data-part="points"] .ch-card').first();
    expect((await list.locator('.fold-head .note').textContent())?.trim()).toBe(line);
    // Where nothing can be marked as learned, there is nothing to filter by.
    const filter = line.includes('已学') ? [`全部 ${rows}`] : [];
    expect((await list.locator('.chip').allTextContents()).slice(0, 1)).toEqual(filter);
    await expect.poll(() => page.locator('#ptsRows .pt').count()).toBe(rows);
    // Readers of the screen list the buttons, also those that are far below it.
    const { nodes } = await (await page.context().newCDPSession(page)).send('Accessibility.getFullAXTree');
    const buttons = nodes.filter(({ ignored, role }) => !ignored && role?.value === 'button');
    expect(buttons.filter(({ name }) => !name?.value)).toEqual([]);
    expect(buttons.length).toBeGreaterThan(rows);
    expect(await page.locator('.ch-card:has-text("教材原文")').count()).toBe(cards);
    const last = page.locator('#ptsRows .pt').last();
    expect(await leadsTo(app, () => last.click())).toMatch(/^#\/(uni|soon)\//);
    await app.call('uniBack');
    await expect.poll(() => app.shown()).toBe('chapter');
    expect(app.errors).toEqual([]);
  });
});

test('the filter draws the rows alone, outlives a change of book and speaks the truth about an empty list', async () => {
  const app = await chapter({ stage: '高中', book: 'prob', storage: learned('p-cond', 'v-coord') });
  const { page } = app;
  const rows = page.locator('#ptsRows');
  await page.getByRole('button', { name: '已学 1' }).click();
  await expect.poll(() => rows.innerText()).toContain('已学 · 掌握度 4/5');
  expect(await rows.locator('.ch-name').allTextContents()).toEqual(['第 7 章 · 随机变量及其分布']);
  await app.call('setBook', 'geo');
  await expect.poll(() => rows.innerText()).toContain('还没有已学的知识点');
  // A hidden quick card counts in the head, not in the chips.
  await app.call('setBook', 'spc');
  expect(await page.locator('[data-part="points"] .fold-head').first().innerText()).toContain('已学 1 个');
  expect(await page.locator('#ptsChips').innerText()).toContain('已学 0');
  // This book has quick cards alone: the filter has no say in it.
  await app.call('setBook', 'wj');
  await expect.poll(() => rows.locator('.pt').count()).toBe(45);
});

test('an index item opens its wording, leads to its lecture and back, and closes again', async () => {
  const app = await chapter({ stage: '大学', book: 'ana' });
  const { page } = app;
  await page.getByRole('button', { name: '第 2 章 数列极限' }).click();
  await page.getByRole('button', { name: '第 1 章 集合与映射' }).click();
  await page.getByRole('button', { name: '§2 映射与函数' }).click();
  // § 2 of the other chapter stays closed.
  expect(await page.locator('.toc-items').count()).toBe(1);
  const item = page.getByRole('button', { name: /^例 1\.2\.7/ });
  await item.click();
  expect(await page.locator('.toc-panel').innerText()).toContain('例 1.2.7');
  // The section is longer than the screen.
  const offset = () => page.locator('.toc-panel').evaluate((panel) => panel.getBoundingClientRect().top);
  await expect.poll(offset).toBeLessThan(PHONE.height - 100);
  const lecture = page.getByRole('button', { name: /^打开(精讲|速览)/ });
  expect(await leadsTo(app, () => lecture.click())).toBe('#/uni/u-inv');
  expect(await state(app, 'FROMBOX')).toMatchObject({ h: '#/chapter', l: '例 1.2.7' });
  await app.call('uniBack');
  await expect.poll(() => app.shown()).toBe('chapter');
  await item.click();
  expect(await page.locator('.toc-panel').count()).toBe(0);
  expect(await item.isVisible()).toBe(true);
});

test('an example number opens the index of its book, also from another stage', async () => {
  const app = await openApp({ hash: '#/home', stage: '高中' });
  await app.call('exToc', '2.2.1');
  await expect.poll(() => app.shown()).toBe('chapter');
  expect(await place(app)).toEqual(['大学', 'ana']);
  // The wording comes with its book; she stands at it, not at the top of the page.
  const top = () => app.page.locator('.toc-panel').evaluate((panel) => panel.getBoundingClientRect().top);
  await expect.poll(top).toBeLessThan(PHONE.height / 2);
  // Home shows her own stage, and so does what she opens there.
  await app.go('#/home');
  await app.go('#/chapter');
  expect(await app.call('getStage')).toBe('高中');
  await app.call('exToc', '2.2.1');
  await expect.poll(() => app.call('getStage')).toBe('大学');
  await app.call('exToc', '99.9');
  expect(await state(app, 'TOC_PICK')).toBe('例:2.2.1');
});

test('printed contents stay open, and links in a heading leave its fold alone', async () => {
  const app = await chapter({ stage: '初中', book: 'czds' });
  const { page } = app;
  await page.getByRole('heading', { name: '甲种本 · 全册目录' }).click();
  const first = page.locator('.chapter').first();
  await first.getByRole('button', { name: '模型' }).click();
  expect(await page.locator('#mdlBox').count()).toBe(1);
  await page.getByRole('button', { name: '关闭模型' }).click();
  expect(await first.locator('details[open]').count()).toBe(0);
  await first.locator('summary').click();
  await app.call('setStage', '高中');
  await app.call('setStage', '初中');
  await expect.poll(() => page.locator('details[open]').count()).toBe(2);
  const section = first.getByRole('button', { name: /^● ?1\.2/ });
  expect(await leadsTo(app, () => section.click())).toBe('#/uni/ds1-2');
});

test('a chapter taught in senior high leads there, and the way back restores the junior book and the place in it', async () => {
  const app = await chapter({ stage: '初中', book: 'czds' });
  const { page } = app;
  await page.getByRole('heading', { name: '甲种本 · 全册目录' }).click();
  const senior = page
    .locator('.chapter', { hasText: '第十三章' })
    .getByRole('button', { name: '高中', exact: true });
  // All chapters unfolded, this page is longer than the senior book's.
  await page.locator('.chapter details').evaluateAll((blocks) => {
    for (const block of blocks) (block as HTMLDetailsElement).open = true;
  });
  const offset = () => page.evaluate(() => scrollY);
  // Formulas that are set late make the titles above taller, by less than a row.
  const ROW = 40;
  const fromPlace = (place: number) => async () => Math.abs((await offset()) - place);
  const ways = [() => app.call('uniBack'), () => app.back(), () => page.goBack()];
  for (const goBack of ways) {
    // Late content may have moved the button off the screen.
    await senior.hover();
    const left = await offset();
    expect(await leadsTo(app, () => senior.click())).toBe('#/uni/d1-log');
    expect(await place(app)).toEqual(['高中', 'alg1']);
    await goBack();
    await expect.poll(() => place(app)).toEqual(['初中', 'czds']);
    // The page is put in its place three times within this time; nobody leads on sooner.
    await page.waitForTimeout(300);
    await expect.poll(fromPlace(left)).toBeLessThan(ROW);
  }
  // Another book has a place of its own.
  const left = await offset();
  for (const [stage, place] of [
    ['高中', 0],
    ['初中', left],
  ] as const) {
    await app.go('#/home');
    await app.call('setStage', stage);
    await app.go('#/chapter');
    await expect.poll(fromPlace(place)).toBeLessThan(ROW);
  }
  await app.go('#/teach');
  await app.call('teachStage', '高中');
  await app.back();
  await expect.poll(offset).toBe(0);
  await app.call('setStage', '初中');
  // Of this chapter only the end has moved.
  const row = (title: RegExp) => page.getByRole('button', { name: title });
  expect(await leadsTo(app, () => row(/15\.6/).click())).toBe('#/uni/c4-15');
  await app.back();
  await page.waitForTimeout(300);
  expect(await leadsTo(app, () => row(/15\.7.*高中/).click())).toBe('#/uni/v-sin');
});

test('a chapter goes into the quiz studio with its points picked, and the sheets close by every way out', async () => {
  const app = await chapter({ stage: '高中', book: 'alg3' });
  const { page } = app;
  expect(await page.locator('.quiz-acts button').allInnerTexts()).toEqual([
    '✦ AI 出题 · 选题',
    '公共题库抽题',
    expect.stringContaining('题库'),
  ]);
  const open = page.getByRole('button', { name: '题库', exact: true });
  const sheet = () => open.click();
  const dialogs = () => page.getByRole('dialog').count();
  await sheet();
  await page.keyboard.press('Escape');
  // The second half of a double tap falls beside the sheet that the first has opened.
  const { x, y } = (await open.boundingBox())!;
  await page.mouse.dblclick(x + 20, y + 20);
  expect(await dialogs()).toBe(1);
  await page.mouse.click(20, 20);
  expect(await dialogs()).toBe(0);
  await sheet();
  await app.back();
  expect(await dialogs()).toBe(0);
  expect(await app.shown()).toBe('chapter');
  await sheet();
  await page.getByRole('button', { name: '按章出题' }).click();
  await page.getByRole('button', { name: '第 1 章 多项式' }).click();
  await expect.poll(() => app.shown()).toBe('quiz');
  expect(await state(app, 'QZS')).toMatchObject({
    ids: ['s1-poly', 's1-syn', 's1-fac', 's1-dec', 's1-vieta', 's1-conj'],
    stage: 0,
    stageName: '高中',
  });
  expect(await state(app, 'QZ_BACK')).toBe('#/chapter');
});

test('a whiteboard page may run scripts and nothing else, and remembers how it was turned', async () => {
  const app = await chapter({ stage: '高中', book: 'wj' });
  const { page } = app;
  const box = page.locator('#mdlBox');
  await page.getByRole('button', { name: '模型' }).first().click();
  expect(await box.locator('iframe').getAttribute('sandbox')).toBe('allow-scripts');
  expect(await box.locator('iframe').getAttribute('src')).toMatch(/^models\/jixian\.html/);
  expect(await box.getAttribute('class')).toBe('turned');
  await page.getByRole('button', { name: '转 90°' }).click();
  await app.back();
  expect(await box.count()).toBe(0);
  await app.call('openModel', 'geo:直线和平面');
  expect(await box.getAttribute('class')).toBe('');
  await page.getByRole('button', { name: '本章定理' }).press('Enter');
  expect(await page.locator('#thmPanel:focus').innerText()).toContain('三垂线定理');
  await page.getByRole('button', { name: '按这一章出题' }).click();
  await expect.poll(() => app.shown()).toBe('quiz');
  expect(await box.count()).toBe(0);
  expect(await place(app)).toEqual(['高中', 'geo']);
});

test('a whiteboard that was opened for a section asks about that section, until it shows another view', async () => {
  const app = await chapter({ stage: '高中', book: 'wj' });
  const { page, call } = app;
  const asked = async () => {
    await page.getByRole('button', { name: '按这一章出题' }).click();
    await expect.poll(() => app.shown()).toBe('quiz');
    return page.locator('#p-quiz').innerText();
  };
  const board = page.frameLocator('#mdlBox iframe');
  for (const isTurned of [false, true]) {
    await call('goHash', '#/chapter');
    await call('openModelAt', 'wj:导数和微分', ['复合函数的导数']);
    await board.locator('.bd-title').first().waitFor();
    if (isTurned) await board.getByRole('radio', { name: '微分' }).click();
    const points = await asked();
    expect(points.includes('复合函数的导数')).toBe(!isTurned);
  }
});

test('a presenter remote reaches the whiteboard page at once, and turning the phone turns the page', async () => {
  const app = await chapter({ stage: '初中', book: 'czjh' });
  const { page } = app;
  const keys = `<p></p><script>onkeydown = ({ key }) => document.querySelector('p').append(key, ' '); parent.postMessage('whiteboard', '*')</script>`;
  await page.route('**/models/*', (route) => route.fulfill({ contentType: 'text/html', body: keys }));
  await app.call('openModel', 'czjh:圆');
  await page.locator('.mdl-wait').waitFor({ state: 'detached' });
  await page.keyboard.press('PageDown');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => page.locator('#mdlBox').getAttribute('class')).toBe('');
  await page.getByRole('button', { name: '转 90°' }).click();
  await page.keyboard.press('PageUp');
  await page.keyboard.press('End');
  const typed = page.frameLocator('#mdlBox iframe').locator('p');
  await expect.poll(() => typed.innerText()).toBe('PageDown PageUp End');
  await page.waitForTimeout(200);
  expect(await page.evaluate(() => scrollY), 'the page behind stays').toBe(0);
});

test.each([
  ['cannot be reached', (route: Route) => route.abort()],
  ['is missing', (route: Route) => route.fulfill({ status: 404, body: 'Not found' })],
])('of a whiteboard page that %s the app says so itself, and one tap tries again', async (_, fail) => {
  const { page, call } = await chapter({ stage: '初中', book: 'czjh' });
  await page.route('**/models/*', fail);
  // A slow phone: what begins to load before the whiteboard has its entry confuses the browser's count.
  await page.evaluate(() => {
    const push = history.pushState.bind(history);
    history.pushState = (...entry) => {
      for (const end = Date.now() + 400; Date.now() < end; );
      push(...entry);
    };
  });
  await call('openModel', 'czjh:圆');
  const again = page.getByRole('button', { name: '再试一次' });
  await again.waitFor();
  await page.unrouteAll();
  const entries = () => page.evaluate(() => history.length);
  const frame = page.locator('#mdlBox iframe');
  const address = () => frame.evaluate((frame: HTMLIFrameElement) => frame.src);
  const [before, wanted, old] = [await entries(), await frame.boundingBox(), await address()];
  const body = `<script>parent.postMessage('whiteboard', '*')</script>`;
  await page.route('**/models/*', (route) => route.fulfill({ contentType: 'text/html', body }));
  await again.click();
  await page.locator('.mdl-wait').waitFor({ state: 'detached' });
  // Or the next step back would lead to the page that was not there.
  expect(await entries()).toBe(before);
  expect(await frame.boundingBox(), 'in the same place').toEqual(wanted);
  expect(await address(), 'past what the browser has stored').not.toBe(old);
});

test.each([
  ['a junior section', '初中', 'czds:整式的乘除', '平方差公式', 'ds6-7'],
  ['a quick card', '高中', 'wj:极限', '夹逼准则', 'wj15'],
  ['a lecture', '高中', 'spc:平面向量及其应用', '平面向量基本定理', 'sp-basis'],
  ['a book of another stage', '大学', 'geo:直线和平面', '三垂线定理', 'g1-tri'],
])(
  'a theorem leads from the whiteboard to its statement in %s, and every way back to the whiteboard',
  async (_, stage, model, theorem, point) => {
    const app = await chapter({ stage: stage as Opening['stage'] & string });
    const { page } = app;
    const ways = [() => page.locator('#p-uni .hdr button').first().click(), app.back, () => page.goBack()];
    await app.call('openModel', model);
    for (const goBack of ways) {
      await page.getByRole('button', { name: '本章定理' }).click();
      const name = page.getByRole('button', { name: theorem, exact: true });
      const marked = nextFlash(page);
      expect(await leadsTo(app, () => name.click())).toBe(`#/uni/${point}`);
      expect(await marked).toContain(theorem);
      await goBack();
      await page.locator('#mdlBox').waitFor();
      await expect.poll(() => app.shown()).toBe('chapter');
      expect(await stored(app, 'jv_stage')).toBe(stage);
    }
    // It may stand on the very page that the whiteboard lies over.
    await app.call('closeModel');
    await app.go(`#/uni/${point}`);
    await app.call('openModel', model);
    for (const goBack of ways) {
      await page.getByRole('button', { name: '本章定理' }).click();
      await page.getByRole('button', { name: theorem, exact: true }).click();
      await page.locator('#mdlBox').waitFor({ state: 'detached' });
      await goBack();
      await page.locator('#mdlBox').waitFor();
      expect(await page.evaluate('location.hash')).toBe(`#/uni/${point}`);
    }
    expect(app.errors.filter((error) => !error.includes('404'))).toEqual([]);
  },
);

test('a whiteboard stands as it was left when somebody comes back from a theorem, from its questions or to a dropped app', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'orvessa-models-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  const [path] = await buildModels(folder, { only: ['jixian'] });
  const app = await chapter({ stage: '高中', storage: { jv_mdl_rot: '0' } });
  const { page } = app;
  await page.route('**/models/jixian.html*', (route) => route.fulfill({ path }));
  await app.call('openModel', 'wj:极限');
  const board = page.frameLocator('#mdlBox iframe').locator('body');
  await board.getByRole('radio').nth(1).click();
  await board.getByRole('button', { name: '下一步' }).click();
  await board.evaluate(() => {
    const { whiteboard } = globalThis as unknown as { whiteboard: { default: RunningPage<object> } };
    whiteboard.default.drag('slider', 7);
  });
  const left = await board.innerText();
  for (const name of ['本章定理', '按这一章出题']) {
    await page.locator('#mdlBox').getByRole('button', { name, exact: true }).click();
    if (name === '本章定理') await page.getByRole('button', { name: '夹逼准则', exact: true }).click();
    await expect.poll(() => app.shown()).not.toBe('chapter');
    // The phone may drop the app at any time.
    await page.reload();
    await app.back();
    await expect.poll(() => board.innerText()).toBe(left);
    await page.reload();
    await expect.poll(() => board.innerText()).toBe(left);
  }
  expect(app.errors).toEqual([]);
});

test('who comes from a word or a section finds the view of the whiteboard that shows it, on a slow phone too', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'orvessa-models-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  await buildModels(folder, { only: ['fangcheng', 'youli', 'triangle'] });
  // The whiteboard then runs before the page around it has given it a size.
  const { page, call } = await chapter({ stage: '初中', browser: FRAMES_APART });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.route('**/models/*.html*', (route) =>
    route.fulfill({ path: join(folder, basename(new URL(route.request().url()).pathname)) }),
  );
  const view = page.frameLocator('#mdlBox iframe').getByRole('radio', { checked: true });
  for (const [key, about, label] of [
    ['czds:一元二次方程', ['韦达定理'], '两根 · 和与积'],
    ['czds:有理数', ['绝对值'], '相反数 · 绝对值'],
    ['czjh:三角形', ['边边边公理'], '全等三角形'],
    ['czjh:三角形', ['三边关系'], '三边的关系'],
  ] as const) {
    await call('openModelAt', key, about);
    await expect.poll(() => view.innerText()).toBe(label);
    await expect.poll(() => page.locator('.mdl-wait').count()).toBe(0);
    await call('closeModel');
  }
});

test('the normal table reads, mirrors and marks one and the same cell', async () => {
  const app = await openApp({ hash: '#/zt' });
  const { page } = app;
  const ask = async (z: string) => {
    await page.locator('#zt-in').fill(z);
    return (await page.locator('#zt-out').innerText()).replace(/\s+/g, ' ').trim();
  };
  expect(await ask('1.96')).toBe('Φ(1.96) = 0.9750 P(0<Z<1.96) = 0.4750');
  expect(await ask('-1')).toBe(
    'Φ(−1.00) = 0.1587 负数用对称性：Φ(−z)=1−Φ(z) = 1 − 0.8413 P(0<Z<1.00) = 0.3413',
  );
  expect(await ask('0.015')).toBe('Φ(0.02) = 0.5080 P(0<Z<0.02) = 0.0080');
  expect(await page.locator('#zt-t .on').allTextContents()).toEqual(['5080']);
  expect(await ask('0.74')).toContain('0.7704');
  expect(await ask('3.994')).toContain('表只取到 z=3.99');
  expect(await ask('')).toBe('');
  await page.locator('#zt-t [data-i="258"]').click();
  expect(await page.locator('#zt-in').inputValue()).toBe('2.58');
  expect(await page.locator('#zt-out').innerText()).toContain('0.9951');
  expect(await page.locator('#zt-t tbody tr').last().innerText()).toMatch(/^3\.9(\s+1\.0000){10}$/);
});

test('a sample page marks its point as learned and takes it back', async () => {
  const app = await openApp({ hash: '#/kp/p16' });
  const { page } = app;
  expect(await page.locator('#p-kp').innerHTML()).toContain('a<sup>n</sup>');
  await page.getByRole('button', { name: '标记为已学' }).click();
  expect(await stored(app, 'jv_done_v1')).toBe('["p16"]');
  await page.getByRole('button', { name: '已学 · 点击取消' }).click();
  expect(await stored(app, 'jv_done_v1')).toBe('[]');
  await app.go('#/kp/u-map');
  expect(await app.shown()).toBe('chapter');
});
