import { testFamily } from '../kit/testing';
import { linearSystems } from './linear-systems';

testFamily(linearSystems, {
  x9bcram: {
    0: ['D ≠ 0', '2x+3y=7, x−y=1', 'x=2, y=1'],
    1: ['D = 0', '2x+3y=7, 4x+6y=1', '无解'],
  },
  x9belim: {
    1: ['消元成阶梯', '消去 x', '上三角'],
  },
  outcomes: {
    0: ['相交', '−3', '一组：(2, 1)'],
    2: ['重合', '0', '无穷多组'],
  },
});
