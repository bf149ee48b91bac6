export { basics } from './basics';
export { cards1 } from './cards1';
export { chapter1 } from './chapter1';
export { chapter2 } from './chapter2';
export { continuity } from './continuity';
export { core } from './core';
export { limitLaws } from './limit-laws';
export { subsequences } from './subsequences';
