import type { Case } from '../case';

export default [
  { shows: { 'r-n': '6', 'r-s': '0.984375', 'c-main': 'n = 6：Sₙ = 0.984375，与 1 相差 0.015625' } },
  // As long as both are exact, they add up to 1.
  { drag: { slider: 9 }, shows: { 'c-main': 'n = 9：Sₙ = 0.998046875，与 1 相差 0.001953125' } },
  { drag: { slider: 10 }, shows: { 'c-main': 'n = 10：Sₙ ≈ 0.999023438，与 1 相差 9.77 × 10^{−4}' } },
  { at: [0, 1], shows: { 'c-main': 'n = 30：Sₙ ≈ 0.999999999，与 1 相差 9.31 × 10^{−10}' } },
  { drag: { slider: -3 }, shows: { 'r-n': '1', 'r-s': '0.5' } },
  // Entering a view begins at its first step again.
  { at: [1, 0], shows: { 'r-n': '6', 'r-s': '2.45', 'c-main': 'n = 6：Sₙ = 2.45，还会继续涨' } },
  { at: [1, 2], shows: { 'r-s': '3.995' } },
  { drag: { slider: 1 }, shows: { 'r-s': '1' } },
] satisfies Case[];
