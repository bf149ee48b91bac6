import type { Case } from '../case';

export default [
  { shows: { 'r-k': '0.043', 'r-xi': '1.021' }, figure: ['ξ ≈ 1.021'] },
  { at: [0, 1], shows: { 'r-k': '−0.307', 'r-xi': '−0.833' } },
  {
    at: [0, 2],
    shows: {
      'r-xi': '−0.896',
      'c-main': '割线斜率 −0.197，在 ξ ≈ −0.896 处切线斜率也是 −0.197（b = 1.5）',
    },
  },
  { drag: { slider: 0.8 }, shows: { 'r-k': '−0.36', 'r-xi': '−0.8' } },
  // Equally far from the middle, the left place counts; one step on it is the right one.
  { drag: { slider: 1.6 }, shows: { 'r-xi': '−0.924' } },
  { drag: { slider: 1.65 }, shows: { 'r-xi': '0.939' } },
  { drag: { slider: -3 }, shows: { 'r-k': '−0.277', 'r-xi': '−0.85' } },
] satisfies Case[];
