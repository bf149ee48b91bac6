import { METH_NAMES } from '../../generated/lists';
import { own } from '../base/shape';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { ONWARD } from '../shell/markup';
import { WIDE } from './markup';
import type { LectureQuestion } from './types';

/** The ways from a question to the card of the method that solves it. */

const open = (method: string) => act('goHash', `#/meth/${method}`);

/** Between the question and its options: how the method helps here. */
export function mHint({ mm = '', mh }: LectureQuestion): string {
  const name = own(METH_NAMES, mm);
  if (!name) return '';
  return `<button type="button" class="mth-hint" onclick="${open(mm)}"><b class="mth-hi">✦ 给个思路</b>
    ${mh ? `<span class="mth-ht">${words(mh)}</span>` : ''}<span class="mth-hm">${words(name)}${ONWARD}</span></button>`;
}

/** The same, for those who want to think first. */
export function foldedHint(question: LectureQuestion): string {
  const hint = mHint(question);
  return hint && `<details class="more"><summary>✦ 想要思路，点这里</summary>${hint}</details>`;
}

/** Below an answered question. */
export function mUsed({ mm = '' }: LectureQuestion, pick: number | undefined): string {
  const name = own(METH_NAMES, mm);
  if (!name || pick === undefined) return '';
  return `<button type="button" class="mth-used" onclick="${open(mm)}">这题用到 · <b class="mth-m">${words(name)}</b>${WIDE}看方法卡${ONWARD}</button>`;
}
