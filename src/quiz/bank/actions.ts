import { timeStamp } from '../../base/dates';
import { comingFrom, lend } from '../../shell/backstack';
import { goTo } from '../../shell/router';
import { getStage } from '../../shell/stage';
import { qzToast } from '../../shell/toast';
import { focusOn } from '../../shell/view';
import { qzLibText } from '../export/set-text';
import { qzCopy, qzPrintAsk, saveExport } from '../export/sheets';
import { qzLib, qzLibRemove, qzLibTakeIn, qzStarSets, starQuestion } from '../library';
import { qzTypeName, typeById } from '../question-types';
import { presetStudio } from '../state';
import { qzBank, wasHandedIn } from '../studio/cache';
import { qzGoSet } from '../studio/page';
import type { QuestionSet } from '../types';
import { drawHead, drawSet, drawStar, dropSet, isListed, renderBank } from './page';
import { bank, onStarTab, turnTo } from './state';
import { qzUploadAllPub, qzUploadPub } from './uploads';

const setOf = (id: string) => qzLib().find((set) => set.id === id);

function flash(text: string, ms: number): void {
  bank.QZ_FLASH = text;
  drawHead();
  setTimeout(() => {
    bank.QZ_FLASH = '';
    drawHead();
  }, ms);
}

function qzStarToggle(id: string, index: number): void {
  const change = starQuestion(id, index);
  if (!change) return;
  const { sets, set, saved } = change;
  // The device said that it is full: a word of success would cover that.
  if (saved) qzToast(set.stars?.[index] ? '已加星标，右上角「收藏」里能汇总' : '已取消星标');
  if (bank.QZ_FLASH) {
    bank.QZ_FLASH = '';
    drawHead();
  }
  if (!saved || onStarTab()) renderBank();
  else drawStar(sets, set, index);
}

/** Older sets that only the cache of the last requests still holds; answers how many the bank lacked. */
function qzLibImport(): number {
  const older = Object.entries(qzBank()).map(([key, entry]): QuestionSet => {
    const at = entry.at || Date.now();
    const type = entry.type || 'single';
    const { ids = [], items, n = items.length, model = '', ms = 0 } = entry;
    return { id: `b${at}_${key.length}`, at, type, tn: qzTypeName(type), ids, n, items, model, ms };
  });
  const count = qzLibTakeIn(older);
  renderBank();
  if (count !== null) flash(`收进来 ${count} 套`, 2000);
  return count ?? 0;
}

/** Opens a stored set in the studio, which is lent the stage that its type belongs to. */
async function qzLibOpen(id: string): Promise<void> {
  const set = setOf(id);
  if (!set) return;
  const type = typeById(set.type);
  lend(type?.stage ?? getStage());
  presetStudio({
    type: type?.id ?? 'single',
    ids: set.ids,
    n: set.items.length || 5,
    set: set.items,
    pick: false,
    done: wasHandedIn(set),
  });
  comingFrom({ h: '#/bank', l: '我的题库' });
  await goTo('#/quiz');
  qzGoSet();
}

/** Arms the deletion of one set, and disarms the one before. */
function qzDelAsk(id: string): void {
  const before = bank.QZ_DEL;
  bank.QZ_DEL = id;
  for (const set of qzLib()) if (set.id === id || set.id === before) drawSet(set);
}

function qzLibDel(id: string): void {
  bank.QZ_DEL = '';
  if (qzLibRemove((set) => set.id === id)) dropSet(id);
}

function qzLibClear(): void {
  if (bank.QZ_CLR) {
    bank.QZ_CLR = false;
    // A set that another device has sent meanwhile was never on the page.
    qzLibRemove(({ id }) => isListed(id));
    renderBank();
    focusOn('#p-bank h1');
    return;
  }
  bank.QZ_CLR = true;
  drawHead();
  setTimeout(() => {
    bank.QZ_CLR = false;
    drawHead();
  }, 3500);
}

const qzLibView = () => (onStarTab() ? qzStarSets() : qzLib());
const viewName = () => `${onStarTab() ? 'Orvessa收藏' : 'Orvessa题库'}-${timeStamp()}`;
const setName = ({ tn }: QuestionSet) => `Orvessa-${tn || '题'}-${timeStamp()}`;

function saveText(name: string, sets: readonly QuestionSet[]): void {
  if (!sets.length) return;
  const file = `${name}.txt`;
  const saved = saveExport({ kind: 'txt', name: file, text: sets.map(qzLibText).join('\n\n') });
  if (saved.ok) flash(`已导出 ${file}（${saved.where}）`, 3500);
}

const withSet = (work: (set: QuestionSet) => void) => (id: string) => {
  const set = setOf(id);
  if (set) work(set);
};

function qzBankTab(tab: string): void {
  turnTo(tab);
  renderBank();
  window.scrollTo(0, 0);
}

/** The way back from the stars leads to all sets. */
export function toSets(): boolean {
  const isOpen = onStarTab();
  if (isOpen) qzBankTab('all');
  return isOpen;
}

export const bankActions = {
  renderBank,
  qzStarToggle,
  qzLibImport,
  qzLibOpen,
  qzDelAsk,
  qzLibDel,
  qzLibClear,
  qzBankTab,
  qzAnsToggle: (key: string) => {
    bank.QZ_AOPEN[key] = !bank.QZ_AOPEN[key];
    renderBank();
  },
  qzLibDlView: () => saveText(viewName(), qzLibView()),
  qzLibHtmlView: () => qzPrintAsk(qzLibView(), viewName()),
  qzLibCopyId: withSet((set) => qzCopy(qzLibText(set))),
  qzLibDlId: withSet((set) => saveText(setName(set), [set])),
  qzLibHtmlId: withSet((set) => qzPrintAsk([set], setName(set))),
  qzUploadPub,
  qzUploadAllPub,
};
