import type { Case } from '../case';

export default [
  {
    shows: { 'r-th': '90°', 'r-dot': '2', 'r-phi': '63.4°', 'c-main': 'a·b = 2，两向量夹角约 63.4°' },
    figure: ['a', 'b', 'φ'],
  },
  { at: [0, 1], shows: { 'r-dot': '−4', 'r-phi': '153.4°' } },
  { drag: { slider: 205 }, shows: { 'r-dot': '−4.47', 'r-phi': '178.4°' } },
  { drag: { slider: 210 }, shows: { 'r-dot': '−4.46', 'r-phi': '176.6°' } },
  { drag: { slider: 115 }, shows: { 'r-dot': '0.12', 'r-phi': '88.4°' } },
  { drag: { slider: 999 }, shows: { 'r-th': '360°', 'r-dot': '4', 'r-phi': '26.6°' } },
  { at: [1, 0], shows: { 'r-h': '2', 'r-oq': '2', 'r-ang': '45°' }, figure: ['h = 2', '平面 α'] },
  { at: [1, 1], shows: { 'r-ang': '63.4°', 'c-main': '高度 h = 4：线面角 θ ≈ 63.4°' } },
  { drag: { slider: 0 }, shows: { 'r-h': '0.5', 'r-ang': '14°' } },
] satisfies Case[];
