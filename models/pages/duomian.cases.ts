import type { Case } from '../case';

export default [
  {
    shows: {
      'r-h': '4',
      'r-vc': '50.3',
      'r-vk': '16.8',
      'c-main': 'h = 4：V柱 = 16π ≈ 50.3，V锥 = 16π/3 ≈ 16.8',
    },
    figure: ['h = 4', '圆柱 V ≈ 50.3', '圆锥 V ≈ 16.8'],
  },
  { at: [0, 1], shows: { 'c-main': 'h = 6：V柱 = 24π ≈ 75.4，V锥 = 8π ≈ 25.1' } },
  { drag: { 高: 5 }, shows: { 'c-main': 'h = 5：V柱 = 20π ≈ 62.8，V锥 = 20π/3 ≈ 20.9' } },
  { at: [0, 0], drag: { 高: [9, -3] }, shows: { 'r-h': '2', 'r-vc': '25.1', 'r-vk': '8.4' } },
  { at: [0, 0], drag: { 高: [0, 4.3] }, shows: { 'r-h': '4.5' } },
  {
    at: [1, 0],
    shows: { 'r-r': '2', 'c-main': 'R = 2：S = 16π ≈ 50.3，V = 32π/3 ≈ 33.5' },
    figure: ['R = 2', '表面积 S ≈ 50.3，体积 V ≈ 33.5'],
  },
  { at: [1, 1], shows: { 'c-main': 'R = 2.5：S = 25π ≈ 78.5，V = 125π/6 ≈ 65.4' } },
  { drag: { R: 3 }, shows: { 'c-main': 'R = 3：S = 36π ≈ 113.1，V = 36π ≈ 113.1' } },
  // A fraction that says little is left out.
  { drag: { R: 2.25 }, shows: { 'c-main': 'R = 2.25：S = 81π/4 ≈ 63.6，V ≈ 47.7' } },
  { drag: { R: [-4, 0] }, shows: { 'r-r': '1.5', 'r-s': '28.3', 'r-v': '14.1' } },
  { drag: { R: [9, 0] }, shows: { 'r-r': '3.5', 'r-s': '153.9', 'r-v': '179.6' } },
] satisfies Case[];
