import { qzJSON } from '../../account/ai/json';
import { asMap, asText } from '../../base/shape';
import { withoutRuns } from '../../base/text';
import type { LessonDesign, LessonStep } from './types';

/** A list of texts, whatever shape it came in. */
function dgArr(value: unknown): string[] {
  if (Array.isArray(value)) return value.map(asText).filter((entry) => entry.trim());
  return [asText(value).trim()].filter(Boolean);
}

/** The first of several names that holds something. */
const first = (record: Record<string, unknown>, names: string) =>
  names
    .split(' ')
    .map((name) => record[name])
    .find((value) => value && !(Array.isArray(value) && !value.length));

/** A lesson from a model's reply, or from the library: what is missing is empty. */
export function readDesign(record: Record<string, unknown>): LessonDesign {
  const steps = Array.isArray(record.steps) ? record.steps.map((step) => readStep(asMap(step))) : [];
  return {
    title: asText(record.title),
    summary: asText(first(record, 'summary idea')),
    goals: dgArr(record.goals),
    key: dgArr(first(record, 'key keys keyPoints')),
    hard: dgArr(first(record, 'hard hardPoints')),
    steps: steps.filter(({ h, p }) => h || p),
    board: withoutRuns(asText(first(record, 'board blackboard'))),
    homework: dgArr(first(record, 'homework hw')),
    note: asText(record.note),
  };
}

const readStep = (step: Record<string, unknown>): LessonStep => ({
  h: asText(first(step, 'h name stage part')),
  min: asText(first(step, 'min time minutes')),
  p: asText(first(step, 'p body desc what')),
  list: dgArr(first(step, 'list tips acts items')),
});

export function dgParse(reply: unknown): LessonDesign {
  const design = readDesign(asMap(qzJSON(reply)));
  if (!design.steps.length && !design.goals.length) throw new Error('AI 没按格式给出内容，再点一次');
  return design;
}
