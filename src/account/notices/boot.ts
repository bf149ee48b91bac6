import { serverMode } from '../session';
import { jvUpdateCheck } from '../update/check';
import { jvHandleMsgs, jvShowNotices } from './popups';

/** Looks for notices and messages shortly after the start and whenever the app comes back to the front. */
export function jvNetBoot(): void {
  if (!serverMode()) return;
  setTimeout(() => {
    void jvShowNotices();
    void jvHandleMsgs(true);
  }, 700);
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible') return;
    void jvShowNotices();
    void jvHandleMsgs(false);
    void jvUpdateCheck(false);
  });
}
