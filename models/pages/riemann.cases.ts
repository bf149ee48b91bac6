import type { Case } from '../case';

export default [
  { shows: { 'r-n': '4', 'r-s': '1.75', 'r-e': '0.9167', 'c-main': 'n = 4：Sₙ = 1.75，误差 0.9167' } },
  { at: [0, 1], shows: { 'r-s': '2.3426', 'r-e': '0.3241' } },
  { at: [0, 2], shows: { 'r-s': '2.6004', 'r-e': '0.0663' } },
  { drag: { slider: 24 }, shows: { 'r-s': '2.5023', 'r-e': '0.1644' } },
  { drag: { slider: 25 }, shows: { 'r-s': '2.5088', 'r-e': '0.1579' } },
  { drag: { slider: -5 }, shows: { 'r-n': '1', 'r-s': '0', 'r-e': '2.6667' } },
  { drag: { slider: 99 }, shows: { 'r-n': '60' } },
] satisfies Case[];
