import type { Library } from '../area';
import type { Report } from '../report';
import * as chapters from './chapters';
import * as contents from './contents';
import * as doubts from './doubts';
import * as indexes from './indexes';
import * as lectures from './lectures';
import * as methods from './methods';
import * as points from './points';
import * as texts from './texts';

/** Every exported function of these files is a rule. */
const RULES = [points, chapters, indexes, contents, texts, lectures, methods, doubts].flatMap((rules) =>
  Object.values(rules),
);

export function checkRules(library: Library, report: Report): void {
  for (const rule of RULES) rule(library, report);
}
