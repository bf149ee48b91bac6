import { authLogin, authRegister } from './auth';
import * as page from './auth-page';
import { authCopyText } from './clipboard';
import * as offline from './offline';
import { jvApi, jvNetMark, jvNetOff, jvNetOk } from './server';
import { authAuthed, authIsAdmin, authMe, authOut, authToken } from './session';
import * as sync from './sync';

export const accountGlobals = {
  authMe,
  authAuthed,
  authIsAdmin,
  authToken,
  authOut,
  authLogin,
  authRegister,
  authCopyText,
  authSubmit: page.authSubmit,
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
  get JV_SYNC_AT() {
    return sync.jvSyncAt();
  },
};
