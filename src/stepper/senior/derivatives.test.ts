import { testFamily } from '../kit/testing';
import { derivatives } from './derivatives';

testFamily(derivatives, {
  x8speed: { 0: ['h = 0.9', '1.36', '先猜'], 3: ['h = 0.03', '1.06', '1.05'] },
  x8cont: { 1: ['尖点', '是', '否'], 2: ['跳跃', '否', '否'] },
  x8tab: { 2: ['cos x', '1.00', '0.00'], 3: ['ln x', '0.10', '0.91'], 4: ['eˣ', '1.49', '1.49'] },
  x8tri: { 1: ['sec θ', '1.35', 'secθ tanθ'], 3: ['csc θ', '1.49', '−cscθ cotθ'] },
  x8pow: { 1: ['a = 1.5', "$y'=1.5x^{0.5}$", 'x ≥ 0'], 3: ['a = −1', "$y'=-x^{-2}$", 'x ≠ 0'] },
});
