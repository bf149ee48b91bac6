import './guide.css';
import { quietly } from '../base/quietly';
import { startByThemselves } from './auto';
import { finish, listen, mods, play, playing, stop, turnBy } from './player';
import { autoOn, markSeen, seen, setAuto, unsee } from './seen';
import { english } from './tours/english';
import { entry } from './tours/entry';
import { maths } from './tours/maths';
import { teaching } from './tours/teaching';
import type { GuideModule } from './types';

const jvGuide = {
  mods,
  reg: (module: GuideModule): void => void mods.push(module),
  seen,
  markSeen,
  unsee,
  autoOn,
  setAuto,
  play,
  stop,
  playing,
  /** What the card's buttons call. */
  turn: turnBy,
  finish,
};

export type Guide = typeof jvGuide;
declare module '../shell/act' {
  interface Actions {
    'jvGuide.turn': Guide['turn'];
    'jvGuide.finish': Guide['finish'];
    'jvGuide.play': Guide['play'];
    'jvGuide.unsee': Guide['unsee'];
    'jvGuide.setAuto': Guide['setAuto'];
  }
}

for (const tour of [entry, maths, english, teaching]) jvGuide.reg(tour);
Object.assign(globalThis, { jvGuide });
for (const { giveBack } of mods) if (giveBack) quietly(giveBack);
listen();
startByThemselves();
