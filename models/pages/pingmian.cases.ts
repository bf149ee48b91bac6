import type { Case } from '../case';

export default [
  {
    shows: { 'r-th': '60°', 'r-dot': '3', 'c-main': 'θ = 60°：a·b = 3，|a + b| ≈ 4.36' },
    figure: ['a', 'b', 'a + b'],
  },
  { at: [0, 1], shows: { 'r-dot': '0', 'r-len': '3.61' } },
  { drag: { slider: 180 }, shows: { 'r-dot': '−6', 'r-len': '1' }, figure: ['a', 'b', 'a + b'] },
  { drag: { slider: 270 }, shows: { 'r-dot': '0' } },
  { drag: { slider: 999 }, shows: { 'r-th': '360°', 'r-dot': '6', 'r-len': '5' } },
  { at: [1, 0], shows: { 'r-th2': '90°', 'r-c': '5', 'r-c2': '25' }, figure: ['c = 5', 'a = 3', 'b = 4'] },
  { at: [1, 1], shows: { 'r-c2': '13', 'c-main': '∠C = 60°：第三边 c = AB ≈ 3.61' } },
  { drag: { slider: 0 }, shows: { 'r-th2': '30°', 'r-c2': '4.22', 'r-c': '2.05' } },
  { drag: { slider: 180 }, shows: { 'r-th2': '150°', 'r-c2': '45.78', 'r-c': '6.77' } },
] satisfies Case[];
