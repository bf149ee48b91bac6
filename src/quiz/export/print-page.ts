import { timeText } from '../../base/dates';
import { esc, letter } from '../../base/text';
import { qzAnsTxt } from '../answers';
import { titlesOf } from '../chapter-points';
import { areLong } from '../option-letters';
import { qzHEsc } from '../question-text';
import type { OpenSet, QuestionItem } from '../types';

/** What the page needs stands in it: it is opened from a folder, far from the app. */
const STYLE = `
body { max-width: 820px; margin: 26px auto; padding: 0 22px; color: #1d2b3f;
  font: 16px/1.9 "Songti SC", "Noto Serif SC", Georgia, serif; }
h2 { margin: 0 0 4px; font-size: 18px; font-weight: 600; color: #2c6bb5; }
h3 { margin: 26px 0 10px; break-before: page; break-after: avoid; font-size: 15px; font-weight: 600; letter-spacing: 1px; color: #2c6bb5; }
.kp { margin: 0 0 14px; font-size: 13px; color: #5b7289; }
.q { margin-bottom: 18px; }
.stem { margin-bottom: 5px; }
.opts { margin-left: 10px; }
.opts div { margin: 2px 0; }
.a { margin-bottom: 10px; font-size: 14px; }
.au { margin-left: 14px; color: #5b7289; }
/* Worked answers are written step by step, a line each. */
.stem, .opts div, .an, .au { white-space: pre-line; overflow-wrap: anywhere; }
.q, .an { break-inside: avoid; }
/* Fractions as large as in a book. Without a font for formulas the digits are those of the text. */
math { font: 1.06em "Cambria Math", "STIX Two Math", "Latin Modern Math", Georgia, serif; math-style: normal; }
/* Browsers made from Chromium, which alone knows that region, show the source of a formula until version 109. */
@supports (-webkit-app-region: drag) and (not (math-style: normal)) {
  semantics > :first-child { display: inline; }
  annotation { display: none; }
  mi { font-style: italic; }
  mfrac { display: inline-flex; flex-direction: column; vertical-align: middle; text-align: center; line-height: 1.3; }
  mfrac:not([linethickness]) > :first-child { border-bottom: 1px solid; }
  msup > :last-child, msubsup > :last-child, mroot > :last-child { font-size: 0.7em; vertical-align: super; line-height: 1; }
  msub > :last-child, msubsup > :nth-child(2) { font-size: 0.7em; vertical-align: sub; line-height: 1; }
  mroot { display: inline-flex; flex-direction: row-reverse; }
  msqrt::before, mroot > :first-child::before { content: "√"; }
  msqrt > *, mroot > :first-child { border-top: 1px solid; }
  mover { display: inline-flex; flex-direction: column-reverse; align-items: center; line-height: 0.7; }
  mtable { display: inline-table; vertical-align: middle; }
  mtr { display: table-row; }
  mtd { display: table-cell; padding: 0 0.3em; }
}
/* An empty block that breaks the sheet would fall on one of its own where a set fills its last one. */
.set + .set { break-before: page; }
/* A formula wider than a phone scrolls by itself, or the whole page would shrink to its width. */
@media screen { .q, .a { overflow-x: auto; } .set + .set { margin-top: 52px; } }
@media print, (min-width: 600px) {
  .opts { display: grid; grid-template-columns: repeat(4, 1fr); column-gap: 12px; }
  .long { grid-template-columns: 1fr 1fr; }
}
@media print { body { max-width: none; margin: 0; padding: 0 12mm; } }
@page { margin: 14mm 12mm; }
`;

/** A printable page: each set begins a sheet, and so do its answers. */
export const qzHtml = (sets: readonly OpenSet[], noAns: boolean): string =>
  `<!doctype html><html lang="zh-CN"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>Orvessa题库</title><style>${STYLE}</style></head>
<body>${sets.map((set) => setBlock(set, noAns)).join('')}</body></html>`;

function setBlock({ tn, at, ids, items }: OpenSet, noAns: boolean): string {
  const head = `${esc(tn)} · ${items.length} 题 · ${timeText(at)}${noAns ? ' · 无答案' : ''}`;
  const points = ids.length ? `<p class="kp">知识点：${qzHEsc(titlesOf(ids).join('、'))}</p>` : '';
  const answers = noAns ? '' : `<h3>参考答案与解析</h3>${items.map(answer).join('')}`;
  return `<div class="set"><h2>${head}</h2>${points}${items.map(question).join('')}${answers}</div>`;
}

function question({ q, opts = [] }: QuestionItem, i: number): string {
  const options = opts.map((text, j) => `<div><b>${letter(j)}.</b> ${qzHEsc(text)}</div>`).join('');
  return `<div class="q"><div class="stem"><b>${i + 1}.</b> ${qzHEsc(q)}</div>${options && `<div class="opts${areLong(opts) ? ' long' : ''}">${options}</div>`}</div>`;
}

function answer(item: QuestionItem, i: number): string {
  const line = (name: string, text?: string) =>
    text ? `<div class="au">${name}：${qzHEsc(text)}</div>` : '';
  return `<div class="a"><div class="an"><b>${i + 1}.</b> 答案：${qzHEsc(qzAnsTxt(item))}</div>${line('用到', item.use)}${line('解析', item.why)}</div>`;
}
