import { QZ_THM } from '../../generated/theorems';
import { curBook } from '../catalogue/books';
import { CZ_MODEL } from '../catalogue/models';
import type { Theorem, UniBook } from '../catalogue/types';
import { getStage } from '../shell/stage';

/** Which pages explain the theorems that a text names. */

/** A page to look something up on: the whiteboard page of a chapter, or a lecture. */
export interface Hit {
  n: string;
  /** The key of the whiteboard page. */
  k?: string;
  /** The address of the lecture. */
  u?: string;
}

const compact = (text: string) => text.replace(/\s+/g, '');

/** Whether a text names something, and not only as a part of a longer name. */
function isNamed(text: string, name: string, names: readonly string[]): boolean {
  if (!text.includes(name)) return false;
  const longer = names.filter((other) => other !== name && other.includes(name));
  return longer.reduce((left, other) => left.replaceAll(other, '\n'), text).includes(name);
}

interface Titled {
  id: string;
  /** The parts of its title that say what it is about. */
  pieces: string[];
}

const titled = new Map<string, Titled[]>();

function titlesIn({ id, points }: UniBook): Titled[] {
  let known = titled.get(id);
  if (!known) {
    known = points
      .filter(({ ex, tutor }) => tutor && !ex)
      .map(({ id, title }) => ({
        id,
        pieces: title
          .split(/[·、，,（）()/]/)
          .map((piece) => piece.trim())
          .filter((piece) => piece.length >= 3),
      }));
    titled.set(id, known);
  }
  return known;
}

/** Lectures of the current book whose title stands in the text. */
export function qzUniHits(text: string): Hit[] {
  const lectures = titlesIn(curBook());
  const wanted = compact(text);
  const found = lectures.filter(({ pieces }) => pieces.some((piece) => wanted.includes(piece)));
  const names = found.flatMap(({ pieces }) => pieces);
  return found
    .flatMap(({ id, pieces }): Hit[] => {
      const n = pieces.find((piece) => isNamed(wanted, piece, names));
      return n ? [{ n, u: `#/uni/${id}` }] : [];
    })
    .slice(0, 3);
}

/** The first theorem of each chapter that fits, in the order of the table. */
function theorems(fits: (theorem: Theorem) => boolean, most: number): Hit[] {
  const stage = getStage();
  const hits = new Map<string, Hit>();
  for (const theorem of QZ_THM) {
    const { n, k, st } = theorem;
    if (st === stage && CZ_MODEL[k] && !hits.has(k) && fits(theorem)) hits.set(k, { n, k });
  }
  return [...hits.values()].slice(0, most);
}

const NAMES = QZ_THM.map(({ n }) => n);

/** By name only: for the paragraphs of textbooks. */
export const qzThmHitsStrict = (text: string): Hit[] => theorems(({ n }) => isNamed(text, n, NAMES), 2);

/** By name, or by a word that gives the theorem away: for what a question says that it uses. */
export const qzThmHits = (text: string): Hit[] =>
  theorems(({ n, re }) => [n, ...re.split('|')].some((word) => text.includes(word)), 3);
