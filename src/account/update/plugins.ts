import { quietly } from '../../base/quietly';
import { isMap } from '../../base/shape';
import { APP_VER } from '../../base/version';

/** The app shell's plug-ins. In a browser there are none; answers are JSON text. */
interface HotPlugin {
  info?: () => unknown;
  download?: (url: string, sha256: string, version: string) => unknown;
  status?: () => unknown;
  restart?: () => void;
  bootOk?: () => void;
}
interface UpdaterPlugin {
  versionName?: () => unknown;
  versionCode?: () => unknown;
  startUpdate?: (url: string, sha256: string, fileName: string) => unknown;
  status?: () => unknown;
  installDownloaded?: () => unknown;
}

const plugins = globalThis as { OrvHot?: HotPlugin; OrvUpdater?: UpdaterPlugin };
export const hot = (): HotPlugin | undefined => plugins.OrvHot;
export const updater = (): UpdaterPlugin | undefined => plugins.OrvUpdater;

/** Where a package's download stands. */
export interface PackageState {
  state?: string;
  pct?: number;
  msg?: string;
}

export function readAnswer<T = PackageState>(answer: unknown): T | null {
  const value: unknown = quietly(() => JSON.parse(String(answer)));
  return isMap(value) ? (value as T) : null;
}

export const jvHasHot = (): boolean => Boolean(hot()?.download && hot()?.info && hot()?.status);
export const jvHasUpdater = (): boolean => Boolean(updater()?.startUpdate);
export const jvHotInfo = (): { nativeCode?: unknown } | null => readAnswer(quietly(() => hot()?.info?.()));
export const jvCurVersionName = (): string => String(quietly(() => updater()?.versionName?.()) || APP_VER);
export const jvCurVersionCode = (): number => Number(quietly(() => updater()?.versionCode?.())) || 0;

/** This start succeeded: the shell need not go back to the web layer before. */
export const jvHotBootOk = (): void => void quietly(() => hot()?.bootOk?.());
