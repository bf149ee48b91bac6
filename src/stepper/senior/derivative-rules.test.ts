import { testFamily } from '../kit/testing';
import { derivativeRules } from './derivative-rules';

testFamily(derivativeRules, {
  x8sum: { 1: ['乘积', '(uv)′ = u′v + uv′', '两块窄条相加'] },
  x8chain: { 2: ['四层', '4', '一层一次，全部连乘'] },
  x8diff: { 0: ['Δx = 0.9', '0.810', '1.175'], 3: ['Δx = 0.05', '0.045', '0.046'] },
  x8dop: { 2: ['商', 'd(u/v) = (v du − u dv)/v²', '分子上换乘'] },
});
