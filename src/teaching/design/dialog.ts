import { lostAnswer } from '../../account/ai/lost';
import { copyText } from '../../account/clipboard';
import { fitMath } from '../../base/formula';
import { areHere } from '../../base/packs';
import { curBook } from '../../catalogue/books';
import { call, drawnBy } from '../../shell/act';
import { redrawWith, withPacks } from '../../shell/awaited';
import { currentHash } from '../../shell/backstack';
import { closeOverlay, openCard } from '../../shell/overlay';
import { paint } from '../../shell/paint';
import { redraw } from '../../shell/redraw';
import { reveal } from '../../shell/reveal';
import { getStage } from '../../shell/stage';
import { authToast, qzToast } from '../../shell/toast';
import { entryOf } from '../content/entries';
import { chapterPacks } from './chapters';
import { dgGenerate } from './generate';
import { DG_LIB, dgLib, dropDesign, heldDesigns, holdDesign, keepDesign } from './library';
import { dgPlain } from './plain-text';
import { dgModelOf } from './prompt';
import { DG, leaveDesign, library, type ShownDesign, wishNow } from './state';
import type { SavedDesign, Wish } from './types';
import { resultView, selectionView, waitingView } from './views';

const BOX = 'dgBox';
const CARD = 'dgCard';

function dgRender(): void {
  const card = document.getElementById(CARD);
  if (!card) return;
  const packs = chapterPacks(DG.stage);
  const isComing = !DG.res && !DG.run && !areHere(packs);
  if (isComing) redrawWith(packs, dgRender);
  const view = DG.run ? 'wait' : DG.res ? 'result' : 'choice';
  paint(card, { wait: waitingView, result: resultView, choice: () => selectionView(isComing) }[view]());
  fitMath(card);
  if (card.dataset.view === view) return;
  card.dataset.view = view;
  card.scrollTop = 0;
  // What went wrong stands below the fields, on a low screen out of sight.
  reveal(card.querySelector('[role="alert"]'));
}

function showDialog(): void {
  if (!document.getElementById(BOX))
    openCard({
      id: BOX,
      cardId: CARD,
      label: '教学设计',
      lasting: true,
      dismiss: dgClose,
      markup: '',
      again: () => call('dgAgain', DG.res, DG.run ?? wishNow()),
    });
  dgRender();
}

/** A stored lesson as the dialog shows it. */
function shown({ id, model, meta, data }: SavedDesign): ShownDesign {
  const { modelName, scope, ...place } = meta;
  const wish = { ...place, model: model || DG.model, stage: place.stage || DG.stage || getStage() };
  const name = modelName || dgModelOf(wish.model)?.name || '';
  return { data, modelName: name, scope, wish, savedId: id };
}

const unsaved = (design: SavedDesign): ShownDesign => ({ ...shown(design), savedId: '' });

/** With those of earlier runs, which were paid for, too. */
function putAside(): void {
  leaveDesign();
  if (!DG.left.length) DG.left = heldDesigns().map(unsaved);
}

/** For a lesson type, or for the one chosen last. A lesson that is being written is waited for. */
export function openDesignGen(model = ''): void {
  if (!DG.run) {
    if (entryOf('design', model)) DG.model = model;
    putAside();
    // A stage chosen here holds until the teacher turns to her other class.
    const stage = getStage();
    if (DG.appStage !== stage) Object.assign(DG, { appStage: stage, stage });
    Object.assign(DG, { book: DG.stage === stage ? curBook().id : '', ch: '', sec: '' });
    // What went wrong while the dialog was closed has not been seen yet.
    DG.err ||= lostAnswer('design', '教学设计', (wish) => void Object.assign(DG, wish));
  }
  showDialog();
}

/** The phone has dropped the page with the dialog on it, and with the lesson that was being read or written. */
function dgAgain(res: ShownDesign | null, wish: Wish): void {
  withPacks(['teaching', 'formulas'], () => {
    openDesignGen(wish.model);
    Object.assign(DG, res?.wish ?? wish, { res });
    const text = JSON.stringify(res?.data);
    DG.left = DG.left.filter(({ data }) => JSON.stringify(data) !== text);
    dgRender();
  });
}

export function openDesignSaved(id: string): void {
  const saved = dgLib().find((each) => each.id === id);
  if (!saved) return;
  const res = shown(saved);
  putAside();
  Object.assign(DG, res.wish, { run: null, err: '', res });
  showDialog();
}

const redrawLibrary = () => {
  if (currentHash().startsWith('#/list/design')) redraw('current');
};

/** What is kept or deleted in one tab is so in the others. */
export function watchDesigns(): void {
  addEventListener('storage', ({ key }) => {
    if (key === DG_LIB) redrawLibrary();
  });
}

export function dgClose(): void {
  closeOverlay(BOX);
  DG.err = '';
  const news = DG.run ? '还在写：写好后' : DG.res?.savedId === '' ? '还没收藏，要用时' : '';
  if (news) authToast(`${news}在「AI 生成教学设计」里点「接着看」`);
  redrawLibrary();
}

const drawn = drawnBy(dgRender);

/** What was chosen, with the fields below it, which it makes void. */
const choose = drawn((fields: Partial<Wish>) => {
  Object.assign(DG, fields, { err: '' });
});

async function dgCopy(): Promise<void> {
  if (DG.res) qzToast((await copyText(dgPlain(DG.res.data))) ? '已复制' : '长按手动复制');
}

/** One tap deletes. A slip of the finger is taken back where a lesson waits that nobody has kept. */
function dgLibDel(id: string): void {
  const saved = dgLib().find((each) => each.id === id);
  if (!saved || !dropDesign(id)) return;
  holdDesign(unsaved(saved));
  if (DG.res?.savedId === id) DG.res.savedId = '';
  else {
    leaveDesign();
    DG.left.push(unsaved(saved));
  }
  authToast('已删除 · 点错了，到「AI 生成教学设计」里还能接着看');
  dgRender();
  redrawLibrary();
}

function dgLibToggle(): void {
  library.DG_LIB_OPEN = !library.DG_LIB_OPEN;
  redrawLibrary();
}

export const designActions = {
  openDesignGen,
  openDesignSaved,
  dgAgain,
  dgClose,
  dgSetModel: (model: string) => choose({ model }),
  dgSetStage: (stage: string) => choose({ stage, book: '', ch: '', sec: '' }),
  dgSetBook: (book: string) => choose({ book, ch: '', sec: '' }),
  dgSetCh: (ch: string) => choose({ ch, sec: '' }),
  dgSetSec: (sec: string) => choose({ sec }),
  dgBack: drawn(() => {
    leaveDesign();
    DG.err = '';
  }),
  /** The lesson that was left comes back, and with it what it was asked for. */
  dgReturn: drawn(() => {
    const res = DG.left.pop();
    Object.assign(DG, res?.wish, { res: res ? { ...res, again: true } : null, err: '' });
  }),
  dgCopy,
  /** Puts the lesson on show into the library, or takes it out again. The button follows what the device has kept. */
  dgSaveToggle: drawn(() => {
    const { res } = DG;
    if (!res) return;
    if (!res.savedId) res.savedId = keepDesign(res);
    else if (dropDesign(res.savedId)) {
      res.savedId = '';
      holdDesign(res);
    }
  }),
  /** A kept lesson is on show before its book has come. */
  dgGenerate: () => withPacks(DG.res ? chapterPacks(DG.stage) : [], () => void dgGenerate(dgRender)),
  dgLib,
  dgLibDel,
  dgLibToggle,
};
