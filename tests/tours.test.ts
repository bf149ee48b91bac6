import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { NOTICED } from '../tools/notice';
import { addAccount, emptyState, startStandin } from '../tools/standin';
import { questionBank } from '../tools/standin/question-bank';
import { barriers } from './helpers/access';
import { DESKTOP, type OpenedApp, type Opening, openApp, PHONE, place } from './helpers/app';

const onTour = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { jvGuide: { playing(): boolean } }).jvGuide.playing());
const seen = (page: Page) =>
  page.evaluate(() => Object.keys(JSON.parse(localStorage.getItem('jv_guide_seen_v1') ?? '{}')));
const playTour = (page: Page, id: string) =>
  page.evaluate(
    (id) => (globalThis as unknown as { jvGuide: { play(id: string): void } }).jvGuide.play(id),
    id,
  );
const title = (page: Page) => page.locator('#jvGuideCard h2').innerText();
const next = (page: Page) => page.locator('#jvGuideCard').getByRole('button', { name: /^(下一步|完成)$/ });

/** What the spotlight falls on, by id and text: the element that fills it, if nothing lies over that. */
const lit = (page: Page) =>
  page.evaluate((noticed) => {
    const hole = document.getElementById('jvGuideHole');
    if (!hole || hole.hidden) return 'no spotlight';
    const { left, top, right, bottom } = hole.getBoundingClientRect();
    const isFilledBy = (element: Element) => {
      const box = element.getBoundingClientRect();
      const sides = [
        Math.max(4, box.left - 6) - left,
        Math.max(4, box.top - 6) - top,
        Math.min(innerWidth - 4, box.right + 6) - right,
        Math.min(innerHeight - 4, box.bottom + 6) - bottom,
      ];
      return sides.every((distance) => Math.abs(distance) < noticed);
    };
    let found: Element | undefined;
    const innermost = document.elementFromPoint((left + right) / 2, top + 12);
    for (let element = innermost; element; element = element.parentElement)
      if (isFilledBy(element)) found = element;
    return found ? `${found.id} ${found.textContent}` : 'something else';
  }, NOTICED);

/** Goes through a tour, and from its last step once back; each step must throw its light on what the list says. */
async function follow(page: Page, tour: string, lights: readonly string[]): Promise<void> {
  const last = lights.length - 1;
  const way = [...lights.keys(), last - 1, last];
  for (const [k, i] of way.entries()) {
    await page.getByText(`${tour} · 引导 · ${i + 1} / ${lights.length}`).waitFor();
    await expect.poll(() => lit(page), { message: await title(page) }).toContain(lights[i]);
    // Pressed by key: a second tap that soon would not count.
    await (way[k + 1]! < i ? page.getByRole('button', { name: '上一步' }) : next(page)).press('Enter');
  }
  await expect.poll(() => onTour(page)).toBe(false);
}

const LECTURE = ['诊断', '诊断 ·', 'L1', '传送门', '另一条路', '追问'];
const CARD = ['速览', 'muFig', '要点 · 坑 · 出处'];
const ENGLISH = ['英语学习', '核心词', '复盘', '词库还是空的'];
const TEACHING = [
  ...['当前范围', '教学设计模型', '先让学生在例子里', 'AI 生成一份', '开始', '① 课型模型', '我的教学设计'],
  ...['知识点模型', '课堂小测', '抽题范围'],
];

const state = async (app: OpenedApp) => [await app.page.evaluate(() => location.hash), ...(await place(app))];

test('a new pupil is shown round on the phone, and stands in her own stage and book again afterwards', async () => {
  const app = await openApp({ stage: '初中', book: 'czjh', storage: { jv_guide_auto_v1: null } });
  const { page, go, errors } = app;
  await page.getByText('点页面上高亮的入口继续').waitFor();
  expect(await lit(page)).toContain('英语学习');
  expect(await barriers(page)).toEqual([]);

  await page.getByRole('button', { name: /^数学学习/ }).click();
  const books = ['初中', '微积分初步', 'AI 出题', '知识清单'];
  await follow(page, '数学学习', [...books, ...LECTURE, ...CARD, '初中']);
  expect(await state(app)).toEqual(['#/chapter', '初中', 'czjh']);
  // Back leads where it led before: through none of the pages that only the tour has opened.
  await page.goBack();
  await expect.poll(() => app.shown()).toBe('home');
  await page.goForward();
  await expect.poll(() => app.shown()).toBe('chapter');
  await go('#/en');
  await follow(page, '英语学习', ENGLISH);
  await go('#/teach');
  await follow(page, '教学板块', [...TEACHING, '跨学科设计', '我的']);
  expect(await state(app)).toEqual(['#/home', '初中', 'czjh']);
  expect(await page.getByRole('dialog').count()).toBe(0);
  expect(await seen(page)).toEqual(['jv-entry-v1', 'jv-math-v1', 'jv-en-v1', 'jv-teach-v1']);
  expect(errors).toEqual([]);
});

test('a new teacher is shown round on the laptop, with a class quiz from her own bank', async () => {
  const bank = questionBank(1).map((set) => ({ ...set, ids: ['u-seq'] }));
  const app = await openApp({
    stage: '大学',
    book: 'ana',
    context: { viewport: DESKTOP },
    storage: { jv_guide_auto_v1: null, 'qj:qz:lib:v1': bank },
  });
  const { page, go, errors } = app;
  await page.getByText('点页面上高亮的入口继续').waitFor();
  await page.getByRole('button', { name: '教学', exact: true }).click();
  await follow(page, '教学板块', [...TEACHING, '第 0 套第', '跨学科设计', '我的']);
  expect(await state(app)).toEqual(['#/home', '大学', 'ana']);
  await page.getByRole('button', { name: /^数学学习/ }).click();
  await follow(page, '数学学习', ['大学', '数学分析', 'AI 出题', '知识清单', ...LECTURE, ...CARD]);
  expect(await state(app)).toEqual([expect.stringMatching('^#/uni/'), '大学', 'ana']);
  await app.back();
  expect(await app.shown()).toBe('chapter');
  await go('#/en');
  await follow(page, '英语学习', ENGLISH);
  expect(errors).toEqual([]);
});

interface Trap {
  name: string;
  opening?: Opening;
  /** While the second step of the maths tour is on screen. */
  happens: (app: OpenedApp) => Promise<unknown>;
  /** The beginning of the title on the card afterwards; none if the tour has ended. */
  step?: string;
  seen?: string[];
}

const TRAPS: Trap[] = [
  {
    name: 'the next target is missing',
    happens: async ({ page }) => {
      await page.addStyleTag({ content: '.qza1 { display: none }' });
      await next(page).press('Enter');
    },
    step: '③',
  },
  {
    name: 'the phone is turned while the next step is on its way',
    happens: async ({ page }) => {
      await next(page).press('Enter');
      await page.setViewportSize({ width: PHONE.height, height: PHONE.width });
    },
    step: '③',
  },
  {
    name: 'a hasty finger taps twice',
    happens: async ({ page }) => {
      await page.waitForTimeout(400);
      await next(page).dblclick();
    },
    step: '③',
  },
  { name: 'the phone’s back key', happens: ({ back }) => back(), seen: ['jv-math-v1'] },
  {
    name: 'the keyboard goes round',
    happens: async ({ page }) => {
      const inCard = () => page.evaluate(() => document.activeElement?.closest('#jvGuideCard') !== null);
      for (const key of ['Tab', 'Tab', 'Tab', 'Tab', 'Shift+Tab', 'Shift+Tab']) {
        await page.keyboard.press(key);
        expect(await inCard()).toBe(true);
      }
      await page.keyboard.press('Escape');
    },
    seen: ['jv-math-v1'],
  },
  { name: 'the browser’s back button', happens: ({ page }) => page.goBack(), seen: ['jv-math-v1'] },
  { name: 'a reload', happens: ({ page }) => page.reload() },
  { name: 'another tour is asked for', happens: ({ page }) => playTour(page, 'jv-en-v1'), step: '①' },
  {
    name: 'somebody goes elsewhere by the address bar',
    happens: ({ go }) => go('#/me'),
  },
];

test.each(TRAPS)('a tour traps nobody: $name', async ({ happens, step, seen: marked = [] }) => {
  const app = await openApp({ stage: '高中', hash: '#/home' });
  const { page } = app;
  await app.go('#/chapter');
  await playTour(page, 'jv-math-v1');
  await next(page).press('Enter');
  await page.getByText('②').waitFor();
  // The page below hears no tap.
  await page.locator('#p-chapter .back').click({ force: true });
  await happens(app);
  if (step) {
    await expect.poll(() => title(page)).toContain(step);
    await page.waitForTimeout(500);
    expect(await title(page)).toContain(step);
    const card = (await page.locator('#jvGuideCard').boundingBox())!;
    const { width, height } = page.viewportSize()!;
    expect(card.y).toBeGreaterThanOrEqual(0);
    expect(card.x + card.width).toBeLessThanOrEqual(width);
    expect(card.y + card.height).toBeLessThanOrEqual(height);
    await page.getByRole('button', { name: '跳过' }).click();
  }
  await expect.poll(() => onTour(page)).toBe(false);
  if (!step) expect(await seen(page)).toEqual(marked);
  // And the app goes on.
  await app.go('#/chapter');
  await page.locator('#p-chapter .back').press('Enter');
  await expect.poll(() => app.shown()).toBe('home');
  expect(app.errors).toEqual([]);
});

test.each(['skips', 'reloads'])(
  'a junior pupil who %s the tour at its senior pages is back at her own',
  async (how) => {
    const { page, call, go } = await openApp({ stage: '初中', hash: '#/home' });
    await go('#/chapter');
    await playTour(page, 'jv-math-v1');
    await next(page).press('Enter');
    await page.getByText('② 先切到高中').waitFor();
    expect(await call('getStage')).toBe('高中');
    if (how === 'skips') await page.getByRole('button', { name: '跳过' }).click();
    else await page.reload();
    await page.getByRole('button', { name: '初中', exact: true }).waitFor();
    expect(await call('getStage')).toBe('初中');
  },
);

test('a tour goes on and can be left where the content does not come', async () => {
  const { page, shown } = await openApp({ stage: '高中', hash: '#/home', packs: [] });
  await page.route('**/stories.*.js', () => {});
  await playTour(page, 'jv-en-v1');
  await page.getByRole('button', { name: '跳过' }).click();
  expect([await onTour(page), await shown()]).toEqual([false, 'waiting']);
});

test('whoever leaves while the stories are on their way is not fetched back', async () => {
  const { page, go, shown } = await openApp({ hash: '#/me', packs: [] });
  await page.route('**/stories.*.js', () => {});
  await playTour(page, 'jv-en-v1');
  await page.getByText('正在打开').first().waitFor();
  await go('#/me');
  await expect.poll(() => onTour(page)).toBe(false);
  // By then the tour would have gone on without the stories.
  await page.waitForTimeout(3_500);
  expect([await shown(), await seen(page)]).toEqual(['me', []]);
});

test('messages, notices and updates come before the tour, and the tour goes on after them', async () => {
  const state = emptyState();
  const pupil = addAccount(state, { id: 'jv-AAAA-2222' });
  state.messages.set(pupil.id, [{ id: 1, title: '点数已到账', body: '20 点', created_at: 1 }]);
  const standin = await startStandin({ state });
  const app = await openApp({
    session: null,
    settings: { AUTH_BASE: standin.url },
    storage: { jv_guide_auto_v1: null },
  });
  const { page, errors } = app;
  // The server is away for a moment.
  await app.context.route('**/api/msg', (route) => route.abort(), { times: 1 });
  await app.call('authLogin', pupil.id, 'abc123');
  await app.go('#/home');
  await page.getByText('新消息（1）').waitFor();
  await page.waitForTimeout(700);
  expect([await onTour(page), await page.locator('#jvGuideCard').count()]).toEqual([true, 0]);
  await page.getByRole('button', { name: '知道了' }).click();
  await page.getByText('点页面上高亮的入口继续').waitFor();

  // Whoever looks round elsewhere first has the page to herself.
  await app.go('#/find');
  await page.getByRole('button', { name: '回首页接着看' }).waitFor();
  expect((await page.locator('#jvGuideCard').boundingBox())!.height).toBeLessThan(80);
  await page.getByRole('button', { name: '回首页接着看' }).click();
  await page.getByText('点页面上高亮的入口继续').waitFor();

  // A notice comes over the dialog that the sixth step has opened.
  await playTour(page, 'jv-teach-v1');
  for (let i = 1; i < 6; i++) {
    await page.getByText(`教学板块 · 引导 · ${i} /`).waitFor();
    await next(page).press('Enter');
  }
  await expect.poll(() => lit(page)).toContain('① 课型模型');
  state.notices = [{ id: 1, title: '维护', body: '今晚', created_at: 1 }];
  void app.call('jvShowNotices');
  await page.getByText('今晚').waitFor();
  await expect.poll(() => page.getByRole('dialog').count()).toBe(1);
  expect(await app.back()).toBe(true);
  await expect.poll(() => lit(page)).toContain('① 课型模型');
  expect(await app.back()).toBe(true);
  expect([await onTour(page), await page.getByRole('dialog').count()]).toEqual([false, 0]);
  expect(errors).toEqual(['Failed to load resource: net::ERR_FAILED']);
  await standin.close();
});
