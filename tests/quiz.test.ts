import type { Page } from 'playwright-core';
import { afterAll, beforeEach, expect, test } from 'vitest';
import { addAccount, emptyState, startStandin } from '../tools/standin';
import { questionBank } from '../tools/standin/question-bank';
import { questionsFor } from '../tools/standin/questions';
import { barriers } from './helpers/access';
import { DESKTOP, type OpenedApp, type Opening, openApp, PHONE } from './helpers/app';

const standin = await startStandin();
const { state } = standin;
afterAll(() => standin.close());

/** Each test has an account of its own: the apps of those before it still send their records. */
let user = { id: '', nick: '小雨', role: 'user' as const, token: '' };
let accounts = 0;
const BANK = 'qj:qz:lib:v1';
/** The device has asked whether to share. */
const ASKED = { 'qj:qz:upload-asked:v1': '1' };

beforeEach(() => {
  standin.heal();
  Object.assign(state, emptyState());
  accounts++;
  user = { ...user, id: `jv-AAAA-222${accounts}`, token: `token${accounts}` };
  addAccount(state, { ...user, tokens: [user.token], balance: 50, perms: { quiz: true } });
  state.ai.otherwise = { quiz: { content: questionsFor } };
});

const open = (opening: Opening = {}): Promise<OpenedApp> =>
  openApp({
    session: user,
    stage: '高中',
    book: 'alg1',
    storage: ASKED,
    settings: { AUTH_BASE: standin.url },
    ...opening,
  });

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const text = (page: Page) => page.locator('.page.on').innerText();
/** The last toast, also when it has gone again. */
const told = (page: Page, message: string) =>
  expect.poll(() => page.locator('#qztoast').textContent()).toBe(message);
const stored = (page: Page) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? '[]') as { type: string }[], BANK);

/** What the AI was asked for so far. */
const wishes = () =>
  state.requests
    .filter(({ path }) => path === '/api/ai/chat')
    .map(({ body }) => (body as { messages: { content: string }[] }).messages[1]!.content);

test('a set is asked for, answered and graded, and its theorems lead to their pages', async () => {
  const { page, errors } = await open({ hash: '#/quiz' });
  await press(page, '选知识点');
  await page.locator('.qz-points .chip').first().click();
  // The list is ten screens long, and the button still in reach.
  const below = await page
    .getByRole('button', { name: '生成一套' })
    .evaluate((button) => button.getBoundingClientRect().bottom - innerHeight);
  expect(below).toBeLessThanOrEqual(0);
  await press(page, '生成一套');
  await page.locator('#qzset h2:focus').waitFor();
  expect(await barriers(page)).toEqual([]);
  expect(state.requests.find(({ path }) => path === '/api/ai/chat')?.body).toMatchObject({
    cacheKey: expect.stringMatching(/^qz:[\w-]+#5##single$/),
    messages: [{ role: 'system' }, { content: expect.stringMatching(/^要考的知识点：.+出 5 道单选题/) }],
  });

  await page.locator('.qz-q').first().locator('.opt').nth(2).click();
  await press(page, '交卷看解析');
  // It is told, and shown, at the question that it is about.
  const refusal = page.locator('.qz-q').nth(1).getByRole('alert');
  expect(await refusal.innerText()).toBe('还有题没选，先都选完再交卷');
  await expect
    .poll(() => refusal.evaluate((line) => line.getBoundingClientRect().bottom < innerHeight))
    .toBe(true);
  expect(await text(page)).not.toContain('false');
  for (const [question, option] of [2, 0, 3].entries())
    await page.locator('.qz-q').nth(question).locator('.opt').nth(option).click();
  expect(await text(page)).not.toContain('还有题没选');
  await press(page, '交卷看解析');
  expect(await text(page)).toMatch(/答错了 · 正确选项 B[\s\S]*这卷对 2 \/ 3 题/);
  expect(await barriers(page)).toEqual([]);

  await press(page, '重做这套');
  expect(await page.locator('#p-quiz .opt.picked, #p-quiz .opt.right').count()).toBe(0);

  // The same wish again costs nothing.
  await press(page, '生成一套');
  await told(page, '从缓存取回（题库里已经有这份了）');
  expect(wishes()).toHaveLength(1);
  // With a conclusion of the same point it is another one.
  await page.locator('.qz-pair:has([aria-pressed=true]) [aria-expanded]').click();
  await page.locator('.qz-lines .opt').first().click();
  await press(page, '生成一套');
  await expect.poll(wishes).toHaveLength(2);
  expect(wishes()[1]).toContain('还要一起考');

  await press(page, /^填空/);
  await press(page, '生成一套');
  await page.locator('#qzin-0').fill('5');
  await page.locator('#qzin-1').fill(' ');
  await press(page, '交卷看解析');
  expect(await text(page)).toContain('还有空没填，先都填完再交卷');
  await page.locator('#qzin-1').fill('9π');
  expect(await text(page)).not.toContain('还有空没填');
  await press(page, '交卷看解析');
  expect(await text(page)).toMatch(/还有 2 题没判(?![\s\S]*这卷对)/);
  await page.getByRole('button', { name: '算我对' }).first().click();
  await page.getByRole('button', { name: '算我错' }).last().click();
  expect(await text(page)).toContain('这卷对 1 / 2 题');
  expect(errors).toEqual([]);
  // 韦达定理 belongs to another page at senior high than at junior high.
  await press(page, '韦达定理');
  await page.getByRole('dialog', { name: /多项式/ }).waitFor();
});

/** Asks for a set, which the server keeps to itself until it is told to send it. */
async function holdSet(page: Page): Promise<() => void> {
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path: '/api/ai/chat', until, times: 1 });
  await press(page, '生成一套');
  await page.getByText('正在出题').waitFor();
  return release;
}

test('a set that was paid for is kept, whatever the learner does while it is written', async () => {
  // Whether to share it was asked before: a slow machine would be asked in the middle of this.
  const storage = { [BANK]: questionBank(2), 'qj:qz:upload-asked:v1': '1' };
  const { page, go, call } = await open({ hash: '#/quiz', storage });
  const askAndHold = () => holdSet(page);
  await press(page, '导数大题');

  const afterOtherType = await askAndHold();
  await press(page, '单选');
  afterOtherType();
  // It comes back with the type that it was asked for.
  await page.getByText('这套题 · 1 题 · 导数大题').waitFor();
  expect(await stored(page)).toMatchObject([{ type: 'deriv' }, {}, {}]);

  await press(page, '数列大题');
  const afterOtherStage = await askAndHold();
  await call('setStage', '初中');
  await go('#/home');
  await go('#/quiz');
  afterOtherStage();
  await told(page, '新出的一套题在「我的题库」里');
  expect(await page.getByText('这套题').count()).toBe(0);
  expect(await stored(page)).toMatchObject([{ type: 'seq' }, {}, {}, {}]);

  // From the bank it opens at its own stage.
  await go('#/bank');
  await press(page, '打开做一遍');
  await page.getByText('这套题 · 1 题 · 数列大题').waitFor();

  // Where no other one comes, it stays, with what was written.
  await page.getByLabel('第 1 题的过程').fill('公差是 2');
  await press(page, '交卷看解析');
  standin.fail({ path: '/api/ai/chat', status: 500, text: 'busy' });
  await page.getByRole('button', { name: '换一套' }).last().click();
  const reason = page.getByText('HTTP 500');
  await expect.poll(async () => (await reason.boundingBox())?.y).toBeGreaterThan(0);
  expect(await text(page)).toMatch(/公差是 2[\s\S]*参考答案/);
  expect(wishes().at(-1)).toContain('出 1 道');
});

test('a set that comes when somebody else has signed in waits for whoever asked for it', async () => {
  addAccount(state, { id: 'jv-BBBB-3333', balance: 50, perms: { quiz: true } });
  const { page, go, call } = await open({ hash: '#/quiz' });
  page.on('dialog', (dialog) => dialog.accept());
  await press(page, '导数大题');
  const send = await holdSet(page);
  const turnTo = async (id: string) => {
    await call('authOut');
    await call('authLogin', id, 'abc123');
    await expect.poll(() => page.evaluate(() => localStorage.getItem('jv_sync_who'))).toBe(id);
    await go('#/quiz');
  };
  await turnTo('jv-BBBB-3333');
  send();
  // Asked for after the other one has come, and there before it.
  await press(page, '数列大题');
  await press(page, '生成一套');
  await page.getByText('这套题 · 1 题 · 数列大题').waitFor();
  expect(await stored(page)).toHaveLength(1);
  await turnTo(user.id);
  await expect.poll(() => stored(page)).toMatchObject([{ type: 'deriv' }, { type: 'seq' }]);
});

test('a set that a dropped page has not seen comes at the next tap, and being offline is no news afterwards', async () => {
  state.ai.cache = true;
  const { page, context, call, go } = await open({ hash: '#/home' });
  await call('teachQuizGo', '高中');
  await press(page, '选知识点');
  await page.locator('.qz-points .chip').first().click();
  const send = await holdSet(page);
  await go('#/home');
  await page.reload();
  send();
  // A class quiz begins without points, but what was asked for comes back.
  await page.evaluate("bring(['practice'])");
  await call('teachQuizGo', '高中');
  await page.getByText('上次要的那套题没有收到').waitFor();
  await press(page, '生成一套');
  await told(page, '命中服务器题库缓存，直接复用，没花 AI 算力');
  expect(await text(page)).not.toContain('没有收到');

  await press(page, '数列大题');
  await context.setOffline(true);
  await press(page, '生成一套');
  const offline = page.getByText('当前已断网');
  await offline.waitFor();
  await context.setOffline(false);
  await expect.poll(() => offline.count()).toBe(0);
});

test('the studio shows no set about other points than those picked, and a set left half done waits in the bank', async () => {
  const { page, go, call, errors } = await open({ stage: '初中', book: 'czds', hash: '#/uni/ds1-2' });
  await press(page, '用这一节出题');
  await press(page, '生成一套');
  await page.getByText('第 1 题').waitFor();
  await go('#/uni/ds1-2');
  await call('czQuiz', 'ds1-2');
  await page.getByText('这套题 · 3 题').waitFor();
  const picked = page.locator('.opt.picked');
  await page.locator('.qz-q').nth(1).locator('.opt').nth(2).click();
  const answer = await picked.innerText();
  await go('#/uni/ds1-4');
  await call('czQuiz', 'ds1-4');
  await page.getByRole('button', { name: '去掉 1.4 绝对值' }).waitFor();
  expect(await page.getByText('这套题').count()).toBe(0);
  await go('#/bank');
  await press(page, '打开做一遍');
  await expect.poll(() => picked.allInnerTexts()).toEqual([answer]);
  expect(errors).toEqual([]);
});

test('two sets left half done both wait for their learner, and one that was handed in shows its mistakes again', async () => {
  const storage = { ...ASKED, [BANK]: questionBank(2) };
  const { page, context, back, shown } = await open({ hash: '#/bank', storage });
  const start = (index: number) => page.getByRole('button', { name: '打开做一遍' }).nth(index).click();
  const picked = page.locator('#qzset .opt.picked');
  for (const index of [0, 1]) {
    await start(index);
    await page.locator('#qzset .opt').nth(index).click();
    await back();
  }
  await start(0);
  // Until the page has turned, the other set still stands in it.
  await expect.poll(() => picked.allInnerTexts()).toEqual([expect.stringMatching(/^A/)]);

  // In a second tab, too, each answer stays as it was given last.
  const { page: other } = await open({ device: context, hash: '#/quiz' });
  const answer = (tab: Page, question: number) =>
    tab.locator('.qz-q').nth(question).locator('.opt').first().click();
  for (const question of [1, 2]) await answer(other, question);
  await expect.poll(() => picked.count()).toBe(3);
  for (const question of [3, 4, 5]) await answer(page, question);
  await press(page, '交卷看解析');
  await page.locator('#qzscore', { hasText: '这卷对 2 / 6 题' }).waitFor();
  await back();
  await start(1);
  await expect.poll(shown).toBe('quiz');
  await back();
  await start(0);
  await press(page, /上次的对错/);
  await page.locator('#qzscore', { hasText: '这卷对 2 / 6 题' }).waitFor();
  await press(page, '重做这套');
  await expect.poll(() => picked.count()).toBe(0);
  // Each tab finds its own set again.
  await other.evaluate(() => (location.hash = '#/bank'));
  await other.getByRole('button', { name: '打开做一遍' }).nth(1).click();
  await expect
    .poll(() => other.locator('#qzset .opt.picked').allInnerTexts())
    .toEqual([expect.stringMatching(/^B/)]);
  await page.reload();
  await page.locator('#qzset').waitFor();
  await expect.poll(() => picked.count()).toBe(0);
  // Another look at them costs none of the new answers.
  await answer(page, 1);
  await press(page, /上次的对错/);
  await press(page, '接着做这一遍');
  await expect.poll(() => picked.count()).toBe(1);
});

test('a solution that was continued in a second tab stands in the first one, too', async () => {
  const essay = { id: 'q', type: 'calc', tn: '计算题', ids: [], items: [{ q: '求和。', ans: '3', why: '' }] };
  const { page, context } = await open({ hash: '#/bank', storage: { [BANK]: [essay] } });
  await press(page, '打开做一遍');
  const field = (tab: Page) => tab.locator('#qzset textarea');
  await field(page).fill('(1)');
  const { page: other } = await open({ device: context, hash: '#/quiz' });
  await field(other).pressSequentially('(2)');
  const both = await field(other).inputValue();
  await expect.poll(() => field(page).inputValue()).toBe(both);
  await field(page).press('End');
  await field(page).pressSequentially('。');
  await expect.poll(() => field(other).inputValue()).toContain('。');
  expect(both).toContain('(1)');
});

test('a set of another stage opens at its own, also after a restart, and the pupil stays at hers', async () => {
  const { page, go, call, back } = await open({
    stage: '初中',
    hash: '#/bank',
    storage: { [BANK]: questionBank(1) },
  });
  const stage = () => call('getStage');
  await press(page, '打开做一遍');
  await page.locator('#qzset .opt').first().click();
  await page.reload();
  await page.locator('#qzset .opt.picked, #qzset .opt[aria-pressed="true"]').first().waitFor();
  // The lectures that it leads to are of its stage, and so are their portals.
  await go('#/uni/v-lin');
  await call('uniJump', 2);
  await page.locator('.gate-i').last().click();
  await expect.poll(() => page.evaluate(() => location.hash)).not.toBe('#/uni/v-lin');
  await back();
  expect(await page.evaluate(() => location.hash)).toBe('#/uni/v-lin');
  await back();
  expect(await stage()).toBe('高中');
  await page.locator('#p-quiz .back').click();
  await page.locator('#p-bank.on').waitFor();
  expect(await stage()).toBe('初中');
  await go('#/chapter');
  await press(page, 'AI 出题');
  await page.locator('#p-quiz.on').waitFor();
  expect([await stage(), await page.locator('#qzset').count()]).toEqual(['初中', 0]);
});

test('a phone that drops the page brings back the half-done set, and the next day another one is a tap away', async () => {
  const first = await open({ stage: '初中', book: 'czds', hash: '#/quiz' });
  // An unfolded junior chapter is no book of senior high.
  await press(first.page, '选知识点');
  await press(first.page, /有理数/);
  await first.call('setStage', '高中');
  await first.go('#/home');
  await first.go('#/quiz');
  await press(first.page, /立体几何 · 甲种本/);
  await first.page.getByText('知识点 · 43 个').waitFor();
  await first.page.locator('.qz-points .chip').nth(2).click();
  await press(first.page, '生成一套');
  await first.page.locator('.qz-q').nth(1).locator('.opt').nth(1).click();

  const again = async (before: OpenedApp) => {
    await before.page.close();
    return open({ device: before.context, hash: '#/quiz' });
  };
  const second = await again(first);
  await expect
    .poll(() => text(second.page))
    .toMatch(/立体几何 · 甲种本\s+43 个知识点 · 已选 1[\s\S]*这套题 · 3 题 · 单选/);
  expect(await second.page.locator('.opt.picked').innerText()).toContain('x<−2');
  // Who does not see it further down asks for it once more.
  await press(second.page, '生成一套');
  await told(second.page, '这套还没交卷，接着做');
  for (const question of [0, 2])
    await second.page.locator('.qz-q').nth(question).locator('.opt').nth(3).click();
  await press(second.page, '交卷看解析');
  await second.page.locator('#qzscore:focus').getByText('这卷对 2 / 3 题').waitFor();

  const third = await again(second);
  await press(third.page, '生成一套');
  await press(third.page, '换一套');
  await expect.poll(() => state.requests.filter(({ path }) => path === '/api/ai/chat')).toHaveLength(2);
  expect([...first.errors, ...second.errors, ...third.errors]).toEqual([]);
});

test('a full device says so, the set can still be worked through, and is filed once there is room', async () => {
  const { page } = await open({ hash: '#/quiz' });
  await press(page, '数列大题');
  await page.evaluate(() => {
    for (let size = 2_000_000; size > 0; size = Math.floor(size / 2))
      for (let i = 0; i < 9; i++) localStorage.setItem(`filler${size}-${i}`, 'x'.repeat(size));
  });
  await press(page, '生成一套');
  await page.getByText('这套题 · 1 题').waitFor();
  await told(page, '本机存储空间不足，这次没存上');
  expect(await stored(page)).toEqual([]);
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.startsWith('filler')) localStorage.removeItem(key);
  });
  await page.getByLabel('第 1 题的过程').fill("f'(x) < 0\n单调递减");
  await press(page, '交卷看解析');
  expect(await text(page)).toMatch(/你写的\s+f'\(x\) < 0\s+单调递减[\s\S]*参考答案[\s\S]*你写对了吗？/);
  expect(await stored(page)).toMatchObject([{ type: 'seq' }]);
});

test('a bank of 200 sets opens at once, keeps all of them at a star, and can be looked through', async () => {
  const { page, errors, go, back } = await open({ hash: '#/bank', storage: { [BANK]: questionBank(230) } });
  await page.getByRole('button', { name: '加星标：第 2 题' }).first().click();
  await told(page, '已加星标，右上角「收藏」里能汇总');
  expect(await stored(page)).toHaveLength(230);
  expect(await text(page)).toMatch(/★ 收藏 1[\s\S]*单选 · 6 题 · ★1/);
  expect(await barriers(page)).toEqual([]);
  // Whoever has thought better of a deletion is asked again next time.
  await press(page, /^删$/);
  await page.getByRole('button', { name: '真删？' }).waitFor();
  expect(await page.getByRole('alert').first().innerText()).toBe('里面收藏的题也会一起删掉');
  await go('#/home');
  await go('#/bank');
  expect(await page.getByRole('button', { name: '真删？' }).count()).toBe(0);
  await page.getByRole('button', { name: /^删$/ }).nth(1).click();
  await press(page, '真删？');
  expect(await page.locator('.qz-set:nth-child(2) h2:focus').count()).toBe(1);
  // The rest of the list follows the reader.
  expect(await page.locator('.qz-set').count()).toBeLessThan(20);
  const scrolled = async () => {
    await page.mouse.wheel(0, 4000);
    return page.locator('.qz-set').count();
  };
  await expect.poll(scrolled, { timeout: 90_000 }).toBeGreaterThan(20);

  await press(page, /★ 收藏/);
  await press(page, '看答案');
  expect(await text(page)).toMatch(/答案：B[\s\S]*用到：均值不等式/);
  await press(page, /^取消星标/);
  expect(await text(page)).toContain('收藏还空着');
  expect(await back()).toBe(true);
  expect(await text(page)).toContain('共 229 套题');
  expect(errors).toEqual([]);
});

test('the bank shows what another device sends, and clears nothing that it has not shown', async () => {
  const [first, second] = questionBank(2);
  state.kv.set(user.id, new Map([[BANK, [first]]]));
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path: `/api/kv/${BANK}`, until });
  const { page } = await open({ hash: '#/bank' });
  await page.getByText('题库还空着').waitFor();
  release();
  await page.getByText('共 1 套题').waitFor();

  await press(page, '清空题库');
  await page.evaluate(([key, sets]) => localStorage.setItem(key, sets), [
    BANK,
    JSON.stringify([second, first]),
  ] as const);
  await press(page, '再点一次就真清空');
  await page.getByText('共 1 套题').waitFor();
  expect(await stored(page)).toEqual([second]);
});

test('sets print as sheets of their own, no question torn, and save as text', async () => {
  const [first, second] = questionBank(2) as { items: { q: string }[] }[];
  // Each of these fills more than half a sheet.
  const tall = first!.items.slice(0, 4).map((item) => ({ ...item, q: item.q + '\n写出每一步。'.repeat(16) }));
  const short = second!.items.slice(0, 2);
  const sets = [
    { ...first, items: tall },
    { ...second, items: short },
  ];
  const { page, context } = await open({ hash: '#/bank', storage: { [BANK]: sets } });
  const saved = async (button: string) => {
    const [download] = await Promise.all([page.waitForEvent('download'), press(page, button)]);
    const chunks: Buffer[] = [];
    for await (const chunk of await download.createReadStream()) chunks.push(chunk as Buffer);
    return { name: download.suggestedFilename(), content: Buffer.concat(chunks).toString('utf8') };
  };
  const print = async (html: string) => {
    const sheet = await context.newPage();
    await sheet.setContent(html);
    const fractions = await sheet.locator('mfrac').count();
    const pdf = await sheet.pdf({ format: 'A4', preferCSSPageSize: true });
    await sheet.close();
    return { pages: pdf.toString('latin1').match(/\/Type\s*\/Page\b/g)?.length, fractions };
  };

  await press(page, '导出成打印版（全部 2 套）');
  const questions = await saved('只要题目（不带答案）');
  expect(questions.name).toMatch(/^Orvessa题库-\d{12}-无答案\.html$/);
  expect(await print(questions.content)).toEqual({ pages: 5, fractions: 12 });
  // Behind a set that fills its last sheet, an empty block would take one for itself.
  expect(questions.content).not.toMatch(/<(\w+)[^>]*><\/\1>/);
  await press(page, '关闭');

  await press(page, '导出成打印版（全部 2 套）');
  const full = await saved('带答案和解析');
  // Each set's answers begin a sheet of their own.
  expect((await print(full.content)).pages).toBe(7);
  expect(full.content).not.toMatch(/<script|<link|onclick/);
  await press(page, '关闭');

  const { name, content } = await saved('导出文字（全部）');
  expect(name).toMatch(/^Orvessa题库-\d{12}\.txt$/);
  expect(content).toMatch(/^Orvessa · 单选 · 4 题 · \d{4}-\d\d-\d\d \d\d:\d\d\n知识点：集合\n\n1\. 第 0 套/);
  expect(content).toContain('   A. $2\\sqrt{1}$\n');
  expect(content).toContain('   答案：A\n   用到：均值不等式\n   解析：');
});

test('a shared set can be practised by others, and right answers count as right', async () => {
  const { page, go, back, shown, errors } = await open({ hash: '#/quiz', storage: {} });
  state.ai.answers = [
    { content: questionsFor('"opts"') },
    { content: questionsFor('[0,2]') },
    { content: questionsFor('____') },
  ];
  await press(page, '选知识点');
  await page.locator('.qz-points .chip').first().click();
  await press(page, '生成一套');
  for (const question of [0, 1, 2]) await page.locator('.qz-q').nth(question).locator('.opt').first().click();
  await press(page, '交卷看解析');
  const dialog = page.getByRole('dialog', { name: /要分享到公共题库吗/ });
  await dialog.getByText('「单选」3 题').waitFor();
  expect(await barriers(page)).toEqual([]);
  await dialog.getByText('上传到公共题库', { exact: true }).click();
  await page.getByText('已上传 ✓').waitFor();

  for (const type of ['多选', '填空']) {
    await press(page, type);
    await press(page, '生成一套');
    await page.getByText(`题 · ${type}`).waitFor();
  }
  await go('#/bank');
  await press(page, /全部上传到公共题库/);
  await told(page, '上传完成：成功 3 套');

  await go('#/pubbank');
  await page.getByText('服务器上共有 6 道题 · 3 个文件').waitFor();
  const answered = async (file: RegExp, answer: () => Promise<void>) => {
    await page.locator('.row', { hasText: file }).first().click();
    await answer();
    await press(page, '对答案');
    const score = (await page.locator('#jvpbscore:focus').innerText()).split('\n')[0];
    expect(await barriers(page)).toEqual([]);
    await press(page, '返回题库列表');
    return score;
  };
  const pick = (question: number, option: number) =>
    page.locator('#p-pubbank .card').nth(question).locator('.opt').nth(option).click();
  const choose = async () => {
    for (const [question, option] of [2, 1, 0].entries()) await pick(question, option);
  };
  const chooseSeveral = async () => {
    for (const option of [3, 0, 2, 1, 2]) await pick(0, option);
  };
  const fill = async () => {
    await page.getByLabel('你的答案').first().fill(' ５ ');
  };
  expect(await answered(/3 道题/, choose)).toBe('客观题得分：2 / 3');
  expect(await answered(/1 道题/, chooseSeveral)).toBe('客观题得分：1 / 1');
  // An answer that holds a formula is shown, not judged.
  expect(await answered(/2 道题/, fill)).toBe('客观题得分：1 / 1');

  await press(page, '随机抽 5 题');
  await page.getByText('公共题库随机抽题 · 5 题').waitFor();
  // The keyboard goes on with what each press was about.
  const focused = () => page.evaluate(() => document.activeElement!.textContent);
  expect(await focused()).toContain('公共题库随机抽题');
  await press(page, '开始做');
  expect(await focused()).toBe('单题练习');
  await press(page, '展示解析');
  expect(await focused(), 'no answer is no wrong one').toMatch(/^参考答案：/);
  expect(await text(page)).toMatch(/解析/);
  // The phone's back key, and the browser's, close the question, then the paper, and only then the page.
  await back();
  expect(await text(page)).toContain('公共题库随机抽题 · 5 题');
  expect(await focused()).toMatch(/^开始做/);
  await page.goBack();
  await page.getByText('服务器上共有 6 道题 · 3 个文件').waitFor();
  await back();
  expect(await shown()).toBe('bank');

  // From a bookmark, there is nothing else to go back to.
  const tab = await page.context().newPage();
  await tab.goto(page.url().replace(/#.*/, '#/pubbank'));
  await tab.locator('.row', { hasText: /3 道题/ }).click();
  await tab.getByText('开始做').first().waitFor();
  await tab.evaluate(() => history.back());
  await tab.getByText('服务器上共有 6 道题 · 3 个文件').waitFor();
  await tab.goBack();
  await expect.poll(() => tab.url()).toBe('about:blank');
  expect(errors).toEqual([]);
});

test('a random draw from another page waits for the questions, and an old answer replaces no newer one', async () => {
  const { page, go, back, shown } = await open();
  state.bank = {
    files: [{ name: 'a.json' }],
    items: Array.from({ length: 7 }, (_, i) => ({
      id: `q${i}`,
      file: 'a.json',
      type: '解答',
      q: `第${i}`,
      ans: '',
    })),
  };
  let release = () => {};
  const until = new Promise<void>((done) => {
    release = done;
  });
  standin.fail({ path: '/api/bank', until, status: 500, text: 'no', times: 1 });
  await go('#/pubbank');
  await press(page, '刷新');
  await page.getByText('7 道题').first().waitFor();
  release();
  await go('#/chapter');
  const draw = async () => {
    await press(page, '公共题库抽题');
    await page.getByText('公共题库随机抽题 · 5 题').waitFor();
  };
  await draw();
  const asked = () => page.locator('#p-pubbank .stem').allTextContents();
  const before = await asked();
  await page.getByLabel('你的解答').first().fill('设');
  await back();
  expect(await shown()).toBe('chapter');
  // A draw left half-done goes before a new one, from here and from the bank's own page.
  await draw();
  const taken = async () => [await asked(), await page.getByLabel('你的解答').first().inputValue()];
  expect(await taken()).toEqual([before, '设']);
  await go('#/home');
  await go('#/pubbank');
  await press(page, /公共题库随机抽题.*做到一半 · 5 题/);
  expect(await taken()).toEqual([before, '设']);

  // A phone that drops the app out of sight gives the open paper back, with what was written.
  await page.getByLabel('你的解答').nth(1).fill('由 x > 1 得');
  // At first the bank can't be had, and the phone drops the page once more.
  standin.fail({ path: '/api/bank', status: 500, text: 'no', times: 1 });
  await page.reload();
  await page.getByText('题库读取失败').waitFor();
  await page.reload();
  await page.getByText('公共题库随机抽题 · 5 题').waitFor();
  expect([await asked(), await page.getByLabel('你的解答').nth(1).inputValue()]).toEqual([
    before,
    '由 x > 1 得',
  ]);
  // The same when the app is opened anew and a draw asked for: what was begun goes first.
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  const again = await page.context().newPage();
  await again.goto(page.url().replace(/#.*/, '#/chapter'));
  await press(again, '公共题库抽题');
  await again.getByText('公共题库随机抽题 · 5 题').waitFor();
  expect(await again.getByLabel('你的解答').nth(1).inputValue()).toBe('由 x > 1 得');

  await go('#/home');
  await go('#/pubbank');
  await page.getByText('服务器上共有 7 道题').waitFor();
});

test('a method card is found by its words, and leads to lectures and back', async () => {
  const { page, errors, back, go } = await open({ hash: '#/meth', context: { viewport: DESKTOP } });
  await page.fill('#mthFind', 'frac');
  expect(await text(page)).toContain('没有搜到');
  await page.fill('#mthFind', '辅助角');
  await press(page, /^辅助角公式/);
  await page.getByText('看到什么，想到它').waitFor();
  expect(await barriers(page)).toEqual([]);
  await page.locator('.row').last().click();
  await expect.poll(() => page.evaluate(() => location.hash)).toMatch(/^#\/uni\//);
  await back();
  await back();
  expect(await page.inputValue('#mthFind')).toBe('辅助角');
  await go('#/home');
  await go('#/meth');
  expect(await page.inputValue('#mthFind')).toBe('');
  await page.setViewportSize(PHONE);
  expect(await barriers(page)).toEqual([]);
  expect(errors).toEqual([]);
});

test('without an AI, a chapter that has no questions offers its own cards and no other chapter', async () => {
  const { page, call, errors } = await openApp({ stage: '高中', book: 'alg1', hash: '#/chapter' });
  await call('qzFromModel', 'wj:导数的应用');
  await press(page, /^极值与最值/);
  await page.getByText('看到什么，想到它').waitFor();
  await call('qzFromModel', 'wj:导数的应用');
  await press(page, /^函数的单调性/);
  await page.getByText('速览卡（一屏看完）').waitFor();
  await call('qzFromModel', 'alg2:复数');
  await press(page, /^做「复数的乘法与除法」/);
  await page.getByText('追问 + 小测').waitFor();
  expect(errors).toEqual([]);
});

test('who may not ask for new sets is sent nowhere to get one', async () => {
  state.accounts[0]!.perms = {};
  const { page, go, call } = await open({ hash: '#/bank' });
  await page.getByText('题库还空着：AI 出题还没向你开放。').waitFor();
  await go('#/teach');
  await call('openTeachQuizBox');
  await page.getByText('AI 出题还没向你开放。课上要问').waitFor();
  expect(await page.getByRole('button', { name: /去出题/ }).count()).toBe(0);
});

test('a lecture question leads to its method card and back, and the highest level keeps the hint to itself', async () => {
  const { page, call, back, errors } = await open({ hash: '#/uni/v-sin', book: 'spc' });
  await page.locator('.mth-hint').first().click();
  await page.getByRole('heading', { name: '正弦定理' }).waitFor();
  await back();
  await call('uniJump', 4);
  await call('setUniLv', 2);
  expect(await page.locator('.mth-hint').first().isVisible()).toBe(false);
  await page.getByText('想要思路，点这里').first().click();
  expect(await page.locator('.mth-hint').first().isVisible()).toBe(true);
  await call('setUniLv', 3);
  expect(await page.locator('.mth-hint').count()).toBe(0);
  await page.locator('.opt').first().click();
  await press(page, /^这题用到 · 正弦定理/);
  await expect.poll(() => page.evaluate(() => location.hash)).toBe('#/meth/zsin');
  // The card leads to another question of the lecture that was left a moment ago.
  await page.locator('[onclick*="v-sin"]', { hasText: '第 1 步 · 诊断' }).click();
  await expect.poll(() => page.locator('.steps .on').innerText()).toBe('诊断');
  expect(errors).toEqual([]);
});

test('markup from the AI, from other learners and from old records is text everywhere', async () => {
  const trap = `"'><img src=x onerror="globalThis.ran=1">$<img src=x onerror=globalThis.ran=1>$`;
  const item = { q: trap, opts: [trap, 'b', 'c', 'd'], ans: 0, why: trap, use: trap };
  const set = {
    id: trap,
    at: 1,
    type: 'single',
    tn: trap,
    ids: [trap],
    n: 1,
    items: [item],
    stars: { 0: 1 },
  };
  state.bank = {
    files: [{ name: trap }],
    items: [{ ...item, id: trap, file: trap, stage: trap, type: '单选', kp: trap }],
  };
  const { page, context, go } = await open({ hash: '#/bank', storage: { ...ASKED, [BANK]: [set] } });
  await press(page, '取消星标');
  await press(page, '加星标');
  await press(page, /★ 收藏/);
  await press(page, '看答案');
  await press(page, '打开整套做');
  await page.locator('.qz-q .opt').first().click();
  await press(page, '交卷看解析');
  expect(await text(page)).toMatch(/答对了[\s\S]*<img src=x onerror="globalThis.ran=1">/);
  await press(page, '打印版');
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, '带答案和解析')]);
  const sheet = await context.newPage();
  await sheet.goto(`file://${await download.path()}`);
  expect(await sheet.locator('img').count()).toBe(0);
  await press(page, '关闭');

  await go('#/pubbank');
  await page.locator('.rows .row').click();
  await page.locator('#p-pubbank .opt').first().click();
  await press(page, '对答案');
  await press(page, '开始做');
  await press(page, '展示解析');
  expect(await page.locator('.page img').count()).toBe(0);
  expect(await page.evaluate(() => 'ran' in globalThis)).toBe(false);
});
