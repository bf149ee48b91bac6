import { factsOf, isProposal, type LecturePlan } from '../facts';
import type { Rule } from './rule';

export const lecturesFollowThePlan: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    const plan = library.plans[id];
    if (!plan || lecture.cz) continue;
    const facts = factsOf(lecture);
    for (const [name, planned] of Object.entries(plan)) {
      const found = facts[name as keyof LecturePlan];
      const fits = planned === 'own' ? found !== 'none' : found === planned;
      if (!fits && !isProposal(planned))
        report.wrong(lecture, `${id}: ${name} must be “${planned}”, is “${found ?? ''}” (see plan.yaml)`);
    }
  }
};
