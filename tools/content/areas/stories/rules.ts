import { meaningIn } from '../../../../src/english/meaning';
import { countWords, type Span, tappable } from '../../../../src/english/paragraph';
import type { WrittenStory } from './form';
import type { Glossary } from './glossary';
import type { Entry } from './order';
import { wordsAt } from './words';

type Tell = (path: PropertyKey[], fault: string) => void;
type Rule = (story: WrittenStory, tell: Tell, entry: Entry, glossary: Glossary) => void;

/** A core word's first occurrence is bold: in which paragraph, and where. */
export function coreSpans({ paras, words }: WrittenStory): Span[][] {
  const spans: Span[][] = paras.map(() => []);
  for (const { w } of words) {
    const found = paras.map((text) => wordsAt(text, w)[0]);
    const first = found.findIndex(Boolean);
    if (first >= 0) spans[first]!.push(found[first]!);
  }
  return spans.map((list) => list.sort(([a], [b]) => a - b));
}

const stands = ({ paras }: WrittenStory, word: string) =>
  paras.some((text) => wordsAt(text, word).length > 0);

/** From and to: paragraphs, and words as the app counts them. */
const SIZES = { short: [3, 4, 56, 76], mid: [3, 5, 83, 112], long: [4, 6, 127, 153] } as const;

const length: Rule = ({ paras, words, questions, pos, gems }, tell, { len }) => {
  const compare = (field: string, has: number, from: number, to: number) => {
    if (has < from || has > to) tell([field], `has ${has} entries, must have ${from} to ${to}`);
  };
  const [fewest, most, least, longest] = SIZES[len];
  compare('paras', paras.length, fewest, most);
  compare('words', words.length, 6, 16);
  compare('questions', questions.length, 3, 5);
  compare('pos', pos.length, 5, 6);
  compare('gems', gems.length, 3, 4);

  const count = countWords(paras.join(' '));
  if (count < least || count > longest)
    tell(['paras'], `counts ${count} words, must be ${least} to ${longest}`);
  paras.forEach((text, at) => {
    const tokens = text.split(' ').length;
    if (tokens < 12 || tokens > 58) tell(['paras', at], `has ${tokens} words, must have 12 to 58`);
  });
};

const wordsOfTheText: Rule = (story, tell, _plan, glossary) => {
  for (const field of ['words', 'pos'] as const) {
    const seen = new Set<string>();
    story[field].forEach(({ w, pos }, at) => {
      const tapped = field === 'pos' && meaningIn(w, story, glossary)?.pos;
      if (!stands(story, w)) tell([field, at], `“${w}” doesn’t stand in the text in this form`);
      if (seen.has(w)) tell([field, at], `“${w}” stands here twice`);
      if (tapped && tapped !== pos)
        tell([field, at], `“${w}” is ${pos} here, but ${tapped} to whoever taps it`);
      seen.add(w);
    });
  }
};

/** Readers tap every word, so each needs a meaning, and what the story says of its own words must be of use. */
const meanings: Rule = (story, tell, _plan, glossary) => {
  const used = new Set<unknown>();
  story.paras.forEach((text, at) => {
    const open = new Set<string>();
    for (const piece of text.split(' ')) {
      const word = tappable(piece)?.word;
      const meaning = word && meaningIn(word, story, glossary);
      if (meaning) used.add(meaning);
      else if (word) open.add(word);
    }
    if (open.size)
      tell(
        ['paras', at],
        `no meaning for ${[...open].join(', ')}: give it in english/glossary.yaml, or below, under “here”, if it holds for this story alone, as for a name (Lin: n. 人名)`,
      );
  });
  for (const [word, meaning] of Object.entries(story.here ?? {}))
    if (!used.has(meaning)) tell(['here', word], `nobody who taps a word is told what “${word}” means here`);
};

/** An explanation shows the sentence of the text that gives the answer, between 「 and 」. */
const quotations: Rule = ({ paras, questions }, tell) => {
  questions.forEach(({ why }, at) => {
    const quoted = [...why.matchAll(/「([^」]*[A-Za-z][^」]*)」/g)].map(([, text]) => text!);
    if (!quoted.length) tell(['questions', at, 'why'], 'must quote the text between 「 and 」');
    for (const text of quoted) {
      if (!paras.some((para) => para.includes(text)))
        tell(['questions', at, 'why'], `“${text}” doesn’t stand in the text`);
    }
  });
};

const goldSentences: Rule = (story, tell) => {
  const bold = coreSpans(story);
  let last = { para: 0, end: 0 };
  story.gems.forEach(({ s }, at) => {
    const found = story.paras.flatMap((text, para) =>
      text.split(s).length > 1 ? [{ para, from: text.indexOf(s), times: text.split(s).length - 1 }] : [],
    );
    const [place] = found;
    const path = ['gems', at, 's'];
    if (!place || found.length > 1 || place.times > 1) {
      tell(path, 'must stand exactly once in the text, within one paragraph');
      return;
    }
    const words = s.split(' ').length;
    if (words < 3 || words > 38) tell(path, `has ${words} words, must have 3 to 38`);
    if (place.para < last.para || (place.para === last.para && place.from < last.end))
      tell(path, 'must stand behind the sentence before it, without overlap');
    if (bold[place.para]!.some(([from]) => from === place.from))
      tell(path, 'must not begin with a core word');
    last = { para: place.para, end: place.from + s.length };
  });
};

/** A setting and a theme; the oldest stories have one label. */
const scene: Rule = ({ scene }, tell, { id }) => {
  const labels = ONE_LABEL.has(id) ? 1 : 2;
  if (scene.split(' · ').length !== labels)
    tell(['scene'], labels === 1 ? 'must be one label' : 'must be a setting and a theme, joined by “ · ”');
};
const ONE_LABEL = new Set(['family', 'pet', 'daily', 'c4-cafe', 'c6-book']);

export const RULES: Rule[] = [length, wordsOfTheText, meanings, quotations, goldSentences, scene];
