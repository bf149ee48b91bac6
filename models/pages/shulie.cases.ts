import type { Case } from '../case';

export default [
  { shows: { 'r-da': '0.5', 'r-a8': '4.5' }, figure: ['P', '第 4 项 = 2.5'] },
  { at: [0, 1], shows: { 'r-a8': '8', 'c-main': '前 8 项和 S₈ = 8 × (a₁ + a₈) ÷ 2 = 36' } },
  {
    at: [0, 1],
    drag: { 公差: [0, -20] },
    shows: { 'r-da': '−1', 'r-a8': '−6', 'c-main': '前 8 项和 S₈ = 8 × (a₁ + a₈) ÷ 2 = −20' },
    figure: ['第 4 项 = −2'],
  },
  { at: [0, 0], drag: { 公差: [4, 20] }, shows: { 'r-da': '1.5', 'r-a8': '11.5' } },
  { at: [1, 0], shows: { 'r-q': '1.5', 'r-a6': '7.59' }, figure: ['第 4 项 ≈ 3.38'] },
  { at: [1, 1], shows: { 'r-q': '0.8', 'c-main': '前 6 项和 S₆ = a₁(q⁶ − 1) ÷ (q − 1) ≈ 3.69' } },
  { at: [1, 1], drag: { q: [4, 1] }, shows: { 'r-q': '1', 'c-main': '前 6 项和 S₆ = 6a₁ = 6' } },
  {
    at: [1, 1],
    drag: { q: [4, -9] },
    shows: { 'r-q': '0.5', 'r-a6': '0.03' },
    figure: ['第 4 项 ≈ 0.13'],
  },
  {
    at: [1, 1],
    drag: { q: [0, 30] },
    shows: { 'r-a6': '5.38', 'c-main': '前 6 项和 S₆ = a₁(q⁶ − 1) ÷ (q − 1) ≈ 16.32' },
  },
] satisfies Case[];
