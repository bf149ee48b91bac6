import { authLogin, authRegister } from './auth';
import * as page from './auth-page';
import { authCopyText } from './clipboard';
import { authAuthed, authIsAdmin, authMe, authOut, authToken } from './session';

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
};
