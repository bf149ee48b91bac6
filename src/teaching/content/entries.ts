import { TEACH } from '../../../generated/teaching';
import { own } from '../../base/shape';
import type { TeachEntry } from '../types';

export const CAT_NAME: Record<string, string> = {
  design: '教学设计模型',
  cross: '跨学科学习',
  model: '知识点模型',
};

export const entriesOf = (cat: string): TeachEntry[] => TEACH[cat] ?? [];

export const entryOf = (cat: string, id: string): TeachEntry | undefined =>
  entriesOf(cat).find((entry) => entry.id === id);

export const catName = (cat: string): string => own(CAT_NAME, cat) ?? '';

/** The shared lessons of a stage. */
export const crossOf = (stage: string): TeachEntry[] =>
  entriesOf('cross').filter(({ st = '初中' }) => st === stage);

/** An entry as plain text, for pasting into a document. */
export function entryText({ name, tag, brief, sections }: TeachEntry): string {
  const lines = sections.flatMap(({ h, p, list = [] }) => [
    `【${h}】`,
    ...(p ? [p] : []),
    ...list.map((item) => `· ${item}`),
    '',
  ]);
  return [name, tag, '', brief, '', ...lines].join('\n').trimEnd();
}
