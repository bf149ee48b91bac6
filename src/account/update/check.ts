import { readText } from '../../base/storage';
import { APP_VER } from '../../base/version';
import { isClassOn } from '../modal';
import { jvNetOff, serverCall } from '../server';
import { serverMode } from '../session';
import { isOpen, showUpdate } from './dialog';
import {
  type AppPackage,
  appMark,
  appUpdate,
  isUsable,
  SKIPPED_APP,
  SKIPPED_WEB,
  type WebPackage,
  webUpdate,
} from './offers';
import { jvCurVersionCode, jvCurVersionName, jvHasHot, jvHotInfo } from './plugins';
import { jvCmpVer } from './versions';

const NO_NETWORK = '当前已断网，无法检查更新，请连接网络后再试';

const latest = async <T>(path: string): Promise<T> => (await serverCall(path, { fresh: true })).json();

/** Looks for a fix of the pages first, then for a new app. Only the user's own check reports what it found. */
export async function jvUpdateCheck(manual = false): Promise<void> {
  const tell = (text: string) => void (manual && alert(text));
  if (!serverMode()) return tell('离线版本，无法检查更新');
  if (jvNetOff()) return tell(NO_NETWORK);
  if (isOpen() || (!manual && isClassOn())) return;
  const fix = jvHasHot() ? await latest<WebPackage>('/api/app/web/latest').catch(() => null) : null;
  if (!fix || !isNewFix(fix)) await jvCheckUpdate(manual, tell);
  else if (manual || readText(SKIPPED_WEB) !== String(fix.webVer)) jvShowHot(fix);
}

function isNewFix(fix: WebPackage): boolean {
  if (!isUsable(fix) || !fix.webVer || jvCmpVer(fix.webVer, APP_VER) !== 1) return false;
  const native = Number(jvHotInfo()?.nativeCode) || jvCurVersionCode();
  const needed = Number(fix.minNative) || 0;
  return !(native > 0 && needed > native);
}

async function jvCheckUpdate(manual: boolean, tell: (text: string) => void): Promise<void> {
  let reply: AppPackage | null;
  try {
    reply = await latest<AppPackage | null>('/api/app/latest');
  } catch {
    return tell(jvNetOff() ? NO_NETWORK : '连不上服务器，稍后再试');
  }
  if (!reply || !isUsable(reply) || !reply.versionName) return tell('服务器暂无版本信息');
  if (!isNewApp(reply)) return tell(`已是最新版本 v${jvCurVersionName()}`);
  if (manual || readText(SKIPPED_APP) !== appMark(reply)) jvShowUpdate(reply);
}

function isNewApp({ versionName, versionCode }: AppPackage): boolean {
  const installed = jvCurVersionCode();
  return installed > 0
    ? (Number(versionCode) || 0) > installed
    : jvCmpVer(versionName, jvCurVersionName()) === 1;
}

const jvShowHot = (reply: WebPackage): void => showUpdate(webUpdate(reply));
const jvShowUpdate = (reply: AppPackage): void => showUpdate(appUpdate(reply));
