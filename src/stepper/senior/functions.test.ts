import { testFamily } from '../kit/testing';
import { functions } from './functions';

testFamily(functions, {
  a6exp: {
    0: ['1.2', '指数', '增'],
    3: ['0.7', '对数', '减'],
  },
});
