import { storeParagraph } from '../../../../src/english/paragraph';
import type { Band, Story } from '../../../../src/english/types';
import type { Area } from '../../area';
import { read } from '../../yaml';
import { CLASSES, storyForm, type WrittenStory } from './form';
import { readGlossary } from './glossary';
import { type Entry, readOrder } from './order';
import { placeOption, rightPlaces } from './places';
import { coreSpans, RULES } from './rules';

const GLOSSARY = 'english/glossary.yaml';
const ORDER = 'english/order.yaml';

/** `english/`: the built-in stories, one a file, their order, and the glossary for words that readers tap. */
export const stories: Area = {
  files: /^english\/(?:glossary|order|stories\/[a-z0-9-]+)\.yaml$/,
  plain: true,
  build(files, library, report) {
    const glossary = readGlossary(
      files.filter(({ path }) => path === GLOSSARY),
      report,
    );
    const written = library.stories;
    const inOrder = files.find(({ path }) => path === ORDER);
    const order = inOrder ? readOrder(inOrder, report) : [];

    for (const file of files.filter(({ path }) => path !== GLOSSARY && path !== ORDER)) {
      const id = file.path.replace(/^.*\/|\.yaml$/g, '');
      const entry = order.find((other) => other.id === id);
      if (!entry) report.fault(file.placeOf([]), `english/order.yaml has no place for “${id}”`);
      const story = read(storyForm, file, report);
      if (!entry || !story) continue;
      for (const rule of RULES)
        rule(story, (path, fault) => report.fault(file.placeOf(path), fault), entry, glossary);
      for (const field of ['title', 'scene'] as const) {
        const twin = [...written].find(([, other]) => other[field] === story[field]);
        if (twin) report.fault(file.placeOf([field]), `“${twin[0]}” has the same ${field}`);
      }
      for (const field of ['questions', 'pos'] as const)
        for (const [at, record] of story[field].entries()) report.remember(record, file.placeOf([field, at]));
      written.set(id, { ...story, band: entry.band });
    }

    const bands: Record<Band, Story[]> = { gen: [], cet4: [], cet6: [] };
    for (const entry of order) {
      const story = written.get(entry.id);
      if (story) bands[entry.band].push(finished(entry, story));
      else if (!files.some(({ path }) => path.endsWith(`/${entry.id}.yaml`)))
        report.fault(inOrder!.placeOf([entry.band, entry.len, entry.id]), `there is no story “${entry.id}”`);
    }
    return [
      {
        module: 'stories',
        name: 'EN_ALL',
        packs: { stories: bands },
        type: 'Record<Band, Story[]>',
        from: ['src/english/types', 'Band', 'Story'],
      },
      {
        module: 'stories',
        name: 'TAP_DICT',
        packs: { stories: glossary },
        type: 'Record<string, GlossaryEntry>',
        from: ['src/english/types', 'GlossaryEntry'],
      },
    ];
  },
};

/** An ending such as -ed stays on one line with its hyphen. */
const withWholeEndings = (hint: string) => hint.replace(/(?<![A-Za-z])-(?=[a-z])/g, '-\u2060');

function finished({ id, band, len, level }: Entry, story: WrittenStory): Story {
  const { title, scene, words, gems, here } = story;
  const bold = coreSpans(story);
  const places = rightPlaces(id, story.questions.length);
  return {
    id,
    band,
    len,
    title,
    scene,
    level,
    paras: story.paras.map((text, at) => storeParagraph({ text, bold: bold[at]! })),
    words,
    questions: story.questions.map(({ q, opts, why }, at) => {
      const ans = places[at]!;
      return { q, opts: placeOption(opts, ans), ans, why };
    }),
    pos: story.pos.map(({ w, pos, hint }) => ({
      w,
      ans: CLASSES.indexOf(pos),
      hint: withWholeEndings(hint),
    })),
    gems,
    ...(here && { here }),
  };
}
