import type { Case } from '../case';

export default [
  { shows: { 'r-n': '1.995', 'r-lg': '0.3', 'c-main': '10^y = N ⟺ y = lg N' }, figure: ['10^{0.3} ≈ 1.995'] },
  { at: [0, 1], shows: { 'r-n': '3.02', 'r-lg': '0.48' } },
  { at: [0, 0], drag: { P: -4 }, shows: { 'r-n': '0.1', 'r-lg': '−1' }, figure: ['10^{−1} = 0.1'] },
  { at: [0, 0], drag: { P: 3 }, shows: { 'r-n': '10', 'r-lg': '1' } },
  { at: [0, 0], drag: { P: 0.02 }, shows: { 'r-n': '1', 'r-lg': '0' } },
  { at: [0, 0], drag: { P: -0.06 }, shows: { 'r-n': '0.891', 'r-lg': '−0.05' } },
  {
    at: [1, 0],
    shows: { 'r-n2': '2 × 3 = 6', 'r-lg2': '0.301 + 0.477' },
    figure: ['lg 2 ≈ 0.301', 'lg 3 ≈ 0.477'],
    without: ['lg 6 ≈ 0.778'],
  },
  {
    at: [1, 1],
    shows: { 'r-lg2': '0.7781', 'c-main': 'lg 6 = lg 2 + lg 3 ≈ 0.7781' },
    figure: ['lg 6 ≈ 0.778', '6 = 2 × 3'],
  },
] satisfies Case[];
