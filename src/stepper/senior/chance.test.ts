import { testFamily } from '../kit/testing';
import { chance } from './chance';

testFamily(chance, {
  pcond: { 2: ['20', '0.20', '0.500', '0.400'], 6: ['40', '0.40', '1.000', '0.800'] },
  x9bfrq: { 0: ['n = 20', '20', '大'], 2: ['n = 2000', '2000', '很小'] },
  x9bsamp: { 1: ['摸球', '5 个结果', '红球'], 2: ['抛两次', '4 个结果', '两次相同'] },
});
