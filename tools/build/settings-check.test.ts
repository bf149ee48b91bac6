import { mkdtemp, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { checkSettings } from './settings-check';

const settings = (rows: string) => `globalThis.ORVESSA_SETTINGS = {
  ADMIN_CONSOLE_URL: '',
  ${rows}
};`;

test.each([
  ['nothing', "AUTH_CODES: ['20260901'],", ''],
  ['a missing comma', "AUTH_CODES: [\n'20260901'\n'31415926'],", ':5:'],
  ['Chinese quotes', 'AUTH_CODES: [‘20260901’],', ':3:'],
  ['another name', "AUTH_CODE: ['20260901'],", ':3: AUTH_CODE '],
  ['a code in place of the list', "AUTH_CODES: '20260901',", ':3: AUTH_CODES '],
  ['an empty list', 'AUTH_CODES: [],', ':3: AUTH_CODES '],
  ['a code with a blank', "AUTH_CODES: ['2027 0102'],", ':3: AUTH_CODES '],
  ['an address on this host', "AI_BASE: '/ai', AUTH_CODES: ['20260901'],", ''],
  ['an address without a scheme', "AI_BASE: 'api.example.com',", ':3: AI_BASE '],
  ['a slash at the end', "AUTH_BASE: 'https://app.example.com/',", ':3: AUTH_BASE '],
])('the build finds in the settings %s', async (_, rows, fault) => {
  const file = join(await mkdtemp(join(tmpdir(), 'settings-')), 'settings.js');
  await writeFile(file, settings(rows));
  const checked = checkSettings(file);
  if (fault) await expect(checked).rejects.toThrow(file + fault);
  else await checked;
});
