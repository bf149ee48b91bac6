import type { UniPoint } from '../../../src/catalogue/types';
import type { Rule } from './rule';

const NUMBERED_TAG = /^[§*]?\d+\.\d+(?:\.\d+)?(?:–\d+\.\d+|\/§\d+\.\d+)? · \S/;
const WORD_TAG = /^(?:附录 A|小结|复习参考题 \d+|总复习|第十[三五]章|下一节) · \S/;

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
    for (const text of [`${book.id} ${point.title}`, library.briefs[point.id]!]) {
      const other = seen.get(text);
      if (other) report.wrong(point, `“${text}” already stands at “${other}”`);
      else seen.set(text, point.id);
    }
  }
};
