import { asText, own } from '../base/shape';
import type { CoreWord, GlossaryEntry, Story } from './types';

type Glossary = Readonly<Record<string, GlossaryEntry>>;
type Sense = Pick<GlossaryEntry, 'pos' | 'cn'>;

/**
 * What a word means in a story: as one of its core words, as the story itself says, else as the glossary has
 * it. A word at the head of a sentence is looked up without its capital too, an owner without the ’s.
 * The glossary was written for the built-in stories; for the others it tells all that a word commonly means,
 * and finds a regular form by its base.
 */
export function meaningIn(
  word: string,
  { words, here = {}, ai }: Pick<Story, 'words' | 'here' | 'ai'>,
  glossary: Glossary,
): CoreWord | GlossaryEntry | undefined {
  const spelled = word.replaceAll("'", '’');
  const bare = spelled.replace(/(?:’s|[’-]+)$/, '');
  const forms = [word, spelled, spelled.toLowerCase(), bare, bare.toLowerCase()];
  const find = (form: string) => words.find(({ w }) => w === form) ?? own(here, form) ?? own(glossary, form);
  for (const form of forms) {
    const found = find(form);
    if (found) return ai && 'all' in found && found.all ? inOne(found.all) : found;
  }
  for (const form of ai ? [bare, bare.toLowerCase()] : []) {
    const senses = byBase(form, find);
    if (senses.length) return inOne(senses);
  }
  return undefined;
}

/** A record has one class; a further one stands within its meaning: 「公园；v. 停车」. */
const inOne = ([first, ...others]: readonly Sense[]): GlossaryEntry => ({
  pos: first!.pos,
  cn: [first!.cn, ...others.map(({ pos, cn }) => `${pos} ${cn}`)].join('；'),
});

/** Such a record’s classes, each with its meaning. */
export const sensesOf = ({ pos, cn }: Partial<Sense>): Sense[] =>
  `${asText(pos) || '—'} ${asText(cn)}`.split(/；(?=[a-z]+\. )/).map((text) => {
    const blank = text.indexOf(' ');
    return { pos: text.slice(0, blank), cn: text.slice(blank + 1) };
  });

/** Regular endings, what the base has in their place, and the classes that take them. */
const ENDINGS: readonly [ending: RegExp, instead: string, ...classes: string[]][] = [
  [/s$/, '', 'n.', 'v.'],
  [/([sxzo]|[cs]h)es$/, '$1', 'n.', 'v.'],
  [/ies$/, 'y', 'n.', 'v.'],
  [/ied$/, 'y', 'v.'],
  [/(?:ed|ing)$/, 'e', 'v.'],
  [/(?:ed|ing)$/, '', 'v.'],
  [/([b-df-hj-np-tvz])\1(?:ed|ing)$/, '$1', 'v.'],
  [/i(?:er|est)$/, 'y', 'adj.'],
  [/(?:er|est)$/, 'e', 'adj.'],
  [/(?:er|est)$/, '', 'adj.'],
  [/([b-df-hj-np-tvz])\1(?:er|est)$/, '$1', 'adj.'],
];
/** -ly makes another word of an adjective: 安静的, 安静地. */
const ADVERBS: readonly [ending: RegExp, instead: string][] = [
  [/ily$/, 'y'],
  [/([bdgpt]l)y$/, '$1e'],
  [/ly$/, ''],
];

function byBase(form: string, find: (base: string) => CoreWord | GlossaryEntry | undefined): Sense[] {
  const sensesAt = (ending: RegExp, instead: string, classes: readonly string[]): Sense[] => {
    const base = form.replace(ending, instead);
    const found = base !== form && find(base);
    if (!found) return [];
    const senses: readonly Sense[] = ('all' in found && found.all) || [found];
    return senses.flatMap(({ pos, cn }) => {
      const named = /（([a-z ]+)）$/.exec(cn)?.[1];
      // What names another base is a form itself: “hid” is no base of “hiding”.
      if (!classes.includes(pos) || (named && !named.split(' ').includes(base))) return [];
      return [{ pos, cn: named ? cn : `${cn}（${base}）` }];
    });
  };
  for (const [ending, instead, ...classes] of ENDINGS) {
    const senses = sensesAt(ending, instead, classes);
    if (senses.length) return senses;
  }
  for (const [ending, instead] of ADVERBS) {
    const [sense] = sensesAt(ending, instead, ['adj.']);
    // Of an adjective with several meanings nobody knows which one the adverb has.
    if (sense && /^[^；]+的（/.test(sense.cn)) return [{ pos: 'adv.', cn: sense.cn.replace('的（', '地（') }];
  }
  return [];
}
