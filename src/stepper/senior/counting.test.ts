import { testFamily } from '../kit/testing';
import { counting } from './counting';

testFamily(counting, {
  a6perm: {
    0: ['不重复', '5×4×3=60', '不除'],
    2: ['排列树', '3!=6', '不除'],
  },
  a6comb: {
    1: ['C(5,3)', 'C(5,3) = 10', '除以 3! = 6'],
    2: ['C(4,3)', 'C(4,3) = 4', '除以 3! = 6'],
  },
  x9srule: {
    2: ['先类后步', '先分大类，类内再分步', '类内乘、类间加'],
  },
  x9sperm: {
    0: ['3 站取 2', '3 × 2 = 6', '起点定了，终点剩 2 种'],
  },
  x9spform: {
    1: ['阶乘比', 'Pₙᵐ = n!/(n−m)!', '约掉多出的 (n−m)!'],
  },
});
