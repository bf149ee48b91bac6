import type { Page } from 'playwright-core';
import { afterAll, beforeEach, expect, test } from 'vitest';
import { NOTICED } from '../tools/notice';
import { addAccount, emptyState, startStandin } from '../tools/standin';
import { design } from '../tools/standin/design';
import { barriers } from './helpers/access';
import { openApp } from './helpers/app';

const standin = await startStandin();
const { state } = standin;
afterAll(() => standin.close());

const user = { id: 'jv-AAAA-2222', nick: '林老师', role: 'user' as const, token: 'token' };
beforeEach(() => {
  standin.heal();
  Object.assign(state, emptyState());
  addAccount(state, { ...user, tokens: [user.token], balance: 50 });
  state.ai.otherwise = { design: { content: JSON.stringify(design) } };
});

const open = (stage: '初中' | '高中' | '大学') =>
  openApp({ session: user, stage, hash: '#/list/design', settings: { AUTH_BASE: standin.url } });
const card = (page: Page) => page.locator('#dgCard');
const press = (page: Page, name: string | RegExp) => card(page).getByRole('button', { name }).click();
const asked = () => state.requests.filter(({ path }) => path === '/api/ai/chat');

test('a lesson is designed for a chapter, kept, opened again and deleted', async () => {
  const { page, errors } = await open('初中');
  await page.getByRole('button', { name: /AI 生成教学设计/ }).click();
  await page.getByLabel('课型模型').selectOption({ label: '5E 教学法 · 探究式 · 45 分钟' });
  await page.getByLabel('教材').selectOption({ index: 1 });
  await page.getByLabel('章', { exact: true }).selectOption({ index: 2 });
  expect(await page.getByLabel('章', { exact: true }).inputValue()).not.toBe('');
  await page.getByLabel('小节').selectOption({ index: 1 });
  expect(await barriers(page)).toEqual([]);
  const section = await page
    .getByLabel('小节')
    .evaluate((select: HTMLSelectElement) => select.selectedOptions[0]!.text);

  await press(page, '✦ 生成教学设计');
  await card(page).getByText('教学目标').waitFor();
  expect(await barriers(page)).toEqual([]);
  expect(await card(page).innerText()).toContain(section);
  const { messages } = asked()[0]!.body as { messages: { content: string }[] };
  const sent = messages[1]!.content;
  expect(sent).toMatch(
    /^【课型模型】5E 教学法（探究式 · 45 分钟）\n[\s\S]*· 环节结构：引入 · 5 分钟：[\s\S]*范围里的知识点：\n- /,
  );
  expect(sent).toContain('"board":"板书设计，用 \\n 分行"');

  // On paper it stands to its end, and alone.
  await page.emulateMedia({ media: 'print' });
  const hidden = await card(page).evaluate((lesson) => lesson.scrollHeight - lesson.clientHeight);
  expect(hidden).toBeLessThan(NOTICED);
  expect(await page.locator('main').isVisible()).toBe(false);
  await page.emulateMedia({ media: 'screen' });

  await press(page, '☆ 收藏');
  await press(page, '关闭');
  await page.getByRole('button', { name: /我的教学设计/ }).click();
  await page.locator('#dgLibCard .row .main').click();
  await press(page, '★ 已收藏');
  await press(page, '☆ 收藏');
  await press(page, '关闭');
  await page.getByRole('button', { name: /^删除/ }).click();
  expect(await page.locator('#dgLibCard').innerText()).toContain('还没有收藏');
  // Deleted by a slip of the finger, it is not lost.
  await page.getByRole('button', { name: /AI 生成教学设计/ }).click();
  await press(page, '接着看');
  expect(await card(page).innerText()).toContain(section);
  expect(errors).toEqual([]);
});

test('a lesson that was paid for is not lost to a failure, a closed dialog or a full device', async () => {
  const { page, call, back, shown } = await open('高中');
  await call('openDesignGen', 'vary');
  await press(page, '✦ 生成教学设计');
  await card(page).getByText('教学目标').waitFor();

  await page.evaluate(() => {
    const write = Storage.prototype.setItem;
    Storage.prototype.setItem = () => {};
    setTimeout(() => {
      Storage.prototype.setItem = write;
    }, 1000);
  });
  await press(page, '☆ 收藏');
  expect(await card(page).innerText()).toContain('☆ 收藏');

  standin.fail({ path: '/api/ai/chat', status: 503, text: '{"error":{"message":"太忙了"}}', times: 1 });
  await press(page, '重新生成');
  await card(page).getByText('HTTP 503 · 太忙了').waitFor();
  expect(await card(page).innerText()).toContain(design.summary);

  // Closed and opened again for another type, the dialog waits for what is being written.
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path: '/api/ai/chat', until, times: 1 });
  await press(page, '换个范围');
  await press(page, '✦ 生成教学设计');
  // The pressed button is gone, and the keys are still the dialog's.
  await page.keyboard.press('Escape');
  expect(await card(page).count()).toBe(0);
  await call('openDesignGen', 'chain');
  expect(await card(page).innerText()).toContain('正在按「变式训练」生成');
  // The back key closes the dialog, not the page below; the lesson comes all the same.
  await back();
  expect([await card(page).count(), await shown()]).toEqual([0, 'list']);
  await call('openDesignGen', 'chain');
  release();
  await card(page).getByText('教学目标').waitFor();
  expect(await card(page).innerText()).toContain('变式训练 · ');

  await press(page, '关闭');
  await page.getByText('还没收藏，要用时在「AI 生成教学设计」里点「接着看」').waitFor();
  await call('openDesignGen');
  await press(page, '接着看');
  expect(await card(page).innerText()).toContain('变式训练 · ');
  expect(asked()).toHaveLength(3);
});

test('a dropped page comes back with the lesson that was being read, and keeps the one before it', async () => {
  const { page, call } = await open('高中');
  const lesson = (summary: string) => ({ design: { content: JSON.stringify({ ...design, summary }) } });
  await call('openDesignGen');
  for (const summary of ['第一份', '第二份']) {
    state.ai.otherwise = lesson(summary);
    await press(page, /生成/);
    await card(page).getByText(summary).waitFor();
    if (summary === '第一份') await press(page, '换个范围');
  }
  await page.reload();
  await card(page).getByText('第二份').waitFor();
  await press(page, '☆ 收藏');
  await press(page, '换个范围');
  await press(page, '接着看');
  await card(page).getByText('第一份').waitFor();
  await press(page, '换个范围');
  await press(page, '接着看');
  expect(await card(page).innerText()).toContain('第一份');
});

test('a lesson taken up again is written anew for its own chapter, and both versions can be compared', async () => {
  const { page, call } = await open('高中');
  const write = async (summary: string) => {
    state.ai.otherwise = { design: { content: JSON.stringify({ ...design, summary }) } };
    await press(page, /生成/);
    await card(page).getByText(summary).waitFor();
  };
  await call('openDesignGen');
  await page.getByLabel('章', { exact: true }).selectOption({ index: 3 });
  await write('第一版');
  await press(page, '关闭');
  await call('openDesignGen');
  await press(page, '接着看');
  await write('第二版');
  const [first, second] = asked().map(({ body }) => (body as { messages: unknown[] }).messages[1]);
  expect(second).toEqual(first);

  for (const version of ['第二版', '第一版']) {
    await press(page, '换个范围');
    await press(page, '接着看');
    expect(await card(page).innerText()).toContain(version);
  }
});

test.each([
  ['大学', '数学分析 · 讲义', '第 1 章 集合与映射', '§1.1 集合'],
  ['高中', '代数 · 甲种本二', '第 5 章 复数', '复数'],
] as const)('the chapters of a book at stage %s', async (stage, book, chapter, section) => {
  const { page, call } = await open(stage);
  await call('openDesignGen');
  const texts = (label: string) =>
    page
      .getByLabel(label, { exact: true })
      .evaluate((select: HTMLSelectElement) => [...select.options].map(({ text }) => text));
  const index = (await texts('教材')).findIndex((name) => name.startsWith(book));
  await page.getByLabel('教材').selectOption({ index });
  expect(await texts('章')).toContain(chapter);
  await page.getByLabel('章', { exact: true }).selectOption({ label: chapter });
  expect((await texts('小节')).join()).toContain(section);
});

test('the dialog opens at the book of the class that the teacher has turned to', async () => {
  const { page, call } = await openApp({ stage: '高中', book: 'alg2', hash: '#/teach' });
  const book = async () => {
    await call('openDesignGen');
    const [name] = await page.getByLabel('教材').locator('option:checked').allTextContents();
    return name;
  };
  // The chapters of a book come with it.
  await expect.poll(book).toMatch(/^代数 · 甲种本二/);
  await press(page, '大学');
  await press(page, '关闭');
  await expect.poll(book).toMatch(/^数学分析/);
  await press(page, '关闭');
  await call('teachStage', '初中');
  await expect.poll(book).toMatch(/^初中/);
});

test('the chapters of a junior book come when their book has come', async () => {
  const { page, context, call } = await openApp({
    session: user,
    stage: '高中',
    hash: '#/list/design',
    packs: [],
  });
  await context.route('**/books/czds/*', (route) => route.abort());
  await page.reload();
  await call('openDesignGen');
  await press(page, '初中');
  await card(page).getByText('正在读取章节').waitFor();
  await call('dgGenerate');
  // A tap while the book is still on its way is no second try: a teacher waits for the message too.
  await page.getByText('内容没有读到').waitFor();
  await context.unrouteAll({ behavior: 'wait' });
  await press(page, '初中');
  const chapters = page.getByLabel('章', { exact: true }).locator('option');
  await expect.poll(() => chapters.count()).toBeGreaterThan(10);
});

test('a lesson that is finished while a colleague is signed in waits for whoever asked for it', async () => {
  addAccount(state, { id: 'jv-BBBB-3333', balance: 50, perms: { quiz: true } });
  const { page, call } = await open('初中');
  await call('openDesignGen');
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path: '/api/ai/chat', until, times: 1 });
  await press(page, '✦ 生成教学设计');
  await expect.poll(() => asked().length).toBe(1);
  await press(page, '关闭');
  const turnTo = async (id: string) => {
    await call('authOut');
    await call('authLogin', id, 'abc123');
    await expect.poll(() => page.evaluate(() => localStorage.getItem('jv_sync_who'))).toBe(id);
  };
  page.on('dialog', (dialog) => dialog.accept());
  await turnTo('jv-BBBB-3333');
  release();
  await call('openDesignGen');
  expect(await card(page).innerText()).not.toMatch(/上一份|教学目标/);
  await press(page, '关闭');
  await turnTo(user.id);
  // Her records come first.
  await page.getByText('教学设计写好了').waitFor();
  await call('openDesignGen');
  await press(page, '接着看');
  await card(page).getByText('教学目标').waitFor();
});

test('a lesson that was lost with its page can be asked for again as it was', async () => {
  const { page, call } = await open('高中');
  await call('openDesignGen');
  const chapter = page.getByLabel('章', { exact: true });
  await page.getByLabel('课型模型').selectOption({ index: 1 });
  await chapter.selectOption({ index: 3 });
  const chosen = await chapter.inputValue();
  standin.fail({ path: '/api/ai/chat', until: new Promise(() => {}), times: 1 });
  await press(page, '✦ 生成教学设计');
  await expect.poll(() => asked().length).toBe(1);
  await page.reload();
  await card(page).getByText('没有收到').waitFor();
  expect([await page.getByLabel('课型模型').inputValue(), await chapter.inputValue()]).toEqual([
    'dingli',
    chosen,
  ]);
});
