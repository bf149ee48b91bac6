import { foreignLarge } from '../../base/foreign';
import { letter } from '../../base/text';
import { qzAnsTxt, severalSign } from '../../quiz/answers';
import type { QuestionItem } from '../../quiz/types';

function teachAnsText(item: Pick<QuestionItem, 'ans'>): string {
  const { ans } = item;
  const isChoice = typeof ans === 'number' || (Array.isArray(ans) && ans.length > 0);
  return isChoice
    ? `正确答案：${qzAnsTxt(item)}`
    : `参考答案：${foreignLarge(String(ans ?? '') || '（暂无）')}`;
}

export const solution = (item: QuestionItem, lead = ''): string =>
  `<b class="lines">${teachAnsText(item)}</b>${item.why ? `<p class="lines">${lead}${foreignLarge(item.why)}</p>` : ''}`;

export const stem = ({ q, ans }: QuestionItem): string =>
  `<p class="stem lines">${severalSign(q, [ans].flat().length)}${foreignLarge(q)}</p>`;

/** Options to read, not to tap. */
export const optionBoxes = ({ opts = [] }: QuestionItem): string =>
  opts.length
    ? `<ul class="opts">${opts.map((text, i) => `<li class="opt"><b>${letter(i)}. </b><span class="lines">${foreignLarge(text)}</span></li>`).join('')}</ul>`
    : '';
