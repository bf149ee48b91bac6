import { testFamily } from '../kit/testing';
import { means } from './means';

testFamily(means, {
  x9am: { 0: ['a ≠ b', '3.0', '2.89'], 1: ['a = b', '3.0', '3.00'] },
  x9am3: { 1: ['分析法', '执果索因', '平方非负'] },
});
