import type { Case } from '../case';

export default [
  { shows: { 'r-t': '0.8 rad', 'r-w': '0.8' } },
  { at: [0, 0], shows: { 'r-t': '1.57 rad', 'r-w': '1.571' } },
  { at: [0, 1], shows: { 'r-w': '3.142', 'c-main': 'θ ≈ 3.14：已累积功 3.142' } },
  { at: [0, 2], shows: { 'r-t': '6.28 rad', 'r-w': '6.283' } },
  { drag: { slider: 6.283 }, shows: { 'r-w': '6.28' } },
  { drag: { slider: 7 }, shows: { 'r-w': '6.283' } },
  { drag: { slider: -1 }, shows: { 'r-t': '0 rad', 'r-w': '0' } },
] satisfies Case[];
