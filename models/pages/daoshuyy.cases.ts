import type { Case } from '../case';

export default [
  { shows: { 'r-fp': '−3', 'r-mono': '递减' } },
  { at: [0, 1], shows: { 'c-main': 'a = 2：f′(a) = 9，函数在该点附近递增' } },
  { drag: { slider: -1 }, shows: { 'r-mono': '极大值', 'c-main': 'a = −1：f′(a) = 0，函数在该点有极大值' } },
  // Pulled sideways, the point passes through the valley.
  { drag: { point: [1, 2] }, shows: { 'r-a': '1', 'r-mono': '极小值' } },
  // Both views move the same point, and each begins at its own place.
  { at: [1, 0], shows: { 'r-a2': '−1', 'r-fa': '2', 'r-st': '取到最大值 2' } },
  { at: [1, 1], shows: { 'c-main': 'x = 1：f(x) = −2，取到最小值 −2' } },
  { drag: { slider: 0.95 }, shows: { 'r-fa': '−1.99', 'r-st': '区间内部点' } },
  { drag: { slider: 0 }, shows: { 'r-fa': '0', 'r-st': '区间内部点' } },
  { drag: { slider: 3 }, shows: { 'r-a2': '2', 'r-st': '取到最大值 2' } },
  { drag: { slider: -3 }, shows: { 'r-a2': '−2', 'r-st': '取到最小值 −2' } },
] satisfies Case[];
