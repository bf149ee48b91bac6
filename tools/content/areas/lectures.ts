/*
 * Reads the lecture files of the books into one table keyed by point id. The form of each record
 * is chosen by whether it has a `quick` key, and only the schema of that form judges it. Files of
 * junior books are turned away whole. Each record, and each question inside a full lecture, is
 * remembered with its place in the file, so that later checks can report faults there. Books must
 * be read first, since each id has to belong to the book of its file.
 */
import { z } from 'zod';
import type { LectureQuestion, LectureRecord } from '../../../src/lecture/types';
import { type Area, bookOf } from '../area';
import { flag, inWords, letter, sized, text, texts, whole } from '../fields';
import { keysOf, readRecords } from '../yaml';

/**
 * `ans` is compared as an index from 0: with 3 options 2 passes and 3 doesn't. `mm` and `mh` are
 * both present or both left out.
 */
export const question = z
  .strictObject({
    q: text,
    opts: texts.min(3, 'needs 3 to 5 options').max(5, 'needs 3 to 5 options'),
    ans: letter,
    why: text,
    tag: text.optional(),
    hint: texts.optional(),
    sim: text.optional(),
    lab: text.optional(),
    mm: text.optional(),
    mh: sized(13, 107).optional(),
  })
  .refine(({ ans, opts }) => ans < opts.length, { path: ['ans'], error: 'names no option' })
  .refine(({ mm, mh }) => !mm === !mh, { path: ['mh'], error: 'a method and its hint come together' });

const gate = z.array(z.strictObject({ b: text, id: text, why: text.optional(), onward: flag.optional() }));
const visual = z.strictObject({
  type: text.optional(),
  title: text,
  text,
  i0: whole.optional(),
  fig: text.optional(),
});
const ext = z.strictObject({
  save: text,
  note: text.optional(),
  items: z.array(
    z.strictObject({
      kind: text.optional(),
      name: text,
      stmt: text,
      cond: z.string().optional(),
      save: text.optional(),
      apply: text.optional(),
      src: text.optional(),
      book: text.optional(),
    }),
  ),
});

const full = z.strictObject({
  gate: gate.optional(),
  snap: z.strictObject({ one: text, keys: texts, pit: text.optional(), hook: text.optional() }).optional(),
  diag: question,
  visual: visual.optional(),
  defn: z.strictObject({
    l1: z.strictObject({ t: text, text }),
    formal: text,
    fig: text.optional(),
    pieces: z.array(z.strictObject({ s: text, cn: text })),
    src: z
      .strictObject({
        note: text.optional(),
        page: text.optional(),
        text: texts.optional(),
        key: text.optional(),
        keys: texts.optional(),
      })
      .optional(),
    note: text,
    proof: text.optional(),
    l3: z.strictObject({ t: text, items: texts, tip: text }),
    ask: question,
  }),
  example: question,
  quiz: z.array(question).optional(),
  ext: ext.optional(),
  tool: z.strictObject({ label: text, href: text, why: text.optional() }).optional(),
});

const quick = z.strictObject({
  quick: flag,
  trick: z.strictObject({ name: text, when: text }).optional(),
  one: text,
  visual: visual.optional(),
  keys: texts,
  pit: text,
  hook: text,
  also: text.optional(),
  src: z.strictObject({ key: text.optional(), keys: texts.optional() }).optional(),
  gate: gate.optional(),
  ext: ext.optional(),
});

/** A record with `quick: 1` is a quick card, any other a lecture in five steps. */
const lecture = z.unknown().transform((value, context): LectureRecord => {
  // The presence of the key decides, not its value. Choosing one schema up front, instead of
  // trying a union of both, keeps the issues to those of the chosen form.
  const form = value && typeof value === 'object' && 'quick' in value ? quick : full;
  const result = form.safeParse(value, inWords);
  if (result.success) return result.data as LectureRecord;
  // The issues keep their paths and messages, so they still point at the field inside the record.
  for (const issue of result.error.issues) context.addIssue({ ...issue, code: 'custom' });
  return z.NEVER;
});

/**
 * Each key is the dotted path to a question, such as `defn.ask` or `quiz.0`, which the build
 * splits again to find its place. Quick and `cz` records give none.
 */
function placesOf(record: LectureRecord): Record<string, LectureQuestion> {
  if (record.quick || record.cz) return {};
  const { diag, defn, example, quiz = [] } = record;
  const items = quiz.map((question, index) => [`quiz.${index}`, question]);
  return { diag, 'defn.ask': defn.ask, example, ...Object.fromEntries(items) };
}

/** `lectures/*.yaml`: lectures and quick cards. */
export const lectures: Area = {
  files: /^books\/[a-z0-9]+\/lectures\/[^/]+\.yaml$/,
  build(files, library, report) {
    for (const file of files) {
      if (library.book(bookOf(file))?.stage === '初中') {
        report.fault(
          file.placeOf([]),
          'a junior book has section pages, not lectures: write them in summaries/',
        );
        continue;
      }
      // Taken from the keys before the records are checked, so `begun` doesn't depend on a record
      // passing.
      for (const id of keysOf(file)) library.begun.add(id);
      for (const [id, record, place] of readRecords(lecture, file, report)) {
        // An id that is no point at all gives undefined here, and so meets the same fault.
        if (library.points.get(id)?.book.id !== bookOf(file))
          report.fault(place, `“${id}” is no point of this book`);
        if (library.lectures[id]) report.fault(place, `“${id}” has its lecture twice`);
        library.lectures[id] = report.remember(record, place);
        for (const [path, question] of Object.entries(placesOf(record)))
          report.remember(question, file.placeOf([id, ...path.split('.')]));
      }
    }
    return [
      {
        module: 'lectures',
        name: 'UNI_TUTOR',
        packs: library.byPoint(library.lectures),
        type: 'Record<string, LectureRecord>',
        from: ['src/lecture/types', 'LectureRecord'],
      },
    ];
  },
};
