import { netMap, netRec, uniTitleOf } from './data';
import { netBind, netHit, netPt } from './gestures';
import { netLabels } from './labels';
import { netBuild, netToggleGold, renderNet } from './page';
import * as selection from './selection';
import * as view from './view';

export const netGlobals = {
  renderNet,
  netBuild,
  netToggleGold,
  netApply: view.netApply,
  netClamp: view.netClamp,
  netFit: view.netFit,
  netOverview: view.netOverview,
  netZoomAt: view.netZoomAt,
  netJumpCh: selection.netJumpCh,
  netOnlyNode: selection.netOnlyNode,
  netOpen: selection.netOpen,
  netClose: selection.netClose,
  netRelOnly: selection.netRelOnly,
  netDim: selection.netDim,
  netEnter: selection.netEnter,
  netLabels,
  netBind,
  netPt,
  netHit,
  netRec,
  uniTitleOf,
  get NET_IX() {
    return netMap().index;
  },
};

type NetGlobals = typeof netGlobals;
declare module '../../shell/act' {
  interface Actions extends NetGlobals {}
}
