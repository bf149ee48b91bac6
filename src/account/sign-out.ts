import { readText } from '../base/storage';
import { PAPERS } from './keys';
import { deviceHasNetwork, jvNetOff } from './server';
import { AK_SES, authMe, authToken, endSession, forgetSession, serverMode } from './session';
import { jvSyncLast } from './sync';

const LAST_MS = 2_000;

/** With their answers; whoever lends the device must know. */
export const papersStay = (): string =>
  readText(PAPERS) ? '组卷里的卷子和录的题也留着，谁在这里登录都看得到' : '';

export async function authOut(): Promise<void> {
  // Whoever has not written it down would find no way back in.
  const id = authMe()?.id ?? '';
  const gate =
    serverMode() && jvNetOff()
      ? '现在没有网络：退出以后，要连上网重新登录才能接着学；还没同步的学习记录留在这台设备上，在这里再登录才会传到账号。\n\n'
      : '';
  const papers = papersStay();
  // Who lends her phone learns it before, not after.
  const lent = serverMode()
    ? `换别人在这里登录，这些记录会并进他的账号；要借给别人，先「清空学习记录」，紧接着退出，不然同步又会把记录带回来；你账号里的那份不动。${papers && `${papers}；清除浏览器里的网站数据才会去掉。`}`
    : '';
  const question = `退出登录？本机缓存的学习记录仍保留。${lent}\n\n${gate}再登录要用身份 ID 和密码，先抄下来：\n${id}`;
  if (!confirm(question)) return;
  const token = authToken();
  await Promise.race([jvSyncLast().catch(() => {}), new Promise((done) => setTimeout(done, LAST_MS))]);
  if (authToken() !== token) return;
  endSession({ tellServer: true });
  location.hash = '#/auth';
}

/** A page from a web host comes back only with a network: until then the sign-in page hides what the tab still knows. */
function startAnew(): void {
  if (deviceHasNetwork()) {
    location.reload();
    return;
  }
  forgetSession();
  location.hash = '#/auth';
  window.addEventListener('online', () => location.reload(), { once: true });
}

/**
 * Another tab has ended the session: this one starts anew, so that nothing of the account stays in it. Who signs in there
 * needs no second password here.
 */
export function watchSession(): void {
  window.addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key !== AK_SES) return;
    if (oldValue) startAnew();
    else if (newValue && location.hash === '#/auth') location.hash = '#/home';
  });
}
