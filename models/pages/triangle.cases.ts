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
  { at: [1, 1], figure: ['∠A', '82°', '∠B', '52°', '∠C', '46°'] },
  { at: [2, 0], shows: { 'c-main': '围得成三角形', 'r-two': '7' } },
  { at: [2, 1], shows: { 'c-main': '围不成三角形', 'r-two': '4' } },
  { at: [2, 0], drag: { slider: 8 }, shows: { 'c-main': '围不成三角形', 'r-long': '8', 'r-two': '8' } },
  { at: [3, 0], shows: { 'c-main': '不全等' }, figure: ['50°', '40°'] },
  { at: [3, 1], shows: { 'c-main': '△ABC ≌ △A′B′C′', 'r-s1': '4.1', 'r-s2': '4.1' } },
  { at: [4, 0], shows: { 'r-left': '53°', 'r-right': '53°', 'c-main': '右半边折过去，会重合吗' } },
  { at: [4, 0], drag: { slider: 180 }, shows: { 'c-main': '∠B = ∠C' } },
] satisfies Case[];
