import type { Case } from '../case';

export default [
  { shows: { 'r-t': '0', 'c-main': 'Dᵤf = 2（φ ≈ 50°）' } },
  { at: [0, 1], shows: { 'r-d': '2.4' }, figure: ['φ'] },
  { at: [0, 2], shows: { 'r-t': '0.88', 'c-main': 'Dᵤf ≈ 3.124（φ = 0°）' }, without: ['φ'] },
  { drag: { slider: 4.02 }, shows: { 'c-main': 'Dᵤf ≈ −3.124（φ ≈ 180°）' } },
  // A mark between two steps catches the value.
  { drag: { slider: 1.56 }, shows: { 'r-t': '1.57' } },
  { drag: { slider: 1.54 }, shows: { 'r-t': '1.54' } },
  // The track ends between two steps.
  { drag: { slider: 6.283 }, shows: { 'r-t': '6.28', 'r-d': '1.992' } },
  { drag: { slider: 7 }, shows: { 'r-t': '6.28', 'r-d': '2' } },
] satisfies Case[];
