import { hooks } from '../catalogue/hooks';
import { words } from '../catalogue/markup';
import { linkKeys, sourceOf } from '../catalogue/toc';
import { act } from '../shell/act';
import { foldLabel, foldSign } from '../shell/markup';
import { UNI_STEP } from '../shell/origin';
import { SRC_ALSO, SRC_OPEN } from './folds';
import { lines, paragraphs, RETOLD } from './markup';
import { setTier } from './preferences';
import type { LectureSource } from './types';

const PENDING = '待录入';

/** The items of the printed index that a source names. */
export const itemsOf = ({ key, keys }: LectureSource = {}): string[] => keys ?? (key ? [key] : []);

/** Pages and paragraphs of a definition's source, from the record itself or from the items that it names. */
export function passageOf(id: string, src: LectureSource): { page: string; text: string[] | undefined } {
  const named = itemsOf(src);
  const keys = new Set([...(named.length ? named : linkKeys(id)), SRC_ALSO[id] ?? []].flat());
  const entries = [...keys].flatMap((key) => sourceOf(key) ?? []);
  const pages = entries.map(({ page }) => page).filter(Boolean);
  return {
    page: src.page || pages.join(' · ') || PENDING,
    text: src.text ?? (entries.length ? entries.flatMap(({ text }) => text) : undefined),
  };
}

/** The textbook's definition, folded to one line until the reader asks for it. */
export function srcBox(
  id: string,
  book: string,
  page: string,
  src: LectureSource,
  text: readonly string[] | undefined,
): string {
  const place = `<span class="at">${book} · ${page}</span>`;
  const toggle = act('srcToggle', id);
  if (!SRC_OPEN[id])
    return `<button type="button" class="orig-bar" aria-expanded="false" onclick="${toggle}"><b>教材原文</b>${place}<span>${foldLabel(false)}</span></button>`;
  const note = src.note ? `<p><b>定位：</b>${words(src.note)}。</p>` : '';
  const body = text
    ? `${lines(text, 'otxt')}<p class="ofoot">（据原书${RETOLD}，公式按书内写法呈现；图形与图表未录入。）</p>${hooks.passageChips(text, id)}`
    : '<p><b>原文待录入。</b>后期按这个位置录入原书表述（带页码），这一段固定显示原文，AI 的解释只能围着它讲，不能改写定义与定理。</p>';
  return `<div class="orig"><button type="button" class="orig-head" aria-expanded="true" onclick="${toggle}"><b>教材原文</b>${place}<span>${foldLabel(true)}</span></button>
    <div class="ob">${note}${body}</div>
    <button type="button" class="orig-foot" onclick="${toggle}">收起原文${foldSign(true)}</button></div>`;
}

const DEFINITION = 2;

/** A lecture shows its definition and the textbook passage when it is drawn next. */
export function showPassage(id: string): void {
  setTier('l2');
  SRC_OPEN[id] = true;
  UNI_STEP[id] = DEFINITION;
}

export const proofBox = (text: string): string =>
  `<details class="more"><summary>想看推导（照原书节次，默认收起，不影响读五步）</summary>${paragraphs(text)}</details>`;
