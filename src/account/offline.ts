import { quietly } from '../base/quietly';
import { act } from '../shell/act';
import { button, closeButton } from '../shell/markup';
import { closeOverlay, openOverlay } from '../shell/overlay';
import { redraw } from '../shell/redraw';
import { goTo, route } from '../shell/router';
import { NO_NETWORK } from '../shell/soon';
import { renderAuth } from './auth-page';
import {
  deviceHasNetwork,
  jvNetMark,
  jvNetOff,
  jvNetOk,
  probeServer,
  serverCall,
  useLinkView,
} from './server';
import { authMe, authToken, endSession, onSessionEnd, serverMode } from './session';
import { jvSyncSetTxt } from './sync';

const CHECK_MS = 180_000;
const SESSION_LOST = '登录已失效（可能已在别处退出、密码被重置或账号被停用），请重新登录。';

/** The user has closed the bar; it stays away until the next reply from the server. */
let dismissed = false;
let checking = false;

const offBar = () => document.getElementById('jvOffBar');

/** On the app's own server nobody learns without an account. */
const isShut = () => serverMode() && !authMe();

/** Tells of a lost server; the bar comes once until it is found again. */
function tellLost(): void {
  jvSyncSetTxt();
  if (dismissed || offBar() || isShut()) return;
  const bar = document.createElement('div');
  bar.id = 'jvOffBar';
  bar.setAttribute('role', 'status');
  const missing = serverMode() ? 'AI、公共题库、公告消息、检查更新等联网功能' : 'AI ';
  bar.innerHTML = `<span>当前离线 · 本地学习可正常用；${missing}暂不可用</span>
    ${closeButton(act('jvOffDismiss'))}`;
  document.body.append(bar);
}

export function jvOffDismiss(): void {
  dismissed = true;
  offBar()?.remove();
}

function serverFound(): void {
  dismissed = false;
  offBar()?.remove();
  closeOverlay('jvOffGate');
  for (const line of document.querySelectorAll('[data-while-offline]')) line.textContent = '';
  if (document.querySelector('.page.on [data-offline]')) redraw('current');
}

/** A device that nobody is signed in on can do nothing offline; any session record keeps the gate away. */
function jvOffGate(): void {
  if (!jvNetOff() || authMe()) {
    closeOverlay('jvOffGate');
    return;
  }
  offBar()?.remove();
  if (document.getElementById('jvOffGate')) return;
  const title = '首次使用需要联网登录';
  openOverlay({
    id: 'jvOffGate',
    className: '',
    label: title,
    markup: `<div class="card"><div class="sign">${NO_NETWORK}</div><h2>${title}</h2>
      <p>Orvessa需要先连接网络登录一次。<br>登录后，本地学习内容断网也能继续用。</p>
      ${button('重新检测网络', act('jvOffGateRetry'))}
      <p id="jvOffGateTip" class="hint" role="status"></p></div>`,
    lasting: true,
    dismiss: null,
  });
}

export function jvOffGateRetry(): void {
  if (!deviceHasNetwork()) {
    const tip = document.getElementById('jvOffGateTip');
    if (tip) tip.textContent = '还没有网络，请连上 Wi-Fi 或流量后再试';
    return;
  }
  jvNetOk();
  serverFound();
  route();
}

/** False when this check has ended the session, or found that it had changed. */
export async function jvCheckSession(): Promise<boolean> {
  const token = authToken();
  if (!serverMode() || !token || jvNetOff() || checking) return true;
  checking = true;
  let status: number;
  try {
    ({ status } = await serverCall('/api/me', { signed: true, linked: true }));
  } catch {
    return true;
  } finally {
    checking = false;
  }
  if (status !== 401 && status !== 403) return true;
  if (authToken() === token) {
    const id = authMe()?.id;
    endSession();
    alert(SESSION_LOST);
    void goTo('#/auth').then(() => renderAuth('login', id));
  }
  return false;
}

const steps: (() => void)[] = [];

/** What a signed-in user's services do when the device is back online, in the order of registration. */
export const onReconnect = (step: () => void): void => void steps.push(step);

function jvOnReconnect(): void {
  if (!serverMode()) return;
  jvOffGate();
  if (!authToken()) return;
  void jvCheckSession();
  steps.forEach(quietly);
}

/** Called once, at the start. */
export function jvOfflineBoot(): void {
  useLinkView({
    lost: tellLost,
    found: serverFound,
    refused: jvOffGate,
    unknown: () => void jvCheckSession(),
  });
  window.addEventListener('online', () => {
    jvNetOk();
    jvOnReconnect();
  });
  if (!serverMode()) return;

  if (!deviceHasNetwork()) jvNetMark(true);
  window.addEventListener('offline', () => {
    jvNetMark(true);
    jvOffGate();
  });
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') void probeServer();
  });
  jvOffGate();
  onSessionEnd(jvOffGate);
  setInterval(() => void jvCheckSession(), CHECK_MS);
}
