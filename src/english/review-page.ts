import { todayStr } from '../base/dates';
import { readTab, writeTab } from '../base/tab-memory';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { button, icon, pageHead } from '../shell/markup';
import { goTo } from '../shell/router';
import { say } from '../shell/say';
import { soonBox } from '../shell/soon';
import { paintView } from '../shell/view';
import { sensesOf } from './meaning';
import { curBand } from './settings';
import { explained } from './tap-word';
import type { Band } from './types';
import { dueByBand, dueWords, gradeWord, type WordEntry } from './words';

const toList = act('backTo', '#/en');
const DONE = icon('<circle cx="12" cy="12" r="8.5"/><path d="m8.5 12.3 2.5 2.5 4.8-5.2"/>');

const newRun = (band: Band, queue: WordEntry[]) => ({
  band,
  /** The words that were due when it began, as they were then. */
  queue,
  idx: 0,
  revealed: false,
  ok: 0,
  no: 0,
});
/** The running review; it outlives its page, and for a day one that the phone has dropped. */
let rv = newRun('gen', []);
const RUN = 'jv_review';
const keepRun = () => writeTab(RUN, JSON.stringify([todayStr(), rv]));

function findRun(): void {
  const [day, run] = JSON.parse(readTab(RUN) ?? '[]');
  if (day === todayStr() && run.idx < run.queue.length) rv = { ...run, revealed: false };
}

export function forgetReview(): void {
  rv = newRun('gen', []);
  keepRun();
}

export function startReview(band = curBand()): void {
  const queue = dueWords(band);
  if (!queue.length) {
    alert('今天没有到期的词');
    return;
  }
  rv = newRun(band, queue);
  void goTo('#/review');
}

export function revealReview(): void {
  rv.revealed = true;
  renderReview();
}

export function answerReview(remembered: boolean): void {
  const word = rv.queue[rv.idx];
  if (!word) return;
  if (gradeWord(rv.band, word.w, remembered)) rv[remembered ? 'ok' : 'no']++;
  rv.idx++;
  rv.revealed = false;
  keepRun();
  renderReview();
  if (rv.idx === rv.queue.length) say(result());
}

const result = () => `记得 ${rv.ok} 个 · 忘了 ${rv.no} 个`;

export function renderReview(): void {
  if (!rv.queue.length) findRun();
  // Whoever opens this page by its address begins with what is due.
  const [due] = rv.queue.length ? [] : dueByBand();
  if (due) rv = newRun(due.band, due.words);
  const word = rv.queue[rv.idx];
  const body = word
    ? card(word)
    : rv.queue.length
      ? summary()
      : soonBox('今天没有到期的词', '', DONE, button('返回', toList));
  const head = pageHead('单词复习', toList);
  paintView('p-review', `${rv.idx} ${rv.revealed}`, `${head}<div class="arriving">${body}</div>`);
}

function card(entry: WordEntry): string {
  const { w, pos, cn, col, story, stage } = explained([entry], rv.band)[0]!;
  const { idx, queue, revealed } = rv;
  const done = Math.round((idx / queue.length) * 100);
  const question = `<p class="hint">先在心里想它的意思和词性，再看答案</p>${button('显示答案', act('revealReview'))}`;
  const meaning = sensesOf({ pos, cn })
    .map((sense) => `${esc(sense.cn)}\u3000<span class="tag">${esc(sense.pos)}</span>`)
    .join('<br>');
  const answer = `<p class="meaning" id="rv-meaning">${meaning}</p>
    <p class="note">搭配：${esc(col ?? '—')}</p>
    <div class="flip-acts">${button('忘了', act('answerReview', false), 'ghost')}${button('记得', act('answerReview', true))}</div>`;
  return `<p class="pick-line"><span>第 ${idx + 1} / ${queue.length} 个</span><span>第 ${stage + 1} 轮 · 今天</span></p>
    <div class="bar" aria-hidden="true"><i style="width:${done}%"></i></div>
    <section class="card flip" role="group" tabindex="-1" data-focus aria-labelledby="rv-word" aria-describedby="rv-meaning">
    <p class="flip-w" id="rv-word" lang="en">${esc(w)}</p><p class="lab">来自《${esc(story ?? '')}》</p>
    ${revealed ? answer : question}</section>`;
}

function summary(): string {
  const { ok, queue } = rv;
  return `<section class="card result"><p class="score"><b class="score-n">${ok} / ${queue.length}</b>${result()}</p></section>
    <section class="card"><h2>接下来会发生什么</h2><ul class="tips">
      <li>记得的词升到下一轮，间隔更长：1 → 2 → 4 → 7 → 15 天</li>
      <li>忘掉的词回到第 1 轮，明天重新开始，不用有压力</li></ul></section>
    ${button('看我的词库', act('openBand', rv.band))}${button('返回英语首页', toList, 'ghost')}`;
}
