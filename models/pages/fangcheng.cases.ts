import type { Case } from '../case';

export default [
  {
    shows: { 'r-d': '1', 'r-r1': '1', 'r-r2': '2', 'c-main': 'Δ = 1 > 0，两个根' },
    figure: ['x₁ = 1', 'x₂ = 2'],
  },
  {
    at: [0, 0],
    drag: { 顶点: [1.5, 1] },
    shows: { 'r-d': '−4.20', 'r-r1': '无', 'r-r2': '无', 'c-main': 'Δ = −4.20 < 0，没有实根' },
    without: ['x₁ = 1'],
  },
  {
    at: [0, 1],
    shows: { 'r-d': '0', 'r-r1': '−1', 'r-r2': '−1', 'c-main': 'Δ = 0，两个相等的根' },
    figure: ['x₁ = −1', 'x₂ = −1'],
  },
  { at: [0, 2], shows: { 'r-d': '−4', 'r-r1': '无' } },
  // The vertex stops at the sides, and where c reaches its bounds.
  { at: [0, 0], drag: { 顶点: [9, 9] }, shows: { 'r-d': '3.64' } },
  { at: [0, 2], drag: { 顶点: [0, -9] }, shows: { 'r-d': '18', 'r-r1': '−2.12' }, figure: ['x₂ ≈ 2.12'] },
  { at: [1, 0], shows: { 'r-s': '3', 'r-p': '2', 'r-d2': '1' }, figure: ['中点 = −b/2 = 1.50'] },
  {
    at: [1, 1],
    shows: { 'r-s': '6', 'r-p': '9', 'r-d2': '0', 'c-main': '两根重合：和 = 6，积 = 9' },
    without: ['中点 = −b/2 = 3.00'],
  },
  // A dragged root takes the other along, and leaves it when it turns back.
  { at: [1, 0], drag: { x1: [4, 0] }, shows: { 'r-d2': '0', 'c-main': '两根重合：和 = 8，积 = 16' } },
  { drag: { x1: [-1, 0] }, shows: { 'c-main': '和 = 3，积 = −4' } },
  { drag: { x2: [-2, 0] }, shows: { 'c-main': '两根重合：和 = −4，积 = 4' } },
  { at: [1, 2], shows: { 'r-s': '3', 'r-p': '−10', 'r-d2': '49', 'c-main': '一正一负：积 = −10' } },
  { at: [1, 2], drag: { x1: [2, 0] }, shows: { 'c-main': '两根同号：积 = 10' } },
  { at: [1, 2], drag: { x1: [0, 0] }, shows: { 'c-main': '有根是 0：积 = 0' } },
] satisfies Case[];
