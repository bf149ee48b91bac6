import { testFamily } from '../kit/testing';
import { sets } from './sets';

testFamily(sets, {
  a6set: {
    2: ['差集', 'A∩∁B', '在 A 但不在 B'],
  },
  a6map: {
    0: ['映射', '是', '不是'],
    1: ['一对多', '不是', '是'],
    2: ['不满射', '是', '不是'],
  },
  x9csub: {
    1: ['交 A∩B', '且（都成立）', '只留重叠'],
    3: ['差 A∖B', '在 A 不在 B', 'A 圈减掉重叠'],
  },
});
