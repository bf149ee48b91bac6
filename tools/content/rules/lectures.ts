import { isOtherRoad } from '../../../src/lecture/hidden-line';
import { namedOptions } from '../../../src/lecture/option-order';
import { stills, stopsOf } from '../figures';
import { questionsOf } from '../questions';
import { excerpt } from '../texts';
import type { Rule } from './rule';

export const lectureFigures: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz) continue;
    const { type, i0, fig } = lecture.visual ?? {};
    const stops = type === undefined ? undefined : stopsOf(type, Boolean(lecture.quick));
    if (type !== undefined && stops === undefined)
      report.wrong(lecture, `${id}: no slider is called “${type}”`);
    if (stops && i0 !== undefined && i0 >= stops)
      report.wrong(lecture, `${id}: “${type}” has the stops 0 to ${stops - 1}, so no stop ${i0}`);
    for (const key of [fig, lecture.quick ? undefined : lecture.defn.fig]) {
      if (key !== undefined && !stills.has(key)) report.wrong(lecture, `${id}: no figure is called “${key}”`);
    }
  }
};

/** University questions come with a ladder of hints, senior ones with a solving method at most. */
export const questionForm: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz || lecture.quick) continue;
    const isSenior = library.points.get(id)?.book.stage === '高中';
    questionsOf(lecture).forEach((question, index) => {
      const { hint, tag, sim } = question;
      const which = `${id}, question ${index + 1} of ${questionsOf(lecture).length}`;
      if (isSenior && (hint || tag || sim))
        report.wrong(lecture, `${which}: no hint, tag or sim at this stage`);
      if (!isSenior && hint?.length !== 2) report.wrong(lecture, `${which}: needs “hint”, a list of 2 rungs`);
      if (!isSenior && index > 2 && !tag) report.wrong(lecture, `${which}: needs a tag`);
    });
  }
};

const PLACE_OF_OPTION =
  /第[一二三四]个(选项|答案)|[前后][两二]个(选项|答案)|最后一个(选项|答案)|。第[二三四]个/;
const OTHER_OPTIONS = /^第[一二三四]个$|[前后][两二三][个句项]|以上[都全]|上述/;

/** The page shows options in an order of its own, so texts name them by letter, and the letter must be clear. */
export const optionNames: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz || lecture.quick) continue;
    for (const question of questionsOf(lecture)) {
      const { q, opts, why, hint = [], sim = '', mh = '' } = question;
      const wrong = (text: string, fault: string) =>
        report.wrong(question, `${id}: “${excerpt(text)}” ${fault}`);
      for (const text of [q, ...opts, mh])
        if (namedOptions(text).length)
          wrong(text, 'has a capital outside formulas, which reads as an option');
      for (const text of opts)
        if (OTHER_OPTIONS.test(text)) wrong(text, 'names other options by their place');
      for (const text of [why, ...hint, sim]) {
        if (namedOptions(text).some((index) => index >= opts.length)) wrong(text, 'names an option too many');
        if (/选 ?\$[A-E]\$/.test(text)) wrong(text, 'has the letter of an option in a formula');
        if (PLACE_OF_OPTION.test(text)) wrong(text, 'names an option by its place');
      }
    }
  }
};

/** Senior lectures are of one form, so that pupils find each thing at its place. */
export const seniorForm: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz || lecture.quick || library.points.get(id)?.book.stage !== '高中') continue;
    const { gate = [], snap, defn, quiz = [] } = lecture;
    const sizes: [what: string, size: number, from: number, to: number][] = [
      ['gate', gate.length, 1, 2],
      ['snap.keys', snap?.keys.length ?? 0, 3, 5],
      ['defn.pieces', defn.pieces.length, 2, 5],
      ['defn.src.text', defn.src?.text?.length ?? 0, 3, 11],
      ['defn.l3.items', defn.l3.items.length, 2, 4],
      ['quiz', quiz.length, 3, 3],
    ];
    for (const [what, size, from, to] of sizes)
      if (size < from || size > to)
        report.wrong(
          lecture,
          `${id}: ${what} has ${size} entries, must have ${from === to ? to : `${from} to ${to}`}`,
        );
    if (!defn.proof || !snap?.pit || !snap.hook)
      report.wrong(lecture, `${id}: defn.proof, snap.pit and snap.hook are needed`);
  }
};

/** Who opens 另一条路 wants to do the example in another way. */
export const otherRoads: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz || lecture.quick || !lecture.ext || lecture.ext.items.some(isOtherRoad)) continue;
    report.wrong(lecture, `${id}: no item of ext works the example: one needs a paragraph “<b>这道题</b>”`);
  }
};

export const cardForm: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (!lecture.quick) continue;
    const book = library.points.get(id)?.book.id;
    if (!/^“.*”$/.test(lecture.hook)) report.wrong(lecture, `${id}: the hook stands in “ and ”`);
    if (!lecture.trick && book !== 'ana2') report.wrong(lecture, `${id}: needs a trick, by name and use`);
    if (book === 'wj' && !lecture.gate?.every(({ b }) => b.startsWith('ana')))
      report.wrong(lecture, `${id}: needs a gate to the analysis volumes`);
  }
};
