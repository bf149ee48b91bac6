import { aiAsk } from '../../account/ai/ask';
import { aiClosed } from '../../account/ai/gate';
import { isLostAnswer, lostAnswer } from '../../account/ai/lost';
import { getStage } from '../../shell/stage';
import { qzToast } from '../../shell/toast';
import { qzLibAdd, qzLibFp } from '../library';
import type { QuestionType } from '../question-types';
import { qzParse } from '../reply';
import { beginSet, clearSet, QZS } from '../state';
import type { QuestionSet } from '../types';
import { type CacheEntry, qzBank, qzBankPut } from './cache';
import { qzSpiceText, qzType } from './choices';
import { pickedTitles, qzAskMsg, qzSysMsg } from './prompt';

/** What a set was asked for. It is fixed at the start: the learner may choose something else while the AI writes. */
interface Wish {
  ids: string[];
  n: number;
  type: QuestionType;
  dark: string[];
  stage: string;
  key: string;
}

const sorted = (entries: readonly string[], between: string) => [...entries].sort().join(between);

function wishNow(): Wish {
  const { ids, n, spice, dark } = QZS;
  const type = qzType();
  const key = [sorted(ids, '+'), n, sorted(spice, '|'), type.id, ...[...dark].sort()].join('#');
  return { ids: [...ids], n, type, dark: [...dark], stage: getStage(), key };
}

/** Why nothing can be asked for yet; empty when all is there. */
function refusal(): string {
  const closed = aiClosed('quiz');
  if (closed) return closed;
  if (!QZS.ids.length && !qzType().tag)
    return getStage() === '高中' ? '先选至少一个知识点，或在「题型」里挑一个「…大题」' : '先选至少一个知识点';
  return '';
}

/** Brings a set into the studio: the cached one, or a new one from the AI. `force` asks anew. */
export async function qzGen(force: boolean, view: { draw: () => void; showSet: () => void }): Promise<void> {
  if (QZS.busy) return;
  const why = refusal();
  if (why) {
    QZS.err = why;
    view.draw();
    if (QZS.set) view.showSet();
    return;
  }
  fileAgain();
  const isLost = isLostAnswer(QZS.err);
  QZS.err = '';
  const wish = wishNow();
  // The device knows only the set before the one that has not arrived.
  const known = force || isLost ? undefined : qzBank()[wish.key];
  if (known && isUnderWay(known)) {
    qzToast('这套还没交卷，接着做');
    view.draw();
    view.showSet();
    return;
  }
  const { set, ans, self, graded, done } = QZS;
  clearSet();
  if (known) {
    reuse(wish, known);
  } else {
    QZS.busy = true;
    view.draw();
    try {
      keep(wish, await write(wish));
    } catch (fault) {
      QZS.err = (fault as Error).message.slice(0, 180);
      // No new set has come: the one before is there again, with its answers and explanations.
      if (!QZS.set && wishNow().key === wish.key) Object.assign(QZS, { set, ans, self, graded, done });
    } finally {
      QZS.busy = false;
    }
  }
  view.draw();
  if (QZS.set) view.showSet();
}

/** Half a set of answers must not go because the learner did not see, further down, that it is there. */
const isUnderWay = ({ type, items }: CacheEntry): boolean =>
  !QZS.graded &&
  Object.keys(QZS.ans).length > 0 &&
  qzLibFp({ type: QZS.type, items: QZS.set ?? [] }) === qzLibFp({ type, items });

interface Written extends CacheEntry {
  /** The server had it already. */
  cached: boolean;
}

/** A set that has not arrived can be asked for again as it was. */
export function tellLost(): void {
  QZS.err ||= lostAnswer('quiz', '那套题', ({ stage, ...chosen }) => {
    if (stage !== getStage()) return false;
    // What is on the page keeps its own.
    if (!QZS.set) Object.assign(QZS, chosen);
    return true;
  });
}

async function write({ ids, n, type, key, stage }: Wish): Promise<Written> {
  const start = Date.now();
  const titles = pickedTitles();
  const { spice, dark } = QZS;
  const { text, model, cached } = await aiAsk('quiz', {
    wish: { stage, ids, n, spice, dark, type: type.id },
    cacheKey: `qz:${key}`,
    cacheLabel: (titles || ids.join('、') || `题型 ${type.id}`).slice(0, 80),
    messages: [
      { role: 'system', content: qzSysMsg() },
      { role: 'user', content: qzAskMsg() },
    ],
    relay: {
      n,
      spice: qzSpiceText(),
      type: type.id,
      typeName: type.t,
      typeTag: type.tag ?? '',
      typeHint: type.hint ?? '',
      point: key,
      title: titles,
      brief: '',
    },
  });
  const items = qzParse(text, type.k);
  const at = Date.now();
  return { items, at, ids, n, type: type.id, model, ms: at - start, cached };
}

const asSet = (entry: CacheEntry, { type }: Wish): QuestionSet => ({
  id: `b${Date.now()}_${Math.floor(Math.random() * 900)}`,
  at: entry.at || Date.now(),
  type: entry.type || type.id,
  tn: type.t,
  ids: entry.ids ?? [],
  n: entry.n || entry.items.length,
  items: entry.items,
  model: entry.model ?? '',
  ms: entry.ms ?? 0,
});

/** A set without room in the bank is kept until there is some, or until the next such set. */
function file(set: QuestionSet): ReturnType<typeof qzLibAdd> {
  const filed = qzLibAdd(set);
  QZS.unfiled = filed === 'refused' ? set : null;
  return filed;
}

export function fileAgain(): void {
  if (QZS.unfiled) file(QZS.unfiled);
}

/** A set that was paid for is filed first, whatever the learner does by now. */
function keep(wish: Wish, { cached, ...entry }: Written): void {
  qzBankPut(wish.key, entry);
  const filed = file(asSet(entry, wish));
  const isWanted = getStage() === wish.stage && !QZS.set;
  if (isWanted) show(wish, entry);
  if (filed === 'refused') return;
  if (!isWanted) qzToast('新出的一套题在「我的题库」里');
  else if (cached) qzToast('命中服务器题库缓存，直接复用，没花 AI 算力');
}

function reuse(wish: Wish, entry: CacheEntry): void {
  show(wish, entry);
  const filed = file(asSet(entry, wish));
  if (filed === 'added') qzToast('这份是之前缓存的，已收进「我的题库」');
  if (filed === 'known') qzToast('从缓存取回（题库里已经有这份了）');
}

/** Its type, points and count come back with it: the page judges by them. */
function show({ ids, n, type, dark }: Wish, { items, done }: CacheEntry): void {
  Object.assign(QZS, { ids, n, type: type.id, dark, set: items, done: done === true });
  beginSet();
}
