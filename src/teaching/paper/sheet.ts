import { esc } from '../../base/text';
import { severalSign } from '../../quiz/answers';
import { areLong } from '../../quiz/option-letters';
import { qzT } from '../../quiz/question-text';
import { act } from '../../shell/act';
import { BACKWARD } from '../../shell/markup';
import { toggle } from './blueprint';
import { answerOnSheet, lettersIn, printed } from './options';
import { begunQuestion, card, numeral, stepButtons, unsavedNote } from './parts';
import {
  marksOf,
  PAPER_CFG,
  PAPER_TYPE_NAME,
  type PaperItem,
  type PaperType,
  paperHeaderFields,
  paperTotal,
  sections,
} from './state';
import { stemText } from './stem';

export const paperTitle = (): string => PAPER_CFG.title || '数学试卷';

const rightOnes = (item: PaperItem) => lettersIn(item).length;
const isSame = (items: readonly PaperItem[]) => items.every(({ marks }) => marks === items[0]!.marks);

const TASK: Record<PaperType, string> = {
  单选: '在每小题给出的四个选项中，只有一项是符合题目要求的',
  填空: '请将答案填写在题中横线上',
  解答: '解答应写出文字说明、证明过程或演算步骤',
};

/** What a section's heading says after its name. */
export function sectionNote(type: PaperType, items: readonly PaperItem[]): string {
  const sum = `共 ${marksOf(items)} 分`;
  const hasFour = items.every((item) => [0, 4].includes(printed(item).length));
  const task =
    (hasFour ? TASK[type] : TASK[type].replace('四个', '')) +
    (items.some((item) => rightOnes(item) > 1) ? '（标「多选」的有多项）' : '');
  if (type === '解答') return `共 ${items.length} 小题，${sum}。${task}。`;
  return isSame(items)
    ? `每小题 ${items[0]!.marks} 分，${sum}。${task}。`
    : `${sum}。每题分值见题号后标注；${task}。`;
}

/** The paper as it is printed; on the screen its preview. */
export function paperSheetHtml(): string {
  const { showHead, showNote, showAns, note } = PAPER_CFG;
  const time = PAPER_CFG.time.trim().replace(/^\d+$/, '$& 分钟');
  const fields = showHead ? paperHeaderFields() : [];
  const head = fields.map((name) => `<span class="pp-hitem"><em>${esc(name)}</em>：<i></i></span>`);
  const parts = sections();
  const body = parts.map(({ type, items, first }, n) => {
    const questions = items.map((item, i) => question(item, first + i, !isSame(items)));
    return `<section class="pp-sec"><h3 class="pp-sech">${numeral(n)}、${PAPER_TYPE_NAME[type]}：<small>${sectionNote(type, items)}</small></h3>${questions.join('')}</section>`;
  });
  const keys = parts.map(
    ({ type, items, first }, n) =>
      `<h4 class="pp-anssec">${numeral(n)}、${PAPER_TYPE_NAME[type]}</h4>${items.map((item, i) => answer(item, first + i)).join('')}`,
  );
  return `<article class="pp-paper" id="paperSheet">${head.length ? `<div class="pp-headline">${head.join('')}</div>` : ''}
    <h2>${esc(paperTitle())}</h2><p class="pp-sub">（满分 ${paperTotal()} 分${time && `，考试时间 ${esc(time)}`}）</p>
    ${showNote && note.trim() ? `<p class="pp-tips">${qzT(note)}</p>` : ''}
    ${body.join('') || '<p class="pp-none">（卷篮为空，请先选题）</p>'}
    ${showAns && keys.length ? `<section class="pp-ans"><h3 class="pp-anstitle">参考答案与解析</h3>${keys.join('')}</section>` : ''}</article>`;
}

const LINE = '<span class="pp-blank"></span>';

/**
 * Blanks as people write them: lines of both widths, the dashes that a Chinese keyboard gives for them, and brackets
 * with nothing inside; formulas underline a space.
 */
const DRAWN = /＿+|(?:\\_)+|—{3,}|—+(?=[，。；]|\s*$)|\\underline\s*\{(?:[\s~]|\\q?quad|\\[ ,;:])+\}/g;
const BRACKETS = /(（)\s*(）)|(\()\s+(\))/g;
const BLANK = '____';

/** Blanks are long enough to write on, wherever the stem has them; one without any ends in a line. */
export function withLines(stem: string): string {
  const text = stem.replace(DRAWN, BLANK).replace(BRACKETS, `$1$3${BLANK}$2$4`);
  return text.includes('__') ? stemText(text).replace(/_{2,}/g, LINE) : stemText(text) + LINE;
}

function question(item: PaperItem, number: number, withMarks: boolean): string {
  const { type, q, marks } = item;
  const marked = `${withMarks ? `<small>（${marks} 分）</small>` : ''}${severalSign(q, rightOnes(item))}`;
  const stem = type === '填空' ? withLines(q) : stemText(q);
  const options = type === '单选' ? printed(item) : [];
  const isLong = areLong(options.map(({ text }) => text));
  const rows = options.map(({ text, sign }) => `<span>${sign}. ${qzT(text)}</span>`);
  return `<div class="pp-item"><div class="pp-qtext lines"><b>${number}.</b> ${marked}${stem}</div>
    ${rows.length ? `<div class="pp-opts${isLong ? ' long' : ''}">${rows.join('')}</div>` : ''}${type === '解答' ? '<div class="pp-space"></div>' : ''}</div>`;
}

function answer(item: PaperItem, number: number): string {
  const why = item.why && `\u3000【解析】${qzT(item.why)}`;
  return `<p class="pp-ansitem">${number}. <b>${qzT(answerOnSheet(item)) || '—'}</b>${why}</p>`;
}

/** Step 4: what will be printed, and how to get a clean file of it. */
export function paperStep4Html(): string {
  const { showAns } = PAPER_CFG;
  const parts = sections();
  const count = parts.reduce((sum, { items }) => sum + items.length, 0);
  const changed = parts.flatMap(({ items, first }) =>
    items.map(({ id }, i) => unsavedNote(id, `第 ${first + i} 题改了一半，还没保存：卷子上是原来的。`)),
  );
  const line = `${count} 题 · ${parts.length} 个大题 · 满分 ${paperTotal()} 分${showAns ? ' · 附答案页' : ''}`;
  return (
    card(
      'A4 白底预览',
      `<p class="note">${line}</p>${toggle('附答案与解析（另起一页）', showAns, act('paperSetAns', !showAns))}${begunQuestion()}${changed.join('')}`,
    ) +
    paperSheetHtml() +
    card(
      '导出说明',
      `<p class="note lines">· 版式：A4 纵向，上下页边距 16–18mm、左右 14mm，白底无底纹，可直接黑白打印。
· 卷头字段带下划线占位；副标题为「满分 X 分，考试时间 X 分钟」；大题说明按标准写法（选项唯一、填在横线上、解答写出步骤）。
· 点击下面按钮唤起系统打印：目的地选「另存为 PDF」，缩放 100%，取消「页眉和页脚」，即可得到干净的 PDF。
· 答案与解析独立成页（另起一页），题号与试卷一致。</p>`,
    ) +
    stepButtons(act('paperStep', 3), act('paperPrint'), [`${BACKWARD}上一步`, '打印 / 导出 PDF（A4）'])
  );
}
