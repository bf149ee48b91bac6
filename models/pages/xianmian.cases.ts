import type { Case } from '../case';

export default [
  {
    shows: { 'r-oq': '3', 'r-th': '45°', 'c-main': 'OQ = 3、PO = 3：线面角 θ = 45°' },
    figure: ['PQ ≈ 4.24', 'OQ = 3', '平面 α'],
  },
  { at: [0, 1], shows: { 'r-th': '71.6°' }, figure: ['PQ ≈ 3.16'] },
  { drag: { Q: -5 }, shows: { 'r-oq': '0.5', 'r-th': '80.5°' } },
  { drag: { Q: 9 }, shows: { 'r-oq': '4.5', 'r-th': '33.7°' }, figure: ['PQ ≈ 5.41'] },
  {
    at: [1, 0],
    shows: { 'r-ab': '2.5', 'r-pb': '4.03', 'c-main': 'PA = √10 ≈ 3.16，PB = √(10 + 2.5²) ≈ 4.03' },
  },
  {
    drag: { B: -9 },
    shows: { 'r-ab': '1', 'r-pb': '3.32', 'c-main': 'PA = √10 ≈ 3.16，PB = √(10 + (−1)²) ≈ 3.32' },
  },
  {
    at: [1, 1],
    shows: { 'r-ab': '0', 'c-main': 'B 与 A 重合：PB = PA ≈ 3.16，最短' },
    without: ['PB = 3.16'],
  },
  { drag: { B: 9 }, shows: { 'r-ab': '4', 'c-main': 'B 离开 A：PB ≈ 5.1 > PA ≈ 3.16' } },
] satisfies Case[];
