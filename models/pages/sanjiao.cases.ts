import type { Case } from '../case';

const at = (degrees: number) =>
  [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)] as const;

export default [
  { shows: { 'r-th': '60°', 'r-sin': '0.87', 'r-cos': '0.50' }, figure: ['θ', 'sin θ', 'cos θ'] },
  {
    at: [0, 0],
    drag: { P: at(91) },
    shows: { 'r-th': '90°', 'r-sin': '1.00', 'r-cos': '0.00' },
    without: ['cos θ'],
  },
  { at: [0, 0], drag: { P: at(181) }, shows: { 'r-th': '180°', 'r-sin': '0.00', 'r-cos': '−1.00' } },
  // A full turn is not the start: just below the axis it reads 360°, just above it 0°.
  { at: [1, 0], drag: { P: at(359) }, shows: { 'r-th': '360°', 'r-sin': '0.00' }, figure: ['sin θ'] },
  { at: [1, 0], drag: { P: at(1) }, shows: { 'r-th': '0°' }, without: ['sin θ'] },
  { at: [1, 1], figure: ['(π/2, 1)', '(3π/2, −1)'], without: ['sin θ'] },
  { at: [2, 1], figure: ['(0, 1)', '(π, −1)', '(2π, 1)'] },
  { at: [3, 0], drag: { 螺旋上的点: [5000, 300] }, shows: { 'r-th': '360°' } },
] satisfies Case[];
