import { IMPA, IMPPS, impOut, impSet } from './improper';
import { MU, muMove } from './registry';
import { VZ, VZ_LAB, vizFig, vizMove, vizOut } from './viz';

export const stepperGlobals = {
  MU,
  muMove,
  VZ,
  VZ_LAB,
  vizMove,
  vizFig,
  vizOut,
  IMPPS,
  IMPA,
  impSet,
  impOut,
};

type StepperGlobals = typeof stepperGlobals;
declare module '../shell/act' {
  interface Actions extends StepperGlobals {}
}
