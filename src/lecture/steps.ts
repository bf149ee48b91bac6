import type { CataloguePoint } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { segment } from '../shell/markup';
import { piece } from '../shell/paint';
import { extHtml } from './ext-box';
import { figBox } from './figures';
import { SNAP_OPEN } from './folds';
import { bullet, card, foldHeader, forward, keyPoints, lines, paragraphs, pitfall } from './markup';
import { mHint } from './method-hint';
import { gateHtml, toolHtml } from './portals';
import { preferences, UNI_TIERS } from './preferences';
import { questionBlock } from './question';
import { passageOf, proofBox, srcBox } from './source-box';
import { uni } from './state';
import { thmCard } from './theorem-cards';
import type { FullLecture, LectureDefinition, LectureQuestion, LectureVisual, Snap } from './types';
import { type Model, modelOf } from './visual';

/** What a page shows below its frame. */
export interface Drawn {
  markup: string;
  model?: Model;
}

/** A question and, once it is answered, the way on. */
function asked(slot: string, question: LectureQuestion, next: string): string {
  const answered = uni.ans[slot] !== undefined;
  return (
    questionBlock(slot, question, { above: mHint(question) }) +
    (answered ? forward(next, act('uniNext')) : '')
  );
}

export function diagnosis({ id }: CataloguePoint, { diag, snap }: FullLecture): Drawn {
  const first = card('诊断 · 先看你现在怎么理解', asked('0', diag, '进入直观'));
  return { markup: first + (snap ? summary(id, snap) : '') };
}

function summary(id: string, { one, keys, pit, hook }: Snap): string {
  const open = Boolean(SNAP_OPEN[id]);
  const header = foldHeader({
    left: '速览 · 一屏看完',
    closed: `一句话 · 关键 ${keys.length} 点 · 坑`,
    open,
    toggle: act('snapToggle', id),
  });
  const body = `<p class="qk-one">${words(one)}</p>${keyPoints(keys)}${pitfall(pit)}${hook ? lines([hook], 'remark') : ''}`;
  return `<section class="card">${header}${open ? body : ''}</section>`;
}

const IN_A_SENTENCE: LectureVisual = {
  title: '这一条只给一句话',
  text: '这条定理的直观不在画面上 —— 一句话：<b>把符号当成动作来看</b>，先想它在你脑子里对应的那幅图，再往下看三档定义。',
};

export function picture(_: CataloguePoint, { visual = IN_A_SENTENCE }: FullLecture): Drawn {
  const { title, text, type, i0, fig } = visual;
  const model = modelOf(type, i0);
  const label = fig || model ? '直观 · 先把画面建立起来' : '直观 · 一句话先建立感觉';
  const body = `<h2>${words(title)}</h2>${lines([text])}${figBox(fig)}${model?.markup ?? ''}`;
  return { markup: card(label, body + forward('看正式定义', act('uniNext'))), model };
}

export function definition(point: CataloguePoint, record: FullLecture): Drawn {
  const { defn } = record;
  const tier = { l1: intuition, l2: rigour, l3: practice }[preferences.uniTier];
  const tiers = UNI_TIERS.map(({ k, n, s }) =>
    segment(`${n}<small>${s}</small>`, k === preferences.uniTier, act('setTier', k)),
  );
  const ask = asked('2', defn.ask, '看例子与反例');
  const body = `<div class="tiers seg">${tiers.join('')}</div>${tier(defn, point)}`;
  return {
    markup: `${card('定义 · 同一件事，三个深度', body)}
      <section class="card">${ask}${gateHtml(record)}${toolHtml(record)}</section>`,
  };
}

const intuition = ({ l1 }: LectureDefinition): string =>
  `<div class="tier"><h2>${words(l1.t)}</h2>${paragraphs(l1.text)}</div>
  <p class="note">看不懂正式定义时，先留在这一层；读顺了再切到 L2 见原文。</p>`;

function rigour(
  { formal, fig, pieces, src = {}, proof, note }: LectureDefinition,
  point: CataloguePoint,
): string {
  const { id, book } = point;
  const { page, text } = passageOf(id, src);
  const readings = pieces.map(({ s, cn }) => `<div><dt>${words(s)}</dt><dd>${words(cn)}</dd></div>`).join('');
  return `${piece('def-formal', `<div class="formal">${paragraphs(formal)}</div>`)}${figBox(fig)}
    ${readings && piece('def-pieces', `<dl class="pieces">${readings}</dl>`)}
    ${piece('def-source', srcBox(id, book, page, src, text))}${proof ? piece('def-proof', proofBox(proof)) : ''}
    ${thmCard(id)}<p class="remark good">${words(note)}</p>`;
}

const practice = ({ l3 }: LectureDefinition): string =>
  `<div class="tier"><h2>${words(l3.t)}</h2>${l3.items.map((item) => bullet(words(item))).join('')}
    <p class="l3-tip">${words(l3.tip)}</p></div>`;

export function example(_: CataloguePoint, record: FullLecture): Drawn {
  const { lab = '例子 · 用定义判断' } = record.example;
  return { markup: card(words(lab), asked('3', record.example, '进入追问与小测') + extHtml(record)) };
}
