import { testFamily } from '../kit/testing';
import { integrals } from './integrals';

testFamily(integrals, {
  x9pr: { 0: ['C = −1.1', 'x³/3 − 1.1', 'x²'], 2: ['C = 0', 'x³/3 + 0', 'x²'] },
  x9nc: { 0: ['漏掉常数', 'F(x)', '还是 f(x)（看不出问题）'] },
  x9tab: { 3: ['sin x', '$\\sin x$', '$-\\cos x+C$'] },
  x9lin: { 0: ['常数倍', '∫ k f dx = k ∫ f dx', '求导是线性的'] },
  x9dir: { 2: ['化简', '用恒等式化简', '逐项套表'] },
  x9par: { 0: ['选谁当 u', '反对幂指三', '排在前面的当 u'] },
  x9nl: { 0: ['a=0.3, b=2.0', '1.933', '0.153'], 2: ['a=0.8, b=2.3', '2.569', '0.460'] },
});
