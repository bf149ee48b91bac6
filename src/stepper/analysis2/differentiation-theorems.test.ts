import { testFamily } from '../kit/testing';
import { differentiationTheorems } from './differentiation-theorems';

testFamily(differentiationTheorems, {
  hmix12: { 0: ['横后竖', '先横后竖', '0.784', '0.000'], 1: ['竖后横', '先竖后横', '0.784', '0.000'] },
  vfun12: { 2: ['50', '0.64, 0.77', '−0.77, 0.64', '1.000'] },
  geo12: { 0: ['0.5', '0.50', '0.50', '(−0.50, 1)'], 1: ['1.0', '1.00', '0.00', '(0, 1)'] },
  inv12: { 4: ['1.20', '1.20', '1.440', '2.40'] },
  lag12: { 2: ['第 3 站', '36°', '2.221', '还在升'], 3: ['第 4 站', '49°', '2.232', '在降'] },
});
