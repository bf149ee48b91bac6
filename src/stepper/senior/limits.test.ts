import { testFamily } from '../kit/testing';
import { limits } from './limits';

testFamily(limits, {
  x9blim2: {
    0: ['x → ∞', '远处贴住哪条水平线', 'lim(x→∞)'],
  },
  x9blim3: {
    1: ['约分', '0/0', '分解约分'],
    2: ['有理化', '0/0（带根号）', '乘共轭'],
  },
  x9bcont3: {
    2: ['极限=函数值', 'lim f = f(x₀)', '值跳开'],
  },
});
