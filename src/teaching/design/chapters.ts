import { areHere } from '../../base/packs';
import { uniBooksOf } from '../../catalogue/books';
import { uniChName } from '../../catalogue/chapter-names';
import { tocOf } from '../../catalogue/toc';
import type { TocChapter, UniBook, UniPoint } from '../../catalogue/types';
import { JUNIOR_PACKS, type QuizGroup, qzCzPoints } from '../../quiz/junior-points';
import type { Wish } from './types';

/** The chapters that a lesson can be designed for, as each stage's books are laid out. */

/** Those of junior high bring their own line on what they are about. */
type Point = Pick<UniPoint, 'id' | 'title'> & { brief?: string };

type DesignSection = QuizGroup<Point>;

/** Its points are those that belong to the chapter itself. */
interface DesignChapter extends DesignSection {
  secs: DesignSection[];
}

const sectionOfPoint = (point: Point): DesignSection => ({ id: point.id, name: point.title, pts: [point] });

/** What a stage's chapters are made of, beside the catalogue. */
export const chapterPacks = (stage: string): string[] => (stage === '初中' ? JUNIOR_PACKS : []);

/** None while their packs are still to come. */
function dgChapters(stage: string, id: string): { book: UniBook | undefined; list: DesignChapter[] } {
  const books = uniBooksOf(stage);
  const book = books.find((each) => each.id === id) ?? books[0];
  if (!book || !areHere(chapterPacks(stage))) return { book, list: [] };
  const chapters = stage === '初中' ? juniorChapters : stage === '高中' ? seniorChapters : universityChapters;
  return { book, list: chapters(book) };
}

function juniorChapters(book: UniBook): DesignChapter[] {
  const field = book.id === 'czjh' ? '几何' : '代数';
  return qzCzPoints().flatMap(({ name, pts }, i) => {
    const [volume = '', ...rest] = name.split('·');
    if (!name.startsWith(field)) return [];
    return { id: `c${i}`, name: `${volume} · ${rest.join('·')}`, pts: [], secs: pts.map(sectionOfPoint) };
  });
}

/** The book's points by their chapter, in the order of the chapters. */
function byChapter({ points }: UniBook): [number, UniPoint[]][] {
  const chapters = new Map<number, UniPoint[]>();
  for (const point of points)
    if (point.ch !== undefined && !point.extra)
      chapters.set(point.ch, [...(chapters.get(point.ch) ?? []), point]);
  return [...chapters].sort(([a], [b]) => a - b);
}

const seniorChapters = (book: UniBook): DesignChapter[] =>
  byChapter(book).map(([n, points]) => ({
    id: `g${n}`,
    name: `第 ${n} 章 ${uniChName(book, n)}`.trim(),
    pts: [],
    secs: points.map(sectionOfPoint),
  }));

function universityChapters(book: UniBook): DesignChapter[] {
  const chapters = new Map(byChapter(book));
  const whole = (n: number) => [{ id: `s${n}-0`, name: '整章', pts: chapters.get(n) ?? [] }];
  const printed = tocOf(book.id);
  if (!printed.length)
    return [...chapters].map(([n, pts]) => ({ id: `u${n}`, name: `第 ${n} 章`, pts, secs: whole(n) }));
  return printed.map((chapter, i) => {
    const n = Number(/\d+/.exec(chapter.no)?.[0] ?? i + 1);
    const pts = chapters.get(n) ?? [];
    const secs = printedSections(chapter, n, pts);
    const name = `${chapter.no || `第 ${n} 章`} ${chapter.name}`.trim();
    return { id: `u${n}`, name, pts, secs: secs.length ? secs : whole(n) };
  });
}

const printedSections = ({ secs }: TocChapter, n: number, points: readonly UniPoint[]): DesignSection[] =>
  secs.map(({ sec, name }) => ({
    id: `s${n}-${sec}`,
    name: `§${n}.${sec} ${name}`,
    pts: points.filter((point) => String(point.sec) === sec),
  }));

/** The chapter and the section that a wish names: the first chapter when it names none. */
export function dgScope({ stage, book: id, ch: chapter, sec: section }: Omit<Wish, 'model'>) {
  const { book, list } = dgChapters(stage, id);
  const ch = list.find((each) => each.id === chapter) ?? list[0];
  return { book, list, ch, sec: ch?.secs.find((each) => each.id === section) };
}
export type Scope = ReturnType<typeof dgScope>;

/** The scope in words; without the book it is a lesson's title. */
export function scopeText({ book, ch, sec }: Scope, withBook = true): string {
  const chapter = `${ch?.name ?? ''}${sec ? ` › ${sec.name}` : ''}`;
  return withBook && book ? `${book.name} · ${chapter}` : chapter;
}

/** What the lesson is about: the section's points, else those of the chapter. */
export function pointsIn({ ch, sec }: Scope): Point[] {
  const points = [sec?.pts, ch?.pts].find((pts) => pts?.length) ?? ch?.secs.flatMap(({ pts }) => pts) ?? [];
  const seen = new Set<string>();
  return points.filter(({ id, title }) => !seen.has(title || id) && seen.add(title || id));
}
