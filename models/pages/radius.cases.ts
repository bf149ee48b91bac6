import type { Case } from '../case';

export default [
  {
    shows: { 'r-r': '1', 'r-x': '0.6', 'r-st': '收敛', 'c-main': 'R = 1，x = 0.6：|x| < R，收敛' },
    figure: ['−2', '−R', 'R'],
  },
  { at: [0, 2], shows: { 'r-st': '发散', 'c-main': 'R = 1，x = 1.4：|x| > R，发散' } },
  // The ends of the interval do not belong to it.
  { drag: { slider: 1 }, shows: { 'r-st': '发散', 'c-main': 'R = 1，x = 1：|x| = R，通项不趋于 0，发散' } },
  { drag: { slider: -1 }, shows: { 'r-st': '发散' } },
  { at: [1, 1], shows: { 'r-r': '∞', 'r-st': '收敛', 'c-main': 'R = ∞，x = 1.8：|x| < R，收敛' } },
  { drag: { slider: -9 }, shows: { 'r-x': '−2', 'r-st': '收敛' } },
  { at: [2, 0], shows: { 'r-r': '0', 'r-x': '0.2', 'r-st': '发散' }, figure: ['R = 0', '只有 x = 0 收敛'] },
  {
    at: [2, 2],
    shows: {
      'r-st': '收敛',
      'c-main': 'R = 0，x = 0：只在这一点收敛',
      'c-sub': 'x = 0 时，除了首项 1，各项都是 0，和就是 1。',
    },
  },
  // There the terms would seem to die away.
  { drag: { slider: -0.1 }, shows: { 'r-x': '0' } },
] satisfies Case[];
