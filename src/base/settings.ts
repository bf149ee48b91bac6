import { asMap } from './shape';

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

const shapeOf = (value: unknown) =>
  Array.isArray(value) ? 'list' : value === null ? 'nothing' : typeof value;

/** The defaults, with what a deployment sets in their place; a value of another shape than the default's sets nothing. */
export function settingsFrom(given: unknown): Settings {
  const fitting = Object.entries(asMap(given)).filter(
    ([name, value]) => shapeOf(value) === shapeOf(DEFAULTS[name as keyof Settings]),
  );
  return { ...DEFAULTS, ...Object.fromEntries(fitting) };
}

export const settings: Settings = settingsFrom(
  (globalThis as { ORVESSA_SETTINGS?: unknown }).ORVESSA_SETTINGS,
);
