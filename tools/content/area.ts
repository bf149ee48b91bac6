import { packOf } from '../../src/catalogue/pack-of';
import type {
  BookChapter,
  CzVolume,
  Rj2Chapter,
  TocChapter,
  TocSrcEntry,
  UniBook,
  UniPoint,
} from '../../src/catalogue/types';
import type { Band } from '../../src/english/types';
import type { JuniorSection, LectureRecord } from '../../src/lecture/types';
import type { MethodCard, MethodLinks } from '../../src/quiz/methods/types';
import type { WrittenStory } from './areas/stories/form';
import type { Report } from './report';
import type { YamlFile } from './yaml';

/**
 * One kind of content: which files hold it and which tables they give. A new kind is a file of its own in
 * `areas/` and a line in `areas/index.ts`.
 */
export interface Area {
  /** The files it reads, by their path below `content/`; those of whiteboard pages begin with `models/`. */
  files: RegExp;
  /** True when the texts are shown as plain text, so that "$" and "<" mean themselves. */
  plain?: true;
  /** Areas run in the order of the list: `library` holds what those before this one have read. */
  build(files: YamlFile[], library: Library, report: Report): Table[];
}

/** A value that the app imports: `export const NAME: TYPE` in `generated/MODULE.js`. */
interface TableBase {
  module: string;
  name: string;
  type: string;
  /** The types that `type` names, and the file that has them: `['src/catalogue/types', 'UniBook']`. */
  from?: [file: string, ...types: string[]];
}

/** A table that the app has from the start. */
interface BuiltIn extends TableBase {
  value: unknown;
  packs?: undefined;
}

/** A map whose entries come later, in the packs named: each is a script of its own beside the app. */
export interface Packed extends TableBase {
  packs: Record<string, Record<string, unknown>>;
}

export type Table = BuiltIn | Packed;

/** What the areas have read so far, for links between them and for the rules that see the whole. */
export class Library {
  /** As `books/order.yaml` lists them. */
  books: UniBook[] = [];
  readonly points = new Map<string, { point: UniPoint; book: UniBook }>();
  /** What a point is about, in one line. Lists show it; a lecture says it at length. */
  readonly briefs: Record<string, string> = {};
  /** What `book.yaml` adds to chapters, by book and name. Every book is there. */
  readonly chapterFacts: Record<string, Record<string, Pick<BookChapter, 'no' | 'heading' | 'senior'>>> = {};
  /** Those with a whiteboard page, by book and name: "alg1:三角函数". */
  chapters: Record<string, BookChapter> = {};
  /** The printed indexes, by book. */
  toc: Record<string, TocChapter[]> = {};
  /** Index item to point, and example to technique card. */
  links: Record<string, string> = {};
  tricks: Record<string, string> = {};
  sources: Record<string, TocSrcEntry> = {};
  /** The printed contents of the junior books, by book, and of the compulsory-2 textbook. */
  contents: Record<string, CzVolume[]> = {};
  rj2: Rj2Chapter[] = [];
  summaries: Record<string, JuniorSection> = {};
  /** The chapter in which a point stands on the knowledge net. */
  readonly netChapters = new Map<string, number>();
  lectures: Record<string, LectureRecord> = {};
  /** The points whose lecture or section page is written, even if it has a fault. */
  readonly begun = new Set<string>();
  methods: Record<string, MethodCard> = {};
  /** By point, in the order in which cards list their questions. */
  methodLinks: Record<string, MethodLinks> = {};
  readonly stories = new Map<string, WrittenStory & { band: Band }>();
  /** What pupils call things, and what the library calls them. */
  called: Record<string, string[]> = {};
  /** Words that the junior books don't use, and the name that they use instead. */
  avoided: { name: string; word: string }[] = [];
  /** The files whose wording follows the glossary. */
  juniorFiles: YamlFile[] = [];

  book(id: string): UniBook | undefined {
    return this.books.find((book) => book.id === id);
  }

  /** All chapters by book and name, as printed, else as `book.yaml` lists them; `source` is where one is named. */
  allChapters(): Map<string, { book: string; name: string; source: object }> {
    const chapters = Object.entries(this.chapterFacts).flatMap(([book, facts]) => {
      const volumes = this.contents[book] ?? [];
      const printed = [
        ...(this.toc[book] ?? []).map((chapter) => ({ ...chapter, source: chapter })),
        ...volumes.flatMap(({ ch }) => ch.map(({ no, t }) => ({ no, name: t, source: volumes }))),
      ].filter(({ no, name }) => name && !no.startsWith('附录'));
      const own = Object.entries(facts).map(([name, source]) => ({ name, source }));
      return (printed.length ? printed : own).map(({ name, source }) => ({ book, name, source }));
    });
    return new Map(chapters.map((chapter) => [`${chapter.book}:${chapter.name}`, chapter]));
  }

  /** The pack that brings the page of a point. */
  packOf(id: string): string | undefined {
    const book = this.points.get(id)?.book;
    return book && packOf(book, id);
  }

  /** Sorts records into the packs of the points whose pages show them. Every pack is there, also one still empty. */
  byPoint<T>(
    records: Record<string, T>,
    homesOf: (key: string) => (string | undefined)[] = (id) => [this.packOf(id)],
  ): Packed['packs'] {
    const packs: Record<string, Record<string, T>> = {};
    for (const book of this.books) for (const { id } of book.points) packs[packOf(book, id)] ??= {};
    for (const [key, record] of Object.entries(records))
      for (const home of homesOf(key))
        if (home) packs[home] = Object.assign(packs[home] ?? {}, { [key]: record });
    return packs;
  }
}

export const bookOf = (file: YamlFile): string => file.path.split('/')[1] ?? '';
