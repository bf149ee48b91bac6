import { testFamily } from '../kit/testing';
import { determinants } from './determinants';

testFamily(determinants, {
  a6det: {
    1: ['三阶', '六线三正三负', '体积/方程组'],
    3: ['克莱姆', 'Dₓ/D', '线性方程组解'],
  },
});
