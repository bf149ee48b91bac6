import { accountGlobals } from './account/globals';
import { catalogueGlobals } from './catalogue/globals';
import { pageState } from './catalogue/page-state';
import { homeGlobals } from './home/globals';
import { agentGlobals } from './lecture/agent/globals';
import { draftGlobals } from './lecture/draft/globals';
import { figureGlobals } from './lecture/figures/globals';
import { lectureGlobals } from './lecture/globals';
import { graphGlobals } from './lecture/graph/globals';
import { graph } from './lecture/graph/state';
import { netGlobals } from './lecture/net/globals';
import { net } from './lecture/net/state';
import { preferences } from './lecture/preferences';
import { quizGlobals } from './quiz/globals';
import { studio } from './quiz/state';
import { shellGlobals } from './shell/globals';
import { stepperGlobals } from './stepper/globals';

/** A state's fields as they are at any time: copied values would freeze as they were at the start. */
function live<T extends object>(state: T): Readonly<T> {
  const view = {} as T;
  for (const name of Object.keys(state) as (keyof T)[])
    Object.defineProperty(view, name, { get: () => state[name] });
  return view;
}

/**
 * The only bridge to the outside: what handlers, the tours and the app shell call by name, and the
 * state that they read.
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
  live(pageState),
  live(preferences),
  live(graph),
  live(net),
  live(studio),
] as const;

export function exposeGlobals(): void {
  for (const area of areas) Object.defineProperties(globalThis, Object.getOwnPropertyDescriptors(area));
}
