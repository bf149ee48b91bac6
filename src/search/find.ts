import { CALLED, EXPLAINED, FORMULAS, NICKNAMES, SEARCH_TEXTS } from '../../generated/search';
import { once } from '../base/once';
import { isFormula, withFormula } from '../base/one-line';
import { askedFor, bare, compact, holds, searchable } from '../base/searched';
import { pointOf, UNI_POINTS, uniBooksOf } from '../catalogue/books';
import { briefOf } from '../catalogue/briefs';
import { besideItem, linkOf, trickOf } from '../catalogue/toc';
import {
  type MethodRow,
  methodRows,
  methodsAbout,
  methodsCalled,
  methodsFor,
  methodsNear,
  methodsNicknamed,
  methodsPartly,
} from '../quiz/methods/search';
import { otherNames, spelt } from '../quiz/theorem-hits';
import { getStage, STAGES } from '../shell/stage';
import { inBookWords, meant, nearest, partly } from './nearest';

export interface SearchEntry {
  id: string;
  /** Title, tag and brief as stored. */
  t: string;
  s: string;
  b: string;
  /** What is searched beside the title: lower case, no white space. */
  k: string;
  /** The title as it is searched, and the chapters of its book. */
  key: string;
  c: string;
  /** The title and what its page explains by name, a name a line; and all that is searched. */
  names: string;
  all: string;
  /** What pupils call it, a name a line; and these with its own names. */
  nicknamed: string;
  lines: string;
  formulas: readonly string[];
  exam?: true;
  /** Only its text says the words: it may be about something else. */
  mentions?: true;
}

/** Built of the catalogue and the texts that the pack for the search has brought. */
export const findIndex = once((): SearchEntry[] => {
  return UNI_POINTS.map(({ id, title, tag = '', chapter }) => {
    const brief = briefOf({ id });
    const k = searchable([title, tag, brief].join(' ')) + (SEARCH_TEXTS[id] ?? '');
    const key = compact(title);
    const c = compact(chapter);
    const names = `${key}\n${EXPLAINED[id] ?? ''}`;
    const nicknamed = `\n${NICKNAMES[id] ?? ''}\n`;
    return {
      ...{ id, t: title, s: tag, b: brief, k, key, c, names, nicknamed },
      all: `${names}\n${k}\n${c}`,
      lines: `\n${names}${nicknamed}`,
      formulas: FORMULAS[id]?.split('\n') ?? [],
    };
  });
});

const ITEM = /^(?:(例)题?|(定理|定义|引理))?\s*(\d{1,2})[.\-—](\d{1,2})(?:[.-](\d{1,2}))?$/;
const ITEM_KINDS = ['例', '定理', '定义', '引理'];
const NEIGHBOURS = 3;

/** An item of a printed index, by its number alone or as the book prints it. An example opens the card of its technique. */
function findItem(query: string): SearchEntry[] {
  const [, example, other, ...parts] = ITEM.exec(query.normalize('NFKC')) ?? [];
  const number = parts.filter(Boolean).join('.');
  if (!number) return [];
  const kind = example ?? other;
  const kinds = kind ? [kind] : ITEM_KINDS;
  const hits = (id: string | undefined, more: Partial<SearchEntry>) =>
    findIndex()
      .filter((entry) => entry.id === id)
      .map((entry) => ({ ...entry, ...more }));
  const found = kinds.flatMap((each) => {
    const [key, s] = [`${each}:${number}`, `${each} ${number}`];
    const card = hits(trickOf(key), { s, b: '', exam: true });
    return card.length ? card : hits(linkOf(key), { s });
  });
  if (found.length) return found;
  return kinds.flatMap((each) =>
    besideItem(`${each}:${number}`)
      .slice(0, NEIGHBOURS)
      .flatMap((id) => hits(id, { s: `${each} ${number} 没有单独讲，这是同一节的`, b: '' })),
  );
}

/** Points that say the words; where none does, those that say what belongs to them or each word by itself. */
function exactly(text: string): SearchEntry[] {
  const items = findItem(text);
  const related = otherNames(text).map((name) => [name]);
  // "1.10有理数的乘法", as a contents page has it.
  const apart = text.replace(/^(§?\d+(?:\.\d+)+)(?=[一-龥])/, '$1 ').split(/\s+/);
  for (const words of [[text], ...related, apart]) {
    const hits = [...items, ...pointsWith(words)];
    if (hits.length) return hits.filter(isFirst);
  }
  return [];
}

/** Whether what pupils call a point begins or ends with the name. */
const heads =
  (name: string) =>
  ({ nicknamed }: SearchEntry) =>
    nicknamed.includes(`\n${name}`) || nicknamed.includes(`${name}\n`);

/** A page that repeats a chapter says its names and formulas too. */
const repeats = ({ t }: SearchEntry) => /小结|复习/.test(t);

/** 有理数的分类 stands where 有理数 is explained, not in 有理数的加法. */
const ASKS_WHAT = /^什么是(?=..|[圆角弧弦幂]$)|(..|^[圆角弧弦幂])(?:分类|概念|定义|含义|(?:几何)?意义)$/;

/** What a title adds to the name that its page introduces, as 向量的概念 does. */
const INTRODUCED = ['', '概念', '定义'];

/** The name itself, also of what somebody asks for. */
const nameIn = (words: string) => bare(words.replace(ASKS_WHAT, '$1'));

/** Who asks what a thing is finds first the page that bears the question as its title, then those that explain it. */
function explainedFirst(text: string, hits: readonly SearchEntry[]): SearchEntry[] {
  const words = compact(text);
  if (!ASKS_WHAT.test(words) || CALLED[words]) return [...hits];
  const name = nameIn(words);
  const introduces = ({ key }: SearchEntry) =>
    INTRODUCED.some((more) => key === name + more) || key.startsWith(`${name}及其`);
  const explains = (point: SearchEntry) => point.lines.includes(`\n${name}\n`) && !repeats(point);
  const titled = hits.filter(({ key }) => key === words);
  const own = findIndex().filter(ownOnes());
  return [...titled, ...own.filter(introduces), ...own.filter(explains), ...hits].filter(isFirst);
}

/** What is left of the words without 问题, 大题 and the like, and what pupils call so. */
function loosely(text: string): SearchEntry[] {
  const words = compact(text);
  const name = nameIn(words);
  const names = name === words ? [] : [name, ...otherNames(name)];
  const found = names.map((word) => explainedFirst(text, pointsWith([word])));
  const about = found.map((hits) => hits.filter(({ mentions }) => !mentions)).find(({ length }) => length);
  if (about || isFormula(text) || name.length < 2) return about ?? [];
  const nicknamed = findIndex().filter(heads(name));
  return nicknamed.length ? nicknamed : found.flat();
}

/** What an item leads to may say its number too. The card of an example stands beside what else is found. */
const isFirst = (hit: SearchEntry, at: number, hits: readonly SearchEntry[]) =>
  hit.exam || hits.findIndex(({ id, exam }) => id === hit.id && !exam) === at;

/**
 * Whether a text says a word; one or two Latin letters only where a word begins, or Dirichlet would say HL, and a
 * formula only where it ends: y = ax² doesn't say y = ax.
 */
function saying(word: string): (text: string) => boolean {
  const begins = /^[a-z]{1,2}$/.test(word) ? '(?:^|[^a-z])' : '';
  const ends = /[=+<>≤≥/-].*[a-z\d]$/.test(word) ? '(?![a-z\\d])' : '';
  if (!begins && !ends) return (text) => text.includes(word);
  const said = new RegExp(begins + word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&') + ends);
  return (text) => said.test(text);
}

/** What a pupil typed, and what the library calls it. */
const namesOf = (word: string) => [...new Set([...inBookWords(word), compact(spelt(word))])];

/** Those first that are called so, then those that explain it by name, and last those that only mention it. */
function pointsWith(words: readonly string[]): SearchEntry[] {
  const wanted = words.filter((word) => compact(word));
  if (!wanted.length) return [];
  const whole = namesOf(wanted.join(''));
  const inPieces = whole.filter((name) => name.length > 3 && !isFormula(name));
  const sayings = wanted.map((word) => namesOf(word).map(saying));
  const says = (text: string) => sayings.every((names) => names.some((said) => said(text)));
  const called: SearchEntry[] = [];
  const inTitle: SearchEntry[] = [];
  const named: SearchEntry[] = [];
  const explained: SearchEntry[] = [];
  const inText: SearchEntry[] = [];
  const inBook: SearchEntry[] = [];
  for (const entry of findIndex()) {
    if (whole.includes(entry.key)) called.push(entry);
    else if (says(entry.key)) inTitle.push(entry);
    else if (says(entry.names))
      (entry.names.split('\n').some((name) => whole.includes(name)) ? named : explained).push(entry);
    else if (inPieces.some((name) => holds(entry.names, name))) explained.push(entry);
    else if (says(entry.k)) inText.push({ ...entry, mentions: true });
    else if (says(entry.c)) inBook.push(entry);
  }
  return ownStageFirst([...called, ...inTitle, ...named, ...explained, ...inText, ...inBook]);
}

/** Tells the points of these stages. */
function pointsOf(stages: readonly string[]): (hit: SearchEntry) => boolean {
  const books = new Set(stages.flatMap((stage) => uniBooksOf(stage)).map(({ id }) => id));
  return ({ id }) => books.has(pointOf(id)!.bookId);
}

/** Tells the points of the learner's own stage. */
const ownOnes = () => pointsOf([getStage()]);

/** What is only near helps nobody who has years to go until she learns it. */
const withinReach = () =>
  findIndex().filter(pointsOf(STAGES.slice(0, (STAGES as readonly string[]).indexOf(getStage()) + 1)));

/** A pupil looks for what she learns now. */
function ownStageFirst(hits: readonly SearchEntry[]): SearchEntry[] {
  const isOwn = ownOnes();
  return [...hits.filter(isOwn), ...hits.filter((hit) => !isOwn(hit))];
}

const MOST_FORMULAS = 8;

/** The points and method cards whose formulas say the typed one. */
function byFormula(query: string) {
  const points = withinReach();
  const first = [...points.filter((point) => !repeats(point)), ...methodRows()];
  const found = withFormula<SearchEntry | MethodRow>(query, first);
  const all = found.length ? found : withFormula<SearchEntry | MethodRow>(query, points);
  const cards = all.filter((one): one is MethodRow => 'card' in one);
  const hits = all.filter((one): one is SearchEntry => !('card' in one));
  return { hits: ownStageFirst(hits).slice(0, MOST_FORMULAS), cards, cardsFirst: all[0] === cards[0] };
}

export interface Found {
  /** The words that it was found by: what was typed, or what this asks for. */
  text: string;
  /** What the points have to do with the words. */
  by: 'words' | 'formula' | 'nearness';
  hits: SearchEntry[];
  /** The method cards on it, the closest first, and whether they say more of it than the points. */
  cards: MethodRow[];
  cardsFirst: boolean;
}

const isAbout = ({ mentions }: SearchEntry) => !mentions;

/** All that the library has for what was typed; where nothing is about the whole of a question, for what it asks for. */
export function find(query: string): Found {
  const text = query.trim().replace(/([一-龥])[，,](?=[一-龥])/g, '$1');
  const found = { text, ...findWords(text) };
  const asked = askedFor(text);
  if (asked === text || (found.by === 'words' && found.hits.filter(ownOnes()).some(isAbout))) return found;
  const better = { text: asked, ...findWords(asked) };
  return better.hits.length || better.cards.length ? better : found;
}

/** "a^x" and "aˣ": only formulas know a power from a product. */
const POWER = /\^\(?[a-z]|[ⁿˣ]/i;

/**
 * All that the library has for the words. Where no point of the own stage is about them, those come first that are
 * about what is left without 问题, 大题 and the like, and method cards before what only mentions the words.
 */
function findWords(text: string): Omit<Found, 'text'> {
  const isOwn = ownOnes();
  const isPower = isFormula(text) && POWER.test(text) && !CALLED[compact(text)];
  const exact = isPower ? [] : explainedFirst(text, exactly(text));
  const called = methodsCalled(text, getStage() === '初中');
  // Senior pupils learn by methods too; others find the one whose name they type.
  const isSenior = getStage() === '高中';
  const ofThisName = called.filter(({ card }) => compact(card.n) === compact(text));
  if (exact.some((hit) => hit.exam || (isAbout(hit) && isOwn(hit))))
    return { by: 'words', hits: exact, cards: isSenior ? called : ofThisName, cardsFirst: false };

  const formula = exact.some(isAbout) || called.length ? undefined : byFormula(text);
  if (formula?.hits.length) return { by: 'formula', ...formula, cards: isSenior ? formula.cards : [] };
  if (formula?.cards.length) return { by: 'formula', ...formula };

  // 点差法 is a method: 「几个点差不多在一条线上」 doesn't speak of it.
  const loose = loosely(text).filter((hit) => isOwn(hit) && (isAbout(hit) || !called.length));
  const hits = [...loose, ...exact].filter(isFirst);
  if (hits.length) {
    const cards = isSenior ? (hits.some(isAbout) ? called : methodsAbout(text)) : ofThisName;
    const name = bare(compact(text));
    const isNamed = cards.some(({ card }) => compact(card.n).includes(name)) && !hits[0]!.key.includes(name);
    return { by: 'words', hits, cards, cardsFirst: isNamed || !hits.some(isAbout) };
  }
  // What is called so is no near miss.
  return called.length ? { by: 'nearness', hits: [], cards: called, cardsFirst: true } : nearly(text);
}

/** What is closest to words that stand nowhere; what says but a part of them only where nothing is closer. */
function nearly(text: string): Omit<Found, 'text'> {
  const isSenior = getStage() === '高中';
  const points = withinReach();
  let hits = nearest(text, points);
  // Most cards are about what a junior pupil doesn't learn yet.
  const isJunior = getStage() === '初中';
  let cards = isJunior ? [] : methodsNear(text);
  if (!hits.length && !cards.length) hits = ownStageFirst(meant(text, points));
  if (!hits.length && !cards.length) {
    hits = ownStageFirst(partly(spelt(text), points));
    if (isSenior) cards = methodsPartly(text);
  }
  if (!hits.length && !cards.length)
    cards = isSenior ? methodsFor(text) : isJunior ? methodsNicknamed(text) : [];
  // Of another stage, but what was meant.
  const names = inBookWords(bare(compact(text)));
  const isMeant = ({ mentions, key }: SearchEntry) =>
    !mentions && names.some((name) => name.length > 2 || key.includes(name));
  if (!hits.length && !cards.length) hits = loosely(text).filter(isMeant);
  return { by: 'nearness', hits, cards, cardsFirst: isSenior || !hits.length };
}
