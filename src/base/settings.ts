/** What a deployment may set in `settings.js`, under the same names. */
export interface Settings {
  /** Address of the app's own server. Empty: accounts live on the device and nothing is synced. */
  AUTH_BASE: string;
  /** Administration console that administrators open from the Me page. */
  ADMIN_CONSOLE_URL: string;
  /** Invite codes of local mode. */
  AUTH_CODES: string[];
  /** AI provider's base address (local mode). */
  AI_BASE: string;
  /** AI relay's base address (local mode). */
  AI_RELAY: string;
  /** Where the server keeps its AI provider's key: shown to administrators. */
  AI_FILE: string;
  /** Addresses of whiteboard pages that don't come with the app, by chapter key. */
  MODEL_URLS: Record<string, string>;
}

const DEFAULTS: Settings = {
  AUTH_BASE: '',
  ADMIN_CONSOLE_URL: '',
  AUTH_CODES: [],
  AI_BASE: '',
  AI_RELAY: '',
  AI_FILE: 'data\\ai.json',
  MODEL_URLS: {},
};

export const settings: Settings = {
  ...DEFAULTS,
  ...(globalThis as { ORVESSA_SETTINGS?: Partial<Settings> }).ORVESSA_SETTINGS,
};
