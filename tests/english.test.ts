import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { addAccount, emptyState, type Standin, startStandin } from '../tools/standin';
import { story } from '../tools/standin/story';
import { barriers } from './helpers/access';
import { type OpenedApp, openApp } from './helpers/app';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const shown = (page: Page) => page.locator('.page.on').innerText();
/** Waits until a reader sees it: a tap may lead to a page that is drawn a moment later. */
const sees = (page: Page, text: string | RegExp) => expect.poll(() => shown(page)).toMatch(text);
const hears = (page: Page, text: string) =>
  expect.poll(() => page.locator('#said').textContent()).toContain(text);

/** Answers every question on the page with its first option. */
async function answerAll(page: Page): Promise<void> {
  const questions = page.locator('#p-story .card:has(.opts)');
  await questions.first().waitFor();
  for (const question of await questions.all()) await question.locator('.opt').first().click();
}

test('a story is worked through, and its words come back the next day', async () => {
  const app = await openApp({ hash: '#/en', storage: { jv_en_len: 'short' } });
  const { page } = app;
  await page.clock.setFixedTime('2026-03-06T21:30:00');
  await sees(page, '词库还是空的');
  // There is no server to share stories with.
  expect(await page.locator('#enPubCard').innerText()).toContain('这台设备没有连服务器');
  expect(await barriers(page)).toEqual([]);

  await press(page, /The Key on the Hook/);
  await sees(page, '读完了，看核心词');
  expect(await page.locator('.steps :disabled').count()).toBe(4);
  expect(await page.locator('.tapw').count()).toBe(0);
  await press(page, '读完了，看核心词');
  await press(page, /^drops/);
  await sees(page, '收进词库 5 个');
  expect(await barriers(page)).toEqual([]);
  await press(page, '收进词库 5 个 · 继续做题');

  // The phone has dropped the page.
  await page.reload();
  const told = page.waitForEvent('dialog').then(async (dialog) => {
    await dialog.accept();
    return dialog.message();
  });
  await press(page, '提交答案');
  expect(await told).toBe('还有题没选完');
  await answerAll(page);
  await press(page, '提交答案');
  await hears(page, '/ 3 题');
  expect(await barriers(page)).toEqual([]);
  await press(page, '下面练词性');
  await sees(page, /shiny 是什么词性？\s+His tail is low, and something shiny is in his mouth\./);
  await answerAll(page);
  await press(page, '提交答案');
  await press(page, '看复盘');
  await sees(page, /\d \/ 8[\s\S]*错题回看/);
  expect(await barriers(page)).toEqual([]);

  await press(page, /^再复盘/);
  await expect.poll(() => page.locator('article .gmark').count()).toBe(3);
  await press(page, '看完了，返回');
  await page.locator('.gold-entry:focus').waitFor();
  await press(page, '阅读');
  // By keyboard the text is one stop.
  await page.locator('article').focus();
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft']) await page.keyboard.press(key);
  expect(await page.locator('.tapw:focus').innerText()).toBe(await page.locator('.tapw').nth(1).innerText());
  await page.locator('.tapw', { hasText: 'shelf' }).click();
  await page.getByRole('dialog').waitFor();
  expect(await barriers(page)).toEqual([]);
  await press(page, '加入词库');
  await sees(page, '本次已加 1 个');

  await press(page, '返回');
  await press(page, /^6 个词/);
  for (let left = 6; left > 0; left--) {
    // By keyboard, which goes on at the card, not at the top of the page.
    for (const name of ['显示答案', left === 3 ? '忘了' : '记得']) {
      await page.locator('.flip:focus').waitFor();
      await page.getByRole('button', { name }).focus();
      await page.keyboard.press('Enter');
    }
  }
  await hears(page, '记得 5 个');
  await sees(page, /5 \/ 6\s+记得 5 个 · 忘了 1 个/);
  await press(page, '返回英语首页');
  await sees(page, /今天的词都复习完了[\s\S]* · 已练完/);

  // The phone slept: nobody has touched the page when the learner looks at it in the morning.
  await page.clock.setFixedTime('2026-03-07T06:50:00');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  const due = '6 个词\n通用 · 今天该复习了';
  await sees(page, due);
  // Who moves on to the next band still owes these words.
  await press(page, /^通用/);
  await press(page, '四级');
  await sees(page, '四级 · 短篇');
  await sees(page, due);
  await sees(page, /0\s+四级待复习/);
  await press(page, /^6 个词/);
  await sees(page, '第 1 / 6 个');
  await page.reload();
  await sees(page, '第 1 / 6 个');
  await press(page, '显示答案');
  await press(page, '记得');
  await sees(page, '第 2 / 6 个');
  await app.go('#/home');
  await sees(page, '四级 · 短篇 · 今天有 5 个通用词要复习');
  await app.go('#/words');
  await press(page, '看通用词库 · 6 个词');
  await sees(page, '复习今天到期的 5 个词');
  expect(app.errors).toEqual([]);
});

test('a review leads to the book of its words, and a story to one that is still unread', async () => {
  const word = { w: 'zeal', stage: 0, due: '2026-01-01' };
  const { page, call } = await openApp({
    storage: {
      jv_words_v1_cet4: [word],
      jv_en_len: 'long',
      jv_en_prog_cet4: { 'c4-umbrella': { done: true } },
    },
  });
  await call('startReview', 'cet4');
  await call('answerReview', true);
  await press(page, '看我的词库');
  await sees(page, /四级词库[\s\S]*zeal/);
  await call('pickNext');
  await sees(page, 'Seven Minutes Late');
});

test('who is still up after midnight is told of the words that are due with the new day', async () => {
  const book = ['apple', 'pear'].map((w) => ({ w, stage: 0, due: '2026-03-06' }));
  const { page, go, call } = await openApp({ storage: { jv_words_v1_gen: book } });
  await page.clock.install({ time: new Date('2026-03-06T23:40:00') });
  await page.reload();
  await go('#/en');
  await call('startReview');
  await call('arrived');
  for (const remembered of [true, false]) await call('answerReview', remembered);
  await go('#/en');
  const shown = () => page.locator('#p-en').innerText();
  expect(await shown()).toContain('今天的词都复习完了，明天再来');
  await page.clock.runFor(19 * 60_000);
  expect(await shown()).toContain('明天再来');
  await page.clock.runFor(2 * 60_000);
  expect(await shown()).toMatch(/2 个词\s+通用 · 今天该复习了/);
});

test('a word that was taken before its meaning was written has it in the reviews', async () => {
  const entry = { pos: '—', cn: '释义待补充', col: '—', stage: 0, due: '2026-01-01' };
  const book = [
    { ...entry, w: 'walked', story: 'The Key on the Hook' },
    { ...entry, w: 'zyx', story: 'Nobody’s' },
    { ...entry, w: 'park', pos: 'v.', cn: '停车', story: 'Nobody’s' },
  ];
  const { page } = await openApp({ hash: '#/words', storage: { jv_words_v1_gen: book } });
  await expect
    .poll(() => shown(page))
    .toMatch(/walked\s+v\.\s+遛（狗）[\s\S]*zyx\s+—\s+释义待补充[\s\S]*park\s+n\.\s+公园；v\. 停车/);
  await press(page, /^复习今天/);
  await press(page, '显示答案');
  expect(await shown(page)).toContain('遛（狗）');

  // A page that the phone has dropped goes on with the same review.
  await press(page, '忘了');
  await page.reload();
  for (const answer of ['记得', '记得']) {
    await press(page, '显示答案');
    await press(page, answer);
  }
  expect(await shown(page)).toContain('记得 2 个 · 忘了 1 个');
});

const servers: Standin[] = [];
afterEach(async () => {
  for (const server of servers.splice(0)) await server.close();
});

async function online(
  prepare: (server: Standin) => void = () => {},
): Promise<OpenedApp & { server: Standin }> {
  const state = emptyState();
  addAccount(state, { id: 'jv-AAAA-2222', tokens: ['t'] });
  const server = await startStandin({ state });
  servers.push(server);
  prepare(server);
  const session = { id: 'jv-AAAA-2222', role: 'user', token: 't' };
  const app = await openApp({ hash: '#/en', session, settings: { AUTH_BASE: server.url } });
  await expect.poll(() => shown(app.page)).toMatch(/英语公共库(?![\s\S]*正在加载)/);
  return { ...app, server };
}

test('a shared story is text, whatever it holds, and opens under any id', async () => {
  const evil = '<img src=x onerror=alert(1)>';
  const { page, errors } = await online(({ state }) => {
    const words = [{ w: 'Plan', pos: evil, cn: evil, col: "');alert(1)//" }, { w: null }, null];
    const questions = [{ q: evil, opts: ['$5 and $8', evil, "'"], ans: 0, why: evil }, { q: 'no options' }];
    const paras = [`${evil}Plan b costs $5 & $8 less`, 'It is "cheap"'];
    state.stories = [
      { id: 'AI英语 1/2%', title: evil, scene: evil, paras, words, questions, pos: [null], gems: [evil] },
    ];
  });
  const alerts: string[] = [];
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.accept();
  });
  await press(page, /英语公共库/);
  await press(page, /1 ?<img.* 个核心词/s);
  await sees(page, /Plan b costs \$5 & \$8 less/);
  // The phone drops the page, and the story is there again.
  await page.reload();
  await sees(page, /Plan b costs \$5 & \$8 less/);
  await press(page, '返回');
  await sees(page, '英语公共库 · 1 篇');
  await press(page, '公共库抽一篇');
  await press(page, '读完了，看核心词');
  await press(page, '收进词库 1 个 · 继续做题');
  await expect.poll(() => page.locator('.opt > span').allInnerTexts()).toEqual(['$5 and $8', evil, "'"]);
  await answerAll(page);
  for (const name of ['提交答案', '下面练词性', '提交答案', '看复盘', /^先复习今天/, '显示答案'])
    await press(page, name);
  await expect.poll(() => shown(page)).toContain(`来自《${evil}》`);
  expect(await page.locator('.page img').count()).toBe(0);
  expect([alerts, errors]).toEqual([[], []]);
});

test('an AI story that breaks a rule is asked for again, opens, and is shared once', async () => {
  const good = { content: JSON.stringify(story) };
  const bad = { content: JSON.stringify({ ...story, title: '' }) };
  const { page, server, go, errors } = await online(({ state }) => {
    state.ai.answers = [bad, good, good, bad, bad, bad];
  });
  await press(page, '✦ AI 生成短文');
  await sees(page, 'old woman');
  const asked = () => server.state.requests.filter(({ path }) => path === '/api/ai/chat');
  const { messages } = asked()[1]!.body as { messages: { role: string; content: string }[] };
  expect(messages.map(({ role }) => role)).toEqual(['system', 'user', 'assistant', 'user']);
  expect(messages[2]!.content).toBe('{"ok":false}');
  expect(messages[3]!.content).toContain('缺少标题');

  for (const name of ['读完了，看核心词', /^收进词库/]) await press(page, name);
  await answerAll(page);
  for (const name of ['提交答案', '下面练词性']) await press(page, name);
  await answerAll(page);
  for (const name of ['提交答案', '看复盘']) await press(page, name);
  const question = page.getByRole('dialog');
  await expect.poll(() => question.innerText()).toContain('要分享到英语公共库吗');
  server.fail({ path: '/api/enbank/ai-upload', status: 500, text: '', times: 1 });
  await question.getByRole('button', { name: '上传到英语公共库' }).click();
  await expect.poll(() => page.locator('#qztoast').innerText()).toBe('上传失败，稍后再试');
  await question.getByRole('button', { name: '上传到英语公共库' }).click();
  await expect.poll(() => question.count()).toBe(0);
  await sees(page, '已上传到英语公共库 ✓');
  const [shared] = server.state.stories;
  expect(shared).toMatchObject({
    title: story.title,
    paras: [expect.stringMatching(/^Every morning Chen/), expect.anything(), expect.anything()],
  });
  expect(JSON.stringify(shared)).not.toContain('<b>');

  // Whoever reads something else by the time that a story comes finds it in the list.
  await go('#/en');
  let arrive = () => {};
  server.fail({
    path: '/api/ai/chat',
    until: new Promise((resolve) => {
      arrive = () => resolve();
    }),
    times: 1,
  });
  await press(page, '✦ AI 生成短文');
  await go('#/words');
  arrive();
  await expect
    .poll(() => page.evaluate(() => JSON.parse(localStorage.getItem('qj:en:ai:v1')!).length))
    .toBe(2);
  await sees(page, '我的单词积累');

  await go('#/en');
  await press(page, '✦ AI 生成短文');
  await sees(page, '缺少标题。写了 3 次，都扣了点数；换个难度或篇幅再试');
  expect(errors.filter((error) => !error.includes('500'))).toEqual([]);
});
