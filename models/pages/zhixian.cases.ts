import type { Case } from '../case';

export default [
  {
    shows: { 'r-k': '1', 'r-a': '45°', 'c-main': '斜率 k = 1：倾斜角 α = 45°' },
    figure: ['Δx = 1', 'Δy = 1', 'A(0,1)', 'α'],
  },
  { at: [0, 1], shows: { 'r-a': '135°' } },
  { drag: { slider: 0 }, shows: { 'r-a': '0°' }, figure: ['Δy = 0'], without: ['α'] },
  { drag: { slider: -0.05 }, shows: { 'r-a': '177°' } },
  { drag: { slider: 9 }, shows: { 'r-k': '1.5', 'r-a': '56°' } },
  { drag: { slider: -9 }, shows: { 'r-k': '−1.5', 'r-a': '124°' } },
  { at: [1, 0], shows: { 'r-prod': '−1', 'r-rel': '垂直', 'c-main': 'k₁ = 1，k₂ = −1：两条直线垂直' } },
  { at: [1, 1], shows: { 'r-rel': '平行' } },
  { drag: { slider: 0 }, shows: { 'r-prod': '0', 'r-rel': '相交' } },
  // Too far out for the figure, the common point is told.
  {
    drag: { slider: 0.5 },
    shows: { 'c-sub': 'k₁ ≠ k₂，两条直线相交；k₁·k₂ = 0.5，不是 −1，所以不垂直。交点 (−4, −3) 在图外。' },
  },
] satisfies Case[];
