import { testFamily } from '../kit/testing';
import { determinantRules } from './determinant-rules';

testFamily(determinantRules, {
  x9dprop: {
    2: ['⑥ 倍加', '值不变 —— 用来造 0', '选 k 把某处变成 0，再降阶'],
  },
  x9dexp: {
    0: ['按第一行展开', '三阶 → 三个二阶', 'D = a₁A₁₁ + b₁A₁₂ + c₁A₁₃'],
  },
  x9dd4: {
    2: ['递归链', 'n 阶降到 n−1 阶', '起点只是二阶的 ad−bc'],
  },
});
