import type { Case } from '../case';

export default [
  {
    shows: { 'r-a': '1', 'r-f': '4', 'c-main': 'f(1) = 4，余数就是 4' },
    figure: ['余数', '商式：x² − 3x − 2'],
  },
  {
    at: [0, 1],
    shows: { 'r-f': '0', 'c-main': 'f(2) = 0，所以 x − 2 是 f(x) 的因式' },
    figure: ['余数为 0', '商式：x² − 2x − 3'],
  },
  { at: [0, 1], drag: { slider: -1 }, shows: { 'c-main': 'f(−1) = 0，所以 x + 1 是 f(x) 的因式' } },
  { at: [0, 1], drag: { slider: -0.5 }, shows: { 'c-main': 'f(−0.5) = 4.375 ≠ 0，x + 0.5 不是因式' } },
  { at: [0, 0], drag: { slider: 3 }, figure: ['商式：x² − x − 2', '余数为 0'] },
  { at: [0, 0], drag: { slider: 9 }, shows: { 'r-a': '4', 'r-f': '10' }, figure: ['商式：x² + 1'] },
  {
    at: [0, 0],
    drag: { slider: -1.5 },
    shows: { 'r-f': '−7.875' },
    figure: ['9.25', '商式：x² − 5.5x + 9.25'],
  },
  { at: [1, 0], shows: { 'r-a1': '1', 'r-f1': '4' }, figure: ['P（1，4）'] },
  { at: [1, 1], shows: { 'r-f1': '0', 'c-main': 'f(2) = 0：x = 2 是方程的根' } },
  // Only the pointer's x counts.
  {
    at: [1, 1],
    drag: { P: [2.3, -12] },
    shows: { 'r-a1': '2.25', 'c-main': 'f(2.25) ≈ −0.61：点 P 不在 x 轴上' },
  },
  { at: [1, 0], drag: { P: [-4, 0] }, shows: { 'r-a1': '−1.5', 'r-f1': '−7.88' } },
  { at: [1, 0], drag: { P: [9, 0] }, shows: { 'r-a1': '4', 'r-f1': '10' } },
] satisfies Case[];
