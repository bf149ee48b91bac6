import { JV_OFF_MSG, jvNetOff, serverCall } from '../../account/server';
import { serverMode } from '../../account/session';
import { asMap, asMaps, asText, sharedText } from '../../base/shape';
import { shuffled } from '../../base/shuffled';
import { letter } from '../../base/text';
import { getStage } from '../../shell/stage';
import { comparable } from '../question-text';

/** The public bank: what learners shared, read from the server at every visit. */

export interface PubBankItem {
  id: string;
  file: string;
  /** Empty for every stage. */
  stage: string;
  type: string;
  q: string;
  opts: string[];
  /** Letters of the right options, or a text. */
  ans: string;
  why: string;
  kp: string;
}

/** The view of the random draw; every other name is a file's. */
export const RANDOM = '__random__';
const DRAWN = 5;

/** By question: letters or text. */
export type Answers = Record<string, string>;

/** Without a prototype, since an id may be called "constructor". */
function noAnswers(more: Answers = {}): Answers {
  return Object.assign(Object.create(null), more);
}

export const JVPB = {
  items: [] as PubBankItem[],
  files: [] as { name: string }[],
  /** A load has ended, well or badly. */
  loaded: false,
  busy: false,
  err: '',
  /** The open file; empty for the overview. */
  file: '',
  /** The question that is practised alone, and whether its solution is shown. */
  one: null as PubBankItem | null,
  oneDone: false,
  sel: noAnswers(),
  checked: false,
  /** The answers of the list, while one of its questions is practised alone. */
  aside: null as { sel: Answers; checked: boolean } | null,
  /** Second tries at questions of a checked list, which are not finished. */
  again: noAnswers(),
  draw: [] as PubBankItem[],
  /** A random draw waits for the questions. */
  pendingDraw: false,
  /** The open draw was asked for on another page: back leads there. */
  isVisited: false,
};

function readQuestion(sent: Record<string, unknown>): PubBankItem {
  const { id, file, stage, type, q, ans, why, kp } = sent;
  const opts = Array.isArray(sent.opts) ? sent.opts.map(sharedText) : [];
  const isIndex = type === '单选' && opts.length > 0 && /^\d$/.test(asText(ans).trim());
  return {
    id: asText(id),
    file: sharedText(file),
    stage: sharedText(stage),
    type: sharedText(type),
    q: sharedText(q),
    opts,
    // Uploads name the right option by its index.
    ans: isIndex ? letter(Number(ans)) : sharedText(ans),
    why: sharedText(why),
    kp: sharedText(kp),
  };
}

/** Only the answer to the last request counts. */
let loads = 0;

/** Reads the bank; answers whether its questions are here. */
export async function loadBank(): Promise<boolean> {
  const load = ++loads;
  Object.assign(JVPB, { busy: true, err: '' });
  const err = await read(load);
  if (load !== loads) return false;
  Object.assign(JVPB, { busy: false, loaded: true, err });
  if (err) JVPB.pendingDraw = false;
  return !err;
}

const OFFLINE = '当前已断网，公共题库需要联网才能加载。连上网络后再试。';

async function read(load: number): Promise<string> {
  if (!serverMode()) return '未连接服务器';
  if (jvNetOff()) return OFFLINE;
  try {
    const { ok, items, files } = asMap(await (await serverCall('/api/bank', { linked: true })).json());
    if (ok !== true) return '题库读取失败';
    if (load === loads) {
      JVPB.items = asMaps(items).map(readQuestion);
      JVPB.files = asMaps(files).map(({ name }) => ({ name: sharedText(name) }));
    }
    return '';
  } catch (fault) {
    return (fault as Error).message === JV_OFF_MSG ? OFFLINE : '题库读取失败';
  }
}

export const clearPractice = (): void =>
  void Object.assign(JVPB, {
    one: null,
    oneDone: false,
    sel: noAnswers(),
    again: noAnswers(),
    checked: false,
    aside: null,
  });

/** What a new visit finds: the overview, without answers. */
export function resetBank(): void {
  Object.assign(JVPB, { loaded: false, busy: false, err: '', file: '', isVisited: false });
  clearPractice();
}

/** One question of the list, alone: as far as it was written, but for a second try once the list is checked. */
export function practise(one: PubBankItem): void {
  const { sel, again, checked } = JVPB;
  const begun = (checked ? again : sel)[one.id];
  const own = noAnswers(begun ? { [one.id]: begun } : {});
  Object.assign(JVPB, { one, oneDone: false, sel: own, checked: false, aside: { sel, checked } });
}

/**
 * The open list, with what was written to the question that is practised alone: one that isn't checked yet takes the
 * new answer along; else it waits for the next try.
 */
export function wholeList(): Pick<typeof JVPB, 'sel' | 'again' | 'checked'> {
  const { one, oneDone, sel, again, checked, aside } = JVPB;
  if (!one || !aside) return { sel, again, checked };
  const answer = sel[one.id] ?? '';
  return answer && !aside.checked
    ? { ...aside, again, sel: noAnswers({ ...aside.sel, [one.id]: answer }) }
    : { ...aside, again: noAnswers({ ...again, [one.id]: oneDone ? '' : answer }) };
}

/** Back on the list. */
export const endPractice = (): void =>
  void Object.assign(JVPB, wholeList(), { one: null, oneDone: false, aside: null });

/** A new try at one question. */
export function forget(id: string): void {
  JVPB.sel = noAnswers(JVPB.sel);
  JVPB.sel[id] = '';
}

export const jvpbFileItems = (name: string): PubBankItem[] => JVPB.items.filter(({ file }) => file === name);
export const openItems = (): PubBankItem[] => (JVPB.file === RANDOM ? JVPB.draw : jvpbFileItems(JVPB.file));

/** The AI writes the same for many learners, and each of them may have shared it. */
const eachOnce = (items: readonly PubBankItem[]): PubBankItem[] => [
  ...new Map(items.map((item) => [comparable([item.q, ...item.opts].join('|')), item])).values(),
];

/** The questions of the current stage, or of all when it has none. */
function fitting(): PubBankItem[] {
  const own = JVPB.items.filter(({ stage }) => !stage || stage === getStage());
  return eachOnce(own.length ? own : JVPB.items);
}

/** How many a random draw brings. */
export const drawnCount = (): number => Math.min(DRAWN, fitting().length);

export function drawQuestions(): void {
  JVPB.draw = shuffled(fitting()).slice(0, DRAWN);
  JVPB.file = JVPB.items.length ? RANDOM : '';
  JVPB.pendingDraw = false;
  clearPractice();
}

export const isChoice = ({ type, opts }: PubBankItem): boolean => type === '单选' && opts.length > 0;
export const rightLetters = ({ ans }: PubBankItem): string => ans.toUpperCase().replace(/[^A-Z]/g, '');

/** With several right options picks add up, in the order of their letters. */
export function pickOption(item: PubBankItem, picked: string): void {
  const before = JVPB.sel[item.id] ?? '';
  if (rightLetters(item).length < 2) JVPB.sel[item.id] = picked;
  else if (before.includes(picked)) JVPB.sel[item.id] = before.replace(picked, '');
  else JVPB.sel[item.id] = [...before, picked].sort().join('');
}

/** "x=1；x=2" asks for the same as "1, 2". */
const filledIn = (answer: string): string =>
  comparable(answer)
    .replace(/[;、]/g, ',')
    .replace(/(^|,)[a-z]=/g, '$1');

/** Whether the learner's answer is right; nothing where only a person can tell. */
export function jvpbJudge(item: PubBankItem): boolean | undefined {
  const answer = JVPB.sel[item.id] ?? '';
  if (item.type === '单选')
    return (
      (isChoice(item) ? rightLetters(item) : item.ans.trim().toUpperCase()) === answer.trim().toUpperCase()
    );
  if (item.type !== '填空') return undefined;
  const key = filledIn(item.ans);
  if (/\\[a-z]/.test(key)) return undefined;
  return filledIn(answer) !== '' && filledIn(answer) === key;
}
