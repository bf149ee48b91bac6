import type { Case } from '../case';

export default [
  { shows: { 'r-k': '1.60', 'r-p': '1.60', 'r-a': '2.56', 'c-main': 'A′B′ : AB = 1.60' } },
  { at: [0, 1], shows: { 'r-p': '2.00', 'r-a': '4.00', 'c-main': '周长比 2.00，面积比 4.00' } },
  { at: [0, 2], shows: { 'r-p': '0.50', 'r-a': '0.25', 'c-main': '面积比 = k² = 0.25' } },
  { at: [0, 0], drag: { 'A′': [-1.55, 1.45] }, shows: { 'r-k': '1.00', 'r-p': '1.00', 'r-a': '1.00' } },
  // Beyond the ends of its stretch of the ray, and behind O.
  { at: [0, 0], drag: { 'A′': [9, 9] }, shows: { 'r-k': '2.20', 'r-a': '4.84' } },
  { at: [0, 0], drag: { 'A′': [-9, -9] }, shows: { 'r-k': '0.40', 'r-a': '0.16' } },
  { at: [1, 0], shows: { 'r-l': '0.57', 'r-r': '0.57' }, figure: ['A', 'F'] },
  { at: [1, 1], shows: { 'r-l': '1.77', 'r-r': '1.77', 'c-main': 'AB : BC ≈ 1.77，DE : EF ≈ 1.77' } },
  { at: [1, 1], drag: { l2: [3, -9] }, shows: { 'r-l': '0.06', 'r-r': '0.06' } },
  { at: [1, 1], drag: { l2: [3, 9] }, shows: { 'r-l': '17.00', 'r-r': '17.00' } },
] satisfies Case[];
