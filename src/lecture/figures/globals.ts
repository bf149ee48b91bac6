import { figZoom } from './index';

export const figureGlobals = { figZoom };

type FigureGlobals = typeof figureGlobals;
declare module '../../shell/act' {
  interface Actions extends FigureGlobals {}
}
