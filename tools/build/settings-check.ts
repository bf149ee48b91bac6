import { readFile } from 'node:fs/promises';
import { runInNewContext } from 'node:vm';
import { transform } from 'esbuild';
import { settingsFrom } from '../../src/base/settings';

/** Reads the settings as devices will, and names the line of a typo: devices would only miss what it spoils. */
export async function checkSettings(file: string): Promise<void> {
  const text = await readFile(file, 'utf8');
  await transform(text, { sourcefile: file, logLevel: 'silent' });
  const given: Record<string, unknown> = runInNewContext(`${text}\nORVESSA_SETTINGS`);
  const read: Record<string, unknown> = { ...settingsFrom(given) };
  const refuse = (name: string, why: string) => {
    const line = text.split('\n').findIndex((row) => row.trimStart().startsWith(name)) + 1;
    throw new Error(`${file}:${line}: ${name} ${why}`);
  };
  for (const name of Object.keys(given)) {
    if (!(name in read)) refuse(name, 'is no setting');
    if (read[name] !== given[name]) refuse(name, 'has a value of another kind than the setting');
  }
  for (const name of ['AUTH_BASE', 'AI_BASE', 'AI_RELAY'])
    if (!/^(?:https?:\/\/|[./]|$)/.test(String(read[name])))
      refuse(name, 'begins with neither "https://" nor "/": browsers would look for it on this host');
  if (String(read.AUTH_BASE).endsWith('/')) refuse('AUTH_BASE', 'ends in a slash');
  if (settingsFrom(given).AUTH_CODES.some((code) => !/^\d{8}$/.test(code) || typeof code !== 'string'))
    refuse('AUTH_CODES', 'holds something else than eight digits between quotes');
  if (!read.AUTH_BASE && !settingsFrom(given).AUTH_CODES.length)
    refuse('AUTH_CODES', 'is empty: nobody could sign up');
}
