import './lecture.css';
import './figures/figures.css';
import './net/net.css';
import './graph/graph.css';
import './agent/agent.css';
import './draft/draft.css';
import { live } from '../base/live';
import { agentGlobals } from './agent/globals';
import { draftGlobals } from './draft/globals';
import { figureGlobals } from './figures/globals';
import { lectureGlobals } from './globals';
import { graphGlobals } from './graph/globals';
import { graph } from './graph/state';
import { netGlobals } from './net/globals';
import { net } from './net/state';
import { preferences } from './preferences';

export { pages } from './pages';
export const globals = [
  lectureGlobals,
  figureGlobals,
  agentGlobals,
  draftGlobals,
  graphGlobals,
  netGlobals,
  live(preferences),
  live(graph),
  live(net),
];
