import { readText } from './storage';

export const WHOSE = 'jv_sync_who';

/** Whose records the device has. What a tab or a half-done page remembers is hers, too. */
export const whose = (): string | null => readText(WHOSE);
