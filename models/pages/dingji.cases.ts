import type { Case } from '../case';

export default [
  { shows: { 'r-n': '4', 'r-sn': '1.75', 'r-ex': '8/3 ≈ 2.667' } },
  { at: [0, 1], shows: { 'c-main': 'n = 12：矩形面积和 Sₙ ≈ 2.3426' } },
  { drag: { slider: 0 }, shows: { 'r-n': '2', 'r-sn': '1' } },
  { at: [1, 0], shows: { 'r-b': '1', 'r-s': '0.333' }, figure: ['b = 1'] },
  { at: [1, 1], shows: { 'c-main': 'b = 2：阴影面积 ≈ 2.667' } },
  { drag: { slider: 3 }, shows: { 'r-b': '2.3', 'r-s': '4.056' } },
  { drag: { slider: 0 }, shows: { 'r-b': '0.5', 'r-s': '0.042' } },
] satisfies Case[];
