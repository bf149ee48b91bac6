import type { Case } from '../case';

export default [
  { shows: { 'r-a1': '0.5', 'r-a2': '0.5', 'r-a3': '1' }, figure: ['P', 'Q', 'α−β'] },
  {
    at: [0, 1],
    shows: { 'r-a1': '0', 'r-a2': '0', 'r-a3': '1.414', 'c-main': '当 β = 140° 时，两边都等于 0' },
  },
  { at: [0, 0], drag: { Q: [0.643, 0.766] }, shows: { 'r-a1': '1', 'r-a3': '0' }, without: ['α−β'] },
  // The lower half of the plane belongs to the range's upper end.
  { at: [0, 1], drag: { Q: [1, -0.1] }, shows: { 'c-main': '当 β = 180° 时，两边都约等于 −0.643' } },
  {
    at: [1, 0],
    shows: { 'r-b1': '−0.087', 'r-b2': '−0.087', 'r-b3': '0.996' },
    figure: ['A', 'B', 'α', 'β'],
  },
  {
    at: [1, 1],
    shows: { 'r-b3': '1', 'c-main': '当 β = 50° 时，α + β = 90°：cos = 0，公式右边 = 0' },
  },
  { at: [1, 1], drag: { B: [1, 0.1] }, shows: { 'r-b1': '0.766' }, without: ['β'] },
  { at: [1, 0], drag: { B: [-1, -1] }, shows: { 'r-b1': '−0.94' } },
  { at: [2, 0], shows: { 'r-c1': '0.866', 'r-c2': '0.866', 'r-c3': '0.5' } },
  { at: [2, 1], shows: { 'r-c1': '0.94', 'r-c3': '0.342' } },
  {
    at: [2, 1],
    drag: { Q2: [0.819, 0.574] },
    shows: { 'c-main': '当 θ = 17.5° 时：sin 35° ≈ 0.574，2 sinθ cosθ ≈ 0.574' },
  },
  { at: [2, 0], drag: { Q2: [-1, -1] }, shows: { 'r-c1': '0.5', 'r-c3': '−0.866' } },
] satisfies Case[];
