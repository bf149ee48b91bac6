import { findBook, findCard, findGo, findHit } from './page';

export const searchGlobals = { findBook, findCard, findGo, findHit };

type SearchGlobals = typeof searchGlobals;
declare module '../shell/act' {
  interface Actions extends SearchGlobals {}
}
