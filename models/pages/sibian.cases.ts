import type { Case } from '../case';

export default [
  { shows: { 'r-ab': '4.5', 'r-ad': '6.4', 'r-ang': '111°' } },
  // Straight above B: a rectangle.
  { at: [0, 1], drag: { A: [2.4, 5] }, shows: { 'r-ab': '2.8', 'r-ad': '6.4', 'r-ang': '90°' } },
  { at: [0, 0], drag: { A: [-9, -9] }, shows: { 'r-ab': '2.5', 'r-ad': '6.4', 'r-ang': '76°' } },
  { at: [0, 0], drag: { A: [1, 9] }, shows: { 'r-ab': '4.6', 'r-ang': '83°' } },
  { at: [0, 0], drag: { A: [9, 1] }, shows: { 'r-ab': '3.7', 'r-ang': '139°' } },
  { at: [1, 0], shows: { 'r-ao': '3.2', 'r-bo': '4.5' }, figure: ['O'] },
  { at: [1, 1], drag: { A: [2.4, 5] }, shows: { 'r-ao': '3.5', 'r-bo': '3.5' } },
] satisfies Case[];
