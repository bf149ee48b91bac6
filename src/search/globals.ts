import { findBook, findCard, findGo, findOpen } from './page';

export const searchGlobals = { findBook, findCard, findGo, findOpen };

type SearchGlobals = typeof searchGlobals;
declare module '../shell/act' {
  interface Actions extends SearchGlobals {}
}
