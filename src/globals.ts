import { accountGlobals } from './account/globals';
import { catalogueGlobals } from './catalogue/globals';
import { homeGlobals } from './home/globals';
import { agentGlobals } from './lecture/agent/globals';
import { draftGlobals } from './lecture/draft/globals';
import { figureGlobals } from './lecture/figures/globals';
import { lectureGlobals } from './lecture/globals';
import { graphGlobals } from './lecture/graph/globals';
import { netGlobals } from './lecture/net/globals';
import { quizGlobals } from './quiz/globals';
import { shellGlobals } from './shell/globals';
import { stepperGlobals } from './stepper/globals';

/**
 * The only bridge to the outside: what handlers, the tours and the app shell call by name, and the
 * state that they read, behind getters. A copied value would freeze at its first state.
 */
const areas = [
  shellGlobals,
  accountGlobals,
  homeGlobals,
  stepperGlobals,
  catalogueGlobals,
  quizGlobals,
  lectureGlobals,
  figureGlobals,
  agentGlobals,
  draftGlobals,
  graphGlobals,
  netGlobals,
] as const;

type Merge<T extends readonly unknown[]> = T extends readonly [infer First, ...infer Rest]
  ? First & Merge<Rest>
  : unknown;
export type Actions = Merge<typeof areas>;

export function exposeGlobals(): void {
  for (const area of areas) Object.defineProperties(globalThis, Object.getOwnPropertyDescriptors(area));
}
