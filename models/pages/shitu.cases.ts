import type { Case } from '../case';

export default [
  { figure: ['从正面看'], without: ['主视图'] },
  { at: [0, 1], figure: ['从正面看', '主视图', '3 列：高 2、3、2'] },
  { at: [1, 0], figure: ['从左面看'], without: ['左视图'] },
  { at: [1, 1], figure: ['左视图', '2 列：高 1、3'] },
  { at: [2, 1], figure: ['从上面看', '俯视图', '上排后、下排前：5 格有方块'] },
] satisfies Case[];
