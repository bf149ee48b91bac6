import { vi } from 'vitest';

/** A device's storage in memory, for tests of what is kept there. */
export function useDevice(entries: Record<string, unknown> = {}): Map<string, string> {
  const kept = new Map(Object.entries(entries).map(([key, value]) => [key, JSON.stringify(value)]));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => void kept.set(key, text),
    removeItem: (key: string) => void kept.delete(key),
  });
  return kept;
}
