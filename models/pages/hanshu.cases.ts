import type { Case } from '../case';

export default [
  {
    shows: { 'r-k': '1.00', 'r-b': '−1.00', 'r-x': '1.00', 'c-main': 'y = 1.00x − 1.00' },
    figure: ['(0, −1.0)', '(1.00, 0)', '改 k'],
  },
  { at: [0, 1], shows: { 'r-k': '−2.00', 'r-x': '0.50', 'c-main': 'k < 0：从左到右下降' } },
  { at: [0, 2], shows: { 'r-k': '0.00', 'r-x': '—', 'c-main': 'k = 0，y = 1.50' }, without: ['(0.00, 0)'] },
  // Out of k = 0 the headline tells where the line goes.
  { at: [0, 2], drag: { k: [2, 3.5] }, shows: { 'r-k': '1.00', 'c-main': 'k > 0：从左到右上升' } },
  // A slope that rounds to 0 from below is 0.
  { at: [0, 1], drag: { k: [2, 0.92] }, shows: { 'r-k': '0.00', 'r-x': '—', 'c-main': 'k = 0：水平线' } },
  // Beside its column the finger's height alone counts.
  { at: [0, 0], drag: { k: [0.5, 1] }, shows: { 'r-k': '1.00' } },
  { at: [0, 0], drag: { b: [0, 9] }, shows: { 'r-b': '3.50', 'r-x': '−3.50' } },
  // Too far out for the paper, a crossing is still read.
  { at: [0, 0], drag: { b: [0, 1], k: [2, 1.2] }, shows: { 'r-x': '−10.00' }, without: ['(−10.00, 0)'] },
  // The point of a line that leaves the paper can still be taken: it brings the line back.
  { at: [0, 0], drag: { b: [0, -3.5], k: [2, 9] }, shows: { 'r-k': '3.00' } },
  { drag: { b: [0, 3.5] }, shows: { 'r-k': '3.00', 'r-b': '3.50' } },
  { drag: { k: [2, 4.3] }, shows: { 'r-k': '0.40' } },
  { at: [1, 0], shows: { 'r-hk': '2.00', 'r-q': '一、三', 'r-m': '减小' }, figure: ['(1, 2.00)'] },
  { at: [1, 1], shows: { 'r-q': '二、四', 'r-m': '增大', 'c-main': 'k < 0：图象在二、四象限' } },
  { at: [1, 0], drag: { 比例系数: [1, -0.1] }, shows: { 'r-hk': '0.25' } },
  { at: [1, 0], drag: { 比例系数: [1, -0.2] }, shows: { 'r-hk': '−0.25', 'r-q': '二、四' } },
  { at: [1, 1], drag: { 比例系数: [1, 9] }, shows: { 'r-hk': '4.50' } },
  { at: [2, 0], shows: { 'c-main': 'y = 0.5(x − 1)² − 2', 'r-end': '−2' }, figure: ['(1, −2)'] },
  { at: [2, 0], drag: { 顶点: [0, 0], 开口: [1, -1] }, shows: { 'c-main': 'y = −x²', 'r-a': '−1' } },
  { at: [2, 2], shows: { 'c-main': '和 x 轴有 2 个交点' } },
  { at: [2, 2], drag: { 顶点: [2, 0] }, shows: { 'c-main': '和 x 轴有 1 个交点' } },
  { at: [2, 2], drag: { 顶点: [2, 1] }, shows: { 'c-main': '和 x 轴没有交点' } },
] satisfies Case[];
