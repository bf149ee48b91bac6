import type { Case } from '../case';

export default [
  { shows: { 'r-eps': '0.2', 'r-n': '5', 'r-out': '0' }, figure: ['n > N = 5'] },
  { at: [0, 0], shows: { 'c-main': 'ε = 0.4：只要 n > 2，所有 aₙ 都落在 (1−ε, 1+ε) 内' } },
  // A term on the band's edge is still outside.
  { at: [0, 2], shows: { 'r-n': '10' } },
  { drag: { slider: 0.5 }, shows: { 'r-n': '2' } },
  { drag: { slider: 0.15 }, shows: { 'r-n': '6' } },
  { drag: { slider: 0 }, shows: { 'r-eps': '0.05', 'r-n': '20' } },
  { drag: { slider: 1 }, shows: { 'r-eps': '0.6', 'r-n': '1' } },
] satisfies Case[];
