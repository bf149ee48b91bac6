import type { Case } from '../case';

export default [
  {
    shows: {
      'r-th': '60°',
      'r-x': '1.5',
      'r-y': '2.6',
      'c-main': '极坐标 (ρ, θ) = (3, 60°) 对应直角坐标 (1.5, 2.6)',
    },
    figure: ['P(1.5, 2.6)', 'ρ = 3', 'θ', '极轴'],
  },
  { at: [0, 1], shows: { 'r-th': '180°', 'r-x': '−3', 'r-y': '0' } },
  { drag: { slider: 270 }, shows: { 'r-x': '0', 'r-y': '−3' } },
  { drag: { slider: 999 }, shows: { 'r-th': '360°', 'r-x': '3', 'r-y': '0' } },
  { drag: { slider: -9 }, shows: { 'r-th': '0°', 'r-x': '3' }, figure: ['P(3, 0)', 'θ'] },
  { at: [1, 0], shows: { 'r-t': '45°', 'r-x2': '2.12', 'r-y2': '1.41' } },
  {
    at: [1, 1],
    shows: { 'r-x2': '0', 'r-y2': '2', 'c-main': '参数 t = 90°：点 P(0, 2) 在椭圆上' },
    figure: ['P(0, 2)'],
  },
  { drag: { slider: 270 }, shows: { 'r-x2': '0', 'r-y2': '−2' } },
] satisfies Case[];
