import { letter } from '../../base/text';
import { qzAnsTxt, severalSign } from '../../quiz/answers';
import { qzT } from '../../quiz/question-text';
import type { QuestionItem } from '../../quiz/types';

export function teachAnsText(item: Pick<QuestionItem, 'ans'>): string {
  const { ans } = item;
  const isChoice = typeof ans === 'number' || (Array.isArray(ans) && ans.length > 0);
  return isChoice ? `正确答案：${qzAnsTxt(item)}` : `参考答案：${qzT(String(ans ?? '') || '（暂无）')}`;
}

export const stem = ({ q, ans }: QuestionItem): string =>
  `<p class="stem lines">${severalSign(q, [ans].flat().length)}${qzT(q)}</p>`;

/** Options to read, not to tap. */
export const optionBoxes = ({ opts = [] }: QuestionItem): string =>
  opts.length
    ? `<ul class="opts">${opts.map((text, i) => `<li class="opt"><b>${letter(i)}. </b><span class="lines">${qzT(text)}</span></li>`).join('')}</ul>`
    : '';
