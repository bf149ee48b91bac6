// What this deployment sets. The app reads it once, when it starts.
globalThis.ORVESSA_SETTINGS = {
  // Address of the app's own server, without a slash at the end. Empty: accounts live on the device.
  AUTH_BASE: '',
  // Administration console that administrators open from the Me page.
  ADMIN_CONSOLE_URL: '',
  // Invite codes for devices without a server; each makes one account a device.
  AUTH_CODES: [
    '20260901',
    '31415926',
    '27182818',
    '16180339',
    '14142135',
    '17320508',
    '22360679',
    '26457513',
  ],
  // AI provider and relay for devices without a server. One behind an address of this host, such as '/ai', adds the
  // provider's key itself. The app asks it for the model "deepseek-flash".
  AI_BASE: '',
  AI_RELAY: '',
  // The file on the server machine that holds the AI provider's key, as administrators are told.
  AI_FILE: 'data\\ai.json',
  // Whiteboard pages kept elsewhere, by chapter key. The app brings its own.
  MODEL_URLS: {},
};
