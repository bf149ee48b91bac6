import type { Case } from '../case';

export default [
  {
    shows: { 'r-d0': '6', 'r-s0': '6', 'c-main': 'D = ad − bc = 3×2.5 − 1.5×1 = 6' },
    figure: ['u = (3, 1)', 'v = (1.5, 2.5)'],
  },
  { at: [0, 1], shows: { 'r-s0': '0', 'c-main': 'D = 0：v 与 u 共线，平行四边形压成一条线' } },
  {
    at: [0, 1],
    drag: { v: [9, -3] },
    shows: { 'r-d0': '−4', 'r-s0': '4', 'c-main': 'D = −4 < 0：v 在 u 的右侧，面积取绝对值 4' },
  },
  {
    at: [0, 1],
    drag: { v: [-9, 9] },
    shows: { 'r-d0': '13.5', 'c-main': 'D = 13.5 > 0：v 在 u 的左侧，面积为 13.5' },
  },
  { at: [0, 0], drag: { v: [0, 0] }, shows: { 'r-d0': '0' }, figure: ['v = (0, 0)'] },
  {
    at: [1, 0],
    shows: { 'r-x1': '2', 'r-y1': '3', 'c-main': 'D = −3，Dx = −6，Dy = −9' },
    figure: ['交点 (2, 3)', '2x − y = 1'],
  },
  {
    at: [1, 1],
    shows: {
      'r-x1': '1.33',
      'r-y1': '3.67',
      'c-main': 'x = Dx ÷ D = −4 ÷ (−3) ≈ 1.33，y = Dy ÷ D = −11 ÷ (−3) ≈ 3.67',
    },
  },
  { at: [1, 0], drag: { 常数: [5, 2] }, shows: { 'r-c1': '−2' } },
  { at: [1, 0], drag: { 常数: [0, 9] }, shows: { 'r-c1': '−4', 'r-x1': '0.33', 'r-y1': '4.67' } },
  { at: [1, 0], drag: { 常数: [0, -9] }, shows: { 'r-c1': '4', 'r-x1': '3', 'r-y1': '2' } },
] satisfies Case[];
