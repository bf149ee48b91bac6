import type { Case } from '../case';

export default [
  {
    shows: {
      'r-x': '3.54',
      'r-y': '3.54',
      'r-s': '25',
      'c-main': '点 P(3.54, 3.54) 在圆上：x² + y² = 25',
    },
    figure: ['P(3.54, 3.54)'],
  },
  { at: [0, 1], shows: { 'r-x': '5', 'r-y': '0' } },
  { drag: { slider: 270 }, shows: { 'r-x': '0', 'r-y': '−5', 'r-s': '25' } },
  { at: [1, 0], shows: { 'r-d': '3', 'r-rel': '相切' }, figure: ['x = 3', 'r = 3'] },
  { at: [1, 1], shows: { 'r-d': '1', 'r-rel': '相交' } },
  // Close to the circle the line catches.
  { drag: { slider: 2.95 }, shows: { 'r-d': '3', 'r-rel': '相切' } },
  { drag: { slider: 3.05 }, shows: { 'r-d': '3', 'r-rel': '相切' } },
  { drag: { slider: 2.9 }, shows: { 'r-d': '2.9', 'r-rel': '相交' } },
  { drag: { slider: 3.1 }, shows: { 'r-d': '3.1', 'r-rel': '相离' } },
  { drag: { slider: -1 }, shows: { 'r-rel': '相交' }, figure: ['x = 0'], without: ['d'] },
] satisfies Case[];
