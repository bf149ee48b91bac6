import { dAgain, dClear, dPic, dScan, renderDraft } from './page';

export const draftGlobals = { renderDraft, dPic, dClear, dScan, dAgain };

type DraftGlobals = typeof draftGlobals;
declare module '../../shell/act' {
  interface Actions extends DraftGlobals {}
}
