import { esc, letter } from '../../base/text';
import { runOf } from '../../quiz/answer-run';
import { qzT } from '../../quiz/question-text';
import { act, EVENT, THIS, VALUE } from '../../shell/act';
import { button, choice, link } from '../../shell/markup';
import { piece } from '../../shell/paint';
import { astrayNote } from './options';
import { basketButton, card, field, optionLine, paperTypeTag, unsavedNote } from './parts';
import { isPicked, NO_STEM, PAPER_CFG, PAPER_TYPES, type PaperItem, paper, paperItem } from './state';
import { stemText } from './stem';

/** Questions of the teacher's own. */
export function paperManualCardHtml(): string {
  const { form } = PAPER_CFG;
  const typed = paper.PAPER_MANUAL_IDS.flatMap((id) => paperItem(id) ?? []);
  const list = typed.length
    ? `<p class="lab">已录入的手动题（${typed.length}）</p>${typed.map(typedRow).join('')}`
    : '';
  const note = '<p class="note">自己写题干、选项、答案和分值加入卷篮，适合临时补充或录课本原题。</p>';
  return card(
    '手动录入',
    (form.open ? paperFormHtml() : note) + list,
    form.open ? '' : link('＋ 录入一道题', act('paperFormNew')),
  );
}

function typedRow(item: PaperItem): string {
  const { id, type, marks, kp, q } = item;
  const options = optionLine(item);
  const isOpen = PAPER_CFG.form.open && PAPER_CFG.form.editId === id;
  return `<div class="typed"><div class="row"><span class="tag">手动</span>${paperTypeTag(type)}<span class="kp">${marks} 分 · ${qzT(kp)}</span>
    ${link('编辑', act('paperFormEdit', id))}${basketButton(id, isPicked(id))}</div>
    <p class="lines">题干：${stemText(q)}</p>${options && `<p>${options}</p>`}${astrayNote(item)}${isOpen ? '' : unsavedNote(id)}</div>`;
}

/** No question needs more, and a preview of a pasted book would hold up the page. */
const LONGEST = 4000;

type TextField = 'marks' | 'q' | 'ans' | 'why' | 'kp';

function paperFormHtml(): string {
  const { form } = PAPER_CFG;
  const { editId, type, msg, missing } = form;
  const input = (name: TextField, hint: string, more = '') =>
    `<input ${more} maxlength="${LONGEST}" placeholder="${hint}" value="${esc(form[name])}" oninput="${act('paperFormField', name, VALUE)}">`;
  const types = PAPER_TYPES.map((each) => choice(each, each === type, act('paperFormType', each)));
  const options = form.opts.map(
    (text, i) =>
      `<input aria-label="选项 ${letter(i)}" maxlength="${LONGEST}" placeholder="选项 ${letter(i)}" value="${esc(text)}" oninput="${act('paperFormOption', i, VALUE)}">`,
  );
  const message = msg && `<p class="remark ${msg === NO_STEM ? 'gold' : 'good'}" role="status">${msg}</p>`;
  return `<div id="ppFormAnchor" onpaste="${act('paperFormPaste', EVENT)}">${picture()}
    <p class="lab">题型</p><div class="chips">${types.join('')}</div>
    <p class="lab">分值</p><p>${input('marks', '', 'class="marks" aria-label="分值" type="number" inputmode="numeric" min="1" max="100"')} 分 · 默认带出该题型分值，可改</p>
    ${field('题干', `<textarea id="ppq-${runOf(form.opts)}" rows="3" maxlength="${LONGEST}" placeholder="输入题干内容（可直接录入真实题目）" oninput="${act('paperFormField', 'q', VALUE)}">${esc(form.q)}</textarea>`)}
    ${missing && `<p class="remark gold" role="status">${missing}</p>`}
    <p class="note">公式写在两个 $ 之间：<code>$\\frac{1}{2}$</code> 印出来是 ${qzT('$\\frac{1}{2}$')}。选项、答案、解析也一样。</p>
    ${type === '单选' ? `<p class="lab">选项（A–D）</p><div class="two">${options.join('')}</div>` : ''}
    <div class="two">${field('答案', input('ans', '如 A / 答案内容'))}${field('解析（选填）', input('why', '选填'))}</div>
    ${field('知识点 / 标签（选填）', input('kp', '如：第一章 集合'))}${message}
    <div class="pair">${button(editId ? '保存修改' : '加入卷篮', act('paperFormSave', true))}${button(editId ? '取消编辑' : '收起', act('paperFormCancel'), 'ghost')}</div></div>`;
}

/** The picture itself is set on its element: in the markup, each tap would copy millions of characters. */
function picture(): string {
  const { ocr } = PAPER_CFG.form;
  const text = ocr
    ? `已选图片：${esc(ocr.name)}（待识别，接入后自动回填题干 / 选项 / 答案）`
    : '在这里拍照或选图片；识别功能接入后，结果会自动填入题干、选项和答案。';
  const pick = (name: string, id: string, mode: string, more = '') =>
    `<label class="chip pick-file">${name}<input id="${id}" type="file" accept="image/*" ${more} onchange="${act('paperOcrPick', THIS, mode)}"></label>`;
  return `<div class="remark">${ocr ? piece('ppOcrImg', '<img alt="待识别图片" width="52" height="52">') : ''}
    <b>图片 / 拍照识别</b><p class="note">${text}</p><div class="chips">${pick('拍照识别', 'ppOcrCam', '拍照', 'capture="environment"')}
    ${pick('选图片识别', 'ppOcrFile', '图片')}${ocr ? link('清除', act('paperOcrClear')) : ''}</div></div>`;
}
