import type { Case } from '../case';

export default [
  { shows: { 'r-x': '2', 'r-v': '4' }, figure: ['x = 2，2^x = 4'] },
  { at: [0, 0], shows: { 'r-x': '3', 'r-v': '8' } },
  { at: [0, 1], shows: { 'r-x': '−1', 'r-v': '0.5' } },
  { at: [0, 2], shows: { 'r-v': '1.41', 'c-main': '2^{1/2} = √2 ≈ 1.41' }, figure: ['x = 0.5，2^x ≈ 1.41'] },
  { drag: { P: [0.2, 5] }, shows: { 'r-x': '0', 'r-v': '1' } },
  { drag: { P: [-9, 0] }, shows: { 'r-x': '−2.5', 'r-v': '0.18' } },
  { at: [1, 0], shows: { 'r-m': '1', 'r-p': '8', 'r-q': '8' }, figure: ['2^m = 2', '2^{m+2} = 8'] },
  { drag: { P: [4, 0] }, shows: { 'r-p': '11.31', 'r-q': '11.31' }, figure: ['2^{m+2} ≈ 11.31'] },
  { drag: { P: [-4, 0] }, shows: { 'r-m': '−1.5' }, figure: ['2^m ≈ 0.35', '2^{m+2} ≈ 1.41'] },
  { at: [1, 1], shows: { 'r-m': '0.5', 'r-q': '5.66', 'c-main': '2^{0.5} · 2² = 2^{2.5} ≈ 5.66' } },
] satisfies Case[];
