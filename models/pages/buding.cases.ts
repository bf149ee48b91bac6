import type { Case } from '../case';

export default [
  { shows: { 'r-C': '0', 'r-f': '1 + 0 = 1' }, figure: ['F(1) = 1'] },
  { at: [0, 1], shows: { 'r-C': '2', 'r-f': '1 + 2 = 3', 'c-main': 'C = 2：F(x) = x² + 2' } },
  {
    at: [0, 0],
    drag: { slider: -5 },
    shows: { 'r-C': '−2', 'r-f': '1 − 2 = −1', 'c-main': 'C = −2：F(x) = x² − 2' },
    figure: ['F(1) = −1'],
  },
  { at: [1, 0], shows: { 'r-b': '1.5', 'r-S': '2.25', 'r-F': '2.25' } },
  { at: [1, 1], shows: { 'r-S': '9', 'r-F': '9', 'c-main': 'b = 3：阴影面积 = 9' } },
  { at: [1, 0], drag: { slider: 0 }, shows: { 'r-b': '0.5', 'r-S': '0.25' } },
] satisfies Case[];
