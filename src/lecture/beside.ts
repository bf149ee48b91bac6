/** The area of what lies beside the lectures: the net and the graph of all points, drafts, and the agent's papers. */
import './net/net.css';
import './graph/graph.css';
import './agent/agent.css';
import './draft/draft.css';
import { fitMath } from '../base/formula';
import { live } from '../base/live';
import type { Page } from '../shell/router';
import { getStage } from '../shell/stage';
import { renderAgent } from './agent/page';
import { besideGlobals } from './beside-globals';
import { renderDraft } from './draft/page';
import { openGraph } from './graph/page';
import { graph } from './graph/state';
import { renderNet } from './net/page';
import { net } from './net/state';
import { toUniversity, UNIVERSITY } from './pages';

const atUniversity = () => getStage() === UNIVERSITY;

export const pages: readonly Page[] = [
  { name: 'agent', draw: renderAgent, shown: () => fitMath() },
  { name: 'net', when: atUniversity, draw: renderNet },
  { name: 'net', draw: toUniversity },
  { name: 'graph', when: atUniversity, draw: openGraph },
  { name: 'graph', draw: toUniversity },
  { name: 'draft', when: atUniversity, draw: renderDraft },
  { name: 'draft', draw: toUniversity },
];

export const globals = [besideGlobals, live(graph), live(net)];
