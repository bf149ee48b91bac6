import type { Case } from '../case';

export default [
  { shows: { 'r-m': '6.20', 'r-v': '4.56', 'r-w': '6.00', 'c-main': 'x̄ = 6.20，s² = 4.56' } },
  {
    at: [0, 1],
    shows: { 'r-m': '6.10', 'r-v': '0.12', 'r-w': '1.00', 'c-sub': '方差小，数据就整齐' },
  },
  // One point pulled out: the variance grows, and the words say so.
  {
    drag: { x5: [8, 0] },
    shows: {
      'c-main': '点散开：x̄ = 6.38，s² ≈ 0.71',
      'c-sub': '离平均数越远，平方越大，方差就跟着变大。把点往中间收，再看 s²',
    },
  },
  { at: [0, 2], shows: { 'r-m': '6.72', 'r-v': '2.27', 'r-w': '4.10', 'c-main': '一个点跑远：s² ≈ 2.27' } },
  { drag: { x5: [6, 0] }, shows: { 'r-m': '5.98', 'c-main': '没有点跑远：s² ≈ 0.05' } },
  { at: [0, 2], drag: { x1: [1, 0] }, shows: { 'c-main': '2 个点跑远：s² = 7.72' } },
  // Points may pass one another, and stop at the ends.
  { at: [0, 0], drag: { x1: [20, 0], x5: [-3, 0] }, shows: { 'r-w': '8.80' }, figure: ['9.8', '1.0'] },
  {
    at: [0, 1],
    drag: { x1: [3, 0], x2: [3, 0], x3: [3, 0], x4: [3, 0], x5: [3, 0] },
    shows: { 'r-v': '0.00', 'r-w': '0.00', 'c-main': '点聚拢：x̄ = 3.00，s² = 0.00' },
  },
  { at: [1, 0], shows: { 'r-avg': '80.0', 'r-n': '7', 'r-mode': '80 分' }, figure: ['平均分 80.0'] },
  { at: [1, 1], shows: { 'r-avg': '100.0', 'r-mode': '100 分', 'c-main': '都在 100 分：平均 = 100.0' } },
  { at: [1, 2], shows: { 'r-mode': '60 分', 'c-main': '60 分 6 人、100 分 2 人：平均 = 70.0' } },
  // Most have 80, and yet it is less.
  {
    drag: { '60 分': [0, 1], '80 分': [0, 8], '100 分': [0, 0] },
    shows: {
      'c-main': '60 分 1 人、80 分 8 人：平均 ≈ 77.8',
      'c-sub': '60 分的人比 100 分的多，平均分就被拉下来了 —— 不是 (60 + 100) ÷ 2',
    },
  },
  { at: [1, 2] },
  // The conclusion follows the bars.
  { drag: { '60 分': [0, 1] }, shows: { 'c-main': '60 分 1 人、100 分 2 人：平均 ≈ 86.7' } },
  {
    at: [1, 0],
    drag: { '60 分': [0, 4], '80 分': [0, 4], '100 分': [0, -3] },
    shows: { 'r-mode': '60 分', 'r-mode-name': '众数之一' },
  },
  {
    drag: { '60 分': [0, 0], '80 分': [0, 0] },
    shows: { 'r-avg-name': '总分', 'r-avg': '0.0', 'r-n': '0', 'r-mode': '—' },
    without: ['平均分 0.0'],
  },
] satisfies Case[];
