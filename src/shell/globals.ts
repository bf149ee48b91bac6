import { fitMath, mtex } from '../base/formula';
import { esc, fmt } from '../base/text';
import { callLater } from './awaited';
import { __navBack } from './back-key';
import { backTo, jvBack, jvh, keepStage, origin } from './backstack';
import { menuActions } from './menu';
import * as open from './origin';
import { closeOverlay, openOverlay, openSheet } from './overlay';
import { paint } from './paint';
import { arrived, goInstead, goTo, route, routeInPlace } from './router';
import { getStage, setStage } from './stage';
import { authToast, qzToast } from './toast';
import { reopen } from './waiting';

export const shellGlobals = {
  __navBack,
  jvBack,
  route,
  routeInPlace,
  arrived,
  reopen,
  getStage,
  setStage,
  keepStage,
  paint,
  openOverlay,
  openSheet,
  closeOverlay,
  authToast,
  qzToast,
  $: (selector: string, root: ParentNode = document) => root.querySelector(selector),
  esc,
  fmt,
  mtex,
  fitMath,
  callLater,
  ...menuActions,
  goHash: goTo,
  backTo,
  goInstead,
  ...open,
  get FROMBOX() {
    return origin();
  },
  get JVH() {
    return jvh();
  },
};

type ShellGlobals = typeof shellGlobals;
declare module './act' {
  interface Actions extends ShellGlobals {}
}
