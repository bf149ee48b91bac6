import { dAgain, dClear, dPic, dScan, renderDraft } from './page';

export const draftGlobals = { renderDraft, dPic, dClear, dScan, dAgain };
