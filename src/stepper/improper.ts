import { mtex } from '../base/formula';
import { packTable } from '../base/packs';
import { mat } from '../base/text';
import { act, VALUE } from '../shell/act';
import { paint } from '../shell/paint';
import { areaTo, IMPA, IMPPS } from './improper-stops';
import type { StepperModel } from './kit/model';
import { showValue, sliderRow, stopIndex } from './slider';

/** The one slider with two handles: the area under 1/x^p from 1 to A. */
const models = packTable<StepperModel>('IMP');
export const IMP_PACK = 'figures/analysis1';

const FIRST = { p: 0, a: 1 };
let at = { ...FIRST };

const stop = (a: number) => at.p * IMPA.length + a;

/** The area and the figure for a stop of A and the p that is set. */
export const impVal = (a: number): number => areaTo(IMPA[a]!, IMPPS[at.p]!);
export const impSvg = (a: number): string => models.imp!.fig(stop(a));

/** Figure and read-out for where the two sliders stand. */
export const impOut = (): string => impSvg(at.a) + mtex(mat(models.imp!.out(stop(at.a))));

/** Both sliders at their first stops, their boxes still EMPTY: put it on the page, then call `impSet('a', 1)`. */
export function impBlock(): string {
  at = { ...FIRST };
  const row = (which: 'p' | 'a', lab: string, stops: readonly number[], box: string) =>
    sliderRow({ lab, shown: stops.map(String), box, at: at[which], move: act('impSet', which, VALUE) });
  return (
    `<div class="stepper" data-fresh>${row('p', 'p', IMPPS, 'impPVal')}` +
    `${row('a', 'A', IMPA, 'impAVal')}<div id="impOut"></div></div>`
  );
}

export function impSet(which: 'p' | 'a', index: number | string): void {
  at[which === 'p' ? 'p' : 'a'] = stopIndex(index);
  showValue('impPVal', String(IMPPS[at.p]));
  showValue('impAVal', String(IMPA[at.a]));
  paint('impOut', impOut());
}
