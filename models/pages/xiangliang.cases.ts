import type { Case } from '../case';

export default [
  {
    shows: { 'r-p': '(2, 1.5, 2)', 'r-len': '3.2', 'c-main': 'P(2, 1.5, 2)：|OP| ≈ 3.2' },
    figure: ['P(2, 1.5, 2)', 'z = 2'],
  },
  { at: [0, 1], shows: { 'r-p': '(2, 1.5, 4)', 'r-len': '4.72' } },
  { drag: { slider: 1.25 }, shows: { 'r-len': '2.8' } },
  { drag: { slider: 0 }, shows: { 'r-p': '(2, 1.5, 1)', 'r-len': '2.69' } },
  { at: [1, 0], shows: { 'r-mag': '6', 'r-dir': '垂直平面', 'c-main': '|a × b| = |a||b|sin θ = 6' } },
  { at: [1, 1], shows: { 'r-th': '30°', 'r-mag': '3' } },
  { drag: { slider: 0 }, shows: { 'r-th': '20°', 'r-mag': '2.05' } },
  { drag: { slider: 999 }, shows: { 'r-th': '160°', 'r-mag': '2.05' } },
] satisfies Case[];
