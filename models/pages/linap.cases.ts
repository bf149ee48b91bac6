import type { Case } from '../case';

export default [
  { shows: { 'r-e': '1.44', 'c-main': 'Δx = 1.2：Δy = 3.84，dy = 2.4' }, figure: ['Δy', 'dy'] },
  { at: [0, 1], shows: { 'r-h': '0.6', 'r-e': '0.36' } },
  { at: [0, 2], shows: { 'r-e': '0.0025', 'c-main': 'Δx = 0.05：Δy = 0.1025，dy = 0.1' } },
  { drag: { slider: 1 }, shows: { 'c-main': 'Δx = 1：Δy = 3，dy = 2' } },
  { drag: { slider: 0 }, shows: { 'r-h': '0.05' } },
] satisfies Case[];
