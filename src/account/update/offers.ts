import { quietly } from '../../base/quietly';
import { write } from '../../base/storage';
import { APP_VER } from '../../base/version';
import type { UpdateKind } from './dialog';
import { hot, jvCurVersionName, jvHasUpdater, readAnswer, updater } from './plugins';

/** What the server says of its newest package; one without digest or web address is never offered. */
interface Package {
  ok?: boolean;
  url?: string;
  sha256?: string;
  size?: number;
  notes?: string;
}
export interface WebPackage extends Package {
  webVer?: string;
  /** The oldest app that the package runs on. */
  minNative?: number;
}
export interface AppPackage extends Package {
  versionName?: string;
  versionCode?: number;
}

export const SKIPPED_WEB = 'jv_hot_skip_v1';
export const SKIPPED_APP = 'jv_update_skip_v1';
/** What tells a postponed package from a later one. */
export const appMark = ({ versionCode, versionName }: AppPackage): string =>
  String(versionCode || versionName);

/** The shell installs a download only when it has this digest; an address that is no web address could run as script. */
export function isUsable({ ok, sha256, url }: Package): boolean {
  return ok === true && Boolean(sha256) && /^https?:\/\//i.test(String(url ?? ''));
}

const MEBIBYTE = 2 ** 20;
function sizeText(label: string, size: unknown, decimals: number): string {
  const bytes = Number(size) || 0;
  return bytes > 0 ? ` · ${label} ${(bytes / MEBIBYTE).toFixed(decimals)} MB` : '';
}

const percent = (pct: unknown): string => {
  const number = Number(pct ?? -1);
  return number >= 0 ? ` ${number}%` : '';
};
const failure = (msg?: string) => `更新失败：${msg || '请稍后重试'}`;
const AGAIN = { button: '重试', ends: true, fails: true } as const;

/** A fix of the app's pages and scripts, in force after the next start. */
export const webUpdate = (reply: WebPackage): UpdateKind => ({
  layer: 'webUpdate',
  title: `发现新版本修复 v${reply.webVer}`,
  facts: `当前 v${APP_VER}${sizeText('修复包', reply.size, 2)} · 重启后生效`,
  notes: reply.notes,
  pollMs: 400,
  postpone: () => write(SKIPPED_WEB, String(reply.webVer)),
  start: () => readAnswer(hot()?.download?.(reply.url!, reply.sha256!, reply.webVer!)),
  status: () => readAnswer(quietly(() => hot()?.status?.())),
  begun: '正在下载修复包…',
  states: {
    downloading: { line: ({ pct }) => `正在下载修复包…${percent(pct)}` },
    verifying: { line: () => '正在校验并安装…' },
    done: {
      line: () => '新版本已就绪，重启Orvessa后生效。',
      button: '立即重启',
      ends: true,
      final: true,
      next: () => {
        quietly(() => hot()?.restart?.());
        return null;
      },
    },
    error: { line: ({ msg }) => failure(msg), ...AGAIN },
  },
});

const HANDED_OVER = {
  line: () => '已打开系统安装界面，请点「安装」。\n安装完成后重新打开Orvessa即可。',
  button: '重新打开安装界面',
  ends: true,
  next: () => readAnswer(quietly(() => updater()?.installDownloaded?.())),
};

/** A new build of the whole app, which the phone's own installer puts in place. */
export const appUpdate = (reply: AppPackage): UpdateKind => ({
  layer: 'appUpdate',
  title: `发现新版本 v${reply.versionName}`,
  facts: `当前 v${jvCurVersionName()}${sizeText('新版本', reply.size, 1)}`,
  notes: reply.notes,
  pollMs: 600,
  postpone: () => write(SKIPPED_APP, appMark(reply)),
  instead: jvHasUpdater()
    ? undefined
    : () => {
        location.href = reply.url!;
        return '已开始下载新版本安装包…\n下载完成后在浏览器里点开安装包安装。';
      },
  start: () => {
    const name = String(reply.versionName).replace(/[^0-9a-z.]/gi, '');
    return readAnswer(updater()?.startUpdate?.(reply.url!, reply.sha256!, `orvessa-${name}.apk`));
  },
  status: () => readAnswer(quietly(() => updater()?.status?.())),
  states: {
    downloading: {
      // A poll without a figure leaves the last one standing.
      line: ({ pct }, polled) => (polled && !percent(pct) ? null : `正在下载新版本安装包…${percent(pct)}`),
    },
    needperm: {
      line: () => '请在弹出的系统设置里打开「允许安装未知应用」，\n返回后点下面的按钮继续安装。',
      button: '已授权，继续安装',
      next: HANDED_OVER.next,
    },
    installing: HANDED_OVER,
    done: HANDED_OVER,
    error: { line: ({ msg }) => failure(msg), ...AGAIN },
  },
});
