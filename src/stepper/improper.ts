import { mtex } from '../base/formula';
import { packTable } from '../base/packs';
import { mat } from '../base/text';
import { act, VALUE } from '../shell/act';
import { paint } from '../shell/paint';
import { IMPA, IMPPS } from './improper-stops';
import type { StepperModel } from './kit/model';
import { showValue, sliderRow, stopIndex } from './slider';

/** The one slider with two handles: the area under 1/x^p from 1 to A. */
const models = packTable<StepperModel>('IMP');
export const IMP_PACK = 'figures/analysis1';

const FIRST = { p: 0, a: 1 };
let at = { ...FIRST };

/** Figure and read-out for where the two sliders stand. */
export function impOut(): string {
  const i = at.p * IMPA.length + at.a;
  return models.imp!.fig(i) + mtex(mat(models.imp!.out(i)));
}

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
  at[which] = stopIndex(index);
  showValue('impPVal', String(IMPPS[at.p]));
  showValue('impAVal', String(IMPA[at.a]));
  paint('impOut', impOut());
}
