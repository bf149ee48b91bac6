import { fourOptions } from '../../quiz/option-letters';
import { reveal } from '../../shell/reveal';
import { focusOn } from '../../shell/view';
import { draftOf, dropDraft, isBlank, keepDraft, takeDraft } from './drafts';
import { renderPaper } from './page';
import { pastedText, wholeQuestion } from './pasted';
import {
  NO_STEM,
  PAPER_CFG,
  PAPER_TYPE_NAME,
  type PaperItem,
  type PaperType,
  paper,
  paperDefaultMark,
  paperItem,
  paperParseMark,
} from './state';
import { closeForm, paperSave } from './store';

const { form } = PAPER_CFG;
const NO_LABEL = '手动录入';
const emptyTexts = () => ({
  q: '',
  opts: ['', '', '', ''],
  ans: '',
  why: '',
  kp: '',
  ocr: null,
  missing: '',
});

function showForm(): void {
  renderPaper();
  reveal(document.getElementById('ppFormAnchor'), { block: 'start' });
  focusOn('#ppFormAnchor textarea');
}

function leaveForm(): void {
  closeForm();
  renderPaper();
  focusOn('#p-paper [onclick*="paperFormNew"]');
}

/** Empty, unless a question was begun and never added. */
function paperFormNew(): void {
  const empty = { ...emptyTexts(), type: '单选', marks: paperDefaultMark('单选') };
  Object.assign(form, empty, takeDraft(), { open: true, editId: null, msg: '' });
  showForm();
}

function paperQuickAdd(): void {
  Object.assign(PAPER_CFG, { src: '手动', step: 2 });
  // An empty form takes what another tab has begun.
  if (!form.open || form.editId || (isBlank() && draftOf(null))) paperFormNew();
  else showForm();
}

function paperFormEdit(id: string): void {
  const item = paperItem(id);
  if (!item?.manual) return;
  const { type, marks, q, opts = [], ans, why, kp } = item;
  const four = emptyTexts().opts.map((_, i) => opts[i] ?? '');
  const texts = { type, marks, q, opts: four, ans, why, kp };
  Object.assign(form, emptyTexts(), texts, draftOf(id), { open: true, editId: id, msg: '' });
  Object.assign(PAPER_CFG, { src: '手动', step: 2 });
  showForm();
}

function paperFormType(type: PaperType): void {
  if (type === form.type) return;
  Object.assign(form, { type, marks: paperDefaultMark(type), msg: '' });
  keepDraft();
  renderPaper();
}

/** With `keep`, the form stays open for the next question of the same type. */
function paperFormSave(keep?: unknown): void {
  const q = form.q.trim();
  if (!q) {
    form.msg = NO_STEM;
    renderPaper();
    return;
  }
  const { type, editId } = form;
  const marks = paperParseMark(form.marks, paperDefaultMark(type));
  form.marks = marks;
  const [ans, why, kp] = [form.ans.trim(), form.why.trim(), form.kp.trim() || NO_LABEL];
  const opts = type === '单选' ? { opts: form.opts.map((text) => text.trim()) } : {};
  const item: PaperItem = {
    id: editId ?? `m${++paper.PAPER_MSEQ}`,
    type,
    kp,
    q,
    ans,
    why,
    marks,
    manual: true,
    ...opts,
  };
  paper.PAPER_ITEMS.set(item.id, item);
  dropDraft(editId);
  if (!editId) {
    paper.PAPER_MANUAL_IDS.push(item.id);
    paper.PAPER_BASKET.push(item.id);
    Object.assign(form, emptyTexts(), { msg: `已加入卷篮（${PAPER_TYPE_NAME[type]} · ${marks} 分）` });
  }
  if (editId || !keep) leaveForm();
  else renderPaper();
}

/** A new question is only put aside; the changes to an old one are given up. */
function paperFormCancel(): void {
  if (form.editId) dropDraft(form.editId);
  leaveForm();
}

function paperOcrPick({ files }: HTMLInputElement, mode: string): void {
  const file = files?.[0];
  if (!file) return;
  const reader = new FileReader();
  reader.onload = () => {
    form.ocr = { name: file.name || `${mode}图片`, src: String(reader.result), mode };
    renderPaper();
  };
  reader.readAsDataURL(file);
}

/** What the form has said ends with the next letter: it was about the question before, or about a missing stem. */
function typed(): void {
  keepDraft();
  paperSave();
  if (!form.msg || (form.msg === NO_STEM && !form.q.trim())) return;
  form.msg = '';
  renderPaper();
}

/** All four, copied from a paper and pasted into one field, go each into its own. */
function paperFormOption(i: number, text: string): void {
  const four = form.opts.every((other, k) => k === i || !other.trim()) ? fourOptions(text) : undefined;
  form.opts.splice(four ? 0 : i, four ? 4 : 1, ...(four ?? [text]));
  typed();
  if (!four) return;
  renderPaper();
  // A redraw leaves the field alone in which somebody writes.
  const field = document.activeElement;
  if (field instanceof HTMLInputElement) field.value = four[i]!;
}

const DRAWN = /<img|<math|msEquation/i;
const LOOK = '贴来的内容里有图片或公式，可能没带全，请对照原题看一眼。';
const ONLY_FIRST = '贴来的不止一道题：这里只放了第一道，其余的请另外复制。';

/** A question may come with its options, answer and solution. */
function paperFormPaste(event: Event): void {
  const { clipboardData, target } = event as ClipboardEvent;
  const [plain, html] = ['text/plain', 'text/html'].map((type) => clipboardData?.getData(type) ?? '');
  if (!plain) return;
  const text = pastedText(plain, html!);
  // An empty field, or one whose text is selected as a whole, begins a question anew.
  const isNew =
    target instanceof HTMLTextAreaElement &&
    target.selectionEnd - target.selectionStart === target.value.length;
  const parts = isNew ? wholeQuestion(text) : undefined;
  const whole = form.type === '单选' || !parts?.opts ? parts : undefined;
  // As if it had been typed: it can be taken back, and the field's own handler hears of it.
  if (!document.execCommand('insertText', false, whole?.q ?? text)) return;
  event.preventDefault();
  const missing = (whole?.rest ? ONLY_FIRST : '') + (DRAWN.test(html!) ? LOOK : '');
  if (isNew || missing) form.missing = missing;
  const { opts = [], ans, why, marks }: Partial<typeof whole> = whole ?? {};
  Object.assign(form, ans && { ans }, why && { why }, marks && { marks });
  form.opts.splice(0, opts.length, ...opts);
  typed();
  renderPaper();
}

export const formActions = {
  paperFormNew,
  paperQuickAdd,
  paperFormEdit,
  paperFormType,
  paperFormSave,
  paperFormCancel,
  paperFormField: (name: 'marks' | 'q' | 'ans' | 'why' | 'kp', text: string): void => {
    form[name] = text;
    typed();
  },
  paperFormOption,
  paperFormPaste,
  paperOcrPick,
  paperOcrClear: (): void => {
    form.ocr = null;
    renderPaper();
  },
};
