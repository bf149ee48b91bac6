import { testFamily } from '../kit/testing';
import { inequalities } from './inequalities';

testFamily(inequalities, {
  a6ineq: {
    0: ['2 个根', '数轴穿根', '奇穿偶不穿'],
    3: ['偶重根', '数轴穿根', '奇穿偶不穿'],
  },
  a6abs: {
    1: ['第2组', '到 a 的距离 ≤ d', '[a−d, a+d]'],
  },
});
