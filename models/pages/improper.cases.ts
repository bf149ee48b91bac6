import type { Case } from '../case';

export default [
  { shows: { 'r-p': '1.5', 'r-i': '1.553' } },
  // Between the powers on both sides stands the logarithm.
  { at: [0, 1], shows: { 'r-i': '2.996', 'c-main': 'p = 1：∫₁²⁰ x⁻ᵖ dx ≈ 2.996' } },
  { drag: { slider: 1.05 }, shows: { 'r-i': '2.782' } },
  { drag: { slider: 0.95 }, shows: { 'r-i': '3.232' } },
  { at: [0, 2], shows: { 'r-i': '6.944' } },
  // Eight times as far, the area has hardly grown.
  {
    at: [0, 0],
    drag: { T: 10 },
    shows: { 'r-i-name': '∫₁¹⁰ x⁻ᵖ dx', 'r-i': '1.368' },
    figure: ['T = 10：面积 ≈ 1.368'],
  },
  { drag: { slider: 4, T: 20 }, shows: { 'r-p': '2.5', 'r-i': '0.659' } },
] satisfies Case[];
