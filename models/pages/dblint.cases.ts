import type { Case } from '../case';

export default [
  { shows: { 'r-n': '4 × 4', 'r-s': '0.4375', 'r-e': '0.2292' } },
  { at: [0, 0], shows: { 'r-s': '0.3704', 'r-e': '0.2963' } },
  { at: [0, 1], shows: { 'r-s': '0.5469' } },
  { at: [0, 2], shows: { 'c-main': 'n = 24：Sₙ ≈ 0.6256，还差 0.0411' } },
  // One cell, and the height over its lower left corner is 0.
  { drag: { slider: 0 }, shows: { 'r-n': '1 × 1', 'r-s': '0', 'r-e': '0.6667' } },
] satisfies Case[];
