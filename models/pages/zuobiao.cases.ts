import type { Case } from '../case';

export default [
  { shows: { 'r-h': '2', 'r-xp': '4', 'r-yp': '1' }, figure: ['P(2, 1)', 'P′(4, 1)'] },
  { at: [0, 0], shows: { 'r-h': '2', 'c-main': 'P(2, 1) 平移 h = 2 后得 P′(4, 1)' } },
  { at: [0, 1], shows: { 'r-h': '−3', 'r-xp': '−1' }, figure: ['P′(−1, 1)'] },
  { drag: { slider: 9 }, shows: { 'r-h': '3', 'r-xp': '5' } },
  { at: [1, 0], shows: { 'r-th': '90°', 'r-xp2': '−1', 'r-yp2': '2' } },
  {
    at: [1, 1],
    shows: { 'r-xp2': '−2', 'r-yp2': '−1', 'c-main': 'P(2, 1) 绕原点旋转 180° 得 P′(−2, −1)' },
    figure: ['绕原点旋转 θ = 180°'],
  },
  { drag: { slider: 270 }, figure: ['P′(1, −2)'] },
  { drag: { slider: 999 }, shows: { 'r-th': '360°' }, figure: ['P(2, 1)', 'P′(2, 1)'] },
] satisfies Case[];
