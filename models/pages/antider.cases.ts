import type { Case } from '../case';

export default [
  { shows: { 'r-c': '0', 'r-s': '2x', 'c-main': 'C = 0：F(x) = x² + 0' } },
  { at: [0, 1], shows: { 'r-c': '3', 'c-main': 'C = 3：F(x) = x² + 3' } },
  { at: [0, 2], shows: { 'r-c': '−3', 'c-main': 'C = −3：F(x) = x² − 3' } },
  { at: [0, 0], drag: { slider: -0.04 }, shows: { 'r-c': '0' } },
  { at: [0, 0], drag: { slider: 1.23 }, shows: { 'r-c': '1.2' } },
  { at: [0, 0], drag: { slider: 9 }, shows: { 'r-c': '3' } },
] satisfies Case[];
