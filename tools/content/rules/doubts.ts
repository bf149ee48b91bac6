import { namedOptions } from '../../../src/lecture/option-order';
import type { FullLecture, LectureQuestion, LectureRecord } from '../../../src/lecture/types';
import type { Library } from '../area';
import { falseEqualities } from '../arithmetic';
import { questionsOf } from '../questions';
import { excerpt } from '../texts';
import type { Rule } from './rule';

/** What a second reader should look at: these rules are often right, not always, so they only warn. */

const fullLectures = (library: Library): [id: string, lecture: FullLecture][] =>
  Object.entries(library.lectures).filter((entry): entry is [string, FullLecture] => isFull(entry[1]));
const isFull = (lecture: LectureRecord): lecture is FullLecture => !lecture.quick && !lecture.cz;

/** A text without markup and punctuation; a command of a formula counts as two characters. */
const bare = (text: string) =>
  text.replace(/(\\[a-zA-Z])[a-zA-Z]*/g, '$1').replace(/<[^>]*>|[\s$，。、；：？！“”「」()（）,.;:?!]/g, '');

export const termsThatL1Lacks: Rule = (library, report) => {
  for (const [id, { defn, visual, example, quiz = [] }] of fullLectures(library)) {
    const known = bare(`${defn.l1.t}${defn.l1.text}${visual?.title}${visual?.text}`);
    const terms = [...defn.formal.matchAll(/<b>([^<$]{2,8})<\/b>/g)].map(([, term]) => bare(term!));
    for (const question of [defn.ask, example, ...quiz]) {
      const asked = bare([question.q, ...question.opts].join(''));
      const missing = terms.filter((term) => asked.includes(term) && !known.includes(term));
      if (missing.length) report.doubt(question, `${id}: L1 doesn't say what ${missing.join(', ')} means`);
    }
  }
};

export const answeredAbove: Rule = (library, report) => {
  for (const [id, { defn, snap, visual, example, quiz = [] }] of fullLectures(library)) {
    const { l1, l3, formal, note, pieces, proof, src } = defn;
    const above = [
      snap?.pit,
      ...(snap?.keys ?? []),
      visual?.text,
      proof,
      ...(src?.text ?? []),
      l1.t,
      l1.text,
      formal,
      note,
      ...pieces.map(({ cn }) => cn),
      ...l3.items,
      l3.tip,
    ]
      .flatMap((text) => (text ?? '').split(/[。；？！]|<br>/))
      .map((sentence) => ({ sentence, words: bare(sentence) }));
    for (const question of [defn.ask, example, ...quiz]) {
      for (const text of [question.opts[question.ans]!, question.q]) {
        const found = above.find(({ words }) => isRepeated(bare(text), words))?.sentence.trim();
        if (found)
          report.doubt(question, `${id}: “${excerpt(text)}” stands above the question: “${excerpt(found)}”`);
      }
    }
  }
};

/** Whether nearly every pair of neighbouring characters comes back. */
function isRepeated(text: string, sentence: string): boolean {
  if (text.length < 10 || sentence.length < 0.85 * text.length) return false;
  const pairs = Array.from({ length: text.length - 1 }, (_, at) => text.slice(at, at + 2));
  return pairs.filter((pair) => sentence.includes(pair)).length > 0.85 * pairs.length;
}

export const sumsThatFail: Rule = (library, report) => {
  const look = (record: object, texts: (string | undefined)[]) => {
    for (const sum of texts.flatMap((text = '') => falseEqualities(text)))
      report.doubt(record, `${sum} is false`);
  };
  for (const lecture of Object.values(library.lectures)) {
    if (lecture.cz) continue;
    if (lecture.quick) {
      look(lecture, [lecture.one, lecture.trick?.when, lecture.visual?.text, ...lecture.keys]);
      continue;
    }
    const { snap, visual, defn } = lecture;
    const { l1, l3, formal, note, proof, pieces } = defn;
    look(lecture, [snap?.one, ...(snap?.keys ?? []), visual?.text, l1.text, formal, note, proof, l3.tip]);
    look(lecture, [...l3.items, ...pieces.map(({ cn }) => cn)]);
    for (const question of questionsOf(lecture))
      look(question, [question.q, question.why, ...(question.hint ?? [])]);
  }
  for (const section of Object.values(library.summaries))
    look(section, [...section.orig, section.one, ...section.keys, section.tip]);
  for (const card of Object.values(library.methods))
    look(card, [card.one, card.sig, ...card.steps, ...card.eg.split('<br>'), card.chk?.why]);
};

/** Where a question has a point B of its own, only 「选 B」 means the option. */
export const optionsNamedLikePoints: Rule = (library, report) => {
  for (const [id, lecture] of fullLectures(library)) {
    for (const question of questionsOf(lecture)) {
      const formulas = [question.q, ...question.opts, question.why].join(' ').match(/\$[^$]*\$/g) ?? [];
      const own = formulas.join(' ').replace(/\\[a-zA-Z]+/g, ' ');
      for (const option of new Set(namedOptions(question.why.replace(/选 ?[A-E]/g, '')))) {
        const letter = 'ABCDE'[option]!;
        if (own.includes(letter))
          report.doubt(
            question,
            `${id}: ${letter} is an option and a name of the question: write 「选 ${letter}」`,
          );
      }
    }
  }
};

export const stemsThatComeTwice: Rule = (library, report) => {
  const seen = new Map<string, string>();
  for (const [id, lecture] of fullLectures(library)) {
    for (const question of questionsOf(lecture)) {
      const key = `${library.points.get(id)?.book.id} ${bare(question.q)}`;
      const other = seen.get(key);
      if (other) report.doubt(question, `${id}: ${other} asks the same: “${excerpt(question.q)}”`);
      else seen.set(key, id);
    }
  }
};

/** Keys must not show from outside. */
export const keysThatShow: Rule = (library, report) => {
  const chapters = new Map<string, { first: LectureRecord; questions: LectureQuestion[] }>();
  for (const [id, lecture] of fullLectures(library)) {
    const found = library.points.get(id);
    const name = found ? `${found.book.id}, chapter ${found.point.ch}` : '';
    const chapter = chapters.get(name) ?? { first: lecture, questions: [] };
    chapter.questions.push(...questionsOf(lecture));
    chapters.set(name, chapter);
  }
  for (const [name, { first, questions }] of chapters) {
    if (questions.length < 12) continue;
    const longest = questions.filter(isLongest).length / questions.length;
    if (longest > 0.5)
      report.doubt(
        first,
        `${name}: the right option is the longest in ${Math.round(100 * longest)} % of the questions`,
      );
  }
};

function isLongest({ opts, ans }: LectureQuestion): boolean {
  const sizes = opts.map((option) => bare(option).length);
  return sizes.every((size, index) => index === ans || size < sizes[ans]!);
}
