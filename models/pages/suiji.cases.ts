import type { Case } from '../case';

export default [
  { shows: { 'r-p': '0.5', 'r-ex': '2', 'r-dx': '1' }, figure: ['0.063', '0.250', '0.375'] },
  // Two bars are equally high.
  { at: [0, 1], shows: { 'r-ex': '3.2', 'r-dx': '0.64' }, figure: ['0.002', '0.026', '0.154', '0.410'] },
  { drag: { slider: 0 }, shows: { 'r-p': '0.1', 'r-ex': '0.4', 'r-dx': '0.36' }, figure: ['0.656', '0.000'] },
  { drag: { slider: 1 }, shows: { 'r-p': '0.9', 'r-ex': '3.6' } },
  { at: [1, 0], shows: { 'r-sd': '1', 'r-pk': '0.4', 'r-3s': '99.7%' }, figure: ['峰值 ≈ 0.4'] },
  {
    at: [1, 1],
    shows: { 'r-pk': '0.2', 'c-main': 'σ = 2：曲线峰值约 0.2，3σ 区间覆盖约 99.7%' },
  },
  { drag: { slider: 0 }, shows: { 'r-sd': '0.4', 'r-pk': '1' } },
  { drag: { slider: 1.5 }, shows: { 'r-pk': '0.27' } },
] satisfies Case[];
