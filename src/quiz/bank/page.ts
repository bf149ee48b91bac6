import { whyNoSets } from '../../account/ai/gate';
import { authToken, serverMode } from '../../account/session';
import { esc } from '../../base/text';
import { act } from '../../shell/act';
import { later } from '../../shell/later';
import { BACKWARD, button, icon, pageHead, STAR } from '../../shell/markup';
import { paint, piece } from '../../shell/paint';
import { soonBox } from '../../shell/soon';
import { focusOn } from '../../shell/view';
import { qzLib, qzStarList, starsOf } from '../library';
import { SHARE, sharing } from '../public/share';
import { inBooks } from '../question-types';
import type { QuestionSet } from '../types';
import { qzStarBtn, setBody, setCard, setName, starCard, starsGo } from './cards';
import { bank, onStarTab } from './state';

/**
 * A full bank holds 1,200 questions. Its sets are drawn one by one, as the reader comes near them, and a tap
 * draws only what it changes.
 */
const AHEAD = '1200px';

interface Card {
  id: string;
  draw: () => string;
}

let cards: Card[] = [];
let shown = 0;

export const isListed = (id: string): boolean => cards.some((card) => card.id === id);

const drawn = (from: number, to: number) =>
  cards
    .slice(from, to)
    .map(({ draw }) => draw())
    .join('');

export function renderBank(): void {
  const page = document.getElementById('p-bank');
  if (!page) return;
  const sets = qzLib();
  cards = onStarTab()
    ? qzStarList(sets).map((star) => ({ id: star.set.id, draw: () => starCard(star) }))
    : sets.map((set) => ({ id: set.id, draw: () => setCard(set) }));
  // Who comes to the page sees its top; who is on it keeps what she has scrolled through.
  if (!page.classList.contains('on')) shown = 0;
  paint(
    page,
    `${pageHead('我的题库', act('jvBack', '#/quiz'), `<span id="qzbtab">${tab(sets)}</span>`)}
    <div class="hub"><section class="card" id="qzbhead">${head(sets)}</section>
    <div><div id="qzcards">${drawn(0, shown)}</div><div id="qzmore"></div>${cards.length ? '' : empty()}
    <div id="qzbend">${end()}</div></div></div>`,
  );
  watch();
}

let watcher: IntersectionObserver | undefined;

/** Draws the next cards whenever the end of those on the page comes near the screen. */
function watch(): void {
  watcher?.disconnect();
  const more = document.getElementById('qzmore')!;
  watcher = new IntersectionObserver(
    (changes) => {
      // A busy device tells several changes at once, an old "not yet near" first.
      if (!changes.some((end) => end.isIntersecting) || shown >= cards.length) return;
      document.getElementById('qzcards')!.insertAdjacentHTML('beforeend', drawn(shown, shown + 1));
      shown++;
      // Asked again, since the end may still be near.
      watcher!.unobserve(more);
      watcher!.observe(more);
    },
    { rootMargin: AHEAD },
  );
  watcher.observe(more);
}

/** After a change that leaves the list as it is. */
export function drawHead(): void {
  const sets = qzLib();
  paint('qzbtab', tab(sets));
  paint('qzbhead', head(sets));
  paint('qzbend', end());
}

/** One set has changed. */
export function drawSet(set: QuestionSet): void {
  const card = cards.find(({ id }) => id === set.id);
  if (!card || onStarTab()) return;
  card.draw = () => setCard(set);
  paint(`set-${set.id}`, setBody(set));
}

/** One set has gone: the keyboard goes on with its neighbour. */
export function dropSet(id: string): void {
  cards = cards.filter((card) => card.id !== id);
  shown--;
  const gone = document.getElementById(`set-${id}`);
  const next = gone?.nextElementSibling ?? gone?.previousElementSibling;
  gone?.remove();
  if (cards.length) drawHead();
  else renderBank();
  focusOn(next ? `#${CSS.escape(next.id)} h2` : '#p-bank h1');
}

/** One question of the list has got or lost its star. */
export function drawStar(sets: readonly QuestionSet[], set: QuestionSet, index: number): void {
  const card = cards.find(({ id }) => id === set.id);
  if (card) card.draw = () => setCard(set);
  paint(`star-${set.id}-${index}`, qzStarBtn(set, index));
  paint(`name-${set.id}`, setName(set));
  paint('qzbtab', tab(sets));
}

const starCount = (sets: readonly QuestionSet[]) => sets.reduce((sum, set) => sum + starsOf(set), 0);

function tab(sets: readonly QuestionSet[]): string {
  const stars = starCount(sets);
  return onStarTab()
    ? `<button type="button" class="chip on" onclick="${act('qzBankTab', 'all')}">${BACKWARD}全部 ${sets.length}</button>`
    : `<button type="button" class="chip" onclick="${act('qzBankTab', 'star')}">${STAR} 收藏${stars ? ` ${stars}` : ''}</button>`;
}

/** A part of the page that comes right after the tap is answered. */
const inTime = (id: string, markup: string) => piece(id, `<div>${later(markup)}</div>`);

function head(sets: readonly QuestionSet[]): string {
  const starTab = onStarTab();
  const count = starTab ? starCount(sets) : sets.length;
  const print = starTab ? `导出成打印版（收藏 ${count} 题）` : `导出成打印版（全部 ${count} 套）`;
  return `<h2>${starTab ? `${STAR} 收藏 · ${count} 题` : `共 ${count} 套题`}</h2>
    <p class="note">${starTab ? '点右上角回「全部」继续加星标；取消哪道题的星标，它就从这里移走。' : '每出一套题就自动存一份，这里不占缓存名额，删缓存也还在。每道题右边点 ☆ 是单独给这道题加星标（不是整套），加过星的都汇总到右上角「收藏」里。'}</p>
    <button type="button" class="btn" ${count ? '' : 'disabled'} onclick="${act('qzLibHtmlView')}">${print}</button>
    ${inTime('qzbdo', `<div class="pair"><button type="button" class="btn ghost" ${count ? '' : 'disabled'} onclick="${act('qzLibDlView')}">导出文字（${starTab ? '收藏' : '全部'}）</button>${button('收进旧缓存', act('qzLibImport'), 'ghost')}</div>${!starTab && count && serverMode() ? uploadAll(count) : ''}`)}
    <p class="remark good" role="status">${esc(bank.QZ_FLASH)}</p>
    ${inTime('qzbhow', `<p class="note">「导出文字」给的是纯文本（公式保留 $…$ 写法），方便粘进 Word 再改；「打印版」给的是网页，双击用浏览器打开，公式会排好，直接打印就是一张张卷子。${serverMode() ? `<br>${sharing.wasAsked() ? `交卷看解析后，分数下面有「${SHARE}」，传不传由你决定` : '交卷看解析后会弹出提示，由你决定要不要上传到公共题库'}；所有登录用户都能在公共题库看到已上传的题。以前缓存里已有的题，点「收进旧缓存」补进来后，再点「上传到公共题库」也能分享。` : ''}</p>`)}`;
}

const uploadAll = (count: number) =>
  bank.QZ_PUB_BUSY
    ? '<button type="button" class="btn ghost" disabled>正在上传到公共题库…</button>'
    : button(`把这 ${count} 套全部上传到公共题库`, act('qzUploadAllPub'), 'ghost');

const NO_STARS = icon('<path d="m12 4 2.5 5.2 5.7.8-4.1 4 1 5.7-5.1-2.7-5.1 2.7 1-5.7-4.1-4 5.7-.8z"/>');
const NO_SETS = icon('<path d="M5 7.5h10.5V20H5zM8.5 7.5V4H19v12.5h-3.5M8 11.5h4.5M8 15h4.5"/>');

function empty(): string {
  if (onStarTab())
    return soonBox(
      '收藏还空着。回到「全部」，在每道题右边点 ☆ 给好题加星标，它们就会汇总到这里。',
      '',
      NO_STARS,
      button('看全部题', act('qzBankTab', 'all')),
    );
  const closed = whyNoSets();
  return closed
    ? soonBox(
        `题库还空着：${closed}。${inBooks()}`,
        '',
        NO_SETS,
        button('去课本', act('goHash', '#/chapter')),
      )
    : soonBox(
        '题库还空着。去出题台生成一套，它就会自动存到这里。',
        '',
        NO_SETS,
        button('去出题', act('goHash', '#/quiz')),
      );
}

const end = () =>
  cards.length && !onStarTab()
    ? `<section class="card">${button(bank.QZ_CLR ? '再点一次就真清空' : '清空题库', act('qzLibClear'), bank.QZ_CLR ? 'warn' : 'ghost')}${bank.QZ_CLR ? starsGo(qzLib()) : ''}${authToken() ? '<p class="note">题库跟着账号走：清空以后，其他设备上的也没有了。</p>' : ''}</section>`
    : '';
