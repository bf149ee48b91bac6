import { expect, it } from 'vitest';
import { chooseVoice, speakHint, type Voice } from './speech';

const voice = (lang: string, name = 'Plain', more: Partial<Voice> = {}): Voice => ({
  lang,
  name,
  localService: true,
  default: false,
  ...more,
});

it.each([
  [
    'the country before the default',
    'en-US',
    [voice('en-GB', 'Daniel', { default: true }), voice('en_US')],
    1,
  ],
  [
    'a natural voice before the default',
    'en-AU',
    [voice('en-US', 'Zarvox', { default: true }), voice('en-GB', 'Karen')],
    1,
  ],
  ['the default before the first', 'en-AU', [voice('en-US'), voice('en-GB', 'Plain', { default: true })], 1],
  ['the first of equal ones', 'en-AU', [voice('en-US'), voice('en-GB')], 0],
  ['none from the network', 'en-US', [voice('en-US', 'Samantha', { localService: false })], -1],
  ['none of another language', 'zh-CN', [voice('en-US')], -1],
])('%s', (_, lang, voices, chosen) => {
  expect(chooseVoice(voices, lang)).toBe(voices[chosen]);
});

it('says which voice is missing', () => {
  expect(['en-US', 'zh-TW', 'fr-FR'].map(speakHint)).toEqual([
    '本机没有英语语音',
    '本机没有中文语音',
    '本机没有这种语言的语音',
  ]);
});
