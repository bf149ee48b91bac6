import type { Case } from '../case';

const at = (degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  return [Math.cos(angle), Math.sin(angle)] as const;
};

export default [
  {
    shows: { 'r-sum': '280°', 'r-gap': '80°', 'c-main': '面角和 = 110° + 80° + 90° = 280° < 360°' },
    figure: ['β = 80°', '剩余 80°', '三个面角拼在 O 周围，还剩 80° 的缺口'],
  },
  { at: [0, 1], shows: { 'r-sum': '330°', 'c-main': '面角和 = 330°，剩余只有 30°' } },
  // The headline follows the point.
  { drag: { C: at(152) }, shows: { 'r-sum': '240°', 'c-main': '面角和 = 240°，剩余还有 120°' } },
  { at: [0, 0], drag: { C: at(153) }, figure: ['β = 45°'] },
  { at: [0, 0], drag: { C: at(355) }, shows: { 'r-gap': '30°' }, figure: ['剩余 30°'] },
  { at: [0, 0], drag: { C: at(5) }, shows: { 'r-gap': '120°' } },
  {
    at: [1, 0],
    shows: { 'r-V': '4', 'r-E': '6', 'r-F': '4', 'c-main': '正四面体：V = 4，E = 6，F = 4，V − E + F = 2' },
  },
  { at: [1, 1], shows: { 'r-V': '8', 'r-E': '12', 'r-F': '6' } },
  { at: [1, 2], shows: { 'r-V': '6', 'r-E': '12', 'r-F': '8' } },
  { at: [1, 3], shows: { 'r-V': '20', 'r-E': '30', 'r-F': '12' } },
  { at: [1, 4], drag: { 转动: [50, -9000] }, shows: { 'r-V': '12', 'r-E': '30', 'r-F': '20' } },
] satisfies Case[];
