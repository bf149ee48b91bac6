import {
  authAuthed,
  authGuest,
  authIsAdmin,
  authMe,
  authPreviewLogout,
  PREVIEW_ADMIN_ONLY,
} from './account/session';
import { redirect } from './shell/backstack';

/** Nobody gets past the sign-in page without an account, and in the preview edition only administrators. */
export function gate(page: string): boolean {
  const isSignIn = page === 'auth';
  if (PREVIEW_ADMIN_ONLY ? authIsAdmin() : isSignIn || authAuthed()) return true;
  // The session opens nothing here.
  if (authMe() || authGuest()) authPreviewLogout();
  if (!isSignIn) redirect('#/auth');
  return isSignIn;
}
