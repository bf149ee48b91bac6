import { z } from 'zod';
import type { ModelUseNote, TeachEntry, TeachSection } from '../../../src/teaching/types';
import type { Area, Library, Table } from '../area';
import { sized, text, texts } from '../fields';
import type { Report } from '../report';
import { readRecords, type YamlFile } from '../yaml';

const entry = { name: text, tag: text, brief: sized(17, 44) };
const several = (min: number, max = min) =>
  texts.min(min, `needs ${min} to ${max} entries`).max(max, `needs ${min} to ${max} entries`);

const stages = several(4, 6);
const lessonType = z.union(
  [
    z.strictObject({ ...entry, stages, idea: text, pits: several(3) }),
    z.strictObject({ ...entry, stages, use: text, care: several(2) }),
  ],
  'needs a name, a tag, a brief and 4 to 6 stages, then an idea and 3 pits, or a use and 2 entries of care',
);
const sharedLesson = z.strictObject({
  ...entry,
  st: z.enum(['初中', '高中'], 'must be 初中 or 高中'),
  work: text,
  products: several(2, 3),
  care: several(2, 3),
});
const demo = z.strictObject({
  ...entry,
  open: z.enum(['axis', 'cancel', 'soon']),
  use: text.optional(),
  state: text.optional(),
  points: several(1, 3),
  care: several(1, 2),
});
const note = z.strictObject({ u: sized(17, 77), p: several(2, 4), t: sized(8, 58) });

const section = (h: string, content: string | string[]): TeachSection =>
  typeof content === 'string' ? { h, p: content } : { h, list: content };

/** What each file holds, as the pages show it. */
const FILES: Record<string, (file: YamlFile, report: Report) => TeachEntry[]> = {
  types: (file, report) =>
    readRecords(lessonType, file, report).map(([id, record, place]) => {
      const { name, tag, brief, stages } = record;
      const fault = faultOfStages(tag, stages);
      if (fault) report.fault(place, fault);
      const more =
        'idea' in record
          ? [section('关键要点', record.idea), section('常见坑', record.pits)]
          : [section('在「有理数」这一章怎么用', record.use), section('注意事项', record.care)];
      return { id, name, tag, brief, sections: [section('环节结构', stages), ...more] };
    }),
  cross: (file, report) =>
    readRecords(sharedLesson, file, report).map(([id, { work, products, care, ...record }]) => ({
      id,
      ...record,
      sections: [section('怎么落地', work), section('学生产出', products), section('注意事项', care)],
    })),
  demos: (file, report) =>
    readRecords(demo, file, report).map(([id, { use, state, points, care, ...record }]) => ({
      id,
      ...record,
      sections: [
        use ? section('怎么用', use) : section('状态', state ?? ''),
        section('对应知识点', points),
        section('注意事项', care),
      ],
    })),
};

/** A stage reads "名称 · 5 分钟：谁做什么"; together they last as long as the tag says. */
function faultOfStages(tag: string, stages: readonly string[]): string {
  const wanted = /· (\d+) 分钟$/.exec(tag)?.[1];
  if (!wanted) return '';
  const minutes = stages.map((stage) => Number(/^[^·：]+ · (\d+) 分钟(?:：.|$)/.exec(stage)?.[1]));
  const wrong = minutes.findIndex(Number.isNaN);
  if (wrong >= 0) return `stage ${wrong + 1} must read “名称 · 5 分钟：谁做什么”`;
  const sum = minutes.reduce((a, b) => a + b, 0);
  return sum === Number(wanted) ? '' : `the stages last ${sum} minutes, the tag says ${wanted}`;
}

function readNotes(files: YamlFile[], library: Library, report: Report): Record<string, ModelUseNote> {
  const notes: Record<string, ModelUseNote> = {};
  for (const [key, record, place] of files.flatMap((file) => readRecords(note, file, report))) {
    if (!library.chapters[key]) report.fault(place, `“${key}” has no whiteboard page`);
    notes[key] = record;
  }
  for (const key of files.length ? Object.keys(library.chapters) : [])
    if (!notes[key])
      report.fault(files[0]!.placeOf([]), `the whiteboard page of ${key} has no note for teachers`);
  return notes;
}

const TYPES = 'src/teaching/types';
const PACK = 'teaching';

/** `teaching/`: what teachers read. A file each for lesson types, shared lessons, demonstration models and whiteboards. */
export const teaching: Area = {
  files: /^teaching\/(?:types|cross|demos|boards)\.yaml$/,
  plain: true,
  build(files, library, report): Table[] {
    const named = (name: string) => files.filter(({ path }) => path === `teaching/${name}.yaml`);
    const entries = (name: string) => named(name).flatMap((file) => FILES[name]!(file, report));
    const table = { design: entries('types'), cross: entries('cross'), model: entries('demos') };
    const notes = readNotes(named('boards'), library, report);
    return [
      {
        module: 'teaching',
        name: 'TEACH',
        packs: { [PACK]: table },
        type: 'Record<string, TeachEntry[]>',
        from: [TYPES, 'TeachEntry'],
      },
      {
        module: 'teaching',
        name: 'MDL_USE',
        packs: { [PACK]: notes },
        type: 'Record<string, ModelUseNote>',
        from: [TYPES, 'ModelUseNote'],
      },
    ];
  },
};
