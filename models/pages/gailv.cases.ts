import type { Case } from '../case';

export default [
  { shows: { 'r-s': '7', 'r-m': '6', 'r-p': '1/6', 'c-main': '点数和为 7：6 种，P(7) = 6/36 = 1/6' } },
  { at: [0, 1], shows: { 'r-p': '1/36', 'c-main': '点数和为 2：只有 1 种，P(2) = 1/36' } },
  { drag: { slider: 6 }, shows: { 'c-main': '点数和为 6：5 种，P(6) = 5/36' } },
  { drag: { slider: 20 }, shows: { 'r-s': '12', 'r-m': '1' } },
  {
    at: [1, 0],
    shows: { 'r-p3': '0.3125', 'r-pa': '0.9688', 'c-main': 'p = 0.5：k = 2 和 k = 3 最高，各 0.3125' },
    figure: ['0.31', '0.16', '0.03'],
  },
  { drag: { slider: 0.4 }, shows: { 'c-main': 'p = 0.4：k = 2 最高，概率 0.3456' } },
  {
    at: [1, 1],
    shows: { 'r-p3': '0.2048', 'r-pa': '0.9997', 'c-main': 'p = 0.8：最高柱移到 k = 4，概率 0.4096' },
  },
  { drag: { slider: 1 }, shows: { 'r-p1': '0.9', 'r-pa': '0.99999' }, figure: ['0.59'] },
] satisfies Case[];
