import { readdirSync, readFileSync } from 'node:fs';
import { own } from '../../src/base/shape';
import { unesc } from '../../src/base/text';
import { FIGS, IMP, MU, VIZ } from '../../src/figures';
import type { StepperModel } from '../../src/stepper/kit/model';
import type { Place, Report } from './report';
import { dollarPairs, formulas, markup } from './texts';

/** The still figures that lectures name by `fig`. */
export const stills: ReadonlySet<string> = new Set(Object.keys(FIGS));

const ALL: Record<string, StepperModel> = { ...IMP, ...VIZ, ...MU };

/** How many stops the slider has that `type` names; nothing for a key that no slider has. */
export function stopsOf(type: string, isCard: boolean): number | undefined {
  return own<StepperModel>(isCard ? MU : ALL, type)?.vals.length;
}

/** The read-outs of all sliders at all stops: their notes are content, though they stand beside the drawing. */
export function checkReadOuts(
  report: Report,
  models: Record<string, StepperModel> = { ...MU, ...IMP },
): void {
  const places = definitions('src/stepper');
  for (const [key, model] of Object.entries(models)) {
    if (model.raw) continue;
    const place = places.get(key) ?? { file: 'src/stepper/families.ts', line: 1 };
    for (const text of new Set(model.vals.map((_, stop) => readOut(model, stop, place, report)))) {
      if (dollarPairs(text, place, report)) formulas(text, place, report);
      markup(text, place, report);
    }
  }
}

function readOut(model: StepperModel, stop: number, place: Place, report: Report): string {
  try {
    const markup = model.out(stop).replace(/<\/?div[^>]*>/g, ' ');
    return markup.replace(/\$[^$]*\$/g, unesc);
  } catch (error) {
    report.fault(place, `no read-out at stop ${stop}: ${(error as Error).message}`);
    return '';
  }
}

/** Where the constants and fields of a folder's files are written. */
function definitions(folder: string): Map<string, Place> {
  const places = new Map<string, Place>();
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (!name.endsWith('.ts') || name.endsWith('.test.ts')) continue;
    const file = `${folder}/${name.replaceAll('\\', '/')}`;
    readFileSync(file, 'utf8')
      .split('\n')
      .forEach((line, index) => {
        const key = /^(?:export )?const (\w+) = |^ {2}(\w+): /.exec(line);
        const found = key?.[1] ?? key?.[2];
        if (found && (key?.[1] || !places.has(found))) places.set(found, { file, line: index + 1 });
      });
  }
  return places;
}
