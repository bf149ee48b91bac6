import { QUESTION_SLOTS } from '../../../src/quiz/methods/types';
import { questionsOf } from '../questions';
import type { Rule } from './rule';

export const linkedCardsExist: Rule = ({ methods, methodLinks }, report) => {
  for (const [id, links] of Object.entries(methodLinks)) {
    const missing = new Set(Object.values(links).filter((card) => !methods[card]));
    if (missing.size) report.wrong(links, `${id}: no method card is called ${[...missing].join(', ')}`);
  }
};

export const questionsNameTheirMethod: Rule = ({ lectures, methodLinks }, report) => {
  for (const [id, lecture] of Object.entries(lectures)) {
    if (lecture.cz || lecture.quick) continue;
    const questions = questionsOf(lecture);
    QUESTION_SLOTS.forEach((slot, index) => {
      const planned = methodLinks[id]?.[slot];
      const found = questions[index]?.mm;
      if (found !== planned)
        report.wrong(
          questions[index] ?? lecture,
          `${id}: the method of “${slot}” must be “${planned ?? ''}”, is “${found ?? ''}” (see methods/links.yaml)`,
        );
    });
  }
};
