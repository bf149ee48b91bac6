import type { Case } from '../case';

export default [
  { shows: { 'r-x': '3', 'r-d': '2', 'r-v-name': '分式的值', 'r-v': '2' }, figure: ['P (3, 2)'] },
  {
    at: [0, 1],
    shows: { 'r-x': '0.5', 'r-d': '−0.5', 'r-v': '−3', 'c-main': 'x = 1：分母为 0，分式无意义' },
    figure: ['P (0.5, −3)'],
  },
  { drag: { P: [3.5, 0] }, shows: { 'r-d': '2.5', 'c-main': 'x = 3.5：分母是 2.5，分式有意义' } },
  { at: [0, 0], drag: { P: [-1, 3] }, shows: { 'r-v': '0' }, figure: ['P (−1, 0)'] },
  // P follows the finger across x = 1 without ever standing there.
  { at: [0, 0], drag: { P: [1.1, 0] }, shows: { 'r-x': '1.5', 'r-v': '5' } },
  { at: [0, 0], drag: { P: [0.9, 0] }, shows: { 'r-x': '0.5', 'r-v': '−3' } },
  { at: [0, 0], drag: { P: [9, 0] }, shows: { 'r-x': '5.5', 'r-v': '1.44' } },
  {
    at: [1, 0],
    shows: { 'r-v-name': '约分后 x + 1', 'r-v': '4' },
    figure: ['空心 (1, 2)：x = 1 不在范围内'],
  },
  { at: [1, 0], drag: { P: [9, 0] }, shows: { 'r-x': '5', 'r-v': '6' } },
  { at: [1, 1], drag: { P: [-9, 0] }, shows: { 'r-x': '−3', 'r-d': '−4', 'r-v': '−2' } },
] satisfies Case[];
