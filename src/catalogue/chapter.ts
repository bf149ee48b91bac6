import { METH_NAMES } from '../../generated/lists';
import { canTypeset, fitMath } from '../base/formula';
import { idle } from '../base/idle';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { redrawWith } from '../shell/awaited';
import { afterFrame } from '../shell/later';
import { button, entry, foldSign, ONWARD, pageHead, rowEntry } from '../shell/markup';
import { menu } from '../shell/menu';
import { paint, piece } from '../shell/paint';
import { getStage, STAGES } from '../shell/stage';
import { curBook, uniBooksOf } from './books';
import { czCard, rj2Card } from './contents-cards';
import { foldAttributes } from './fold-memory';
import { hooks } from './hooks';
import { indexCards } from './index-cards';
import { knowledgeCard, quickCard } from './knowledge-list';
import { words } from './markup';
import { uniGet } from './progress';
import { tocOf } from './toc';
import type { UniBook } from './types';

const CONTENTS: Record<string, (book: UniBook) => string> = {
  spc: rj2Card,
  prob: rj2Card,
  czds: czCard,
  czjh: czCard,
};

/** The hub of the maths side. */
export function renderChapter(): void {
  const stage = getStage();
  const book = curBook();
  const recs = uniGet();
  const frame = { head: header(stage), quiz: quizActions(), books: bookRow(stage, book) };
  const ofBook = {
    hero: netHero(book),
    contents: CONTENTS[book.id]?.(book) ?? '',
    methods: stage === '高中' ? METHOD_CARDS : '',
    points: knowledgeCard(book, recs) + (tocOf(book.id).length ? '' : quickCard(book, recs)),
    ...indexCards(book),
    conclusions: hooks.conclusionBox(book),
    graph: graphEntry(book),
    note: `<p class="note book-note">${words(book.note)}</p>`,
    table: book.id === 'prob' ? normalTable() : '',
  };
  paint('p-chapter', pieces('chapter', frame) + pieces(book.id, ofBook));
  document.getElementById('p-chapter')!.dataset.of = book.id;
  showCurrentBook();
  // Nearly all formulas lie further down, so the page doesn't wait for them.
  if (!canTypeset()) redrawWith(['formulas'], 'chapter', (run) => afterFrame(() => idle(run)));
}

/** Pieces of another book are others: building them is cheaper than patching. */
const pieces = (owner: string, parts: Record<string, string>) =>
  Object.entries(parts)
    .map(([name, markup]) =>
      piece(`${owner}-${name}`, `<div class="part" data-part="${name}">${markup}</div>`),
    )
    .join('');

/** What needs measures, and so a visible page. */
export function chapterShown(): void {
  fitMath(document.getElementById('p-chapter'));
  showCurrentBook();
}

function header(stage: string): string {
  const entries = STAGES.map((text) => ({ text, call: act('setStage', text), on: text === stage }));
  const stages = menu({ toggle: 'toggleStageMenu', look: 'stage-btn', label: esc(stage), entries });
  return pageHead('数学', act('backTo', '#/home'), stages);
}

const quizActions = () => `<div class="quiz-acts">
  ${button('✦ AI 出题 · 选题', act('qzHome'), 'qza1')}
  ${button('公共题库抽题', act('jvpbDrawRandom'), 'ghost qza2')}
  <button type="button" class="btn ghost qza3" aria-haspopup="dialog" onclick="${act('openQzTopMenu')}">题库${foldSign()}</button></div>`;

function bookRow(stage: string, current: UniBook): string {
  const books = uniBooksOf(stage).map(({ id, name, chapter }) => {
    const on = id === current.id;
    return `<button type="button" class="bk${on ? ' on' : ''}" aria-pressed="${on}" onclick="${act('setBook', id)}"><b>${name}</b><small>${chapter}</small></button>`;
  });
  return `<div class="bk-row strip">${books.join('')}</div>`;
}

/** Brings the current book into the visible part of its row, without moving the page. */
function showCurrentBook(): void {
  const row = document.querySelector<HTMLElement>('.bk-row');
  const book = row?.querySelector<HTMLElement>('.on');
  if (!row || !book) return;
  const left = book.offsetLeft - row.offsetLeft;
  const hidden = left < row.scrollLeft || left + book.offsetWidth > row.scrollLeft + row.clientWidth;
  if (hidden) row.scrollLeft = left - 16;
}

const netHero = ({ id, name }: UniBook) =>
  ['ana', 'ana2'].includes(id)
    ? entry(
        '✦ 知识网',
        `${name} · 全书的点连成一张网 · 260 个点 · 83 枚精讲金星`,
        act('goHash', '#/net'),
        `<span class="go-text">进网${ONWARD}</span>`,
      )
    : '';

const METHOD_CARDS = entry(
  '解题方法卡',
  `${Object.keys(METH_NAMES).length} 张 · 10 类 · 题面可提思路 · 可搜索`,
  act('goHash', '#/meth'),
);

function graphEntry({ id, name }: UniBook): string {
  const size = id === 'ana' ? null : hooks.graphSize(id);
  if (!size) return '';
  const line = `${size.nodes} 个节点 · ${size.edges} 条关系 · 谁是谁的前置`;
  return entry(`◈ ${name} · 知识血缘图谱`, line, act('goHash', '#/graph'));
}

const normalTable =
  () => `<details class="card contents" ${foldAttributes('table')}><summary><h2>附表 2 · 标准正态分布表 <small>点开查表${foldSign()}</small></h2></summary>
  ${rowEntry('输入 z 直接查 Φ(z)', '标准正态分布表 · 0.00~3.99 全表可点', act('goHash', '#/zt'))}</details>`;
