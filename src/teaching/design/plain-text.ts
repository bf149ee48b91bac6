import { inARow } from '../../base/spoken-signs';
import type { LessonDesign } from './types';

/** A lesson as plain text, for pasting into a document: a formula stays TeX only where signs in a row can't say it. */
export function dgPlain(design: LessonDesign): string {
  const { title, summary, goals, key, hard, steps, board, homework, note } = design;
  /** Lines that stand together, then an empty one; nothing when there are none. */
  const block = (...lines: (string | false)[]) => {
    const kept = lines.filter(Boolean);
    return kept.length ? [...kept, ''] : [];
  };
  const points = (texts: readonly string[]) => texts.map((text) => `· ${text}`);
  return [
    title,
    ...(summary ? [summary] : []),
    '',
    ...(goals.length ? block('【教学目标】', ...goals.map((goal, i) => `${i + 1}. ${goal}`)) : []),
    ...block(
      key.length > 0 && `【教学重点】${key.join('；')}`,
      hard.length > 0 && `【教学难点】${hard.join('；')}`,
    ),
    ...steps.flatMap(({ h, min, p, list }, i) =>
      block(`【${i + 1}】${h}${min && ` · ${min}`}`, p, ...points(list)),
    ),
    ...(board ? block('【板书设计】', board) : []),
    ...(homework.length ? block('【作业】', ...points(homework)) : []),
    ...block(note && `【提醒】${note}`),
  ]
    .join('\n')
    .replace(/\$([^$\n]+)\$/g, (formula, tex) => inARow(tex) ?? formula)
    .replace(/\n+$/, '');
}
