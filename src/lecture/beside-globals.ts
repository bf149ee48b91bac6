import * as agent from './agent/page';
import { ag } from './agent/paper';
import * as draft from './draft/page';
import { graphKeyOf } from './graph/data';
import { graphActions, renderGraph } from './graph/page';
import { curGraph, gAdj } from './graph/state';
import { netMap, netRec, uniTitleOf } from './net/data';
import * as gestures from './net/gestures';
import { netLabels } from './net/labels';
import * as net from './net/page';
import * as selection from './net/selection';
import { netApply, netClamp, netFit, netOverview, netZoomAt } from './net/view';

/** A file that stands here as a whole offers nothing but what handlers call. */
export const besideGlobals = {
  ...agent,
  ...draft,
  ...graphActions,
  renderGraph,
  graphKeyOf,
  curGraph,
  gAdj,
  ...net,
  ...selection,
  ...gestures,
  netApply,
  netClamp,
  netFit,
  netOverview,
  netZoomAt,
  netLabels,
  netRec,
  uniTitleOf,
  get ag() {
    return ag;
  },
  get NET_IX() {
    return netMap().index;
  },
};

type BesideGlobals = typeof besideGlobals;
declare module '../shell/act' {
  interface Actions extends BesideGlobals {}
}
