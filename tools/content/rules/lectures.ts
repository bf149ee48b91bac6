import { stills, stopsOf } from '../figures';
import type { Rule } from './rule';

export const lectureFigures: Rule = (library, report) => {
  for (const [id, lecture] of Object.entries(library.lectures)) {
    if (lecture.cz) continue;
    const { type, i0, fig } = lecture.visual ?? {};
    const stops = type === undefined ? undefined : stopsOf(type, Boolean(lecture.quick));
    if (type !== undefined && stops === undefined)
      report.wrong(lecture, `${id}: no slider is called “${type}”`);
    if (stops && i0 !== undefined && i0 >= stops)
      report.wrong(lecture, `${id}: “${type}” has the stops 0 to ${stops - 1}, so no stop ${i0}`);
    for (const key of [fig, lecture.quick ? undefined : lecture.defn.fig]) {
      if (key !== undefined && !stills.has(key)) report.wrong(lecture, `${id}: no figure is called “${key}”`);
    }
  }
};
