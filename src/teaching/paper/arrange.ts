import { esc } from '../../base/text';
import { qzT } from '../../quiz/question-text';
import { act, VALUE } from '../../shell/act';
import { BACKWARD, link, ONWARD } from '../../shell/markup';
import { toggle } from './blueprint';
import { astrayNote } from './options';
import {
  begunQuestion,
  card,
  marksField,
  numeral,
  optionLine,
  paperTypeTag,
  stepButtons,
  typeHead,
  unsavedNote,
} from './parts';
import { marksOf, PAPER_CFG, PAPER_TYPE_NAME, type PaperItem, type PaperType, sections } from './state';
import { stemText } from './stem';

/** Step 3: the questions in their order, each with its marks. */
export function paperStep3Html(): string {
  const { showHead, showNote, showAns } = PAPER_CFG;
  const parts = sections();
  const blocks = parts.map(
    ({ type, items, first }, n) =>
      typeHead(type, paperSecHead(type, n, items)) +
      items.map((item, i) => box(item, first + i, i === 0, i === items.length - 1)).join(''),
  );
  return (
    card(
      '③ 编排 · 试卷结构',
      `<p class="note">卷子标题、卷头信息在第 ① 步「定卷」里改；这一步只管题目的顺序、分值和整卷开关。</p>
      <div class="chips">${toggle('卷头信息', showHead, act('paperSetHead', !showHead))}
        ${toggle('卷头说明', showNote, act('paperSetNote', !showNote))}
        ${toggle('附答案与解析', showAns, act('paperSetAns', !showAns))}</div>
      ${begunQuestion()}${blocks.join('') || '<p class="note">卷篮是空的，先回第 ② 步选题。</p>'}`,
      parts.length ? link('一键清空卷篮', act('paperClearAsk'), 'warn') : '',
    ) +
    stepButtons(act('paperStep', 2), act('paperStep', 4), [`${BACKWARD}上一步`, `下一步：预览导出${ONWARD}`])
  );
}

function paperSecHead(type: PaperType, section: number, items: readonly PaperItem[]): string {
  const [first, sum] = [items[0]!.marks, marksOf(items)];
  const isSame = items.every(({ marks }) => marks === first);
  const worth = isSame ? `每小题 ${first} 分，共 ${sum} 分` : `共 ${items.length} 题，${sum} 分`;
  return `${numeral(section)}、${PAPER_TYPE_NAME[type]}（${worth}）`;
}

export const moveButtonId = (id: string, by: 1 | -1): string => `pp${by < 0 ? 'up' : 'down'}-${id}`;

function box(item: PaperItem, number: number, isFirst: boolean, isLast: boolean): string {
  const { id, type, manual, ai, marks, q, ans, why } = item;
  const name = `第 ${number} 题`;
  const move = (sign: string, way: string, by: -1 | 1, isEnd: boolean) =>
    `<button type="button" id="${moveButtonId(esc(id), by)}" class="side${isEnd ? ' dim' : ''}" aria-label="${name}${way}" onclick="${act('paperMove', id, by)}">${sign}</button>`;
  const options = optionLine(item);
  return `<article class="item"><div class="tools">${paperTypeTag(type)}${manual ? '<span class="tag">手动</span>' : ''}${ai ? '<span class="tag">AI</span>' : ''}
      <span>${marksField(`${name}分值`, marks, act('paperSetMark', id, VALUE))} 分</span>
      ${manual ? link('改', act('paperFormEdit', id)) : ''}<span class="moves">${move('↑', '上移', -1, isFirst)}${move('↓', '下移', 1, isLast)}
      <button type="button" class="side warn" aria-label="删去${name}" onclick="${act('paperDel', id)}">删</button></span></div>
    <p class="lines">${number}. ${stemText(q)}</p>${options && `<p>${options}</p>`}
    <p class="note lines">答案：${qzT(ans) || '—'}${why && `\u3000解析：${qzT(why)}`}</p>${astrayNote(item)}${unsavedNote(id)}</article>`;
}
