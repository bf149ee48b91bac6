import type { Library } from '../area';
import type { Report } from '../report';

/** A rule that needs more than one file. */
export type Rule = (library: Library, report: Report) => void;
