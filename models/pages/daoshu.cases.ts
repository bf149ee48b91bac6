import type { Case } from '../case';

export default [
  { shows: { 'r-fa': '1', 'r-k': '2' }, figure: ['P(1, 1)'] },
  { at: [0, 1], shows: { 'r-k': '−2', 'c-main': '在 x = −1 处：切线斜率 k = −2' } },
  { drag: { slider: 0 }, shows: { 'r-k': '0' } },
  { drag: { slider: 3 }, shows: { 'r-a': '2', 'r-fa': '4', 'r-k': '4' } },
  { at: [1, 0], shows: { 'r-h': '0.4', 'r-dy': '0.96', 'r-d': '0.8' } },
  { at: [1, 1], shows: { 'c-main': 'Δx = 1：Δy = 3，dy = 2' } },
  // Reading, headline and figure say the same.
  {
    drag: { slider: 0.25 },
    shows: { 'r-dy': '0.5625', 'c-main': 'Δx = 0.25：Δy = 0.5625，dy = 0.5' },
    figure: ['Δy = 0.5625'],
  },
  { drag: { slider: 0 }, shows: { 'r-h': '0.2', 'r-dy': '0.44' } },
] satisfies Case[];
