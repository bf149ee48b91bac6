import { testFamily } from '../kit/testing';
import { linesAndPlanes } from './lines-and-planes';

testFamily(linesAndPlanes, {
  g4plane: {
    1: ['1', '画成平行四边形', '点 A、B、P 都在面上'],
  },
  g4lin: {
    0: ['线在面内', '无穷多个', 'l ⊂ α'],
    2: ['平行', '0 个', 'l ∥ α'],
  },
  g4sect: {
    3: ['80°', '一条直线（棱）', '80°'],
  },
  g4skew: {
    0: ['15°', '15°', '平移成相交再量'],
  },
  g4perp: {
    2: ['30°', '90°（恒定）', '垂直面内两条相交直线'],
  },
  g4dih: {
    4: ['150°', '150°', '两面互相垂直'],
  },
  g4proj: {
    0: ['20°', '20°', '0.94'],
    4: ['80°', '80°', '0.17'],
  },
});
