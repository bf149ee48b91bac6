import { impOut, impSet, impSvg, impVal } from './improper';
import { IMPA, IMPPS } from './improper-stops';
import { harmonic } from './kit/num';
import { indPick, indSetA, MU, muMove } from './registry';
import { vizFig, vizLabels, vizMove, vizOut, vizStops } from './viz';

export const stepperGlobals = {
  MU,
  muMove,
  indSetA,
  indPick,
  get VZ() {
    return vizStops();
  },
  get VZ_LAB() {
    return vizLabels();
  },
  vizMove,
  vizFig,
  vizOut,
  IMPPS,
  IMPA,
  impSet,
  impVal,
  impSvg,
  impOut,
  Hn: harmonic,
};

type StepperGlobals = typeof stepperGlobals;
declare module '../shell/act' {
  interface Actions extends StepperGlobals {}
}
