import type { Case } from '../case';

export default [
  { shows: { 'r-nb': '5', 'r-w': '1.8', 'r-area': '1.00' } },
  { at: [0, 0], shows: { 'r-nb': '4', 'c-main': '分成 4 组：组距 2.25，小矩形面积之和 = 1' } },
  { at: [0, 1], shows: { 'r-w': '1.13' } },
  { drag: { slider: 0 }, shows: { 'r-nb': '2', 'r-w': '4.5' } },
  { drag: { slider: 99 }, shows: { 'r-nb': '10', 'r-w': '0.9' } },
  {
    at: [1, 0],
    shows: { 'r-mean': '6', 'r-var': '1.2', 'r-sd': '1.1' },
    figure: ['平均数 x̄ = 6'],
  },
  { at: [1, 1], shows: { 'r-mean': '6.6', 'r-var': '4.44', 'r-sd': '2.11' } },
  { drag: { slider: 6.5 }, shows: { 'r-mean': '6.05', 'r-var': '1.22' } },
  { drag: { slider: 0 }, shows: { 'r-mean': '5.6', 'r-var': '2.64', 'r-sd': '1.62' } },
] satisfies Case[];
