import { expect, test } from 'vitest';
import { settingsFrom } from './settings';

const DEFAULTS = settingsFrom(undefined);

test('what a deployment sets stands in place of the default, but only in its shape', () => {
  expect(settingsFrom({ AUTH_BASE: 'https://a.test', AUTH_CODES: ['1'] })).toEqual({
    ...DEFAULTS,
    AUTH_BASE: 'https://a.test',
    AUTH_CODES: ['1'],
  });
  expect(settingsFrom({ AUTH_BASE: null, MODEL_URLS: null, AUTH_CODES: '1', AI_BASE: undefined })).toEqual(
    DEFAULTS,
  );
  expect(settingsFrom({ MODEL_URLS: [], AI_RELAY: 8080 })).toEqual(DEFAULTS);
  expect(settingsFrom(null)).toEqual(DEFAULTS);
});
