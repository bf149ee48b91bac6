import { testFamily } from '../kit/testing';
import { mappings } from './mappings';

testFamily(mappings, {
  x8bij: {
    0: ['单射', '是', '否'],
    1: ['满射', '否', '是'],
    2: ['双射', '是', '是'],
  },
  x8rinv: {
    0: ['多对一', '不是映射', '不存在'],
    1: ['一一对应', '仍是映射', '存在'],
  },
});
