import { findGo, findHit, findMethods } from './page';

export const searchGlobals = { findGo, findHit, findMethods };

type SearchGlobals = typeof searchGlobals;
declare module '../shell/act' {
  interface Actions extends SearchGlobals {}
}
