import type { Case } from '../case';

export default [
  { shows: { 'r-a': '2', 'r-g': '1' }, figure: ['峰 x = a−1'] },
  { at: [0, 0], shows: { 'r-a': '1', 'r-g': '1' }, without: ['峰 x = a−1'] },
  { at: [0, 1], shows: { 'r-g': '2' } },
  { at: [0, 2], shows: { 'c-main': 'a = 5：Γ(a) = 24' } },
  { drag: { slider: 4.5 }, shows: { 'r-g': '11.632', 'c-main': 'a = 4.5：Γ(a) ≈ 11.632' } },
  { drag: { slider: 1.05 }, shows: { 'r-a': '1.05', 'r-g': '0.974' }, without: ['峰 x = a−1'] },
  { drag: { slider: 0 }, shows: { 'r-a': '1' } },
] satisfies Case[];
