import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import { setFormula } from '../src/base/katex';
import type { FullLecture, LectureQuestion, LectureRecord, QuickCard } from '../src/lecture/types';
import { NOTICED } from '../tools/notice';
import { barriers } from './helpers/access';
import { DESKTOP, type OpenedApp, type Opening, openApp, place, SMALL_PHONE } from './helpers/app';

// What the page offers to handlers and other scripts, as far as these tests call it there.
declare const UNI_TUTOR: Record<string, LectureRecord>;
declare const QZS: { ids: string[] };
declare function renderUni(id: string): void;
declare function uniPick(slot: string, option: number, right?: number): void;
declare function uniJump(step: number): void;
declare function uniFinish(): void;
declare function setTier(tier: string): void;
declare function setUniLv(level: number): void;
declare function ptOpen(id: string): void;
declare function setFrom(label: string, hash: string): void;
declare function route(): void;
declare function srcToggle(id: string): void;
declare function thmToggle(key: string): void;

const LECTURE: Opening = { stage: '大学', book: 'ana', hash: '#/uni/u-seq' };
/** What a test changes in a lecture must not be overwritten by a pack that comes later. */
const BOOK: Opening = {
  ...LECTURE,
  hash: '#/home',
  packs: ['practice', 'formulas', 'books/ana', 'books/wj', 'figures'],
};
const RIGHT = { 0: 1, 2: 2, 3: 1, 40: 1, 41: 0, 42: 2, 43: 1 };

const stored = (page: Page, id = 'u-seq') =>
  page.evaluate((id) => JSON.parse(localStorage.getItem('jv_uni_v1') ?? '{}')[id], id);
const text = (page: Page, selector = '#p-uni') => page.locator(selector).first().innerText();
const arrivesAt = async ({ page, call }: OpenedApp, hash: string) => {
  await page.waitForFunction((hash) => location.hash === hash, hash);
  await call('arrived');
};
/** By its index in the record: the page has an order of its own. */
const option = (page: Page, slot: string, index: number) =>
  page.locator(`#q${slot} .opt[onclick*='"${slot}",${index},']`);

const HANDS: Record<
  string,
  { context: Opening['context']; press: (page: Page, name: string | RegExp) => Promise<void> }
> = {
  touch: {
    context: { viewport: SMALL_PHONE, hasTouch: true, isMobile: true },
    press: (page, name) => page.getByRole('button', { name }).tap(),
  },
  mouse: {
    context: { viewport: DESKTOP },
    press: (page, name) => page.getByRole('button', { name }).click(),
  },
  keyboard: {
    context: { viewport: DESKTOP },
    press: async (page, name) => {
      const wanted = page.getByRole('button', { name });
      for (let i = 0; i < 40; i++) {
        await page.keyboard.press('Tab');
        if (await wanted.evaluate((button) => button === document.activeElement)) break;
      }
      await page.keyboard.press('Enter');
    },
  },
};

test.each(Object.entries(HANDS))(
  'a lecture is worked from end to end by %s',
  async (_, { context, press }) => {
    const app = await openApp({ ...LECTURE, context });
    const { page } = app;
    await press(page, /\. 不是 0/);
    await press(page, '进入直观');
    await press(page, '看正式定义');
    await press(page, /\. 不一定/);
    await press(page, '看例子与反例');
    await press(page, /\. N=500/);
    await press(page, '进入追问与小测');
    await page.reload();
    await press(page, /\. 对任意.*存在 N/);
    await press(page, /\. 10000$/);
    await press(page, /\. 存在.*不管 N/);
    expect(await page.getByRole('button', { name: /完成这一节/ }).count()).toBe(0);
    await press(page, /\. 0\.001$/);
    await press(page, /完成这一节/);
    const done = { step: 0, max: 4, done: true, mastery: 3, wrong: ['唯一性'], ans: { ...RIGHT, 43: 2 } };
    expect(await stored(page)).toMatchObject(done);

    await page.reload();
    expect(await text(page, '.result')).toMatch(/3 \/ 4[\s\S]*掌握度 3 \/ 5\s*·\s*错点标签：唯一性/);
    // Elsewhere the card ends without the way to the agent, and with nothing in its place.
    await app.call('setStage', '高中');
    await app.call('renderUni', 'u-seq');
    expect(await text(page, '.result')).toMatch(/错点标签：唯一性\s*回章节\s*再做一遍$/);
    expect(app.errors).toEqual([]);
  },
);

test('the second tap of a hasty finger meets nothing that the first has put there', async () => {
  const { page } = await openApp({ ...LECTURE, storage: { jv_uni_tier: 'l2' } });
  await page.evaluate(() => uniJump(2));
  const fold = page.locator('.thm-h').first();
  const before = await fold.getAttribute('aria-expanded');
  await fold.dblclick();
  expect(await fold.getAttribute('aria-expanded')).not.toBe(before);
  await page.evaluate((right) => {
    uniJump(4);
    for (const [slot, pick] of Object.entries(right)) uniPick(slot, pick);
  }, RIGHT);
  await page.getByRole('button', { name: /完成这一节/ }).dblclick();
  expect((await stored(page)).ans).toMatchObject(RIGHT);
  await page.getByRole('button', { name: '再做一遍' }).click();
  expect(await text(page, '.result')).not.toContain('/ 4');
});

test('a finished lecture names what is still missed, as often as it was', async () => {
  const record = {
    done: true,
    max: 4,
    mastery: 3,
    wrong: ['唯一性', '唯一性', '甲'],
    ans: { ...RIGHT, 43: 2 },
  };
  const { page, call, go } = await openApp({ ...LECTURE, storage: { jv_uni_v1: { 'u-seq': record } } });
  await call('uniJump', 4);
  expect(await text(page, '.result')).toContain('错点标签：唯一性、唯一性、甲');
  await call('uniAgain');
  for (const [slot, pick] of Object.entries(RIGHT)) await call('uniPick', slot, pick);
  expect(await stored(page)).toMatchObject({ mastery: 5, wrong: ['甲'] });
  await call('uniPick', '43', 2);
  expect(await stored(page)).toMatchObject({ mastery: 5, wrong: ['甲', '唯一性'] });
  await go('#/agent');
  expect(await text(page, '#p-agent')).toMatch(/2\s*错点标签/);
});

test('who clears the records starts every lecture again at its first step', async () => {
  const app = await openApp(LECTURE);
  const { page } = app;
  await app.call('uniJump', 4);
  await app.go('#/uni/u-cont');
  await app.call('uniJump', 3);
  await app.go('#/me');
  page.on('dialog', (dialog) => dialog.accept());
  await page.getByRole('button', { name: '清空学习记录' }).click();
  await page.getByText('本机学习记录已清空').waitFor();
  for (const id of ['u-cont', 'u-seq']) {
    await app.go(`#/uni/${id}`);
    expect(await page.locator('.steps .on').innerText()).toBe('诊断');
  }
});

describe('what others write meanwhile', () => {
  const entry = (more: object) => ({
    step: 0,
    max: 4,
    ans: { 0: 0, 3: 1 },
    done: true,
    wrong: ['甲'],
    mastery: 5,
    ...more,
  });
  test.each([
    ['cleared records stay cleared', null, { max: 0, ans: { 2: 1 }, done: false, wrong: [], mastery: 0 }],
    [
      'a finished record from another device stays finished, with what was put right there',
      entry({}),
      entry({ ans: { 0: 0, 2: 1, 3: 1 } }),
    ],
    [
      'new tags survive the next answer',
      entry({ wrong: ['甲', '乙'], mastery: 4 }),
      { wrong: ['甲', '乙'], mastery: 4 },
    ],
  ])('%s', async (_, change, expected) => {
    const { page } = await openApp(LECTURE);
    await option(page, '0', 1).click();
    await page.evaluate((record) => {
      if (record) localStorage.setItem('jv_uni_v1', JSON.stringify({ 'u-seq': record }));
      else localStorage.removeItem('jv_uni_v1');
      uniPick('2', 1, 2);
    }, change);
    expect(await stored(page)).toMatchObject(expected);
    const shown = await page.locator('#q0 .opt[aria-pressed=true]').count();
    expect(shown).toBe(change ? 1 : 0);
  });
});

test('what a record holds is text, wherever it comes from', async () => {
  const evil = '<img src=x onerror="globalThis.ran=1">';
  const record = { done: true, mastery: evil, wrong: [evil] };
  const app = await openApp({ ...LECTURE, storage: { jv_uni_v1: { 'u-seq': record } } });
  await app.call('uniJump', 4);
  expect(await text(app.page, '.result')).toContain(evil);
  for (const hash of ['#/chapter', '#/agent', '#/graph', '#/net/u-seq']) {
    await app.go(hash);
    await app.page.locator('.page.on, [role=dialog]', { hasText: '掌握度 0/5' }).first().waitFor();
  }
  expect(await app.page.evaluate(() => (globalThis as { ran?: number }).ran)).toBeUndefined();
  expect(app.errors).toEqual([]);
});

test('the ladder leads step by step to the answer, and clears the pick for another try', async () => {
  const { page } = await openApp({ ...LECTURE, context: { viewport: SMALL_PHONE } });
  await page.evaluate(() => uniJump(4));
  await option(page, '40', 0).click();
  expect(await text(page, '#q40 .remark')).toContain('先别急着看答案');
  const shown = () => page.locator('#q40 .right').count();
  expect(await shown()).toBe(0);
  await page.getByText('我卡住了').click();
  const tags = () => page.locator('.rung small').allInnerTexts();
  expect(await tags()).toEqual(['梯子 1 · 把问题缩小']);
  await page.getByText('还不够 · 再来一层').click();
  await page.getByText('还不够 · 再来一层').click();
  expect((await tags()).slice(1)).toEqual(['梯子 2 · 再退一步', '梯子 3 · 换个比喻']);
  await page.getByText('还不够 · 看完整讲解').click();
  expect((await tags()).at(-1)).toBe('完整讲解 · 这是答案，不是梯子');
  expect(await shown()).toBe(1);
  await page.getByText('我懂了，再试一次').click();
  expect((await stored(page)).ans).toEqual({});
  expect(await page.locator('.ladder, .go-on, .lad-head').count()).toBe(0);
  expect(await page.evaluate(() => document.activeElement!.className)).toBe('stem');
  // The ladder was longer than the screen.
  expect((await page.locator('#q40 .stem').boundingBox())!.y).toBeGreaterThanOrEqual(0);
});

test('the highest level holds the answer back until the second miss', async () => {
  const { page } = await openApp(LECTURE);
  await page.evaluate(() => {
    uniPick('40', 0, 1);
    setUniLv(3);
    uniJump(4);
  });
  // The miss of another level counts as the first one.
  expect(await text(page, '#q40 .remark')).toContain('挑战档先不给答案');
  expect(await page.locator('#q40 .right').count()).toBe(0);
  await page.getByText('我卡住了').click();
  while (await page.getByText('再来一层').count()) await page.getByText('再来一层').click();
  expect(await page.getByText('看完整讲解').count()).toBe(0);
  await option(page, '40', 2).click();
  const letter = (await text(page, '#q40 .right b')).charAt(0);
  expect(await text(page, '#q40 .remark')).toMatch(new RegExp(`^正确答案：${letter}。`));
  await page.reload();
  await page.evaluate(() => uniJump(4));
  // A page that was dropped gives no third try.
  expect(await page.locator('#q40 .right').count()).toBe(1);
});

test.each([
  [3, [1, 1, 1], 5, []],
  [3, [1, 1, 0], 3, ['c']],
  [3, [0, 0], 1, ['a', 'b', 'c']],
  [1, [0, 1], 3, ['a']],
  [0, [], 5, []],
])('%i quiz questions answered %j give mastery %i', async (count, picks, mastery, wrong) => {
  const app = await openApp(BOOK);
  await app.page.evaluate((count) => {
    const lecture = structuredClone(UNI_TUTOR['u-seq'] as FullLecture);
    const question = (tag: string): LectureQuestion => ({
      q: tag,
      opts: ['否', '是', '不知道'],
      ans: 1,
      why: '',
      tag,
    });
    lecture.quiz = ['a', 'b', 'c'].slice(0, count === 1 ? 3 : count).map(question);
    UNI_TUTOR['u-grip'] = lecture;
  }, count);
  await app.go('#/uni/u-grip');
  await app.page.evaluate(
    ({ count, picks }) => {
      if (count === 1) setUniLv(1);
      uniJump(4);
      picks.forEach((pick, i) => {
        uniPick(`4${i}`, pick, 1);
      });
      uniFinish();
    },
    { count, picks },
  );
  expect(await stored(app.page, 'u-grip')).toMatchObject({ mastery, wrong, done: true });
});

test('an answer leaves the pressed row where it is, folds what was unfolded, keeps the open source', async () => {
  const { page } = await openApp({ ...LECTURE, storage: { jv_uni_tier: 'l2' } });
  await page.evaluate(() => uniJump(2));
  await page.locator('.orig-bar').click();
  await page.locator('.thm-h').nth(2).click();
  await page.getByText('想看推导').click();
  const row = option(page, '2', 0);
  await row.scrollIntoViewIfNeeded();
  const before = (await row.boundingBox())!.y;
  await row.evaluate((button: HTMLElement) => button.click());
  expect(Math.abs((await row.boundingBox())!.y - before)).toBeLessThan(NOTICED);
  expect(await page.locator('details[open]').count()).toBe(0);
  expect(await page.locator('.ob .otxt').count()).toBe(3);
  expect(await page.locator('.thm-i .otxt.end').innerText()).toBe('证毕');
  await page.evaluate(() => {
    setTier('l1');
    setTier('l2');
  });
  expect(await page.locator('.thm-i .orig').count()).toBe(1);
  await page.locator('.orig-foot').click();
  expect((await page.locator('.orig-bar').boundingBox())!.y).toBeGreaterThanOrEqual(0);
});

test('a redraw from outside leaves the slider under the finger', async () => {
  const { page } = await openApp(LECTURE);
  await page.evaluate(() => uniJump(1));
  const slider = page.locator('#p-uni input');
  await slider.fill('5');
  await page.evaluate(() => route());
  expect(await text(page, '#muVal')).toBe('0.001');
  // Who hears the page is told what else the step has changed.
  expect(await slider.getAttribute('aria-valuetext')).toMatch(/^0\.001，.*\d/);
});

test('a quick card shows its model, its key points and its sources', async () => {
  const app = await openApp(BOOK);
  const { page } = app;
  const card: QuickCard = {
    quick: 1,
    trick: { name: '各取一半', when: '两段误差相加' },
    one: '极限只有一个。',
    visual: { type: 'seq', title: '一扇门', text: '拖一拖' },
    keys: ['甲', '乙', '丙'],
    pit: '坑在这里',
    hook: '“一条尾巴”',
    also: '定理 2.2.2',
    src: { keys: ['例:1.2.3', '例:1.2.6', '例:99.9.9'] },
  };
  await page.evaluate((card) => {
    UNI_TUTOR['q-uniq'] = card;
  }, card);
  await app.go('#/uni/q-uniq');
  expect(await page.locator('.steps').count()).toBe(0);
  expect(await text(page)).toContain('速览卡（一屏看完）');
  expect(await text(page, '.reuse')).toMatch(/^同一张图还用在：[^·]+( · [^·]+){0,2}$/);
  expect(await text(page, '.qfold')).toMatch(/· 多出处 关键 3 点 · 坑 · 顺口话\s*展开/);

  await page.locator('#p-uni input').fill('5');
  expect(await text(page, '#muVal')).toBe('0.001');
  await page.locator('.qfold').click();
  expect(await text(page, '#muVal')).toBe('0.1');
  expect(await text(page)).toContain('这一招还用在：定理 2.2.2');

  expect(await page.locator('#p-uni .card .chip').allInnerTexts()).toEqual([
    '例 1.2.3',
    '例 1.2.6',
    '定理 2.2.1',
  ]);
  await page.getByText('看教材原文（').click();
  await page.locator('.orig-head:focus').waitFor();
  expect(await page.locator('.ob .otxt').count()).toBeGreaterThan(0);
  await page.getByRole('button', { name: '例 1.2.3' }).click();
  expect(await page.locator('.ob').count()).toBe(0);
  expect(app.errors).toEqual([]);
});

test('a portal leads to another stage, and back to the stage and book that were left', async () => {
  const app = await openApp({ ...BOOK, stage: '高中', book: undefined });
  const { page } = app;
  await page.evaluate(() => {
    const lecture = structuredClone(UNI_TUTOR['u-seq'] as FullLecture);
    UNI_TUTOR.wj11 = {
      ...lecture,
      gate: [
        { b: 'ana', id: 'u-seq' },
        { b: 'ana', id: 'nowhere' },
      ],
    };
  });
  await app.go('#/uni/wj11');
  await page.evaluate(() => uniJump(2));
  expect(await page.locator('.gate-box .row').count()).toBe(1);
  await page.locator('.gate-box .row').dblclick();
  await arrivesAt(app, '#/uni/u-seq');
  expect(await place(app)).toEqual(['大学', 'ana']);
  // Another portal from there, and each step back takes back its own.
  await app.call('gateGo', 'alg1', 'd1-odd');
  await arrivesAt(app, '#/uni/d1-odd');
  await page.getByRole('button', { name: '← 回大学' }).click();
  await arrivesAt(app, '#/uni/u-seq');
  expect(await place(app)).toEqual(['大学', 'ana']);
  await page.getByRole('button', { name: '← 回高中' }).click();
  await arrivesAt(app, '#/uni/wj11');
  expect(await place(app)).toEqual(['高中', 'wj']);
});

test('each way back undoes one step, and the browser has gone the same way', async () => {
  const app = await openApp(BOOK);
  const { page } = app;
  const at = (hash: string) => arrivesAt(app, hash);
  await app.go('#/chapter');
  await page.evaluate(() => ptOpen('u-seq'));
  await at('#/uni/u-seq');
  await page.getByRole('button', { name: '知识网' }).click();
  await at('#/net/u-seq');
  await app.call('netJumpCh', 13);
  const place = () => page.locator('#netG').getAttribute('transform');
  const left = await place();
  await app.call('netEnter', 'u-seq');
  await page.getByRole('button', { name: '← 知识网' }).click();
  await at('#/net/u-seq');
  await expect.poll(place).toBe(left);
  await app.back();
  await page.getByRole('button', { name: '← 知识点列表' }).click();
  await at('#/chapter');
  await page.goBack();
  await at('#/home');
});

test('a finished senior lecture leads back to its place in its own book, and nowhere that only universities have', async () => {
  const app = await openApp({ stage: '高中', book: 'wj', hash: '#/uni/d1-odd' });
  const { page } = app;
  await page.evaluate(() => {
    uniJump(4);
    uniFinish();
  });
  expect(await page.getByRole('button', { name: /草稿|智能体/ }).count()).toBe(0);
  await page.getByRole('button', { name: '回章节' }).click();
  await expect.poll(() => app.shown()).toBe('chapter');
  expect(await place(app)).toEqual(['高中', 'alg1']);
  const row = page.locator('#ptsRows .pt', { hasText: '函数的奇偶性' });
  await expect.poll(() => row.evaluate((button) => button === document.activeElement)).toBe(true);
  expect((await row.boundingBox())!.y).toBeGreaterThan(0);
});

test('a result in the conclusion box leads to the example that uses it', async () => {
  const app = await openApp({ ...LECTURE, hash: '#/chapter' });
  await app.page.getByRole('button', { name: '结论箱' }).click();
  await app.page.getByRole('button', { name: '先放大，再解 n' }).click();
  await app.page.waitForFunction(() => location.hash === '#/uni/u-seq');
  expect(await app.page.locator('.steps .on').innerText()).toBe('例子');
  expect((await stored(app.page)).max).toBe(3);
});

test('levels share their answers, and a later run can only raise the mastery', async () => {
  const app = await openApp({ ...LECTURE, storage: { jv_uni_lv: '1' } });
  const { page } = app;
  const run = (picks: Record<string, number>) =>
    page.evaluate((picks) => {
      for (const [slot, pick] of Object.entries(picks)) uniPick(slot, pick);
    }, picks);
  const { 40: first, 41: second, 42: third, 43: fourth } = RIGHT;
  await page.evaluate(() => uniJump(4));
  await run({ 0: 1, 40: first, 41: second });
  await page.evaluate(() => setUniLv(2));
  await run({ 42: third, 43: fourth + 1 });
  await page.evaluate(() => uniFinish());
  expect(await stored(page)).toMatchObject({ mastery: 3, ans: { 40: first, 41: second } });
  await page.getByText('再做一遍').click();
  expect((await stored(page)).ans).toEqual({});
  await run({ 40: first });
  // A second round that a phone has dropped goes on where it was.
  await page.reload();
  expect(await page.locator('.steps .on').innerText()).toBe('追问');
  await run({ 41: second, 42: third, 43: fourth });
  expect(await stored(page)).toMatchObject({ mastery: 5 });
  await run({ 40: first + 1, 41: second + 1 });
  expect(await stored(page)).toMatchObject({ mastery: 5 });
});

test('back from a lecture that another one led to, the first still leads to its list', async () => {
  const app = await openApp({ ...LECTURE, hash: '#/chapter' });
  const { page } = app;
  const origin = () => text(page, '.page.on header');
  await page.evaluate(() => ptOpen('u-seq'));
  await expect.poll(origin).toContain('← 知识点列表');
  for (const back of [() => app.back(), () => page.goBack(), () => app.call('uniBack')]) {
    await app.call('reuseOpen', 'u-grip');
    await expect.poll(origin).toContain('← 共用模型');
    await back();
    await expect.poll(origin).toContain('← 知识点列表');
  }
  await app.call('uniBack');
  await expect.poll(() => app.shown()).toBe('chapter');
});

test('a junior section is read, quizzed, or goes on in senior high', async () => {
  const ai = { 'qj:ai:v1': { key: 'sk-1', base: 'http://127.0.0.1:9' } };
  const app = await openApp({ stage: '大学', hash: '#/uni/ds6-7', storage: ai });
  const { page } = app;
  expect(await text(page, '.kp-sub')).toMatch(/ · 第 6\.7 节 · 甲种本 约 p\d+$/);
  await page.getByText('用这一节出题').click();
  await expect.poll(() => app.shown()).toBe('quiz');
  expect(await page.evaluate(() => QZS.ids)).toEqual(['ds6-7']);
  await app.go('#/uni/c4-13');
  await page.getByText('去高中看完整精讲').click();
  await expect.poll(() => place(app)).toEqual(['高中', 'alg1']);
  await page.getByText('← 初中甲种本').click();
  await expect.poll(() => page.evaluate(() => location.hash)).toBe('#/uni/c4-13');
});

test('a missing point leads to the chapter page, one without a lecture says so and leads back', async () => {
  const app = await openApp(LECTURE);
  for (const id of ['nothing', 'constructor']) {
    await app.go(`#/uni/${id}`);
    expect(await app.shown()).toBe('chapter');
  }
  await app.page.evaluate(() => ptOpen('a-gcd'));
  await app.page.getByText('这一节的讲解还没写好').waitFor();
  await app.page.getByRole('button', { name: '← 知识点列表' }).click();
  await expect.poll(() => app.shown()).toBe('chapter');
});

/** Other scripts find these by their names: the tours, the theorem finder, the model overlay. */
test('the marks that other areas look for are there', async () => {
  const { page } = await openApp({ ...BOOK, hash: LECTURE.hash!, storage: { jv_uni_tier: 'l2' } });
  const missing = await page.evaluate(() => {
    const wanted: [number, string][] = [
      [0, '.steps'],
      [0, '.qfold'],
      [1, '.card #muVal'],
      [1, '#muFig'],
      [1, '#muOut'],
      [2, '.card .tiers'],
      [2, '.gate-box'],
      [2, '.orig-bar'],
      [2, '.thm-i > .thm-h'],
      [3, '.card > details'],
      [4, '.lvrow > .lvbtn.on'],
    ];
    return wanted.filter(([step, mark]) => {
      uniJump(step);
      return !document.querySelector(`#p-uni ${mark}`);
    });
  });
  expect(missing).toEqual([]);
});

test('every step is open to everyone', async () => {
  const { page, call } = await openApp({ ...LECTURE, storage: { jv_uni_tier: 'l2' } });
  const faults: string[] = [];
  for (const [step, slot] of ['0', '', '2', '3', '40'].entries()) {
    await call('uniJump', step);
    if (slot) await call('uniPick', slot, 0, 1);
    faults.push(...(await barriers(page)).map((fault) => `${step} ${fault}`));
  }
  expect(faults).toEqual([]);
});

test('an index and an exponent begin together, in centred text too', async () => {
  const { page } = await openApp();
  const starts = await page.evaluate(
    (formula) => {
      const box = document.querySelector('.page.on')!;
      box.innerHTML = `<p style="text-align: center">${formula}</p>`;
      return [...box.querySelectorAll('.pile > *')].map((row) => {
        const letters = document.createRange();
        letters.selectNodeContents(row);
        return letters.getBoundingClientRect().left;
      });
    },
    setFormula('x_6^{2-k}', false),
  );
  expect(starts.length).toBe(2);
  expect(Math.abs(starts[0]! - starts[1]!)).toBeLessThan(NOTICED);
});

test('no formula of any lecture is cut off on a narrow phone', async () => {
  const app = await openApp({ ...LECTURE, context: { viewport: SMALL_PHONE } });
  const cut = await app.page.evaluate(async (noticed) => {
    await document.fonts.ready;
    const found: string[] = [];
    const look = (where: string) => {
      for (const piece of document.querySelectorAll('#p-uni .fx .katex-base, #p-uni .run .katex')) {
        let box = piece.parentElement!;
        while (getComputedStyle(box).display.startsWith('inline')) box = box.parentElement!;
        if (piece.getBoundingClientRect().right > box.getBoundingClientRect().right + noticed)
          found.push(`${where}: ${piece.textContent}`);
      }
      for (const formula of document.querySelectorAll('#p-uni .katex-display'))
        if (formula.scrollWidth > formula.clientWidth + noticed)
          found.push(`${where}: ${formula.textContent}`);
      if (document.documentElement.scrollWidth >= innerWidth + noticed)
        found.push(`${where} scrolls sideways`);
    };
    for (const [id, record] of Object.entries(UNI_TUTOR)) {
      if (record.cz) continue;
      renderUni(id);
      if (record.quick) {
        look(id);
        continue;
      }
      srcToggle(id);
      for (const number of [1, 2, 3, 4, 5]) thmToggle(`${id}|2.2.${number}`);
      for (const step of [0, 1, 3, 4]) {
        uniJump(step);
        look(`${id} step ${step}`);
      }
      uniJump(2);
      for (const tier of ['l1', 'l2', 'l3']) {
        setTier(tier);
        look(`${id} ${tier}`);
      }
    }
    return found;
  }, NOTICED);
  expect(cut).toEqual([]);
});
