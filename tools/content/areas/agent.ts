/*
 * Flattens the agent's question records into one array for the app, checking each against the
 * library, so the points of the books must have been read first.
 */
import { z } from 'zod';
import type { AgentQuestion } from '../../../src/lecture/agent/types';
import type { Area } from '../area';
import { text, texts } from '../fields';
import { readRecords } from '../yaml';

const question = z.strictObject({
  point: text,
  tag: text,
  q: text,
  opts: texts.length(3, 'needs 3 options, the right one first'),
  why: text,
});

/** `agent.yaml`: the question bank of the agent's papers. */
export const agent: Area = {
  files: /^agent\.yaml$/,
  plain: true,
  build(files, library, report) {
    const value = files.flatMap((file) =>
      readRecords(question, file, report).map(([id, { point, ...fields }, place]): AgentQuestion => {
        // A fault doesn't drop the record: the question still goes into the array. `ans` can be
        // fixed at 0 because the right option is written first.
        if (!library.points.has(point)) report.fault(place, `“${point}” is no point`);
        return { id, kp: point, ...fields, ans: 0 };
      }),
    );
    return [
      {
        module: 'agent',
        name: 'UNI_QBANK',
        value,
        type: 'AgentQuestion[]',
        from: ['src/lecture/agent/types', 'AgentQuestion'],
      },
    ];
  },
};
