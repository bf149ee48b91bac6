import { letter } from '../base/text';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { piece } from '../shell/paint';
import { type Option, optionList, remark } from '../shell/question';
import { isExplained, ladHtml } from './ladder';
import { mUsed } from './method-hint';
import { type ShownQuestion, shownPick, shownQuestion } from './option-order';
import { isSettled, uni } from './state';
import type { LectureQuestion } from './types';

const LADDER_BELOW =
  '这个选项不对。先别急着看答案 —— 下面有梯子，可以一层一层往回答题；真要答案，走到最后一层，点「看完整讲解」。';
const THINK_AGAIN = '这个选项不对。挑战档先不给答案 —— 再想想，还可以改选一次。';

/** The option rows. After a pick the picked one is marked, and the right one too unless it is held back. */
function optList(question: ShownQuestion, pick: number | undefined, slot: string, reveal: boolean): string {
  const { opts, ans, order } = question;
  const option = (text: string, i: number): Option => {
    const picked = i === pick;
    const right = pick === undefined ? undefined : i === ans && (picked || reveal);
    const call = act('uniPick', slot, order[i]!, order[ans]!);
    return { text: words(text), call, picked, right };
  };
  return optionList(`q${slot}-stem`, opts.map(option));
}

/** What a question shows beside its stem, options and feedback. */
interface Setting {
  /** Before the stem, such as "2. ". */
  number?: string;
  /** Between stem and options. */
  above?: string;
  /** The quiz's highest level: no answer before the second miss. */
  strict?: boolean;
}

export function questionBlock(slot: string, question: LectureQuestion, setting: Setting = {}): string {
  const shown = shownQuestion(uni.id!, slot, question);
  const { q, ans, why, hint, sim } = shown;
  const { number = '', above = '', strict = false } = setting;
  const pick = shownPick(shown, uni.ans[slot]);
  const ladder = !strict && Boolean(hint?.length || sim);
  // The ladder leads to the answer: it would be pointless below an option that is green already.
  const held = strict ? !isSettled(slot, question) : ladder && pick !== ans && !isExplained(slot);
  const fbLine = () => {
    if (pick === undefined) return '';
    if (pick === ans) return remark(true, `对。${words(why)}`);
    if (held) return remark(false, strict ? THINK_AGAIN : LADDER_BELOW);
    return remark(false, `正确答案：${letter(ans)}。${ladder ? '' : words(why)}`);
  };
  return piece(
    `q${slot}`,
    `<div><p class="stem" id="q${slot}-stem" tabindex="-1">${number}${words(q)}</p>${above}
    ${optList(shown, pick, slot, !held)}
    <div class="news"><div aria-live="polite">${fbLine()}</div>${mUsed(question, pick)}${ladHtml(slot, pick, strict)}</div></div>`,
  );
}
