import { reveal } from '../../shell/reveal';
import { qzToast } from '../../shell/toast';
import { renderPaper } from './page';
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

const { form } = PAPER_CFG;
const NO_LABEL = '手动录入';
const emptyTexts = () => ({ q: '', opts: ['', '', '', ''], ans: '', why: '', kp: '', ocr: null });

function showForm(): void {
  renderPaper();
  reveal(document.getElementById('ppFormAnchor'), { block: 'start' });
}

function paperFormNew(): void {
  Object.assign(form, emptyTexts(), { open: true, editId: null, msg: '', type: '单选' });
  form.marks = paperDefaultMark('单选');
  renderPaper();
}

function paperQuickAdd(): void {
  Object.assign(PAPER_CFG, { src: '手动', step: 2 });
  if (!form.open || form.editId) paperFormNew();
  showForm();
}

function paperFormEdit(id: string): void {
  const item = paperItem(id);
  if (!item?.manual) return;
  const { type, marks, q, opts = [], ans, why, kp } = item;
  const four = emptyTexts().opts.map((_, i) => opts[i] ?? '');
  Object.assign(form, {
    open: true,
    editId: id,
    type,
    marks,
    q,
    opts: four,
    ans,
    why,
    kp,
    msg: '',
    ocr: null,
  });
  Object.assign(PAPER_CFG, { src: '手动', step: 2 });
  showForm();
}

function paperFormType(type: PaperType): void {
  if (type === form.type) return;
  Object.assign(form, { type, marks: paperDefaultMark(type), msg: '' });
  renderPaper();
}

function paperFormSave(): void {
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
  if (editId) Object.assign(form, { open: false, editId: null, msg: '', ocr: null });
  else {
    paper.PAPER_MANUAL_IDS.push(item.id);
    paper.PAPER_BASKET.push(item.id);
    // It stays open for the next question of the same type.
    Object.assign(form, emptyTexts(), { msg: `已加入卷篮（${PAPER_TYPE_NAME[type]} · ${marks} 分）` });
  }
  renderPaper();
}

function paperFormCancel(): void {
  Object.assign(form, { open: false, editId: null, msg: '' });
  renderPaper();
}

function paperOcrPick({ target }: Event, mode: string): void {
  const file = (target as HTMLInputElement).files?.[0];
  if (!file) return;
  const reader = new FileReader();
  reader.onload = () => {
    form.ocr = { name: file.name || `${mode}图片`, src: String(reader.result), mode };
    renderPaper();
  };
  reader.onerror = () => qzToast('这张图片没有读出来，换一张试试');
  reader.readAsDataURL(file);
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
  },
  paperFormOption: (i: number, text: string): void => {
    form.opts[i] = text;
  },
  paperOcrPick,
  paperOcrClear: (): void => {
    form.ocr = null;
    renderPaper();
  },
};
