import { bring } from '../base/packs';
import { bringAll } from '../catalogue/preload';
import * as home from './home';

export const homeGlobals = {
  ...home,
  bring,
  bringAll,
};

type HomeGlobals = typeof homeGlobals;
declare module '../shell/act' {
  interface Actions extends HomeGlobals {}
}
