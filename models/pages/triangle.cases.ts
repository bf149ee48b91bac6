import type { Case } from '../case';

export default [
  // The sizes as shown come to 180°.
  { shows: { 'r-sum': '180°' }, figure: ['82°', '52°', '46°'] },
  { at: [0, 2], shows: { 'c-main': '∠ACD = ∠A + ∠B' }, figure: ['134°', '外角 = ∠A + ∠B'] },
  { at: [0, 0], drag: { A: [-9, -9] }, shows: { 'r-sum': '180°' }, figure: ['95°', '72°', '13°'] },
  { at: [0, 1], drag: { A: [20, 20] }, shows: { 'r-sum': '180°' }, figure: ['59°', '37°', '84°'] },
  {
    at: [1, 0],
    shows: { 'r-a2': '82°', 'r-ab': '134°', 'r-flat': '180° = 平角' },
    figure: ['∠A', '∠B', '∠C'],
  },
] satisfies Case[];
