import { renderAuth } from './account/auth-page';
import {
  authAuthed,
  authGuest,
  authIsAdmin,
  authMe,
  authPreviewLogout,
  PREVIEW_ADMIN_ONLY,
} from './account/session';
import { redirect } from './shell/backstack';
import { show } from './shell/router';

/** Nobody gets past the sign-in page without an account, and in the preview edition only administrators. */
export function gate(page: string): boolean {
  if (page !== 'auth' && !authAuthed()) {
    dropUnusable();
    redirect('#/auth');
    return false;
  }
  if (!PREVIEW_ADMIN_ONLY || authIsAdmin()) return true;
  dropUnusable();
  if (page === 'auth') {
    renderAuth('login');
    show('auth');
  } else redirect('#/auth');
  return false;
}

function dropUnusable(): void {
  if (authMe() || authGuest()) authPreviewLogout();
}
