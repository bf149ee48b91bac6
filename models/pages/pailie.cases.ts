import type { Case } from '../case';

export default [
  {
    shows: { 'r-k': '2', 'r-A': '20', 'r-C': '10', 'c-main': 'A(5,2) = 20，C(5,2) = 10' },
    figure: ['橙色是选出的 2 个，剩下的 3 个不动', '排列 A(5,2) = 5 × 4 = 20', '组合 C(5,2) = 20 ÷ 2! = 10'],
  },
  { at: [0, 1], shows: { 'c-main': 'A(5,3) = 60，C(5,3) = 10' } },
  { drag: { slider: 4 }, shows: { 'c-main': 'A(5,4) = 120，C(5,4) = 5' } },
  { drag: { slider: 0 }, shows: { 'r-A': '5', 'r-C': '5' }, figure: ['排列 A(5,1) = 5 = 5'] },
  {
    drag: { slider: 9 },
    shows: { 'r-A': '120', 'r-C': '1' },
    figure: ['5 个全选出：每一种排法都是全排列', '同一组 5 个元素有 5! = 120 种排法'],
  },
  {
    at: [1, 0],
    shows: { 'r-cnt': '5', 'r-sum': '16', 'c-main': '(a + b)⁴ 展开的系数：1，4，6，4，1' },
  },
  { drag: { slider: 0 }, shows: { 'r-sum': '2' }, figure: ['第 1 行系数和 = 1 + 1 = 2'] },
  {
    at: [1, 1],
    shows: { 'r-cnt': '8', 'c-main': '(a + b)⁷ 的系数：1，7，21，35，35，21，7，1，和 = 128' },
    figure: ['第 7 行系数和 = 1 + 7 + 21 + 35 + 35 + 21 + 7 + 1 = 128'],
  },
] satisfies Case[];
