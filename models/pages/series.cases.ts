import type { Case } from '../case';

export default [
  { shows: { 'r-n': '6', 'r-s': '0.984375', 'c-main': 'n = 6：Sₙ = 0.984375，与 1 相差 0.015625' } },
  {
    drag: { slider: 16 },
    shows: { 'r-s': '0.999984741', 'c-main': 'n = 16：Sₙ ≈ 0.999984741，与 1 相差 0.000015' },
  },
  { drag: { slider: 17 }, shows: { 'c-main': 'n = 17：Sₙ ≈ 0.999992371，与 1 相差 7.63 × 10^{−6}' } },
  { at: [0, 1], shows: { 'c-main': 'n = 30：Sₙ ≈ 0.999999999，与 1 相差 9.31 × 10^{−10}' } },
  { drag: { slider: -3 }, shows: { 'r-n': '1', 'r-s': '0.5' } },
  // Entering a view begins at its first step again.
  { at: [1, 0], shows: { 'r-n': '6', 'r-s': '2.45', 'c-main': 'n = 6：Sₙ = 2.45，还会继续涨' } },
  { at: [1, 2], shows: { 'r-s': '3.995' } },
  { drag: { slider: 1 }, shows: { 'r-s': '1' } },
] satisfies Case[];
