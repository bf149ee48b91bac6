import { settings } from '../../base/settings';
import { readMap, writeJson } from '../../base/storage';
import { serverMode } from '../session';
import { hasKeyStore, keepProviderKey, loadProviderKey, providerKey } from './key-store';

const AK_AI = 'qj:ai:v1';
/** Stands for the app's own server, which holds the provider's key and chooses the model. */
export const CLOUD = '__JV_CLOUD__';

interface AiConfig {
  /** "provider": a chat-completions service at `pBase`. "server": a relay at `sBase`, from an older record. */
  mode: 'provider' | 'server';
  pBase: string;
  sBase: string;
  key: string;
  model: string;
}

/** The key that this run has tried to move, so that a redraw does not try again. */
let tried = '';

/** An older record may still hold the provider's key: it leaves plain storage the first time it is read. */
function takeKeyOut(record: Record<string, unknown>): void {
  const { key } = record;
  if (key === undefined || key === tried) return;
  if (typeof key !== 'string' || !key) {
    saveAiConfig({});
    return;
  }
  tried = key;
  void keepProviderKey(key).then((kept) => {
    // A store that refused today may take it at the next start; where there is none, plain storage is no substitute.
    if ((kept || !hasKeyStore()) && readMap(AK_AI).key === key) saveAiConfig({});
  });
}

/** The one writer of the record: it never holds a key. */
export function saveAiConfig(change: Partial<Omit<AiConfig, 'key'>>): void {
  const { key: _, ...record } = { ...readMap(AK_AI), ...change } as Record<string, unknown>;
  writeJson(AK_AI, record);
}

/** Answers whether the device has a key: pages drawn before knew of none. */
export async function bootAiKey(): Promise<boolean> {
  takeKeyOut(readMap(AK_AI));
  await loadProviderKey();
  return providerKey() !== '';
}

export function aicfg(): AiConfig {
  const record = readMap(AK_AI);
  takeKeyOut(record);
  const config = {
    mode: 'provider',
    pBase: settings.AI_BASE,
    sBase: settings.AI_RELAY,
    model: 'deepseek-flash',
    ...(record.base === undefined ? null : { pBase: record.base }),
    ...record,
    key: providerKey(),
  } as AiConfig;
  if (!serverMode()) return config;
  return { ...config, mode: 'provider', pBase: CLOUD, key: '__cloud__', model: 'deepseek-flash' };
}

export const aiTrim = (address: unknown): string => String(address ?? '').replace(/\/+$/, '');
export const aiBaseOf = (config: AiConfig): string => aiTrim(config.pBase);
