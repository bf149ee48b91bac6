import { esc } from '../../base/text';
import { act, EVENT, VALUE } from '../../shell/act';
import { button, choice, link, ONWARD } from '../../shell/markup';
import { getStage } from '../../shell/stage';
import { counter } from '../markup';
import { card, field, marksField, typeHead } from './parts';
import {
  basketItems,
  itemsOfType,
  MOST_EACH,
  marksOf,
  PAPER_CFG,
  type PaperItem,
  type PaperType,
  paper,
  paperTotal,
  STANDARD_FIELDS,
} from './state';

/** Step 1: how many questions of each type, their marks, and the head of the paper. */
export function paperStep1Html(): string {
  const { title } = PAPER_CFG;
  const { PAPER_TIP } = paper;
  paper.PAPER_TIP = '';
  return (
    card(
      '① 定卷 · 试卷蓝图',
      `${field('试卷标题', `<input value="${esc(title)}" oninput="${act('paperType', 'title', VALUE)}">`)}
      <p class="stage">学段 <b>${esc(getStage())}</b></p><p class="lab">题型与分值（可自定义）</p>
      ${paperPerRowHtml('单选', '一、选择题')}${paperPerRowHtml('填空', '二、填空题')}${paperEssayBlockHtml()}
      <p class="total"><span>共 ${basketItems().length} 题</span><b>总分 ${paperTotal()} 分</b></p>
      ${PAPER_TIP && `<p class="remark gold" id="${TIP}" role="status">${PAPER_TIP}</p>`}
      <p class="note">下一步「选题」把题加进卷篮（我的题库 / AI 补题 / 手动录入）；题干正文统一在第 ③ 步「编排」里看。</p>`,
    ) + head()
  );
}

/** Why a tap on "+" has added nothing. */
export const TIP = 'ppTip';

function paperPerRowHtml(type: PaperType, title: string): string {
  const items = itemsOfType(type);
  const each = type === '单选' ? PAPER_CFG.singlePer : PAPER_CFG.fillPer;
  const count = counter({
    what: `${title}题数`,
    value: items.length,
    least: 0,
    call: (by) => act('paperCount', type, by),
  });
  const per = counter({
    what: `${title}每题分值`,
    value: each,
    least: 1,
    most: MOST_EACH,
    call: (by) => act('paperPerStep', type, by),
  });
  // Typed questions keep their own, and so does one whose marks were set by hand.
  const others = items.filter(({ marks }) => marks !== each).length;
  const note = others ? `<p class="note">其中 ${others} 题另有分值，在第 ③ 步改。</p>` : '';
  return `<div class="plan">${typeHead(type, title)}<p>${count} 题</p><p>每题 ${per} 分</p>
    <p class="sum">小计 ${marksOf(items)} 分</p>${note}</div>`;
}

function paperEssayBlockHtml(): string {
  const items = itemsOfType('解答');
  const before = basketItems().length - items.length;
  const rows = items.map((item, i) => essayRow(item, before + i + 1)).join('');
  return `<div class="plan essays">${typeHead('解答', '三、解答题')}
    <p class="sum">共 ${items.length} 题 · 小计 ${marksOf(items)} 分</p>
    <p>统一每题 ${marksField('解答题统一每题分值', esc(PAPER_CFG.essayUnity), act('paperEssaySet', VALUE))} 分 ${link('应用', act('paperEssayUnify'))}</p>
    ${rows || '<p class="note">还没有解答题，点下面「＋ 添加解答题」逐题加。</p>'}
    ${button('＋ 添加解答题', act('paperCount', '解答', 1), 'ghost dashed')}</div>`;
}

const essayRow = ({ id, marks, manual }: PaperItem, number: number) =>
  `<p class="essay"><span>第 ${number} 题</span>${marksField(`第 ${number} 题分值`, marks, act('paperSetMark', id, VALUE))} 分
    ${manual ? '<span class="tag">手动</span>' : ''}<button type="button" class="close" aria-label="移出第 ${number} 题" onclick="${act('paperDel', id)}">×</button></p>`;

function head(): string {
  const { showHead, showNote, newField, time, note, custom } = PAPER_CFG;
  const help = `<button type="button" class="help" aria-label="卷头字段位置说明" title="卷头字段位置说明" onclick="${act('paperHelpToggle', true)}">？</button>`;
  const fields = [
    ...STANDARD_FIELDS.map((name) => toggle(name, PAPER_CFG.headOn[name]!, act('paperFieldToggle', name))),
    ...custom.map(customField),
  ];
  return card(
    '卷头信息',
    `${toggle('显示卷头', showHead, act('paperSetHead', !showHead))}
    <p class="lab">顶部字段（点选显示 / 隐藏）</p><div class="chips">${fields.join('')}</div>
    <div class="add"><input aria-label="自定义字段" placeholder="自定义字段，如 科目 / 命题人 / 座位号" value="${esc(newField)}"
      oninput="${act('paperType', 'newField', VALUE)}" onkeydown="${act('paperFieldKey', EVENT)}">${button('添加', act('paperFieldAdd'), 'ghost')}</div>
    ${field('副标题 · 时间', `<input placeholder="如 45 分钟" value="${esc(time)}" oninput="${act('paperType', 'time', VALUE)}">`)}
    <p class="lab">卷头说明</p>${toggle('显示说明', showNote, act('paperSetNote', !showNote))}
    <textarea rows="2" aria-label="卷头说明" placeholder="写给学生的说明；留空不显示" oninput="${act('paperType', 'note', VALUE)}">${esc(note)}</textarea>
    <p class="note">显示在副标题下方、题目上方；支持多行，打印时保留换行。点上方「？」看各字段位置。</p>
    ${button(`下一步：选题${ONWARD}`, act('paperStep', 2))}`,
    help,
  );
}

export const toggle = (name: string, on: boolean, call: string): string =>
  choice(`${on ? '✓ ' : ''}${esc(name)}`, on, call);

const customField = (name: string) =>
  `<span class="own">${toggle(name, Boolean(PAPER_CFG.headOn[name]), act('paperFieldToggle', name))}
    <button type="button" class="close" aria-label="删除字段 ${esc(name)}" onclick="${act('paperFieldDel', name)}">×</button></span>`;
