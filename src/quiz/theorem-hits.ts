import { QZ_THM } from '../../generated/theorems';
import { inBookWords } from '../base/book-words';
import { curBook } from '../catalogue/books';
import { CZ_MODEL } from '../catalogue/models';
import type { Theorem, UniBook } from '../catalogue/types';
import { getStage } from '../shell/stage';

/** Which pages explain the theorems that a text names. */

/** A page to look something up on: the whiteboard page of a chapter, or a lecture. */
export interface Hit {
  n: string;
  /** What one wants to see there, the closest first. */
  about?: string[];
  /** The key of the whiteboard page. */
  k?: string;
  /** The address of the lecture. */
  u?: string;
  /** What the chip says to a pointer that rests on it. */
  says?: string;
}

const NAMES = QZ_THM.map(({ n }) => n);

/** Whether a text names something, and not only as a part of a longer name. */
function isNamed(text: string, name: string, names: readonly string[]): boolean {
  if (!text.includes(name)) return false;
  const longer = names.filter((other) => other !== name && other.includes(name));
  return longer.reduce((left, other) => left.replaceAll(other, '\n'), text).includes(name);
}

/** A name as it is compared: without blanks, dashes and dollar signs. Abel's test and Dirichlet's share a lecture. */
export const spelt = (text: string): string =>
  inBookWords(text.replace(/[\s$’'–—-]/g, '')).replace(/(Abel)?Dirichlet(?=判别法)/g, 'Abel');

const SHORTEST = 3;

const BEFORE = '(?:^|[^一-龥A-Za-z]|[由用按和与及的])';
const AFTER = '(?:$|[^一-龥]|[的和与]|定理|公式|性质|定义|法则|判定)';

/** A short name such as 三角形 is mostly a part of another one, unless it stands by itself. */
const standsAlone = (text: string, name: string): boolean =>
  !/^[一-龥]{3}$/.test(name) || new RegExp(BEFORE + name + AFTER).test(text);

interface Titled {
  id: string;
  /** What its title names, and how that is compared. */
  names: { n: string; as: string }[];
}

/** "A、B与C（又一说）" names A, B and C; "带余项的 Taylor 公式" also names the Taylor 公式. */
const namesIn = (title: string): string[] =>
  title
    .replace(/（.*?）/g, '')
    .split(/[·、，,/]/)
    .flatMap((piece) => {
      const halves = piece.split('与');
      return halves.every((half) => spelt(half).length >= SHORTEST) ? halves : [piece];
    })
    .flatMap((piece) => [piece.trim(), ...(/的 ([A-Z].*)/.exec(piece)?.slice(1) ?? [])]);

const titled = new Map<string, Titled[]>();

function titlesIn({ id, points }: UniBook): Titled[] {
  let known = titled.get(id);
  if (!known) {
    known = points
      .filter(({ ex, tutor }) => tutor && !ex)
      .map(({ id, title }) => ({
        id,
        names: namesIn(title)
          .map((n) => ({ n, as: spelt(n) }))
          .filter(({ as }) => as.length >= SHORTEST),
      }));
    titled.set(id, known);
  }
  return known;
}

/** Lectures of the current book whose title stands in the text. */
export function qzUniHits(text: string): Hit[] {
  const wanted = spelt(text);
  const lectures = titlesIn(curBook());
  const all = lectures.flatMap(({ names }) => names.map(({ as }) => as));
  const hits = new Map<string, Hit>();
  for (const { id, names } of lectures) {
    const name = names.find(({ as }) => isNamed(wanted, as, all) && standsAlone(wanted, as));
    if (name && !hits.has(name.as)) hits.set(name.as, { n: name.n, u: `#/uni/${id}` });
  }
  return [...hits.values()].slice(0, 3);
}

/** The first theorem of each chapter that fits, in the order of the table; its board opens at what the text calls it. */
function theorems(text: string, fits: (theorem: Theorem) => boolean, most: number): Hit[] {
  const stage = getStage();
  const hits = new Map<string, Hit>();
  for (const theorem of QZ_THM) {
    const { n, re, k, st } = theorem;
    if (st !== stage || !CZ_MODEL[k] || hits.has(k) || !fits(theorem)) continue;
    hits.set(k, { n, k, about: [re.split('|').find((word) => text.includes(word)) ?? n] });
  }
  return [...hits.values()].slice(0, most);
}

/** By name only: for the paragraphs of textbooks. */
export const qzThmHitsStrict = (text: string): Hit[] => theorems(text, ({ n }) => isNamed(text, n, NAMES), 2);

/** By name, or by a word that gives the theorem away: for what a question says that it uses. */
export const qzThmHits = (text: string): Hit[] =>
  theorems(
    text,
    ({ n, re }) => isNamed(text, n, NAMES) || re.split('|').some((word) => word !== n && text.includes(word)),
    3,
  );
