import { storeParagraph } from '../../../../src/english/paragraph';
import type { Band, Story } from '../../../../src/english/types';
import type { Area } from '../../area';
import { read } from '../../yaml';
import { CLASSES, storyForm, type WrittenStory } from './form';
import { readGlossary } from './glossary';
import { placeOption, rightPlaces } from './places';
import { STORY_PLAN, type StoryPlan } from './plan';
import { coreSpans, RULES } from './rules';

const GLOSSARY = 'english/glossary.yaml';

/** `english/`: the built-in stories, one a file, and the glossary for words that readers tap. */
export const stories: Area = {
  files: /^english\/(?:glossary|stories\/[a-z0-9-]+)\.yaml$/,
  plain: true,
  build(files, library, report) {
    const glossary = readGlossary(
      files.filter(({ path }) => path === GLOSSARY),
      report,
    );
    const written = library.stories;

    for (const file of files.filter(({ path }) => path !== GLOSSARY)) {
      const id = file.path.replace(/^.*\/|\.yaml$/g, '');
      const plan = STORY_PLAN.find((entry) => entry.id === id);
      if (!plan) report.fault(file.placeOf([]), `no story “${id}” is planned`);
      const story = read(storyForm, file, report);
      if (!plan || !story) continue;
      for (const rule of RULES)
        rule(story, (path, fault) => report.fault(file.placeOf(path), fault), plan, glossary);
      for (const field of ['title', 'scene'] as const) {
        const twin = [...written].find(([, other]) => other[field] === story[field]);
        if (twin) report.fault(file.placeOf([field]), `“${twin[0]}” has the same ${field}`);
      }
      for (const field of ['questions', 'pos'] as const)
        for (const [at, record] of story[field].entries()) report.remember(record, file.placeOf([field, at]));
      written.set(id, story);
    }

    const bands: Record<Band, Story[]> = { gen: [], cet4: [], cet6: [] };
    for (const plan of STORY_PLAN) {
      const story = written.get(plan.id);
      if (story) bands[plan.band].push(finished(plan, story));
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

function finished({ id, band, len, level }: StoryPlan, story: WrittenStory): Story {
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
