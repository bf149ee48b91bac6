import { z } from 'zod';
import type { TeachEntry, TeachSection } from '../../../src/teaching/types';
import type { Area, Table } from '../area';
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

/** `teaching/`: what teachers read. A file each for lesson types, shared lessons and demonstration models. */
export const teaching: Area = {
  files: /^teaching\/(?:types|cross|demos)\.yaml$/,
  plain: true,
  build(files, _library, report): Table[] {
    const entries = (name: string) =>
      files
        .filter(({ path }) => path === `teaching/${name}.yaml`)
        .flatMap((file) => FILES[name]!(file, report));
    const table = { design: entries('types'), cross: entries('cross'), model: entries('demos') };
    return [
      {
        module: 'teaching',
        name: 'TEACH',
        packs: { teaching: table },
        type: 'Record<string, TeachEntry[]>',
        from: ['src/teaching/types', 'TeachEntry'],
      },
    ];
  },
};
