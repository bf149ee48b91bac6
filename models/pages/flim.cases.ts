import type { Case } from '../case';

export default [
  { shows: { 'r-e': '0.8', 'r-d': '0.191' } },
  { at: [0, 1], shows: { 'c-main': 'ε = 0.2 时，取 δ ≈ 0.049' } },
  { at: [0, 2], shows: { 'r-d': '0.012' }, figure: ['4 + ε', '4 − ε'] },
  { drag: { slider: 2 }, shows: { 'r-e': '1.2', 'r-d': '0.28' } },
  { drag: { slider: 0 }, shows: { 'r-e': '0.05' } },
] satisfies Case[];
