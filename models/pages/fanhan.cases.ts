import type { Case } from '../case';

export default [
  { shows: { 'r-a1': '0.5', 'r-a2': '30°' }, figure: ['x = arcsin(0.5)'] },
  { at: [0, 1], shows: { 'r-a2': '90°' } },
  { at: [0, 0], drag: { t: [2, -9] }, shows: { 'r-a1': '−1', 'r-a2': '−90°' } },
  { at: [0, 0], drag: { t: [0, 0.31] }, shows: { 'r-a1': '0.3' } },
  { at: [1, 0], shows: { 'r-b2': '60°' } },
  { at: [1, 1], shows: { 'r-b2': '120°' }, figure: ['x = arccos(−0.5)'] },
  { at: [1, 0], drag: { t: [0, -1] }, shows: { 'r-b2': '180°' } },
  {
    at: [2, 0],
    shows: {
      'r-c2': '30°',
      'r-c3': '150°',
      'c-main': 'sin x = 0.5 的解不止一个：一个周期内有两个',
    },
    figure: ['x₁', 'x₂'],
  },
  { at: [2, 1], shows: { 'r-c2': '−30°', 'r-c3': '210°' } },
  // The line touches the curve: both solutions are one.
  {
    at: [2, 0],
    drag: { t: [0, 2] },
    shows: { 'r-c2': '90°', 'r-c3': '—', 'c-main': 'sin x = 1：每个周期只有一个解' },
    figure: ['x₁'],
    without: ['x₂'],
  },
  {
    at: [2, 0],
    drag: { t: [0, -2] },
    shows: { 'r-c2': '−90°', 'r-c3': '—' },
    figure: ['x₁'],
    without: ['x₂'],
  },
] satisfies Case[];
