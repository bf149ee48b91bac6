import { testFamily } from '../kit/testing';
import { spaceVectors } from './space-vectors';

testFamily(spaceVectors, {
  sp6frame: {
    1: ['P2', '(2,1,4)', '√21≈4.58'],
  },
  sp6plane: {
    3: ['4', 'd = 4', '投影长度'],
  },
  sp6elem: {
    2: ['平面（点+法）', '点 A + 法向量 n', 'n ⊥ 平面内任一向量'],
  },
  sp6ang: {
    1: ['线面角', '方向向量与法向量', '[0°,90°]'],
  },
  sp6coll: {
    0: ['共线', '共线', 'c = λa（λ∈ℝ）'],
  },
});
