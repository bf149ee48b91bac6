import { aiClosed, aiGate } from './ai/gate';
import { aiCloudTest } from './ai/settings-page';
import { aiPermsSync } from './ai/status';
import * as tutor from './ai/tutor';
import { authLogin, authRegister } from './auth';
import * as page from './auth-page';
import { authCopyText } from './clipboard';
import { jvOpenAdmin } from './codes-page';
import * as feedback from './feedback';
import { jvSyncIsKey } from './keys';
import { meClear } from './me-page';
import { jvSyncMerge } from './merge';
import { jvHandleMsgs, jvShowNotices } from './notices/popups';
import * as offline from './offline';
import { jvApi, jvNetMark, jvNetOff, jvNetOk } from './server';
import * as session from './session';
import { authOut } from './sign-out';
import * as sync from './sync';
import { jvUpdateCheck } from './update/check';

export const accountGlobals = {
  authMe: session.authMe,
  authSetSes: session.authSetSes,
  authAuthed: session.authAuthed,
  authIsAdmin: session.authIsAdmin,
  authGuest: session.authGuest,
  authToken: session.authToken,
  authPreviewLogout: session.authPreviewLogout,
  jvAfterLogin: session.jvAfterLogin,
  authOut,
  authLogin,
  authRegister,
  authCopyText,
  authGoReg: page.authGoReg,
  authGoLogin: page.authGoLogin,
  authTogglePick: page.authTogglePick,
  authChooseId: page.authChooseId,
  authNewCands: page.authNewCands,
  renderAuth: page.renderAuth,
  jvApi,
  jvNetOff,
  jvNetOk,
  jvNetMark,
  jvOffDismiss: offline.jvOffDismiss,
  jvOffGateRetry: offline.jvOffGateRetry,
  jvCheckSession: offline.jvCheckSession,
  jvSyncBoot: sync.jvSyncBoot,
  jvSyncTick: sync.jvSyncTick,
  jvSyncPull: sync.jvSyncPull,
  jvSyncPush: sync.jvSyncPush,
  jvSyncNow: sync.jvSyncNow,
  jvSyncOff: sync.jvSyncOff,
  jvSyncLabel: sync.jvSyncLabel,
  jvSyncSetTxt: sync.jvSyncSetTxt,
  jvSyncKeys: sync.jvSyncKeys,
  jvSyncIsKey,
  jvSyncMerge,
  get JV_SYNC_AT() {
    return sync.jvSyncAt();
  },
  jvOpenAdmin,
  jvShowNotices,
  jvHandleMsgs,
  jvUpdateCheck,
  aiPermsSync,
  aiGate,
  aiClosed,
  aiCloudTest,
  ...tutor,
  meClear,
  ...feedback,
};

type AccountGlobals = typeof accountGlobals;
declare module '../shell/act' {
  interface Actions extends AccountGlobals {}
}
