import type { Page } from 'playwright-core';
import { afterAll, expect, test } from 'vitest';
import { addAccount, startStandin } from '../tools/standin';
import { questionBank } from '../tools/standin/question-bank';
import { paperFor } from '../tools/standin/questions';
import { barriers } from './helpers/access';
import { type OpenedApp, openApp } from './helpers/app';

const standin = await startStandin();
afterAll(() => standin.close());

const BANK = 'qj:qz:lib:v1';
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();
const text = (page: Page) => page.locator('.page.on').innerText();

const set = (id: string, type: string, items: object[], ids = ['d1-set']) => ({
  id,
  type,
  tn: type,
  ids,
  items,
});
const essay = (i: number) => ({
  q: `已知 $f(x)=x^2-${i}x$，求最小值。`,
  ans: `$-\\frac{${i * i}}{4}$`,
  why: '配方',
});
const blank = { q: '数列的前 n 项和 Sₙ = 2ⁿ − 1，则 a₃ =', ans: '4', why: '' };
const several = { q: '正确的有？', opts: ['甲', '乙', '丙', '丁'], ans: [0, 2], why: '' };
const SETS = [
  set('multi', 'multi', [several]),
  set('blank', 'blank', [blank, { ...blank, q: '圆的面积是 ____。' }]),
  set('essay', 'calc', [1, 2, 3, 4].map(essay)),
  ...questionBank(3),
];

/** Each heading of a printed file, with its page and how far above the paper's lower edge (pt) it stands. */
function headingsOf(pdf: string): { title: string; page: number; height: number }[] {
  const pages = /\/Kids \[([^\]]*)\]>>/
    .exec(pdf)![1]!
    .split(' R')
    .map((page) => page.trim());
  const outline = pdf.matchAll(/\/Title <FEFF(\w*)>\n\/Dest \[(\d+ \d+) R \/XYZ \S+ (\S+)/g);
  return [...outline].map(([, title = '', page = '', height]) => ({
    title: title.replace(/.{4}/g, (code) => String.fromCharCode(Number.parseInt(code, 16))),
    page: pages.indexOf(page) + 1,
    height: Number(height),
  }));
}

test('a paper of 20 questions is put together on a phone and printed, its answers on pages of their own', async () => {
  const { page, errors } = await openApp({
    stage: '高中',
    book: 'alg1',
    hash: '#/teach',
    storage: { [BANK]: SETS },
  });
  await press(page, /^组卷/);
  for (let i = 0; i < 14; i++) await press(page, '一、选择题题数加 1');
  for (let i = 0; i < 2; i++) await press(page, '二、填空题题数加 1');
  expect(await text(page)).toMatch(/−\s*2\s*\+\s*题/);
  await expect.poll(() => page.locator('#said').textContent()).toBe('2 题');
  for (let i = 0; i < 4; i++) await press(page, '＋ 添加解答题');
  expect(await barriers(page)).toEqual([]);
  // What was typed counts, and the tap that leaves the field is not lost.
  await page.getByLabel('副标题 · 时间').fill('120');
  await page.getByLabel('第 20 题分值').fill('12');
  await press(page, '下一步：选题');
  expect(await text(page)).toContain('20 题 · 90 分');
  expect(await barriers(page)).toEqual([]);
  await press(page, '下一步：编排');
  expect(await barriers(page)).toEqual([]);
  // A question moved twice by key takes the focus along.
  const focused = () => page.evaluate(() => document.activeElement!.getAttribute('aria-label'));
  await page.getByLabel('第 1 题下移').press('Enter');
  await page.keyboard.press('Enter');
  expect(await focused()).toBe('第 3 题下移');
  // The browser's own way to print brings the sheet as well, never the composer.
  const own = await page.pdf({ tagged: true, outline: true });
  const titles = headingsOf(own.toString('latin1')).map(({ title }) => title);
  expect([titles.includes('数学试卷'), titles.includes('组卷')]).toEqual([true, false]);
  await press(page, '附答案与解析');
  await press(page, '下一步：预览导出');
  const sheet = await page.locator('#paperSheet').innerText();
  expect(sheet).toContain('（满分 90 分，考试时间 120 分钟）');
  expect(sheet).toContain('只有一项是符合题目要求的（标「多选」的有多项）');
  expect(sheet).toMatch(/三、解答题：共 4 小题，共 42 分/);
  // The printed copy goes a moment later.
  await expect.poll(() => page.locator('.pp-blank').count()).toBe(2);

  await page.evaluate('globalThis.print = () => {}');
  await press(page, '打印 / 导出 PDF');
  await press(page, '打印 / 导出 PDF');
  expect(await page.title()).toBe('数学试卷_Orvessa');
  const pdf = await page.pdf({ preferCSSPageSize: true, tagged: true, outline: true });
  const headings = headingsOf(pdf.toString('latin1'));
  const answers = headings.find(({ title }) => title === '参考答案与解析')!;
  expect(answers.height).toBeGreaterThan(760);
  const place = ({ title }: { title: string }) => title.slice(0, 5);
  expect(headings.filter((each) => each.page < answers.page).map(place)).toEqual([
    '一、选择题',
    '二、填空题',
    '三、解答题',
    '数学试卷',
  ]);
  // No heading is the last line of its page.
  expect(headings.filter(({ height }) => height < 85)).toEqual([]);
  await expect.poll(() => page.title()).not.toContain('试卷');
  expect(await page.locator('#paperPrintRoot').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a question that minus has taken out comes back with plus', async () => {
  const { page } = await openApp({ stage: '高中', hash: '#/paper', storage: { [BANK]: SETS } });
  const step = (name: RegExp) => page.locator('#p-paper .steps').getByRole('button', { name }).click();
  for (let i = 0; i < 2; i++) await press(page, '二、填空题题数加 1');
  await step(/编排/);
  await press(page, '第 1 题下移');
  await step(/定卷/);
  await press(page, '二、填空题题数减 1');
  await press(page, '二、填空题题数减 1');
  await press(page, '二、填空题题数加 1');
  await step(/编排/);
  await page.getByText('圆的面积是').waitFor();
  // So does one that was deleted by a slip; deleted once more, it makes room for another.
  const change = async () => {
    await press(page, '删去第 1 题');
    await step(/定卷/);
    await press(page, '二、填空题题数加 1');
    await step(/编排/);
  };
  await change();
  await page.getByText('圆的面积是').waitFor();
  await change();
  await page.getByText('数列的前').waitFor();
});

test('each stage has a paper of its own, which outlives a restart and a bank that has lost its questions', async () => {
  const topic = set('topic', 'deriv', [{ q: '求导数', ans: '$2x$', why: '' }], []);
  const storage = { [BANK]: [topic, ...SETS] };
  const app = await openApp({ stage: '高中', book: 'alg1', hash: '#/paper', storage });
  const { page, call, go } = app;
  const offered = async () => {
    await call('paperStep', 2);
    return page.locator('#p-paper .pool').getByText('deriv').count();
  };
  expect(await offered()).toBe(1);
  await call('paperStep', 1);
  await page.getByLabel('试卷标题').fill('高一月考');
  for (const id of ['b:essay:2', 'b:b0:3', 'b:essay:0']) await call('paperToggle', id);
  await call('paperSetMark', 'b:essay:2', '17');
  await call('paperQuickAdd');
  await page.getByLabel('题干').fill('求 aₙ 与 Sₙ');
  await press(page, '加入卷篮');
  expect(await page.getByLabel('题干').inputValue()).toBe('');
  await page.getByLabel('题干').fill('还没写完');
  const paper = async () => {
    await call('paperStep', 4);
    const title = await page.locator('.pp-paper h2').innerText();
    await call('paperStep', 3);
    const items = await page
      .locator('#p-paper .item')
      .evaluateAll((items) =>
        items.map(
          (item) =>
            `${item.querySelector('input')!.value} ${item.querySelector('p')!.textContent.slice(0, 8)}`,
        ),
      );
    return [title, ...items];
  };
  const senior = await paper();
  expect(senior).toHaveLength(5);
  expect(senior[0]).toBe('高一月考');

  const turnTo = async (stage: string) => {
    await go('#/teach');
    await press(page, stage);
    await go('#/paper');
  };
  const keyword = async () => {
    await call('paperStep', 2);
    await press(page, 'AI 补题');
    return page.getByLabel('再限定关键词');
  };
  await (await keyword()).fill('数列');
  await turnTo('初中');
  expect(await (await keyword()).inputValue()).toBe('');
  await turnTo('高中');
  expect(await (await keyword()).inputValue()).toBe('数列');
  await turnTo('初中');
  expect(await paper()).toEqual(['数学试卷']);
  expect(await offered()).toBe(0);
  await call('paperQuickAdd');
  expect(await page.getByLabel('题干').inputValue()).toBe('');
  await page.getByLabel('题干').fill('计算 −3²');
  await press(page, '加入卷篮');
  const junior = await paper();
  await page.reload();
  await call('arrived');
  expect(await paper()).toEqual(junior);
  await call('paperClearConfirm');
  await turnTo('高中');
  expect(await paper()).toEqual(senior);

  // Nor do sets that have left the bank since take their questions off the paper.
  for (const bank of ['[{"id":', '[]']) {
    await page.evaluate(([key, text]) => localStorage.setItem(key, text), [BANK, bank] as const);
    expect(await paper()).toEqual(senior);
  }
  await page.reload();
  await call('arrived');
  expect(await paper()).toEqual(senior);
  await call('paperQuickAdd');
  expect(await page.getByLabel('题干').inputValue()).toBe('还没写完');

  // What was typed and never saved is not on the sheet, which says so.
  await call('paperFormEdit', 'm1');
  await page.getByLabel('题干').fill('求 aₙ');
  await page.reload();
  await call('arrived');
  await call('paperStep', 4);
  expect(await text(page)).toMatch(/还没加入卷篮[\s\S]*第 2 题改了一半/);
  await press(page, '接着改');
  await press(page, '下一步：编排');
  await expect.poll(() => page.locator('#p-paper').innerText()).toMatch(/求\s*a/);
});

const typed = (id: string, q: string) => ({
  id,
  type: '解答',
  kp: '手动录入',
  q,
  ans: '',
  why: '',
  marks: 12,
  manual: true,
});
const picked = {
  id: 'b:essay:1',
  type: '解答',
  kp: '集合',
  q: '?',
  ans: '',
  why: '',
  marks: 9,
  bank: true,
  pids: ['d1-set'],
};
const stored = {
  v: 1,
  title: '旧卷',
  pool: [picked, { ...picked, id: 'b:essay:2' }, { ...typed('ai1_0', 'AI 出的题'), manual: false, ai: true }],
  basket: ['m1', 'b:essay:1', 'ai1_0'],
  manualIds: ['m1'],
  manualItems: { m1: typed('m1', '手写的题') },
  mseq: 1,
};

test('a stored paper of the first version has all its questions, at its stage', async () => {
  const storage = { [BANK]: SETS, jv_paper_v1: stored };
  const { page, call } = await openApp({ stage: '高中', hash: '#/paper', storage });
  expect(await page.getByLabel('试卷标题').inputValue()).toBe('旧卷');
  await call('paperStep', 3);
  const shown = await page
    .locator('#p-paper .item')
    .evaluateAll((items) =>
      items.map((item) => `${item.querySelector('input')!.value} ${item.querySelector('p')!.textContent}`),
    );
  const questions = ['12 1. 手写的题', '9 2. 已知', '12 3. AI 出的题'];
  expect(shown).toEqual(questions.map((text) => expect.stringContaining(text)));
});

test('four options pasted into one field go each into its own', async () => {
  const { page, call } = await openApp({ stage: '高中', hash: '#/paper' });
  await call('paperQuickAdd');
  await page.getByPlaceholder('选项 A').focus();
  await page.keyboard.insertText('A. (A∪B)\tB. x=1\tC. 甲、乙\tD. 4');
  const fields = page.getByPlaceholder(/^选项 [A-D]$/);
  const typed = () => fields.evaluateAll((all) => all.map((field) => (field as HTMLInputElement).value));
  expect(await typed()).toEqual(['(A∪B)', 'x=1', '甲、乙', '4']);
  await page.keyboard.type('′');
  expect(await typed()).toEqual(['(A∪B)′', 'x=1', '甲、乙', '4']);
});

const PICTURE =
  '<![if !msEquation]><span><!--[if gte vml 1]><v:shape/><![endif]--><![if !vml]><img><![endif]></span><![endif]>';
const FRACTION = `<m:f><m:fPr><m:ctrlPr/></m:fPr><m:num><m:sSup><m:e><i><m:r>x</m:r></i></m:e><m:sup><m:r>2</m:r></m:sup></m:sSup>
  <m:r>-1</m:r></m:num><m:den><m:r>x+2</m:r></m:den></m:f>`;
const root = (degree: string, radicand: string) =>
  `<m:rad><m:radPr><m:degHide m:val="on"/><span><m:ctrlPr></m:ctrlPr></span></m:radPr><m:deg>${degree}</m:deg><m:e>${radicand}</m:e></m:rad>`;
const SQUARE = '<m:sSup><m:e><m:r>b</m:r></m:e><m:sup><m:r>2</m:r></m:sup></m:sSup>';
const SOLUTION = `<m:f><m:num><m:r>-b±</m:r>${root('', `${SQUARE}<m:r>-4ac</m:r>`)}</m:num><m:den><m:r>2a</m:r></m:den></m:f>`;

test.each([
  ['〖5y2〗 与 〖3x12〗', '<p>〖5y<sup>2</sup>〗 与 〖3x<sup>12</sup>〗</p>', '5y^2 与 3x^{12}', false],
  [
    '若分式x2-1x+2的值为0',
    `<p>若分式<!--[if gte msEquation 12]><m:oMath>${FRACTION}</m:oMath><![endif]-->${PICTURE}的值为0</p>`,
    '若分式$\\frac{x^2-1}{x+2}$的值为0',
    true,
  ],
  [
    '根是-b±b2-4ac2a和3x',
    `<p>根是<!--[if gte msEquation 12]><m:oMath>${SOLUTION}</m:oMath><![endif]-->${PICTURE}和<!--[if gte msEquation 12]><m:oMath>${root('<m:r>3</m:r>', '<m:r>x</m:r>')}</m:oMath><![endif]-->${PICTURE}</p>`,
    '根是$\\frac{-b±\\sqrt{b^2-4ac}}{2a}$和$\\sqrt[3]{x}$',
    true,
  ],
  ['若分式的值为0', '<p>若分式<img>的值为0</p>', '若分式的值为0', true],
])(
  '%s pasted from a document keeps its formulas, or the form says what to look for',
  async (plain, html, typed, isDoubtful) => {
    const { page, call } = await openApp({ stage: '高中', hash: '#/paper' });
    await call('paperQuickAdd');
    const stem = page.getByLabel('题干');
    await stem.focus();
    await stem.evaluate(
      (field, [plain, html]) => {
        const clipboardData = new DataTransfer();
        clipboardData.setData('text/plain', plain!);
        clipboardData.setData('text/html', html!);
        field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
      },
      [plain, html],
    );
    expect(await stem.inputValue()).toBe(typed);
    expect(await page.getByText('可能没带全').count()).toBe(isDoubtful ? 1 : 0);
  },
);

test('a question pasted over another one takes its place, with options and answer', async () => {
  const { page, call } = await openApp({ stage: '高中', hash: '#/paper' });
  await call('paperQuickAdd');
  const stem = page.getByLabel('题干');
  for (const text of [
    '和是\nA. 1\nB. 2\nC. 3\nD. 4\n【答案】A',
    '（9分）积是\nA. 5\nB. 6\nC. 7\nD. 8\n【答案】B',
  ]) {
    await stem.selectText();
    await stem.evaluate((field, text) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text/plain', text);
      field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
    }, text);
  }
  expect(await stem.inputValue()).toBe('积是');
  const fields = await page
    .locator('#ppFormAnchor input')
    .evaluateAll((all) => all.map((each) => (each as HTMLInputElement).value));
  expect(fields).toEqual(expect.arrayContaining(['5', '6', '7', '8', 'B', '9']));
});

test('the paper of a newer version is shown and stays as it is; fields that this one does not know are handed on', async () => {
  const KEY = 'jv_paper_v1';
  const newer = { ...stored, v: 2, seal: 'A' };
  const kept = ({ page }: OpenedApp) => page.evaluate((key) => JSON.parse(localStorage.getItem(key)!), KEY);
  const app = await openApp({ stage: '高中', hash: '#/paper', storage: { [KEY]: newer } });
  await app.call('paperStep', 3);
  expect(await text(app.page)).toMatch(/更新的版本[\s\S]*手写的题/);
  await app.call('paperClearConfirm');
  expect(await kept(app)).toEqual(newer);

  const next = await openApp({ stage: '高中', hash: '#/paper', storage: { [KEY]: { ...newer, v: 1 } } });
  await next.call('paperDel', 'm1');
  expect(await kept(next)).toMatchObject({ v: 1, seal: 'A', basket: ['b:essay:1', 'ai1_0'] });
});

test('two tabs work on one paper, and neither loses what was typed in the other', async () => {
  const one = await openApp({ hash: '#/paper' });
  const two = await openApp({ hash: '#/paper', device: one.context });
  const type = async ({ page, call }: OpenedApp, stem: string) => {
    await call('paperQuickAdd');
    await page.getByLabel('题干').fill(stem);
    await press(page, '加入卷篮');
  };
  const shown = ({ page }: OpenedApp) => expect.poll(() => page.locator('#p-paper').innerText());
  await type(one, '第一题');
  await shown(two).toContain('1 题');
  await type(two, '第二题');
  await shown(one).toContain('2 题');
  await one.page.reload();
  await one.call('arrived');
  await one.call('paperStep', 3);
  await shown(one).toMatch(/第一题[\s\S]*第二题/);

  // The second tab offers what the first has begun. Whoever types another question over it takes nothing away.
  const stem = ({ page }: OpenedApp) => page.getByLabel('题干');
  const begin = async (tab: OpenedApp, text: string) => {
    await tab.call('paperQuickAdd');
    await stem(tab).fill(text);
  };
  await begin(one, '半道甲题');
  await begin(two, '半道乙题');
  for (const [tab, half] of [[one, '半道甲题'], [two, '半道乙题']] as const) {
    await tab.page.reload();
    await tab.call('arrived');
    await tab.call('paperQuickAdd');
    expect(await stem(tab).inputValue()).toBe(half);
  } // biome-ignore format: two tabs
});

test('a form that stands open and empty takes what a closed tab had begun', async () => {
  const one = await openApp({ hash: '#/paper' });
  await one.call('paperQuickAdd');
  const two = await openApp({ hash: '#/paper', device: one.context });
  await two.call('paperQuickAdd');
  await two.page.getByLabel('题干').fill('半道题');
  await two.page.close();
  await press(one.page, /下一步/);
  await press(one.page, '接着写');
  expect(await one.page.getByLabel('题干').inputValue()).toBe('半道题');
});

test('two tabs prepare two classes: a change of stage in one leaves the question that is typed in the other', async () => {
  const senior = await openApp({ stage: '高中', hash: '#/paper' });
  await senior.call('paperQuickAdd');
  const stem = senior.page.getByLabel('题干');
  await stem.fill('求数列');

  const junior = await openApp({ hash: '#/teach', device: senior.context });
  await junior.call('teachStage', '初中');
  await junior.go('#/paper');
  await junior.call('paperQuickAdd');
  await junior.page.getByLabel('题干').fill('解方程');
  await press(junior.page, '加入卷篮');

  await stem.pressSequentially('的通项');
  await press(senior.page, '加入卷篮');
  const stems = ({ page }: OpenedApp) => expect.poll(() => page.locator('#p-paper .item').allTextContents());
  for (const { call } of [senior, junior]) await call('paperStep', 3);
  await stems(senior).toEqual([expect.stringContaining('求数列的通项')]);
  await stems(junior).toEqual([expect.stringContaining('解方程')]);
});

test('the AI fills a paper up; three questions that stand on it already are asked for anew', async () => {
  const { state } = standin;
  const user = { id: 'jv-AAAA-2222', nick: '林老师', role: 'user' as const, token: 'token' };
  addAccount(state, { ...user, tokens: [user.token], balance: 50 });
  const attack = '<img src=x onerror="hacked=1">';
  const foreign = [
    { type: '单选', q: `$5 ${attack}`, opts: ['1', '2', '3', attack], ans: 'd', kp: attack },
    { type: '单选', q: '没有答案', opts: ['1', '2', '3', '4'] },
  ];
  state.ai.answers = [{ content: paperFor() }, { content: JSON.stringify(foreign) }];
  state.ai.cache = true;
  const { page, errors, call } = await openApp({
    session: user,
    stage: '初中',
    hash: '#/paper',
    settings: { AUTH_BASE: standin.url },
  });
  await call('paperStep', 2);
  await press(page, 'AI 补题');
  const ask = () => press(page, 'AI 补 3 题');
  await ask();
  await page.getByText('3 题 · 16 分').waitFor();
  await call('paperClearConfirm');
  await ask();
  await page.getByText('1 题 · 3 分').waitFor();
  for (const step of [3, 4]) await call('paperStep', step);
  await press(page, '附答案与解析');
  expect(await page.locator('.pp-ans').innerText()).toContain('1. D');
  expect(await page.evaluate(() => 'hacked' in globalThis)).toBe(false);
  expect(errors).toEqual([]);
});

test('marks are kept although the page was left with the caret in their field', async () => {
  const { page } = await openApp({ stage: '高中', book: 'alg1', hash: '#/paper' });
  const marks = page.locator('#p-paper input.marks').first();
  await marks.click();
  await marks.press('ControlOrMeta+a');
  await page.keyboard.type('7');
  await page.reload();
  await expect.poll(() => marks.inputValue()).toBe('7');
});
