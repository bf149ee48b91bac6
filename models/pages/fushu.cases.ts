import type { Case } from '../case';

export default [
  { shows: { 'r-z': '1.5 + 1.5i', 'r-m': '2.12', 'r-th': '45°' }, figure: ['z = 1.5 + 1.5i', 'θ'] },
  { at: [0, 1], shows: { 'r-m': '2.12', 'r-th': '135°', 'c-main': '|z| ≈ 2.12，辐角 θ = 135°' } },
  { at: [0, 1], drag: { z: [9, -9] }, shows: { 'r-z': '3.5 − 3.5i', 'r-th': '−45°' } },
  { at: [0, 0], drag: { z: [-2, 0] }, shows: { 'r-z': '−2', 'r-th': '180°' } },
  { at: [0, 0], drag: { z: [0, -1] }, shows: { 'r-z': '−i', 'r-th': '−90°' } },
  {
    at: [0, 1],
    drag: { z: [0, 0] },
    shows: { 'r-z': '0', 'r-m': '0', 'r-th': '任意', 'c-main': '|z| = 0，辐角 θ 任意' },
    without: ['θ'],
  },
  {
    at: [1, 0],
    shows: {
      'r-w': '0.5 + i',
      'r-wm': '1.12',
      'r-pm': '1.58',
      'c-main': '|z₁z₂| ≈ 1.58 ≈ |z₁| × |z₂| ≈ 1.41 × 1.12',
    },
  },
  { at: [1, 1], shows: { 'r-w': 'i', 'r-pm': '1.41', 'c-main': 'arg(z₁z₂) = 45° + (90°) = 135°' } },
  // Beyond half a turn the sum stays what it is, and its principal value follows.
  { at: [1, 1], drag: { z2: [-2, 0] }, shows: { 'c-main': 'arg(z₁z₂) = 45° + (180°) = 225°，即 −135°' } },
  { at: [1, 1], drag: { z2: [-2, -0.5] }, shows: { 'c-main': 'arg(z₁z₂) ≈ 45° + (−166°) = −121°' } },
  { at: [1, 1], drag: { z2: [-1, 1] }, shows: { 'c-main': 'arg(z₁z₂) = 45° + (135°) = 180°' } },
  { at: [1, 1], drag: { z2: [0, 0] }, shows: { 'r-w': '0', 'c-main': 'arg(z₁z₂) = 45° + (0°) = 45°' } },
] satisfies Case[];
