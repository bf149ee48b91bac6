import type { Case } from '../case';

const cases: Case[] = [
  { at: [0, 0], drag: { slider: 0.5 }, shows: { 'c-main': 'd = 200，r = 200：d = r' }, figure: ['l', 'O'] },
  { drag: { slider: 0 }, without: ['d'] },
  {
    at: [0, 2],
    drag: { slider: 1 },
    shows: { 'c-main': '钝角三角形：外心在三角形外' },
    figure: ['l1', 'l2'],
  },
  { at: [0, 4], drag: { slider: 1 }, shows: { 'c-main': 'n = 24：周长 ÷ 直径 ≈ 3.1326' }, without: ['A'] },
  { at: [0, 5], drag: { slider: 1 }, figure: ['O', 'A'], without: ['B', '360°'] },
  { at: [0, 6], figure: ['2πr', '120°'] },
  { at: [0, 7], figure: ['108°', 'A′'] },
  { drag: { slider: 0 }, without: ['A′', '0°'] },
  { at: [1, 0], figure: ['红', '黄', '绿'] },
  { at: [1, 1], figure: ['甲', 'A', 'H'] },
  { at: [2, 0], figure: ['Δx', 'Δy'] },
  { drag: { slider: 0 }, shows: { 'c-main': 'Δx → 0：切线的斜率 = 2' }, without: ['Δx', 'Δy'] },
  { at: [2, 3], shows: { hint: '4 / 4', 'c-main': 'a = 1：切线的斜率 = 2' }, figure: ['切点的 a'] },
  { at: [3, 0], figure: ['上面', '前面', '右面'], without: ['下面', '后面', '左面'] },
  { at: [3, 1], shows: { 'c-main': '没剪开的棱有 6 条，多于 5 条，展不平' } },
  { at: [4, 0], drag: { slider: 0.5 }, shows: { 'c-main': '这个角是 90°' }, figure: ['180'] },
  { at: [4, 1], figure: ['0', '7'], without: ['8'] },
  { at: [4, 3], figure: ['弹簧', '挂钩', '单位 N'] },
  { at: [4, 4], figure: ['指针'], without: ['弹簧', '挂钩'] },
  { at: [5, 0], drag: { lamp: [0, 0] }, figure: ['入射角', '?'] },
  { at: [5, 4], figure: ['sun', 'petal', 'leaf'] },
];
export default cases;
