import { testFamily } from '../kit/testing';
import { determinants } from './determinants';

testFamily(determinants, {
  a6det: {
    1: ['三阶', '六线三正三负', '体积/方程组'],
    3: ['克莱姆', 'Dₓ/D', '线性方程组解'],
  },
  a7det2: { 3: ['2×2', 'a₁₁a₂₂−a₁₂a₂₁', '两行向量张成的面积（带向）'] },
  a7det3: { 0: ['3×3', '3! = 6 项', '3 正 3 负（按逆序数）'] },
  a7ded: { 1: ['第2行', '划掉一行一列降阶', '(−1)^(i+j)'] },
  a7cram: { 0: ['2 元', '$x=\\frac{D_x}D,\\ y=\\frac{D_y}D$', 'D ≠ 0'] },
  a7homo: {
    0: ['≠ 0', '≠ 0', '仅零解'],
    1: ['= 0', '= 0', '无穷多解（含非零解）'],
  },
});
