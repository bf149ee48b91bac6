import { aiClosed } from '../account/ai/gate';
import { lostAnswer } from '../account/ai/lost';
import { failure } from '../account/page-parts';
import { NO_SERVER, serverMode } from '../account/session';
import { addDays, dueLabel } from '../base/dates';
import { quietly } from '../base/quietly';
import { esc } from '../base/text';
import { act } from '../shell/act';
import {
  ARROW,
  button,
  entry,
  foldLabel,
  foldSign,
  link,
  pageHead,
  rowEntry,
  sheetHead,
  titled,
} from '../shell/markup';
import { menu } from '../shell/menu';
import { closeOverlay, openSheet } from '../shell/overlay';
import { paint } from '../shell/paint';
import { writing } from './ai/write';
import { bookStatistics } from './book-page';
import { enPubLoad, library } from './library';
import { wordCount } from './paragraph';
import { getProgs, isDone } from './progress';
import * as settings from './settings';
import { tierStories } from './stories';
import type { Band, Story } from './types';
import { dueByBand, dueWords, getWords } from './words';

const { EN_BANDS, EN_LEN, bandName, curBand, curLen } = settings;

/** The method card is open. */
let introOpen = false;

export function renderEnList(): void {
  if (library.stale && !library.EN_PUB_BUSY) library.EN_PUB = null;
  if (!serverMode()) library.EN_PUB = [];
  paint(
    'p-en',
    `${header()}<div class="hub"><div>${introOpen ? METHOD : ''}${reviewCards()}${actions()}${libraryCard()}
      <section class="card book">${statistics()}${rowEntry(BOOK, bookLine(' · 看每个词到第几轮'), toBook)}</section></div>
      <div class="shelf">${tier()}</div></div>`,
  );
  if (library.EN_PUB === null && !library.EN_PUB_BUSY) setTimeout(enPubLoad);
}

export function toggleEnIntro(): void {
  introOpen = !introOpen;
  renderEnList();
}

function header(): string {
  const bands = settings.BAND_ORDER.map((band) => ({
    text: bandEntry(band),
    call: act('setBand', band),
    on: band === curBand(),
  }));
  const lengths = settings.LEN_ORDER.map((len) => ({
    text: `${EN_LEN[len]}篇`,
    call: act('setLen', len),
    on: len === curLen(),
  }));
  const menus =
    menu({ toggle: 'toggleBandMenu', label: bandName(), entries: bands }) +
    menu({ toggle: 'toggleLenMenu', label: settings.lenName(), entries: lengths });
  const help = `<button type="button" class="chip help" aria-label="学习方法" aria-expanded="${introOpen}" onclick="${act('toggleEnIntro')}">?</button>`;
  return pageHead('英语学习', act('backTo', '#/home'), help + menus);
}

function bandEntry(band: Band): string {
  const due = dueWords(band).length;
  return due ? `${EN_BANDS[band]} · ${due} 个词要复习` : EN_BANDS[band];
}

const METHOD = `<section class="card tinted"><p class="lab">学习方法 · 语境认词</p>
  <p>先读短故事把词放回句子里认识，看核心词时挑出要记的收进词库，再做细节题、词性判断、复盘；收进词库的词按艾宾浩斯曲线定时复习。难度和篇幅各自独立，词库按难度分开存。</p></section>`;

/** Where another band's words are due as well, a bare figure would deny them. */
function statistics(): string {
  const isAlone = dueByBand().every(({ band }) => band === curBand());
  return bookStatistics(`${bandName()}词库`, '', isAlone ? undefined : `${bandName()}待复习`);
}

function reviewCards(): string {
  const cards = dueByBand().map(({ band, words }) => {
    const line = `${EN_BANDS[band]} · 今天该复习了`;
    const go = '<span class="btn">开始复习</span>';
    return entry(`${words.length} 个词`, line, act('startReview', band), go, 'due');
  });
  if (cards.length) return cards.join('');
  const [next] = settings.BAND_ORDER.flatMap((band) => getWords(band).map(({ due }) => due)).sort();
  const when = next && next > addDays(1) ? `下一批 ${dueLabel(next)}` : '明天再来';
  return `<p class="hint centred">${next === undefined ? '词库还是空的，先读一篇故事' : `今天的词都复习完了，${when}`}</p>`;
}

function actions(): string {
  const refusal = quietly(() => aiClosed('en')) ?? '';
  // While it writes, the keyboard stays on the button.
  const off = refusal ? 'disabled' : `aria-disabled="${writing.enAiBusy}"`;
  if (!refusal) writing.enAiErr ||= lostAnswer('en', '短文');
  const trouble = writing.enAiErr && failure(writing.enAiErr);
  return `<div class="acts">
    <button type="button" class="btn" ${off} onclick="${act('enAiGen')}">${writing.enAiBusy ? 'AI 正在写…' : '✦ AI 生成短文'}</button>
    ${button('公共库抽一篇', act('enPubRandom'), 'ghost')}
    <button type="button" class="btn ghost" aria-haspopup="dialog" onclick="${act('openEnTopMenu')}">题库${foldSign()}</button></div>
    ${refusal ? `<p class="hint">${esc(refusal)}</p>` : trouble}`;
}

function libraryCard(): string {
  const { EN_PUB, enPubOpen } = library;
  const count = EN_PUB?.length ?? 0;
  const title = `英语公共库${count ? ` · ${count} 篇` : ''}`;
  const fold = count ? `<span>${foldLabel(enPubOpen)}</span>` : '';
  return `<section class="card" id="enPubCard">
    <button type="button" class="pub-head" aria-expanded="${enPubOpen}" onclick="${act('enPubToggle')}"><b>${title}</b>${fold}</button>
    ${libraryBody()}</section>`;
}

function libraryBody(): string {
  if (!serverMode()) return `<p class="note">${NO_SERVER}</p>`;
  const canShare = !quietly(() => aiClosed('en'));
  const { EN_PUB, EN_PUB_ERR, enPubOpen } = library;
  if (!EN_PUB) return '<p class="note">正在加载英语公共库…</p>';
  if (EN_PUB_ERR)
    return `<p class="remark bad">${esc(EN_PUB_ERR)}</p>${button('重新加载', act('enPubLoad', true), 'ghost')}`;
  if (!EN_PUB.length)
    return `<p class="note">还没有人分享短文。${canShare ? '学完一篇 AI 短文后，可以在复盘页上传到英语公共库。' : ''}</p>`;
  if (!enPubOpen) return '';
  const rows = EN_PUB.map((story, i) => {
    const { band, len, scene } = story;
    const line = `${EN_BANDS[band]} · ${EN_LEN[len]}篇 · ${esc(scene)} · ${facts(...size(story))}`;
    return storyRow(i, story, line, act('enOpenPub', story.id));
  });
  return `<p class="note">其他小伙伴分享的 AI 短文，点一篇就能读并练习。</p>${rows.join('')}
    <p class="to-end">${link('刷新公共库', act('enPubLoad', true))}</p>`;
}

/** Facts beside each other, each on one line with the dot before it. */
const facts = (...list: string[]) =>
  list.map((fact, i) => `<span class="nb">${i ? '· ' : ''}${fact}</span>`).join(' ');
const size = (story: Story) => [`${wordCount(story)} 词`, `${story.words.length} 个核心词`];

const storyRow = (at: number, { title }: Story, line: string, call: string) =>
  `<button type="button" class="row" onclick="${call}"><span class="num">${at + 1}</span>${titled(
    `<span lang="en">${esc(title)}</span>`,
    line,
  )}${ARROW}</button>`;

function tier(): string {
  const stories = tierStories();
  const progress = getProgs();
  const rows = stories.map((story, i) => {
    const marks = [...(story.ai ? ['AI 生成'] : []), ...(isDone(progress[story.id]) ? ['已练完'] : [])];
    const line = `${esc(story.scene)} · ${esc(story.level)} · ${facts(...size(story), ...marks)}`;
    return storyRow(i, story, line, act('openStory', story.id));
  });
  const count = stories.length ? `${stories.length} 篇` : '还没有文章';
  return `<h2 class="tier-name">${settings.tierLabel()} · ${settings.LEN_RANGE[curLen()]}</h2>
    ${rows.length ? `<div class="card rows">${rows.join('')}</div>` : ''}
    <p class="hint">这一档现在 ${count}${stories.some(({ ai }) => ai) ? '（含 AI 生成）' : ''}，篇幅可切短/中/长；换一篇会在三档之间轮换</p>
    ${rows.length ? button('换一篇（在短 / 中 / 长之间轮换）', act('pickNextFromList'), 'ghost') : ''}`;
}

const BOOK = '我的单词积累';
const bookLine = (more = '') => `${bandName()} · ${getWords().length} 个词${more}`;
/** The page's change of address closes the sheet that the entry may lie in. */
const toBook = act('goHash', '#/words');

const SHEET = 'enTopMenu';
export const closeEnTopMenu = (): void => closeOverlay(SHEET);

export function openEnTopMenu(): void {
  const title = '英语题库';
  const markup = `${sheetHead(title, act('closeEnTopMenu'))}${rowEntry(BOOK, bookLine(), toBook)}`;
  openSheet({ id: SHEET, label: title, markup });
}
