import { timeText } from '../../base/dates';
import { letter } from '../../base/text';
import { qzAnsTxt } from '../answers';
import { titlesOf } from '../chapter-points';
import type { OpenSet, QuestionItem } from '../types';

const INDENT = '   ';

/** A set as plain text, for pasting into a document: formulas keep their dollar signs. */
export function qzLibText({ tn, at, ids, items }: OpenSet): string {
  const head = `Orvessa · ${tn} · ${items.length} 题 · ${timeText(at)}`;
  const points = ids.length ? [`知识点：${titlesOf(ids).join('；')}`] : [];
  return [head, ...points, '', ...items.flatMap(itemLines)].map((line) => `${line}\n`).join('');
}

function itemLines(item: QuestionItem, i: number): string[] {
  const { q, opts = [], use, why } = item;
  const more = [
    ...opts.map((text, j) => `${letter(j)}. ${text}`),
    `答案：${qzAnsTxt(item)}`,
    ...(use ? [`用到：${use}`] : []),
    ...(why ? [`解析：${why}`] : []),
  ];
  return [`${i + 1}. ${q}`, ...more.map((line) => INDENT + line), ''];
}
