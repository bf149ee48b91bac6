import { testFamily } from '../kit/testing';
import { complexNumbers } from './complex-numbers';

testFamily(complexNumbers, {
  x9num: { 0: ['ℕ', '正整数与零', '数个数'], 4: ['ℂ', '虚数', '负数开方'] },
  x9cp: { 0: ['当点看', '(a, b) 是一个点', '直接读实部虚部'] },
  x9c3: { 2: ['三角式', 'ρ(cosθ + i sinθ)', '乘除、开方'] },
  x9cadd: { 1: ['减法', '另一条对角线', '实虚分别相减'] },
});
