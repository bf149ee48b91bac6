import type { Case } from '../case';

export default [
  {
    shows: { 'r-a': '2.00', 'c-head': '结论', 'c-main': '两条曲线关于 y = x 对称' },
    figure: ['y = aˣ', 'y = logₐ x'],
  },
  // The base is never 1.
  { at: [0, 0], drag: { a: [0.96, 0] }, shows: { 'r-a': '0.90' } },
  { at: [0, 0], drag: { a: [1, 0] }, shows: { 'r-a': '1.10' } },
  { at: [0, 0], drag: { a: [-3, 4] }, shows: { 'r-a': '0.35' } },
  { at: [0, 0], drag: { a: [9, 0] }, shows: { 'r-a': '3.20' } },
  { at: [1, 0], shows: { 'r-p': '2.83', 'r-q': '1.50' }, figure: ['P', 'Q'] },
  { at: [1, 1], drag: { P: [-9, 4] }, shows: { 'r-p': '0.22', 'r-q': '−2.20' } },
  { at: [1, 1], drag: { P: [9, 0] }, shows: { 'r-p': '4.00', 'r-q': '2.00' } },
  {
    at: [2, 0],
    shows: { 'c-head': '幂函数', 'c-main': 'y = xα', 'c-sub': '' },
    figure: ['(1, 1)', 'y = x^{−1}'],
  },
  { at: [2, 1], drag: { a: [0.5, 0] }, shows: { 'c-head': '指数函数', 'r-a': '0.50' } },
  { at: [2, 8], shows: { 'c-head': '反正切函数' }, figure: ['y = arctan x', 'y = −π/2'] },
] satisfies Case[];
