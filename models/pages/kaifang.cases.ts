import type { Case } from '../case';

export default [
  { shows: { 'r-x': '3', 'r-a': '9' }, figure: ['x² = 9', 'x = 3'] },
  { at: [0, 1], shows: { 'r-a': '16', 'c-main': 'x² = 16 ⟹ 边长 x = 4' } },
  { at: [0, 1], drag: { 边长: [2.25, 0] }, shows: { 'r-x': '2.5', 'c-main': 'x² = 6.25 ⟹ 边长 x = 2.5' } },
  { at: [0, 0], drag: { 边长: [-9, 0] }, figure: ['x² = 0.25'] },
  { at: [0, 0], drag: { 边长: [20, 0] }, figure: ['x² = 64'] },
  {
    at: [1, 0],
    shows: { 'r-aa': '9', 'r-rt': '±3' },
    figure: ['√9 = 3', '−√9 = −3', '(3)² = 9，(−3)² = 9'],
  },
  {
    at: [1, 0],
    drag: { slider: 2 },
    shows: { 'r-rt': '±1.41' },
    figure: ['√2 ≈ 1.41', '−√2 ≈ −1.41', '(1.41)² ≈ 2，(−1.41)² ≈ 2'],
  },
  { at: [1, 1], shows: { 'r-aa': '0', 'r-rt': '0' }, figure: ['√0 = 0（只有一个）', '0² = 0'] },
  { at: [1, 1], drag: { slider: 4 }, shows: { 'r-rt': '±2', 'c-main': '正数 a 有两个平方根 ±√a' } },
] satisfies Case[];
