import type { Case } from '../case';

export default [
  {
    shows: {
      'r-p': '2',
      'r-c': '1',
      'r-roots': '1 单根',
      'c-main': 'p = 2：1 个实根（x³ = −px 只有 x = 0）',
    },
    figure: ['x = 0', '4'],
  },
  {
    at: [0, 1],
    shows: { 'r-c': '1', 'r-roots': '三重根', 'c-main': 'p = 0：1 个实根（三重根 0）' },
    figure: ['4'],
  },
  {
    at: [0, 2],
    shows: { 'r-c': '3', 'r-roots': '3 单根', 'c-main': 'p = −2.2：3 个实根（约 ±1.48 和 0）' },
    figure: ['x ≈ −1.48', 'x = 0', 'x ≈ 1.48', '4'],
  },
  { drag: { slider: -0.15 }, shows: { 'r-c': '3' }, figure: ['x ≈ −0.39', 'x = 0', 'x ≈ 0.39'] },
  // Three roots so near to each other would have no room for their names.
  { drag: { slider: -0.05 }, shows: { 'r-p': '0' } },
  { drag: { slider: -1 }, shows: { 'c-sub': 'x³ − x = x(x² − 1)，三个零点把数轴分成四段。' } },
  { drag: { slider: -9 }, shows: { 'r-p': '−2.5', 'c-main': 'p = −2.5：3 个实根（约 ±1.58 和 0）' } },
  { drag: { slider: 9 }, shows: { 'r-p': '2.5', 'r-c': '1' } },
] satisfies Case[];
