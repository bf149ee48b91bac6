import { testFamily } from '../kit/testing';
import { planeVectors } from './plane-vectors';

testFamily(planeVectors, {
  v6arrow: {
    2: ['60°', '固定', '60°'],
  },
  v6add: {
    2: ['减法', 'a + (−b)', '另一条对角线'],
  },
  v6basis: {
    1: ['(0.9, 1.8)', 'v=0.9e₁+1.8e₂', '系数唯一'],
  },
  v6proj: {
    3: ['90°', '0.00 |a|', '零（垂直）'],
    5: ['150°', '−0.87 |a|', '负（反向）'],
  },
  v6dot: {
    2: ['90°', '0.000', '0'],
    4: ['180°', '−1.000', '负'],
  },
  v6cross: {
    0: ['第1组', '方向 ⊥ a、⊥ b', '平行四边形面积'],
    2: ['第3组', '方向 ⊥ a、⊥ b', '平行四边形面积'],
  },
});
