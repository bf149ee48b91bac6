import { aiClosed } from '../../account/ai/gate';
import { comeFrom } from '../../quiz/state';
import { drawnBy, isReturn } from '../../shell/act';
import { reveal } from '../../shell/reveal';
import { goTo } from '../../shell/router';
import { say } from '../../shell/say';
import { authToast } from '../../shell/toast';
import { paperAiRun } from './ai';
import { moveButtonId } from './arrange';
import { lastCopies } from './bank';
import { TIP } from './blueprint';
import * as dialogs from './dialogs';
import { formActions } from './form-actions';
import { renderPaper } from './page';
import { paperPrint } from './print';
import {
  itemsOfType,
  marksForNew,
  PAPER_AI,
  PAPER_CFG,
  PAPER_TYPE_NAME,
  type PaperType,
  paper,
  paperItem,
  setMarks,
  stepMarks,
  unifyEssays,
} from './state';
import { paperSave } from './store';

type Settings = Pick<typeof PAPER_CFG, 'showHead' | 'showNote' | 'showAns' | 'src' | 'filter' | 'kw'>;
type Typed = 'title' | 'time' | 'note' | 'newField';

const drawn = drawnBy(renderPaper);

const paperSet = drawn(<K extends keyof Settings>(name: K, value: Settings[K]): void => {
  Object.assign(PAPER_CFG, { [name]: value });
});

function paperType(name: Typed, text: string): void {
  PAPER_CFG[name] = text;
  paperSave();
}

/** The button below a question that she was changing ends the change; whoever looks at another step comes back to it. */
function paperStep(step: number, isDone?: boolean): void {
  const { form } = PAPER_CFG;
  if (isDone && PAPER_CFG.src === '手动' && form.open && form.editId) {
    formActions.paperFormSave();
    if (form.open) return;
  }
  PAPER_CFG.step = Math.min(4, Math.max(1, step));
  renderPaper();
}

/** What was taken out, and from where: it may have been a slip, so plus puts it back before it takes new ones. */
let takenOut: { id: string; place: number }[] = [];
/** What was deleted once: if it has come back so and is deleted again, it isn't wanted. */
const deleted = new Set<string>();

function remove(id: string): void {
  takenOut.push({ id, place: paper.PAPER_BASKET.indexOf(id) });
  takeOut(id);
}

function putBack(type: PaperType): boolean {
  const free = takenOut.filter(({ id }) => paperItem(id) && !paper.PAPER_BASKET.includes(id));
  const last = free.filter(({ id }) => paperItem(id)!.type === type).at(-1);
  takenOut = free.filter((other) => other !== last);
  if (last) paper.PAPER_BASKET.splice(last.place, 0, last.id);
  return last !== undefined;
}

/** Adds a question of the type from the pool, or takes the last one out that was not typed by hand. */
function paperCount(type: PaperType, by: 1 | -1): void {
  const items = itemsOfType(type);
  if (by > 0) {
    if (!putBack(type)) addFromPool(type);
  } else {
    const last = items.filter(({ manual }) => !manual).at(-1) ?? items.at(-1);
    if (!last) return;
    remove(last.id);
  }
  renderPaper();
  reveal(document.getElementById(TIP));
  // An empty pool says so itself.
  const { length } = itemsOfType(type);
  if (length !== items.length) say(`${length} 题`);
}

function addFromPool(type: PaperType): void {
  const free = paper.PAPER_POOL.find((item) => item.type === type && !paper.PAPER_BASKET.includes(item.id));
  if (free) {
    free.marks = marksForNew(type);
    paper.PAPER_BASKET.push(free.id);
  } else {
    const ai = aiClosed('paper') ? '' : '用「AI 补题」、';
    paper.PAPER_TIP = `题池里暂时没有更多「${PAPER_TYPE_NAME[type]}」了：去第 ② 步${ai}从「我的题库」挑，或手动录入。`;
  }
}

function takeOut(id: string): void {
  if (lastCopies().some((item) => item.id === id))
    authToast('这道题的那套题已经从题库删掉了，想留着就现在加回卷篮');
  paper.PAPER_BASKET = paper.PAPER_BASKET.filter((other) => other !== id);
  // It said that this one was put in.
  PAPER_CFG.form.msg = '';
}

/**
 * Changes places with the next question of the same type, whatever stands between them. The button goes with the
 * question and stays where it is on the screen: a second press moves the same one on.
 */
function paperMove(id: string, by: 1 | -1): void {
  const item = paperItem(id);
  const own = item ? itemsOfType(item.type).map((other) => other.id) : [];
  const other = own[own.indexOf(id) + by];
  if (!other) return;
  paper.PAPER_BASKET = paper.PAPER_BASKET.map((each) => (each === id ? other : each === other ? id : each));
  const button = () => document.getElementById(moveButtonId(id, by));
  const place = () => button()?.getBoundingClientRect().top ?? 0;
  const before = place();
  renderPaper();
  button()?.focus({ preventScroll: true });
  window.scrollBy(0, place() - before);
}

function paperPerStep(type: PaperType, by: 1 | -1): void {
  stepMarks(type, by);
  renderPaper();
  say(`每题 ${type === '单选' ? PAPER_CFG.singlePer : PAPER_CFG.fillPer} 分`);
}

/** Draws the page after a number was typed: its field shows what was made of it, also while it has the focus. */
function renderMarks(marks: number | string): void {
  renderPaper();
  const field = document.activeElement;
  if (field instanceof HTMLInputElement && field.classList.contains('marks')) field.value = String(marks);
}

function paperSetMark(id: string, typed: string): void {
  setMarks(id, typed);
  renderMarks(paperItem(id)?.marks ?? typed);
}

function paperEssaySet(typed: string): void {
  PAPER_CFG.essayUnity = typed;
  unifyEssays();
  renderMarks(PAPER_CFG.essayUnity);
}

const [MOST_FIELDS, LONGEST_FIELD] = [6, 8];

function paperFieldAdd(): void {
  const { headOn, custom, newField } = PAPER_CFG;
  const name = newField
    .replace(/['"<>&\\]/g, '')
    .trim()
    .slice(0, LONGEST_FIELD);
  if (!name || (!(name in headOn) && custom.length >= MOST_FIELDS)) return;
  if (!(name in headOn)) {
    custom.push(name);
    headOn[name] = true;
  }
  PAPER_CFG.newField = '';
  renderPaper();
  const field = document.activeElement;
  if (field instanceof HTMLInputElement) field.value = '';
}

function paperFieldKey(event: Event): void {
  if (isReturn(event)) paperFieldAdd();
}

/** The quiz studio; its back button returns to the paper. */
function paperGoQuiz(): void {
  comeFrom('teach', '#/paper');
  void goTo('#/quiz');
}

export const paperActions = {
  ...formActions,
  renderPaper,
  paperSet,
  paperType,
  paperStep,
  paperCount,
  paperDel: drawn((id: string) => {
    if (deleted.has(id)) takeOut(id);
    else remove(id);
    deleted.add(id);
  }),
  paperToggle: drawn((id: string) => {
    if (paper.PAPER_BASKET.includes(id)) takeOut(id);
    else paper.PAPER_BASKET.push(id);
  }),
  paperMove,
  paperPerStep,
  paperSetMark,
  paperEssaySet,
  paperEssayUnify: drawn(unifyEssays),
  paperFieldAdd,
  paperFieldKey,
  paperFieldToggle: drawn((name: string) => {
    PAPER_CFG.headOn[name] = !PAPER_CFG.headOn[name];
  }),
  paperFieldDel: drawn((name: string) => {
    PAPER_CFG.custom = PAPER_CFG.custom.filter((other) => other !== name);
    delete PAPER_CFG.headOn[name];
  }),
  paperSetHead: (on: boolean) => paperSet('showHead', on),
  paperSetNote: (on: boolean) => paperSet('showNote', on),
  paperSetAns: (on: boolean) => paperSet('showAns', on),
  paperKwInput: (word: string) => paperSet('kw', word),
  paperKwClear: () => paperSet('kw', ''),
  paperClearAsk: dialogs.paperClearAsk,
  paperClearCancel: dialogs.paperClearCancel,
  paperClearConfirm: drawn(() => {
    dialogs.paperClearCancel();
    paper.PAPER_BASKET = [];
    PAPER_CFG.form.msg = '';
  }),
  paperHelpToggle: dialogs.paperHelpToggle,
  paperSelHelp: dialogs.paperSelHelp,
  paperGoQuiz,
  paperPrint,
  paperAiRun: () => void paperAiRun(renderPaper),
  paperAiKw: (word: string) => {
    PAPER_AI.kw = word;
  },
};
