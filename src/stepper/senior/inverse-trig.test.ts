import { testFamily } from '../kit/testing';
import { inverseTrig } from './inverse-trig';

testFamily(inverseTrig, {
  x8asin: {
    0: ['sin 全曲线', '全体实数', '[−1, 1]'],
    1: ['剪成一段', '[−π/2, π/2]', '[−1, 1]'],
    2: ['arcsin', '[−1, 1]', '[−π/2, π/2]'],
  },
  x8acos: {
    1: ['剪成一段', '[0, π]', '[−1, 1]'],
    2: ['arccos', '[−1, 1]', '[0, π]'],
  },
  arcs: {
    0: ['arcsin', '[−1, 1]', '[−π/2, π/2]'],
    3: ['arccot', '全体实数', '(0, π)'],
  },
});
