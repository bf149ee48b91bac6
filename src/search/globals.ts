import { findCard, findGo, findHit, findMethods } from './page';

export const searchGlobals = { findCard, findGo, findHit, findMethods };

type SearchGlobals = typeof searchGlobals;
declare module '../shell/act' {
  interface Actions extends SearchGlobals {}
}
