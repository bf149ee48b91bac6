import type { Case } from '../case';

export default [
  { shows: { 'r-n': '1', 'r-p': '1.273', 'c-sub': '只留一个正弦，当然还是圆滑的波浪。' } },
  { at: [0, 1], shows: { 'c-main': 'n 取到 7（4 个正弦）：峰值 1.184，比方波高 0.184' } },
  { at: [0, 2], shows: { 'r-p': '1.18' }, figure: ['峰值 1.18'] },
  // Only odd orders exist.
  { drag: { slider: 4.2 }, shows: { 'r-n': '5', 'r-p': '1.188' } },
  { drag: { slider: 30 }, shows: { 'r-n': '21' } },
] satisfies Case[];
