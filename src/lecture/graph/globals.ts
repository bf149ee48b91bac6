import { graphKeyOf } from './data';
import * as page from './page';
import { curGraph, gAdj } from './state';

export const graphGlobals = {
  renderGraph: page.renderGraph,
  graphSetBook: page.graphSetBook,
  graphPick: page.graphPick,
  graphSheetClose: page.graphSheetClose,
  graphClear: page.graphClear,
  graphEnter: page.graphEnter,
  graphKeyOf,
  curGraph,
  gAdj,
};

type GraphGlobals = typeof graphGlobals;
declare module '../../shell/act' {
  interface Actions extends GraphGlobals {}
}
