import type { Case } from '../case';

export default [
  {
    shows: { 'r-k': '1', 'r-v': '0.5', 'c-main': '沿 y = x 靠近原点：f 恒等于 0.5' },
    figure: ['f ≡ 0.5', '沿 x 轴：f = 0', '沿 y 轴：f = 0'],
  },
  { at: [0, 1], shows: { 'r-v': '0.192', 'c-main': '沿 y = 0.2x 靠近原点：f 恒等于约 0.192' } },
  // A step's value may lie between two of the slider's.
  { at: [0, 2], shows: { 'r-k': '0.02', 'r-v': '0.02' } },
  { drag: { slider: 0 }, shows: { 'r-v': '0', 'c-main': '沿 y = 0x 靠近原点：f 恒等于 0' } },
  { drag: { slider: 2 }, shows: { 'r-v': '0.4' } },
  { drag: { slider: 0.5 }, shows: { 'r-v': '0.4' } },
  { drag: { slider: -0.05 }, shows: { 'r-k': '−0.05', 'r-v': '−0.05' } },
  { drag: { slider: -9 }, shows: { 'r-k': '−3', 'r-v': '−0.3' }, figure: ['f ≡ −0.3'] },
  { drag: { slider: -1 }, shows: { 'c-main': '沿 y = −x 靠近原点：f 恒等于 −0.5' } },
] satisfies Case[];
