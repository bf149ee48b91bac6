import { expect, it } from 'vitest';
import { enAiBold, enAiHasWord, enAiPlain } from './foreign-text';
import { wordCount } from './paragraph';
import { goldMark, paraHtml } from './reading';
import { sentenceWith } from './sentence';

const shown = (markup: string) => markup.replace(/<\/?(?:b|span|button|mark)\b[^>]*>/g, '');

it.each([
  ['a fan & a radio', ['radio'], 'a fan &amp; a <b>radio</b>'],
  ['It costs $5 & $8.', [], 'It costs $5 &amp; $8.'],
  ['Plan b was better', ['better', 'b'], 'Plan <b>b</b> was <b>better</b>'],
  ['An old amp & a guitar', ['amp'], 'An old <b>amp</b> &amp; a guitar'],
  ['A well-known well', ['well', 'well-known'], 'A <b>well-known</b> <b>well</b>'],
  ['So slowly.  Two blanks', ['slowly'], 'So <b>slowly.</b>  Two blanks'],
])('%s', (text, words, markup) => {
  const stored = enAiBold(text, words);
  expect(paraHtml(stored, false)).toBe(markup);
  expect(shown(paraHtml(stored, true))).toBe(shown(markup));
});

it('the first word of each piece opens to a tap, whatever it is', () => {
  const markup = paraHtml(enAiBold('“Constructor” — it’s five o’clock—now 7 onclick="x"', []), true);
  expect([...markup.matchAll(/tapWord\(&quot;(.*?)&quot;\)/g)].map(([, word]) => word)).toEqual([
    'Constructor',
    'it’s',
    'five',
    'o’clock',
    'onclick',
  ]);
  expect(markup).toContain('=&quot;x&quot;');
});

it('the gold marker covers the whole sentence, with bold words inside and across its ends', () => {
  const stored = enAiBold('He ran. Slowly he came back. No key.', ['Slowly', 'came', 'back']);
  expect(goldMark(stored, ['Slowly he came back.', 'not there'])).toBe(
    'He ran. <mark class="gmark"><b>Slowly</b> he <b>came</b> <b>back</b>.</mark> No key.',
  );
  expect(goldMark(enAiBold('to take care now', ['take care']), ['care now'])).toBe(
    'to <b>take </b><mark class="gmark"><b>care</b> now</mark>',
  );
});

it('a word-class question shows the sentence that its word stands in', () => {
  const paras = [
    'Go back! “He backs <b>off</b>,” said Mr. Back. Is 5 &lt; 7?',
    'Panic was contagious, I think.',
    '“I am sorry. Do not feed me.”',
  ];
  expect(
    ['back', 'off', 'Back', 'panic', 'contagio', 'is', 'sorry', 'feed'].map((word) =>
      sentenceWith(paras, word),
    ),
  ).toEqual([
    'Go <b>back</b>!',
    '“He backs <b>off</b>,” said Mr. Back.',
    '“He backs off,” said Mr. <b>Back</b>.',
    '<b>Panic</b> was contagious, I think.',
    '',
    '<b>Is</b> 5 &lt; 7?',
    '“I am <b>sorry</b>.”',
    '“Do not <b>feed</b> me.”',
  ]);
});

it('words that touch a punctuation mark are not counted', () => {
  const stored = ['He came <b>slowly</b>. A well-known man—it’s him, 7 &amp; 8', 'Yes.'];
  expect(wordCount({ paras: stored })).toBe(8);
});

it('texts from outside lose their markup, and whole words are found in them', () => {
  expect(enAiPlain(' <b>Tom</b>\n& <img src=x onerror=1> 3 > 2 ', 8)).toBe('Tom & 3 ');
  expect([null, undefined, 0].map((value) => enAiPlain(value))).toEqual(['', '', '0']);
  const found = ['well', 'known', 'care', '(x'].map((word) => enAiHasWord('Well-known, careful', word));
  expect(found).toEqual([true, true, false, false]);
});
