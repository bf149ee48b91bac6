import { figZoom } from './index';

export const figureGlobals = { figZoom };
