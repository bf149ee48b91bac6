import { isQuizzed } from '../../../src/catalogue/quizzed';
import { modelChapter, quizChapter } from '../../../src/catalogue/tags';
import type { UniPoint } from '../../../src/catalogue/types';
import { CATALOGUE } from '../plan';
import { countBy, open, type Rule } from './rule';

const NUMBERED_TAG = /^[§*]?\d+\.\d+(?:\.\d+)?(?:–\d+\.\d+|\/§\d+\.\d+)? · \S/;
const WORD_TAG = /^(?:附录 A|小结|复习参考题 \d+|总复习|第十[三五]章|下一节) · \S/;

export const missingBooks: Rule = (library, report) => {
  for (const id of Object.keys(CATALOGUE))
    if (!library.book(id)) open(report, id, 'the book is not written yet');
};

export const pointCounts: Rule = (library, report) => {
  for (const book of library.books) {
    const plan = CATALOGUE[book.id];
    if (!plan) {
      report.wrong(book, `the catalogue has no book “${book.id}”`);
      continue;
    }
    const found = {
      points: book.points.length,
      hidden: book.points.filter((point) => point.hide).length,
      tricks: book.points.filter((point) => point.ex).length,
    };
    for (const [what, count] of Object.entries(found)) {
      const planned = plan[what as keyof typeof found];
      if (count !== planned) report.wrong(book, `${book.id} has ${count} ${what}, must have ${planned}`);
    }
  }
};

export const idSchemes: Rule = (library, report) => {
  for (const { point, book } of library.points.values()) {
    const scheme = CATALOGUE[book.id]?.id;
    if (scheme && !scheme.test(point.id))
      report.wrong(point, `the id “${point.id}” doesn't fit the ids of ${book.id}`);
  }
};

/** In the analysis books the first letters of an id tell lectures, quick cards and technique cards apart. */
export const idsTellTheKind: Rule = (library, report) => {
  for (const book of ['ana', 'ana2']) {
    for (const point of library.book(book)?.points ?? []) {
      const kind = point.ex ? 'ex' : point.hide ? 'q' : 'u';
      if (!point.id.startsWith(kind))
        report.wrong(point, `“${point.id}” must begin with “${kind}”, or its hide and ex are wrong`);
    }
  }
};

export const onlyPlaceholder: Rule = (library, report) => {
  for (const { point } of library.points.values()) {
    if (point.tutor === (point.id === 'a-gcd'))
      report.wrong(point, 'a-gcd, and no other point, has tutor: 0');
  }
};

export const trickCardsAreHidden: Rule = (library, report) => {
  for (const { point } of library.points.values()) {
    if (point.ex && !point.hide) report.wrong(point, 'a technique card (ex: 1) must also have hide: 1');
    if (Boolean(point.ex) !== point.title.startsWith('招：'))
      report.wrong(point, 'technique cards, and no others, are called “招：…”');
  }
};

export const tagGrammar: Rule = (library, report) => {
  for (const { point, book } of library.points.values()) {
    const fits =
      NUMBERED_TAG.test(point.tag) ||
      WORD_TAG.test(point.tag) ||
      (book.id === 'ana' && /^§[12] · \S/.test(point.tag)) ||
      (['ana', 'alg'].includes(book.id) && /^[^·§*\d]+$/.test(point.tag));
    if (!fits) report.wrong(point, `the tag “${point.tag}” must be a section number, “ · ” and a label`);
  }
};

export const idMatchesTag: Rule = (library, report) => {
  const expected = ({ id }: UniPoint): string | undefined => {
    const wj = /^wj([1-5])(.)$/.exec(id);
    if (wj) return `${wj[1]}.${Number.parseInt(wj[2]!, 18)}`;
    const junior = /^(?:ds|c)(\d+)-0?(\d+)$/.exec(id);
    return junior && !/^c4-1[35]$/.test(id) ? `§${junior[1]}.${junior[2]}` : undefined;
  };
  for (const { point, book } of library.points.values()) {
    if (!['wj', 'czds', 'czjh'].includes(book.id)) continue;
    const mark = expected(point);
    if (mark && !point.tag.startsWith(`${mark} · `))
      report.wrong(point, `the tag of “${point.id}” must begin with “${mark} · ”`);
  }
};

export const unnumberedPoints: Rule = (library, report) => {
  const book = library.book('ana');
  const count = book?.points.filter(({ tag }) => modelChapter(tag) === null).length;
  if (book && count !== 11)
    report.wrong(book, `ana has ${count} points whose tag has no number, must have 11`);
};

/** Where a tag has no number, the knowledge net says which chapter the point belongs to. */
export const lecturesPerChapter: Rule = (library, report) => {
  for (const book of library.books) {
    const { lectures, quickCards, firstChapter = 1 } = CATALOGUE[book.id] ?? {};
    const compare = (what: string, plan: number[] | undefined, points: UniPoint[]) => {
      const counts = countBy(points, ({ id, tag }) => library.netChapters.get(id) ?? modelChapter(tag));
      plan?.forEach((planned, index) => {
        const chapter = firstChapter + index;
        const count = counts.get(chapter) ?? 0;
        if (count !== planned)
          report.wrong(book, `chapter ${chapter} has ${count} ${what}, must have ${planned}`);
      });
    };
    compare(
      'lectures',
      lectures,
      book.points.filter((point) => !point.hide),
    );
    compare(
      'quick cards',
      quickCards,
      book.points.filter((point) => point.hide && !point.ex),
    );
  }
};

/** Reviews, summaries and exercise sets are left out of quizzes, by the words in their titles. */
export const quizGroups: Rule = (library, report) => {
  for (const book of library.books) {
    const plan = CATALOGUE[book.id]?.quizGroups;
    const groups = countBy(book.points.filter(isQuizzed), ({ tag }) => quizChapter(tag));
    const found = [...groups].sort(([a], [b]) => Number(a) - Number(b)).map(([, count]) => count);
    if (plan && found.join() !== plan.join()) {
      report.wrong(
        book,
        `quizzes find ${found.join(', ')} points in the chapters, must find ${plan.join(', ')}: look at titles with 小结, 复习, 习题`,
      );
    }
  }
};

export const reviewTitles: Rule = (library, report) => {
  for (const { point, book } of library.points.values()) {
    if (book.stage !== '高中' || point.id === 'd3-sum') continue;
    const isReview = /-(?:m?sum|rv\w+|xiti\d)$|^d3-cap$/.test(point.id);
    if (isReview && !/小结|复习|习题/.test(point.title))
      report.wrong(point, 'the title must say 小结, 复习 or 习题');
  }
};

/** Quizzes of the type 立体几何 and 三角函数 find their points by these words. */
export const titlesForQuizTypes: Rule = (library, report) => {
  const words = { spc: ['直线、平面的向量表示', '点到平面'], alg1: ['已知三角函数值'] };
  for (const [id, pieces] of Object.entries(words)) {
    const book = library.book(id);
    for (const piece of pieces) {
      if (book && !book.points.some(({ title }) => title.includes(piece)))
        report.wrong(book, `no title holds “${piece}”`);
    }
  }
};

export const noTwoAlike: Rule = (library, report) => {
  const seen = new Map<string, string>();
  for (const { point, book } of library.points.values()) {
    for (const text of [`${book.id} ${point.title}`, point.brief]) {
      const other = seen.get(text);
      if (other) report.wrong(point, `“${text}” already stands at “${other}”`);
      else seen.set(text, point.id);
    }
  }
};
