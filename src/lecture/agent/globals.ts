import * as page from './page';
import { ag } from './paper';

export const agentGlobals = {
  renderAgent: page.renderAgent,
  agBuild: page.agBuild,
  agPick: page.agPick,
  agSubmit: page.agSubmit,
  agReset: page.agReset,
  get ag() {
    return ag;
  },
};

type AgentGlobals = typeof agentGlobals;
declare module '../../shell/act' {
  interface Actions extends AgentGlobals {}
}
