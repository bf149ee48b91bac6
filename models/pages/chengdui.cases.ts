import type { Case } from '../case';

export default [
  { shows: { 'r-b': '0.7', 'r-a': '0.46', 'r-y8': '5.75' }, figure: ['ŷ = 0.7x + 0.46'] },
  { at: [0, 1], shows: { 'r-b': '1.05', 'r-a': '−0.6', 'c-main': '回归直线 ŷ = 1.05x − 0.6' } },
  { at: [0, 0], drag: { slider: -1 }, shows: { 'r-b': '0.22', 'r-a': '1.9', 'r-y8': '0' } },
  { at: [1, 0], shows: { 'c-main': 'r = 0.9：强，正相关' } },
  { at: [1, 1], shows: { 'r-dir': '无方向', 'c-main': 'r = 0：无线性相关，点看不出直线趋势' } },
  { drag: { slider: -0.35 }, shows: { 'r-dir': '负相关', 'r-str': '中等' } },
  // On the borders of the classes.
  { drag: { slider: 0.05 }, shows: { 'r-dir': '无方向' } },
  { drag: { slider: -0.05 }, shows: { 'r-dir': '无方向' } },
  { drag: { slider: 0.1 }, shows: { 'r-str': '弱' } },
  { drag: { slider: -0.1 }, shows: { 'r-dir': '负相关', 'r-str': '弱' } },
  { drag: { slider: -2 }, shows: { 'c-main': 'r = −1：强，负相关' } },
] satisfies Case[];
