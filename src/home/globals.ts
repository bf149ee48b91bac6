import { bring } from '../base/packs';
import { bringAll } from '../catalogue/preload';
import * as home from './home';

export const homeGlobals = {
  renderHome: home.renderHome,
  lpStart: home.lpStart,
  lpEnd: home.lpEnd,
  modMenu: home.modMenu,
  modClick: home.modClick,
  modSheet: home.modSheet,
  closeModSheet: home.closeModSheet,
  openAddSheet: home.openAddSheet,
  pickModName: home.pickModName,
  modNameKey: home.modNameKey,
  addMod: home.addMod,
  hideMod: home.hideMod,
  delMod: home.delMod,
  restoreMods: home.restoreMods,
  bring,
  bringAll,
};

type HomeGlobals = typeof homeGlobals;
declare module '../shell/act' {
  interface Actions extends HomeGlobals {}
}
